/*
 * Draws the rows it is given as a grid of inputs and keeps no values itself. Typing and pasting
 * both end in onWrite, typing as a block of one text, pasting as rows of texts that start at the
 * cell pasted into. Keys bubble up to the table, where findStep turns them into a direction and
 * move finds the input to focus.
 */
import { Trash2 } from 'lucide-react'
import { type ClipboardEvent, type KeyboardEvent, memo, useRef } from 'react'
import { IconButton } from '~/kit/buttons/icon-button'
import { t } from '~/platform/texts/texts'
import { type CellColumn, type CellRow, isWrong, readPastedCells, textOfCell } from './cell-rows'
import * as styles from './cell-table.css'

interface Props {
  label: string
  columns: readonly CellColumn[]
  rows: readonly CellRow[]
  /** Puts texts into cells, from one of them on to the right and down. There may be more than there are rows. */
  onWrite(rowId: number, column: number, texts: readonly (readonly string[])[]): void
  onRemove(rowId: number): void
}

/** Rows to type in, or to paste from a spreadsheet. Arrow keys and Enter lead from cell to cell. On a phone, each row is a card. */
export function CellTable({ label, columns, rows, onWrite, onRemove }: Props) {
  const table = useRef<HTMLTableElement>(null)
  const move = (event: KeyboardEvent<HTMLTableElement>) => {
    const { target } = event
    // Keys pressed on a remove button bubble up here too. They give no step, so the button keeps
    // its Enter.
    const step = target instanceof HTMLInputElement ? findStep(event, target) : undefined
    if (!step || !(target instanceof HTMLInputElement)) return
    const inputs = [...(table.current?.querySelectorAll('input') ?? [])]
    // The inputs come in document order, one for each column, so a step down is as many places as
    // there are columns. With 3 columns, down from place 4 leads to 7, and right from place 5
    // leads to 6, the first cell of the next row. Any other input inside the table would upset
    // this count.
    const next = inputs[inputs.indexOf(target) + (step.down * columns.length + step.right)]
    // Beyond the first or last input the index finds nothing, and the key keeps its usual effect.
    if (!next) return
    event.preventDefault()
    next.focus()
    next.select()
  }
  return (
    <table ref={table} aria-label={label} className={styles.table} onKeyDown={move}>
      <thead className={styles.head}>
        <tr>
          {columns.map((column) => (
            <th key={column.key} scope="col" className={styles.heading}>
              {column.label}
              {column.required && ' *'}
            </th>
          ))}
          <td />
        </tr>
      </thead>
      <tbody className={styles.body}>
        {rows.map((row, index) => (
          <Row key={row.id} {...{ row, columns, onWrite, onRemove }} number={index + 1} />
        ))}
      </tbody>
    </table>
  )
}

/**
 * The memo compares these props by identity. It only spares the other rows if the parent hands on
 * the same columns, the same two functions and the same row objects for rows that did not change.
 */
interface RowProps extends Pick<Props, 'columns' | 'onWrite' | 'onRemove'> {
  row: CellRow
  number: number
}

/** Only the row in which somebody types is drawn again. */
const Row = memo(function Row({ row: { id, cells }, number, columns, onWrite, onRemove }: RowProps) {
  const paste = (event: ClipboardEvent, column: number) => {
    const text = event.clipboardData.getData('text/plain')
    // Text without tabs or line breaks is left to the browser, which inserts it at the cursor.
    // Anything else replaces whole cells.
    if (!/[\t\n]/.test(text)) return
    event.preventDefault()
    onWrite(id, column, readPastedCells(text))
  }
  return (
    <tr className={styles.row}>
      {columns.map((column, index) => (
        <td key={column.key} className={styles.cell} data-label={column.label}>
          <input
            className={`${styles.input} ${column.type === 'number' ? styles.number : ''}`}
            aria-label={t('LIBRARY.CARDS.CELL', '{{column}}, row {{number}}', { column: column.label, number })}
            aria-invalid={isWrong(cells, column) || undefined}
            inputMode={column.type === 'number' ? 'decimal' : undefined}
            autoComplete="off"
            value={textOfCell(cells, column.key)}
            onChange={(event) => onWrite(id, index, [[event.target.value]])}
            onPaste={(event) => paste(event, index)}
          />
        </td>
      ))}
      <td className={styles.action}>
        <IconButton
          icon={Trash2}
          category="iconNeutral"
          size="small"
          iconA11yMessage={t('LIBRARY.CARDS.REMOVE_ROW', 'Remove row {{number}}', { number })}
          onClick={() => onRemove(id)}
        />
      </td>
    </tr>
  )
})

/** Within a text, arrows move the cursor; at its end they lead on. */
function findStep({ key, shiftKey }: KeyboardEvent, input: HTMLInputElement) {
  const isRightToLeft = getComputedStyle(input).direction === 'rtl'
  const { selectionStart, selectionEnd, value } = input
  // Moving to a cell selects its whole text. That counts as both ends at once, so the next arrow
  // leads on instead of only dropping the selection. An empty cell needs no such case, since 0 is
  // both its start and its end.
  const isAllSelected = value !== '' && selectionStart === 0 && selectionEnd === value.length
  const isAt = (place: number) => isAllSelected || (selectionStart === place && selectionEnd === place)
  const [back, on] = isRightToLeft ? ['ArrowRight', 'ArrowLeft'] : ['ArrowLeft', 'ArrowRight']
  if (key === 'ArrowDown' || (key === 'Enter' && !shiftKey)) return { right: 0, down: 1 }
  // Enter only gets here with Shift held, as the line above takes it otherwise.
  if (key === 'ArrowUp' || key === 'Enter') return { right: 0, down: -1 }
  if (key === on && isAt(value.length)) return { right: 1, down: 0 }
  if (key === back && isAt(0)) return { right: -1, down: 0 }
  return undefined
}
