import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Homepage, WidgetType } from '~/data/theme/homepage'
import { buildColumns } from './columns'
import { BrowseHomeLayoutMultiColumn } from './home-layout'
import './reference-widget'
import { type HomeWidgetProps, hideWidget } from './widget-contract'
import { homeWidgets } from './widgets'

const known = { ...homeWidgets }
let isBroken = true

beforeEach(() => {
  Object.assign(homeWidgets, {
    Shortcuts: () => import('./reference-widget'),
    Bookmarks: () => Promise.resolve({ default: Nothing }),
    Map: () => Promise.resolve({ default: Broken }),
  })
})
afterEach(() => {
  Object.assign(homeWidgets, { Shortcuts: undefined, Bookmarks: undefined, Map: undefined }, known)
  vi.restoreAllMocks()
})

function Nothing(properties: HomeWidgetProps) {
  return (
    <button
      onClick={() => {
        properties.onLoad()
        hideWidget(properties)
      }}
    >
      Look for bookmarks
    </button>
  )
}

function Broken({ size }: HomeWidgetProps) {
  if (isBroken) throw new Error('No floor')
  return <p>A {size} map</p>
}

const placed = (type: WidgetType, columnIndex: number) =>
  ({ type, columnIndex, config: {} }) as unknown as Homepage['layout']['widgets'][number]

const homepage: Homepage = {
  id: 'H',
  locationId: 'L',
  metadata: { columnCount: 2, widgetCount: 4, sublocationCount: 0 },
  menu: { maxPrimaryItems: 6 },
  layout: {
    columns: [{ isPrimary: true }, { name: 'In the house', variations: [{ languageKey: 'en', name: 'Inside' }] }],
    widgets: [placed('Shortcuts', 0), placed('Map', 0), placed('Bookmarks', 1), placed('Shortcuts', 7)],
  },
}

test('on a phone columns open by tabs; one that turns out empty leaves, and a broken widget only hurts itself', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  render(<BrowseHomeLayoutMultiColumn columns={buildColumns(homepage)} homepage={homepage} />)
  expect(screen.getAllByRole('tab').map(({ textContent }) => textContent)).toEqual(['Activity', 'Inside'])
  await screen.findByRole('heading', { name: 'Shortcuts' })

  expect(log).toHaveBeenCalled()
  isBroken = false
  await userEvent.click(await screen.findByRole('button', { name: 'Try again' }))
  await screen.findByText('A mobile map')

  // Its widgets load only now.
  expect(screen.queryByText('Look for bookmarks')).toBeNull()
  await userEvent.click(screen.getByRole('tab', { name: 'Inside' }))
  await userEvent.click(await screen.findByText('Look for bookmarks'))
  expect(screen.queryByRole('tab')).toBeNull()
  expect(screen.getByText('A mobile map').closest('[hidden]')).toBeNull()
})

test('a page that is loaded again has fresh widgets, behind the same tab', async () => {
  const draw = (loadCount: number) => (
    <BrowseHomeLayoutMultiColumn columns={buildColumns(homepage)} homepage={homepage} loadCount={loadCount} />
  )
  const { rerender } = render(draw(1))
  await userEvent.click(screen.getByRole('tab', { name: 'Inside' }))
  const before = await screen.findByText('Look for bookmarks')
  rerender(draw(1))
  expect(before.isConnected).toBe(true)
  rerender(draw(2))
  expect(before.isConnected).toBe(false)
  await screen.findByText('Look for bookmarks')
})

test('what comes late, where nothing was expected, waits until people want to see it', async () => {
  const Notices = ({ onLoad }: HomeWidgetProps) => <button onClick={onLoad}>Notices arrive</button>
  Object.assign(homeWidgets, { BroadcastNotifications: () => Promise.resolve({ default: Notices }) })
  const layout = { columns: [{ isPrimary: true }], widgets: [placed('BroadcastNotifications', 0)] }
  render(<BrowseHomeLayoutMultiColumn columns={buildColumns({ layout })} homepage={{ ...homepage, layout }} />)
  const notices = await screen.findByText('Notices arrive')
  await userEvent.click(notices)
  expect(notices.closest('[data-unseen]')).not.toBeNull()
  await userEvent.click(screen.getByRole('button', { name: 'New: Notifications' }))
  expect(notices.closest('[data-unseen]')).toBeNull()
})
