/*
 * Describes the columns in which analytics events are listed, from the heading to the text of a
 * cell. The array is made anew at each call, so headings are looked up then and not when the
 * module loads. Callers may keep some columns by name or change their classes without affecting
 * one another.
 */
import type { AnalyticsEventRecord } from '~/data/analytics/analytics-query'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'

/** What lists of events show of each. */
export const getAnalyticsEventColumns = (): TableColumn<AnalyticsEventRecord>[] => [
  {
    name: 'timestamp',
    label: t('ANALYTICS.EVENTS.DATE', 'Date'),
    template: ({ item }) => datetime(item.timestamp),
  },
  {
    name: 'origin',
    label: t('ANALYTICS.EVENTS.ORIGIN', 'Origin'),
    class: 'hide-column-sm',
    template: ({ item }) => item.origin,
  },
  {
    name: 'name',
    label: t('ANALYTICS.EVENTS.NAME', 'Event Name'),
    template: ({ item }) => item.name,
  },
  {
    name: 'accountName',
    label: t('ANALYTICS.EVENTS.ACCOUNT', 'Account Name'),
    class: 'hide-column-sm',
    template: ({ item }) => item.accountName,
  },
  {
    name: 'sourceName',
    label: t('ANALYTICS.EVENTS.SOURCE', 'Source Name'),
    class: 'hide-column-sm',
    template: ({ item }) => item.sourceName,
  },
]
