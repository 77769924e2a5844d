/*
 * Sets up example calendar accounts, the providers that follow some of them, and a passport for
 * each account. The helpers at the end derive ids from names and positions, and the mappings refer
 * to buildings and floors by exactly these ids. The accounts have to stand above the providers and
 * passports, which read them while the module loads.
 */
import type {
  ProviderMapping,
  ServerProviderBuilding,
} from '~/data/reservations/outside-calendars/reservation-provider'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { fromNow, madeDaysAgo } from '../core/times'
import { harbourHouse, millYard, northCoast } from '../locations/pellandry'
import { firstFloor, groundFloor } from '../places/pellandry-floors'
import { type CalendarAccount, calendarPassport, type CalendarProvider, type CalendarRoom } from './calendar-provider'
import { largeAccount } from './large-account'

/** The old kiln stays where it is. "R&D" moves in soon. */
const almanacAccount: CalendarAccount = {
  id: idOf('account at Almanac'),
  type: 'almanac-rooms',
  appAccountName: 'pellandry.example',
  appDisplayName: 'Almanac',
  syncType: 'Resource',
  buildings: [
    building('mill', 'The mill', 'Pellandry', ['Ground floor', 'Drying floor']),
    building('research', 'R&D', 'Cliff Hythe', ['Laboratory']),
    building('old-kiln', 'Old kiln', 'Pellandry', ['Yard']),
  ],
  // The drying loft is gone there.
  rooms: [
    room('Slip room', 'almanac.example', 'mill', 0, 4),
    room('Carding room', 'almanac.example', 'mill', 0, 10),
    room('Crucible', 'almanac.example', 'research', 0, 6),
    room('Test & taste', 'almanac.example', 'research', 0, 12),
    room('Stokehole', 'almanac.example', 'old-kiln', 0, 3),
  ],
  ...madeDaysAgo(60),
}

/**
 * Its loft becomes "harbour-1", for which the provider further down has no mapping. Only the
 * building and "harbour-0" have one.
 */
const tidetableAccount: CalendarAccount = {
  id: idOf('account at Tidetable'),
  type: 'tidetable',
  appAccountName: 'harbour.pellandry.example',
  appDisplayName: 'Tidetable',
  syncType: 'Resource',
  buildings: [building('harbour', 'The harbour', 'Pellandry', ['Quay level', 'Loft'])],
  rooms: [
    room('Elder', 'tidetable.example', 'harbour', 0, 4),
    room('Lighthouse', 'tidetable.example', 'harbour', 0, 8),
    room('Sandbank', 'tidetable.example', 'harbour', 0, 5),
    room('Gull’s perch', 'tidetable.example', 'harbour', 1, 2),
  ],
  ...madeDaysAgo(30),
}

/** Only bookings come from there, not the rooms themselves. */
const daybookAccount: CalendarAccount = {
  id: idOf('account at Daybook'),
  type: 'daybook',
  appAccountName: 'coast.pellandry.example',
  appDisplayName: 'Daybook',
  syncType: 'Calendar',
  buildings: [
    building('porto', 'Porto', 'Porto', ['Floor 1']),
    building('net-store', 'The net store', 'Cliff Hythe', ['Ground floor']),
    building('mill-yard', 'Mill Yard', 'Pellandry', ['Ground floor']),
    building('harbour-house', 'Harbour House', 'Pellandry', ['Floor 1', 'Floor 2']),
  ],
  rooms: [
    room('Tejo', 'daybook.example', 'porto', 0, 10),
    room('Cork', 'daybook.example', 'net-store', 0, 4),
    room('Kiln room', 'daybook.example', 'mill-yard', 0, 12),
    room('Cedar', 'daybook.example', 'harbour-house', 0, 4),
    room('Birch', 'daybook.example', 'harbour-house', 1, 8),
    room('Alder', 'daybook.example', 'harbour-house', 1, 4),
  ],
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

/** Nobody follows them yet. The first knows the same rooms as the organisation's own, the second others. */
const freeAccounts: CalendarAccount[] = [
  {
    ...almanacAccount,
    id: idOf('second account at Almanac'),
    appAccountName: 'rooms@pellandry.example',
    ...madeDaysAgo(5),
  },
  {
    ...almanacAccount,
    id: idOf('account of the ferry at Almanac'),
    appAccountName: 'ferry.example',
    buildings: [
      building('pier', 'Pier house', 'Pellandry', ['Waiting hall', 'Bridge deck']),
      building('boat-shed', 'Boat shed', 'Cliff Hythe', ['Slipway', 'Sail loft', 'Attic']),
      building('ticket-office', 'Ticket office', 'Pellandry', ['Counter']),
    ],
    rooms: [
      room('Bollard', 'ferry.example', 'pier', 0, 6),
      room('Gangway', 'ferry.example', 'pier', 0, 4),
      room('Wheelhouse', 'ferry.example', 'pier', 1, 12),
      room('Keel', 'ferry.example', 'boat-shed', 0, 8),
      room('Rudder', 'ferry.example', 'boat-shed', 0, 4),
      room('Jib', 'ferry.example', 'boat-shed', 1, 3),
      room('Lost property', 'ferry.example', 'ticket-office', 0, 2),
    ],
    ...madeDaysAgo(2),
  },
  { ...wallPlannerAccount, id: idOf('new account at Wall planner'), appAccountName: 'pellandry.example' },
]

/**
 * The mill goes into a building that exists, while "research" is to be made: there northCoast is
 * the parent, and its floor has no target until the import makes one. "mill-1" and "old-kiln" have
 * no mapping. Since the import is set 15 minutes ahead, the new building isn't there from the
 * start.
 */
export const almanac = providerOf(almanacAccount, {
  mappings: [
    into('Building', 'mill', millYard),
    into('Floor', 'mill-0', groundFloor),
    { ...into('Building', 'research', northCoast), targetOption: 'CreateNewTarget' },
    { ...into('Floor', 'research-0', ''), targetOption: 'CreateNewTarget' },
  ],
  nextResourceSyncAt: fromNow({ minutes: 15 }),
})
/**
 * Floors are joined by id, not by number: the quay level, number 0 in the calendar, lands on
 * firstFloor here.
 */
export const tidetable = providerOf(tidetableAccount, {
  mappings: [into('Building', 'harbour', harbourHouse), into('Floor', 'harbour-0', firstFloor)],
})
/**
 * The list is empty rather than left out, because a provider without one counts as not set up, and
 * importRooms would pass it over.
 */
export const daybook = providerOf(daybookAccount, { mappings: [] })
/**
 * The status given here wins over the "Active" in providerOf, as the details are spread last.
 */
const wallPlanner = providerOf(wallPlannerAccount, { mappings: [], status: 'Inactive' })

/** Passports of one calendar are told apart by a number. */
export const calendarPassports = [
  almanacAccount,
  tidetableAccount,
  daybookAccount,
  wallPlannerAccount,
  ...freeAccounts,
  largeAccount('Atlas', 'everywhere.example'),
].map((account, index, all) => {
  // Counts the accounts of the same type that come earlier. The three of Almanac become "Almanac",
  // "Almanac 2" and "Almanac 3", so a new one belongs after the others if their names are to stay.
  const number = all.slice(0, index).filter(({ type }) => type === account.type).length + 1
  const passport = calendarPassport(account)
  return { ...passport, ...(number > 1 && { name: `${passport.name} ${number}` }) }
})

/**
 * Only these four accounts are followed. The free ones and the large one have passports but no
 * provider, so they can still be chosen.
 */
export const records: Organisation = {
  calendarProviders: [almanac, tidetable, daybook, wallPlanner],
}

/**
 * A floor's id comes from its position: the second floor of "mill" is "mill-1". Changing the order
 * of the names moves rooms and mappings to other floors.
 */
function building(id: string, name: string, city: string, floors: string[]): ServerProviderBuilding {
  return {
    id,
    providerBuildingId: id,
    name,
    city,
    floors: floors.map((floor, number) => ({ id: `${id}-${number}`, name: floor, number })),
  }
}

/**
 * The floor is the position in the building's list, and has to exist there, as nothing checks it.
 * Id and address both come from the name, and the import matches by address, so a renamed room
 * counts as another one.
 */
function room(name: string, host: string, buildingId: string, floor: number, capacity: number): CalendarRoom {
  // Each run of characters other than a to z becomes one hyphen: "Test & taste" gives
  // "test-taste", and "Gull’s perch" gives "gull-s-perch". Names that differ only in digits would
  // get the same id.
  const id = name.toLowerCase().replaceAll(/[^a-z]+/g, '-')
  const floorId = `${buildingId}-${floor}`
  // A screen comes with more than 5 seats: Sandbank with 5 has only a whiteboard, Crucible with 6
  // has both.
  const providerFacilities = capacity > 5 ? ['Screen', 'Whiteboard'] : ['Whiteboard']
  return { id, providerRoomId: id, name, email: `${id}@${host}`, buildingId, floorId, capacity, providerFacilities }
}

function into(
  providerResourceType: ProviderMapping['providerResourceType'],
  providerResourceId: string,
  targetId: string,
): ProviderMapping {
  // An empty targetId becomes undefined, which is how a floor still to be made is written. The
  // option is for an existing target, so whoever wants a new one has to override it, as almanac
  // does.
  return {
    providerResourceId,
    providerResourceType,
    targetId: targetId || undefined,
    targetType: providerResourceType === 'Floor' ? 'Floor' : 'Location',
    targetOption: 'ImportToExistingTarget',
  }
}

/**
 * The id depends on the display name alone, so two accounts of one calendar can't both get a
 * provider this way: their ids would be the same. The events of 43,200 minutes, or 30 days, are
 * synced unless the details say otherwise.
 */
function providerOf(account: CalendarAccount, details: Partial<CalendarProvider>): CalendarProvider {
  const { id, type, syncType, appDisplayName: name, createdAt, updatedAt } = account
  return {
    id: idOf(`provider ${name}`),
    passportId: id,
    name,
    type,
    syncType,
    status: 'Active',
    isEventSynced: true,
    eventSyncDurationInMinutes: 43_200,
    createdAt,
    updatedAt,
    ...details,
  }
}
