import { expect, test, vi } from 'vitest'
import { RequestFailure } from './requests/request-service'
import { createWishes } from './wishes'

const refused = () => new RequestFailure({ status: 403 }, 'Response status not 200')

function start() {
  const shown: string[] = []
  const settled: boolean[] = []
  const wishes = createWishes<string>({
    show: (_, value) => shown.push(value),
    settled: (_, isKept) => settled.push(isKept),
  })
  return { wishes, shown, settled }
}

test('of quick wishes, the first and the last go out, one after the other', async () => {
  const { wishes, shown, settled } = start()
  const sent: string[] = []
  const answers: (() => void)[] = []
  const send = (value: string) => {
    sent.push(value)
    return new Promise<void>((resolve) => answers.push(resolve))
  }
  const outcomes = ['like', 'love', ''].map((wanted) => wishes.wish('post', { had: '', wanted, send }))
  expect([shown, sent]).toEqual([['like', 'love', ''], ['like']])
  answers[0]?.()
  await vi.waitFor(() => expect(sent).toEqual(['like', '']))
  answers[1]?.()
  await Promise.all(outcomes)
  expect([sent, settled]).toEqual([['like', ''], [true]])
})

test('a refused wish is put back at once, and what the server had counts as had', async () => {
  const { wishes, shown, settled } = start()
  const send = vi.fn(() => Promise.reject(refused()))
  await expect(wishes.wish('post', { had: 'love', wanted: 'like', send })).rejects.toThrow()
  expect([shown, settled, send.mock.calls.length]).toEqual([['like', 'love'], [false], 1])
})

test('after a lost answer nobody knows what the server has, so taking a wish back is sent too', async () => {
  const { wishes } = start()
  const sent: string[] = []
  const send = async (value: string) => {
    sent.push(value)
    if (sent.length === 1) throw new RequestFailure(new TypeError(), 'HTTP request failed')
  }
  const first = wishes.wish('post', { had: '', wanted: 'like', send })
  await Promise.all([first, wishes.wish('post', { had: 'like', wanted: '', send })])
  expect(sent).toEqual(['like', ''])
})
