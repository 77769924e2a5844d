/*
 * Lists the floors of the buildings, each with its building, its number and, where there is one,
 * its drawing. The ids are made before the list, because a plan is built with the id of the floor
 * it belongs to. The rooms use the same ids, and find their building by looking a floor up in this
 * list, so a floor has to be here before a room can lie on it.
 */
import { idOf } from '../core/ids'
import { newAccount } from '../accounts/pellandry'
import * as locations from '../locations/pellandry'
import { madeDaysAgo } from '../core/times'
import * as plans from '../maps/pellandry-plans'
import type { Floor } from './floor'
import { onTheLoftFloor } from './pellandry-limits'

const { harbourHouse, jaipurWorkshop, kilnsideShop, millYard, netStore, oldTown, porto, saltAndSail } = locations
const { cablesLayer, corridors, corridorsWithYard, groundPlan, pathOf, plan, servicesLayer, shopPlan, topPlan } = plans

/**
 * The text is what makes the id, and it follows another pattern than the one in floor(). Changing
 * a word here gives the floor a new id.
 */
export const groundFloor = idOf('floor of Mill Yard')
export const firstFloor = idOf('first floor of Harbour House')
/**
 * Has three plans: one without a layer, and one each for services and cables.
 */
export const secondFloor = idOf('second floor of Harbour House')
export const topFloor = idOf('third floor of Harbour House')
/**
 * Shares its name and number with topFloor, so only the id or the building tells the two apart.
 */
export const attic = idOf('third floor of Old Town')
export const portoFloor = idOf('first floor of Porto')

/**
 * The only floor here with booking rules of its own.
 */
export const loft = idOf('floor of Salt & Sail loft')
export const netFloor = idOf('floor of Net store')
export const workshopFloor = idOf('floor of Jaipur workshop')
/**
 * Belongs to the new account, which has to be said on the floor and again on its room: room()
 * doesn't copy it.
 */
export const shopFloor = idOf('floor of Kilnside Shop')

/** Nobody has drawn Old Town, Porto and the net store. The boathouse is one open hall. */
export const floors: Floor[] = [
  {
    id: firstFloor,
    name: 'Floor 1',
    number: 1,
    locationId: harbourHouse,
    plans: [groundPlan(firstFloor, { path: pathOf(firstFloor, corridorsWithYard) })],
    ...madeDaysAgo(900),
  },
  {
    id: secondFloor,
    name: 'Floor 2',
    number: 2,
    locationId: harbourHouse,
    plans: [
      plan(secondFloor, { path: pathOf(secondFloor, corridors) }),
      plan(secondFloor, { layerId: servicesLayer }),
      plan(secondFloor, { layerId: cablesLayer }),
    ],
    ...madeDaysAgo(900),
  },
  {
    id: topFloor,
    name: 'Floor 3',
    number: 3,
    locationId: harbourHouse,
    plans: [topPlan(topFloor)],
    ...madeDaysAgo(400),
  },
  {
    id: groundFloor,
    name: 'Ground floor',
    number: 0,
    locationId: millYard,
    plans: [plan(groundFloor)],
    ...madeDaysAgo(140),
  },
  { id: attic, name: 'Floor 3', number: 3, locationId: oldTown, ...madeDaysAgo(900) },
  { id: portoFloor, name: 'Floor 1', number: 1, locationId: porto, ...madeDaysAgo(700) },
  {
    id: loft,
    name: 'Loft',
    number: 1,
    locationId: saltAndSail,
    plans: [groundPlan(loft)],
    reservationRules: onTheLoftFloor,
    ...madeDaysAgo(180),
  },
  {
    id: workshopFloor,
    name: 'Ground floor',
    number: 0,
    locationId: jaipurWorkshop,
    plans: [groundPlan(workshopFloor)],
    ...madeDaysAgo(20),
  },
  {
    id: shopFloor,
    name: 'Shop',
    number: 0,
    locationId: kilnsideShop,
    accountId: newAccount.id,
    plans: [shopPlan(shopFloor)],
    ...madeDaysAgo(1),
  },
  { id: netFloor, name: 'Ground floor', number: 0, locationId: netStore, ...madeDaysAgo(170) },
]
