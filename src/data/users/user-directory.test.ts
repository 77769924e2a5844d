import { beforeEach, expect, test } from 'vitest'
import { location } from '~instance/locations/location'
import { audience } from '~instance/people/audience'
import { person } from '~instance/people/person'
import { userGroup } from '~instance/user-groups/user-group'
import type { SentCriterion, SentFilter } from '~/data/targets/rule-search'
import { criteriaHelper, type Filters } from '~/platform/requests/criteria'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, locations, maya, millYard, top } from '~/testing/people'
import { userMapper } from './user-mapper'
import { userService } from './user-service'

const porto = location({ name: 'Porto', parentId: top.id })
const team = userGroup({ name: 'House team' })
const houseTeam = team.id
const members = [maya, { ...hannah, jobTitle: 'Mill Yard site manager' }].map((one) => ({
  ...one,
  groupIds: [houseTeam],
}))
const designer = { ...jonas, department: 'Design' }
const kofi = person({ firstName: 'Kofi', lastName: 'Mensah', homeNetworkId: porto.id, email: '' })
const namesIn = ({ items }: { items: { name: string }[] }) => items.map(({ name }) => name.split(' ')[0]).join()

beforeEach(async () => {
  await startInstance({
    people: [...members, designer, kofi],
    userGroups: [team],
    locations: [...locations, porto],
    audiences: [audience({ id: 'a', name: 'Porto', networkId: porto.id })],
    as: maya,
  })
})

const filter = (
  targetType: SentCriterion['targetType'],
  operator: SentCriterion['operator'],
  ...values: string[]
): SentFilter => ({
  operator: 'Or',
  criteria: values.map((value) => ({ targetType, operator, value, includeSubnetwork: true })),
})

const inTeam = filter('UserGroupId', 'Equals', houseTeam)
const notHannah = filter('UserId', 'NotEquals', hannah.id)

test.each<[SentFilter[], string]>([
  [[inTeam], 'Maya,Hannah'],
  [[inTeam, notHannah], 'Maya'],
  [[notHannah], 'Maya,Jonas,Kofi'],
  [[filter('NetworkId', 'Equals', millYard.id, porto.id)], 'Hannah,Kofi'],
  [[filter('AudienceId', 'Equals', 'a'), filter('UserAttribute', 'Contains', 'design')], 'Jonas,Kofi'],
  [[], ''],
])('rules reach whoever one includes, less whoever one excludes (%#)', async (filters, expected) => {
  const reached = await userService.getUsersByRule({
    rules: filters.length > 0 ? [{ filters }] : [],
    start: 0,
    limit: 10,
  })
  expect(namesIn(reached)).toBe(expected)
})

test('the directory has people and their groups, or just those who have a role', async () => {
  const search = (filters: Filters) =>
    userService.getUserDirectories(criteriaHelper.createCriteria({ sortBy: 'name', filters }))
  expect((await search({ includesourceobject: 'true', ids: [hannah.id, houseTeam] })).items).toMatchObject([
    { name: 'Hannah Vogt', resourceType: 4, user: { jobTitle: 'Mill Yard site manager' } },
    { name: 'House team', resourceType: 3, userGroup: { userCount: 2 } },
  ])
  expect(namesIn(await search({ type: 'User', requiresemail: 'true' }))).toBe('Hannah,Jonas,Maya')
  // Both are names of one role.
  for (const roles of ['NetworkAdmin', 'Network Administrator']) {
    const { items } = await search({ roles, rolescopenetworkids: millYard.id })
    expect(items).toMatchObject([{ id: hannah.id, name: 'Hannah Vogt', user: { id: hannah.id } }])
  }
  expect(await userService.getUserGroup(houseTeam)).toMatchObject({ name: 'House team', userCount: 2 })
})

test('a group goes by its own id before the one of a directory, and every role has a key', () => {
  const roles = [{ name: 'Portal \t Admin' }]
  expect(userMapper.mapUserGroup({ id: '1', guid: '2', name: 'A', roles })).toMatchObject({
    id: '1',
    roles: [{ value: 'portaladmin' }],
  })
  expect(userMapper.mapUserGroup({ guid: '2', name: 'A' })).toMatchObject({
    id: '2',
    roles: [],
    libraryConfiguration: null,
  })
})
