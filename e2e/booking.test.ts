import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { fromNow, onDay } from '~instance/core/times'
import { location } from '~instance/locations/location'
import { place } from '~instance/places/place'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { harbourHouse, ownAccount, top } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const { ModuleReservationPlacesTimeZone, ReservationMultiResource } = PlatformEnums.Features

const jaipur = location({ name: 'Jaipur workshop', parentId: top.id, timeZone: 'Asia/Kolkata' })
const room = (name: string, locationId = harbourHouse.id) => place({ name, locationId })
const open = openBrowser({
  accounts: [
    {
      ...ownAccount,
      features: { [ReservationMultiResource.name]: true, [ModuleReservationPlacesTimeZone.name]: true },
      reservations: { isRecurrenceEventEnabled: true },
    },
  ],
  locations: [jaipur],
  places: [room('Hazel'), room('Rowan'), room('Elder'), room('Block room', jaipur.id)],
})
const placesIn = (buildingId: string, start: string) =>
  `#!/browse/places/workspaces?buildingid=${buildingId}&start=${start}&duration=60`

async function reserve(page: Page, name: string) {
  await page.getByRole('button', { name: 'List', exact: true }).click()
  await page.getByRole('row', { name }).click()
  await page.getByRole('button', { name: 'Book', exact: true }).click()
  await page.getByRole('button', { name: `Book ${name}` }).waitFor()
}

async function invite(page: Page, size: Size, typed: string, name: string) {
  await page.getByRole('button', { name: 'Add people' }).click()
  await page.getByRole('combobox', { name: size === 'phone' ? 'Add people' : 'Who’s coming' }).fill(typed)
  await page.getByRole('option', { name }).click()
}

test.each<[Size, string]>([
  ['phone', 'Hazel'],
  ['desk', 'Rowan'],
])('on a %s an employee books a room with a colleague, and finds it on the home page', async (size, name) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Jonas', placesIn(harbourHouse.id, onDay(1, '10:00')))
  await reserve(page, name)
  await expectUsable(page)
  await invite(page, size, 'hannah', 'Hannah Vogt')
  await page.getByText('2 in person, 0 online').waitFor()
  await expectUsable(page)
  await page.getByRole('button', { name: `Book ${name}` }).click()
  await page.getByText(`Booked for tomorrow at 10:00 AM: ${name}`).waitFor()
  await page.getByRole('dialog').waitFor({ state: 'detached' })

  await page.goto(`${page.url().split('#')[0]}#!/browse/home`)
  await page.getByText(name, { exact: true }).first().waitFor()
  expect(complaints).toEqual([])
})

test('whoever comes second is told so, and keeps what they entered', async () => {
  const [first, second] = [await open('desk'), await open('desk')]
  await signIn(first.page, 'Jonas', placesIn(harbourHouse.id, onDay(1, '14:00')))
  await signIn(second.page, 'Maya', placesIn(harbourHouse.id, onDay(1, '14:00')))
  for (const { page } of [first, second]) await reserve(page, 'Elder')
  // So far, both read that it is free.
  const answer = second.page.waitForResponse(
    (one) => one.request().postData()?.includes('"numberOfAttendee":2') ?? false,
  )
  await invite(second.page, 'desk', 'aylin', 'Aylin Demir')
  await answer

  await first.page.getByRole('button', { name: 'Book Elder' }).click()
  await first.page.getByText(/Booked for .*: Elder/).waitFor()
  await second.page.getByRole('button', { name: 'Book Elder' }).click()
  await second.page.getByText('Elder can’t be booked then.').waitFor()
  await second.page.getByText('Aylin Demir').waitFor()
  expect(await second.page.getByRole('button', { name: 'Book Elder' }).isDisabled()).toBe(true)
})

test('nine in the morning is meant where the room is', async () => {
  const { page, complaints } = await open('desk')
  const nextDay = fromNow({ days: 1 }).slice(0, 10)
  await signIn(page, 'Jonas', placesIn(jaipur.id, `${nextDay}T03:30:00.000Z`))
  await reserve(page, 'Block room')
  await page.getByRole('button', { name: 'Book Block room' }).click()
  // In the evening here, it is the next day there already.
  await page.getByText(/Booked for (today|tomorrow) at 9:00 AM \(Kolkata\): Block room/).waitFor()
  expect(complaints).toEqual([])
})
