import { observable } from 'mobx'
import { beforeEach, expect, test } from 'vitest'
import type { EditedHomepage, EditedWidget } from '../store/edited-homepage'
import { addWidget, moveToColumn, rememberWidget, removeWidget, reorderWidgets } from './widget-order'

let layout: EditedHomepage['layout']
beforeEach(() => {
  const make = (id: string, columnIndex: number) =>
    ({ id, type: 'Map', columnIndex, config: { data: {}, display: { placement: {} } } }) as EditedWidget
  // Columns needn't stand one after the other.
  layout = observable({ columns: [{}, {}], widgets: [make('a', 0), make('x', 1), make('b', 0), make('c', 0)] })
})
const idsIn = (column: number) =>
  layout.widgets
    .filter(({ columnIndex }) => columnIndex === column)
    .map(({ id }) => id)
    .join('')

test('widgets change places within their column, and stand first in another one', () => {
  reorderWidgets(layout, 0, 2, 0)
  expect([idsIn(0), idsIn(1)]).toEqual(['cab', 'x'])
  moveToColumn(layout, 'b', 1)
  expect([idsIn(0), idsIn(1)]).toEqual(['ca', 'bx'])
  const added = addWidget(layout, 'Shortcuts', 1)
  expect(idsIn(1)).toBe(`bx${added}`)
  expect(layout.widgets.at(-1)?.config.data).toMatchObject({ shortcuts: [] })
})

test('what somebody takes back is as it was, at its old place, and the others keep their changes', () => {
  const putBack = rememberWidget(layout, 'b')
  const [first, , second] = layout.widgets
  first!.name = 'Kept'
  second!.name = 'Taken back'
  moveToColumn(layout, 'b', 1)
  putBack(layout)
  expect([idsIn(0), idsIn(1)]).toEqual(['abc', 'x'])
  expect(layout.widgets.map(({ name }) => name)).toEqual(['Kept', undefined, undefined, undefined])

  removeWidget(layout, 'b')
  expect(idsIn(0)).toBe('ac')
})
