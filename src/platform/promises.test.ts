// @vitest-environment node
import { expect, it } from 'vitest'
import { promiseChain } from './promises'

it('tells at once how each one went, and waits for all', async () => {
  // One promise rejects, yet all() has to resolve, and the channel attached to each must survive.
  const copies = [
    Object.assign(Promise.reject(new Error('full')), { channel: 'Lunch' }),
    Object.assign(Promise.resolve(7), { channel: 'News' }),
  ]
  const notices: unknown[] = []
  const settled = await promiseChain.all(copies, ({ result, promise }) => notices.push([promise.channel, result]))
  // Notices come in the order of settling, so their order isn't checked.
  expect(notices).toEqual(
    expect.arrayContaining([
      ['Lunch', new Error('full')],
      ['News', 7],
    ]),
  )
  // The answer keeps the order of the input.
  expect(settled.map(({ channel, $state }) => [channel, $state])).toEqual([
    ['Lunch', 2],
    ['News', 1],
  ])
})
