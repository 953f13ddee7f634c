import { ChartAlignment, LegendItemOrientation, LegendItemOverflowMode, LegendPosition } from '../common/enums'
import { type Given, Settings, take } from '../common/settings'
import { ChartTextStyle } from '../common/text'
import { type Color, transparent } from '../common/theme'

export class LegendTitle extends Settings {
  readonly text?: string
  readonly textStyle = new ChartTextStyle({ fontSize: 12, fontStyle: 'normal', fontFamily: 'Segoe UI' })
  readonly alignment: ChartAlignment = ChartAlignment.center

  constructor(given?: Given<LegendTitle>) {
    super()
    take(this, given)
  }
}

export class Legend extends Settings {
  readonly isVisible: boolean = false
  readonly position: LegendPosition = LegendPosition.auto
  readonly orientation: LegendItemOrientation = LegendItemOrientation.auto
  readonly overflowMode: LegendItemOverflowMode = LegendItemOverflowMode.scroll
  readonly alignment: ChartAlignment = ChartAlignment.center
  readonly backgroundColor?: Color
  readonly borderColor: Color = transparent
  readonly borderWidth: number = 0
  readonly iconBorderColor: Color = transparent
  readonly iconBorderWidth: number = 0
  readonly opacity: number = 1
  /** Between an icon and its text. */
  readonly padding: number = 5
  /** Before each icon. */
  readonly itemPadding: number = 10
  readonly iconWidth: number = 12
  readonly iconHeight: number = 12
  readonly toggleSeriesVisibility: boolean = true
  readonly textStyle = new ChartTextStyle({ fontSize: 13, fontStyle: 'normal', fontFamily: 'Segoe UI' })
  /** The legend gives way when it would be larger than what it leaves to the chart. */
  readonly isResponsive: boolean = false
  readonly title = new LegendTitle()
  readonly legendItemBuilder?: (...about: unknown[]) => unknown
  readonly image?: string
  readonly height?: string
  readonly width?: string

  constructor(given?: Given<Legend>) {
    super()
    take(this, given)
  }
}
