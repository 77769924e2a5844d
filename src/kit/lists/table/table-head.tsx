import { ArrowDown, ArrowUp } from 'lucide-react'
import { untracked } from 'mobx'
import { observer } from 'mobx-react-lite'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Icon } from '~/kit/icons/icon'
import { useTranslations } from '~/kit/translations'
import { Tick } from '../selection/tick'
import * as styles from './item-table.css'
import { type TableColumn, isPicture } from './table-columns'
import { TableHeaderCell } from './table-header-cell'
import type { TableView } from './table-options'
import type { TableRecord } from './table-record'

/** The names of the columns, sorting, and the box that ticks all rows. */
export const TableHead = observer<typeof Head>(Head)

function Head<Row extends TableRecord>({ view }: { view: TableView<Row> }) {
  const { translate } = useTranslations()
  const { options, columns, resizing } = view
  return (
    <thead role="rowgroup" className={styles.head}>
      <tr role="row" className={styles.headRow}>
        {options.dragSort && <ControlHead name={translate('Move')} />}
        {options.orderInput && (
          <TableHeaderCell role="columnheader" className={styles.headCell}>
            {translate('Position')}
          </TableHeaderCell>
        )}
        {view.hasTicks && (
          <TableHeaderCell role="columnheader" className={styles.headCell}>
            <TickAll view={view} />
          </TableHeaderCell>
        )}
        {columns.map((column, index) => (
          <TableHeaderCell
            key={column.name}
            role="columnheader"
            aria-sort={directionOf(column, view.store.list.sortOrder)}
            className={`${styles.headCell} ${column.class ?? ''}`}
            align={column.align}
            index={index}
            isResizable={column.isResizable}
            onResize={(_, event) => resizing.follow(column.name, event)}
            onResizeKeyDown={(_, event) => resizing.step(column.name, event)}
          >
            <ColumnName view={view} column={column} />
          </TableHeaderCell>
        ))}
        {view.hasMenus && <ControlHead name={translate('More')} />}
      </tr>
    </thead>
  )
}

/** Above a column of buttons, which needs no words in sight. */
const ControlHead = ({ name }: { name: string }) => (
  <TableHeaderCell role="columnheader" className={styles.headCell}>
    <VisuallyHidden>{name}</VisuallyHidden>
  </TableHeaderCell>
)

const ColumnName = observer<typeof Name>(Name)

function Name<Row extends TableRecord>({ view, column }: { view: TableView<Row>; column: TableColumn<Row> }) {
  const { translate } = useTranslations()
  const { options, store } = view
  const { name, label, sortable = true } = column
  if (!label) return <VisuallyHidden>{isPicture(column) ? translate('Picture') : name}</VisuallyHidden>
  if (!options.sortable || !sortable || isPicture(column)) return <span className={styles.cutOff}>{label}</span>
  const direction = directionOf(column, store.list.sortOrder)
  const sort = () => {
    store.sortBy(name)
    options.onSortChange?.(store.list.sortOrder ?? name)
  }
  return (
    <button type="button" className={styles.sortButton} onClick={sort}>
      <span className={styles.cutOff}>{label}</span>
      {direction && <Icon path={direction === 'descending' ? ArrowDown : ArrowUp} size={16} />}
    </button>
  )
}

function directionOf({ name }: { name: string }, sortOrder = ''): 'ascending' | 'descending' | undefined {
  if (sortOrder === name) return 'ascending'
  return sortOrder === `-${name}` ? 'descending' : undefined
}

const TickAll = observer<typeof AllTicked>(AllTicked)

function AllTicked<Row extends TableRecord>({ view: { store, options } }: { view: TableView<Row> }) {
  const { translate } = useTranslations()
  const { list, selection } = store
  // Watching every row for a change of mind would cost more than it is worth.
  const { items } = list
  const possible = untracked(() => items.filter(selection.canTick))
  const isTicked = possible.length > 0 && possible.every(selection.isTicked)
  const tick = (isTicked: boolean) => {
    if (isTicked) return void store.tickAll(options.selectAll)
    return options.selectAll === 'all' ? selection.clear() : selection.tick(items, false)
  }
  return (
    <Tick
      label={translate('Select all')}
      isTicked={isTicked}
      isPartly={!isTicked && selection.size > 0}
      disabled={possible.length === 0}
      onChange={tick}
    />
  )
}
