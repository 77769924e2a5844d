import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { location } from '~instance/locations/location'
import { homepage } from '~instance/theme/homepage'
import { widget } from '~instance/theme/homepage-widget'
import { themeService } from '~/data/theme/theme-service'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, locations, maya, top } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '~/kit/dialogs'
import '../../dashboard/routes'
import '../dialogs'
import '../routes'

registerRoutes(definedRoutes)
beforeEach(() => {
  pretendDesk()
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(900)
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(900)
})

const oldTown = location({ name: 'Old Town', parentId: top.id })
const ofAll = homepage({
  locationId: top.id,
  layout: {
    columns: [{ isPrimary: true }, {}],
    widgets: [widget('Welcome', { message: 'Hello' }), { ...widget('AppLinks', {}), columnIndex: 1 }],
  },
  brand: { primaryColor: '#2f6f7f' },
})

async function open(as = maya) {
  const instance = await startInstance({ as, locations: [...locations, oldTown], homepages: [ofAll] })
  await act(() => routerService.navigate('dashboard'))
  await act(() => routerService.navigate('appconfig.homepages'))
  drawScreens()
  await screen.findByRole('row', { name: /Pellandry/ })
  return instance
}
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }))

test('whoever comes with a link to the page of others only looks at it', async () => {
  await open(hannah)
  await act(() => routerService.navigate('appconfig.homepages', { locationThemeId: ofAll.id }))
  expect(await screen.findByText(/Others look after this place/)).toBeTruthy()
  expect(screen.queryByRole('button', { name: 'Save' })).toBeNull()
  await userEvent.click(screen.getAllByRole('button', { name: 'Close' }).at(-1)!)
  await waitFor(() => expect(routerService.getParameter('locationThemeId')).toBe(''))
})

test('a new home page begins with what people there see, and they see changes once they are saved', async () => {
  const { data } = await open()
  const before = await themeService.getHomepagePreview(oldTown.id)
  await press('New home page')
  await userEvent.click(await screen.findByRole('treeitem', { name: /Old Town/ }))
  await press('Create')
  const editor = await screen.findByRole('dialog', { name: /Home page/ })
  const created = data.homepages.all().find(({ locationId }) => locationId === oldTown.id)
  expect(await themeService.getHomepagePreview(oldTown.id)).toMatchObject({
    id: created?.id,
    brand: { primaryColor: before?.brand?.primaryColor },
    layout: { widgets: before?.layout.widgets.map(({ type, columnIndex }) => ({ type, columnIndex })) },
  })

  await userEvent.click(within(editor).getByText('Welcome'))
  await userEvent.type(await screen.findByRole('textbox', { name: 'Greeting' }), ' there')
  const greeting = () => data.homepages.get(created?.id).layout.widgets[0]?.config.data
  expect(greeting()).toMatchObject({ message: 'Hello' })
  await press('Save')
  await waitFor(() => expect(greeting()).toMatchObject({ message: 'Hello there' }))
  await userEvent.click(within(editor).getAllByRole('button', { name: 'Close' }).at(-1)!)
  await waitFor(() => expect(routerService.getParameter('locationThemeId')).toBe(''))
})

test('a link opens the editor, which asks before widgets go with their column', async () => {
  const { data } = await open()
  await act(() => routerService.navigate('appconfig.homepages', { locationThemeId: ofAll.id }))
  // Whoever comes back from a widget is where it stands.
  await userEvent.click(await screen.findByRole('tab', { name: 'My Workplace' }))
  await press('Apps')
  await press('All parts of the page')
  await waitFor(() => expect(document.activeElement?.textContent).toBe('Apps'))

  await press(/Layout/)
  await userEvent.click(await screen.findByRole('button', { name: /Columns/ }))
  await userEvent.click(await screen.findByRole('option', { name: 'One' }))
  expect(await screen.findByText(/no place anymore for Apps/)).toBeTruthy()
  await press('Move')
  await press('Save')
  await waitFor(() =>
    expect(data.homepages.get(ofAll.id).layout.widgets.map(({ columnIndex }) => columnIndex)).toEqual([0, 0]),
  )
  expect(data.homepages.get(ofAll.id).layout.columns).toHaveLength(1)
})

test('whoever leaves a widget with a name that nobody knows is led back to it, or the page would show all posts', async () => {
  const shown = { ...ofAll, layout: { columns: [{ isPrimary: true }], widgets: [widget('FeaturedPosts', {})] } }
  await startInstance({ as: maya, locations, homepages: [shown] })
  await act(() => routerService.navigate('appconfig.homepages', { locationThemeId: shown.id }))
  drawScreens()
  await press('Featured')
  const field = await screen.findByRole('combobox', { name: 'Only from these' })
  await userEvent.type(field, 'Nonsense{Tab}')
  await screen.findByRole('button', { name: 'Remove Nonsense' })
  await press('All parts of the page')
  expect(document.activeElement).toBe(field)

  await press('Remove Nonsense')
  await press('All parts of the page')
  await waitFor(() => expect(field.isConnected).toBe(false))
})
