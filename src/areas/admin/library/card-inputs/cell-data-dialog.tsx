import { useCallback, useEffect, useMemo, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { FieldError } from '~/kit/fields/field-frame'
import { SpreadsheetDrop } from '~/kit/fields/spreadsheet-drop'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { type CellRow, type Cells, isEmptyRow, isWrong, readColumns, withoutSpareRows } from './cell-rows'
import { CellTable } from './cell-table'
import * as styles from './cell-table.css'

/** The table of a card. It is saved as a whole, or left as it was. */
export default function ClmCardCellDataModal({ resolve, close, dismiss, guard }: DialogProps<'clmCardCellDataModal'>) {
  const { model, options, label } = resolve.model
  const columns = useMemo(() => readColumns(options), [options])
  const fill = useMemo(() => createFiller(options), [options])
  const [rows, setRows] = useState(() => fill(model, Number(options.startRows) || 0))
  const [before] = useState(rows)
  const isChanged = rows !== before
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])
  const isValid = rows.every(({ cells }) => columns.every((column) => !isWrong(cells, column)))

  const write = useCallback(
    (rowId: number, column: number, texts: readonly (readonly string[])[]) =>
      setRows((present) => {
        const first = present.findIndex(({ id }) => id === rowId)
        const written = present.map((row, index) => {
          const typed = texts[index - first]
          return typed ? { ...row, cells: writeCells(row.cells, columns.slice(column), typed) } : row
        })
        const more = texts.slice(present.length - first).map((typed) => writeCells({}, columns.slice(column), typed))
        return fill([...written, ...more])
      }),
    [columns, fill],
  )
  const remove = useCallback(
    (rowId: number) => setRows((present) => fill(present.filter(({ id }) => id !== rowId))),
    [fill],
  )
  return (
    <>
      <ModalHeader>{label ?? t('LIBRARY.CARDS.TABLE', 'Table')}</ModalHeader>
      <ModalBody className={wideStack}>
        <SpreadsheetDrop
          columns={columns}
          hint={t('LIBRARY.CARDS.SHEET_HINT', 'It takes the place of all rows. Single cells can be pasted too.')}
          onRead={(read) => setRows(fill(read))}
        />
        <CellTable
          label={label ?? t('LIBRARY.CARDS.TABLE', 'Table')}
          {...{ columns, rows }}
          onWrite={write}
          onRemove={remove}
        />
      </ModalBody>
      <ModalFooter>
        {!isValid && (
          <div role="status" className={styles.problem}>
            <FieldError>{t('LIBRARY.CARDS.CELLS_WRONG', 'Some cells are empty or no number.')}</FieldError>
          </div>
        )}
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!isValid} onClick={() => close(withoutSpareRows(rows.map(({ cells }) => cells)))}>
          {t('COMMON.ACTIONS.SAVE', 'Save')}
        </Button>
      </ModalFooter>
    </>
  )
}

const writeCells = (cells: Cells, columns: readonly { key: string }[], typed: readonly string[]): Cells => ({
  ...cells,
  ...Object.fromEntries(columns.slice(0, typed.length).map(({ key }, index) => [key, typed[index]])),
})

/** Gives rows their ids, and adds empty ones: as many as the template wants, and always one to go on in. */
function createFiller({ minRows, minSpareRows }: Record<string, unknown>) {
  let lastId = 0
  return (given: readonly (CellRow | Cells)[], least = 0): CellRow[] => {
    const rows = given.map((row) => (isCellRow(row) ? row : { id: ++lastId, cells: row }))
    const spare = rows.length - 1 - rows.findLastIndex(({ cells }) => !isEmptyRow(cells))
    const missing = Math.max(
      Math.max(Number(minSpareRows) || 0, 1) - spare,
      Math.max(Number(minRows) || 0, least) - rows.length,
      0,
    )
    return [...rows, ...Array.from({ length: missing }, () => ({ id: ++lastId, cells: {} }))]
  }
}

const isCellRow = (row: CellRow | Cells): row is CellRow => typeof row.id === 'number' && 'cells' in row
