/*
 * Runs the people lists against a started instance with two locations below a top one. The times,
 * states and groups of the people are picked so that each filter, order and derived field of a row
 * shows in the result.
 */
import { expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import { fromNow } from '~instance/core/times'
import { person } from '~instance/people/person'
import { userGroup } from '~instance/user-groups/user-group'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard, top } from '~/testing/people'
import { userListHelper } from './user-list-helper'

const minutesAgo = (minutes: number) => fromNow({ minutes: -minutes })

const everyone = userGroup({ name: 'Everyone', type: 'System' })
// Servers may leave out the kind of a group.
const movers = userGroup({ name: 'Moving to the mill', type: undefined })
/**
 * Nineteen minutes lie just within the twenty that count as being here now. Of his two groups only
 * the one without a type may stay in a row, as the other is built in.
 */
const kofi = person({
  firstName: 'Kofi',
  lastName: 'Mensah',
  homeNetworkId: millYard.id,
  groupIds: [everyone.id, movers.id],
  lastLogin: minutesAgo(19),
})
/**
 * Has no last login, so the pending can't be put in order by it.
 */
const wren = person({ firstName: 'Wren', lastName: 'Holloway', homeNetworkId: harbourHouse.id, status: 'pending' })
/**
 * By last login this gives Jonas (1 minute), Kofi (19) and Maya (21), with Wren and Ming at the
 * end. Among the pending, who go by creation, Ming (1) comes before Wren (5).
 */
const people = [
  { ...maya, lastLogin: minutesAgo(21) },
  hannah,
  kofi,
  { ...jonas, status: 'suspended' as const, lastLogin: minutesAgo(1) },
  { ...wren, createdAt: minutesAgo(5) },
  { ...wren, id: 'newer', firstName: 'Ming', createdAt: minutesAgo(1) },
]
/**
 * One request for each of the two lower locations, which makes the counts below 2 for all, 1 for
 * the mill and 0 for the top itself.
 */
const joinRequests = ['a@a.example', 'b@a.example'].map((email, index) => ({
  ...newRecord(),
  firstName: '',
  lastName: '',
  email,
  homeNetworkId: [millYard, harbourHouse][index]?.id ?? '',
}))

// Group, location and the expected first names in order. The id in capitals finds its group
// because the criteria put it in lower case first.
test.each([
  ['all', 'all', 'Jonas,Kofi,Maya,Hannah,Wren,Ming'],
  ['all', millYard.id, 'Kofi,Hannah'],
  // Only those who are at home right there.
  ['all', top.id, ''],
  ['suspended', 'all', 'Jonas'],
  ['pending', 'all', 'Ming,Wren'],
  [movers.id.toUpperCase(), 'all', 'Kofi'],
])('“%s” at “%s” lists %s', async (groupId, networkId, expected) => {
  await startInstance({ locations, people, userGroups: [everyone, movers], as: { ...maya, homeNetworkId: top.id } })
  const { items } = await userListHelper.getUsers({ limit: 20 }, { groupId, networkId })
  expect(items.map(({ firstName }) => firstName).join()).toBe(expected)
})

test('a row says who is here now, what somebody may do at most, and whom the reader may change', async () => {
  await startInstance({ locations, people, userGroups: [everyone, movers], as: hannah })
  const { items } = await userListHelper.getUsers({ limit: 20, sortBy: 'name' }, { groupId: 'all', networkId: 'all' })
  expect(items).toMatchObject([
    { name: 'Hannah Vogt', role: 'Location Admin', activeNow: false, readOnly: false },
    { name: 'Kofi Mensah', activeNow: true, memberships: [{ name: 'Moving to the mill' }] },
  ])
})

test('people who want to join are counted where the list shows them, and go by their address without a name', async () => {
  await startInstance({ locations, people: [], joinRequests, as: { ...maya, homeNetworkId: top.id } })
  // Each count asks for a page of no items and takes its `size`. `map` also passes an index, which
  // the method ignores.
  const counts = await Promise.all(['all', millYard.id, top.id].map(userListHelper.getTotalUserRequestCount))
  expect(counts).toEqual([2, 1, 0])
  const { items } = await userListHelper.getUserRequests({}, { groupId: 'requests', networkId: millYard.id })
  expect(items).toMatchObject([{ name: 'a@a.example', status: 'requested' }])
})
