import { confirm } from './common/alerts'
import { showToastMessage } from './common/toast'
import { clock } from './platform/clock'
import { hasNewRelease, isRestarting, needsNewStart, restart } from './platform/release'
import { isChanging } from './service/request'
import type { NavigatorStack } from './toolkit/navigator/stack'

// An app that was left open over night meets a server with a newer release, which no longer has the old code.

const minute = 60 * 1000
const hour = 60 * minute
let nextCheck = clock.now() + hour

/** Before a screen opens: starts anew with a newer release, unless something typed or sent would be lost. */
export async function takeUpRelease(stack: NavigatorStack): Promise<void> {
  if (isRestarting || clock.now() < nextCheck || wouldLose(stack)) return
  const isNew = await hasNewRelease()
  if (isNew) return restart() // One that comes to nothing is made again with the next screen.
  nextCheck = clock.now() + (isNew === false ? hour : minute)
}

/** The launch image goes on asking for the next screen while the user is asked. */
let isAsking = false

/** After the code of a screen did not come: the next tap asks for it again, unless only a new start helps. */
export async function explainMissingCode(stack: NavigatorStack): Promise<void> {
  const isNeeded = await needsNewStart()
  if (!isNeeded) return showToastMessage('请重试！')
  if (isNeeded === true && !wouldLose(stack)) return restart()
  const page = stack.topPage?.store.root
  if (!page || isAsking) return
  isAsking = true
  const question = { title: '需要重新打开应用', message: '未提交的内容会丢失。', buttons: ['稍后', '确定'] }
  if (await confirm(page, question)) restart()
  isAsking = false
}

/** What is on its way to the server, and what stands in a form. Name and password are quickly typed again. */
const wouldLose = ({ topPage }: NavigatorStack) =>
  isChanging() || (topPage !== undefined && topPage.route !== 'login' && document.querySelector('form') !== null)
