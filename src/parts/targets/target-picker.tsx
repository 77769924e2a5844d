import { runInAction } from 'mobx'
import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import type { ListChoice, ListFilter } from '~/kit/lists/bar/list-bar'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogInstance } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'
import type { ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import type { CountedNoun } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import type { RecordRow } from '../records/record-columns'
import type { TableOptions } from '../records/table-options'
import type { PickedItem } from './dialogs'
import { TargetTable } from './target-table'
import * as styles from './target-picker.css'

type PickedRow = RecordRow & PickedItem

export interface PickerTexts {
  title: string
  searchPlaceholder: string
  /** One of what is listed. */
  typeLabel: CountedNoun
}

interface Props<Row extends PickedRow> extends PickerTexts, Pick<DialogInstance<void>, 'close' | 'dismiss' | 'guard'> {
  /** The opener's list. It changes only when people apply their choice. */
  selectedItems: PickedItem[]
  /** What to narrow the list to; the first one stands for all. */
  types?: readonly ListChoice[]
  filters?: readonly ListFilter[]
  tableOptions: Pick<TableOptions<Row>, 'columns' | 'noSearchResultsImage'>
  findRows: (criteria: ListCriteria) => Task<ListPage<Row>>
}

/** A list to search and to tick. The ticks stay through paging and searching. */
export function TargetPicker<Row extends PickedRow>({
  title,
  searchPlaceholder,
  typeLabel,
  selectedItems,
  types = [],
  filters = [],
  tableOptions,
  findRows,
  close,
  dismiss,
  guard,
}: Props<Row>) {
  const [chosen, setChosen] = useState(() => [...selectedItems])
  const tick = (row: Row, isTicked: boolean) =>
    setChosen((before) => (isTicked ? [...before, { ...row }] : withoutOne(before, row)))
  const apply = () => {
    runInAction(() => selectedItems.splice(0, selectedItems.length, ...chosen))
    close()
  }
  const isChosenBefore = ({ id }: PickedItem) => selectedItems.some((item) => item.id === id)
  const isChanged = chosen.length !== selectedItems.length || !chosen.every(isChosenBefore)
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  return (
    <>
      <ModalHeader>{title}</ModalHeader>
      <ModalBody isTall>
        <TargetTable
          options={{
            searchPlaceholder,
            typeLabel,
            filters: [...(types.length > 0 ? [{ name: 'type', items: types }] : []), ...filters],
            sortItems: [
              { label: t('COMMON.LABELS.NAME', 'Name'), value: 'name' },
              { label: t('COMMON.SORTING.RECENT', 'Recent'), value: '-updateDate' },
            ],
            onCheckBoxItemClick: tick,
            tableOptions: {
              columns: tableOptions.columns,
              noSearchResultsImage: tableOptions.noSearchResultsImage,
              'aria-label': title,
              checkBox: 'onhover',
              ticksOnClick: true,
              paging: { itemsPerPage: 25 },
              retrieveItemsAsync: (criteria) =>
                findRows(criteria).map(({ items, size }) => ({
                  items: items.map((row) => (isChosenBefore(row) ? { ...row, isSelected: true } : row)),
                  size,
                })),
            },
          }}
        />
      </ModalBody>
      <ModalFooter>
        <span className={styles.count} role="status">
          {t('COMMON.LABELS.SELECTED', '{{number}} selected', { number: chosen.length })}
        </span>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button onClick={apply}>{t('COMMON.ACTIONS.APPLY', 'Apply')}</Button>
      </ModalFooter>
    </>
  )
}

function withoutOne(items: readonly PickedItem[], { id }: PickedItem): PickedItem[] {
  const index = items.findIndex((item) => item.id === id)
  return items.filter((_, place) => place !== index)
}
