/*
 * Takes the sign-in configuration through a started test instance: one person saves a way to sign
 * in and reads it back, then somebody else tries to change it.
 */
import { expect, test } from 'vitest'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { userIdentityService } from './user-identity-service'

test('the account owner chooses how people sign in', async () => {
  const { signInAs } = await startInstance({ people: [maya, jonas], as: maya })
  const loginOptions = [{ type: 'PhoneNumber', loginPrompt: 'Ask the front desk' }]
  await userIdentityService.updateLoginConfiguration({ loginOptions })
  expect(await userIdentityService.getLoginConfiguration()).toMatchObject({
    currentConfigurations: { loginOptions: [{ ...loginOptions[0], displayName: 'Phone number' }] },
    availableOptions: [{ isRequired: true }, { isRequired: false }, { isRequired: false }],
  })

  // The configuration that Maya saved stays in place, and only the signed-in person changes, so
  // the rejection can come from nothing but who is asking.
  await signInAs(jonas)
  await expect(userIdentityService.updateLoginConfiguration({ loginOptions: [] })).rejects.toBeDefined()
})
