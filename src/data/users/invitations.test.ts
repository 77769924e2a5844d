import { expect, test } from 'vitest'
import type { JoinRequest } from '~instance/invitations/invitation'
import { newRecord } from '~instance/core/table'
import { userAttribute } from '~instance/user-groups/user-attribute'
import { userGroup } from '~instance/user-groups/user-group'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard, top } from '~/testing/people'
import { userAdminService } from './user-admin-service'
import { userEvents } from './user-events'

type Instance = Awaited<ReturnType<typeof startInstance>>

const mailsTo = (address: string, { data }: Instance) =>
  data.mails.all().filter(({ recipients }) => recipients.includes(address))
const linkIn = (body: string | undefined) =>
  /href="([^"]*join[^"]*)"/.exec(body ?? '')?.[1]?.replaceAll('&amp;', '&') ?? ''

async function join(link: string): Promise<Response> {
  const body = new URLSearchParams({ firstName: 'Ada', lastName: 'North' })
  return fetch(link, { method: 'POST', body })
}

test('each invitation of a batch is sent, or says what is wrong with it', async () => {
  const instance = await startInstance({
    locations,
    people: [jonas],
    userAttributes: [userAttribute({ propertyName: 'languages', displayName: 'Languages' })],
    as: hannah,
  })
  const at = (email: string) => ({ email, homeNetworkId: millYard.id })
  const { jobId, totalSize } = await userAdminService.inviteUsers([
    { ...at('ada@new.example'), customAttributes: [{ propertyName: 'LANGUAGES', values: ['Twi'] }] },
    at('ADA@new.example'),
    at('ada at new.example'),
    at(jonas.email),
    { email: 'far@new.example', homeNetworkId: harbourHouse.id },
    { ...at('notes@new.example'), customAttributes: [{ propertyName: 'notes', values: ['Monday'] }] },
    { ...at('boss@new.example'), roles: [{ name: 'accountowner' }] },
    { phoneNumber: '+44 20 79', homeNetworkId: millYard.id },
  ])
  const statuses = []
  // oxlint-disable-next-line no-await-in-loop
  for (const _ of [1, 2, 3]) statuses.push((await userAdminService.getBatchInvitationJobStatus(jobId)).status)
  expect([totalSize, statuses]).toEqual([8, ['InProgress', 'InProgress', 'Done']])
  const { items } = await userAdminService.getBatchInvitationStatus(jobId, { limit: 20 })
  expect(items.map(({ status }) => status)).toEqual([
    'done',
    'ErrorEmailExists',
    'ErrorInvalidEmail',
    'ErrorEmailExists',
    'ErrorInvalidNetwork',
    'ErrorInvalidCustomAttribute',
    'ErrorInvalidRoles',
    'ErrorInvalidPhoneNumber',
  ])
  expect(await userAdminService.validateUsername('ada@new.example')).toBe('pending')
  expect(await userAdminService.validateUsername('+44 7700 900123')).toBe('notfound')
  expect(mailsTo('ada@new.example', instance)).toHaveLength(1)
})

test('an invitation sent to another address is dead at the first, and so is one that was taken back', async () => {
  const instance = await startInstance({ locations, as: maya })
  await userAdminService.inviteUser({ email: 'stranger@new.example', homeNetworkId: millYard.id })
  const invited = instance.data.people.all().find(({ status }) => status === 'pending')
  const userIds = [invited?.id ?? '']
  await userAdminService.resendInvitation({ userIds, email: 'ada@new.example' })

  const first = linkIn(mailsTo('stranger@new.example', instance)[0]?.body)
  expect(await (await join(first)).text()).toContain('no longer good')
  expect((await join(linkIn(mailsTo('ada@new.example', instance)[0]?.body))).status).toBe(303)
  expect(await userAdminService.getUser(userIds[0] ?? '')).toMatchObject({ name: 'Ada North', status: 'active' })

  await userAdminService.inviteUser({ email: 'bo@new.example', homeNetworkId: millYard.id })
  await userAdminService.withdrawInvitations(
    instance.data.people.all().flatMap(({ id, status }) => (status === 'pending' ? [id] : [])),
  )
  expect(await (await join(linkIn(mailsTo('bo@new.example', instance)[0]?.body))).text()).toContain('no longer good')
})

const request: JoinRequest = {
  ...newRecord(),
  firstName: 'Ravi',
  lastName: 'Menon',
  email: 'ravi@looms.example',
  homeNetworkId: harbourHouse.id,
}
const swimmers = userGroup({ name: 'Winter swimmers', networkId: top.id })
const welcome = { requestIds: request.id, networkId: millYard.id, groupIds: [swimmers.id], roles: [] }

test('whoever is let in has just what was given, and who answers second hears who was faster', async () => {
  const { data, signInAs } = await startInstance({
    locations,
    userGroups: [swimmers],
    people: [hannah],
    joinRequests: [request],
    as: maya,
  })
  const find = async () => (await userAdminService.getUserRequests({ status: 'Pending' })).items
  expect(await find()).toMatchObject([{ id: request.id, name: 'Ravi Menon' }])
  await userAdminService.processJoinAccountRequest(welcome, 'approve', false, request.id)
  expect(await find()).toEqual([])
  expect(data.people.all().find(({ email }) => email === request.email)).toMatchObject({
    status: 'active',
    homeNetworkId: millYard.id,
    groupIds: [swimmers.id],
    rights: [],
  })

  const heard: unknown[] = []
  const stop = userEvents.subscribe(({ item }) => heard.push(item))
  await expect(
    userAdminService.processJoinAccountRequest({ requestIds: [request.id] }, 'reject', false, request.id),
  ).rejects.toMatchObject({ error: { data: { message: 'Maya Okafor has already accepted this request.' } } })
  stop()
  expect(heard).toEqual([[{ id: request.id }]])
  await signInAs(hannah)
  await expect(find()).rejects.toMatchObject({ error: { status: 403 } })
})

test('an answer that got lost lets nobody in twice', async () => {
  const { data, network } = await startInstance({
    locations,
    userGroups: [swimmers],
    joinRequests: [request],
    as: maya,
  })
  network.troubles.push({ request: 'POST /api/v3/users', effect: 'is done, but its answer is lost' })
  await userAdminService.processJoinAccountRequest(welcome, 'approve', false, request.id)
  const group = { name: 'Potters', networkId: top.id, roles: [], isLibraryEnabled: false }
  const made = await userAdminService.createUserGroup(group)
  expect(data.userGroups.all().filter(({ name }) => name === 'Potters')).toMatchObject([{ id: made.id }])
})
