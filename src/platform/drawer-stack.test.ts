// @vitest-environment node
import { expect, test, vi } from 'vitest'
import { openDialogs, registerDialogs } from './dialogs'
import { createDrawerStack } from './drawer-stack'

registerDialogs({ confirmationModal: async () => ({ default: () => null }) })
const drawers = createDrawerStack<'confirmationModal'>()
const open = (title: string, onDismiss?: () => void) =>
  drawers.open({ component: 'confirmationModal', resolve: { title } }, onDismiss)

test('a click beside drawers closes all, until one asks and people stay', async () => {
  const hasClosed = vi.fn<(title: string) => void>()
  const [, second] = ['first', 'second', 'third'].map((title) => open(title, () => hasClosed(title)))
  let stays = true
  const asks = vi.fn<() => boolean>(() => !stays)
  second?.guard(asks)

  await openDialogs.at(-1)?.props.dismiss('backdrop click')
  // Until it is answered, a question isn't asked again.
  await openDialogs.at(-1)?.props.dismiss('backdrop click')
  expect(asks).toHaveBeenCalledOnce()
  expect(hasClosed.mock.calls).toEqual([['third']])
  expect(openDialogs).toHaveLength(2)
  expect(drawers.closeTop()).toBe(true)
  await openDialogs.at(-1)?.props.dismiss('cancel')
  expect(asks).toHaveBeenCalledTimes(2)
  expect(openDialogs).toHaveLength(2)

  stays = false
  await openDialogs.at(-1)?.props.dismiss('escape key press')
  expect(openDialogs).toHaveLength(1)
  drawers.closeAll()
  await vi.waitFor(() => expect(openDialogs).toHaveLength(0))
  expect(hasClosed.mock.calls).toEqual([['third'], ['second'], ['first']])
  expect(drawers.closeTop()).toBe(false)
})
