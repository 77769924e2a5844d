import { useCurrentStateAndParams } from '@uirouter/react'
import { Clock } from 'lucide-react'
import { useState } from 'react'
import type { AnalyticsEventRecord } from '~/data/analytics/analytics-query'
import { analyticsService } from '~/data/analytics/analytics-service'
import { BarButton } from '~/kit/lists/bar/bar-button'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import { Menu } from '~/kit/overlays/menu'
import { getAnalyticsEventColumns } from '~/parts/analytics/analytics-event-columns'
import { useListQuery } from '~/parts/records/use-list-query'
import { modalService } from '~/platform/dialogs'
import { criteriaHelper } from '~/platform/requests/criteria'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import * as styles from './diagnostics.css'
import { logTable } from './log-table'
import { useAccountFilter } from './use-account-filter'
import { useDetails } from './use-details'
import { useLogEnd } from './use-log-end'

/** What has happened lately, as figures count it. */
export default function DgmAnalytics() {
  const { bar, list } = useListQuery('diagnostics.analytics', [useAccountFilter()], [], '-timestamp')
  const minutes = useTimeWindow()
  const [total, setTotal] = useState<number>()

  const { findEnd } = useLogEnd()
  const retrieveItemsAsync = (criteria: ListCriteria) => {
    const maxdate = findEnd(criteria)
    const mindate = new Date(maxdate.getTime() - minutes * 60_000)
    return analyticsService.getAnalyticsEvents(criteriaHelper.withFilters(criteria, { mindate, maxdate }))
  }
  const open = useDetails<AnalyticsEventRecord>(async (_, item) => {
    // Nobody can ask for a single event, so a link to one leads to the list.
    if (item) await modalService.ask({ component: 'analyticsModal', size: 'dgm-analytics', resolve: { item } })
  })

  const name = t('DIAGNOSTICS.TABS.ANALYTICS', 'Analytics')
  return (
    <>
      <ListBar {...bar} aria-label={name} searchPlaceholder={t('DIAGNOSTICS.EVENTS.SEARCH', 'Search events')}>
        <TimeWindow minutes={minutes} />
      </ListBar>
      <p role="status" className={styles.rate}>
        {total !== undefined &&
          t('DIAGNOSTICS.EVENTS.RATE', '{{rate}} events per minute', { rate: writeRate(total / minutes) })}
      </p>
      <ItemTable
        key={minutes}
        {...logTable}
        {...list}
        aria-label={name}
        columns={getAnalyticsEventColumns()}
        retrieveItemsAsync={retrieveItemsAsync}
        onDataLoad={(_, size) => setTotal(size)}
        onDataFailure={() => setTotal(undefined)}
        emptyState={<EmptyState title={t('ANALYTICS.EVENTS.NONE', 'No events in this time')} />}
        onItemClick={open}
      />
    </>
  )
}

/** Less than one, to two decimals. */
export const writeRate = (rate: number): string =>
  String(rate > 0 && rate < 1 ? Number(rate.toFixed(2)) : Math.round(rate))

const windows = [15, 60, 360, 1440]

function useTimeWindow(): number {
  const { daterange } = useCurrentStateAndParams().params
  return windows.find((minutes) => minutes === Number(daterange)) ?? 60
}

/** No filter like others: without one there would be no end to the list, so clearing them leaves it. */
function TimeWindow({ minutes }: { minutes: number }) {
  const items = windows.map((one) => ({ value: String(one), label: labelOf(one), isSelected: one === minutes }))
  return (
    <Menu
      title={t('DIAGNOSTICS.EVENTS.WINDOW', 'Since when')}
      items={items}
      onAction={(daterange) => void routerService.changeParameters({ daterange }, 'replace')}
    >
      <BarButton icon={Clock} hasMenu>
        {labelOf(minutes)}
      </BarButton>
    </Menu>
  )
}

const labelOf = (minutes: number): string =>
  minutes < 60
    ? t('DIAGNOSTICS.EVENTS.LAST_MINUTES', 'Last {{number}} minutes', { number: minutes })
    : t('DIAGNOSTICS.EVENTS.LAST_HOURS', '{{number | one: Last hour | other: Last # hours}}', { number: minutes / 60 })
