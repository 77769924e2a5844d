import { act, fireEvent, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Organisation } from '~instance/core/data'
import { location } from '~instance/locations/location'
import { HomepageEnums } from '~/platform/enums/homepage-enums'
import { themeService } from '~/data/theme/theme-service'
import { classicHome } from '~/parts/home-page/classic-home'
import type { HomeWidgetProps } from '~/parts/home-page/widget-contract'
import { homeWidgets } from '~/parts/home-page/widgets'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { hannah, locations, millYard, ownAccount, top } from '~/testing/people'
import { person } from '~instance/people/person'
import { homepage } from '~instance/theme/homepage'
import { widget } from '~instance/theme/homepage-widget'
import { drawWithTexts } from '~/testing/texts'
import BrowseHomeCustomized from './browse-home-customized'
import { createHomeStore } from './home-store'

const oldTown = location({ name: 'Old Town', parentId: top.id })
const widgets = [widget('Welcome', {}), widget('UpcomingReservations', {}), widget('RecentPosts', { filter: {} })]
const organisation: Organisation = {
  locations: [...locations, oldTown],
  homepages: [homepage({ locationId: millYard.id, widgets })],
}
const remote = person({ firstName: 'Noor', lastName: 'de Wit', homeNetworkId: oldTown.id })
const withoutMail = person({ firstName: 'Sam', lastName: 'Hill', homeNetworkId: oldTown.id, email: '' })

function Kind({ widget }: HomeWidgetProps) {
  return <p data-testid="kind">{widget.type}</p>
}

beforeEach(() => {
  for (const type of Object.values(HomepageEnums.WidgetType)) {
    Object.assign(homeWidgets, { [type]: () => Promise.resolve({ default: Kind }) })
  }
})
afterEach(() => {
  vi.restoreAllMocks()
  classicHome.load = undefined
})

const showsKinds = (...kinds: string[]) =>
  expect.poll(() => screen.queryAllByTestId('kind').map(({ textContent }) => textContent)).toEqual(kinds)

test('people see the home page of their location, or the built-in one, without what they can’t use', async () => {
  const { signInAs } = await startInstance({ ...organisation, people: [hannah, remote, withoutMail], as: hannah })
  const first = drawWithTexts(<BrowseHomeCustomized />)
  await showsKinds('Welcome', 'UpcomingReservations', 'RecentPosts')
  first.unmount()

  const news = ['Welcome', 'FeaturedPosts', 'QuickShare', 'RecentPosts']
  for (const [someone, ...workplace] of [
    [remote, 'HomeLocation', 'UpcomingReservations', 'AppLinks'],
    [withoutMail, 'HomeLocation', 'AppLinks'],
  ] as const) {
    await signInAs(someone)
    const { unmount } = drawWithTexts(<BrowseHomeCustomized />)
    await showsKinds(...news)
    await userEvent.click(screen.getByRole('tab', { name: 'My Workplace' }))
    await showsKinds(...news, ...workplace)
    unmount()
  }
})

test('a home page that doesn’t load says so and is offered again', async () => {
  const { network } = await startInstance({ ...organisation, as: hannah })
  network.troubles.push({ request: 'theme/homepages/me', effect: 'fails' })
  drawWithTexts(<BrowseHomeCustomized />)
  const again = await screen.findByRole('button', { name: 'Try again' })
  network.troubles.pop()
  await userEvent.click(again)
  await showsKinds('Welcome', 'UpcomingReservations', 'RecentPosts')
})

test('on a phone people pull the page down to load it again; what was there stays when that fails', async () => {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('iPhone')
  const { data, network } = await startInstance({ ...organisation, as: hannah })
  const read = vi.spyOn(themeService, 'getHomepageMe')
  drawWithTexts(<BrowseHomeCustomized />)
  const [greeting] = await screen.findAllByTestId('kind')
  // A page that is known already shows before it is read again.
  await expect.poll(() => read.mock.calls.length).toBe(1)
  read.mockClear()
  const pull = (x: number, y: number) =>
    act(async () => {
      fireEvent.touchStart(greeting!, { touches: [{ clientX: 0, clientY: 0 }] })
      fireEvent.touchMove(greeting!, { touches: [{ clientX: x, clientY: y }] })
      fireEvent.touchEnd(greeting!)
    })

  await pull(200, 150)
  await pull(0, 40)
  expect(read).not.toHaveBeenCalled()

  network.troubles.push({ request: 'theme/homepages/me', effect: 'is done, but its answer is lost' })
  await pull(0, 200)
  await expect.poll(() => document.querySelector('[data-refreshing]')).toBeNull()
  await showsKinds('Welcome', 'UpcomingReservations', 'RecentPosts')
  expect(toasts).toHaveLength(1)

  network.troubles.pop()
  window.dispatchEvent(new Event('online'))
  await expect.poll(() => toasts.length).toBe(0)
  data.homepages.all().forEach(({ id }) => data.homepages.remove(id))
  await pull(0, 200)
  await screen.findByText('FeaturedPosts')
})

test('an older server has the classic home', async () => {
  classicHome.load = () => Promise.resolve({ default: () => <p>As it always was</p> })
  const { data } = await startInstance({ ...organisation, as: hannah })
  data.accounts.change(ownAccount.id, { hasOlderTheme: true })
  drawWithTexts(<BrowseHomeCustomized />)
  await screen.findByText('As it always was')
})

test('the dice deal all widgets out to up to three columns, none of them empty', async () => {
  await startInstance({ ...organisation, as: remote })
  const { home, load, randomize } = createHomeStore()
  await load()
  const kinds = () => home.columns.flatMap(({ widgets }) => widgets.map(({ type }) => type)).toSorted()
  const before = kinds()
  randomize()
  await expect.poll(() => home.isShuffling).toBe(false)
  expect(kinds()).toEqual(before)
  expect([1, 2, 3]).toContain(home.columns.length)
  expect(home.columns.every(({ widgets }) => widgets.length > 0)).toBe(true)
  expect(['Activity', 'My Workplace']).toContain(home.columns[0]?.name)
  expect(home.diceAngle % 360).toBe({ 1: 0, 2: 105, 3: 234 }[home.columns.length])
})
