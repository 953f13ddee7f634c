import { LegendIconType, SortingOrder } from './enums'
import { DataLabelSettings, EmptyPointSettings, SelectionSettings } from './options'
import { type Given, Settings, take } from './settings'
import { type Color, transparent } from './theme'

type Mapper<T, V> = (item: T, index: number) => V | null | undefined

/** How a series reads the application's records. */
export interface DataSource<T> {
  readonly dataSource?: readonly T[]
  /** A record without an x makes no point. */
  readonly xValueMapper?: Mapper<T, unknown>
  /** A record without a y makes an empty point. */
  readonly yValueMapper?: Mapper<T, number>
  readonly pointColorMapper?: Mapper<T, Color>
  readonly dataLabelMapper?: Mapper<T, string>
  readonly sortFieldValueMapper?: Mapper<T, unknown>
}

/** What the mappers found in one record. */
export interface Datum {
  readonly x: unknown
  y?: number
  readonly color?: Color
  readonly text?: string
  readonly sortValue?: unknown
}

/**
 * The records are read once, when the series is made: from then on a series is plain data, and two renders of a screen
 * with the same figures give equal series, however often their mappers are written anew.
 */
export function readData<T, D extends object = object>(
  source: DataSource<T>,
  sortingOrder: SortingOrder,
  more?: (item: T, index: number) => D,
): readonly (Datum & D)[] | undefined {
  const { dataSource, xValueMapper, yValueMapper, pointColorMapper, dataLabelMapper, sortFieldValueMapper } = source
  const data = dataSource?.flatMap((item, index) => {
    const x = xValueMapper?.(item, index)
    if (x === undefined || x === null) return []
    const y = yValueMapper?.(item, index)
    return {
      x,
      y: typeof y === 'number' && Number.isFinite(y) ? y : undefined,
      color: pointColorMapper?.(item, index) ?? undefined,
      text: dataLabelMapper?.(item, index) ?? undefined,
      sortValue: sortFieldValueMapper?.(item, index) ?? undefined,
      ...(more?.(item, index) as D),
    }
  })
  if (sortingOrder === SortingOrder.none || !sortFieldValueMapper) return data
  const sign = sortingOrder === SortingOrder.ascending ? 1 : -1
  return data?.sort((a, b) => sign * compare(a.sortValue, b.sortValue))
}

/** Texts regardless of their case; what has no value comes first. */
function compare(a: unknown, b: unknown): number {
  if (a === undefined || b === undefined) return Number(a !== undefined) - Number(b !== undefined)
  const [first, second] = [a, b].map((value) => (typeof value === 'string' ? value.toLowerCase() : (value as number)))
  return first < second ? -1 : Number(first > second)
}

/** What the series of every kind have. Each kind adds its own fields, and the points it makes of the data. */
export abstract class ChartSeries extends Settings {
  /** "line", "doughnut", "funnel": what the legend, the tooltip and the painters go by. */
  abstract readonly type: string
  /** Nothing without a data source. */
  data?: readonly Datum[]
  readonly name?: string
  /** The values are real numbers: a whole one is written "12.0". */
  readonly hasRealValues: boolean = false
  readonly enableTooltip: boolean = true
  /** In milliseconds; 0 draws at once. */
  readonly animationDuration: number = 1500
  readonly opacity: number = 1
  readonly borderColor: Color = transparent
  readonly borderWidth: number = 0
  readonly legendIconType: LegendIconType = LegendIconType.seriesType
  readonly sortingOrder: SortingOrder = SortingOrder.none
  readonly emptyPointSettings = new EmptyPointSettings()
  readonly dataLabelSettings = new DataLabelSettings()
  readonly selectionSettings = new SelectionSettings()
  readonly initialSelectedDataIndexes: readonly number[] = []
}

/** What the constructor of a series takes: its options in part, and how it reads its data. */
export type SeriesOptions<S extends ChartSeries, Source> = Given<Omit<S, 'type' | 'data'>> & Source

/** The options go over the defaults, the records become data; the mappers have done their work then. */
export function takeSeries<T, D extends object>(
  series: ChartSeries,
  given: DataSource<T>,
  more?: (item: T, index: number) => D,
) {
  const options = Object.entries(given).filter(([name]) => name !== 'dataSource' && !name.endsWith('Mapper'))
  take<ChartSeries>(series, Object.fromEntries(options))
  series.data = readData(given, series.sortingOrder, more)
}
