import { expect, test } from 'vitest'
import { mapLayer } from '~instance/maps/layer'
import { box } from '~instance/maps/shapes'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { content } from '~instance/library/content'
import { mapApiService } from '~/data/maps/map-api-service'
import type { PlanPoint, PlanShape } from '~/data/maps/map-item'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, ownAccount } from '~/testing/people'
import { createViewerStore } from '../viewer-store'
import { createViewerWayfinding } from './viewer-wayfinding'

const { ReservationMultiLayerFloor, ReservationPathfinding } = PlatformEnums.Features
const features = { [ReservationMultiLayerFloor.name]: true, [ReservationPathfinding.name]: true }

const drawing = content({ name: 'Plan', picture: 'floor-plan.svg' })
const corridor: PlanPoint[] = [
  [0, 100],
  [400, 100],
]
const geoJSON: PlanShape = { type: 'Feature', geometry: { type: 'MultiLineString', coordinates: [corridor] } }
const path = { id: 'path', settingId: 'path', geoJSON }
const metadata = { floorPlanWidth: 400, floorPlanHeight: 200, scalePixels: 0.05 }

const layer = mapLayer({
  position: 1,
  entrances: { [harbourHouse.id]: { buildingEntranceNodeId: 'spot of Door' } },
})
const services = mapLayer({ position: 2, name: 'Services' })
const [ground, empty, upstairs] = [0, 1, 2].map((number) =>
  floor({
    name: `Floor ${number}`,
    number,
    locationId: harbourHouse.id,
    plans: [
      { id: `plan ${number}`, contentId: drawing.id, metadata, path: number === 1 ? undefined : path },
      { id: `services ${number}`, contentId: drawing.id, metadata, layerId: services.id },
    ],
  }),
)

const on = (floorId: string | undefined, name: string, left: number, verticalNavigationId?: string) =>
  place({
    id: `${name} on ${floorId}`,
    name,
    floorId,
    locationId: harbourHouse.id,
    type: verticalNavigationId ? 'POI' : 'Room',
    verticalNavigationId,
    spots: [{ id: `spot of ${name}`, geoJSON: box(left, 40, 40, 40) }],
  })
const door = on(ground?.id, 'Door', 0)
const birch = on(upstairs?.id, 'Birch', 300)
const places = [door, birch, on(ground?.id, 'Lift', 200, 'LIFT'), on(upstairs?.id, 'Lift', 200, 'LIFT')]

test('the way to a place leads from the entrance over two floors, each with its own part of the line', async () => {
  await startInstance({
    accounts: [{ ...ownAccount, features }],
    contents: [drawing],
    floors: [ground, empty, upstairs].flatMap((one) => one ?? []),
    locations,
    mapLayers: [layer, services],
    places,
    as: jonas,
  })
  await featureService.refreshFeatures()
  const viewer = createViewerStore()
  viewer.configure({ options: { showPathfinder: true } })
  const { pathfinding, loadBuildingPathfinding, followFloor, followLayer } = createViewerWayfinding(viewer)
  const shown = () => [
    viewer.state.selectedFloor?.name,
    viewer.state.walkingPath?.floorId,
    viewer.state.visibleFloorIds,
  ]

  const node = await mapApiService.getEmployeeAppVisiblePoi(birch.id)
  await loadBuildingPathfinding(harbourHouse.id, { id: birch.id, floorId: upstairs?.id, sourceObject: node })
  expect(shown()).toEqual(['Floor 2', undefined, undefined])

  pathfinding.setInitialResource(birch)
  const bothFloors = [ground?.id, upstairs?.id]
  await expect.poll(shown).toEqual(['Floor 0', ground?.id, bothFloors])
  expect(viewer.state.selectedIds).toEqual([door.id, `Lift on ${ground?.id}`])

  const above = viewer.state.floors.find(({ id }) => id === upstairs?.id)
  if (above) await viewer.selectFloor(above)
  followFloor()
  expect(shown()).toEqual(['Floor 2', upstairs?.id, bothFloors])

  await viewer.selectLayerSetting(services.id)
  followLayer(services.id)
  expect(shown()).toEqual(['Floor 2', undefined, undefined])
  expect(pathfinding.state).toMatchObject({ from: null, to: null })
})

test('a place on a layer that its floor hides is said so', async () => {
  await startInstance({
    accounts: [{ ...ownAccount, features }],
    contents: [drawing],
    floors: [ground].flatMap((one) => one ?? []),
    locations,
    mapLayers: [layer],
    places: [door],
    as: jonas,
  })
  await featureService.refreshFeatures()
  const viewer = createViewerStore()
  const { loadBuildingPathfinding } = createViewerWayfinding(viewer)
  const hidden = { id: door.id, floorId: ground?.id, sourceObject: { layerId: 'hidden', layerSettingId: 'hidden' } }
  await expect(loadBuildingPathfinding(harbourHouse.id, hidden)).rejects.toThrow('Error loading floor.')
  expect(viewer.state.trouble?.message).toBe('Error loading floor.')
})
