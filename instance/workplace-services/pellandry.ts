/*
 * Sample data for one organisation's room catering and stage help: two services, their menus,
 * categories, items and orders, gathered in `records`. Rows point at one another through idOf on a
 * prefixed name, such as 'menu Breakfast', so a link holds only while both places spell the name
 * alike. The builders at the end fill in what rows of a kind share. They are function
 * declarations, so the constants above can call them while the module loads.
 */
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { jonas } from '../people/pellandry'
import { lunchOrders } from '../reservations/pellandry-calendar'
import { madeDaysAgo } from '../core/times'
import type { WorkplaceService, ServiceMenu, MenuCategory, MenuItem, ServiceOrder } from './workplace-service'

const kitchen = idOf('service Harbour kitchen')
const technicians = idOf('service Stage and sound')

export const workplaceServices: WorkplaceService[] = [
  { id: kitchen, name: 'Harbour kitchen', status: 'Active', ...madeDaysAgo(800) },
  { id: technicians, name: 'Stage and sound', status: 'Active', ...madeDaysAgo(410) },
]

export const serviceMenus: ServiceMenu[] = [
  menu('Breakfast', kitchen, 60),
  menu('Lunch buffet', kitchen, 180),
  // Since they bake themselves. The rules for it still say half an hour.
  menu('Cake and coffee', kitchen, 45),
  menu('Small stage', technicians, 240),
  menu('Microphones', technicians, 20),
]

export const menuCategories: MenuCategory[] = [category('Food', kitchen), category('Drinks', kitchen)]

export const menuItems: MenuItem[] = [
  item('Porridge with plums', 'Food', ['Breakfast'], 3.2),
  item('Three broths', 'Food', ['Lunch buffet'], 7.5, 'lunch.svg'),
  item('Apple cake', 'Food', ['Lunch buffet', 'Cake and coffee'], 2.8, 'cake.svg'),
  item('Coffee', 'Drinks', ['Breakfast', 'Cake and coffee'], 1.5, 'coffee.svg'),
  { ...item('Elderflower water', 'Drinks', ['Lunch buffet'], 1.2), isInStock: false },
]

/**
 * An ordered item repeats the text that item() hands to idOf, 'menu item ' and the name; renaming
 * an item means changing it here too.
 */
export const serviceOrders: ServiceOrder[] = [
  {
    id: idOf('order Glaze meeting'),
    orderedBy: jonas.id,
    items: [
      { id: idOf('menu item Coffee'), name: 'Coffee', amount: 6 },
      { id: idOf('menu item Apple cake'), name: 'Apple cake', amount: 1, instructions: 'In six pieces, please.' },
    ],
    status: 'Received',
    ...madeDaysAgo(1),
  },
  ...lunchOrders,
]

export const records: Organisation = { workplaceServices, serviceMenus, menuCategories, menuItems, serviceOrders }

/**
 * The id comes from the name alone, so two menus need different names even under different
 * services.
 */
function menu(name: string, serviceId: string, preparationTime: number): ServiceMenu {
  return { id: idOf(`menu ${name}`), name, serviceId, status: 'Active', preparationTime, ...madeDaysAgo(200) }
}

function category(name: string, serviceId: string): MenuCategory {
  return { id: idOf(`menu category ${name}`), name, serviceId, ...madeDaysAgo(300) }
}

/**
 * Category and menus are given by name: 'Apple cake' gets the id of 'menu category Food' and two
 * menu ids. Nothing checks that such rows exist. The picture's content has the item's own id, and
 * without a picture the photo is null.
 */
function item(name: string, categoryName: string, menuNames: string[], amount: number, picture?: string): MenuItem {
  const id = idOf(`menu item ${name}`)
  return {
    id,
    picture,
    name,
    serviceId: kitchen,
    categoryId: idOf(`menu category ${categoryName}`),
    menuIds: menuNames.map((menuName) => idOf(`menu ${menuName}`)),
    price: { amount, currency: 'GBP' },
    photo: picture ? { contentId: id } : null,
    isInStock: true,
    ...madeDaysAgo(200),
  }
}
