import { beforeEach, expect, test, vi } from 'vitest'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, maya, zainab } from '~/testing/people'
import type { Application } from './passport'
import { passportEvents } from './passport-events'
import { passportService } from './passport-service'

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  instance = await startInstance({ people: [maya, hannah, jonas, zainab], as: maya })
})

const find = async (name: string): Promise<Application> =>
  (await passportService.getApplications(true)).items.find((one) => one.name === name)!

/** At the application's own page, as people do it. */
async function signIn(id: string, ...answers: Record<string, string>[]): Promise<void> {
  const { authenticationUrl } = await passportService.generateAuthenticationInfo(id)
  for (const answer of answers) {
    // One page follows the other.
    // oxlint-disable-next-line no-await-in-loop
    await fetch(authenticationUrl, { method: 'POST', body: new URLSearchParams(answer) })
  }
}
const account = { account: 'house@pellandry.example' }

test('somebody signs in, others use the account, and it goes again', async () => {
  const heard = vi.fn<() => void>()
  passportEvents.subscribe(heard)
  const { id } = await passportService.createPassport(await find('microsoft-sharepoint'))
  expect(await passportService.getPassport(id)).toMatchObject({ name: 'SharePoint', isActive: false, accountName: '-' })

  await signIn(id, account)
  expect(await passportService.updateAuthenticationStatus(id)).toMatchObject({ status: 'pending' })
  expect((await passportService.getPassport(id)).status).toBe('authenticating')
  await signIn(id, account, { code: '12' }, { code: '1234' })
  expect(await passportService.updateAuthenticationStatus(id)).toMatchObject({ status: 'successful' })
  expect(await passportService.getPassport(id)).toMatchObject({ isActive: true, accountName: account.account })

  const grant = { targetId: hannah.id, targetType: 'user', name: hannah.displayName, permission: 'r' }
  expect((await passportService.addPermissions(id, [grant])).items).toMatchObject([{ description: hannah.email }])
  await instance.signInAs(hannah)
  expect((await passportService.getPassports({ start: 0, limit: 9 })).items).toMatchObject([{ id, permission: 'r' }])
  await expect(passportService.updatePassport(id, { name: 'Mine' })).rejects.toMatchObject({ error: { status: 403 } })
  await instance.signInAs(zainab)
  expect((await passportService.getPassports({ start: 0, limit: 9 })).items).toEqual([])

  await instance.signInAs(maya)
  heard.mockClear()
  instance.network.troubles.push({ request: 'PATCH /api/v3/passport', effect: 'fails' })
  await expect(passportService.revokeAuthentication(id, 'SharePoint')).rejects.toBeDefined()
  expect(heard).toHaveBeenCalledOnce()
  expect(await passportService.getPassport(id)).toMatchObject({ accountName: '-', isActive: false })
})

test('new passports have names of their own, and a lost answer makes no second one', async () => {
  const slack = await find('slack')
  const make = async () => (await passportService.createPassport(slack)).name
  expect([await make(), await make()]).toEqual(['Slack', 'Slack 2'])
  instance.network.troubles.push({ request: 'POST /api/v3/passport', effect: 'is done, but its answer is lost' })
  expect(await make()).toBe('Slack 3')
  expect(instance.data.passports.all()).toHaveLength(3)
})

test('what is secret never comes back, and employees connect nothing', async () => {
  const index = await find('card-index')
  const { id } = await passportService.createPassport({ ...index, metadata: { address: 'cards', key: 'hush-hush' } })
  expect((await passportService.getPassport(id)).metadata).toEqual({ address: 'cards' })
  expect(instance.data.passports.get(id).metadata).toMatchObject({ key: 'hush-hush' })
  await instance.signInAs(jonas)
  await expect(passportService.createPassport(index)).rejects.toMatchObject({ error: { status: 403 } })
})

test('without an id nothing is asked', async () => {
  await expect(passportService.getPassport('')).rejects.toThrow('id is not provided.')
  await expect(passportService.deletePermissions('one', [])).rejects.toThrow('permissions is null or empty.')
})
