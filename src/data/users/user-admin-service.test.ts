import { expect, test } from 'vitest'
import { person } from '~instance/people/person'
import { userAttribute } from '~instance/user-groups/user-attribute'
import { userGroup } from '~instance/user-groups/user-group'
import { emptyGuid } from '~/platform/guids'
import { authorizationService } from '~/platform/session/authorization-service'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard, top } from '~/testing/people'
import type { User } from './user'
import { userAdminService } from './user-admin-service'
import { userAttributesService } from './user-attributes-service'
import { userEvents } from './user-events'
import { userService } from './user-service'
import type { WrittenUser } from './written-user'

const kofi = person({ firstName: 'Kofi', lastName: 'Mensah', homeNetworkId: millYard.id, department: 'Workshop' })
const esther = person({ firstName: 'Esther', lastName: 'Adeyemi', homeNetworkId: harbourHouse.id })
const board = userGroup({ name: 'Board', networkId: top.id, rights: ['#'] })
const people = [maya, hannah, jonas, kofi, esther]

const refusal = (status: number) => ({ error: { status } })

/** Somebody as an editor sends them who has changed nothing. */
const written = (user: User): WrittenUser => ({
  ...user,
  homeLocation: undefined,
  managerId: user.manager?.id ?? emptyGuid(),
  roles: user.roles.filter(({ inherited }) => !inherited).map(({ value, networkId }) => ({ name: value, networkId })),
  customAttributes: user.customAttributes.map(({ propertyName, values }) => ({ propertyName, values })),
  memberships: user.memberships
    .filter(({ type }) => type !== 'System')
    .map(({ id, name }) => ({ groupId: id, groupName: name, groupType: 'Custom' })),
  avatar: undefined,
})

test('a whole person is written, and roles that nobody touched keep the finer rights behind them', async () => {
  const editor = { ...kofi, rights: ['channels.channel.tides.rwd'], attributes: { languages: ['Twi', 'English'] } }
  const { data } = await startInstance({
    locations,
    people: [editor],
    userAttributes: [userAttribute({ propertyName: 'languages', displayName: 'Languages' })],
    as: maya,
  })
  const changed = written(await userAdminService.getUser(kofi.id))
  await userAdminService.updateUser({ ...changed, jobTitle: 'Carpenter', homeNetworkId: harbourHouse.id })
  expect(data.people.get(kofi.id)).toMatchObject({
    ...editor,
    jobTitle: 'Carpenter',
    homeNetworkId: harbourHouse.id,
    updatedAt: expect.any(String),
  })

  const roles = [{ name: 'networkadmin', networkId: millYard.id }]
  await userAdminService.updateUser({ ...changed, roles })
  expect(await userAdminService.getUser(kofi.id)).toMatchObject({
    roles: [{ value: 'networkadmin', networkId: millYard.id, networkName: 'Mill Yard' }],
    customAttributes: [{ values: ['Twi', 'English'] }],
  })
})

test('an administrator changes the people of her own locations, and gives nobody more than she has', async () => {
  await startInstance({ locations, people, userGroups: [board], as: hannah })
  const sent = written(await userAdminService.getUser(kofi.id))
  await expect(userAdminService.getUser(jonas.id)).rejects.toMatchObject(refusal(403))
  await expect(userAdminService.updateUserStatus(jonas.id, 'suspended')).rejects.toMatchObject(refusal(403))
  const beyond = [
    { ...sent, roles: [{ name: 'accountowner' }] },
    { ...sent, roles: [{ name: 'networkadmin', networkId: harbourHouse.id }] },
    { ...sent, homeNetworkId: harbourHouse.id },
    { ...sent, memberships: [{ groupId: board.id, groupName: 'Board', groupType: 'Custom' as const }] },
  ]
  for (const body of beyond) {
    // oxlint-disable-next-line no-await-in-loop
    await expect(userAdminService.updateUser(body)).rejects.toMatchObject(refusal(403))
  }
  await userAdminService.updateUser({ ...sent, roles: [{ name: 'publisher', networkId: millYard.id }] })
  expect((await userAdminService.getUser(kofi.id)).roles).toMatchObject([{ value: 'publisher' }])
})

test('what a role allows reaches the person with the next answer, also through a group', async () => {
  const screens = userGroup({ name: 'Screens', networkId: top.id })
  const { signInAs } = await startInstance({ locations, people, userGroups: [screens], as: maya })
  await userAdminService.updateUserMemberships({
    userIds: [jonas.id],
    usergroupIdsToAdd: [screens.id],
    usergroupIdsToRemove: [],
  })
  await signInAs(jonas)
  await expect(userAttributesService.getUserGroupRules(board.id)).rejects.toMatchObject(refusal(403))
  await userService.getCurrentUser()
  expect(authorizationService.getCurrentUser()?.memberships).toEqual([{ Id: screens.id }])
})

test('the last owner stays, whoever tries it in whatever way', async () => {
  const { data } = await startInstance({
    locations,
    userGroups: [board],
    people: [{ ...esther, groupIds: [board.id] }, kofi],
    as: maya,
  })
  // Esther owns it with the board, so Maya can go; then nobody can take the board's place.
  expect(await userAdminService.deleteUsers([esther.id, maya.id, kofi.id])).toEqual({
    result: [{ id: maya.id, message: expect.stringContaining('owner') }],
  })
  expect(data.people.all().map(({ id }) => id)).toEqual([maya.id])
  const me = written(await userAdminService.getUser(maya.id))
  await expect(userAdminService.updateUser({ ...me, roles: [] })).rejects.toMatchObject(refusal(409))
  await expect(userAdminService.updateUserStatus(maya.id, 'suspended')).rejects.toMatchObject(refusal(409))
  await expect(userAdminService.deleteUser(maya.id)).rejects.toMatchObject(refusal(409))
  expect(data.people.get(maya.id)).toMatchObject({ status: 'active', rights: ['#'] })
})

test('a group that owns the account can’t lose its right, its only member or itself', async () => {
  const onBoard = { ...esther, groupIds: [board.id] }
  const { data } = await startInstance({ locations, userGroups: [board], people: [kofi], as: onBoard })
  const group = { id: board.id, name: 'Board', networkId: top.id, roles: [], isLibraryEnabled: false }
  await expect(userAdminService.updateUserGroup(group)).rejects.toMatchObject(refusal(409))
  await expect(userAdminService.deleteUserGroup(board.id)).rejects.toMatchObject(refusal(409))
  const leave = { userIds: [esther.id], usergroupIdsToAdd: [], usergroupIdsToRemove: [board.id] }
  expect(await userAdminService.updateUserMemberships(leave)).toMatchObject({ result: [{ id: esther.id }] })
  expect(data.userGroups.get(board.id).rights).toEqual(['#'])
  expect(data.people.get(esther.id).groupIds).toEqual([board.id])
})

test('a batch names whom the server refuses, changes the others, and tells the screens once', async () => {
  const { data } = await startInstance({ locations, people, as: hannah })
  const heard: unknown[] = []
  const stop = userEvents.subscribe((event) => heard.push(event))
  const answer = await userAdminService.batchUpdateUsers([kofi, jonas].map(({ id }) => ({ id, status: 'suspended' })))
  stop()
  expect(answer).toEqual({ result: [{ id: jonas.id, message: expect.stringContaining('look after') }] })
  expect(data.people.get(kofi.id).status).toBe('suspended')
  expect(heard).toEqual([{ type: 'Users.UserUpdate', state: 'success', item: [{ id: kofi.id }, { id: jonas.id }] }])
})

test('rules put people into a group for as long as they fit, with all that it may do', async () => {
  const department = userAttribute({ propertyName: 'department', displayName: 'Department', isBuiltIn: true })
  const rules = [{ property: 'department', operator: 'Equal', values: ['Workshop'] }]
  const inventors = userGroup({ name: 'R&D', networkId: top.id, rules, rights: ['channels.channel.tides.rw'] })
  const { data } = await startInstance({
    locations,
    people: [kofi, jonas],
    userGroups: [inventors, userGroup({ name: 'Nobody yet', networkId: top.id, rules: [] })],
    userAttributes: [department],
    as: maya,
  })
  const countMembers = async () =>
    (await userAdminService.getUserGroups({ sortBy: 'name' })).items.map((one) => one.userCount)
  expect(await countMembers()).toEqual([0, 1])
  const sent = written(await userAdminService.getUser(jonas.id))
  await userAdminService.updateUser({ ...sent, department: 'workshop' })
  expect(await countMembers()).toEqual([0, 2])
  expect(await userAdminService.getUser(jonas.id)).toMatchObject({
    roles: [{ value: 'publisher', inherited: true }],
    memberships: [{ name: 'R&D' }],
  })
  // Who is chosen can't be taken out, and writing somebody back puts them into no group for good.
  await expect(userAdminService.updateUser({ ...sent, department: 'workshop' })).rejects.toMatchObject(refusal(400))
  await userAdminService.updateUser({ ...written(await userAdminService.getUser(jonas.id)), department: 'Design' })
  expect(await countMembers()).toEqual([0, 1])
  data.userAttributes.remove(department.id)
  expect(await countMembers()).toEqual([0, 0])
})
