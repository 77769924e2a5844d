import { act, fireEvent, screen } from '@testing-library/react'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import type { Trouble } from '~instance/core/network'
import { extensionService } from '~/data/extensions/extension-service'
import { browseNavbarService } from '~/data/navigation/navbar-service'
import { sectionMenuHelper } from '~/data/navigation/section-menu-helper'
import { leaveTopLayer } from '~/platform/layers'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import type { StateName } from '~/platform/router/states'
import { sessionService } from '~/platform/session/session-service'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { jonas, ottilie } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { BrowseNavbar } from './navbar'

beforeAll(() => {
  const component = async () => ({ default: () => null })
  const pages = ['home', 'search', 'channels', 'group', 'places', 'visitors', 'page']
  registerRoutes([
    { name: 'browse', url: '/browse', redirectTo: 'browse.home', component },
    ...pages.map((name) => ({ name: `browse.${name}`, url: `/${name}?id&keyword`, component })),
  ])
  router.urlService.listen()
  routerService.trackUrlChange()
})
beforeEach(() => sectionMenuHelper.clearCache())

async function openNavbar(as: typeof jonas, ...troubles: Trouble[]) {
  const { network } = await startInstance({ as })
  await sessionService.refreshUserSession()
  await extensionService.refreshExtensions()
  await routerService.navigate('browse.home')
  network.troubles.push(...troubles)
  drawWithTexts(<BrowseNavbar person={<p>Profile</p>} />)
  return network
}
const open = (state: StateName, parameters = {}) => act(() => routerService.navigate(state, parameters))
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }))

test('on a phone a page that people go back from has the bar to itself', async () => {
  await openNavbar(jonas)
  await screen.findByRole('link', { name: 'Today' })
  expect(screen.queryByRole('button', { name: 'Back' })).toBeNull()

  await open('browse.channels')
  await open('browse.group', { id: 'canteen' })
  act(() => browseNavbarService.setView({ title: 'Canteen' }))
  screen.getByText('Canteen')
  expect(screen.queryByText('Profile')).toBeNull()
  press('Back')
  await screen.findByText('Profile')
  expect(router.globals.current.name).toBe('browse.channels')
})

test('the search opens in the bar, and back closes it before it leaves the page', async () => {
  await openNavbar(jonas)
  press('Search')
  const field = await screen.findByRole('combobox')
  expect(document.activeElement).toBe(field)
  // Its suggestions lie above it.
  act(() => void leaveTopLayer('back'))
  act(() => void leaveTopLayer('back'))
  expect(screen.queryByRole('combobox')).toBeNull()

  // There is nothing to search for here.
  await open('browse.visitors')
  expect(screen.queryByRole('button', { name: 'Search' })).toBeNull()
})

test('an account on an older server has the menubar', async () => {
  await openNavbar(ottilie)
  await screen.findByRole('button', { name: 'More' })
  // What belongs to no entry belongs to home.
  await open('browse.page')
  await vi.waitFor(() => expect(document.querySelector('[aria-current]')?.textContent).toBe('Home'))
})

test('without its menu the bar still leads home, and says what is missing', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const network = await openNavbar(jonas, { request: 'GET /api/v3/theme/users/me/section/menus', effect: 'fails' })
  await vi.waitFor(() => expect(toasts.at(-1)?.message).toBe('Error retrieving the navigation menu'))
  await open('browse.channels')
  press('Pellandry, home')
  await vi.waitFor(() => expect(router.globals.current.name).toBe('browse.home'))
  await vi.waitFor(() => expect(toasts).toHaveLength(1))

  network.troubles = []
  await open('browse.channels')
  await vi.waitFor(() => expect(toasts).toEqual([]))
})
