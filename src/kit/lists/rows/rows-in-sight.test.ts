import { expect, test } from 'vitest'
import { createRowsInSight } from './rows-in-sight'

test('a list lies as people left it, and another one that begins with the same record as it should', () => {
  const open = (usualSize: number) => {
    const rows = createRowsInSight()
    const container = { current: document.createElement('div') }
    const getItemKey = (index: number) => `place ${index}`
    rows.describe({ container, count: 3, usualSize, getItemKey, keptIndex: -1 }, () => {})
    return rows
  }
  const table = open(75)
  table.layout.getTotalSize()
  for (const index of [0, 1, 2]) table.layout.resizeItem(index, 65)
  table.leave()

  expect(open(75).layout.getTotalSize()).toBe(3 * 65)
  expect(open(96).layout.getTotalSize()).toBe(3 * 96)
})
