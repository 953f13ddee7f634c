import { Legend } from '../legend/options'
import { CallableSettings } from './callable_settings'
import {
  ActivationMode,
  ChartAlignment,
  ChartDataLabelAlignment,
  ChartDataLabelPosition,
  ConnectorType,
  EmptyPointMode,
  LabelIntersectAction,
  TooltipPosition,
} from './enums'
import { type Insets, insets } from './geometry'
import { type Given, Settings, take } from './settings'
import { ChartTextStyle } from './text'
import { type Color, defaultPalette, transparent } from './theme'

export class ChartTitle extends Settings {
  readonly text: string = ''
  readonly textStyle = new ChartTextStyle({
    fontSize: 15,
    fontFamily: 'Segoe UI',
    fontStyle: 'normal',
    fontWeight: 400,
  })
  readonly alignment: ChartAlignment = ChartAlignment.center
  readonly backgroundColor?: Color
  readonly borderColor: Color = transparent
  readonly borderWidth: number = 0

  constructor(given?: Given<ChartTitle>) {
    super()
    take(this, given)
  }
}

/** How a point without a value is shown. */
export class EmptyPointSettings extends Settings {
  readonly color: Color = 0xff9e9e9e
  readonly borderColor: Color = transparent
  readonly borderWidth: number = 0
  readonly mode: EmptyPointMode = EmptyPointMode.gap

  constructor(given?: Given<EmptyPointSettings>) {
    super()
    take(this, given)
  }
}

/** The line from a slice or segment to a label outside it. */
export class ConnectorLineSettings extends Settings {
  readonly length?: string
  readonly width: number = 1
  readonly color?: Color
  readonly type: ConnectorType = ConnectorType.line

  constructor(given?: Given<ConnectorLineSettings>) {
    super()
    take(this, given)
  }
}

const labelStyle = new ChartTextStyle({ fontFamily: 'Roboto', fontStyle: 'normal', fontWeight: 400, fontSize: 12 })

export class DataLabelSettings extends Settings {
  readonly alignment: ChartAlignment = ChartAlignment.center
  readonly color?: Color
  readonly textStyle = labelStyle
  readonly margin: Insets = insets(5)
  readonly opacity: number = 1
  readonly useSeriesColor: boolean = false
  readonly labelAlignment: ChartDataLabelAlignment = ChartDataLabelAlignment.auto
  readonly borderRadius: number = 5
  readonly isVisible: boolean = false
  readonly angle: number = 0
  readonly borderColor: Color = transparent
  readonly borderWidth: number = 0
  readonly labelPosition: ChartDataLabelPosition = ChartDataLabelPosition.inside
  readonly connectorLineSettings = new ConnectorLineSettings()
  readonly labelIntersectAction: LabelIntersectAction = LabelIntersectAction.hide
  readonly builder?: (...about: unknown[]) => unknown
  readonly showCumulativeValues: boolean = false

  constructor(given?: Given<DataLabelSettings>) {
    super()
    take(this, given)
  }
}

/** How selected points look, and the others beside them. */
export class SelectionSettings extends Settings {
  readonly enable: boolean = false
  readonly selectedColor?: Color
  readonly selectedBorderColor?: Color
  readonly selectedBorderWidth?: number
  readonly unselectedColor?: Color
  readonly unselectedBorderColor?: Color
  readonly unselectedBorderWidth?: number
  readonly selectedOpacity: number = 1
  readonly unselectedOpacity: number = 0.5

  constructor(given?: Given<SelectionSettings>) {
    super()
    take(this, given)
  }
}

export class TooltipBehavior extends CallableSettings {
  readonly color?: Color
  readonly header?: string
  readonly opacity: number = 1
  readonly textStyle = labelStyle
  readonly decimalPlaces: number = 3
  /** A text whose tokens, such as "point.x", are replaced by the values of the point. */
  readonly format?: string
  readonly animationDuration: number = 350
  readonly canShowMarker: boolean = true
  readonly activationMode: ActivationMode = ActivationMode.singleTap
  readonly borderColor: Color = transparent
  readonly borderWidth: number = 0
  readonly builder?: (...about: unknown[]) => unknown
  readonly shadowColor?: Color
  readonly elevation: number = 5
  readonly shouldAlwaysShow: boolean = false
  readonly duration: number = 3000
  readonly textAlignment: ChartAlignment = ChartAlignment.center
  readonly tooltipPosition: TooltipPosition = TooltipPosition.auto

  constructor(given?: Given<TooltipBehavior>) {
    super()
    take(this, given)
  }
}

/** What the charts of every kind let a screen set. The callbacks are kept, but nothing calls them yet. */
export abstract class ChartOptions extends Settings {
  readonly title = new ChartTitle()
  readonly legend = new Legend()
  readonly margin: Insets = insets(10)
  readonly palette: readonly Color[] = defaultPalette
  readonly backgroundColor?: Color
  readonly backgroundImage?: string
  readonly borderColor: Color = transparent
  readonly borderWidth: number = 0
  readonly tooltipBehavior = new TooltipBehavior()
  readonly selectionGesture: ActivationMode = ActivationMode.singleTap
  readonly enableMultiSelection: boolean = false
  readonly onLegendItemRender?: (...about: unknown[]) => void
  readonly onLegendTapped?: (...about: unknown[]) => void
  readonly onTooltipRender?: (...about: unknown[]) => void
  readonly onDataLabelRender?: (...about: unknown[]) => void
  readonly onPointTapped?: (...about: unknown[]) => void
  readonly onSelectionChanged?: (...about: unknown[]) => void
}
