import type { ProviderMapping } from '~/data/reservations/reservation-provider'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { harbourHouse, millYard } from '../locations/pellandry'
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

/** Only bookings come from there, not the rooms themselves. */
const daybookAccount: CalendarAccount = {
  id: idOf('account at Daybook'),
  type: 'daybook',
  appAccountName: 'coast.pellandry.example',
  appDisplayName: 'Daybook',
  syncType: 'Calendar',
  buildings: [],
  rooms: [room('Tejo', 'Porto', 'daybook.example'), room('Cork', 'The net store', 'daybook.example')],
  ...madeDaysAgo(200),
}

/** Was used before the move. */
const wallPlannerAccount: CalendarAccount = {
  id: idOf('account at Wall planner'),
  type: 'wall-planner',
  appAccountName: 'old-town.pellandry.example',
  appDisplayName: 'Wall planner',
  syncType: 'Resource',
  buildings: [],
  rooms: [],
  ...madeDaysAgo(900),
}

const into = (providerResourceId: string, targetId: string): ProviderMapping => ({
  providerResourceId,
  providerResourceType: 'Building',
  targetId,
  targetType: 'Location',
  targetOption: 'ImportToExistingTarget',
})

export const almanac = providerOf(almanacAccount, [into('mill', millYard)])
export const tidetable = providerOf(tidetableAccount, [into('harbour', harbourHouse)])
const daybook = providerOf(daybookAccount, [])
const wallPlanner: CalendarProvider = { ...providerOf(wallPlannerAccount, []), status: 'Inactive' }

export const records: Organisation = {
  calendarAccounts: [almanacAccount, tidetableAccount, daybookAccount, wallPlannerAccount],
  calendarProviders: [almanac, tidetable, daybook, wallPlanner],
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

function providerOf(
  { id, type, syncType, appDisplayName: name, createdAt, updatedAt }: CalendarAccount,
  mappings: ProviderMapping[],
): CalendarProvider {
  const made = { createdAt, updatedAt }
  return { id: idOf(`provider ${name}`), passportId: id, name, type, syncType, status: 'Active', mappings, ...made }
}
