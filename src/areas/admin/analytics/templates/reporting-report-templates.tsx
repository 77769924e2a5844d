/*
 * Lists the report templates for administration, with search, filters, sorting and deletion of
 * several at once. The query held for this route drives both the bar and the table, and the table
 * fetches its rows through getTemplates. The bar shows two counts from different sources: the
 * total from a request of its own, and the number found from the table's last load. An event about
 * templates renews both the rows and the total, so code that changes templates need not know this
 * page.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { ReportTemplate } from '~/data/reports/report'
import { reportEvents } from '~/data/reports/report-events'
import { reportingApiService } from '~/data/reports/reporting-api-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ListBar, type ListFilter } from '~/kit/lists/bar/list-bar'
import { BatchBar } from '~/kit/lists/selection/batch-bar'
import { createSelection } from '~/kit/lists/selection/list-selection'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import { deleteAction } from '~/parts/records/usual-actions'
import { useListQuery } from '~/parts/records/use-list-query'
import { searchHere } from '~/platform/requests/search-here'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { deleteTemplates, type TemplateAction, templateActions } from './template-actions'
import { getTemplateColumns, type ListedTemplate, listTemplate } from './template-rows'

/** All templates, also those that nobody is offered. */
export default function AnlReportingReportTemplates() {
  // Undefined while loading and an empty array when there are none. The filters treat the two
  // differently: the first still offers 'All Categories', the second offers nothing.
  const { result: services } = useLoaded(reportingApiService.getReportServices)
  // The filters are named 'type' and 'servicename' like the parameters declared for this state,
  // and have to stay in step with them.
  const { bar, list } = useListQuery('analytics.reporting.settings.reporttemplates', getFilters(services), [], 'name')
  // The function is passed, not called, so React runs it for the first render only and the same
  // selection lasts as long as the page.
  const [selection] = useState(createSelection<ListedTemplate>)
  const table = useRef<TableApi<ListedTemplate>>(null)
  // Stays undefined until the table has loaded once, so the bar is not given a false zero.
  const [found, setFound] = useState<number>()
  // Just the size of this answer is used, and the criteria of the list are left out, so filtering
  // does not alter the total.
  const { result: total, reload: countAgain } = useLoaded(() => reportingApiService.getReportTemplates({ limit: 0 }))
  // An effect event sees the values of the latest render, so the subscription below can be made
  // once and still call the current countAgain.
  const refresh = useEffectEvent(() => {
    void table.current?.reloadData()
    countAgain()
  })
  // What subscribe returns becomes the cleanup of the effect. Events of other kinds are passed
  // over.
  useEffect(() => reportEvents.subscribe((kind) => kind === 'templates' && refresh()), [])

  const name = t('REPORTS.TEMPLATES.TITLE', 'Report Templates')
  const deleteAll = async (rows: readonly ListedTemplate[]) => {
    // The selection is cleared only if deleteTemplates gives a positive answer; otherwise the rows
    // stay marked. The rows wrap their templates, which are unwrapped here.
    if (await deleteTemplates(rows.map(({ template }) => template))) selection.clear()
  }
  return (
    <>
      <ListBar
        {...bar}
        aria-label={name}
        searchPlaceholder={t('REPORTS.TEMPLATES.SEARCH', 'Search templates')}
        totalItems={total?.size}
        totalFilteredItems={found}
      />
      <ItemTable
        {...list}
        ref={table}
        aria-label={name}
        selection={selection}
        columns={getTemplateColumns()}
        showHeader
        sortable
        checkBox="onhover"
        selectAll="all"
        paging={{ type: 'virtual', itemsPerPage: 30 }}
        retrieveItemsAsync={getTemplates}
        onDataLoad={(_, size) => setFound(size)}
        onDataFailure={() =>
          notificationHelper.showError(t('REPORTS.ERRORS.TEMPLATES', 'Error getting report templates'))
        }
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={
          <EmptyState
            imageSrc="images/smcta/no-templates.svg"
            title={t('REPORTS.TEMPLATES.EMPTY', 'No service offers reports yet')}
          />
        }
        onActionMenuItemClick={({ template }, action) => void templateActions[action as TemplateAction](template)}
      />
      <BatchBar selection={selection} entries={[deleteAction()]} onAction={(rows) => void deleteAll(rows)} />
    </>
  )
}

/**
 * Searches name and description together, joined by a space, with '' for a missing description so
 * that the word 'undefined' is never found. The templates become table rows only after the search,
 * and the size is passed on beside them for the count in the bar.
 */
const getTemplates = async (criteria: ListCriteria) => {
  const wordsOf = ({ name, description = '' }: ReportTemplate) => `${name} ${description}`
  const { items, size } = await searchHere(criteria, reportingApiService.getReportTemplates, wordsOf)
  return { items: items.map(listTemplate), size }
}

/** The services have their room before they are here. */
const getFilters = (services: readonly { name: string }[] | undefined): ListFilter<'type' | 'servicename'>[] => [
  {
    name: 'type',
    items: [
      { value: 'all', label: t('REPORTS.TEMPLATES.ALL_TYPES', 'All Types') },
      { value: 'Custom', label: t('REPORTS.TEMPLATES.TYPE_CUSTOM', 'Custom') },
      { value: 'System', label: t('REPORTS.TEMPLATES.TYPE_SYSTEM', 'System') },
    ],
  },
  {
    name: 'servicename',
    items:
      services?.length === 0
        ? []
        : [
            { value: 'all', label: t('REPORTS.TEMPLATES.ALL_CATEGORIES', 'All Categories') },
            ...(services ?? []).map(({ name }) => ({ value: name, label: name })),
          ],
  },
]
