/*
 * Looks after what can be ordered at a workplace, from services, menus, categories and dishes to
 * the orders themselves. The four collections share one rule for who may change them, and a dish
 * names its service, category and menus by their ids. Dishes asked for by menu or by service go
 * through `pageByCategory`, which cuts the page by single dishes before it groups them. An order
 * takes its prices from the dishes and, if it belongs to a checkpoint, is tied to that as well.
 */
import type * as stored from './workplace-service'
import type { CategoryItems, MenuItem, ServiceOrder, StatusSummary } from '~/data/workplace-services/workplace-service'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { collection } from '../core/collection'
import { choose, pageOf, type Choice } from '../core/lists'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, type Call } from '../core/service'
import { newRecord } from '../core/table'
import { keepUpload } from '../library/keep-upload'
import { answerCheckpoint } from '../reservations/checkpoint-answers'
import { findSentFile } from '../workspaces/workspace'

/** Whoever administers a place looks after what can be ordered there. */
const mayChange = (_: unknown, { me }: Call) =>
  hasRight(me, 'services.rw') || me.rights.some((right) => right.startsWith('networks.'))

const services = collection('workplaceServices', {
  show: ({ id, name, status }: stored.WorkplaceService) => ({ id, name, status }),
  mayChange,
  settable: ['name', 'status'],
  // Only these two are taken from what was sent; everything else comes from `newRecord`.
  create: ({ name = '', status = 'Active' }) => ({ ...newRecord(), name, status }),
})

const menus = collection('serviceMenus', {
  show: ({ id, name, status, serviceId, preparationTime }: stored.ServiceMenu) => ({
    id,
    name,
    status,
    serviceId,
    preparationTime,
  }),
  mayChange,
  settable: ['name', 'status', 'serviceId', 'preparationTime'],
  create: ({ name = '', serviceId = '', status = 'Active', preparationTime = 0 }) => ({
    ...newRecord(),
    name,
    serviceId,
    status,
    preparationTime,
  }),
})

const categories = collection('menuCategories', {
  show: ({ id, name, serviceId }: stored.MenuCategory) => ({ id, name, serviceId }),
  mayChange,
  settable: ['name', 'serviceId'],
  create: ({ name = '', serviceId = '' }) => ({ ...newRecord(), name, serviceId }),
})

/**
 * Stands apart because the route by menu uses it too, outside the collection. One menu in common
 * is enough: a dish on a and b is found by asking for b or c.
 */
const itemFilters: Choice<stored.MenuItem>['filters'] = {
  menuId: ({ menuIds }, ids) => menuIds.some((id) => ids.includes(id)),
}

const items = collection('menuItems', {
  show: (item: stored.MenuItem): stored.MenuItem & MenuItem => item,
  filters: itemFilters,
  mayChange,
  settable: ['name', 'serviceId', 'categoryId', 'menuIds', 'price', 'isInStock'],
  // A new dish has no photo, costs nothing and is in stock, unless something else was sent.
  create: (sent) => ({
    ...newRecord(),
    name: '',
    serviceId: '',
    categoryId: '',
    menuIds: [],
    price: { amount: 0, currency: 'GBP' },
    photo: null,
    isInStock: true,
    ...sent,
  }),
})

export const service = defineService({
  collections: { '/services': services, '/menus': menus, '/categories': categories, '/menuitems': items },
  operations: {
    'GET /services/summary/status': ({ data }) => countByStatus(data.workplaceServices.all()),
    'GET /menus/summary/status': ({ data, query }) =>
      countByStatus(data.serviceMenus.all().filter(({ serviceId }) => serviceId === query.serviceid)),

    // A menu comes by category, and what several menus have as a plain list.
    'GET /menuitems/menus': (call) =>
      call.query.menuid
        ? pageByCategory(choose(call.data.menuItems.all(), call, { filters: itemFilters }), call)
        : items.page(call),
    'GET /menuitems/categories': (call) => {
      // Without `categoryids` there is no choice, and every category of the service passes. With
      // "a,b" only dishes of a and b do.
      const chosen = call.query.categoryids?.split(',')
      const dishes = call.data.menuItems
        .all()
        .filter(
          ({ serviceId, categoryId }) => serviceId === call.query.serviceid && (chosen?.includes(categoryId) ?? true),
        )
        // Neither what menu they are on, nor whether there are any left.
        .map((item) => ({ ...item, menuIds: undefined, isInStock: undefined }))
      return pageByCategory(dishes, call)
    },
    'PATCH /menuitems/:id/content': (call) => {
      // A photo that is found among the sent files is kept first, and what `keepUpload` gives back
      // is stored. Anything else is stored as the text that came.
      const photo = String(call.body<{ photo: unknown }>().photo)
      return setPhoto({ contentId: findSentFile(photo, call.data) ? keepUpload(photo, call) : photo }, call)
    },
    'DELETE /menuitems/:id/content': (call) => setPhoto(null, call),

    'POST /orders': (call) => {
      const { data, me, body } = call
      const sent = body<Omit<ServiceOrder, 'id'>>()
      // Comes before the order is added, so if the answer is refused with an error, no order is
      // left behind.
      if (sent.checkpointId)
        answerCheckpoint(sent.checkpointId, { status: ReservationEnums.CheckpointStatus.Pass }, call)
      // Each costs what the menu says now.
      const items = sent.items.map((item) => ({ ...item, price: data.menuItems.find(item.id)?.price }))
      // Record details, orderer and status follow `sent`, so nobody orders in another's name or
      // picks the first status.
      const order = data.serviceOrders.add({ ...sent, items, ...newRecord(), orderedBy: me.id, status: 'Received' })
      // Only now is there an id to which the checkpoint can point.
      if (sent.checkpointId) data.checkpoints.change(sent.checkpointId, { orderId: order.id })
      return order
    },
    'GET /orders/:id': ({ data, me, params }) => {
      const order = data.serviceOrders.get(params.id)
      if (order.orderedBy !== me.id && !hasRight(me, 'services.rw')) throw new Refusal(403)
      return order
    },
  },
})

/** A page ends after so many dishes, and the last category goes on with the next. */
function pageByCategory(dishes: MenuItem[], call: Call) {
  const categories = call.data.menuCategories.all()
  // Dishes are lined up by category before the page is cut, so that each category stays together.
  // One whose category isn't in the table drops out.
  const inOrder = categories.flatMap(({ id }) => dishes.filter(({ categoryId }) => categoryId === id))
  // What was asked has been answered; here only the place in the list counts.
  const { limit = '999', start = '0' } = call.query
  const page = pageOf(inOrder, { ...call, query: { limit, start } })
  // With 3 soups, 4 mains and a limit of 5, the first page has 3 soups and 2 mains, and the one
  // from 5 on has the other 2 mains. `includes` compares the objects themselves, so `pageOf` has
  // to hand out the same ones it was given.
  const itemsOf = (category: string) =>
    inOrder.filter((dish) => dish.categoryId === category && page.items?.includes(dish))
  // Size and the like still count dishes, though `items` now holds categories. Those without a
  // dish on this page are left out.
  return {
    ...page,
    items: categories
      .map(({ id, name }): CategoryItems => ({ categoryName: name, menuItems: itemsOf(id) }))
      .filter(({ menuItems }) => menuItems.length > 0),
  }
}

/**
 * Two records with `Active` and one with `Closed` give 2 and 1. A status that no record has is
 * missing from the answer instead of being 0.
 */
function countByStatus(records: { status: string }[]): StatusSummary {
  const summary: StatusSummary = {}
  for (const { status } of records) summary[status] = (summary[status] ?? 0) + 1
  return summary
}

/**
 * Both routes for the photo end here and change the table directly, past the collection, so the
 * right is asked for again. Null takes the photo away.
 */
function setPhoto(photo: stored.MenuItem['photo'], call: Call<'/:id'>) {
  if (!mayChange(undefined, call)) throw new Refusal(403)
  return call.data.menuItems.change(call.params.id, { photo })
}
