/*
 * Sets out the places that people, rooms and bookings refer to: two trees, one under Pellandry and
 * one under Kilnside. Each id is made from a fixed name and exported by itself, so that other
 * modules can point to a building without searching the list.
 */
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { newAccount } from './account'
import { madeDaysAgo } from './times'

/** A place in the organisation's tree. Rights are given by location, and everything belongs to one. */
export interface Location extends Stored {
  name: string
  /** Missing for the top location. */
  parentId?: string
  type: 'Default' | 'Geo' | 'Campus' | 'Building'
}

export const pellandry = idOf('location Pellandry')
export const harbourHouse = idOf('location Harbour House')
export const millYard = idOf('location Mill Yard')
export const oldTown = idOf('location Old Town')
export const porto = idOf('location Porto')

/** Of the new account. */
export const kilnside = idOf('location Kilnside')
export const kilnsideShop = idOf('location Kilnside Shop')

/**
 * Spread into the buildings below Pellandry. Without `as const`, `type` would widen to `string`
 * and no longer fit `Location`.
 */
const building = { parentId: pellandry, type: 'Building' } as const

/**
 * Kilnside Shop spells out its parent and type, because `building` would hang it below Pellandry.
 */
export const locations: Location[] = [
  { id: pellandry, name: 'Pellandry', type: 'Default', picture: 'terrace.svg', ...madeDaysAgo(2900) },
  { id: harbourHouse, name: 'Harbour House', picture: 'harbour.svg', ...building, ...madeDaysAgo(2900) },
  { id: millYard, name: 'Mill Yard', picture: 'mill.svg', ...building, ...madeDaysAgo(140) },
  { id: oldTown, name: 'Old Town', picture: 'old-town.svg', ...building, ...madeDaysAgo(1800) },
  { id: porto, name: 'Porto', picture: 'city.svg', ...building, ...madeDaysAgo(700) },
  {
    id: kilnside,
    name: 'Kilnside',
    type: 'Default',
    picture: 'workbench.svg',
    accountId: newAccount.id,
    ...madeDaysAgo(1),
  },
  {
    id: kilnsideShop,
    name: 'Kilnside Shop',
    parentId: kilnside,
    type: 'Building',
    picture: 'lounge.svg',
    accountId: newAccount.id,
    ...madeDaysAgo(1),
  },
]
