import { observer } from 'mobx-react-lite'
import type { MouseEvent } from 'react'
import { isOnRow } from '~/kit/layout/on-control'
import { avatar } from '~/kit/media/avatar.css'
import { smallCorner } from '~/kit/media/thumbnail.css'
import { useTranslations } from '~/kit/translations'
import { MoveHandle, PlaceField } from '../drag/row-order'
import { Drawn } from '../rows/drawn'
import { RowMenuButton } from '../rows/row-menu'
import { Tick } from '../selection/tick'
import { nameOf } from '../store/list-record'
import type { ListStore, Move } from '../store/list-store'
import * as styles from './item-table.css'
import { type TableColumn, isPicture } from './table-columns'
import { type TableView, menuOfRow } from './table-options'
import type { TableRecord } from './table-record'
import { TableRow } from './table-row'

interface Props<Row extends TableRecord> {
  view: TableView<Row>
  item: Row
  /** Among the rows on show. */
  index: number
  top: number
  measure: (row: HTMLElement | null) => void
}

/** One record: a row, or a card on a phone. */
export const ItemRow = observer<typeof RecordRow>(RecordRow)

function RecordRow<Row extends TableRecord>({ view, item, index, top, measure }: Props<Row>) {
  const { translate } = useTranslations()
  const { store, options, hasCards, hasTicks } = view
  const { currentIndex } = store.list
  const menu = view.hasMenus ? menuOfRow(item, options) : undefined
  const isTicked = store.selection.isTicked(item)
  const tabIndex = currentIndex === index ? 0 : -1
  const openUnlessOnControl = (event: MouseEvent) => {
    if (isOnRow(event)) view.open(item)
  }
  return (
    <TableRow
      ref={(row) => {
        // On a card, the box to tick lies on the picture.
        if (hasCards) row?.toggleAttribute('data-has-picture', row.querySelector(picture) !== null)
        measure(row)
      }}
      role="row"
      className={`${hasCards ? styles.card : styles.row} ${item.rowClass ?? ''}`}
      style={{ top }}
      selected={isTicked}
      tabIndex={tabIndex}
      aria-selected={hasTicks ? isTicked : undefined}
      aria-rowindex={store.firstPlace() + index + 1}
      data-index={index}
      data-item={index}
      data-joined={isTicked ? joinedSides(store, index) : undefined}
      data-drop={dropSide(store.list.moving, item, index)}
      onClick={view.canOpen(item) ? openUnlessOnControl : undefined}
    >
      {options.dragSort && (
        <td role="gridcell" className={styles.controlCell}>
          {!item.isFixed && (
            <MoveHandle store={store} item={item} index={index} save={options.sortOrderChanged} tabIndex={tabIndex} />
          )}
        </td>
      )}
      {options.orderInput && (
        <td role="gridcell" className={styles.placeCell}>
          {!item.isFixed && (
            <PlaceField
              place={store.firstPlace() + index}
              label={translate('Position of {{name}}', { name: nameOf(item) })}
              tabIndex={tabIndex}
              onChange={(place) => void store.moveItem(item, place, options.sortOrderChanged)}
            />
          )}
        </td>
      )}
      {hasTicks && !view.waitingTicks.isWaiting(item, menu) && (
        <td role="gridcell" className={options.checkBox === 'onhover' ? styles.shyTickCell : styles.tickCell}>
          <Tick
            label={translate('Select {{name}}', { name: nameOf(item) })}
            isTicked={isTicked}
            disabled={!store.selection.canTick(item)}
            title={item.tooltip}
            tabIndex={tabIndex}
            onChange={() => store.toggle(item)}
          />
        </td>
      )}
      {view.columns.map((column) => (
        <td
          key={column.name}
          role="gridcell"
          className={`${cellLook(view, column)} ${column.cellClass ?? ''}`}
          style={{ textAlign: column.align && logical[column.align] }}
        >
          {column.template ? <Drawn template={column.template} item={item} /> : fieldOf(item, column.name)}
        </td>
      ))}
      {view.hasMenus && (
        <td role="gridcell" className={styles.menuCell}>
          <RowMenuButton store={store} item={item} entries={menu} tabIndex={tabIndex} />
        </td>
      )}
    </TableRow>
  )
}

/** Faces, initials and small signs are too small for a box to lie on them. */
const picture = `img:not(.${avatar} *, .${smallCorner})`

const logical = { left: 'start', center: 'center', right: 'end' } as const

function cellLook<Row extends TableRecord>({ lead, columns }: TableView<Row>, column: TableColumn<Row>) {
  if (isPicture(column)) return styles.pictureCell
  if (column === lead) return styles.leadCell
  return column === columns.at(-1) && columns.at(-2) !== lead ? styles.lastCell : styles.cell
}

function fieldOf(item: TableRecord, name: string): string {
  const value: unknown = Reflect.get(item, name)
  return value === null || value === undefined ? '' : String(value)
}

/** Ticked rows that follow each other are drawn as one block. */
function joinedSides<Row extends TableRecord>({ list, selection }: ListStore<Row>, index: number): string {
  const isTickedAt = (other: number) => {
    const item = list.items[other]
    return item !== undefined && selection.isTicked(item)
  }
  return [isTickedAt(index - 1) && 'before', isTickedAt(index + 1) && 'after'].filter(Boolean).join(' ')
}

/** On which side of this row the one that is moved would land. */
function dropSide(moving: Move | undefined, item: TableRecord, index: number) {
  if (!moving || moving.id === item.id || moving.toIndex !== index) return undefined
  return moving.toIndex < moving.index ? 'before' : 'after'
}
