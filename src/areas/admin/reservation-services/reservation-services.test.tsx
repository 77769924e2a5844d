import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { newRecord } from '~instance/core/table'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, locations } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '~/kit/dialogs'
import '../dashboard/routes'
import './dialogs'
import './routes'
import { menusOf } from './offers'
import { makeOnce } from './saving'

registerRoutes(definedRoutes)
beforeEach(() => {
  pretendDesk()
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(900)
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(900)
})

const kitchen = { ...newRecord(), name: 'Harbour kitchen', status: 'Active' as const }
const menu = (name: string) => ({
  ...newRecord(),
  name,
  serviceId: kitchen.id,
  status: 'Active' as const,
  preparationTime: 60,
})
const [breakfast, lunch] = [menu('Breakfast'), menu('Lunch')]
const drinks = { ...newRecord(), name: 'Drinks', serviceId: kitchen.id }
const coffee = {
  ...newRecord(),
  name: 'Coffee',
  serviceId: kitchen.id,
  categoryId: drinks.id,
  menuIds: [breakfast.id, lunch.id],
  price: { amount: 1.5, currency: 'GBP' },
  photo: null,
  isInStock: true,
}

async function open() {
  const instance = await startInstance({
    as: hannah,
    locations,
    workplaceServices: [kitchen],
    serviceMenus: [breakfast, lunch],
    menuCategories: [drinks],
    menuItems: [coffee],
  })
  await act(() => routerService.navigate('dashboard'))
  await act(() => routerService.navigate('reservationServices.services'))
  drawScreens()
  return instance
}
const press = async (name: string) => userEvent.click((await screen.findAllByRole('button', { name }))[0]!)
const openRow = async (name: RegExp) => userEvent.click(await screen.findByRole('row', { name }))
const choose = async (row: RegExp, entry: string) => {
  await userEvent.click(within(await screen.findByRole('row', { name: row })).getByRole('button', { name: /More/ }))
  await userEvent.click(await screen.findByRole('menuitem', { name: entry }))
}

test('a dish comes in a new category, once, and goes from one menu without leaving the other', async () => {
  const { data, network } = await open()
  await openRow(/Harbour kitchen/)
  await openRow(/Breakfast/)
  await screen.findByRole('row', { name: /Coffee/ })
  await press('Add dish')
  await userEvent.type(await screen.findByRole('textbox', { name: /^Name/ }), 'Porridge')
  await userEvent.type(screen.getByRole('combobox', { name: /^Category/ }), 'Food')
  await userEvent.tab()
  network.troubles = [{ request: 'POST /api/v3/ancillary/menuitems', effect: 'fails' }]
  await press('Save')
  await screen.findByRole('alert')
  network.troubles = []
  await press('Save')
  await screen.findByRole('row', { name: /Porridge/ })
  expect(data.menuCategories.all().map(({ name }) => name)).toEqual(['Drinks', 'Food'])
  expect(data.menuItems.all().at(-1)).toMatchObject({
    name: 'Porridge',
    menuIds: [breakfast.id],
    price: { currency: 'GBP' },
  })

  // While it comes onto another menu, a colleague takes it off this one.
  await openRow(/Porridge/)
  await userEvent.click(await screen.findByRole('checkbox', { name: /Lunch/ }))
  const porridge = data.menuItems.all().at(-1)!
  data.menuItems.change(porridge.id, { menuIds: [] })
  await press('Save')
  await waitFor(() => expect(data.menuItems.get(porridge.id).menuIds).toEqual([lunch.id]))

  // Somebody else has sold the last one since.
  data.menuItems.change(coffee.id, { isInStock: false, price: { amount: 2, currency: 'GBP' } })
  await choose(/Coffee/, 'Delete')
  await screen.findByText('It stays on the other menus that have it.')
  await press('Delete')
  await waitFor(() =>
    expect(data.menuItems.get(coffee.id)).toMatchObject({
      menuIds: [lunch.id],
      isInStock: false,
      price: { amount: 2 },
    }),
  )
  await waitFor(() => expect(screen.queryByRole('row', { name: /Coffee/ })).toBeNull())
})

test('a menu whose answer gets lost is made once, also when people then call it something else', async () => {
  const { data, network } = await open()
  const menus = menusOf(kitchen.id)
  const list = vi.fn(menus.list)
  const namesNow = () => data.serviceMenus.all().map(({ name }) => name)
  network.troubles = [{ request: 'POST /api/v3/ancillary/menus', effect: 'is done, but its answer is lost' }]
  // There is another lunch already.
  await makeOnce(menus)({ name: 'Lunch', serviceId: kitchen.id })
  expect(namesNow()).toEqual(['Breakfast', 'Lunch', 'Lunch'])

  const makeNext = makeOnce({ ...menus, list })
  list.mockImplementationOnce(menus.list)
  list.mockImplementationOnce(() => {
    throw new Error('Nothing answers')
  })
  await expect(makeNext({ name: 'Super', serviceId: kitchen.id })).rejects.toThrow()
  network.troubles = []
  await makeNext({ name: 'Supper', serviceId: kitchen.id })
  expect(namesNow()).toEqual(['Breakfast', 'Lunch', 'Lunch', 'Supper'])
})
