import { expect, test } from 'vitest'
import { broadcast } from '~instance/broadcasts/broadcast'
import { newRecord } from '~instance/core/table'
import { launch } from '~instance/launches/launch'
import { place } from '~instance/places/place'
import { resourceLink } from '~instance/places/resource-link'
import { visit } from '~instance/visitors/visit'
import { visitor } from '~instance/visitors/visitor'
import { harbourHouse, jonas } from '~/testing/people'
import { expectUsable, openBrowser, type Size } from './browser'
import { served } from './serve-client'

const sizes = ['phone', 'desk'] as const satisfies Size[]
const guests = sizes.map((size) => visitor({ firstName: 'Ann', lastName: size, email: `${size}@larkfield.example` }))
const visits = guests.map(({ id }) => visit({ hostId: jonas.id, resourceId: harbourHouse.id, visitorIds: [id] }))
const booths = sizes.map((size) =>
  place({
    name: `Booth for a ${size}`,
    locationId: harbourHouse.id,
    reservationRules: [
      { id: size, name: 'Guests', category: 'Constraint', type: 'AllowGuestAccess', value: { passcode: 'KILN' } },
    ],
  }),
)
const doors = booths.map(({ id }) => resourceLink({ resourceId: id }))
const drills = sizes.map((size) => broadcast({ title: `Drill on a ${size}` }, { run: undefined }))
const company = { id: 'company', order: 0, displayName: 'Company', type: 'TextBox', target: 'Visitor' }
const links = sizes.map((size, index) =>
  launch(size, {
    type: 'visitormanagement',
    action: 'crossLaunchVisitorPreRegistration',
    visitorId: guests[index]?.id,
    invitationEventId: visits[index]?.id,
  }),
)
const open = openBrowser({
  launches: links,
  visitors: guests,
  visits,
  places: booths,
  resourceLinks: doors,
  broadcasts: drills,
  visitorFields: [{ ...newRecord(), ...company, isRequired: true }],
})

test.each(sizes)(
  'on a %s, a visitor accepts and tells what is missing, and has the code for the door',
  async (size) => {
    const { page, complaints, close } = await open(size)
    await page.goto(`${served.client}/console/?authorizationCode=${size}&integrationType=visitormanagement`)
    await page.getByRole('button', { name: 'Accept invitation' }).waitFor()
    await expectUsable(page)
    await page.getByRole('button', { name: 'Accept invitation' }).click()
    await page.getByRole('button', { name: 'Complete my details' }).click()
    await page.getByRole('textbox', { name: /Company/ }).fill('Larkfield Market')
    await expectUsable(page)

    await page.goBack()
    await page.getByRole('button', { name: 'Continue editing' }).click()
    await page.getByRole('button', { name: 'Save my details' }).click()
    await page.getByRole('img', { name: 'Your code for the reception' }).waitFor()
    await expectUsable(page)
    expect(complaints).toEqual([])
    await close()
  },
)

test.each(sizes)('on a %s, a guest books the room at whose door they stand, and starts a broadcast', async (size) => {
  const { page, complaints, close } = await open(size)
  const index = sizes.indexOf(size)
  await page.goto(`${served.client}/app/door.aspx?code=${doors[index]?.id}`)
  await page.getByRole('link', { name: 'I’m a guest' }).click()
  await page.getByRole('textbox', { name: 'Passcode' }).fill('kiln')
  await expectUsable(page)
  await page.keyboard.press('Enter')
  await page.getByRole('radio', { name: '45 mins' }).click()
  await expectUsable(page)
  await page.getByRole('button', { name: /^Book Booth/ }).click()
  await page.getByRole('heading', { name: /is yours until/ }).waitFor()
  await expectUsable(page)

  const address = `#!/guests/broadcast/activation?id=${drills[index]?.id}&command=activate`
  await page.goto(`${served.client}/console/${address}`)
  await page.getByRole('button', { name: 'Deactivate broadcast' }).waitFor()
  await expectUsable(page)
  expect(complaints).toEqual([])
  await close()
})
