import { type KeyboardEvent, type RefObject, memo } from 'react'
import type { RichTextContent } from '~/platform/texts/rich-text'
import type { EditorHandle } from '../../editor'
import type { TappedPoint } from '../text-in-use'
import { TableCell } from './table-cell'
import type { TableRows } from './table-rows'

interface Props {
  cells: NonNullable<TableRows[number]['columns']>
  /** From 0. */
  row: number
  /** The one in which somebody writes, if it is in this row. */
  usedCell?: string
  isInRow: boolean
  usedColumn: number
  /** The keyboard comes to its first cell first. */
  isEntry: boolean
  editor: RefObject<EditorHandle | null>
  onFiles(files: File[]): void
  onOpen(id: string | undefined, point?: TappedPoint): void
  onWrite(id: string | undefined, content: RichTextContent): void
  onKeyDown(event: KeyboardEvent, id: string | undefined): void
}

/** A row of a table that somebody writes. */
export const TableLine = memo(function TableLine({
  cells,
  row,
  usedCell,
  isInRow,
  usedColumn,
  isEntry,
  editor,
  onFiles,
  onOpen,
  onWrite,
  onKeyDown,
}: Props) {
  return (
    <tr>
      {cells.map(({ id, content }, column) => (
        <TableCell
          key={id}
          content={content}
          row={row}
          column={column}
          isUsed={id === usedCell}
          isEntry={isEntry && column === 0}
          isInRow={isInRow}
          isInColumn={column === usedColumn}
          editor={editor}
          onFiles={onFiles}
          onOpen={(point) => onOpen(id, point)}
          onWrite={(next) => onWrite(id, next)}
          onKeyDown={(event) => onKeyDown(event, id)}
        />
      ))}
    </tr>
  )
}, isAlike)

/** What it is told to do stays the same, so a letter in one row draws no other. */
function isAlike(before: Props, now: Props): boolean {
  const shown = ['cells', 'row', 'usedCell', 'isInRow', 'usedColumn', 'isEntry'] as const
  return shown.every((key) => before[key] === now[key])
}
