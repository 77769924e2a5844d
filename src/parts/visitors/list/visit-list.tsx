import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { VisitorsEvent } from '~/data/visitors/visit'
import { isVisit, type VisitorDomainEvent } from '~/data/visitors/visit-changes'
import { isFilterOn } from '~/data/visitors/visitor-choices'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { useLookingAgain } from '~/kit/layout/use-looking-again'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import type { ListSelection } from '~/kit/lists/selection/list-selection'
import { instantsOf } from '~/kit/pickers/day-instants'
import { createDateGroups } from '~/parts/reservations/date-groups'
import type { ListHeading } from '~/parts/reservations/search/recent-groups'
import { onComingBack } from '~/platform/browser/coming-back'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { Criteria } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { actOnVisit } from '../act-on-visit'
import { type ListedVisit, nameDay, prepareVisit } from './listed-visit'
import { toQuery, type VisitFilters } from './use-visit-filters'
import { VisitRow, VisitRowSkeleton } from './visit-row'

export type VisitListRow = ListedVisit | ListHeading

export interface VisitListProps {
  /** Its days are those that the list shows. */
  filters: VisitFilters
  name: string
  hasHosts: boolean
  readVisits: (criteria: Criteria) => PromiseLike<ListPage<VisitorsEvent>>
  selection: ListSelection<VisitListRow>
  onOpen: (visit: VisitorsEvent) => void
  emptyState?: ReactNode
  onClearSearch?: () => void
}

/** Visits by day, which follow what anybody does with them. */
export const VisitList = observer(function VisitList({
  filters,
  name,
  hasHosts,
  readVisits,
  selection,
  onOpen,
  emptyState,
  onClearSearch,
}: VisitListProps) {
  const grid = useRef<GridApi<VisitListRow>>(null)
  const [group] = useState(() => createDateGroups<ListedVisit>(nameDay))
  const prepare = (visit: VisitorsEvent) =>
    prepareVisit(visit, instantsOf({ start: filters.startDate, end: null }).startDate ?? new Date())

  const follow = useEffectEvent(({ type, state, item }: VisitorDomainEvent) => {
    if (state !== 'success') return
    const before = isVisit(item) && grid.current?.getItems().find(({ id }) => id === item.id)
    const staysHere =
      before &&
      !before.isHeader &&
      before.startAt === item.startAt &&
      type !== ConsoleEventEnums.Visitors.InviteDelete &&
      !isFilterOn(filters.checkinStatus)
    if (staysHere) grid.current?.putItem(prepare(item))
    else void grid.current?.reloadData()
  })
  useEffect(() => eaVisitorsService.subscribe((event) => follow(event)), [])
  // Visitors check in at the tablet. Whoever sits beside it sees that at once, others when they come back.
  useEffect(() => onComingBack(() => void grid.current?.reloadData()), [])
  useLookingAgain(() => void (hasHosts && grid.current?.reloadData()), 60)

  const act = (value: string, visit: VisitListRow) => {
    if (visit.isHeader) return
    const action = visit.contextMenu.find((entry) => entry.value === value)?.value
    if (action === 'preview') onOpen(visit)
    else if (action) void actOnVisit(action, visit)
  }
  const drawRow = ({ item }: { item: VisitListRow }) => !item.isHeader && <VisitRow visit={item} hasHosts={hasHosts} />
  return (
    <ItemGrid<VisitListRow>
      ref={grid}
      aria-label={name}
      itemWidth="full"
      hasLines
      checkBox="always"
      selection={selection}
      query={toQuery(filters)}
      itemSkeleton={<VisitRowSkeleton />}
      itemTemplate={drawRow}
      retrieveItemsAsync={async (criteria) => {
        const { items, size } = await readVisits(criteria)
        return { items: group(items.map(prepare), criteria.start), size }
      }}
      onDataFailure={() =>
        notificationHelper.showError(t('EMPLOYEEAPP.VISITORS.LABELS.VISITORS_NOT_LOADED', 'Error getting visitors'))
      }
      onItemClick={(item) => !item.isHeader && onOpen(item)}
      onContextMenuClick={act}
      noSearchResultsImage="images/smcta/no-search-results.svg"
      emptyState={emptyState}
      onClearSearch={onClearSearch}
    />
  )
})
