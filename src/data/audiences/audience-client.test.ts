import { beforeEach, expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { isSourceFor } from '~instance/channels/reach'
import { audience } from '~instance/people/audience'
import { person } from '~instance/people/person'
import { userGroup } from '~instance/user-groups/user-group'
import { includeLocationsBelow, narrowToLocation } from '~/data/targets/rule-search'
import type { RuleFilter, TargetRule } from '~/data/targets/target-rules'
import { userCustomRuleHelper } from '~/data/targets/user-custom-rule-helper'
import { userService } from '~/data/users/user-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isForbidden } from '~/platform/requests/request-service'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, locations, maya, millYard, top, zainab } from '~/testing/people'
import { audienceClient, writtenIn } from './audience-client'

const potters = userGroup({ name: 'Potters' })
const kofi = person({ firstName: 'Kofi', lastName: 'Mensah', homeNetworkId: millYard.id, groupIds: [potters.id] })
const people = [maya, hannah, { ...jonas, groupIds: [potters.id] }, kofi, zainab]

const filter = (
  targetType: 'UserId' | 'UserGroupId',
  operator: 'Equals' | 'NotEquals',
  ...values: string[]
): RuleFilter => ({ operator: 'Or', criterias: values.map((value) => ({ targetType, operator, value })) })
const inPotters = { filters: [filter('UserGroupId', 'Equals', potters.id)] }
const notKofi = { filters: [filter('UserId', 'NotEquals', kofi.id)] }
const mayaOrPotters = {
  filters: [{ ...filter('UserId', 'Equals', maya.id, hannah.id) }, filter('UserGroupId', 'Equals', potters.id)],
}

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({ locations, people, userGroups: [potters], as: maya })
})

test.each<[string, string | null, TargetRule[], string]>([
  ['a group', null, [inPotters], 'Jonas,Kofi'],
  ['a group at a location', millYard.id, [inPotters], 'Kofi'],
  ['several people and a group at a location', millYard.id, [mayaOrPotters], 'Hannah,Kofi'],
  ['all at a location, less one person', millYard.id, [notKofi], 'Hannah'],
  ['a location', millYard.id, [], 'Hannah,Kofi'],
  ['a location with all below it', top.id, [], 'Maya,Hannah,Jonas,Kofi,Zainab'],
  ['a group less one person', null, [inPotters, notKofi], 'Jonas'],
  ['nothing', null, [], ''],
])(
  'an audience of %s is whoever its form counts, and a channel for it reaches them',
  async (_, networkId, rules, names) => {
    const made = await audienceClient.createAudienceOnce()({ name: 'Clay people', description: '', networkId, rules })
    const search = narrowToLocation(userCustomRuleHelper.convertToUserRules(made.rules), networkId)
    const counted = await userService.getUsersByRule({ rules: includeLocationsBelow(search), start: 0, limit: 10 })
    const forThem = channel({
      name: 'Clay',
      publishTo: [{ targetId: made.id, targetType: RAZEnums.ResourceType.Audience, name: made.name }],
    })
    const reached = people.filter((somebody) => isSourceFor(forThem, somebody, instance.data))
    expect(counted.items.map(({ firstName }) => firstName).join()).toBe(names)
    expect(reached.map(({ firstName }) => firstName).join()).toBe(names)
    expect(made.userCount).toBe(reached.length)
  },
)

test('two administrators change one audience at once, and all changes stand', async () => {
  const { id } = instance.data.audiences.add(audience({ name: 'Clay', networkId: top.id, rules: [inPotters, notKofi] }))
  const before = writtenIn(await audienceClient.getAudience(id))
  const [including, ...others] = before.rules
  const withMaya = { filters: [...(including?.filters ?? []), filter('UserId', 'Equals', maya.id)] }
  await audienceClient.changeAudience(id, {
    before,
    after: { ...before, description: 'Whoever works with it', rules: [withMaya, ...others] },
  })
  // The other one has read it before that.
  const withHannah = { filters: [...(including?.filters ?? []), filter('UserId', 'Equals', hannah.id)] }
  await audienceClient.changeAudience(id, {
    before,
    after: { ...before, name: 'Clay people', networkId: null, rules: [withHannah] },
  })

  expect(instance.data.audiences.get(id)).toMatchObject({ name: 'Clay people', description: 'Whoever works with it' })
  const changed = await audienceClient.getAudience(id)
  expect(changed.networkId).toBeUndefined()
  expect(userCustomRuleHelper.convertRulesToLabels(changed.rules).map(({ label }) => label)).toEqual([
    "Includes 'Potters'",
    expect.stringMatching(/Maya|Hannah/),
    expect.stringMatching(/Maya|Hannah/),
  ])
  // Records come with the answer, and don't go back.
  expect(JSON.stringify(instance.data.audiences.get(id).rules)).not.toContain('Potters')
})

test('an audience is made once though its answer got lost, and only those who run all channels may do so', async () => {
  const { network, data, signInAs } = instance
  network.troubles = [{ request: 'POST /api/v3/audience', effect: 'is done, but its answer is lost' }]
  const create = audienceClient.createAudienceOnce()
  const model = { name: 'Clay', description: '', networkId: top.id, rules: [] }
  await create(model)
  expect(data.audiences.all()).toHaveLength(1)

  network.troubles = []
  await signInAs(jonas)
  const refused = await audienceClient.getAudiences().catch((reason: unknown) => reason)
  expect(isForbidden(refused)).toBe(true)
})
