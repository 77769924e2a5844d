import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { content } from '~instance/library/content'
import { mapLayer } from '~instance/maps/layer'
import { box } from '~instance/maps/shapes'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { homepage } from '~instance/theme/homepage'
import { widget } from '~instance/theme/homepage-widget'
import type { PlanPoint } from '~/data/maps/map-item'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { harbourHouse, ownAccount } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const { ReservationMultiLayerFloor, ReservationPathfinding } = PlatformEnums.Features
const drawing = content({ name: 'Plan of a floor', picture: 'floor-plan.svg' })
const corridor: PlanPoint[] = [
  [100, 600],
  [1000, 600],
]
const [ground, upstairs] = [1, 2].map((number) =>
  floor({
    name: `Floor ${number}`,
    number,
    locationId: harbourHouse.id,
    plans: [
      {
        id: `plan ${number}`,
        contentId: drawing.id,
        metadata: { floorPlanWidth: 1128, floorPlanHeight: 744, scalePixels: 0.04 },
        path: {
          id: `path ${number}`,
          settingId: `path ${number}`,
          geoJSON: { type: 'Feature', geometry: { type: 'MultiLineString', coordinates: [corridor] } },
        },
      },
    ],
  }),
)
if (!ground || !upstairs) throw new Error('No floors')

const on = ({ id: floorId }: typeof ground, name: string, left: number, top: number, verticalNavigationId?: string) =>
  place({
    id: `${name} on ${floorId}`,
    name,
    floorId,
    verticalNavigationId,
    locationId: harbourHouse.id,
    type: 'POI',
    subType: verticalNavigationId ? 'Elevator' : 'Kitchen',
    spots: [{ id: `spot of ${name}`, geoJSON: box(left, top, 160, 100) }],
  })
const kitchen = on(upstairs, 'Kitchen', 200, 480)

const open = openBrowser({
  accounts: [
    { ...ownAccount, features: { [ReservationMultiLayerFloor.name]: true, [ReservationPathfinding.name]: true } },
  ],
  contents: [drawing],
  floors: [ground, upstairs],
  homepages: [homepage({ locationId: harbourHouse.id, widgets: [widget('Map', {})] })],
  mapLayers: [mapLayer({ position: 1, entrances: { [harbourHouse.id]: { buildingEntranceNodeId: 'spot of Door' } } })],
  places: [
    on(ground, 'Door', 100, 620),
    on(ground, 'Lift', 800, 480, 'LIFT'),
    on(upstairs, 'Lift', 800, 480, 'LIFT'),
    kitchen,
    // Further from the corridor than a door is.
    on(upstairs, 'Attic', 900, 0),
  ],
})

async function chooseDestination(page: Page, size: Size, name: string): Promise<void> {
  const isPhone = size === 'phone'
  if (isPhone) await page.getByRole('button', { name: 'To Kitchen' }).click()
  await page.getByRole('combobox', { name: isPhone ? 'Where do you want to go?' : 'To' }).fill(name)
  await page.getByRole('option', { name }).click()
}

test.each<Size>(['phone', 'desk'])('on a %s the plan shows the way to a kitchen on another floor', async (size) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Jonas')
  await page.getByRole('button', { name: /^Open the map/ }).click()
  const shape = page.locator(`[data-item="${kitchen.id}"]`)
  await shape.waitFor()
  await expectUsable(page)
  await shape.click()
  await page.getByRole('button', { name: 'Show the way' }).click()

  await page.getByText('Floor 1: walk to “Lift”').waitFor()
  await expectUsable(page)
  await page.getByRole('button', { name: 'Go on: Floor 2' }).click()
  await page.getByText('Floor 2: from “Lift” to “Kitchen”').waitFor()

  await chooseDestination(page, size, 'Attic')
  await page.getByText('The plan shows no way from Door to Attic.').waitFor()
  expect(complaints).toEqual([])
})
