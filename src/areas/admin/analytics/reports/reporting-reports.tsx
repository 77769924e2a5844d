import { useCurrentStateAndParams } from '@uirouter/react'
import { FileChartColumn, Files, Plus, Settings2, UserRound } from 'lucide-react'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { extensionIcon } from '~/data/extensions/labels'
import { reportEvents } from '~/data/reports/report-events'
import { reportingApiService } from '~/data/reports/reporting-api-service'
import { PageAction } from '~/kit/layout/admin-page'
import { PageColumns } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import { SideNavi, SideNaviTab } from '~/kit/navigation/side-navigation'
import { wideStack } from '~/kit/styles/arranging.css'
import { EditorAction } from '~/parts/editing/editor-page'
import { useLocationFilter } from '~/parts/locations/use-location-filter'
import { useListQuery } from '~/parts/records/use-list-query'
import { LoadFailure } from '~/parts/screens/load-failure'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { CreatorFilter } from './creator-filter'
import { openEditReportModal, type ReportAction, reportActions } from './report-actions'
import { getReportColumns, type ListedReport, listReport } from './report-rows'

/** The saved reports of a location: all of them, one's own, or those about one subject. */
export default function AnlReportingReports() {
  const { type } = useCurrentStateAndParams().params
  const add = () => void openEditReportModal()
  return (
    <>
      <EditorAction>
        <PageAction icon={Plus} onClick={add}>
          {t('REPORTS.ACTIONS.NEW', 'New report')}
        </PageAction>
      </EditorAction>
      <PageColumns sideAt="start" side={<ReportMenu type={type || 'all'} />}>
        <ReportList key={type} type={type || 'all'} onAdd={add} />
      </PageColumns>
    </>
  )
}

function ReportMenu({ type }: { type: string }) {
  const { location } = useCurrentStateAndParams().params
  const { result: services, hasFailed, reload } = useLoaded(reportingApiService.getReportServices)
  const entries = [
    { id: 'all', name: t('REPORTS.MENU.ALL', 'All reports'), icon: Files },
    { id: 'my', name: t('REPORTS.MENU.MY', 'My reports'), icon: UserRound },
    ...(services ?? []).map(({ id, name }) => ({ id, name, icon: extensionIcon(name) })),
  ]
  // A link leads to one before anybody knows the others.
  const isKnown = entries.some(({ id }) => id === type)
  return (
    <div className={wideStack}>
      <SideNavi breakpoint="tabletLandscape" aria-label={t('REPORTS.MENU.LABEL', 'Which reports')}>
        {[...entries, ...(isKnown ? [] : [{ id: type, name: type, icon: FileChartColumn }])].map(
          ({ id, name, icon }) => (
            <SideNaviTab
              key={id}
              icon={icon}
              isActive={id === type}
              href={routerService.getHref('analytics.reporting.reports', { type: id, location }) ?? undefined}
            >
              {name}
            </SideNaviTab>
          ),
        )}
        {/* It comes with those above it, or it would jump away from whoever wants to press it. */}
        {(services || hasFailed) && permissionHelper.isAccountOwner() && (
          <SideNaviTab
            icon={Settings2}
            href={routerService.getHref('analytics.reporting.settings.reporttemplates') ?? undefined}
          >
            {t('REPORTS.TEMPLATES.TITLE', 'Report Templates')}
          </SideNaviTab>
        )}
      </SideNavi>
      {hasFailed && (
        <LoadFailure text={t('REPORTS.ERRORS.SERVICES', 'Error getting report services')} onTryAgain={reload} />
      )}
    </div>
  )
}

function ReportList({ type, onAdd }: { type: string; onAdd(): void }) {
  const isMine = type === 'my'
  const { networkId, locationFilter } = useLocationFilter({ clears: ['search', 'createdbyuserid'] })
  const { bar, list } = useListQuery(
    'analytics.reporting.reports',
    [{ name: 'createdbyuserid', items: [] }],
    [],
    'name',
  )
  const read = (criteria: Criteria) =>
    (isMine ? reportingApiService.getMyReportSchedules : reportingApiService.getReportSchedules)(
      criteriaHelper.withFilters(criteria, {
        locationids: networkId,
        ServiceName: isMine || type === 'all' ? undefined : type,
      }),
    )

  const table = useRef<TableApi<ListedReport>>(null)
  const [found, setFound] = useState<number>()
  const { result: total, reload: countAgain } = useLoaded(() => read({ limit: 0 }))
  const refresh = useEffectEvent(() => {
    void table.current?.reloadData()
    countAgain()
  })
  useEffect(() => reportEvents.subscribe((kind) => kind === 'reports' && refresh()), [])

  const name = t('ANALYTICS.TABS.REPORTS', 'Reports')
  return (
    <>
      <ListBar
        {...bar}
        aria-label={name}
        searchPlaceholder={t('REPORTS.LIST.SEARCH', 'Search reports')}
        locationFilter={locationFilter}
        totalItems={total?.size}
        totalFilteredItems={found}
      >
        {!isMine && <CreatorFilter {...bar} />}
      </ListBar>
      <ItemTable
        key={networkId}
        {...list}
        ref={table}
        aria-label={name}
        columns={getReportColumns()}
        showHeader
        sortable
        checkBox="none"
        paging={{ type: 'virtual', itemsPerPage: 30 }}
        retrieveItemsAsync={(criteria: ListCriteria) =>
          read(criteria).map(({ items, size }) => ({ items: items.map(listReport), totalItems: size }))
        }
        onDataLoad={(_, size) => setFound(size)}
        onDataFailure={() => notificationHelper.showError(t('REPORTS.ERRORS.LIST', 'Error getting reports'))}
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={
          <EmptyState
            imageSrc="images/smcta/no-templates.svg"
            title={t('REPORTS.LIST.NONE', 'No reports here yet')}
            text={t('REPORTS.LIST.NONE_HINT', 'Set one up once, and it arrives as a workbook as often as you like.')}
            buttonText={t('REPORTS.ACTIONS.NEW', 'New report')}
            onButtonClick={onAdd}
          />
        }
        onItemClick={({ report }) => void reportActions.edit(report)}
        onActionMenuItemClick={({ report }, action) => void reportActions[action as ReportAction](report)}
      />
    </>
  )
}
