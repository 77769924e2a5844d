// @vitest-environment node
import { expect, test } from 'vitest'
import { layPictures } from './row-layouts'

const room = { width: 620, height: 100, gap: 20 }
const lay = (...aspects: number[]) =>
  layPictures(
    aspects.map((aspect, index) => ({ id: index, aspect })),
    ({ aspect }) => aspect,
    room,
  )

test('pictures fill their rows and keep close to their own widths; the last row isn’t stretched', () => {
  // Three of 200 would need 640: a little too much, but nearer than two that are half as wide again.
  const layout = lay(2, 2, 2, 1.5, 1.5)
  expect(layout.firstOfRow).toEqual([0, 3])
  expect(layout.columnsOf(0)).toBe('193px 193px 194px')
  expect(layout.spanOf(2)).toEqual([426, 620])
  expect([layout.spanOf(3), layout.spanOf(4)]).toEqual([
    [0, 150],
    [170, 320],
  ])
})

test('a very long or a very thin picture leaves room for its neighbours and its name', () => {
  const layout = lay(40, 0.1)
  expect(layout.firstOfRow).toEqual([0, 1])
  expect([layout.spanOf(0), layout.spanOf(1)]).toEqual([
    [0, 620],
    [0, 120],
  ])
})
