import { expect, test } from 'vitest'
import { calendarPassport, type CalendarAccount } from '~instance/calendar-providers/calendar-provider'
import { newRecord } from '~instance/core/table'
import { onDay } from '~instance/core/times'
import { harbourHouse } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'
import { served } from './serve-client'

/** Each knows one room. */
const account = (name: string, roomName: string): CalendarAccount => ({
  ...newRecord(),
  type: name.toLowerCase(),
  appDisplayName: name,
  appAccountName: 'ferry.example',
  syncType: 'Resource',
  buildings: [{ id: name, name: 'Boat shed', city: 'Pellandry', floors: [{ id: `${name}-0`, name: 'Slipway' }] }],
  rooms: [{ id: roomName, name: roomName, email: `${roomName}@ferry.example`, buildingId: name, floorId: `${name}-0` }],
})
const open = openBrowser({
  passports: [account('Almanac', 'Keel'), account('Tidetable', 'Rudder')].map(calendarPassport),
})

test.each<[Size, string, string]>([
  ['phone', 'Almanac', 'Keel'],
  ['desk', 'Tidetable', 'Rudder'],
])('on a %s a calendar is connected, and its room booked here and there', async (size, calendar, room) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Maya', '#!/reservations/resources')
  await page.getByRole('button', { name: 'More', exact: true }).first().click()
  await page.getByRole('menuitem', { name: 'Add Provider' }).click()
  const dialog = page.getByRole('dialog', { name: 'Connect a calendar' })
  const press = (name: string | RegExp) => dialog.getByRole('button', { name }).click()
  await dialog.getByRole(size === 'phone' ? 'button' : 'combobox', { name: /Account/ }).click()
  await page.getByRole('option', { name: calendar }).click()
  await expectUsable(page)

  await press('Next')
  await press(/^Boat shed/)
  await press(/Do not import/)
  await page.getByRole('option', { name: 'Import to an existing location' }).click()
  await press(/Choose a location/)
  const tree = page.getByRole('dialog', { name: 'Which building is it?' })
  await tree.getByRole('treeitem', { name: harbourHouse.name }).click()
  await tree.getByRole('button', { name: 'Choose location' }).click()
  await dialog.getByRole('button', { name: /Import Slipway/ }).waitFor()
  await expectUsable(page)
  await press('Next')
  await dialog.getByText('1 room can be booked here').waitFor()
  await expectUsable(page)
  await press('Next')
  await press('Import')
  await dialog.waitFor({ state: 'detached' })
  // Rooms follow a few seconds later.
  const again = page.getByRole('button', { name: 'Look again' })
  const look = async () => {
    if (await again.isVisible()) await again.click()
    return page.getByText(room, { exact: true }).count()
  }
  await expect.poll(look, { interval: 1000 }).toBe(1)
  expect(complaints).toEqual([])

  const { page: employees } = await open(size)
  const time = `start=${onDay(1, '10:00')}&duration=60`
  await signIn(employees, 'Jonas', `#!/browse/places/workspaces?buildingid=${harbourHouse.id}&${time}`)
  await employees.getByRole('button', { name: 'List', exact: true }).click()
  await employees.getByRole('row', { name: room }).click()
  await employees.getByRole('button', { name: 'Book', exact: true }).click()
  await employees.getByRole('button', { name: `Book ${room}` }).click()
  await employees.getByText(/^Booked for/).waitFor()
  await employees.goto(`${served.client}/demo/calendar`)
  await employees.locator('section p', { hasText: room }).waitFor()
})
