import { observer } from 'mobx-react-lite'
import { useCallback, useRef } from 'react'
import { PictureLoading } from '~/kit/media/use-picture'
import { useListRows } from '../rows/use-list-rows'
import { ItemRow } from './item-row'
import * as styles from './item-table.css'
import type { TableView } from './table-options'
import type { TableRecord } from './table-record'

/** The rows in sight. */
export const TableBody = observer<typeof Body>(Body)

function Body<Row extends TableRecord>({ view }: { view: TableView<Row> }) {
  const { store, options, hasCards } = view
  const { items } = store.list
  const container = useRef<HTMLTableSectionElement>(null)
  const { rows, margin, handlers } = useListRows({
    store,
    container,
    count: items.length,
    gap: hasCards ? 10 : 0,
    usualSize: hasCards ? 106 : 75,
    getItemKey: useCallback((index) => items[index]?.id ?? index, [items]),
    readsOn: options.paging?.type === 'virtual',
    canTickItems: view.hasTicks,
    hasWideRows: true,
  })
  return (
    <PictureLoading value="eager">
      <tbody
        ref={container}
        role="rowgroup"
        className={styles.body}
        style={{ height: rows.getTotalSize() }}
        {...handlers}
      >
        {rows.getVirtualItems().map(({ index, start }) => {
          const item = items[index]
          return (
            item && (
              <ItemRow
                key={item.id}
                view={view}
                item={item}
                index={index}
                top={start - margin}
                measure={rows.measureElement}
              />
            )
          )
        })}
      </tbody>
    </PictureLoading>
  )
}
