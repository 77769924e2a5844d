/*
 * Builds a tree of location records for two accounts. Pellandry is the root of the first, and
 * Kilnside, whose entries carry the id of newAccount, is the root of the second. Children point to
 * their parent by id, so the constants at the top hold the tree together and are exported for use
 * elsewhere. The rules and properties declared before the list are handed into its entries. At the
 * end the list is joined with the locations of the shops to form the records.
 */
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { newAccount } from '../accounts/pellandry'
import { madeDaysAgo } from '../core/times'
import { inTheLoft, inTheNetStore, onTheCoast } from '../places/pellandry-limits'
import { location, type Location } from './location'
import { locationsOfShops } from './pellandry-shops'

/**
 * The entries below pass a name but no id. A parentId such as pellandryId finds its parent only
 * while location() arrives at the same id as idOf does for "location " and the name, so a new name
 * has to be changed in both places.
 */
export const pellandryId = idOf('location Pellandry')
export const harbourHouse = idOf('location Harbour House')
export const millYard = idOf('location Mill Yard')
export const oldTown = idOf('location Old Town')
export const porto = idOf('location Porto')

/** A region, with a campus in it. */
export const northCoast = idOf('location North Coast')
/**
 * The loft and the net store name this campus as their parent, and the campus names North Coast.
 * The boathouse hangs on North Coast directly, with no campus between.
 */
export const ropewalk = idOf('location Ropewalk')
export const saltAndSail = idOf('location Salt & Sail loft')
export const netStore = idOf('location Net store')
export const boathouse = idOf('location Boathouse')

/** Nobody has moved in yet. Its clocks are half an hour off everybody else's. */
export const jaipurWorkshop = idOf('location Jaipur workshop')

/** Of the new account. */
export const kilnside = idOf('location Kilnside')
export const kilnsideShop = idOf('location Kilnside Shop')

/**
 * Has no value: that the rule is there is what counts. It names rooms and spaces, so other types
 * of resource aren't covered.
 */
const keptWhileBooking: ReservationRule = {
  id: idOf('rule Kept while somebody books'),
  category: ReservationEnums.RuleCategory.Constraint,
  type: ReservationEnums.ConstraintRule.LockResourceWhileReserving,
  resourceTypes: [ReservationEnums.ResourceType.Room, ReservationEnums.ResourceType.Space],
}

/**
 * The type speaks of allowing, so the ban lies in the value: with enabled set to true the same
 * rule would say the opposite.
 */
const noVisitors: ReservationRule = {
  id: idOf('rule No visitors'),
  category: ReservationEnums.RuleCategory.Constraint,
  type: ReservationEnums.ConstraintRule.AllowVisitorReservations,
  value: { enabled: false },
}

/**
 * Its value says isAllowed where the rule on visitor reservations says enabled. The two shapes
 * aren't interchangeable.
 */
const onlyInvited: ReservationRule = {
  id: idOf('rule Only who is invited'),
  category: ReservationEnums.RuleCategory.Constraint,
  type: ReservationEnums.ConstraintRule.AllowVisitorDropIn,
  value: { isAllowed: false },
}

/** What its channels may be. Servers write these words as they like. */
const properties: Location['properties'] = [
  { key: 'channels.public.share', value: 'True' },
  { key: 'channels.signs.basic', value: 'True' },
  { key: 'channels.signs.data', value: 'true' },
]

/**
 * Parents come before their children and are at least as old: North Coast was made 210 days ago,
 * Ropewalk 200 and the loft 190. Keep to that when adding one. The state is mere text for showing;
 * where a location belongs follows from parentId alone.
 */
export const locations: Location[] = [
  location({ name: 'Pellandry', type: 'Default', picture: 'terrace.svg', properties, ...madeDaysAgo(2900) }),
  location({
    name: 'Harbour House',
    parentId: pellandryId,
    picture: 'harbour.svg',
    state: 'Pellandry',
    tint: '#2f7f86',
    capacity: 120,
    reservationRules: [keptWhileBooking],
    properties,
    ...madeDaysAgo(2900),
  }),
  location({
    name: 'Mill Yard',
    parentId: pellandryId,
    state: 'Pellandry',
    picture: 'mill.svg',
    tint: '#c75b41',
    reservationRules: [onlyInvited],
    properties,
    ...madeDaysAgo(140),
  }),
  location({
    name: 'Old Town',
    parentId: pellandryId,
    state: 'Pellandry',
    picture: 'old-town.svg',
    ...madeDaysAgo(1800),
  }),
  location({ name: 'Porto', parentId: pellandryId, country: 'Portugal', picture: 'city.svg', ...madeDaysAgo(700) }),
  location({
    name: 'Jaipur workshop',
    parentId: pellandryId,
    picture: 'workshop.svg',
    timeZone: 'Asia/Kolkata',
    state: 'Rajasthan',
    country: 'India',
    ...madeDaysAgo(21),
  }),
  location({
    name: 'North Coast',
    type: 'Geo',
    parentId: pellandryId,
    picture: 'lake.svg',
    tint: '#3f6f8f',
    reservationRules: onTheCoast,
    ...madeDaysAgo(210),
  }),
  location({ name: 'Ropewalk', type: 'Campus', parentId: northCoast, picture: 'meadow.svg', ...madeDaysAgo(200) }),
  location({
    name: 'Salt & Sail loft',
    parentId: ropewalk,
    state: 'North Coast',
    picture: 'sail-loft.svg',
    reservationRules: inTheLoft,
    ...madeDaysAgo(190),
  }),
  location({
    name: 'Net store',
    parentId: ropewalk,
    state: 'North Coast',
    picture: 'market.svg',
    reservationRules: inTheNetStore,
    ...madeDaysAgo(180),
  }),
  location({
    name: 'Boathouse',
    parentId: northCoast,
    state: 'North Coast',
    picture: 'boathouse.svg',
    reservationRules: [noVisitors],
    ...madeDaysAgo(30),
  }),
  location({
    name: 'Kilnside',
    type: 'Default',
    picture: 'workbench.svg',
    tint: '#b0762b',
    accountId: newAccount.id,
    ...madeDaysAgo(1),
  }),
  location({
    name: 'Kilnside Shop',
    parentId: kilnside,
    picture: 'lounge.svg',
    accountId: newAccount.id,
    ...madeDaysAgo(1),
  }),
]

/**
 * The shops hang below Pellandry too, but they are missing from the exported list of locations.
 * Whoever needs both has to read the records.
 */
export const records: Organisation = { locations: [...locations, ...locationsOfShops(pellandryId)] }
