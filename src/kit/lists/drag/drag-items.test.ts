/*
 * Plays drags with mouse events on `window` and fake timers, and checks the box, the marks on the
 * page and how the promise of `startDrag` settles. Each test starts from a fresh body with one
 * item and one folder.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { dragItemsService } from './drag-items'

const point = (type: string, x: number, y = 0) =>
  window.dispatchEvent(new MouseEvent(type, { clientX: x, clientY: y, bubbles: true }))
/**
 * The fixture has no `div`, so one directly in the body is the box.
 */
const box = () => document.querySelector('body > div')
const mark = (name: string) => document.querySelectorAll(`.clm-drag-box-${name}`).length

let item: HTMLElement
let folder: HTMLElement
/**
 * A function, since `item` is set anew before each test.
 */
const items = () => [{ item: { id: 'menu', name: 'Lunch menu' }, element: item }]
const isValidDropTarget = (above: Element | null) => above === folder

beforeEach(() => {
  vi.useFakeTimers()
  document.body.innerHTML = '<i></i><b></b>'
  item = document.querySelector('i')!
  folder = document.querySelector('b')!
  // jsdom draws nothing: everything from 100 px on is the folder.
  document.elementFromPoint = (x) => (x >= 100 ? folder : document.body)
})
afterEach(() => vi.useRealTimers())

test('items are carried to where they may lie', async () => {
  const drop = dragItemsService.startDrag(items(), { isValidDropTarget })
  // The first move only sets the start from which the distance is measured.
  point('mousemove', 0)
  point('mousemove', 15)
  // A distance of exactly 15 is still a press; 16 makes it a drag.
  expect(box()).toBeNull()
  point('mousemove', 16)
  expect(box()).not.toBeNull()
  expect(mark('item-source')).toBe(1)
  // The move that creates the box doesn't look for a target yet, so marks appear from this one on.
  point('mousemove', 50)
  expect(mark('invalid-target')).toBe(1)
  point('mousemove', 120)
  expect([mark('invalid-target'), mark('valid-target')]).toEqual([0, 1])
  point('mouseup', 120)
  await expect(drop).resolves.toMatchObject({
    target: folder,
    valid: true,
    data: { items: [{ item: { id: 'menu' } }] },
  })
  expect([box(), mark('item-source'), mark('valid-target')]).toEqual([null, 0, 0])
})

test('anywhere else they slide back', async () => {
  // Without `isValidDropTarget` even the folder refuses the items.
  const drop = dragItemsService.startDrag(items())
  for (const x of [0, 20, 120]) point('mousemove', x)
  point('mouseup', 120)
  await expect(drop).rejects.toMatchObject({ target: folder, valid: false })
  // The way back takes 400 ms, and box and source mark stay until its end.
  vi.advanceTimersByTime(399)
  expect(box()).not.toBeNull()
  vi.advanceTimersByTime(1)
  expect([box(), mark('item-source')]).toEqual([null, 0])
})

test('a press alone, nothing to drag and another drag end without a drop', async () => {
  await expect(dragItemsService.startDrag(null)).rejects.toBeUndefined()
  const first = dragItemsService.startDrag(items(), { isValidDropTarget })
  const second = dragItemsService.startDrag(items(), { isValidDropTarget })
  await expect(first).rejects.toBeUndefined()
  point('mouseup', 0)
  // No move came before the release, so no target was ever looked up.
  await expect(second).rejects.toMatchObject({ target: null, valid: false })
})
