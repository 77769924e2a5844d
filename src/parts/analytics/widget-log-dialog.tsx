/*
 * Lists the events behind a dashboard card in a dialog. The card's query is turned into list
 * filters once, on opening, and these are added to the criteria of each page that the table asks
 * for. A click on a row opens a further dialog for that event.
 */
import { useState } from 'react'
import type { AnalyticsEventRecord } from '~/data/analytics/analytics-query'
import { analyticsService } from '~/data/analytics/analytics-service'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { SearchableTable } from '~/kit/lists/table/searchable-table'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { type DialogProps, modalService } from '~/platform/dialogs'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { getAnalyticsEventColumns } from './analytics-event-columns'
import { toEventFilters } from './event-filters'

/** The events that a card of a dashboard has counted. */
export default function AnlWidgetLog({ resolve: { log } }: DialogProps<'anlWidgetLog'>) {
  // Events keep coming while people read: without an end, each page would begin with some of the one before.
  const [filters] = useState(() => toEventFilters(log.eventsCriteria, new Date()))
  // The table supplies the criteria of each request, and the filters fixed on opening are joined
  // to them here. Without that step the list would not be limited to the card's events.
  const retrieveItemsAsync = (criteria: ListCriteria) =>
    analyticsService.getAnalyticsEvents(criteriaHelper.withFilters(criteria, filters))
  // The answer of the dialog isn't needed, so its promise is dropped with `void`.
  const open = (item: AnalyticsEventRecord) =>
    void modalService.ask({ component: 'analyticsModal', size: 'dgm-analytics', resolve: { item } })

  // Of the shared columns, three are kept, in the order in which `getAnalyticsEventColumns` gives
  // them; the order of names in the filter has no effect. Clearing `class` takes "hide-column-sm"
  // off the source column, which would otherwise carry it.
  return (
    <>
      <ModalHeader>{log.title}</ModalHeader>
      <ModalBody isTall>
        <SearchableTable<AnalyticsEventRecord>
          options={{
            typeLabel: 'entry',
            tableOptions: {
              'aria-label': log.title,
              columns: getAnalyticsEventColumns()
                .filter(({ name }) => ['timestamp', 'name', 'sourceName'].includes(name))
                // Phones have room for all three.
                .map((column) => ({ ...column, class: undefined })),
              showHeader: true,
              sortable: true,
              sortOrder: '-timestamp',
              paging: { type: 'virtual', itemsPerPage: 50 },
              retrieveItemsAsync,
              onItemClick: open,
              emptyState: <EmptyState title={t('ANALYTICS.EVENTS.NONE', 'No events in this time')} />,
            },
          }}
        />
      </ModalBody>
    </>
  )
}
