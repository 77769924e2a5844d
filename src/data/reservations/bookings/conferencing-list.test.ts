import { expect, test } from 'vitest'
import { place } from '~instance/places/place'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, ownAccount } from '~/testing/people'
import { browseReservationUIService } from '../browse-reservation-ui-service'

test('meetings are hosted by whoever has an account with the organisation, or keeps the room’s calendar', async () => {
  const provider = { id: 'calendar', type: 'zoom' }
  const attic = place({ name: 'Attic', locationId: harbourHouse.id, provider })
  const reservations = { isConferencingEnabled: true, conferencePassports: [{ id: 'account', type: 'Webex' }] }
  await startInstance({ accounts: [{ ...ownAccount, reservations }], locations, places: [attic], as: jonas })
  await browseReservationUIService.refreshReservationConfiguration()
  const { getConferencingList } = browseReservationUIService
  expect((await getConferencingList([{ id: attic.id }, {}]))?.map(({ value }) => value)).toEqual(['Webex', 'Zoom'])
  expect(getConferencingList([{ id: attic.id }, { id: 'The pub' }])).toBeUndefined()
})
