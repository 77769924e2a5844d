import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test, vi } from 'vitest'
import { box } from '~instance/maps/shapes'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { type MapViewOptions, openMapView } from '~/data/reservations/dialogs/building-map'
import DialogHost from '~/kit/overlays/dialog-host'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import './dialogs'

const ground = floor({
  name: 'Floor 1',
  locationId: harbourHouse.id,
  plans: [{ id: 'plan', metadata: { floorPlanWidth: 400, floorPlanHeight: 300 } }],
})
const kitchen = place({
  name: 'Kitchen',
  type: 'POI',
  subType: 'Kitchen',
  floorId: ground.id,
  locationId: harbourHouse.id,
  spots: [{ id: 'spot', geoJSON: box(10, 10, 100, 80) }],
})
const { MapViewOpened, MapViewClosed } = ConsoleEventEnums.Reservations

afterEach(() => vi.restoreAllMocks())

async function open(options?: MapViewOptions) {
  // jsdom lays nothing out.
  vi.spyOn(Element.prototype, 'clientWidth', 'get').mockReturnValue(400)
  vi.spyOn(Element.prototype, 'clientHeight', 'get').mockReturnValue(300)
  await startInstance({ locations, floors: [ground], places: [kitchen], as: jonas })
  const heard: string[] = []
  const stop = browseReservationUIService.subscribe(({ type }) => void heard.push(type))
  drawWithTexts(<DialogHost />)
  const filters = reservationFiltersHelper.updateFiltersToIncludeNonReservable({
    ...reservationFiltersHelper.getDefaultWorkspaceFilters(),
    location: { id: harbourHouse.id, name: harbourHouse.name },
  })
  const answer = openMapView(filters, options)
  const plan = await screen.findByLabelText('Plan: Floor 1')
  return { user: userEvent.setup(), answer, filters, heard, plan, stop }
}

test.each([
  ['looks only, and closes it', { isViewOnly: true }, 'Close'],
  ['goes on to something else', undefined, 'Escape'],
])('lists hear when somebody opens the plans, %s', async (_, options, way) => {
  const { user, answer, filters, heard, stop } = await open(options)
  expect(heard).toEqual([MapViewOpened])
  if (way === 'Close') await user.click(screen.getByRole('button', { name: 'Close' }))
  else await user.keyboard('{Escape}')
  const left = await answer.catch(() => 'dismissed')
  expect(left).toEqual(way === 'Close' ? { filters, filterCount: 0 } : 'dismissed')
  expect(heard).toEqual([MapViewOpened, MapViewClosed])
  stop()
})

test('an opener may take taps on places itself, and hears all that the plan knows of them', async () => {
  const onResourceClick = vi.fn<NonNullable<MapViewOptions['onResourceClick']>>()
  const { user, filters, stop } = await open({ onResourceClick })
  await user.click(await vi.waitUntil(() => document.querySelector(`[data-item="${kitchen.id}"]`)))
  const place = { id: kitchen.id, name: 'Kitchen', floorName: 'Floor 1', networkName: harbourHouse.name }
  expect(onResourceClick).toHaveBeenCalledWith(
    expect.objectContaining(place),
    expect.objectContaining({ location: filters.location }),
  )
  await user.click(screen.getByRole('button', { name: 'Close' }))
  stop()
})
