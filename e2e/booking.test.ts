import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { location } from '~instance/locations/location'
import { place } from '~instance/places/place'
import { harbourHouse, ownAccount, top } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const jaipur = location({ name: 'Jaipur workshop', parentId: top.id, timeZone: 'Asia/Kolkata' })
const room = (name: string, locationId = harbourHouse.id) => place({ name, locationId })
const open = openBrowser({
  accounts: [{ ...ownAccount, reservations: { isRecurrenceEventEnabled: true } }],
  locations: [jaipur],
  places: [room('Hazel'), room('Rowan'), room('Elder'), room('Willow'), room('Block room', jaipur.id)],
})
const bookingPage = '#!/samplelayouts/booking'
const tomorrow = new Date(Date.now() + 86_400_000).toISOString().slice(0, 10)
const bookingsOf = (page: Page) => page.getByRole('region', { name: 'Your reservations' })

async function choose(page: Page, name: string) {
  await page.getByRole('region', { name: 'Places' }).getByText(name, { exact: true }).click()
  await page.getByRole('button', { name: `Book ${name}` }).waitFor()
}

test.each<[Size, string]>([
  ['phone', 'Hazel'],
  ['desk', 'Rowan'],
])('on a %s an employee books a room with a colleague, and finds it on the home page', async (size, name) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Jonas', bookingPage)
  await page.getByRole('region', { name: 'Places' }).getByText(name, { exact: true }).waitFor()
  await expectUsable(page)
  await choose(page, name)
  if (size === 'phone') await page.getByRole('button', { name: /Who is coming/ }).click()
  await page.getByRole('combobox', { name: size === 'phone' ? 'Add people' : 'Who is coming' }).fill('hannah')
  await page.getByRole('option', { name: /Hannah Vogt/ }).click()
  await page.getByText('1 in person, 0 online').waitFor()
  await expectUsable(page)
  await page.getByRole('button', { name: `Book ${name}` }).click()
  await bookingsOf(page).getByText(name, { exact: true }).waitFor()

  await page.goto(`${page.url().split('#')[0]}#!/browse/home`)
  await page.getByText(name, { exact: true }).first().waitFor()
  expect(complaints).toEqual([])
})

test('whoever comes second is told so, keeps what they entered, and sees the room as taken', async () => {
  const [first, second] = [await open('desk'), await open('desk')]
  const later = `${bookingPage}?buildingid=${harbourHouse.id}&start=${tomorrow}T10:00:00.000Z&duration=60`
  await signIn(first.page, 'Jonas', later)
  await signIn(second.page, 'Maya', later)
  for (const { page } of [first, second]) await choose(page, 'Elder')
  await second.page.getByRole('combobox', { name: 'Who is coming' }).fill('aylin')
  await second.page.getByRole('option', { name: /Aylin Demir/ }).click()

  await first.page.getByRole('button', { name: 'Book Elder' }).click()
  await bookingsOf(first.page).getByText('Elder', { exact: true }).waitFor()
  await second.page.getByRole('button', { name: 'Book Elder' }).click()
  await second.page.getByText(/The resource is unavailable/).waitFor()
  await second.page.getByRole('region', { name: 'Elder' }).getByText('Taken').waitFor()
  await second.page.getByText('Aylin Demir').waitFor()
  expect(await second.page.getByRole('button', { name: 'Book Elder' }).isDisabled()).toBe(true)
})

test('nine in the morning is meant where the room is, and once that is gone, another time is offered', async () => {
  const { page, complaints } = await open('desk')
  // 9:00 in Jaipur.
  await signIn(page, 'Jonas', `${bookingPage}?buildingid=${jaipur.id}&start=${tomorrow}T03:30:00.000Z&duration=60`)
  await choose(page, 'Block room')
  await page.getByText(/9:00 AM - 10:00 AM · \(GMT \+5:30\)/).waitFor()
  await page.getByRole('button', { name: 'Book Block room' }).click()
  await bookingsOf(page)
    .getByText(/9:00 AM - 10:00 AM · \(GMT \+5:30\)/)
    .waitFor()
  await page.getByText('Nothing is free at that time.').waitFor()
  await page.getByRole('button', { name: /Block room, .* 10:00 AM/ }).click()
  await page.getByText('Nothing is free at that time.').waitFor({ state: 'detached' })
  expect(complaints).toEqual([])
})
