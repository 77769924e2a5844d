import { deepCopy } from '~/platform/records'
import type { EditedHomepage } from '../store/edited-homepage'

type Layout = EditedHomepage['layout']
export type ColumnCount = 1 | 2 | 3

/** The main column: the middle one of three, and otherwise the first. */
const mainOf: Record<ColumnCount, number> = { 1: 0, 2: 0, 3: 1 }

/** The positions of the columns that go when there are fewer. */
export function findLeavingColumns(before: number, count: ColumnCount): number[] {
  if (before === 3) return count === 1 ? [0, 2] : [0]
  return before === 2 && count === 1 ? [1] : []
}

/**
 * The same page in more columns, or fewer. The main column stays the main one. Widgets of columns that go move to `target`,
 * a position among the columns before, or go with them when that is -1.
 */
export function changeColumnCount(layout: Layout, count: ColumnCount, target = -1): Layout {
  const { columns, widgets } = deepCopy(layout)
  const before = columns.length
  const leaving = findLeavingColumns(before, count)
  const kept = columns.flatMap((column, index) => (leaving.includes(index) ? [] : [{ column, index }]))
  const placed = count === 3 ? [undefined, ...kept] : kept
  const all = Array.from({ length: count }, (_, place) => placed[place])
  const placeOf = (index: number) => all.findIndex((one) => one?.index === index)

  const phoneFirst = all.findIndex((one) => one?.column.isMobilePrimary)
  return {
    columns: all.map((one, place) => ({
      ...one?.column,
      isPrimary: place === mainOf[count],
      isMobilePrimary: place === (phoneFirst < 0 ? mainOf[count] : phoneFirst),
    })),
    widgets: widgets.flatMap((widget) => {
      const column = leaving.includes(widget.columnIndex) ? target : widget.columnIndex
      const columnIndex = placeOf(column)
      return columnIndex < 0 ? [] : [{ ...widget, columnIndex }]
    }),
  }
}
