import { expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import { launch } from '~instance/launches/launch'
import { place } from '~instance/places/place'
import { harbourHouse, jonas } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'
import { served } from './serve-client'

const provider = { id: 'daybook', type: 'daybook' }
const roomOf = (name: string) =>
  place({ name, locationId: harbourHouse.id, provider, providerCalendar: { calendarId: `${name}@daybook.example` } })
const code = 'book-beside-a-meeting'
const open = openBrowser({
  calendarOwners: [{ ...newRecord(), id: jonas.id, launchId: code }],
  launches: [launch(code, { type: 'outlookplugin', action: 'crossLaunchPluginPlaces' }, jonas.id)],
  calendarProviders: [
    {
      ...newRecord(),
      ...provider,
      passportId: '',
      name: 'Daybook',
      syncType: 'Calendar',
      status: 'Active',
      isEventSynced: true,
    },
  ],
  places: [roomOf('Aspen'), roomOf('Osier')],
})

test.each<[Size, string]>([
  ['phone', 'Aspen'],
  ['desk', 'Osier'],
])('on a %s somebody writes a meeting and books a room beside it', async (size, room) => {
  const { page, complaints } = await open(size)
  await page.goto(`${served.client}/demo/calendar/meeting`)
  const pane = page.frameLocator('#pane')
  await expectUsable(page, pane)
  await pane.getByRole('button', { name: 'Get started' }).click()
  await pane.getByRole('searchbox').fill(room)
  await pane.getByRole('button', { name: new RegExp(`^${room}`) }).click()
  await expectUsable(page, pane)
  await pane.getByRole('button', { name: `Add ${room}` }).click()

  // Whatever the pane does meanwhile, each letter arrives in the calendar.
  const person = page.getByLabel('People')
  await person.fill('maya.okafor@pellandry.example')
  await person.press('Enter')
  await pane.getByRole('button', { name: /^Change how Jonas/ }).click()
  await pane.getByText('Change details').click()
  await pane.getByRole('dialog').waitFor()
  await person.click()
  await person.pressSequentially('elif sarı at norwick', { delay: 50 })
  expect(await person.inputValue()).toBe('elif sarı at norwick')
  await page.locator('#pane').scrollIntoViewIfNeeded()
  await pane.getByRole('button', { name: 'Cancel' }).click()
  await pane.getByText('2 in person').first().waitFor()
  await expectUsable(page, pane)

  await page.getByLabel('Title').fill(`Glazes in ${room}`)
  await page.getByRole('button', { name: 'Send', exact: true }).click()
  await page.getByText(/^Sent/).waitFor()
  // The organisation hears of it a few seconds later.
  await page.waitForTimeout(3500)
  await signIn(page, 'Jonas', '#!/browse/reservations')
  await page.getByText(`Glazes in ${room}`).first().waitFor()
  expect(complaints).toEqual([])
})

test('a stranger who frames the pane learns nothing and changes nothing', async () => {
  const { page } = await open('desk')
  await page.goto(`${served.neighbour}/demo/integration?client=${served.client}&code=${code}`)
  const pane = page.frameLocator('iframe')
  await pane.getByText('This calendar isn’t connected yet').waitFor()
  await page.locator('iframe').evaluate((element: HTMLIFrameElement) => {
    const data = [{ type: 'name', value: 'Nowhere' }]
    element.contentWindow?.postMessage({ message: 'Plugin', eventName: 'OnResourcesChanged', data }, '*')
  })
  await page.waitForTimeout(500)
  expect(await pane.getByText('Nowhere').count()).toBe(0)
  expect(await page.locator('#heard').innerText()).toBe('')
})
