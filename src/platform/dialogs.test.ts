// @vitest-environment node
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { type Guard, type WayOut, modalService, openDialogs, registerDialogs } from './dialogs'
import { connectLaterTables } from './later-tables'

declare module './dialogs' {
  interface Dialogs {
    testModal: { resolve: { name: string; onSave?(): unknown }; result: string }
    lateModal: { resolve: object; result: void }
  }
}

beforeAll(() => registerDialogs({ testModal: async () => ({ default: () => null }) }))
beforeEach(() => openDialogs.clear())

const request = { component: 'testModal', resolve: { name: 'Noodle week' } } as const

test('answers what the dialog closes with, and hands over its input by reference', async () => {
  const answer = modalService.openCustom(request)
  const { props } = openDialogs[0]!
  expect(props.resolve).toBe(request.resolve)

  props.close('Soup week' as never)
  await expect(answer).resolves.toBe('Soup week')
  expect(openDialogs).toHaveLength(0)
})

test.each<[reason: WayOut | Error | undefined, asked: unknown]>([
  ['cancel', undefined],
  ['escape key press', undefined],
  ['backdrop click', undefined],
  [undefined, undefined],
])('dismissed by "%s" it rejects without a reason, and `ask` answers undefined', async (reason, asked) => {
  const custom = modalService.openCustom(request)
  const ask = modalService.ask({ ...request, resolve: { name: 'Soup week' } })
  await Promise.all(openDialogs.map((dialog) => dialog.props.dismiss(reason)))
  await expect(custom).rejects.toBeUndefined()
  await expect(ask).resolves.toBe(asked)
})

test('leaving a dialog that has saved something answers with that', async () => {
  const answer = modalService.ask(request)
  const { props } = openDialogs[0]!
  props.answerWith('Soup week' as never)
  await props.dismiss('escape key press')
  await expect(answer).resolves.toBe('Soup week')
})

test('a second tap opens nothing, and counts as dismissed', async () => {
  const tap = () => ({ ...request, resolve: { ...request.resolve, onSave: async () => {} } })
  const answer = modalService.openCustom(tap())
  await expect(modalService.ask(tap())).resolves.toBeUndefined()
  expect(openDialogs).toHaveLength(1)
  openDialogs[0]!.props.close('Soup week' as never)
  await expect(answer).resolves.toBe('Soup week')
})

test('any other reason is a failure, also for `ask`', async () => {
  const failure = new Error('The plan didn’t load')
  const ask = modalService.ask(request)
  await openDialogs[0]!.props.dismiss(failure)
  await expect(ask).rejects.toBe(failure)
})

test.each<[name: string, guard: Guard]>([
  ['says no', () => false],
  ['says no later', async () => false],
  ['asks a question that is dismissed', () => Promise.reject()],
])('stays while its guard %s', async (_, guard) => {
  const { dismiss, close } = modalService.open(request)
  openDialogs[0]!.props.guard(guard)
  await expect(dismiss('back')).resolves.toBe(false)
  expect(openDialogs).toHaveLength(1)

  close('An answer asks nobody')
  expect(openDialogs).toHaveLength(0)
})

test('the guard hears the way out once, however often people tap, and never after the end', async () => {
  const ways: unknown[] = []
  const { dismiss, guard } = modalService.open(request)
  guard(async (way) => ways.push(way) > 0)
  await Promise.all([dismiss('backdrop click'), dismiss('cancel')])
  await expect(dismiss('closeAll')).resolves.toBe(true)
  expect(ways).toEqual(['backdrop click'])
})

test.each(['leaves', 'answers'])('what was saved while the guard asked %s, and its question goes, too', async (way) => {
  const { dismiss, close, guard } = modalService.open(request)
  const other = { ...request, resolve: { name: 'Save it?' } }
  guard(() => modalService.ask(other).then(Boolean))
  const leaving = dismiss('escape key press')
  expect(openDialogs).toHaveLength(2)
  if (way === 'answers') close('Saved')
  else {
    guard(undefined)
    await dismiss('cancel')
  }
  expect([await leaving, openDialogs.length]).toEqual([false, 0])
})

test('all close from the top down, as far as the first that refuses', async () => {
  const [, middle] = ['Lower', 'Middle', 'Upper'].map((name) => modalService.open({ ...request, resolve: { name } }))
  middle!.guard((way) => way !== 'state change')
  await expect(modalService.dismissAll('state change')).resolves.toBe(false)
  expect(openDialogs).toHaveLength(2)
  await expect(modalService.dismissAll()).resolves.toBe(true)
  expect(openDialogs).toHaveLength(0)
})

test('what opens a dialog of a table that comes later waits for it', async () => {
  connectLaterTables(async () => registerDialogs({ lateModal: async () => ({ default: () => null }) }))
  void modalService.open({ component: 'lateModal', resolve: {} })
  await expect(openDialogs[0]?.load()).resolves.toHaveProperty('default')
  expect(() => modalService.open({ component: 'passportCreateModal' } as never)).toThrow()
})
