import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { harbourHouse, millYard, pellandry } from '../locations/pellandry'
import { userAttributes } from './pellandry-attributes'
import { madeDaysAgo } from '../core/times'
import type { UserGroup } from './user-group'

export const everyone = idOf('group Everyone')
export const firstAiders = idOf('group First aiders')
export const houseTeam = idOf('group House team')
export const millMovers = idOf('group Moving to the mill')

export const menuWriters = idOf('group Menu writers')

export const userGroups: UserGroup[] = [
  { id: everyone, name: 'Everyone', type: 'System', networkId: pellandry, ...madeDaysAgo(2900) },
  {
    id: firstAiders,
    name: 'First aiders',
    type: 'Custom',
    networkId: pellandry,
    rights: [`channels.channel.${idOf('channel First aid')}.rw`],
    ...madeDaysAgo(900),
  },
  { id: houseTeam, name: 'House team', type: 'Custom', networkId: harbourHouse, ...madeDaysAgo(1200) },
  { id: millMovers, name: 'Moving to the mill', type: 'Custom', networkId: millYard, ...madeDaysAgo(60) },
  {
    id: menuWriters,
    name: 'Menu writers',
    description: 'They keep the lunch channel up to date.',
    type: 'Custom',
    networkId: harbourHouse,
    rights: [`channels.channel.${idOf('channel Lunch')}.rw`],
    ...madeDaysAgo(410),
  },
  {
    id: idOf('group Winter swimmers'),
    name: 'Winter swimmers',
    description: 'Nobody has joined yet.',
    type: 'Custom',
    networkId: pellandry,
    ...madeDaysAgo(6),
  },
]

export const records: Organisation = { userGroups, userAttributes }
