import type { Page } from 'playwright-core'
import { beforeAll, bench, describe } from 'vitest'
import { mapLayer, mapZone } from '~instance/maps/layer'
import { box } from '~instance/maps/shapes'
import { location } from '~instance/locations/location'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { top } from '~/testing/people'
import { openBrowser, signIn, type Size } from './browser'

const hangar = location({ name: 'Hangar', type: 'Building', parentId: top.id })
const metadata = { floorPlanWidth: 1200, floorPlanHeight: 700 }
const hall = floor({ name: 'Hall', locationId: hangar.id, plans: [{ id: 'plan of the hall', metadata }] })
const zones = Array.from({ length: 60 }, (_, index) =>
  mapZone({
    name: `Area ${index}`,
    floorId: hall.id,
    geoJSON: box((index % 10) * 120, Math.floor(index / 10) * 110, 118, 108),
  }),
)
const desks = Array.from({ length: 3000 }, (_, index) => {
  const [x, y] = [(index % 60) * 20, Math.floor(index / 60) * 13]
  const zone = zones[Math.floor(y / 110) * 10 + Math.floor(x / 120)]
  const spot = { id: `spot of desk ${index}`, geoJSON: box(x + 2, y + 2, 14, 9), zoneId: zone?.id }
  return place({
    name: `${index}`,
    type: 'Space',
    subType: 'Desk',
    locationId: hangar.id,
    floorId: hall.id,
    spots: [spot],
  })
})

const open = openBrowser({
  locations: [hangar],
  floors: [hall],
  mapLayers: [mapLayer({ position: 1 })],
  mapZones: zones,
  places: desks,
})
let page: Page
let phone: Page

/** With the processor of a slow phone. */
async function openEditor(size: Size): Promise<Page> {
  const { page } = await open(size)
  await signIn(page, 'Maya', `#!/locations/${hangar.id}/floor/${hall.id}`)
  await page.getByRole('application', { name: 'Plan of Hall' }).waitFor()
  const browser = await page.context().newCDPSession(page)
  await browser.send('Emulation.setCPUThrottlingRate', { rate: 6 })
  return page
}

const waitForPicture = (page: Page) =>
  page.evaluate(() => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve))))

beforeAll(async () => {
  page = await openEditor('desk')
  phone = await openEditor('phone')
}, 120_000)

// Thousands of places and sixty zones, on a slow phone's processor.
describe.each([
  { menu: 'Places', row: '7' },
  { menu: 'Zones', row: 'Area 3' },
])('a letter in a name among $menu', ({ menu, row }) => {
  let isOpen = false
  bench(
    'until it is seen',
    async () => {
      await page.keyboard.press('x')
      await waitForPicture(page)
    },
    {
      iterations: 10,
      time: 0,
      warmupIterations: 0,
      warmupTime: 0,
      async setup() {
        if (isOpen) return
        isOpen = true
        await page.getByRole('tab', { name: menu }).click()
        if (menu === 'Places') await page.getByRole('treeitem', { name: /^Desk/ }).getByRole('button').click()
        await page.getByRole('treeitem', { name: row, exact: true }).click()
        await page.getByLabel('Name', { exact: true }).click()
      },
    },
  )
})

bench(
  'a new desk among them, until it is seen',
  async () => {
    await phone.keyboard.press('Enter')
    await waitForPicture(phone)
  },
  {
    iterations: 10,
    time: 0,
    warmupIterations: 0,
    warmupTime: 0,
    async setup() {
      if (await phone.getByRole('button', { name: 'Stop drawing' }).isVisible()) return
      await phone.getByRole('button', { name: 'Add place' }).click()
      await phone.getByRole('menuitem', { name: 'Desk', exact: true }).click()
      await phone.getByRole('button', { name: 'Stop drawing' }).waitFor()
      await phone.getByRole('application', { name: 'Plan of Hall' }).focus()
    },
  },
)
