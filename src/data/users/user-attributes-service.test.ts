import { beforeEach, expect, test } from 'vitest'
import { pellandry as organisation } from '~instance/pellandry'
import { jonas, maya } from '~instance/people/pellandry'
import { firstAiders } from '~instance/user-groups/pellandry'
import { startInstance } from '~/testing/instance'
import { userAttributesService as attributes } from './user-attributes-service'

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({ ...organisation, as: maya })
})

test('keeps more about people when the organisation wants it', async () => {
  const made = await attributes.createCustomAttribute({
    propertyName: 'shoeSize',
    displayName: 'Shoe size',
    inputType: 'Integer',
  })
  await attributes.updateCustomAttribute(made?.id ?? '', { isVisible: false })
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

  expect(await attributes.getUserGroupRules(firstAiders)).toEqual({ rules: [] })
  await attributes.createUserGroupRules(firstAiders, rules)
  expect(await attributes.getUserGroupRules(firstAiders)).toEqual({ rules })
  await instance.signInAs(jonas)
  await expect(attributes.updateUserGroupRules(firstAiders, [])).rejects.toMatchObject({ error: { status: 403 } })
})
