// @vitest-environment node
import { expect, it } from 'vitest'
import { findAndRemoveOnce, removeDuplicates, renameDuplicates, sort, sortDescending } from './lists'

type Change = (list: { name: string | number }[]) => void

it.each<[string, Change, (string | number)[], (string | number)[]]>([
  ['texts, capitals or not', (list) => sort(list, 'name'), ['b', 'A', 'a', 'C'], ['A', 'a', 'b', 'C']],
  ['numbers', (list) => sort(list, 'name'), [10, 9, 100], [9, 10, 100]],
  ['backwards', (list) => sortDescending(list, 'name'), ['b', 'A', 'C'], ['C', 'b', 'A']],
  ['without repetition', (list) => removeDuplicates(list, 'name'), [3, 1, '3', 2, 1], [3, 1, 2]],
  ['without the first', (list) => findAndRemoveOnce(list, 'name', 'copy'), ['copy', 'edit', 'copy'], ['edit', 'copy']],
  ['without one that is not there', (list) => findAndRemoveOnce(list, 'name', 'copy'), ['edit'], ['edit']],
])('%s', (_, change, before, after) => {
  const list = before.map((name) => ({ name }))
  change(list)
  expect(list.map(({ name }) => name)).toEqual(after)
})

it('gives every copy a name of its own', () => {
  const names = ['Lunch (1)', 'Lunch', 'Lunch'].map((name) => ({ name }))
  expect(renameDuplicates(names, 'name').map(({ name }) => name)).toEqual(['Lunch (1)', 'Lunch', 'Lunch (2)'])
  expect(names[2]?.name).toBe('Lunch')
})
