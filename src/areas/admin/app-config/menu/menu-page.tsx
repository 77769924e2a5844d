import { Eye } from 'lucide-react'
import { useRef, useState } from 'react'
import { appLinksApiService } from '~/data/app-links/app-links-api-service'
import type { SectionMenuItem } from '~/data/navigation/section-menu'
import { sectionMenuHelper } from '~/data/navigation/section-menu-helper'
import { themeService } from '~/data/theme/theme-service'
import { PageAction } from '~/kit/layout/admin-page'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { isNarrowing } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import { mediaQueries } from '~/kit/styles/tokens'
import { EditorAction, EditorCount } from '~/parts/editing/editor-page'
import { useListQuery } from '~/parts/records/use-list-query'
import { askToDelete } from '~/platform/ask-to-delete'
import { modalService } from '~/platform/dialogs'
import { AppLinksEnums } from '~/platform/enums/app-links-enums'
import type { Criteria } from '~/platform/requests/criteria'
import { searchHere } from '~/platform/requests/search-here'
import { serviceUtils } from '~/platform/requests/service-utils'
import { tellFailure, tellOutcome } from '~/platform/requests/tell-outcome'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { administersEverything } from '../pages'
import { narrowToViewer, readViewer, viewerFilters } from '../reach/viewer'
import { ViewerFilter } from '../reach/viewer-filter'
import { getMenuColumns, type MenuRow, toMenuRows } from './menu-columns'

/** What the menu of the employee app has, in its order. */
export default function EmployeeAppConfigNavigation() {
  const { bar, list } = useListQuery('appconfig.menu', viewerFilters, [])
  const table = useRef<TableApi<MenuRow>>(null)
  const hasRoom = useMediaQuery(mediaQueries.tabletPortrait)
  const [found, setFound] = useState<number>()
  const maySort = administersEverything()

  const showChanged = () => {
    sectionMenuHelper.clearCache()
    void table.current?.reloadData()
  }
  const edit = async ({ id }: SectionMenuItem) => {
    const isSaved = await modalService.ask({
      component: 'employeeAppConfigEditNavigation',
      size: 'edit-navigation',
      resolve: { item: { id } },
    })
    if (isSaved) showChanged()
  }
  const act = async ({ entry }: MenuRow, action: string) => {
    if (action === 'edit') return edit(entry)
    if (action === 'remove') return (await removeApp(entry)) && showChanged()
    await tellOutcome(change(entry.id, action))
    showChanged()
  }
  const sortOrderChanged = async ({ id }: MenuRow, place: number) => {
    const others = (table.current?.getItems() ?? []).filter((row) => row.id !== id)
    await placeBetween(id, place, others[place - 2]?.id, others[place - 1]?.id)
    showChanged()
  }

  const getRows = async (criteria: Criteria) => {
    const { items, size } = await themeService.getAdminSectionMenus(await narrowToViewer(criteria))
    return { items: toMenuRows(items, (entry) => void edit(entry)), size }
  }
  const preview = () =>
    void modalService.ask({
      component: 'employeeAppConfigNavigationPreview',
      size: 'navigation-preview',
      resolve: { viewer: readViewer(bar.value) },
    })
  return (
    <>
      {found !== undefined && <EditorCount>{writeCount(found)}</EditorCount>}
      <EditorAction>
        <PageAction icon={Eye} onClick={preview}>
          {t('APPCONFIG.SECTION_MENU.PREVIEW', 'Preview menu')}
        </PageAction>
      </EditorAction>
      <ListBar {...bar} searchPlaceholder={t('APPCONFIG.SECTION_MENU.SEARCH', 'Name of a section or an app')}>
        <ViewerFilter {...bar} />
      </ListBar>
      <ItemTable
        {...list}
        ref={table}
        aria-label={t('APPCONFIG.SECTION_MENU.TITLE', 'Menu')}
        columns={getMenuColumns()}
        showHeader
        checkBox="none"
        dragSort={maySort}
        // In a narrowed list, its numbers would be those of the rows on show.
        orderInput={maySort && hasRoom && !isNarrowing(bar.value)}
        paging={{ itemsPerPage: 100 }}
        retrieveItemsAsync={(criteria) => searchHere(criteria, getRows, ({ name }) => name)}
        sortOrderChanged={sortOrderChanged}
        onDataLoad={(_, size) => setFound(size)}
        onDataFailure={() =>
          notificationHelper.showError(t('APPCONFIG.SECTION_MENU.NOT_LOADED', 'Error getting navigation items'))
        }
        noSearchResultsImage="images/smcta/no-search-results.svg"
        onActionMenuItemClick={(row, action) => void act(row, action)}
      />
    </>
  )
}

/**
 * Next to its new neighbours, wherever these stand: a narrowed list doesn't show what lies between them, and somebody else may
 * have moved them.
 */
async function placeBetween(id: string, place: number, above?: string, below?: string): Promise<void> {
  const { items } = await serviceUtils.getAllItemsPaged(themeService.getAdminSectionMenus, { limit: 100 })
  const orderOf = (wanted: string | undefined) => items.find((entry) => entry.id === wanted)?.order
  // Neighbours on another page aren't known: the list is so long then only because nothing narrows it.
  const [own = 0, upper = place, lower = upper] = [id, above, below].map(orderOf)
  // Whatever it passes moves up or down by one.
  await themeService.patchSectionMenu(id, { order: lower < own ? lower : upper })
}

async function change(id: string, action: string): Promise<void> {
  const changes: Readonly<Record<string, () => Partial<SectionMenuItem> | Promise<Partial<SectionMenuItem>>>> = {
    enable: () => ({ isDisabled: false }),
    disable: () => ({ isDisabled: true }),
    moveToTop: () => ({ order: 1 }),
    // Of the whole menu, however few entries are on show.
    moveToBottom: async () => ({ order: await countEntries() }),
  }
  await themeService.patchSectionMenu(id, (await changes[action]?.()) ?? {})
}

const countEntries = async () => (await themeService.getAdminSectionMenus(await narrowToViewer({ limit: 0 }))).size

/** It stays wherever else people find it. Answers whether it has left the menu. */
async function removeApp({ key }: SectionMenuItem): Promise<boolean> {
  const question = t(
    'APPCONFIG.SECTION_MENU.CONFIRM_REMOVE',
    'This action will demote your app from the primary navigation. Do you want to proceed?',
  )
  if (!(await askToDelete(question, t('COMMON.ACTIONS.REMOVE', 'Remove')))) return false
  const { PrimaryNavigation } = AppLinksEnums.PromotionType
  const notFound = t('APPCONFIG.SECTION_MENU.APP_NOT_LOADED', 'Error getting the app. Please try again.')
  try {
    const app = await appLinksApiService.getAppLink(key)
    if (!app) throw new Error('The server knows no such app')
    const promotedTo = app.promotedTo.filter((place) => place !== PrimaryNavigation)
    return await tellOutcome(
      appLinksApiService.patchAppLink({ id: key, promotedTo }),
      undefined,
      t('APPCONFIG.SECTION_MENU.NOT_REMOVED', 'Error removing the app. Please try again.'),
    )
  } catch (failure) {
    tellFailure(failure, notFound)
    return false
  }
}
