import { beforeEach, expect, test } from 'vitest'
import { person } from '~instance/people/person'
import { userAttribute } from '~instance/user-groups/user-attribute'
import { userGroup } from '~instance/user-groups/user-group'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { userAttributesService as attributes } from './user-attributes-service'

const firstAiders = userGroup({ name: 'First aiders' })
const userAttributes = [
  userAttribute({ propertyName: 'department', displayName: 'Department', isBuiltIn: true }),
  userAttribute({ propertyName: 'jobTitle', displayName: 'Job title', isBuiltIn: true }),
  userAttribute({ propertyName: 'languages', displayName: 'Languages' }),
]
const viktor = person({ firstName: 'Viktor', lastName: 'Horváth', attributes: { languages: ['Hungarian', 'German'] } })
const zoe = person({ firstName: 'Zoë', lastName: 'Müller', attributes: { languages: ['German'] } })

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({
    userAttributes,
    userGroups: [firstAiders],
    people: [jonas, viktor, zoe],
    as: maya,
  })
})

test('keeps more about people when the organisation wants it', async () => {
  const made = await attributes.createCustomAttribute({
    propertyName: 'shoeSize',
    displayName: 'Shoe size',
    inputType: 'Integer',
  })
  await attributes.updateCustomAttribute(made?.id ?? '', { ...made, isVisible: false })
  expect(await attributes.getCustomAttribute(made?.id ?? '')).toMatchObject({
    displayName: 'Shoe size',
    isVisible: false,
  })

  const { systemAttributes, customAttributes } = await attributes.getCustomAttributes()
  expect(systemAttributes.map((one) => one?.displayName)).toEqual(['Department', 'Job title'])
  expect(customAttributes.map((one) => one?.displayName)).toEqual(['Languages', 'Shoe size'])
  await attributes.deleteCustomAttribute(made?.id ?? '')
  expect((await attributes.getCustomAttributes()).customAttributes).toHaveLength(1)
  await expect(
    attributes.updateCustomAttribute(systemAttributes[0]?.id ?? '', { displayName: 'Guild' }),
  ).rejects.toMatchObject({ error: { status: 400 } })
})

test('shows whom rules would choose, and keeps them for a group', async () => {
  const rules = [{ property: 'languages', operator: 'Equal', values: ['German'] }]
  const { items, size } = await attributes.getUsersByUserGroupRules({ rules, sortBy: 'name', start: 0, limit: 1 })
  expect(items).toHaveLength(1)
  expect(size).toBeGreaterThan(1)

  expect(await attributes.getUserGroupRules(firstAiders.id)).toEqual({ rules: [] })
  await attributes.createUserGroupRules(firstAiders.id, rules)
  expect(await attributes.getUserGroupRules(firstAiders.id)).toEqual({ rules })
  await instance.signInAs(jonas)
  await expect(attributes.updateUserGroupRules(firstAiders.id, [])).rejects.toMatchObject({ error: { status: 403 } })
})
