import { beforeEach, expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import type { MenuItem, ServiceMenu, WorkplaceService } from '~instance/workplace-services/workplace-service'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { ancillaryApiService as services } from './ancillary-api-service'

const service = (name: string): WorkplaceService => ({ ...newRecord(), name, status: 'Active' })
const harbourKitchen = service('Harbour kitchen')
const kitchen = harbourKitchen.id
const menu = (name: string, preparationTime: number): ServiceMenu => ({
  ...newRecord(),
  name,
  serviceId: kitchen,
  status: 'Active',
  preparationTime,
})
const breakfast = menu('Breakfast', 60)
const lunch = menu('Lunch buffet', 180)

const category = (name: string) => ({ ...newRecord(), name, serviceId: kitchen })
const food = category('Food')
const drinks = category('Drinks')
const item = (name: string, { id } = food, menuIds = [lunch.id]): MenuItem => ({
  ...newRecord(),
  name,
  serviceId: kitchen,
  categoryId: id,
  menuIds,
  price: { amount: 3, currency: 'GBP' },
  photo: null,
  isInStock: true,
})
const menuItems = [
  item('Porridge with plums', food, [breakfast.id]),
  item('Three broths'),
  item('Apple cake'),
  item('Coffee', drinks, [breakfast.id]),
  { ...item('Elderflower water', drinks), isInStock: false },
]

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({
    workplaceServices: [harbourKitchen, service('Stage and sound')],
    serviceMenus: [breakfast, lunch, menu('Cake and coffee', 30)],
    menuCategories: [food, drinks],
    menuItems,
    people: [jonas],
    as: maya,
  })
})

const names = (items: { name: string }[]) => items.map(({ name }) => name)

test('lists what a service offers, by menu and by category', async () => {
  const criteria = { serviceId: kitchen, keywords: 'lunch', limit: 10 }
  const { items: menus } = await services.getMenus(criteria)
  expect(menus).toMatchObject([{ name: 'Lunch buffet', preparationTime: 180 }])
  // A later search with the same record must not keep this one's filters.
  expect(criteria).toEqual({ serviceId: kitchen, keywords: 'lunch', limit: 10 })

  const menuId = menus[0]?.id
  expect(names(await services.getAllMenuItems({ menuId, isInStock: true }))).toEqual(['Three broths', 'Apple cake'])
  expect(names(await services.getAllMenuItems({ menuId, isInStock: false }))).toContain('Elderflower water')
  expect(await services.getAllMenuItems({ serviceId: kitchen })).toHaveLength(menuItems.length)
  const { items: categories } = await services.getMenuItemByCategories({ serviceId: kitchen })
  expect(categories.map((category) => [category.categoryName, category.menuItems?.length])).toEqual([
    ['Food', 3],
    ['Drinks', 2],
  ])
  expect(await services.getMenusSummary(kitchen)).toEqual({ Active: 3 })
})

test('reads a long menu by category to its end, each dish once', async () => {
  const dishes = Array.from({ length: 230 }, (_, index) => item(`Dish ${index}`, index % 3 ? food : drinks))
  dishes.forEach((dish) => instance.data.menuItems.add(dish))
  const all = await services.getAllMenuItems({ menuId: lunch.id })
  expect(all).toHaveLength(dishes.length + 3)
  expect(new Set(all.map(({ id }) => id)).size).toBe(all.length)
  const groups = await services.getAllItemsByCategory({ serviceId: kitchen })
  expect(groups.map(({ categoryName, menuItems: inIt }) => [categoryName, inIt.length])).toEqual([
    ['Food', 156],
    ['Drinks', 79],
  ])
})

test('changes services, and sends the same change only once', async () => {
  const [one, other] = await Promise.all([
    services.createService({ name: 'Flowers' }),
    services.createService({ name: 'Flowers' }),
  ])
  expect(one).toEqual(other)
  expect(one).not.toBe(other)
  expect(await services.editService({ ...one, status: 'Inactive' })).toMatchObject({ name: 'Flowers' })
  expect(await services.getServicesSummary()).toEqual({ Active: 2, Inactive: 1 })
  await services.deleteService([one.id])
  expect(names((await services.getServices()).items)).not.toContain('Flowers')
})

test('keeps a photo of an item until it is removed', async () => {
  const [item] = await services.getAllMenuItems({ keywords: 'coffee' })
  await services.uploadMenuItemPhoto(item?.id ?? '', 'content-1')
  expect(await services.getAllMenuItems({ keywords: 'coffee' })).toMatchObject([{ photo: { contentId: 'content-1' } }])
  await services.deleteMenuItemPhoto(item?.id ?? '')
  expect((await services.getAllMenuItems({ keywords: 'coffee' }))[0]).not.toHaveProperty('photo')
})

test('places the same order twice when somebody asks twice, and refuses changes to guests of the kitchen', async () => {
  await instance.signInAs(jonas)
  const order = { items: [{ id: 'coffee', amount: 2 }] }
  const [one, other] = await Promise.all([services.createOrder(order), services.createOrder(order)])
  expect(one.id).not.toBe(other.id)
  expect(await services.getOrder(one.id)).toMatchObject(order)
  await expect(services.deleteService([kitchen])).rejects.toMatchObject({ error: { status: 403 } })
})
