import { expect, test } from 'vitest'
import { startInstance } from '~/testing/instance'
import { jonas, maya, ownAccount } from '~/testing/people'
import { accountService } from './account-service'

const { id, name } = ownAccount

test('accounts can be counted, listed and read, the key for devices only by administrators', async () => {
  const { signInAs } = await startInstance({ people: [maya, jonas], as: maya })
  expect(await accountService.getAccounts({ maxResults: 0 })).toEqual({ items: [], size: 1 })
  expect(await accountService.getAccounts()).toMatchObject({ items: [{ id, name }], size: 1 })
  expect(await accountService.getAccount(id)).toEqual({ id, name, apiKey: expect.any(String) })
  await signInAs(jonas)
  expect(await accountService.getAccount(id)).toEqual({ id, name })
})

test('roles come by name', async () => {
  await startInstance({ as: maya })
  const { items } = await accountService.getUserRoles(id)
  expect(items.map((role) => role.name)).toEqual(['Account Owner', 'Author', 'Location Admin', 'User'])
})

test('owners set up how their people sign in', async () => {
  const { signInAs } = await startInstance({ people: [maya, jonas], as: maya })
  const { serviceProviderMetadata, ...configuration } = await accountService.getSsoConfiguration()
  const changed = { ...configuration, authentication: 'Optional', url: 'https://idp.example/' } as const
  expect(await accountService.updateSsoConfiguration(changed)).toEqual({ ...changed, serviceProviderMetadata })
  expect(await accountService.getSsoConfiguration()).toMatchObject(changed)
  expect(await accountService.viewMetadata()).toContain(serviceProviderMetadata?.assertionUrl)

  await signInAs(jonas)
  await expect(accountService.getSsoConfiguration()).rejects.toMatchObject({ error: { status: 403 } })
})
