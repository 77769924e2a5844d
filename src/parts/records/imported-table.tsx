import { EllipsisVertical } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useCallback, useRef, useState } from 'react'
import { IconButton } from '~/kit/buttons/icon-button'
import { Input } from '~/kit/fields/input'
import { useFocusAfterRemoval } from '~/kit/lists/rows/steady-focus'
import { useVisibleRows } from '~/kit/lists/rows/use-visible-rows'
import { Menu } from '~/kit/overlays/menu'
import type { MenuItems } from '~/kit/overlays/menu-entries'
import { t } from '~/platform/texts/texts'
import type { ImportedRow, ImportedRows } from './imported-rows'
import * as styles from './imported-table.css'

interface Props<Details> {
  rows: ImportedRows<Details>
  'aria-label': string
  /** What else there is to say of a row, below its fields. */
  describe(row: ImportedRow<Details>): string
  /** Keys of those that can be corrected in this row; all, unless given. */
  getFields?(row: ImportedRow<Details>): readonly string[]
  /** What can be done with a row. */
  menuFor(row: ImportedRow<Details>): MenuItems
  onAction(row: ImportedRow<Details>, action: string): void
}

/** What was read from a spreadsheet. What is wrong is marked, and corrected in place. Only the rows in sight are drawn. */
export const ImportedTable: typeof Table = observer<typeof Table>(Table)

function Table<Details>({ rows: imported, 'aria-label': ariaLabel, ...options }: Props<Details>) {
  const { rows } = imported.list
  const container = useRef<HTMLUListElement>(null)
  /** Whoever types in a row and scrolls on finds it as it was. */
  const [focusedIndex, setFocusedIndex] = useState(-1)
  useFocusAfterRemoval(container, rows.length, Math.min(focusedIndex, rows.length - 1))
  const { rows: inSight, margin } = useVisibleRows({
    container,
    count: rows.length,
    keptIndex: focusedIndex,
    usualSize: 104,
    getItemKey: useCallback((index) => rows[index]?.key ?? index, [rows]),
  })
  return (
    <ul ref={container} className={styles.table} aria-label={ariaLabel} style={{ height: inSight.getTotalSize() }}>
      {inSight.getVirtualItems().map(({ key, index, start }) => {
        const row = rows[index]
        return (
          row && (
            <li
              key={key}
              ref={inSight.measureElement}
              data-index={index}
              aria-setsize={rows.length}
              aria-posinset={index + 1}
              className={styles.row}
              style={{ top: start - margin }}
              tabIndex={-1}
              data-item={index}
              onFocus={() => setFocusedIndex(index)}
            >
              <Row imported={imported} row={row} {...options} />
            </li>
          )
        )
      })}
    </ul>
  )
}

interface RowProps<Details> extends Omit<Props<Details>, 'rows' | 'aria-label'> {
  imported: ImportedRows<Details>
  row: ImportedRow<Details>
}

const Row: typeof RowFields = observer<typeof RowFields>(RowFields)

function RowFields<Details>({ imported, row, describe, getFields, menuFor, onAction }: RowProps<Details>) {
  const { values, faults } = row
  const shown = getFields?.(row)
  const name = imported.fields.map(({ key }) => values[key]).find(Boolean) ?? ''
  return (
    <>
      <div className={styles.fields}>
        {imported.fields
          .filter(({ key }) => shown?.includes(key) ?? true)
          .map(({ key, label, inputMode }) => (
            <div key={key} className={styles.field}>
              <Input
                aria-label={label}
                placeholder={label}
                inputMode={inputMode}
                // Addresses and numbers are written so everywhere.
                dir={inputMode && values[key] ? 'ltr' : undefined}
                autoComplete="off"
                value={values[key] ?? ''}
                error={faults[key]}
                onChange={(event) => imported.correct(row, key, event.target.value)}
              />
            </div>
          ))}
      </div>
      <Menu title={name} items={menuFor(row)} onAction={(action) => onAction(row, action)} align="end">
        <IconButton
          category="iconNeutral"
          size="small"
          icon={EllipsisVertical}
          iconA11yMessage={t('COMMON.ACTIONS.MORE_FOR', 'More for {{name}}', { name })}
        />
      </Menu>
      <span className={styles.details}>{describe(row)}</span>
    </>
  )
}
