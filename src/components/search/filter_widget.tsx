import { type ReactNode, useRef, useState } from 'react'
import { dateTimeText } from '../../common/dates'
import { useWatch } from '../../framework/watchable'
import { shown } from '../../model/record'
import { PageController } from '../../toolkit/pager/page_controller'
import { Pager } from '../../toolkit/pager/pager'
import { DateField } from '../date_picker/date_field'
import { FormBuilderLinkagePicker } from '../form_builder/linkage_picker'
import { type ChoiceList, Choices } from '../list/choices'
import type { Filter, FilterCondition } from '../list/list_query'
import { Face } from '../refresh/face'
import styles from './filter_widget.module.css'

interface Props {
  readonly entity: readonly FilterCondition[]
  /** What is chosen; it comes into force when it is confirmed. */
  readonly filter: Filter
  readonly onChange: (filter: Filter) => void
  readonly onClear: () => void
  /** Asks again for the choices that could not be fetched. */
  readonly onLoadChoices: () => void
  readonly onSubmit: () => void
}

/** A tab and a page for each condition. */
export function FilterWidget({ entity, filter, onChange, onClear, onLoadChoices, onSubmit }: Props) {
  const { searchParams, selectIndex } = filter
  const [pages] = useState(() => new PageController())
  const [current, setCurrent] = useState(0)
  const tabs = useRef<HTMLDivElement>(null)

  const choose = (key: string, value: unknown) =>
    onChange({ selectIndex, searchParams: { ...searchParams, [key]: value } })

  function turnTo(page: number) {
    setCurrent(page)
    pages.jumpToPage(page)
  }

  function followSwipe(page: number) {
    setCurrent(page)
    tabs.current!.children[page].scrollIntoView({ block: 'nearest' })
  }

  const draw: Readonly<
    Record<FilterCondition['type'], (condition: FilterCondition, choices: ChoiceList) => ReactNode>
  > = {
    select: ({ value: key }, choices) =>
      choices.map(({ label, value }, index) => (
        <button
          key={index}
          type="button"
          className={styles.option}
          aria-pressed={selectIndex[key] === index}
          onClick={() =>
            onChange({
              searchParams: { ...searchParams, [key]: String(value) },
              selectIndex: { ...selectIndex, [key]: index },
            })
          }
        >
          {shown(label)}
        </button>
      )),

    date: ({ value: key }) => {
      const days = (searchParams[key] ?? [null, null]) as readonly (string | null)[]
      return ['请选择开始日期', '请选择结束日期'].map((label, place) => (
        <DateField
          key={label}
          label={label}
          value={days[place]}
          onChange={(day) => {
            const chosen = day ? dateTimeText(day) : null
            choose(
              key,
              days.map((each, index) => (index === place ? chosen : each)),
            )
          }}
        />
      ))
    },

    category: ({ value: key }, choices) => (
      <FormBuilderLinkagePicker
        label="分类"
        hintText="请选择分类"
        showTexts={choices}
        value={searchParams[key]}
        onchangeValue={(path) => choose(key, path)}
      />
    ),
  }

  return (
    <div className={styles.filter}>
      <div ref={tabs} className={styles.tabs}>
        {entity.map(({ title }, index) => (
          <button key={index} type="button" aria-pressed={index === current} onClick={() => turnTo(index)}>
            {title}
          </button>
        ))}
      </div>
      <Pager controller={pages} count={entity.length} onPageChanged={followSwipe}>
        {(index) => {
          const condition = entity[index]
          return (
            <section aria-label={condition.title} data-type={condition.type} inert={index !== current}>
              {condition.children instanceof Choices ? (
                <Fetched choices={condition.children} onRetry={onLoadChoices}>
                  {(choices) => draw[condition.type](condition, choices)}
                </Fetched>
              ) : (
                draw[condition.type](condition, condition.children ?? [])
              )}
            </section>
          )
        }}
      </Pager>
      <footer>
        <button type="button" onClick={onClear}>
          重置
        </button>
        <button type="button" onClick={onSubmit}>
          确定
        </button>
      </footer>
    </div>
  )
}

interface FetchedProps {
  readonly choices: Choices
  readonly onRetry: () => void
  readonly children: (choices: ChoiceList) => ReactNode
}

/** Choices that the server knows. */
function Fetched({ choices, onRetry, children }: FetchedProps) {
  const { list, isBusy, refusal } = useWatch(choices)
  const progress = list ? 'loaded' : isBusy ? 'loading' : 'failed'
  return (
    <Face progress={progress} refusal={refusal} isEmpty={!list?.length} onRetry={onRetry}>
      {children(list ?? [])}
    </Face>
  )
}
