import { expect, test, vi } from 'vitest'
import { location } from '~instance/locations/location'
import { person } from '~instance/people/person'
import { userGroup } from '~instance/user-groups/user-group'
import { authorizationService } from '~/platform/session/authorization-service'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard, ownAccount, top, zainab } from '~/testing/people'
import { userMapper } from './user-mapper'
import { userService, type ProfileCriteria, type UserCriteria } from './user-service'

const porto = location({ name: 'Porto', parentId: top.id })
const aylin = person({
  firstName: 'Aylin',
  lastName: 'Demir',
  homeNetworkId: harbourHouse.id,
  rights: ['libraries.library.canteen.rw'],
})
const kofi = person({ firstName: 'Kofi', lastName: 'Mensah', homeNetworkId: millYard.id, hidden: ['email'] })
const tomas = person({ firstName: 'Tomás', lastName: 'Ferreira', homeNetworkId: porto.id, department: 'Ceramics' })
const people = [
  { ...maya, favouriteIds: [jonas.id, kofi.id] },
  hannah,
  aylin,
  jonas,
  kofi,
  { ...tomas, managerId: maya.id },
]

const names = ({ items }: { items: { name: string }[] }) => items.map(({ name }) => name.split(' ')[0]).join()

test('says who has signed in, with pictures, roles and groups', async () => {
  const everyone = userGroup({ name: 'Everyone', type: 'System' })
  const me = { ...hannah, picture: 'people/hannah.svg', groupIds: [everyone.id] }
  await startInstance({ locations, userGroups: [everyone], as: me })
  expect(await userService.getCurrentUser()).toMatchObject({
    _dtoType: 'userUser',
    name: 'Hannah Vogt',
    homeNetworkName: 'Mill Yard',
    thumbnail: expect.stringContaining(hannah.id),
    roles: [{ name: 'Location Admin', value: 'networkadmin', networkId: millYard.id }],
    memberships: expect.arrayContaining([
      { id: expect.any(String), name: 'Everyone', type: 'System', networkId: expect.any(String) },
    ]),
  })
  expect(authorizationService.getCurrentUser()).toMatchObject({
    name: 'Hannah Vogt',
    networkName: 'Mill Yard',
    rootNetworkName: 'Pellandry',
    permissions: [`${ownAccount.id}.networks.${millYard.id}.#`, `${ownAccount.id}.broadcasts.broadcast.*.rw`],
  })
})

test.each<[UserCriteria, string]>([
  [{ limit: 2, start: 1, sortBy: 'name' }, 'Hannah,Jonas'],
  [{ keywords: 'tomas' }, 'Tomás'],
  [{ department: 'Ceramics', filters: [{ key: 'departments', value: 'House' }] }, 'Tomás'],
  [{ homeLocationIds: `${millYard.id}, ${porto.id}` }, 'Hannah,Kofi,Tomás'],
  [{ userIds: [jonas.id, aylin.id].join() }, 'Aylin,Jonas'],
  [{ filters: [{ key: 'networkids', value: millYard.id }] }, 'Hannah,Kofi'],
  [{ filters: [{ key: 'roles', value: 'author' }] }, 'Aylin'],
])('users by %j are %s', async (criteria, expected) => {
  await startInstance({ people, as: maya })
  expect(names(await userService.getUsers(criteria))).toBe(expected)
})

test.each<[ProfileCriteria, string]>([
  [{ homeLocationIds: millYard.id, building: porto.id }, 'Hannah,Kofi,Tomás'],
  [{ building: harbourHouse.id }, 'Maya,Aylin,Jonas'],
  [{ manager: maya.id, status: 'active' }, 'Tomás'],
  [{ isFavoriteUsers: true }, 'Jonas,Kofi'],
  [{ isFavoriteUsers: true, keywords: 'Mensah' }, 'Kofi'],
])('profiles by %j are %s', async (criteria, expected) => {
  await startInstance({ people, as: maya })
  expect(names(await userService.getProfilesUsers(criteria))).toBe(expected)
})

test('administrators list their own people, whoever publishes may only count all, and others not even that', async () => {
  const { signInAs } = await startInstance({ locations, people: [...people, zainab], as: hannah })
  expect(names(await userService.getUsers({ sortBy: 'name' }))).toBe('Hannah,Kofi')
  await signInAs(zainab)
  expect(await userService.getUsers({ limit: 0 })).toEqual({ size: 7, items: [] })
  await expect(userService.getUsers()).rejects.toMatchObject({ error: { status: 403 } })
  await signInAs(jonas)
  await expect(userService.getUsers({ limit: 0 })).rejects.toMatchObject({ error: { status: 403 } })
})

test('says what people can be filtered by, among those who fit', async () => {
  await startInstance({ people, as: jonas })
  expect(await userService.getUsersFilters({ keywords: 'ceramics' })).toMatchObject({
    homeLocations: [{ value: porto.id, count: 1 }],
    departments: [{ value: 'Ceramics', name: 'Ceramics', count: 1 }],
  })
})

test('a hidden e-mail address stays hidden, except from those who administer the person', async () => {
  const { signInAs } = await startInstance({ people, as: jonas })
  expect((await userService.getProfileUser(kofi.id)).email).toBe('')
  expect(names(await userService.getProfilesUsers({ keywords: kofi.email }))).toBe('')
  await signInAs(hannah)
  expect((await userService.getProfileUser(kofi.id)).email).toBe(kofi.email)
})

test('only those who administer a person can change their details, and nobody their own rights', async () => {
  const { data, signInAs } = await startInstance({ locations, people, as: jonas })
  const change = { id: kofi.id, jobTitle: 'Carpenter', rights: ['#'] }
  await expect(userService.patchUser(change)).rejects.toMatchObject({ error: { status: 403 } })
  await signInAs(hannah)
  await expect(userService.patchUser({ id: jonas.id, jobTitle: 'Sailor' })).rejects.toMatchObject({
    error: { status: 403 },
  })
  await userService.patchUser(change)
  expect(data.people.get(kofi.id)).toMatchObject({ jobTitle: 'Carpenter', rights: [], lastName: 'Mensah' })
  await signInAs(maya)
  await userService.patchUser({ id: jonas.id, jobTitle: 'Sailor' })
  expect((await userService.getProfileUser(jonas.id)).jobTitle).toBe('Sailor')
})

test('whoever changes their own name goes by it from then on', async () => {
  await startInstance({ people, as: maya })
  await userService.getCurrentUser()
  await userService.patchUser({ id: maya.id, displayName: 'Maya O.' })
  expect(authorizationService.getCurrentUser()?.name).toBe('Maya O.')
})

test('people have the picture of their place behind their profile, if there is one', async () => {
  const log = vi.spyOn(console, 'error')
  await startInstance({ locations: [millYard], people, as: jonas })
  await expect(userService.getCoverPhoto(kofi.id, 360, 72)).rejects.toBeUndefined()
  expect(log).not.toHaveBeenCalled()

  const yard = { ...millYard, picture: 'mill.svg' }
  await startInstance({ locations: [yard], people, as: jonas })
  const photo = await fetch(await userService.getCoverPhoto(kofi.id, 360, 72))
  expect(photo.headers.get('Content-Type')).toBe('image/svg+xml')
})

test('a record without fields is nobody, and a role without a key gets one from its name', () => {
  expect([userMapper.mapUser({}), userMapper.mapUser(null)]).toEqual([null, null])
  const roles = [{ name: 'Portal \t Admin' }]
  expect(userMapper.mapUser({ id: '1', name: 'Ada', email: 'a@b.example', jobTitle: null, roles })).toMatchObject({
    email: 'a@b.example',
    jobTitle: '',
    avatar: null,
    roles: [{ value: 'portaladmin' }],
    customAttributes: [],
  })
})
