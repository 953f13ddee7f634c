import type { CartesianChart } from '../cartesian/chart_options'
import { CrosshairLineType } from '../common/enums'
import { contains, type Point } from '../common/geometry'
import { drawPath, Path } from '../common/path'
import { type Given, take } from '../common/settings'
import type { Canvas } from '../common/text'
import { drawAxisBoxes } from './axis_boxes'
import { FollowerSettings } from './follower_settings'

/** Two lines through the touched point, and the values of all axes there. */
export class CrosshairBehavior extends FollowerSettings {
  readonly lineType: CrosshairLineType = CrosshairLineType.both

  constructor(given?: Given<CrosshairBehavior>) {
    super()
    take(this, given)
  }

  makeLayer(chart: CartesianChart, newest: () => this) {
    return this.followOn(chart, newest, {
      name: 'crosshair',
      // Beside the plot area it stays where it was.
      find: (at, former) => (contains(chart.pass!.axisClipRect, at) ? at : former),
      paint: (canvas, at) => paintCrosshair(canvas, chart, newest(), at),
    })
  }
}

function paintCrosshair(canvas: Canvas, chart: CartesianChart, { lineType, lineWidth }: CrosshairBehavior, at: Point) {
  const { left, top, right, bottom } = chart.pass!.axisClipRect
  const lines = new Path()
  if (lineType !== CrosshairLineType.vertical) lines.moveTo(left, at.y).lineTo(right, at.y)
  if (lineType !== CrosshairLineType.horizontal) lines.moveTo(at.x, top).lineTo(at.x, bottom)
  drawPath(canvas, lines, { strokeColor: chart.theme.crosshairLineColor, strokeWidth: lineWidth })
  drawAxisBoxes(canvas, chart, [at])
}
