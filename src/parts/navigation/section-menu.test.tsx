import { act, fireEvent, screen } from '@testing-library/react'
import { beforeAll, expect, test, vi } from 'vitest'
import type { SectionMenuEntry } from '~/data/navigation/section-menu'
import { sectionMenuHelper } from '~/data/navigation/section-menu-helper'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { setLanguage } from '~/platform/texts/texts'
import { drawWithTexts } from '~/testing/texts'
import { countPrimaryEntries } from './fitting-entries'
import { BrowseSectionMenu } from './section-menu'
import { unplaced } from './section-menu.css'

const { Home, Places, People, Reservations, Visitors, Videos } = ConsoleEnums.SectionMenu
const menuItems = [Home, Places, People, Videos, Reservations, Visitors].map((key): SectionMenuEntry =>
  sectionMenuHelper.processItem({
    id: key,
    key,
    name: key,
    type: ConsoleEnums.SectionMenuType.Module,
    variations: [{ languageKey: 'de', name: `${key} (de)` }],
    order: 1,
    rules: [],
    isDisabled: false,
    iconClass: '',
    iconClassFilled: '',
  }),
)

beforeAll(() => {
  const component = async () => ({ default: () => null })
  registerRoutes([
    { name: 'browse', url: '/browse', component },
    // This build has no videos.
    ...['home', 'places', 'people', 'reservations', 'visitors'].map((name) => ({
      name: `browse.${name}`,
      url: `/${name}?id`,
      component,
    })),
  ])
  router.urlService.listen()
})

const shown = () =>
  screen
    .getAllByRole('listitem')
    .filter(({ className }) => className !== unplaced)
    .map(({ textContent }) => textContent)
const current = () => document.querySelector('[aria-current]')?.textContent

test.each([
  ['all fit, but six are the most', 800, 6, 6],
  ['five would fit, and "more" takes the place of one', 550, 6, 4],
  ['not even the first fits', 50, 6, 1],
  ['nothing is laid out', 0, 6, 6],
])('in the bar: %s', (_, room, most, count) => {
  expect(countPrimaryEntries({ room, entries: Array.from({ length: 8 }, () => 100), more: 80 }, most)).toBe(count)
})
test('a long word for "more" takes the place of two, and four entries that fit need none', () => {
  expect(countPrimaryEntries({ room: 450, entries: [100, 100, 100, 100, 100], more: 200 }, 6)).toBe(2)
  expect(countPrimaryEntries({ room: 400, entries: [100, 100, 100, 100], more: 80 }, 6)).toBe(4)
})

test('a phone has three entries and the rest under "more", in the language of the page', async () => {
  const onMenuChange = vi.fn<(entry: SectionMenuEntry) => void>()
  await routerService.navigate('browse.places', { id: '7' })
  drawWithTexts(<BrowseSectionMenu menuItems={menuItems} onMenuChange={onMenuChange} />)
  expect(shown()).toEqual(['Home', 'Places', 'People', 'More'])
  expect(current()).toBe('Places')
  // It leads to the start of the section, not to what people see of it.
  expect(screen.getByRole('link', { name: 'Places' }).getAttribute('href')).toBe('#!/browse/places')

  // A link or the browser's back leads to another section too.
  await act(() => routerService.navigate('browse.home'))
  expect(current()).toBe('Home')
  fireEvent.click(screen.getByRole('button', { name: 'More' }))
  fireEvent.click(await screen.findByRole('menuitemradio', { name: 'Visitors' }))
  await vi.waitFor(() => expect(router.globals.current.name).toBe('browse.visitors'))
  await vi.waitFor(() => expect(current()).toBe('More'))
  expect(onMenuChange.mock.calls.map(([{ key }]) => key)).toEqual([Places, Home, Visitors])

  await act(() => setLanguage('de'))
  expect(shown()[0]).toBe('Home (de)')
  await act(() => setLanguage('en'))
})

test('a preview marks entries and leads nowhere', async () => {
  await routerService.navigate('browse.home')
  drawWithTexts(<BrowseSectionMenu menuItems={menuItems.slice(3)} options={{ blockRedirect: true }} />)
  fireEvent.click(screen.getByRole('button', { name: 'Videos' }))
  expect(current()).toBe('Videos')
  expect(router.globals.current.name).toBe('browse.home')
})
