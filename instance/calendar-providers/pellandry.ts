import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import type { CalendarAccount, CalendarProvider } from './calendar-provider'

const almanac: CalendarAccount = {
  id: idOf('account at Almanac'),
  type: 'almanac-rooms',
  appAccountName: 'pellandry.example',
  appDisplayName: 'Almanac',
  syncType: 'Resource',
  buildings: [{ id: 'mill', name: 'The mill', city: 'Pellandry', resourceCount: 2, floors: [] }],
  rooms: ['Slip room', 'Drying loft'].map((name) => ({
    id: name.toLowerCase(),
    name,
    email: `${name.toLowerCase().replace(' ', '-')}@almanac.example`,
    building: 'The mill',
    capacity: 4,
    providerFacilities: ['Whiteboard'],
  })),
  ...madeDaysAgo(60),
}

const provider: CalendarProvider = {
  id: idOf('provider Almanac'),
  passportId: almanac.id,
  name: almanac.appDisplayName,
  type: almanac.type,
  syncType: almanac.syncType,
  status: 'Active',
  ...madeDaysAgo(60),
}

export const records: Organisation = { calendarAccounts: [almanac], calendarProviders: [provider] }
