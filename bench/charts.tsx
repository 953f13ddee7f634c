/*
 * Shows one chart, picked by the hash of the address, and times its drawing from inside the page.
 * `window.bench.pass` raises a seed in the React state, from which new figures and a new chart are
 * made, while `frames` gathers what each draw through the charts' clock took. The clock's
 * `requestFrame` is replaced before the first render, so that its frames are recorded too.
 */
import { type ReactNode, useState } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { KivCartesianChart } from '../src/components/charts/cartesian/chart'
import { CategoryAxis, LineSeries, NumericAxis } from '../src/components/charts/cartesian/options'
import { KivCircularChart } from '../src/components/charts/circular/chart'
import { DoughnutSeries } from '../src/components/charts/circular/options'
import { clock } from '../src/components/charts/common/animation'
import { EdgeLabelPlacement } from '../src/components/charts/common/enums'
import { KivFunnelChart } from '../src/components/charts/funnel/chart'
import { FunnelSeries } from '../src/components/charts/funnel/options'
import '../src/theme.css'

interface Bench {
  /** The milliseconds of each frame that the chart has drawn since the page was opened. */
  readonly frames: number[]
  /** Hands the chart other figures and gives the milliseconds until it stands. */
  pass(): number
}

declare global {
  interface Window {
    bench: Bench
  }
}

/**
 * A wave of about three periods, whatever the count, plus a scatter of 0 to 12, so values stay
 * between 10 and 122. The same seed gives the same figures; the next seed shifts the scatter:
 * index 1 adds 7919 % 13 = 2 with seed 0, and 3 with seed 1.
 */
const figures = (count: number, seed: number) =>
  Array.from({ length: count }, (_, index) => ({
    title: String(index + 1),
    count: 60 + 50 * Math.sin((index * 20) / count) + ((index * 7919 + seed) % 13),
  }))

/**
 * Labels show below ten points, as with the 8 of doughnut and funnel; `line` overrides them.
 */
const data = (count: number, seed: number) => ({
  dataSource: figures(count, seed),
  xValueMapper: ({ title }: { title: string }) => title,
  yValueMapper: ({ count }: { count: number }) => count,
  animationDuration: 0,
  dataLabelSettings: { isVisible: count < 10 },
})

/** The chart of the trend screens, zoomed so that there is something to pan. */
const line = (count: number) => (seed: number) => (
  <KivCartesianChart
    plotAreaBorderWidth={0}
    legend={{ isVisible: true }}
    primaryXAxis={
      new CategoryAxis({
        edgeLabelPlacement: EdgeLabelPlacement.shift,
        interval: 1,
        majorGridLines: { width: 0 },
        zoomFactor: 0.9,
      })
    }
    primaryYAxis={new NumericAxis({ axisLine: { width: 0 }, majorTickLines: { size: 0 }, zoomFactor: 0.9 })}
    tooltipBehavior={{ enable: true }}
    zoomPanBehavior={{ enablePinching: true, enablePanning: true, enableSelectionZooming: true }}
    series={[
      new LineSeries({ ...data(count, seed), dataLabelSettings: undefined, markerSettings: { isVisible: true } }),
    ]}
  />
)

const charts: Readonly<Record<string, (seed: number) => ReactNode>> = {
  trend: line(30),
  line: line(10_000),
  doughnut: (seed) => <KivCircularChart legend={{ isVisible: true }} series={[new DoughnutSeries(data(8, seed))]} />,
  funnel: (seed) => <KivFunnelChart legend={{ isVisible: true }} series={new FunnelSeries(data(8, seed))} />,
}

const frames: number[] = []
// Times the work inside `draw` alone, not the wait for the frame.
clock.requestFrame = (draw) =>
  requestAnimationFrame(() => {
    const start = performance.now()
    draw()
    frames.push(performance.now() - start)
  })

function Chart({ draw }: { readonly draw: (seed: number) => ReactNode }) {
  const [seed, setSeed] = useState(0)
  // Set again at each render, so that `pass` knows the current seed. A `pass` kept from the render
  // before would set the same seed once more, and nothing would be redrawn.
  window.bench = {
    frames,
    pass() {
      const start = performance.now()
      // Makes React render and commit before the next line; otherwise the time would be taken
      // before the work is done.
      flushSync(() => setSeed(seed + 1))
      return performance.now() - start
    },
  }
  return draw(seed)
}

// The hash is read once, on loading, and must be a key of `charts`.
createRoot(document.getElementById('root')!).render(<Chart draw={charts[location.hash.slice(1)]} />)
