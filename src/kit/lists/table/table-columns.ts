import type { Template } from '../rows/drawn'
import type { TableRecord } from './table-record'

export type TableColumn<Row> = FieldColumn<Row> | TemplateColumn<Row>

/** Shows a text or a number of the record as it is. Anything else needs a `template`. */
interface FieldColumn<Row> extends ColumnOptions {
  name: FieldInWords<Row>
  template?: undefined
}

interface TemplateColumn<Row> extends ColumnOptions {
  /** The column's key, and the field by which it sorts. */
  name: string
  template: Template<Row>
}

/** While the compiler looks for the kind of row, it knows none of its fields and takes any name. */
type FieldInWords<Row> = keyof Row extends keyof TableRecord
  ? string
  : {
      [Field in keyof Row & string]-?: Row[Field] extends string | number | null | undefined ? Field : never
    }[keyof Row & string]

interface ColumnOptions {
  /** The header. */
  label?: string
  /** In a table that is `sortable`, each header sorts unless this is false. */
  sortable?: boolean
  /** Of the header. "hide-column-sm" and "hide-column-xs", here or on the cells, leave it out where room is short. */
  class?: string
  cellClass?: string
  /** "left" is where the text begins, also where people read from the right. */
  align?: 'left' | 'center' | 'right'
  /** In pixels, or any track of a CSS grid such as "2fr". */
  width?: number | string
  isResizable?: boolean
}

/** It stands before the first words, also on the cards that a phone has instead of rows. */
export const isPicture = (column: { name: string }) => column.name === 'thumbnail'

/** The columns that there is room for. */
export function columnsFor<Row>(columns: readonly TableColumn<Row>[], width: number): TableColumn<Row>[] {
  const isHidden = ({ class: headerClass = '', cellClass = '' }: TableColumn<Row>) => {
    const classes = `${headerClass} ${cellClass}`
    return (width < 668 && classes.includes('hide-column-sm')) || (width < 480 && classes.includes('hide-column-xs'))
  }
  return columns.filter((column) => width === 0 || !isHidden(column))
}

/** The tracks that header and rows share. The first words get the most room. */
export function tracksOf(
  columns: readonly Pick<TableColumn<never>, 'name' | 'width'>[],
  widths: Record<string, number>,
) {
  const first = columns.find((column) => !isPicture(column))
  return columns.map((column) => {
    const width = widths[column.name] ?? column.width ?? (isPicture(column) ? 72 : column === first ? '2fr' : '1fr')
    return typeof width === 'number' ? `${width}px` : `minmax(0, ${width})`
  })
}
