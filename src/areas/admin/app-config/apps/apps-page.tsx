import { Plus, Tags } from 'lucide-react'
import { useRef, useState } from 'react'
import type { AppLink } from '~/data/app-links/app-link'
import { appLinksApiService } from '~/data/app-links/app-links-api-service'
import { sectionMenuHelper } from '~/data/navigation/section-menu-helper'
import { PageAction } from '~/kit/layout/admin-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import { EditorAction, EditorCount } from '~/parts/editing/editor-page'
import { PageMenu } from '~/parts/editing/page-menu'
import { useListQuery } from '~/parts/records/use-list-query'
import { askToDelete } from '~/platform/ask-to-delete'
import { modalService } from '~/platform/dialogs'
import { deepCopy } from '~/platform/records'
import { deleteOnce } from '~/platform/requests/lost-answers'
import { tellOutcome } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { mayChangeForEverybody } from '../reach/reach'
import { narrowToViewer, viewerFilters } from '../reach/viewer'
import { ViewerFilter } from '../reach/viewer-filter'
import { type AppRow, getAppColumns, getAppOrders, toAppRow } from './app-columns'

/** Pages elsewhere that the organisation offers its people as apps. */
export default function EmployeeAppConfigAppLinks() {
  const { bar, list } = useListQuery('appconfig.apps', viewerFilters, getAppOrders())
  const table = useRef<TableApi<AppRow>>(null)
  const { result: total, reload: countAgain } = useLoaded(countApps)
  const [found, setFound] = useState<number>()

  const showChanged = () => {
    // An app may stand in the menu, too.
    sectionMenuHelper.clearCache()
    void table.current?.reloadData()
    countAgain()
  }
  const edit = async (app: AppLink | null) => {
    const isSaved = await modalService.ask({
      component: 'employeeAppConfigEditAppLink',
      size: 'edit-app-link',
      resolve: { item: deepCopy(app) },
    })
    if (isSaved) showChanged()
  }
  const editCategories = async () => {
    const isSaved = await modalService.ask({
      component: 'employeeAppConfigEditAppLinkCategories',
      size: 'edit-app-link-categories',
      resolve: {},
    })
    if (isSaved) void table.current?.reloadData()
  }
  const act = async ({ app }: AppRow, action: string) => {
    if (action === 'edit') return edit(app)
    if (action === 'delete') return (await deleteApp(app)) && showChanged()
    await tellOutcome(appLinksApiService.patchAppLink({ id: app.id, isEnabled: action === 'enable' }))
    showChanged()
  }

  const getItems = async (criteria: ListCriteria) => {
    const { items, size } = await appLinksApiService.getAppLinks(await narrowToViewer(criteria))
    return { items: items.map((app) => toAppRow(app, () => void edit(app))), size }
  }
  const add = t('APPCONFIG.APP_LINKS.ADD', 'Add app')
  return (
    <>
      {found !== undefined && <EditorCount>{writeCount(found)}</EditorCount>}
      <EditorAction>
        {mayChangeForEverybody() && (
          <PageMenu
            items={[{ value: 'manage', label: t('EMPLOYEEAPP.APPS.LABELS.CATEGORIES', 'Categories'), icon: Tags }]}
            onAction={() => void editCategories()}
          />
        )}
        <PageAction icon={Plus} onClick={() => void edit(null)}>
          {add}
        </PageAction>
      </EditorAction>
      <ListBar
        {...bar}
        searchPlaceholder={t('APPCONFIG.APP_LINKS.SEARCH', 'Name or description')}
        totalItems={total}
        totalFilteredItems={found}
      >
        <ViewerFilter {...bar} />
      </ListBar>
      <ItemTable
        {...list}
        ref={table}
        aria-label={t('APPCONFIG.APP_LINKS.TITLE', 'Apps')}
        columns={getAppColumns()}
        showHeader
        sortable
        checkBox="none"
        paging={{ type: 'virtual', itemsPerPage: 50 }}
        retrieveItemsAsync={getItems}
        onDataLoad={(_, size) => setFound(size)}
        onDataFailure={() =>
          notificationHelper.showError(t('APPCONFIG.APP_LINKS.NOT_LOADED', 'Error getting app links'))
        }
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={
          <EmptyState
            imageSrc="images/smcta/no-content.svg"
            title={t('APPCONFIG.APP_LINKS.NONE', 'No apps yet')}
            text={t(
              'APPCONFIG.APP_LINKS.NONE_HINT',
              'Payslips, lunch, time off: what people need elsewhere, a tap away.',
            )}
            buttonText={add}
            onButtonClick={() => void edit(null)}
          />
        }
        onActionMenuItemClick={(row, action) => void act(row, action)}
      />
    </>
  )
}

const countApps = async () => (await appLinksApiService.getAppLinks(await narrowToViewer({ limit: 0 }))).size

/** Answers whether it is gone. */
const deleteApp = async ({ id, name }: AppLink): Promise<boolean> =>
  (await askToDelete(
    t(
      'APPCONFIG.APP_LINKS.CONFIRM_DELETE',
      'You are about to delete the app <b>{{name}}</b>. Do you want to proceed?',
      {
        name: escapeHtml(name),
      },
    ),
  )) &&
  tellOutcome(
    deleteOnce(appLinksApiService.deleteAppLink(id), () => appLinksApiService.getAppLink(id)),
    t('APPCONFIG.APP_LINKS.DELETED', 'The app has been deleted.'),
  )
