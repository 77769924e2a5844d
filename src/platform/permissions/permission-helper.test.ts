/*
 * Checks which questions a list of permissions answers with yes, what role name it yields, and how
 * rights follow the token. Some tests pass a list directly, while others sign in with it, because
 * several helpers read only the signed-in person's rights. Account and location come from the
 * signed-in person in both cases, and the expectations rely on these being A and L1. Each test
 * starts signed in without any permissions.
 */
import { beforeEach, expect, test } from 'vitest'
import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import { holdAccessToken } from '~/testing/access-token'
import { startInstance } from '~/testing/instance'
import { hannah } from '~/testing/people'
import { permissionHelper } from './permission-helper'

const signIn = (permissions: string[]) => holdAccessToken({ permissions })
beforeEach(() => signIn([]))

type Test = (list: string[]) => boolean
/**
 * These can be called detached because the helpers refer to permissionHelper by name and not
 * through "this".
 */
const {
  hasLibraryAccess,
  isAccountOwner,
  isAccountsAdmin,
  isBroadcastEditor,
  isChannelEditor,
  isChannelGroupPublisher,
  isChannelManagerAdmin,
  isChannelPublisher,
  isCommunityModerator,
  isLibraryEditor,
  isNetworkAdmin,
  isPortalAdmin,
  isTopicEditor,
} = permissionHelper

/**
 * The order counts: the editor row below slices this list to expect the first test to pass and the
 * second to fail.
 */
const onC1: Test[] = [(list) => isChannelEditor('C1', list), (list) => isChannelPublisher('C1', list)]
/**
 * L7 is deliberately not the current location, so a right on L1 alone passes none of these.
 */
const onItems: Test[] = [
  ...onC1,
  (list) => isChannelGroupPublisher('G1', list),
  (list) => isTopicEditor('T1', list),
  (list) => isCommunityModerator('T1', list),
  (list) => isBroadcastEditor('B1', list),
  (list) => isLibraryEditor('B1', list),
  (list) => isNetworkAdmin('L7', list),
  (list) => isChannelManagerAdmin('L7', list),
]

// Rights match segment by segment. "rwd" held covers a needed "rw" because the last segment may
// contain it, but "rw" held doesn't cover "rwd". A group's publisher counts as an editor only when
// no channel id is asked for.
test.each<[holder: string, list: string[], can: Test[], cannot: Test[]]>([
  ['portal administrator', ['#.#'], [...onItems, isPortalAdmin, isAccountsAdmin, isAccountOwner], []],
  ['account owner', ['A.#'], [...onItems, isAccountOwner], [isAccountsAdmin, isPortalAdmin]],
  ['owner of two accounts', ['A.#', 'B.#'], [isAccountsAdmin], [isPortalAdmin]],
  ['owner of another account', ['B.#'], [], [...onItems, isAccountOwner]],
  ['location administrator', ['A.networks.L1.#'], [(list) => isNetworkAdmin(undefined, list)], onItems],
  ['publisher', ['A.network.L1.channels.channel.C1.rwd'], onC1, [(list) => isChannelPublisher('C2', list)]],
  ['editor', ['A.network.L1.channels.channel.C1.rw'], onC1.slice(0, 1), onC1.slice(1)],
  ['publisher in every account', ['*.channels.channel.C1.rwd'], onC1, [isAccountOwner]],
  ['publisher of a group', ['A.channels.group.G1.rwd'], [(list) => isChannelEditor(undefined, list)], onC1],
  [
    'content administrator',
    ['A.network.L1.channels.#'],
    [...onC1, (list) => isChannelManagerAdmin(undefined, list)],
    [(list) => isChannelManagerAdmin('L2', list), (list) => isTopicEditor('T1', list)],
  ],
  [
    'writer in all libraries',
    ['A.libraries.library.*.rw'],
    [(list) => hasLibraryAccess('any', list), (list) => hasLibraryAccess(undefined, list)],
    [isAccountOwner],
  ],
])('%s', (_holder, list, can, cannot) => {
  expect(can.map((test) => test(list))).not.toContain(false)
  expect(cannot.map((test) => test(list))).not.toContain(true)
})

// Creating channels insists on a location, so "A.channels.channel.create" fails for L1 although it
// names no other. "A.#" passes because it is accepted before locations are compared.
test.each([
  [['A.network.L1.channels.channel.create'], 'L1', true],
  [['A.network.L1.channels.channel.create'], 'L2', false],
  [['A.channels.channel.create'], 'L1', false],
  [['A.network.L1.channels.group.G1.rwd'], 'L1', true],
  [['A.network.L1.channels.#'], 'L1', true],
  [['A.#'], 'L1', true],
])('%s may create channels in %s: %s', (permissions, location, expected) => {
  signIn(permissions)
  expect(permissionHelper.canCreateChannels(location)).toBe(expected)
})

test.each([
  [['#.#'], 'Portal Admin'],
  [['A.#', 'B.#'], 'Account Admin'],
  [['A.#'], 'Account Owner'],
  [['A.networks.L1.#', 'A.channels.channel.C1.rwd'], 'Location Admin & Publisher'],
  [['A.networks.L1.#'], 'Location Admin'],
  [['A.channels.group.G1.rwd'], 'Publisher'],
  [['A.channels.channel.C1.rw'], 'Editor'],
  [['A.libraries.library.L.rw'], 'Author'],
  [[], 'User'],
])('%s is called %s', (permissions, role) => {
  // The signed-in person owns the account here, so a role taken from their own rights instead of
  // the passed list would show up as "Account Owner".
  signIn(['A.#'])
  expect(permissionHelper.getUserRole(permissions)).toBe(role)
  signIn(permissions)
  expect(permissionHelper.getUserRole()).toBe(role)
  expect(permissionHelper.isBasicUser()).toBe(role === 'User')
})

// The account in a passed list is replaced by the signed-in person's, and any location counts:
// "B.networks.L9.#" is read as "A.networks.L9.#" and matched against "*".
test('other people are called by what they do in their own locations and accounts', () => {
  signIn(['A.#'])
  const lists = [['A.networks.L9.#'], ['B.#'], ['B.networks.L9.#'], ['A.network.L9.channels.#']]
  expect(lists.map((list) => permissionHelper.getUserRole(list))).toEqual([
    'Location Admin',
    'Account Owner',
    'Location Admin',
    'Publisher',
  ])
})

test('a role can make somebody an administrator, and a renewed token takes rights away', () => {
  holdAccessToken({ permissions: ['A.networks.L9.#'], roles: ['AccountAdmin'] })
  expect(permissionHelper.getUserRole()).toBe('Account Admin')
  signIn(['A.networks.L9.#'])
  expect(permissionHelper.getUserRole()).toBe('User')
  // The role name looks at the current location only, whereas isBasicUser asks about "*", so a
  // right on L9 gives "User" without making the person a basic one.
  expect(permissionHelper.isBasicUser()).toBe(false)
})

test('a channel also belongs to those who publish one of its groups', () => {
  signIn(['A.channels.group.G1.rwd'])
  const { isChannelEditorFromChannel } = permissionHelper
  expect(isChannelEditorFromChannel({ id: 'C1', channelGroups: [{ id: 'G2' }, { id: 'G1' }] })).toBe(true)
  expect(isChannelEditorFromChannel({ id: 'C1', channelGroups: [{ id: 'G2' }] })).toBe(false)
  // Without a list of groups the answer is no before any right is looked at.
  expect(isChannelEditorFromChannel({ id: 'C1' })).toBe(false)
})

test('whoever runs all channels of a location runs none elsewhere', () => {
  signIn(['A.network.L1.channels.#'])
  // The networkId makes the difference: a needed right that names no location would be covered by
  // the one on L1.
  const mayIn = (networkId: string) => [
    permissionHelper.isChannelEditorFromChannel({ id: 'C1', networkId, channelGroups: [{ id: 'G1' }] }),
    permissionHelper.isChannelGroupPublisherFromGroup({ id: 'G1', networkId }),
  ]
  expect([mayIn('L1'), mayIn('L2')]).toEqual([
    [true, true],
    [false, false],
  ])
})

const ask = () => sendHttpRequest({ url: address`${configurationService.getUserBaseUrl()}/me` })

test('a right taken away on the server is gone with its next answer', async () => {
  const { data } = await startInstance({ as: hannah })
  await ask()
  expect(isNetworkAdmin()).toBe(true)
  data.people.change(hannah.id, { rights: [] })
  // The helper reads the rights that the page holds, so another answer has to arrive before the
  // second check.
  await ask()
  expect(isNetworkAdmin()).toBe(false)
})
