import { confirm } from './common/alerts'
import { showToastMessage } from './common/toast'
import { clock } from './platform/clock'
import { hasNewRelease, restart } from './platform/release'
import { isChanging } from './service/request'
import type { NavigatorStack } from './toolkit/navigator/stack'

// An app that was left open over night meets a server with a newer release, which no longer has the old code.

const timeBetweenChecks = 60 * 60 * 1000
let lastCheck = clock.now()

/** Before a screen opens: starts anew with a newer release, unless something typed or sent would be lost. */
export async function takeUpRelease(stack: NavigatorStack): Promise<void> {
  if (clock.now() - lastCheck < timeBetweenChecks || wouldLose(stack)) return
  lastCheck = clock.now()
  if (await hasNewRelease()) restart()
}

/** After the code of a screen did not come: only a new start helps where the server no longer has it. */
export async function explainMissingCode(stack: NavigatorStack): Promise<void> {
  if (!(await hasNewRelease())) return showToastMessage('请重试！')
  const message = '重新打开后才能继续，未提交的内容会丢失。'
  const question = { title: '应用已更新', message, buttons: ['稍后', '确定'] }
  const page = stack.topPage?.store.root
  if (!wouldLose(stack) || (page && (await confirm(page, question)))) restart()
}

/** What is on its way to the server, and what stands in a form. Name and password are quickly typed again. */
const wouldLose = ({ topPage }: NavigatorStack) =>
  isChanging() || (topPage !== undefined && topPage.route !== 'login' && document.querySelector('form') !== null)
