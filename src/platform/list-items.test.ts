// @vitest-environment node
import { expect, it } from 'vitest'
import { createListItemHandlers } from './list-items'

const items = [{ id: 'a' }, { id: 'b' }, { id: 'c' }]

it.each([
  ['a', 2, 'bca'],
  ['c', 0, 'cab'],
  ['b', 1, 'abc'],
  ['z', 0, undefined],
])('moves %s to place %d', (id, place, order) => {
  let changed: string | undefined
  createListItemHandlers(items, (list) => (changed = list.map((item) => item.id).join(''))).sortItem(id, place)
  expect(changed).toBe(order)
  expect(items.map((item) => item.id).join('')).toBe('abc')
})
