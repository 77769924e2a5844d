import { expect, test } from 'vitest'
import { content } from '~instance/library/content'
import { mapLayer } from '~instance/maps/layer'
import { box } from '~instance/maps/shapes'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, ownAccount } from '~/testing/people'
import { planSearch } from './plan-search'
import { createViewerStore } from './viewer-store'

test('nobody hears that no plan shows a place that lies on another layer', async () => {
  const drawing = content({ name: 'Plan', picture: 'floor-plan.svg' })
  const services = mapLayer({ position: 2, name: 'Services' })
  const plan = { contentId: drawing.id, metadata: { floorPlanWidth: 400, floorPlanHeight: 200 } }
  const ground = floor({
    name: 'Ground floor',
    locationId: harbourHouse.id,
    plans: [
      { id: 'plan', ...plan },
      { id: 'plan of services', ...plan, layerId: services.id },
    ],
  })
  const printer = place({
    name: 'Printer',
    floorId: ground.id,
    locationId: harbourHouse.id,
    spots: [{ id: 'spot', geoJSON: box(0, 40, 40, 40), layerId: services.id }],
  })
  await startInstance({
    accounts: [{ ...ownAccount, features: { [PlatformEnums.Features.ReservationMultiLayerFloor.name]: true } }],
    contents: [drawing],
    floors: [ground],
    locations,
    mapLayers: [mapLayer({ position: 1 }), services],
    places: [printer],
    as: jonas,
  })
  await featureService.refreshFeatures()
  const viewer = createViewerStore()
  await viewer.load({ ...reservationFiltersHelper.getDefaultWorkspaceFilters(), location: harbourHouse })
  await planSearch.show(viewer, { ...printer, places: [printer] })
  expect(viewer.state.selectedFloor?.layers).toHaveLength(2)
  expect(toasts).toEqual([])
})
