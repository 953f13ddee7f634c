/** A member knows its place in the declaration and reads "TickPosition.outside". */
interface Member<Enumeration extends string = string, Name extends string = string> {
  readonly enumeration: Enumeration
  readonly name: Name
  readonly index: number
  toString(): string
}

export type MemberOf<T> = T[keyof T]

export function enumeration<E extends string, N extends string>(name: E, ...names: N[]) {
  const member = (each: N, index: number) => ({
    enumeration: name,
    name: each,
    index,
    toString: () => `${name}.${each}`,
  })
  return Object.fromEntries(names.map((each, index) => [each, member(each, index)])) as {
    readonly [K in N]: Member<E, K>
  }
}

export const LabelPlacement = enumeration('LabelPlacement', 'betweenTicks', 'onTicks')
export type LabelPlacement = MemberOf<typeof LabelPlacement>

export const CrosshairLineType = enumeration('CrosshairLineType', 'both', 'horizontal', 'vertical')
export type CrosshairLineType = MemberOf<typeof CrosshairLineType>

export const AxisLabelIntersectAction = enumeration(
  'AxisLabelIntersectAction',
  'none',
  'hide',
  'wrap',
  'multipleRows',
  'rotate45',
  'rotate90',
)
export type AxisLabelIntersectAction = MemberOf<typeof AxisLabelIntersectAction>

export const AxisOrientation = enumeration('AxisOrientation', 'vertical', 'horizontal')
export type AxisOrientation = MemberOf<typeof AxisOrientation>

export const TrackballLineType = enumeration('TrackballLineType', 'vertical', 'horizontal', 'none')
export type TrackballLineType = MemberOf<typeof TrackballLineType>

const shapes = [
  'circle',
  'rectangle',
  'image',
  'pentagon',
  'verticalLine',
  'horizontalLine',
  'diamond',
  'triangle',
  'invertedTriangle',
] as const

export const LegendIconType = enumeration('LegendIconType', 'seriesType', ...shapes)
export type LegendIconType = MemberOf<typeof LegendIconType>

export const ActivationMode = enumeration('ActivationMode', 'singleTap', 'doubleTap', 'longPress', 'none')
export type ActivationMode = MemberOf<typeof ActivationMode>

export const DataMarkerType = enumeration('DataMarkerType', ...shapes)
export type DataMarkerType = MemberOf<typeof DataMarkerType>

export const LegendPosition = enumeration('LegendPosition', 'auto', 'bottom', 'left', 'right', 'top')
export type LegendPosition = MemberOf<typeof LegendPosition>

export const ChartRangePadding = enumeration('ChartRangePadding', 'auto', 'none', 'normal', 'additional', 'round')
export type ChartRangePadding = MemberOf<typeof ChartRangePadding>

export const TrackballDisplayMode = enumeration(
  'TrackballDisplayMode',
  'none',
  'floatAllPoints',
  'groupAllPoints',
  'nearestPoint',
)
export type TrackballDisplayMode = MemberOf<typeof TrackballDisplayMode>

export const ChartDataLabelAlignment = enumeration(
  'ChartDataLabelAlignment',
  'auto',
  'outer',
  'top',
  'bottom',
  'middle',
)
export type ChartDataLabelAlignment = MemberOf<typeof ChartDataLabelAlignment>

export const ZoomMode = enumeration('ZoomMode', 'x', 'y', 'xy')
export type ZoomMode = MemberOf<typeof ZoomMode>

export const ChartAlignment = enumeration('ChartAlignment', 'near', 'center', 'far')
export type ChartAlignment = MemberOf<typeof ChartAlignment>

export const LegendItemOverflowMode = enumeration('LegendItemOverflowMode', 'wrap', 'scroll', 'none')
export type LegendItemOverflowMode = MemberOf<typeof LegendItemOverflowMode>

export const TooltipPosition = enumeration('TooltipPosition', 'auto', 'pointer')
export type TooltipPosition = MemberOf<typeof TooltipPosition>

export const TickPosition = enumeration('TickPosition', 'inside', 'outside')
export type TickPosition = MemberOf<typeof TickPosition>

export const EmptyPointMode = enumeration('EmptyPointMode', 'gap', 'zero', 'drop', 'average')
export type EmptyPointMode = MemberOf<typeof EmptyPointMode>

export const EdgeLabelPlacement = enumeration('EdgeLabelPlacement', 'none', 'hide', 'shift')
export type EdgeLabelPlacement = MemberOf<typeof EdgeLabelPlacement>

export const Position = enumeration('Position', 'left', 'right')
export type Position = MemberOf<typeof Position>

export const SelectionType = enumeration('SelectionType', 'point', 'series', 'cluster')
export type SelectionType = MemberOf<typeof SelectionType>

export const LegendItemOrientation = enumeration('LegendItemOrientation', 'auto', 'horizontal', 'vertical')
export type LegendItemOrientation = MemberOf<typeof LegendItemOrientation>

export const SortingOrder = enumeration('SortingOrder', 'ascending', 'descending', 'none')
export type SortingOrder = MemberOf<typeof SortingOrder>

export const SmartLabelMode = enumeration('SmartLabelMode', 'shift', 'hide', 'none')
export type SmartLabelMode = MemberOf<typeof SmartLabelMode>

export const ConnectorType = enumeration('ConnectorType', 'line', 'curve')
export type ConnectorType = MemberOf<typeof ConnectorType>

export const ChartDataLabelPosition = enumeration('ChartDataLabelPosition', 'inside', 'outside')
export type ChartDataLabelPosition = MemberOf<typeof ChartDataLabelPosition>

export const LabelIntersectAction = enumeration('LabelIntersectAction', 'hide', 'none')
export type LabelIntersectAction = MemberOf<typeof LabelIntersectAction>
