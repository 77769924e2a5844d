import { useCurrentStateAndParams } from '@uirouter/react'
import { Copy, Eye, Pencil, Plus, Trash2 } from 'lucide-react'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { mayChangeFor } from '~/data/locations/own-places'
import type { Homepage } from '~/data/theme/homepage'
import { themeService } from '~/data/theme/theme-service'
import { PageAction } from '~/kit/layout/admin-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ListBar } from '~/kit/lists/bar/list-bar'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { MenuGroup } from '~/kit/overlays/menu-entries'
import { EditorAction, EditorCount } from '~/parts/editing/editor-page'
import { allLocationsId } from '~/parts/locations/arrange-networks'
import { useLocationFilter } from '~/parts/locations/use-location-filter'
import { useListQuery } from '~/parts/records/use-list-query'
import { modalService } from '~/platform/dialogs'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { criteriaHelper } from '~/platform/requests/criteria'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { routerService } from '~/platform/router/router'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { HomepageCard } from './homepage-card'

/** The home pages of all places: each greets the people there, and those below who have none of their own. */
export default function EmployeeAppConfigHomepage() {
  const grid = useRef<GridApi<ListedHomepage>>(null)
  const { networkId, locationFilter } = useLocationFilter({ clears: ['search'], hasAll: true, isEverywhere: true })
  const { bar, list } = useListQuery('appconfig.homepages', [locationParameter], getOrders())
  const place = networkId === allLocationsId ? {} : { locationId: networkId, includeSublocations: true }
  const total = useLoaded(() => themeService.getHomepages(criteriaHelper.withFilters({ start: 0, limit: 0 }, place)))
  const [found, setFound] = useState<number>()
  const reload = () => {
    total.reload()
    void grid.current?.reloadData()
  }
  // Whoever has looked at a page as others see it is back.
  useEffect(() => themeService.previewHomeLocation(''), [])
  const edit = useHomepageEditor(reload)

  const create = async (copyFromId?: string) => {
    const model = { locationId: networkId === allLocationsId ? null : networkId, ...(copyFromId && { copyFromId }) }
    const created = await modalService
      .open({
        component: 'createHomepageModal',
        windowClass: 'modal-create-homepage',
        resolve: { model },
      })
      .result.then(
        (homepage) => ({ homepage }),
        () => undefined,
      )
    if (!created) return
    reload()
    if (created.homepage && !copyFromId) edit(created.homepage.id)
  }
  const act = (action: string, homepage: Homepage) => {
    if (action === 'preview') preview(homepage)
    else if (action === 'copy') void create(homepage.id)
    else if (action === 'delete') void remove(homepage).then((isGone) => isGone && reload())
    else edit(homepage.id)
  }

  const add = t('APPCONFIG.HOMEPAGE.ADD', 'New home page')
  return (
    <>
      {found !== undefined && <EditorCount>{writeCount(found)}</EditorCount>}
      <EditorAction>
        <PageAction icon={Plus} onClick={() => void create()}>
          {add}
        </PageAction>
      </EditorAction>
      <ListBar
        {...bar}
        searchPlaceholder={t('APPCONFIG.HOMEPAGE.SEARCH', 'Name of the place')}
        locationFilter={locationFilter}
        totalItems={total.result?.size}
        totalFilteredItems={found}
      />
      <ItemGrid<ListedHomepage>
        {...list}
        key={networkId}
        ref={grid}
        aria-label={t('APPCONFIG.HOMEPAGES', 'Home pages')}
        itemWidth={160}
        itemTemplate={HomepageCard}
        retrieveItemsAsync={({ filters = [], ...criteria }) =>
          themeService
            .getHomepages(
              criteriaHelper.withFilters(
                { ...criteria, filters: filters.filter(({ key }) => key !== locationParameter.name) },
                place,
              ),
            )
            .map(({ items, ...page }) => ({ ...page, items: items.map(withName) }))
        }
        onDataLoad={(_, size) => setFound(size)}
        onDataFailure={() =>
          notificationHelper.showError(t('APPCONFIG.HOMEPAGE.NOT_LISTED', 'Error getting homepages'))
        }
        onItemClick={(homepage) => (mayChangeFor([homepage.locationId]) ? edit(homepage.id) : preview(homepage))}
        contextMenu={menuOf}
        onContextMenuClick={act}
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={
          <EmptyState
            title={t('APPCONFIG.HOMEPAGE.NONE', 'No home pages here yet')}
            text={t(
              'APPCONFIG.HOMEPAGE.NONE_HINT',
              'People see that of the place above, or the one that comes with the app.',
            )}
            buttonText={add}
            onButtonClick={() => void create()}
          />
        }
      />
    </>
  )
}

/** It is called by its place. */
type ListedHomepage = ReturnType<typeof withName>
const withName = (homepage: Homepage) => ({ ...homepage, name: homepage.locationName ?? '' })

const getOrders = () => [
  { value: 'locationName', label: t('COMMON.ORDERS.NAME', 'Name, A to Z') },
  { value: '-locationName', label: t('COMMON.ORDERS.NAME_REVERSED', 'Name, Z to A') },
]

/** Stands in the address for the filter of the bar. */
const locationParameter = { name: 'location', items: [] } as const

function menuOf({ locationId }: Homepage): MenuGroup[] {
  const look = { value: 'preview', label: t('COMMON.ACTIONS.PREVIEW', 'Preview'), icon: Eye }
  const copy = { value: 'copy', label: t('COMMON.ACTIONS.COPY', 'Copy'), icon: Copy }
  if (!mayChangeFor([locationId])) return [{ items: [look, copy] }]
  return [
    { items: [look, { value: 'edit', label: t('COMMON.ACTIONS.EDIT', 'Edit'), icon: Pencil }, copy] },
    {
      insertDivider: true,
      items: [{ value: 'delete', label: t('COMMON.ACTIONS.DELETE', 'Delete'), icon: Trash2, isNegative: true }],
    },
  ]
}

/** Opens a page's editor as long as the address names it, also when somebody comes with a link. */
function useHomepageEditor(onSaved: () => void): (id: string) => void {
  const { locationThemeId } = useCurrentStateAndParams().params
  const openId = useRef<string>(undefined)
  const open = useEffectEvent(async (id: string) => {
    if (openId.current === id) return
    openId.current = id
    const hasSaved = await modalService
      .ask({ component: 'appConfigHomepageEditor', size: 'homepage-editor', resolve: { model: { id } } })
      .catch(() => undefined)
    openId.current = undefined
    if (!routerService.isLeaving()) void routerService.changeParameters({ locationThemeId: null }, 'replace')
    if (hasSaved) onSaved()
  })
  useEffect(() => {
    if (locationThemeId) void open(String(locationThemeId))
  }, [locationThemeId])
  return (id) => void routerService.changeParameters({ locationThemeId: id }, 'replace')
}

function preview({ locationId }: Homepage): void {
  const parameters = { injectHomeLocationTheme: locationId }
  // The phone's app has no second tab.
  if (mobileAppHelper.isApp()) void routerService.navigate('browse.homecustomized', parameters)
  else window.open(routerService.getHref('browse.homecustomized', parameters) ?? '', '_blank')
}

async function remove({ id }: Homepage): Promise<boolean> {
  const isSure = await modalService.confirm({
    title: t('APPCONFIG.HOMEPAGE.DELETE_TITLE', 'Delete Confirmation'),
    content: [
      t('APPCONFIG.HOMEPAGE.DELETE_QUESTION', 'Are you sure you want to delete this home theme?'),
      t(
        'APPCONFIG.HOMEPAGE.DELETE_HINT',
        'If deleted, it will be removed from all targeted locations, and the next default theme will be applied.',
      ),
    ].join(' '),
    confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
    isDestructive: true,
  })
  if (!isSure) return false
  try {
    await themeService.deleteHomepage(id)
    return true
  } catch (failure) {
    tellFailure(failure, t('APPCONFIG.HOMEPAGE.NOT_DELETED', 'There was an error deleting the theme.'))
    return false
  }
}
