import type { UserGroupRule } from '~/data/users/user-attribute'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { harbourHouse, millYard, pellandry } from './locations'
import { madeDaysAgo } from './times'

export interface UserGroup extends Stored {
  name: string
  /** Built-in groups are of the type "System". */
  type: 'System' | 'Custom'
  networkId: string
  /** People whose attributes fit all of these belong to the group. */
  rules?: UserGroupRule[]
}

export const everyone = idOf('group Everyone')
export const firstAiders = idOf('group First aiders')
export const houseTeam = idOf('group House team')
export const millMovers = idOf('group Moving to the mill')

export const userGroups: UserGroup[] = [
  { id: everyone, name: 'Everyone', type: 'System', networkId: pellandry, ...madeDaysAgo(2900) },
  { id: firstAiders, name: 'First aiders', type: 'Custom', networkId: pellandry, ...madeDaysAgo(900) },
  { id: houseTeam, name: 'House team', type: 'Custom', networkId: harbourHouse, ...madeDaysAgo(1200) },
  { id: millMovers, name: 'Moving to the mill', type: 'Custom', networkId: millYard, ...madeDaysAgo(60) },
]
