import { observer } from 'mobx-react-lite'
import { type ReactNode, type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { VisitorsEvent } from '~/data/visitors/visit'
import { isVisit, type VisitorDomainEvent } from '~/data/visitors/visit-changes'
import { isFilterOn } from '~/data/visitors/visitor-choices'
import { exportInvites } from '~/data/visitors/visit-export'
import { visitClient } from '~/data/visitors/visit-client'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { instantsOf } from '~/kit/pickers/day-instants'
import { createDateGroups } from '~/parts/reservations/date-groups'
import type { ListHeading } from '~/parts/reservations/search/recent-groups'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { serviceUtils } from '~/platform/requests/service-utils'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { actOnVisit } from '../visit/act-on-visit'
import { actOnVisits, listBatchActions } from './batch-actions'
import { type ListedVisit, nameDay, prepareVisit } from './listed-visit'
import { toQuery, type VisitFilters, withWindow } from './use-visit-filters'
import { VisitRow, VisitRowSkeleton } from './visit-row'

export interface VisitorGridApi {
  clearSelection(): void
  /** Saves a spreadsheet of all visits that the filters leave. */
  exportVisitors(): Promise<void>
}

interface Props {
  filters: VisitFilters
  options: {
    /** Only those that the signed-in person hosts. */
    queryMyEvents: boolean
  }
  ref?: Ref<VisitorGridApi>
  onOpen: (visit: VisitorsEvent) => void
  emptyState: ReactNode
  onClearSearch: () => void
}

type Row = ListedVisit | ListHeading

/** Visits by day. For another window or other people's visits, give it another `key`. */
export const VisitorGrid = observer(function VisitorGrid({
  filters,
  options,
  ref,
  onOpen,
  emptyState,
  onClearSearch,
}: Props) {
  const grid = useRef<GridApi<Row>>(null)
  const [group] = useState(() => createDateGroups<ListedVisit>(nameDay))
  const [selected, setSelected] = useState<ListedVisit[]>([])
  const { getMyEvents, getEvents } = visitClient
  const readVisits = options.queryMyEvents ? getMyEvents : getEvents
  const query = toQuery(filters)
  const prepare = (visit: VisitorsEvent) =>
    prepareVisit(visit, instantsOf({ start: filters.startDate, end: null }).startDate ?? new Date())

  const retrieve = async (criteria: ListCriteria) => {
    const { items, size } = await readVisits(withWindow(criteria, filters))
    return { items: group(items.map(prepare), criteria.start), size }
  }
  const exportVisitors = async () => {
    const { items } = await serviceUtils.getAllItemsPaged(
      readVisits,
      withWindow({ ...query, start: 0, limit: 50 }, filters),
    )
    await exportInvites(items)
  }
  const clearSelection = () => grid.current?.unselectAll()
  useImperativeHandle(ref, () => ({ clearSelection, exportVisitors }))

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

  const act = (value: string, visit: Row) => {
    if (visit.isHeader) return
    const action = visit.contextMenu.find((entry) => entry.value === value)?.value
    if (action === 'preview') onOpen(visit)
    else if (action) void actOnVisit(action, visit)
  }
  const drawRow = ({ item }: { item: Row }) =>
    !item.isHeader && <VisitRow visit={item} hasHosts={!options.queryMyEvents} />
  return (
    <ItemGrid<Row>
      ref={grid}
      aria-label={t('EMPLOYEEAPP.SECTIONS.VISITORS', 'Visitors')}
      itemWidth="full"
      hasLines
      checkBox="always"
      query={query}
      itemSkeleton={<VisitRowSkeleton />}
      itemTemplate={drawRow}
      retrieveItemsAsync={retrieve}
      onDataFailure={() =>
        notificationHelper.showError(t('EMPLOYEEAPP.VISITORS.LABELS.VISITORS_NOT_LOADED', 'Error getting visitors'))
      }
      onItemClick={(item) => !item.isHeader && onOpen(item)}
      onContextMenuClick={act}
      onSelectionChange={(rows) => setSelected(rows.filter((row) => !row.isHeader))}
      groupActionMenus={[{ items: listBatchActions(selected) }]}
      onGroupActionMenuItemClick={(rows, value) => {
        actOnVisits(
          value,
          rows.filter((row) => !row.isHeader),
        )
        clearSelection()
      }}
      noSearchResultsImage="images/smcta/no-search-results.svg"
      emptyState={emptyState}
      onClearSearch={onClearSearch}
    />
  )
})
