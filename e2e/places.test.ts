import { expect, test } from 'vitest'
import { box } from '~instance/maps/shapes'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { harbourHouse } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const [third, fourth] = [3, 4].map((number) =>
  floor({
    name: `Floor ${number}`,
    number,
    locationId: harbourHouse.id,
    plans: [{ id: `plan ${number}`, metadata: { floorPlanWidth: 400, floorPlanHeight: 300 } }],
  }),
)
const desk = (name: string, floorId = '') =>
  place({
    name,
    floorId,
    type: 'Space',
    subType: 'Desk',
    capacity: 1,
    locationId: harbourHouse.id,
    spots: [{ id: `spot of ${name}`, geoJSON: box(100, 100, 200, 100) }],
  })
const open = openBrowser({
  floors: [third, fourth].filter((one) => one !== undefined),
  places: [desk('Desk 3.01', third?.id), desk('Desk 4.01', fourth?.id)],
})

test.each<[Size, string]>([
  ['phone', 'Desk 3.01'],
  ['desk', 'Desk 4.01'],
])('on a %s an employee finds a free desk on the plan and in the list, and takes it', async (size, name) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Jonas', '#!/browse/places')
  await page.getByRole('heading', { name: 'Harbour House' }).waitFor()
  await expectUsable(page)

  await page.getByRole('tab', { name: 'Rooms and desks' }).click()
  // The page before also names the house.
  await page.getByText('Buildings that you used lately').waitFor()
  await page.getByRole('heading', { name: 'Harbour House' }).click()
  await page.getByRole('button', { name: 'Floor 4' }).click()
  await page.getByText('4.01').first().waitFor()
  await expectUsable(page)

  await page.getByRole('button', { name: /^Today|^Tomorrow/ }).click()
  await page.getByRole('button', { name: /For how long/ }).click()
  await page.getByRole('option', { name: '2 hours', exact: true }).click()
  await page.keyboard.press('Escape')
  await page.getByRole('button', { name: 'List' }).click()
  const found = page.getByRole('row', { name })
  await found.getByText('Free').waitFor()
  await expectUsable(page)

  await found.click()
  await page.getByRole('button', { name: 'Book', exact: true }).click()
  await page.getByRole('button', { name: `Book ${name}` }).click()
  // Shortly before it begins, it waits for somebody to come.
  await found.getByText(/Taken|Booked/).waitFor()

  await page.reload()
  await page.getByRole('button', { name: 'Harbour House' }).waitFor()
  await page.getByRole('button', { name: /2 hours|2h/ }).waitFor()
  expect(complaints).toEqual([])
})
