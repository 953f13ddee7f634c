import { type CSSProperties, type ReactNode, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react'
import { LegendBox } from '../legend/view'
import { Template } from '../templates/templates'
import { ChartState, type MakeKind } from './chart'
import type { Insets } from './geometry'
import css from './host.module.css'
import type { ChartOptions, ChartTitle } from './options'
import { fontOf } from './text'
import { type ChartTheme, css as cssColor } from './theme'

/*
 * A kind of chart is one function from the chart's state to its working parts:
 *
 *   const dotKind: MakeKind<DotOptions, DotPass> = (chart) => ({
 *     pass: () => layOutDots(chart.options, chart.place([])),            // plain geometry, tested without a canvas
 *     layers: () => [{ name: 'dots', repaint: chart.seriesRepaintNotifier, paint }],
 *     touches: { pointerUp: (at) => tooltip.show(at) },                  // positions local to the plot area
 *     entries: () => [chart.options.series.animationDuration],           // chart.entryValue() runs from 0 to 1
 *   })
 *   export const DotChart = (props: Given<DotOptions>) => <ChartHost options={new DotOptions(props)} kind={dotKind} />
 */
export function ChartHost<Options extends ChartOptions, Pass>(props: {
  readonly options: Options
  readonly kind: MakeKind<Options, Pass>
  /** Views of the application's that the chart places over its plot. */
  readonly templates?: readonly ReactNode[]
}) {
  const { options } = props
  const [chart] = useState(() => new ChartState(options, props.kind))
  const view = useSyncExternalStore(chart.subscribe, () => chart.view)
  const body = useRef<HTMLDivElement>(null)
  const plot = useRef<HTMLDivElement>(null)
  const layers = useRef<HTMLDivElement>(null)

  useLayoutEffect(() => chart.mount(plot.current!, layers.current!), [chart])
  useLayoutEffect(() => {
    const observer = new ResizeObserver(([{ contentRect }]) => {
      chart.resize({ width: contentRect.width, height: contentRect.height })
    })
    observer.observe(body.current!)
    return () => observer.disconnect()
  }, [chart])
  useLayoutEffect(() => chart.update(options))

  const { left, top, width, height } = view.plot
  const margin = sides(options.margin)
  const isOuter = chart.kind.hasOuterMargin
  /** What border and margin leave of the size that a chart takes without bounds. */
  const unbounded = (one: 'left' | 'top', other: 'right' | 'bottom') =>
    300 - 2 * options.borderWidth - (isOuter ? options.margin[one] + options.margin[other] : 0)
  return (
    <figure
      className={css.chart}
      style={{
        padding: isOuter ? margin : undefined,
        background: options.backgroundColor === undefined ? undefined : cssColor(options.backgroundColor),
        border: `${options.borderWidth}px solid ${cssColor(options.borderColor)}`,
      }}
    >
      <canvas className={css.room} style={{ width: unbounded('left', 'right'), height: unbounded('top', 'bottom') }} />
      {options.title.text && (
        <Title title={options.title} theme={view.theme} box={isOuter ? undefined : { margin, paddingTop: 5 }} />
      )}
      <div ref={body} className={css.body}>
        {view.legend && <LegendBox chart={chart} placed={view.legend} />}
        <div
          ref={plot}
          className={css.plot}
          style={{ left, top, width, height, touchAction: view.followsFingers ? 'none' : undefined }}
        >
          <div ref={layers} className={css.layers} />
          {view.templates.map((place, index) => (
            <Template key={index} place={place}>
              {props.templates?.[index]}
            </Template>
          ))}
        </div>
      </div>
    </figure>
  )
}

const sides = ({ top, right, bottom, left }: Insets) => `${top}px ${right}px ${bottom}px ${left}px`

function Title({ title, theme, box }: { title: ChartTitle; theme: ChartTheme; box?: CSSProperties }) {
  const { textStyle, borderWidth, borderColor, backgroundColor = theme.titleBackgroundColor } = title
  const font = fontOf({ ...textStyle, fontSize: (textStyle.fontSize ?? 15) * 1.2 })
  return (
    <figcaption
      className={css.title}
      style={{
        justifyContent: { near: 'start', center: 'center', far: 'end' }[title.alignment.name],
        margin: box?.margin,
      }}
    >
      <span
        style={{
          font,
          color: cssColor(textStyle.color ?? theme.chartTitleColor),
          background: cssColor(backgroundColor),
          border: `${borderWidth}px solid ${cssColor(borderColor)}`,
          paddingTop: box?.paddingTop,
        }}
      >
        {title.text}
      </span>
    </figcaption>
  )
}
