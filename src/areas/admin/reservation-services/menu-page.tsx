import { useCurrentStateAndParams } from '@uirouter/react'
import { Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import { ancillaryApiService, workplaceServiceEvents } from '~/data/workplace-services/ancillary-api-service'
import { writePrice } from '~/data/workplace-services/currency-formats'
import { sortByLowerCaseName } from '~/data/workplace-services/menu-groups'
import type { MenuCategory, MenuItem, ServiceMenu } from '~/data/workplace-services/workplace-service'
import { Badge } from '~/kit/feedback/badge'
import { AdminPage, PageAction } from '~/kit/layout/admin-page'
import { PageSection } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ListItem } from '~/kit/lists/items/list-item'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ItemTable } from '~/kit/lists/table/item-table'
import { Thumbnail } from '~/kit/media/thumbnail'
import { LoadingForm, MissingRecord } from '~/parts/editing/editor-states'
import { createOpenRecord } from '~/parts/editing/open-record'
import { PageMenu } from '~/parts/editing/page-menu'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { LoadFailure } from '~/parts/screens/load-failure'
import { modalService } from '~/platform/dialogs'
import { imagePreview } from '~/platform/requests/media-addresses'
import { serviceUtils } from '~/platform/requests/service-utils'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { dishesOf } from './offers'
import { askToRemove } from './remove'
import { editNewest } from './saving'

export default function ReservationMenuPage() {
  const { serviceId, menuId } = useCurrentStateAndParams().params
  return <MenuPage key={String(menuId)} serviceId={String(serviceId)} menuId={String(menuId)} />
}

/** What can be ordered from a menu, by its category. */
const MenuPage = observer(function MenuPage({ serviceId, menuId }: { serviceId: string; menuId: string }) {
  const [record] = useState(() =>
    createOpenRecord(
      () => ancillaryApiService.getMenus({ ids: menuId, limit: 1 }).map(({ items: [menu] }) => menu ?? null),
      workplaceServiceEvents.subscribe,
    ),
  )
  useEffect(() => record.follow(), [record])
  const menu = record.item
  return (
    <AdminPage
      title={menu?.name ?? t('SERVICES.TITLE', 'Services')}
      backHref={routerService.getHref('reservationServices.service', { serviceId }) ?? undefined}
      action={
        menu && (
          <PageAction icon={Plus} onClick={() => editDish(menu)}>
            {t('SERVICES.DISH.ADD', 'Add dish')}
          </PageAction>
        )
      }
    >
      {menu ? (
        <Dishes menu={menu} />
      ) : (
        <MissingRecord
          failure={record.failure}
          goneTitle={t('SERVICES.MENU.GONE', 'This menu isn’t there anymore')}
          list="reservationServices.services"
          onTryAgain={() => void record.read()}
        />
      )}
    </AdminPage>
  )
})

const editDish = (menu: ServiceMenu, dish?: MenuItem) =>
  void modalService.ask({ component: 'serviceDishModal', resolve: { menu, dish } })

function Dishes({ menu }: { menu: ServiceMenu }) {
  const { result, hasFailed, reload } = useLoaded(() => readDishes(menu.serviceId))
  const readAgain = useEffectEvent(reload)
  useEffect(() => workplaceServiceEvents.subscribe(() => readAgain()), [])
  if (!result) return hasFailed ? <LoadFailure onTryAgain={reload} /> : <LoadingForm />

  const { categories, dishes } = result
  const isOnMenu = ({ menuIds = [] }: MenuItem) => menuIds.includes(menu.id)
  const sections = categories
    .map((category) => ({ category, all: dishes.filter(({ categoryId }) => categoryId === category.id) }))
    // Those that only other menus use are of no interest here.
    .filter(({ all }) => all.length === 0 || all.some(isOnMenu))
  if (sections.length === 0) {
    return (
      <EmptyState
        title={t('SERVICES.DISH.NONE', 'Nothing on this menu yet')}
        text={t('SERVICES.DISH.NONE_HINT', 'Add a dish, a drink, or whatever else people can have.')}
        buttonText={t('SERVICES.DISH.ADD', 'Add dish')}
        onButtonClick={() => editDish(menu)}
      />
    )
  }
  return sections.map(({ category, all }) => (
    <CategorySection key={category.id} {...{ menu, category }} dishes={all.filter(isOnMenu)} isUsed={all.length > 0} />
  ))
}

/** All of a service. What has been taken off its last menu is gone for everybody. */
async function readDishes(serviceId: string): Promise<{ categories: MenuCategory[]; dishes: MenuItem[] }> {
  const [categories, dishes] = await Promise.all([
    serviceUtils.getAllItemsPaged(ancillaryApiService.getCategories, { serviceId, limit: 100 }),
    ancillaryApiService.getAllMenuItems({ serviceId }),
  ])
  return {
    categories: sortByLowerCaseName(categories.items),
    dishes: sortByLowerCaseName(dishes.filter(({ menuIds = [] }) => menuIds.length > 0)),
  }
}

interface SectionProps {
  menu: ServiceMenu
  category: MenuCategory
  dishes: MenuItem[]
  /** By any menu. */
  isUsed: boolean
}

const CategorySection = ({ menu, category, dishes, isUsed }: SectionProps) => (
  <PageSection
    title={category.name}
    action={
      <PageMenu
        title={category.name}
        items={[editAction(), { ...deleteAction(), isDisabled: isUsed }]}
        onAction={(action) => void (action === 'delete' ? removeCategory(category) : renameCategory(category))}
      />
    }
  >
    {dishes.length === 0 ? (
      <p>{t('SERVICES.CATEGORY.EMPTY', 'Nothing in it anymore.')}</p>
    ) : (
      <ItemTable<MenuItem>
        aria-label={category.name}
        columns={getColumns()}
        checkBox="none"
        items={dishes}
        onItemClick={(dish) => editDish(menu, dish)}
        actionMenus={[{ items: [editAction(), deleteAction()] }]}
        onActionMenuItemClick={(dish, action) =>
          action === 'delete' ? void removeDish(menu, dish) : editDish(menu, dish)
        }
      />
    )}
  </PageSection>
)

const getColumns = () => [
  {
    name: 'thumbnail',
    template: ({ item: { photo } }: { item: MenuItem }) => (
      <Thumbnail size={48} imageSrc={imagePreview(photo?.contentId, 'image-thumb')} kind="image" />
    ),
  },
  {
    name: 'name',
    width: '3fr',
    template: ({ item: { name, price } }: { item: MenuItem }) => (
      <ListItem size="cell" title={name} subtitle={price && price.amount > 0 ? writePrice(price) : undefined} />
    ),
  },
  {
    name: 'isInStock',
    template: ({ item: { isInStock = true } }: { item: MenuItem }) =>
      !isInStock && <Badge tone="warn">{t('SERVICES.DISH.SOLD_OUT', 'Sold out')}</Badge>,
  },
]

const renameCategory = (category: MenuCategory) =>
  modalService.ask({
    component: 'renameModal',
    resolve: {
      model: {
        name: category.name,
        options: {
          title: t('SERVICES.CATEGORY.RENAME', 'Rename category'),
          callback: async (name) => ancillaryApiService.editCategory({ ...category, name }),
        },
      },
    },
  })

const removeCategory = ({ id, name }: MenuCategory) =>
  askToRemove({
    name,
    consequence: t('SERVICES.CATEGORY.DELETE_TEXT', 'There is nothing in it.'),
    remove: () => ancillaryApiService.deleteCategory([id]),
  })

/** On other menus it stays. */
const removeDish = (menu: ServiceMenu, dish: MenuItem) => {
  const withoutThis = ({ menuIds = [] }: MenuItem) => menuIds.filter((id) => id !== menu.id)
  return askToRemove({
    name: dish.name,
    consequence:
      withoutThis(dish).length > 0
        ? t('SERVICES.DISH.TAKE_OFF', 'It stays on the other menus that have it.')
        : t('SERVICES.DISH.DELETE_TEXT', 'Nobody will be able to order it anymore.'),
    remove: () =>
      editNewest(dishesOf(menu.serviceId), dish, (current) => {
        const menuIds = withoutThis(current)
        return { menuIds, isInStock: menuIds.length > 0 && current.isInStock !== false }
      }),
  })
}
