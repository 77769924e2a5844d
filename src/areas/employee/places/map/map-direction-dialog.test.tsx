import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { mapLayer } from '~instance/maps/layer'
import { box } from '~instance/maps/shapes'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import DialogHost from '~/kit/overlays/dialog-host'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, ownAccount } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import './dialogs'

const { ReservationMultiLayerFloor, ReservationPathfinding } = PlatformEnums.Features
const features = { [ReservationMultiLayerFloor.name]: true, [ReservationPathfinding.name]: true }
const ground = floor({ name: 'Floor 1', locationId: harbourHouse.id, plans: [{ id: 'plan', contentId: 'drawing' }] })
const birch = place({
  name: 'Birch',
  floorId: ground.id,
  locationId: harbourHouse.id,
  spots: [{ id: 'spot', geoJSON: box(10, 10, 100, 80) }],
})

test('who tries again still goes where they wanted', async () => {
  const { network } = await startInstance({
    accounts: [{ ...ownAccount, features }],
    floors: [ground],
    locations,
    mapLayers: [mapLayer({ position: 1 })],
    places: [birch],
    as: jonas,
  })
  await featureService.refreshFeatures()
  network.troubles = [{ request: 'GET /api/v3/reservation/resources', effect: 'fails' }]
  drawWithTexts(<DialogHost />)
  const { id, name, type, floorId } = birch
  reservationSidebarHelper.openPathfinderMapView({ id, name, type, floorId, networkId: harbourHouse.id })
  await screen.findByText('The floors of this building didn’t load.')
  network.troubles = []
  await userEvent.click(screen.getByRole('button', { name: 'Try again' }))
  expect(await screen.findByText('Birch', { selector: 'button' })).toBeTruthy()
})
