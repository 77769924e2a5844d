// @vitest-environment node
import { expect, test } from 'vitest'
import type { EditedHomepage } from '../store/edited-homepage'
import { changeColumnCount, type ColumnCount } from './column-changes'

/** Each column by its name and its widgets, with a star at the main one and a phone's first one in brackets. */
function describe({ columns, widgets }: EditedHomepage['layout']): string {
  const written = columns.map(({ name = '-', isPrimary, isMobilePrimary }, index) => {
    const inside = widgets.filter(({ columnIndex }) => columnIndex === index).map(({ id }) => id)
    const title = `${name}${isPrimary ? '*' : ''}`
    return [isMobilePrimary ? `(${title})` : title, ...inside].join(' ')
  })
  return written.join(' | ')
}

const layoutOf = (count: number, phoneFirst = count === 3 ? 1 : 0) =>
  ({
    columns: ['A', 'B', 'C'].slice(0, count).map((name, index) => ({ name, isMobilePrimary: index === phoneFirst })),
    widgets: ['a', 'b', 'c'].slice(0, count).map((id, columnIndex) => ({ id, columnIndex })),
  }) as EditedHomepage['layout']

test.each<[number, ColumnCount, number | undefined, string]>([
  [1, 2, undefined, '(A*) a | -'],
  [1, 3, undefined, '- | (A*) a | -'],
  [2, 3, undefined, '- | (A*) a | B b'],
  [3, 2, 2, '(B*) b | C a c'],
  [3, 2, -1, '(B*) b | C c'],
  [3, 1, 1, '(B*) a b c'],
  [3, 1, -1, '(B*) b'],
  [2, 1, 0, '(A*) a b'],
  [2, 1, -1, '(A*) a'],
])('from %i columns to %i, with the others’ widgets to %s: %s', (before, count, target, expected) => {
  expect(describe(changeColumnCount(layoutOf(before), count, target))).toBe(expected)
})

test('when the column that phones begin with goes, they begin with the main one', () => {
  expect(describe(changeColumnCount(layoutOf(3, 0), 2, -1))).toBe('(B*) b | C c')
})
