import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { newAccount } from '../accounts/pellandry'
import { madeDaysAgo } from '../core/times'
import type { Location } from './location'

export const pellandry = idOf('location Pellandry')
export const harbourHouse = idOf('location Harbour House')
export const millYard = idOf('location Mill Yard')
export const oldTown = idOf('location Old Town')
export const porto = idOf('location Porto')

/** Of the new account. */
export const kilnside = idOf('location Kilnside')
export const kilnsideShop = idOf('location Kilnside Shop')

const building = { parentId: pellandry, type: 'Building' } as const

export const locations: Location[] = [
  { id: pellandry, name: 'Pellandry', type: 'Default', picture: 'terrace.svg', ...madeDaysAgo(2900) },
  {
    id: harbourHouse,
    name: 'Harbour House',
    picture: 'harbour.svg',
    tint: '#2f7f86',
    ...building,
    ...madeDaysAgo(2900),
  },
  { id: millYard, name: 'Mill Yard', picture: 'mill.svg', tint: '#c75b41', ...building, ...madeDaysAgo(140) },
  { id: oldTown, name: 'Old Town', picture: 'old-town.svg', ...building, ...madeDaysAgo(1800) },
  { id: porto, name: 'Porto', picture: 'city.svg', ...building, ...madeDaysAgo(700) },
  {
    id: kilnside,
    name: 'Kilnside',
    type: 'Default',
    picture: 'workbench.svg',
    tint: '#b0762b',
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

export const records: Organisation = { locations }
