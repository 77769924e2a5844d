import { observable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react'
import type { VisitorsEvent } from '~/data/visitors/visit'
import { exportInvites } from '~/data/visitors/visit-export'
import { visitClient } from '~/data/visitors/visit-client'
import { BatchBar } from '~/kit/lists/selection/batch-bar'
import { createSelection } from '~/kit/lists/selection/list-selection'
import { instantsOf } from '~/kit/pickers/day-instants'
import { change } from '~/platform/records'
import type { Criteria } from '~/platform/requests/criteria'
import { serviceUtils } from '~/platform/requests/service-utils'
import { t } from '~/platform/texts/texts'
import { actOnVisits, listBatchActions } from './batch-actions'
import { EarlierVisits } from './earlier-visits'
import { foldPast, toQuery, type VisitFilters, withWindow } from './use-visit-filters'
import { VisitList, type VisitListRow } from './visit-list'
import * as styles from './visitor-grid.css'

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
    /** The latest comes first, and no days are folded away. */
    isHistory?: boolean
  }
  ref?: Ref<VisitorGridApi>
  onOpen: (visit: VisitorsEvent) => void
  emptyState: ReactNode
  onClearSearch: () => void
}

/** Nothing until the list is here. */
interface VisitCounts {
  /** Of all days on show, whatever else is looked for. */
  totalItems?: number
  totalFilteredItems?: number
  /** Those of them that lie before today. */
  earlier?: number
}

/**
 * Visits from today on. Those of the days before stand behind a row above them, and are read when somebody opens it. For
 * another window or other people's visits, give it another `key`.
 */
export const VisitorGrid = observer(function VisitorGrid({
  filters,
  options: { queryMyEvents, isHistory = false },
  ref,
  onOpen,
  emptyState,
  onClearSearch,
}: Props) {
  const [selection] = useState(() => createSelection<VisitListRow>())
  const [counts] = useState(() => observable<VisitCounts>({}))
  const readVisits = queryMyEvents ? visitClient.getMyEvents : visitClient.getEvents
  const { past, rest } = isHistory ? { rest: filters } : foldPast(filters)

  /** The numbers come with the first page, so that nothing moves afterwards. The list is shown without them, too. */
  const readRest = async (criteria: Criteria) => {
    const list = readVisits({ ...withWindow(criteria, rest), ...(isHistory && { sortBy: '-startAt' }) })
    if (criteria.start) return list
    const query = toQuery(filters)
    const isNarrowed = query.filters.length > 0 || Boolean(query.keywords)
    const [page, found, all] = await Promise.all([list, past && countVisits(query), isNarrowed && countVisits({})])
    const totalFilteredItems = past ? found : page.size
    const totalItems = isNarrowed ? all || undefined : totalFilteredItems
    const earlier = totalFilteredItems === undefined ? undefined : totalFilteredItems - page.size
    change(counts, { totalItems, totalFilteredItems, earlier })
    return page
  }
  const countVisits = (criteria: Criteria): PromiseLike<number | undefined> =>
    readVisits(withWindow({ ...criteria, limit: 0 }, filters)).then(
      ({ size }) => size,
      () => undefined,
    )
  /** Who is still here stands under today. */
  const readPast = async (criteria: Criteria) => {
    const page = await readVisits(withWindow(criteria, past ?? filters))
    const { startDate: today } = instantsOf({ start: rest.startDate, end: null })
    return { ...page, items: page.items.filter(({ startAt, endAt = startAt }) => !today || new Date(endAt) <= today) }
  }
  const exportVisitors = async () => {
    const criteria = withWindow({ ...toQuery(filters), start: 0, limit: 50 }, filters)
    const { items } = await serviceUtils.getAllItemsPaged(readVisits, criteria)
    await exportInvites(items)
  }
  useImperativeHandle(ref, () => ({ clearSelection: selection.clear, exportVisitors }))

  const chosen = selection.getItems().filter((row) => !row.isHeader)
  const shared = { hasHosts: !queryMyEvents, selection, onOpen }
  return (
    <>
      <p role="status" className={styles.total}>
        {writeTotal(counts)}
      </p>
      {past && (
        <EarlierVisits count={counts.earlier} isThisWeek={past.isThisWeek}>
          <VisitList
            {...shared}
            filters={{ ...filters, ...past }}
            name={t('EMPLOYEEAPP.VISITORS.LABELS.EARLIER_VISITORS', 'Earlier visitors')}
            readVisits={readPast}
          />
        </EarlierVisits>
      )}
      <VisitList
        key={String(rest.startDate)}
        {...shared}
        filters={{ ...filters, ...rest }}
        name={t('EMPLOYEEAPP.SECTIONS.VISITORS', 'Visitors')}
        readVisits={readRest}
        emptyState={emptyState}
        onClearSearch={onClearSearch}
      />
      <BatchBar
        selection={selection}
        entries={listBatchActions(chosen)}
        onAction={(_, value) => {
          actOnVisits(value, chosen)
          selection.clear()
        }}
      />
    </>
  )
})

/** "12 visits", or "3 of 12 visits" where some are left out. It keeps its line until that is known. */
function writeTotal({ totalItems, totalFilteredItems: number }: VisitCounts): string {
  if (totalItems === undefined || number === undefined) return '\u00a0'
  return number === totalItems
    ? t('EMPLOYEEAPP.VISITORS.LABELS.VISIT_COUNT', '{{total | one: # visit | other: # visits}}', { total: totalItems })
    : t(
        'EMPLOYEEAPP.VISITORS.LABELS.VISIT_COUNT_FILTERED',
        '{{number}} of {{total | one: # visit | other: # visits}}',
        { number, total: totalItems },
      )
}
