import { expect, test } from 'vitest'
import { BoardLoader } from './loader'

test('the newest answer stays, whichever comes last', async () => {
  const loader = new BoardLoader<'rank'>()
  const shown: string[] = []
  const requests: ((answer?: string) => void)[] = []
  const ask = () =>
    loader.bring(
      'rank',
      () => new Promise<string | undefined>((answer) => requests.push(answer)),
      (answer) => shown.push(answer),
    )
  const asked = [ask(), ask(), ask()]
  requests[1]('newer')
  await asked[1]
  requests[0]('older')
  requests[2]()
  await Promise.all(asked)
  expect([shown, loader.progressOf('rank')]).toEqual([['newer'], 'loaded'])
})
