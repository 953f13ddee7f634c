import { useState } from 'react'
import { KivCartesianChart } from '../../src/components/charts/cartesian/chart'
import { CategoryAxis, LineSeries } from '../../src/components/charts/cartesian/options'
import { KivCircularChart } from '../../src/components/charts/circular/chart'
import { DoughnutSeries } from '../../src/components/charts/circular/options'
import { TooltipBehavior } from '../../src/components/charts/common/options'
import { KivFunnelChart } from '../../src/components/charts/funnel/chart'
import { FunnelSeries } from '../../src/components/charts/funnel/options'
import { CrosshairBehavior } from '../../src/components/charts/interaction/crosshair'
import { TrackballBehavior } from '../../src/components/charts/interaction/trackball'
import { mappers, samples } from './samples'

const data = { dataSource: samples([6, 4, 7]), ...mappers, animationDuration: 0 }

/** A screen that keeps the settings of a tooltip, trackball or crosshair can show and hide them by itself. */
export default function Calls() {
  const [behaviors] = useState(() => ({
    doughnut: new TooltipBehavior({ enable: true, shouldAlwaysShow: true }),
    funnel: new TooltipBehavior({ enable: true, shouldAlwaysShow: true }),
    line: new TooltipBehavior({ enable: true, shouldAlwaysShow: true }),
    trackball: new TrackballBehavior({ enable: true }),
    crosshair: new CrosshairBehavior({ enable: true }),
  }))
  const all = Object.values(behaviors)
  return (
    <div style={{ display: 'grid', gridAutoRows: 'auto 200px 200px 200px', background: '#fff' }}>
      <p>
        <button type="button" onClick={() => all.forEach((behavior) => void behavior.show(180, 150))}>
          显示
        </button>{' '}
        <button type="button" onClick={() => all.forEach((behavior) => void behavior.hide())}>
          隐藏
        </button>
      </p>
      <KivCircularChart tooltipBehavior={behaviors.doughnut} series={[new DoughnutSeries(data)]} />
      <KivFunnelChart tooltipBehavior={behaviors.funnel} series={new FunnelSeries(data)} />
      <KivCartesianChart
        tooltipBehavior={behaviors.line}
        trackballBehavior={behaviors.trackball}
        crosshairBehavior={behaviors.crosshair}
        primaryXAxis={new CategoryAxis()}
        series={[new LineSeries({ ...data, dataSource: samples([6, 1, 7]) })]}
      />
    </div>
  )
}
