import { expect, test, vi } from 'vitest'

test('what somebody writes in two windows is all there when they come back', async () => {
  const openWindow = async () => {
    vi.resetModules()
    const { unsentComments } = await import('./unsent-comments')
    const read = () => ['kiln', 'ferry'].map((id) => unsentComments.getDraft(id))
    return { ...unsentComments, read }
  }
  const [first, second] = [await openWindow(), await openWindow()]
  expect([first.read(), second.read()]).toEqual([
    [undefined, undefined],
    [undefined, undefined],
  ])
  first.keepDraft('kiln', 'Is it warm?')
  second.keepDraft('ferry', 'When does it leave?')
  expect((await openWindow()).read()).toEqual(['Is it warm?', 'When does it leave?'])
})
