/*
 * Holds the user groups of a sample organisation as plain data and exports them as records, along
 * with its user attributes. Groups differ in their location, their rights, a library, rules or a
 * role in single sign-on. Ids that have a constant are exported for use elsewhere; the other
 * groups make theirs in place. Both kinds come from the text "group" and a name.
 */
import type { UserGroupRule } from '~/data/users/user-attribute'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { harbourHouse, millYard, pellandryId } from '../locations/pellandry'
import { userAttributes } from './pellandry-attributes'
import { madeDaysAgo } from '../core/times'
import type { UserGroup } from './user-group'

/**
 * A constant and the `id` of its entry below belong together. The text given to `idOf` is separate
 * from the entry's `name`, so renaming one doesn't change the other.
 */
export const everyone = idOf('group Everyone')
export const firstAiders = idOf('group First aiders')
export const houseTeam = idOf('group House team')
export const millMovers = idOf('group Moving to the mill')

export const menuWriters = idOf('group Menu writers')
export const board = idOf('group Board')
export const photographers = idOf('group Photographers')

/**
 * The attribute's id has to be made from the same text as in `userAttribute`, "attribute" and the
 * property name, or the rule would point to no attribute. Values after the operator are gathered
 * into one list: whoseDepartment('Equal', 'Design', 'Ceramics') has the values ['Design',
 * 'Ceramics'].
 */
const whoseDepartment = (operator: string, ...values: string[]): UserGroupRule => ({
  customAttributeId: idOf('attribute department'),
  property: 'department',
  type: 'User',
  operator,
  values,
})

/**
 * `networkId` decides who may look after a group: whoever administers that location. "Everyone" is
 * the one of the type "System", which `insistOnGroup` refuses to change for anybody. Rights that
 * name a channel contain its id, so they depend on the exact name of the channel too.
 */
export const userGroups: UserGroup[] = [
  { id: everyone, name: 'Everyone', type: 'System', networkId: pellandryId, ...madeDaysAgo(2900) },
  {
    id: firstAiders,
    name: 'First aiders',
    type: 'Custom',
    networkId: pellandryId,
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
    networkId: pellandryId,
    ...madeDaysAgo(6),
  },
  {
    id: board,
    name: 'Board',
    description: 'Whoever sits on it owns the account too.',
    type: 'Custom',
    networkId: pellandryId,
    rights: ['#'],
    ...madeDaysAgo(1400),
  },
  {
    id: idOf('group Mill Yard screens'),
    name: 'Mill Yard screens',
    description: 'They decide what plays in the yard.',
    type: 'Custom',
    networkId: millYard,
    rights: [`network.${millYard}.channels.#`],
    ...madeDaysAgo(120),
  },
  {
    id: photographers,
    name: 'Photographers',
    description: 'Pictures of everything that we make.',
    type: 'Custom',
    networkId: harbourHouse,
    isLibraryEnabled: true,
    libraryConfiguration: { isContentExpiryEnabled: true, contentExpiryType: 'Any', contentExpiryDuration: 120 },
    ...madeDaysAgo(300),
  },
  {
    id: idOf('group R&D'),
    name: 'R&D',
    description: 'Everybody who invents something, as soon as their department says so.',
    type: 'Custom',
    networkId: pellandryId,
    rules: [whoseDepartment('Equal', 'Design', 'Ceramics')],
    ...madeDaysAgo(45),
  },
  {
    id: idOf('group Newcomers'),
    name: 'Newcomers',
    description: 'Whoever single sign-on brings in begins here.',
    type: 'Custom',
    networkId: pellandryId,
    isDefaultJitUserGroup: true,
    ...madeDaysAgo(80),
  },
]

/**
 * Groups and attributes go together because the rule of "R&D" refers to the attribute for
 * departments.
 */
export const records: Organisation = { userGroups, userAttributes }
