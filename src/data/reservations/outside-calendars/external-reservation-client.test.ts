import { expect, test } from 'vitest'
import type { CalendarProvider } from '~instance/calendar-providers/calendar-provider'
import { meetingElsewhere } from '~instance/calendar/meeting'
import { newRecord } from '~instance/core/table'
import { fromNow } from '~instance/core/times'
import { place } from '~instance/places/place'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations } from '~/testing/people'
import { externalReservationClient } from './external-reservation-client'
import { providerClient } from './provider-client'

const almanac: CalendarProvider = {
  ...newRecord(),
  passportId: 'account',
  name: 'Almanac',
  type: 'almanac',
  syncType: 'Resource',
  status: 'Active',
  isEventSynced: true,
}
const birch = place({
  name: 'Birch',
  locationId: harbourHouse.id,
  provider: { id: almanac.id, type: almanac.type },
  providerCalendar: { calendarId: 'birch@almanac.example' },
})

test('how people come to a draft is kept, and its booking has them so once it’s sent', async () => {
  const { data } = await startInstance({ locations, places: [birch], calendarProviders: [almanac], as: jonas })
  const soon = [fromNow({ minutes: 60 }), fromNow({ minutes: 120 })] as const
  const meeting = meetingElsewhere('Glazes', 'birch@almanac.example', soon, jonas.email)
  const store = (attendees: object[]) =>
    externalReservationClient.patchExternalReservation({ iCalUId: meeting.id, attendees })
  const elif = { email: 'elif@kiln.example', firstName: 'Elif', lastName: 'Sarı' }
  await store([{ email: jonas.email.toUpperCase() }, { ...elif, externalType: 'Visitor' }])
  const kept = await store([{ email: jonas.email, attendanceType: 'Virtual' }, { email: 'ELIF@kiln.example' }])
  expect(kept.attendees?.[1]?.attendee).toMatchObject({ firstName: 'Elif', externalType: 'Visitor' })

  data.calendarMeetings.add({ ...meeting, people: [{ name: 'Elif', email: elif.email }] })
  const { items } = await providerClient.getProviderEvents({
    limit: 1,
    filters: [{ key: 'ProviderEventCommonId', value: meeting.id }],
  })
  expect(items[0]?.attendees).toMatchObject([
    { userId: jonas.id, attendanceType: 'Virtual' },
    { firstName: 'Elif', externalType: 'Visitor' },
  ])
})
