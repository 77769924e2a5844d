import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import type { CalendarAccount, CalendarProvider } from './calendar-provider'

const almanacAccount: CalendarAccount = {
  id: idOf('account at Almanac'),
  type: 'almanac-rooms',
  appAccountName: 'pellandry.example',
  appDisplayName: 'Almanac',
  syncType: 'Resource',
  buildings: [{ id: 'mill', name: 'The mill', city: 'Pellandry', resourceCount: 2, floors: [] }],
  rooms: ['Slip room', 'Drying loft'].map((name) => room(name, 'The mill', 'almanac.example')),
  ...madeDaysAgo(60),
}

const tidetableAccount: CalendarAccount = {
  id: idOf('account at Tidetable'),
  type: 'tidetable',
  appAccountName: 'harbour.pellandry.example',
  appDisplayName: 'Tidetable',
  syncType: 'Resource',
  buildings: [{ id: 'harbour', name: 'The harbour', city: 'Pellandry', resourceCount: 1, floors: [] }],
  rooms: [room('Elder', 'The harbour', 'tidetable.example')],
  ...madeDaysAgo(30),
}

export const almanac = providerOf(almanacAccount)
export const tidetable = providerOf(tidetableAccount)

export const records: Organisation = {
  calendarAccounts: [almanacAccount, tidetableAccount],
  calendarProviders: [almanac, tidetable],
}

function room(name: string, building: string, host: string): CalendarAccount['rooms'][number] {
  return {
    id: name.toLowerCase(),
    name,
    email: `${name.toLowerCase().replace(' ', '-')}@${host}`,
    building,
    capacity: 4,
    providerFacilities: ['Whiteboard'],
  }
}

function providerOf({
  id,
  type,
  syncType,
  appDisplayName: name,
  createdAt,
  updatedAt,
}: CalendarAccount): CalendarProvider {
  const made = { createdAt, updatedAt }
  return { id: idOf(`provider ${name}`), passportId: id, name, type, syncType, status: 'Active', ...made }
}
