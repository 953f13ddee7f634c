import { leaveAtSecondPress } from '../../src/common/pressed_twice'
import { install } from '../../src/common/surface'
import { FailedPage } from '../../src/components/failed_page'
import { actions, actionType } from '../../src/framework/action'
import type { ViewProps } from '../../src/framework/component'
import { type Context, page, reducerOf } from '../../src/framework/component'
import { Dialog } from '../../src/toolkit/dialog'
import { followBackKey } from '../../src/toolkit/navigator/back_key'
import { NavigatorStack } from '../../src/toolkit/navigator/stack'
import { NavigatorView } from '../../src/toolkit/navigator/view'
import { ToastView, toaster } from '../../src/toolkit/toast'

// Screens that open each other, to try the back key, results and replaced screens by hand.
interface State {
  readonly level: number
  readonly text: string
  readonly answer: string
}

const Act = actions('Act', { type: actionType<string>(), answer: actionType<string>() })

const LevelPage = page<State>({
  initState: ({ title = 0 }) => ({ level: Number(title), text: '', answer: '' }),
  buildReducer: reducerOf((on, put) => {
    on(Act.type, put('text'))
    on(Act.answer, put('answer'))
  }),
  buildView: LevelView,
})

function LevelView({ state, dispatch, context }: ViewProps<State>) {
  if (state.text === '坏') throw new Error('This page cannot be drawn')
  const { navigator } = context
  const next = { title: String(state.level + 1), url: '' }
  return (
    <main style={{ padding: 16, display: 'grid', gap: 8 }}>
      <h1>第{state.level}层</h1>
      <input aria-label="备注" value={state.text} onChange={(event) => dispatch(Act.type(event.target.value))} />
      <output>{state.answer}</output>
      <button type="button" onClick={() => navigator.push('loadUrl', next).then((it) => dispatch(Act.answer(`${it}`)))}>
        打开
      </button>
      <button type="button" onClick={() => navigator.replace('loadUrl', next)}>
        替换
      </button>
      <button type="button" onClick={() => navigator.close('完成')}>
        完成
      </button>
      <button type="button" onClick={() => ask(context)}>
        询问
      </button>
      <button type="button" onClick={() => navigator.show(() => <p>必须升级</p>, { mayClose: () => false })}>
        强制
      </button>
      <button type="button" onClick={() => navigator.show(() => <Broken />)}>
        坏掉
      </button>
      <button type="button" onClick={() => setTimeout(() => navigator.push('loadUrl', next), 50)}>
        稍后打开
      </button>
      <button type="button" onClick={() => stack.startOver('loadUrl')}>
        重新开始
      </button>
    </main>
  )
}

function Broken(): never {
  throw new Error('This dialog cannot be drawn')
}

function ask(context: Context) {
  const content = { message: '确定吗？', buttons: ['取消', '确定'] }
  const opened = context.navigator.show<number>((entry) => <Dialog entry={entry} {...content} />)
  void opened.result.then((index) => context.dispatch(Act.answer(`按钮${index}`)))
}

const stack = new NavigatorStack({ load: async () => ({ name: 'LevelPage', page: LevelPage }) })
install({ toast: toaster.show })
followBackKey(stack)
void stack.startOver('loadUrl').then(() => {
  leaveAtSecondPress(stack.topPage!, () => '再按一次退出APP', 1000)
})

export default function Navigator() {
  return (
    <>
      <NavigatorView stack={stack} failure={FailedPage} />
      <ToastView />
    </>
  )
}
