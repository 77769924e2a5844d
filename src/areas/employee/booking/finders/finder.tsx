import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { ListBar } from '~/kit/lists/bar/list-bar'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import type { Template } from '~/kit/lists/rows/drawn'
import type { RetrieveItems } from '~/kit/lists/store/list-record'
import { ConfirmFooter } from '~/kit/overlays/confirm-footer'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { mediaQueries } from '~/kit/styles/tokens'
import {
  ReservationCardWorkspace,
  WorkspaceCardSkeleton,
} from '~/parts/reservations/workspace-card/reservation-card-workspace'
import { ReservationCardWorkspaceStatus } from '~/parts/reservations/workspace-card/reservation-card-workspace-status'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import * as styles from './finder.css'
import { type FinderEntry, type FinderPicks, writeFull } from './finder-picks'

interface Props {
  title: string
  /** When the places are wanted. */
  subtitle: string
  /** Stands above the list. */
  children?: ReactNode
  finder: FinderPicks
  /** The list starts again with others. */
  filters: object
  keywords: string
  onSearch: (keywords: string) => void
  searchPlaceholder: string
  itemsPerPage: number
  /** A `FinderRow`. */
  itemTemplate: Template<FinderEntry>
  retrieveItemsAsync: RetrieveItems<FinderEntry>
  /** Said when the list doesn’t come. */
  failure: string
  emptyState: ReactNode
  onClearSearch: () => void
  onAddItems: (places: ReservableResource[]) => void
}

/** Places to add to a booking: a tap takes one at once, with all that are ticked. */
export const Finder = observer(function Finder({
  title,
  subtitle,
  children,
  finder,
  filters,
  keywords,
  onSearch,
  searchPlaceholder,
  failure,
  onAddItems,
  itemsPerPage,
  ...list
}: Props) {
  const { canTick, onItemSelectionChange, pick } = finder
  // On a phone the keyboard would cover the places.
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const grid = useRef<GridApi<FinderEntry>>(null)
  const startAgain = useEffectEvent(() => void grid.current?.reloadData(1))
  useEffect(() => startAgain(), [filters])

  const onWorkspaceClick = (entry: FinderEntry) => {
    const picked = entry.isHeader ? undefined : pick(entry)
    if (picked) onAddItems(picked)
  }
  return (
    <>
      <ModalHeader subtitle={subtitle}>{title}</ModalHeader>
      <ModalBody isTall>
        {children && <div className={styles.tools}>{children}</div>}
        <ListBar
          aria-label={title}
          searchPlaceholder={searchPlaceholder}
          autoFocus={isDesk}
          value={{ keywords }}
          onChange={(query) => onSearch(query.keywords ?? '')}
        />
        <div className={styles.results}>
          <ItemGrid<FinderEntry>
            {...list}
            ref={grid}
            aria-label={title}
            itemWidth="full"
            hasLines
            checkBox={canTick ? 'always' : 'none'}
            itemSkeleton={<WorkspaceCardSkeleton />}
            paging={{ type: 'virtual', itemsPerPage }}
            query={{ keywords }}
            retrieveItemsAsyncOnload={false}
            onDataFailure={() => notificationHelper.showError(failure)}
            onItemClick={onWorkspaceClick}
            onSelectionChange={(selected) => onItemSelectionChange(selected, grid.current?.getItems() ?? [])}
          />
        </div>
      </ModalBody>
      <FinderFooter finder={finder} onAddItems={onAddItems} />
    </>
  )
})

/** Says how the place stands, or why it can’t be chosen. */
export const FinderRow = observer(function FinderRow({
  item,
  showLocation = false,
}: {
  item: FinderEntry
  showLocation?: boolean
}) {
  if (item.isHeader) return item.name
  const { place, startAt, isSelectable, tooltip } = item
  return (
    <ReservationCardWorkspace model={place} location={showLocation ? place.location : undefined}>
      {isSelectable ? (
        <ReservationCardWorkspaceStatus model={place} showReason ignoreInPersonQRCodeRestricton startAt={startAt} />
      ) : (
        <span className={styles.reason}>{tooltip || writeFull()}</span>
      )}
    </ReservationCardWorkspace>
  )
})

export const FinderRowWithLocation = ({ item }: { item: FinderEntry }) => <FinderRow item={item} showLocation />

const FinderFooter = observer(function FinderFooter({
  finder: { canTick, picks },
  onAddItems,
}: Pick<Props, 'finder' | 'onAddItems'>) {
  const { selectedItems, resourceSearchErrorLabel } = picks
  const [first, another] = selectedItems
  if (!canTick && !resourceSearchErrorLabel) return null
  const nameChoice = () => {
    if (another) {
      return t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.CHOOSE_PLACES', 'Choose {{count | one: # place | other: # places}}', {
        count: selectedItems.length,
      })
    }
    return first
      ? t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.CHOOSE_X', 'Choose {{name}}', { name: first.name })
      : t('COMMON.ACTIONS.CHOOSE', 'Choose')
  }
  return (
    <ConfirmFooter reason={resourceSearchErrorLabel} disabled={!first} onClick={() => onAddItems([...selectedItems])}>
      {canTick && nameChoice()}
    </ConfirmFooter>
  )
})
