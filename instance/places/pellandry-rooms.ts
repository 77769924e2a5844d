/*
 * Makes the list of rooms from a few small builders. other() gives a place with its id, floor,
 * building and spot, room() turns that into a meeting room, and broughtBy() and calendarAt() add
 * what ties it to a calendar provider. Whatever is spread or written later in an entry replaces
 * what came before, so room() stands first. The building is looked up while the list is made,
 * which needs the floors to be loaded by then.
 */
import type { PlanShape } from '~/data/maps/map-item'
import { newAccount } from '../accounts/pellandry'
import type { CalendarProvider } from '../calendar-providers/calendar-provider'
import { almanac, daybook, tidetable } from '../calendar-providers/pellandry'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { inHouse } from '../maps/pellandry-plans'
import * as floors from './pellandry-floors'
import { inHalyard } from './pellandry-limits'
import * as rules from './pellandry-rules'
import { type Place, providerOf } from './place'

/**
 * These ids repeat the text that other() makes from a name, so birch is the id of room('Birch',
 * …). Renaming a room means changing both, or the constant points at nothing. Rooms without a
 * constant, such as Elder, have their id all the same.
 */
export const birch = idOf('place Birch')
export const alder = idOf('place Alder')
export const hazel = idOf('place Hazel')
export const rowan = idOf('place Rowan')
export const willow = idOf('place Willow')
/**
 * Its room isn't written out by name: the list makes “Call 1” from index 0.
 */
export const call1 = idOf('place Call 1')
export const nutshell = idOf('place Nutshell')
export const cedar = idOf('place Cedar')
export const bigTable = idOf('place Big table')
export const garden = idOf('place Garden')
export const canal = idOf('place Canal')
export const kilnRoom = idOf('place Kiln room')
export const glazeRoom = idOf('place Glaze room')
export const slipRoom = idOf('place Slip room')
export const wheelRoom = idOf('place Wheel room')

/**
 * workshopFloor isn't taken out here, and the list reads it from floors directly.
 */
const { attic, firstFloor, groundFloor, loft, netFloor, portoFloor, secondFloor, shopFloor, topFloor } = floors

/** Where most floors have their rooms. */
const [left, middle, right] = [inHouse(14, 14, 206, 150), inHouse(228, 14, 250, 150), inHouse(486, 14, 170, 150)]

/**
 * One object shared by all rooms that have a screen. Changing it in place would change it for each
 * of them, and the same goes for the two below.
 */
const screen = { type: 'Screen' }
const whiteboard = { type: 'Whiteboard' }
const camera = { type: 'Camera' }

/**
 * A room given no shape has no spots, as with Lighthouse or Garden. The phone booths come from one
 * small map: 184, 256 and 328 give Call 1, Call 2 and Call 3, which differ only in name, id and
 * position. Their subType has to follow the spread, or 'MeetingRoom' would stay.
 */
export const rooms: Place[] = [
  {
    ...room('Birch', secondFloor, 8, middle),
    ...calendarAt(daybook, 'Birch', 'birch@daybook.example'),
    description: '<p>The long table, and the good screen.</p>',
    facilities: [screen, whiteboard, camera],
    reservationRules: [rules.coffeeOnDemand],
  },
  {
    ...room('Alder', secondFloor, 4, left),
    facilities: [screen],
    ...calendarAt(daybook, 'Alder', 'alder@daybook.example'),
  },
  { ...room('Willow', secondFloor, 4, right), reservationRules: [rules.scanToComeAndGo] },
  ...[184, 256, 328].map((y, index) => ({
    ...room(`Call ${index + 1}`, secondFloor, 1, inHouse(812, y, 114, 64)),
    subType: 'PhoneBooth',
  })),
  room('Crow’s nest', topFloor, 6, inHouse(600, 194, 184, 180)),
  { ...room('Hazel', firstFloor, 4, left), facilities: [screen, camera], reservationRules: [rules.mayaApproves] },
  {
    ...room('Rowan', firstFloor, 8, middle),
    facilities: [screen, whiteboard],
    reservationRules: [rules.twoHours, rules.lunchIn('Rowan')],
  },
  {
    ...room('Elder', firstFloor, 4, right),
    facilities: [whiteboard],
    reservationRules: [rules.weekdaysOnly],
    ...broughtBy(tidetable, 'elder@tidetable.example', 'SyncError'),
  },
  {
    ...room('Lighthouse', firstFloor, 8),
    facilities: [screen],
    ...broughtBy(tidetable, 'lighthouse@tidetable.example'),
  },
  { ...room('Sandbank', firstFloor, 5), ...broughtBy(tidetable, 'sandbank@tidetable.example') },
  {
    ...room('Cedar', firstFloor, 4),
    facilities: [screen],
    reservationRules: [rules.lunchIn('Cedar')],
    ...calendarAt(daybook, 'Cedar', 'cedar@daybook.example'),
  },
  // Several groups sit there at the same time.
  { ...room('Big table', firstFloor, 16), reservationRules: [rules.lunchIn('Big table')] },
  {
    ...room('Nutshell', firstFloor, 1, inHouse(812, 184, 114, 64)),
    subType: 'PhoneBooth',
    reservationRules: [rules.comeOrLoseIt],
  },

  {
    ...room('Kiln room', groundFloor, 12, middle),
    ...calendarAt(daybook, 'Kiln room', 'kiln-room@daybook.example'),
    subType: 'TrainingRoom',
    reservationRules: [
      rules.whatToWear,
      rules.keepTheLog,
      rules.whatIsFired,
      rules.lunchWhileItHeats,
      rules.visitorsKeepBack,
    ],
  },
  { ...room('Clay studio', groundFloor, 8), description: '<p>Six wheels, and a long table for slabs.</p>' },
  room('Garden', groundFloor, 12),
  room('Canal', groundFloor, 6),
  { ...room('Glaze room', groundFloor, 6, left), reservationRules: [rules.guestsMayBook] },
  {
    ...room('Slip room', groundFloor, 4, right),
    ...broughtBy(almanac, 'slip-room@almanac.example', 'Disconnected'),
    isDeclinedElsewhere: true,
  },
  { ...room('Carding room', groundFloor, 10), ...broughtBy(almanac, 'carding-room@almanac.example') },
  // Came from there with its bookings, and is gone there now.
  { ...room('Drying loft', groundFloor, 4), ...broughtBy(almanac, 'drying-loft@almanac.example', 'Deleted') },

  room('Loft', attic, 6),
  { ...room('Tejo', portoFloor, 10), ...calendarAt(daybook, 'Tejo', 'tejo@daybook.example') },
  { ...room('Halyard', loft, 8, middle), reservationRules: inHalyard },
  { ...room('Cork', netFloor, 4), ...calendarAt(daybook, 'Cork', 'cork@daybook.example') },
  room('Block room', floors.workshopFloor, 8, middle),
  room('Indigo', floors.workshopFloor, 4, left),
  { ...room('Wheel room', shopFloor, 3, middle), accountId: newAccount.id },
]

/** The provider manages it: its bookings are kept there, and it goes when its building does. */
function broughtBy({ id, type }: CalendarProvider, resourceEmailAddress: string, status?: string): Partial<Place> {
  // Only the provider's id and type are copied, not the whole record. Without a status the key is
  // still there, as undefined.
  return { isExternal: true, provider: { id, type }, providerResource: { resourceEmailAddress, status } }
}

/** Where the provider keeps its calendar. */
function calendarAt({ id, type }: CalendarProvider, name: string, email: string): Partial<Place> {
  // “Kiln room” becomes “kiln-room”. replaceAll matters for names with more than one space.
  const room = name.toLowerCase().replaceAll(' ', '-')
  const calendarResource = { id: room, name, email, calendarProviderId: id, calendarProviderType: type }
  // The place keeps the calendar itself, and beside it whatever providerOf reads from the same
  // object, so the two can't name different providers.
  return { calendarResource, ...providerOf(calendarResource) }
}

/**
 * Builds on other() and overrides it: type, subType and capacity replace 'POI', the empty text and
 * 0. Without a shape the room is still in the list, but has no spot on a plan.
 */
function room(name: string, floorId: string | undefined, capacity: number, geoJSON?: PlanShape): Place {
  return { ...other(name, floorId, geoJSON), type: 'Room', subType: 'MeetingRoom', capacity, picture: 'room.svg' }
}

/** What nobody books, on the floor's own plan unless it lies on other layers. */
export function other(
  name: string,
  floorId?: string,
  geoJSON?: PlanShape,
  layerIds: (string | undefined)[] = [undefined],
): Place {
  // Only the name goes into the id, not the floor. Two places of the same name would share an id
  // even in different buildings, so names have to be unique among all that are made here.
  const id = idOf(`place ${name}`)
  // Without a floor, or with one that isn't in the list, the location is an empty text. The
  // default list of layers holds a single undefined, which gives one spot whose id ends with the
  // place's id. Each named layer adds its own id to that text, so the spots of one place stay
  // apart.
  return {
    id,
    name,
    type: 'POI',
    subType: '',
    locationId: floors.floors.find((floor) => floor.id === floorId)?.locationId ?? '',
    floorId,
    capacity: 0,
    description: '',
    ...(geoJSON && {
      spots: layerIds.map((layerId) => ({ id: idOf(`spot of ${id}${layerId ?? ''}`), layerId, geoJSON })),
    }),
    ...madeDaysAgo(900),
  }
}
