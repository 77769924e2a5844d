import { expect, test } from 'vitest'
import {
  calendarPassport,
  type CalendarAccount,
  type CalendarProvider,
} from '~instance/calendar-providers/calendar-provider'
import { newRecord } from '~instance/core/table'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { calendarResourceApiService } from './calendar-resource-api-service'

test('finds the calendars elsewhere, and their rooms', async () => {
  const account: CalendarAccount = {
    ...newRecord(),
    type: 'almanac-rooms',
    appAccountName: 'pellandry.example',
    appDisplayName: 'Almanac',
    buildings: [],
    rooms: [
      { id: 'slip', name: 'Slip room', email: 'slip@almanac.example', capacity: 4 },
      { id: 'loft', name: '', email: 'loft@almanac.example' },
    ],
  }
  const provider: CalendarProvider = { ...newRecord(), passportId: account.id, type: account.type, name: 'Almanac' }
  await startInstance({ passports: [calendarPassport(account)], calendarProviders: [provider], as: maya })

  const { items } = await calendarResourceApiService.getCalendarProviders({ start: 0, maxResults: 20, keywords: 'alm' })
  expect(items).toMatchObject([{ id: provider.id, appAccountName: 'pellandry.example', appDisplayName: 'Almanac' }])
  const rooms = await calendarResourceApiService.getCalendarResource(provider.id, { limit: 20 })
  expect(rooms.items.map(({ name, calendarProviderId }) => [name, calendarProviderId])).toEqual([
    ['Slip room', provider.id],
    ['loft@almanac.example', provider.id],
  ])
  const found = await calendarResourceApiService.getCalendarResource(provider.id, { limit: 20, keywords: 'slip' })
  expect(found.items).toMatchObject([{ providerRoomId: 'slip', capacity: 4 }])
})
