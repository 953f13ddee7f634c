import { realText } from '../../../../../common/numbers'
import { PageFrame } from '../../../../../components/common_detail_edit/page_frame'
import { ProductBlock } from '../../../../../components/product_block/product_block'
import { EmptyWidget } from '../../../../../components/refresh/empty_widget'
import { ZuStepper } from '../../../../../components/stepper/zu_stepper'
import { actions, actionType } from '../../../../../framework/action'
import { page, reducerOf, type ViewProps } from '../../../../../framework/component'
import { number, shown } from '../../../../../model/record'
import {
  type ChosenLine,
  lineKey,
  markOf,
  moneyOf,
  removeLines,
  setQuantity,
} from '../../../../../saleGlobal_store/chosen_lines'
import { changeLines, useChosen } from '../../../../../saleGlobal_store/store'
import { Button } from '../../../../../toolkit/controls/button'
import { ChoiceMark } from '../choice_mark'
import styles from '../choosers.module.css'

const SuccessAction = actions('SuccessAction', { changeChooseCard: actionType<readonly unknown[]>() })

const initState = () => ({
  /** What the marked lines are known by. */
  chooseCard: [] as readonly unknown[],
})

type SuccessState = Readonly<ReturnType<typeof initState>>

/** The chosen products, to set their quantities. Closes with true when the user is done with them. */
export const SuccessPage = page({
  initState,
  buildReducer: reducerOf<SuccessState>((on, put) => on(SuccessAction.changeChooseCard, put('chooseCard'))),
  buildView: SuccessView,
})

function SuccessView({ state: { chooseCard }, dispatch, context }: ViewProps<SuccessState>) {
  const { chooseProductSpecs, numCount, moneyCount } = useChosen((chosen) => chosen)
  const mark = (marks: readonly unknown[]) => void dispatch(SuccessAction.changeChooseCard(marks))

  function toggle(line: ChosenLine) {
    const own = markOf(line)
    mark(chooseCard.includes(own) ? chooseCard.filter((one) => one !== own) : [...chooseCard, own])
  }

  function remove() {
    changeLines((lines) => removeLines(lines, chooseCard))
    mark([])
  }

  return (
    <PageFrame
      context={context}
      title="产品列表"
      bottom={
        <>
          <p className={styles.count}>
            已选产品：{chooseProductSpecs.length}种{realText(numCount)}件
            <br />
            产品总价：{realText(moneyCount)}元
          </p>
          <Button onClick={remove} look="quiet">
            删除
          </Button>
          <Button onClick={() => context.navigator.close(true)}>完成</Button>
        </>
      }
    >
      <div className={styles.lines}>
        {chooseProductSpecs.map((line) => (
          <Line
            key={lineKey(line)}
            line={line}
            isMarked={chooseCard.includes(markOf(line))}
            onMark={() => toggle(line)}
          />
        ))}
        {chooseProductSpecs.length === 0 && <EmptyWidget />}
      </div>
    </PageFrame>
  )
}

interface LineProps {
  readonly line: ChosenLine
  readonly isMarked: boolean
  readonly onMark: () => void
}

function Line({ line, isMarked, onMark }: LineProps) {
  const { productName, showImage, code, specification, price } = line
  return (
    <article className={styles.line}>
      <ChoiceMark name={`${shown(productName)} ${shown(specification)}`.trim()} isChosen={isMarked} onClick={onMark} />
      <ProductBlock image={showImage} name={shown(productName)} price={price}>
        <span>编号:{shown(code)}</span>
        <span>规格：{shown(specification) || '无'}</span>
      </ProductBlock>
      <div className={styles.quantity}>
        <ZuStepper
          value={Math.round(number(line, 'n'))}
          emptyValue={0}
          onChange={(n = 0) => changeLines((lines) => setQuantity(lines, lineKey(line), n))}
        />
        <b>{moneyOf(line)}</b>
      </div>
    </article>
  )
}
