/*
 * Shows a table with an editor in the cell in use, and with tools for the row and column of that
 * cell. Drawing uses the rows of the given block, while every handler reads them afresh through
 * readRows. Letters, menu actions and removals all come together in change, which writes the rows
 * back to the object. Taps, Tab and a newly added table open a cell through the same function.
 */
import { type KeyboardEvent, useRef } from 'react'
import { flushSync } from 'react-dom'
import { keyNames } from '~/kit/layout/key-names'
import { useTranslations } from '~/kit/translations'
import { directionOf } from '../../../direction'
import * as viewer from '../../../viewer.css'
import type { EditorHandle } from '../../editor'
import type { BlockComponentProps } from '../../editor-plugin'
import { ObjectFrame } from '../frame/object-frame'
import { useNewObject } from '../insert-object'
import { useFilesBelow } from '../nested-editor'
import { changeObject, dataOf, readObject } from '../object-data'
import { type TappedPoint, useTextInUse } from '../text-in-use'
import { TableLine } from './table-line'
import { type TableRows, changeCell, columnLine, countColumns, findCell, rowLine } from './table-rows'
import { LineMenu } from './line-menu'
import * as styles from './table.css'

/**
 * The first is what changeObject writes when a table has no alignment yet.
 */
const alignments = ['center', 'wide'] as const

/** A table while somebody writes it. Only the cell in use is an editor: hundreds of them would make typing slow. */
export function TableBlockEditor({ block, blockProps }: BlockComponentProps) {
  const { translate } = useTranslations()
  const editor = useRef<EditorHandle>(null)
  const [usedCell, setUsedCell] = useTextInUse({ block, blockProps })
  const addBelow = useFilesBelow(blockProps)
  // Rows and cells without ids are named by place, such as n0 for the first row and n0-1 for its
  // second cell. The names stay the same from one reading to the next, so a cell can be found
  // again by its id.
  const rows = dataOf(block).rows ?? []
  const used = findCell(rows, usedCell)
  // While no cell is in use, the menus work on the last row and column; with three rows that is
  // row 2.
  const { row, column } = used ?? { row: rows.length - 1, column: countColumns(rows) - 1 }

  // Rows keep the functions that they got first, so these look at the table as it is now.
  const readRows = () => readObject(blockProps).rows ?? []
  // A table without rows can't stay, so removing its last row removes the whole object.
  const change = (next: TableRows, allowUndo: boolean) =>
    next.length > 0 ? changeObject(blockProps, { rows: next }, { allowUndo, alignments }) : blockProps.removeBlock()
  const open = (id: string | undefined, point?: TappedPoint) => {
    // At once, or a phone wouldn't open its keyboard.
    flushSync(() => setUsedCell(id))
    // The cell's editor exists only after the flush above; without it, the ref would still be
    // empty or belong to the cell before.
    editor.current?.focus(point)
  }
  const step = (event: KeyboardEvent, id: string | undefined) => {
    if (event.key !== keyNames.tab || event.defaultPrevented) return
    // All cells in reading order, so Tab goes from the end of a row to the start of the next.
    const ids = readRows().flatMap(({ columns = [] }) => columns.map((cell) => cell.id))
    const next = ids[ids.indexOf(id) + (event.shiftKey ? -1 : 1)]
    // Past either end there is no cell: with three, Tab on the last looks up index 3 and Shift+Tab
    // on the first looks up -1. The key then keeps its usual effect, and the focus can leave the
    // table.
    if (next === undefined) return
    event.preventDefault()
    open(next)
  }
  // Runs only for a table that was just inserted, not for those in an opened text, and begins in
  // the first cell.
  useNewObject(block, () => {
    // Once the menu has gone that has added it.
    setTimeout(() => open(readRows()[0]?.columns?.[0]?.id), 50)
  })

  return (
    <ObjectFrame
      {...{ block, blockProps }}
      name={translate('Table')}
      alignments={alignments}
      toolsPlace="above"
      className={styles.table}
      tools={
        <>
          <LineMenu
            axis="row"
            label={translate('Row')}
            line={rowLine}
            index={row}
            count={rows.length}
            readRows={readRows}
            onChange={change}
          />
          <LineMenu
            axis="column"
            label={translate('Column')}
            line={columnLine}
            index={column}
            count={countColumns(rows)}
            readRows={readRows}
            onChange={change}
          />
        </>
      }
    >
      <div className={viewer.tableScroller}>
        <table
          className={viewer.table}
          dir={directionOf(rows.flatMap(({ columns = [] }) => columns.map(({ content }) => content)))}
        >
          <tbody>
            {rows.map(({ id, columns = [] }, index) => (
              <TableLine
                key={id}
                cells={columns}
                row={index}
                usedCell={index === used?.row ? usedCell : undefined}
                isInRow={index === row}
                usedColumn={column}
                isEntry={!used && index === 0}
                editor={editor}
                onFiles={addBelow}
                onOpen={open}
                onWrite={(cell, content) => change(changeCell(readRows(), cell, { content }), false)}
                onKeyDown={step}
              />
            ))}
          </tbody>
        </table>
      </div>
    </ObjectFrame>
  )
}
