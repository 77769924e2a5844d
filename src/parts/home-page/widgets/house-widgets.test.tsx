import { render, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import type { ComponentType } from 'react'
import { expect, test, vi } from 'vitest'
import { harbourHouse, millYard } from '~instance/organisation/locations'
import { organisation } from '~instance/organisation/organisation'
import { jonas } from '~instance/organisation/people'
import { secondFloor } from '~instance/organisation/floors'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import type { Homepage, HomepageWidget } from '~/data/theme/homepage'
import { HalcyraTranslationsProvider } from '~/kit/translations'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { startInstance } from '~/testing/instance'
import type { HomeWidgetProps } from '../widget-contract'
import HomeLocationWidget from './home-location-widget'
import MapWidget from './map-widget'
import UpcomingReservationsWidget from './upcoming-reservations-widget'

const nothing = async () => ({ default: () => null })
registerDialogs({ confirmationModal: nothing })

const homepage = (locationId: string): Homepage => ({
  id: 'page',
  locationId,
  metadata: { columnCount: 1, widgetCount: 1, sublocationCount: 0 },
  layout: { columns: [], widgets: [] },
  menu: { maxPrimaryItems: 5 },
})

/** A widget in its place, and what the page hears from it. */
function draw<Type extends 'Map' | 'HomeLocation' | 'UpcomingReservations'>(
  Widget: ComponentType<HomeWidgetProps<Type>>,
  type: Type,
  locationId = harbourHouse,
) {
  const widget = { type, name: type, columnIndex: 0, config: { data: {}, display: { placement: {} } } }
  const heard = { onLoad: vi.fn(), onHide: vi.fn() }
  render(
    <HalcyraTranslationsProvider translate={(text) => text}>
      <Widget widget={widget as HomepageWidget<Type>} size="small" homepage={homepage(locationId)} {...heard} />
    </HalcyraTranslationsProvider>,
  )
  return { user: userEvent.setup(), widget: widget as HomepageWidget<Type>, ...heard }
}

test('bookings that didn’t load come with another try, and one that ends leaves the list', async () => {
  await startInstance({ ...organisation, as: jonas })
  const { fetch } = globalThis
  globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  const { user, onLoad } = draw(UpcomingReservationsWidget, 'UpcomingReservations')
  await screen.findByText(/didn’t load/)
  await waitFor(() => expect(onLoad).toHaveBeenCalled())

  globalThis.fetch = fetch
  await user.click(screen.getByRole('button', { name: 'Try again' }))
  const call = (await screen.findByText('Call with the mill')).closest('li')
  if (!call) throw new Error('The call isn’t in the list.')
  await user.click(within(call).getByRole('button'))
  openDialogs.at(-1)?.props.close(true)
  await waitFor(() => expect(screen.queryByText('Call with the mill')).toBeNull())
  expect(screen.getByText('Kitchen range review')).toBeTruthy()
})

test('people check in with one tap; what is on its way to another calendar waits', async () => {
  await startInstance({ ...organisation, as: jonas })
  const { user } = draw(UpcomingReservationsWidget, 'UpcomingReservations')
  await user.click(await screen.findByRole('button', { name: /^Check in/ }))
  await screen.findByRole('button', { name: /^End: Desk/ })
  const waiting = screen.getByText('Handles, round two').closest('li')
  expect(waiting && within(waiting).queryByRole('button')).toBeNull()
})

test('the map shows the floor where somebody works, once there is a map to open', async () => {
  await startInstance({ ...organisation, as: jonas })
  await userPreferenceHelper.refreshPreferences()
  const early = draw(MapWidget, 'Map')
  await waitFor(() => expect(early.onHide).toHaveBeenCalled())
  expect(early.widget.show).toBe(false)

  registerDialogs({ reservationPlacesMapViewModal: nothing })
  const { user } = draw(MapWidget, 'Map')
  await user.click(await screen.findByRole('button', { name: /Floor 2/ }))
  expect(openDialogs.at(-1)?.props.resolve).toMatchObject({
    filters: { location: { id: harbourHouse }, defaultFloorId: secondFloor, isReservable: 'true,false' },
  })
})

test('the building is the home page’s own', async () => {
  await startInstance({ ...organisation, as: jonas })
  const { onHide } = draw(HomeLocationWidget, 'HomeLocation', millYard)
  await screen.findByText('Mill Yard')
  expect(onHide).not.toHaveBeenCalled()
})
