import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { broadcast, inApp, onDisplays, rulesFor } from '~instance/broadcasts/broadcast'
import { broadcastGrant } from '~instance/broadcasts/grant'
import { isRunning } from '~instance/broadcasts/running'
import { modalService } from '~/platform/dialogs'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya, millYard, zainab } from '~/testing/people'
import { broadcastSettingsClient } from './broadcast-settings-client'
import { broadcastsApiService as api } from './broadcasts-api-service'
import { activateBroadcast, deactivateBroadcast } from './running'

const everybodyOut = broadcast(
  { title: 'Leave the <building>' },
  {
    run: undefined,
    networkId: harbourHouse.id,
    deviceTargetConfiguration: onDisplays(rulesFor('NetworkId', harbourHouse.id)),
    userTargetConfiguration: inApp(rulesFor('NetworkId', harbourHouse.id), 'Notification', 'sms'),
  },
)
const receptionist = broadcastGrant({
  locationId: harbourHouse.id,
  permissions: ['CanTargetDevices', 'CanTargetUsers'],
  targets: [{ id: jonas.id, type: 'User' }],
})
const organisation = {
  locations,
  people: [maya, jonas, zainab],
  broadcasts: [everybodyOut],
  broadcastGrants: [receptionist],
}
const row = { id: everybodyOut.id, title: everybodyOut.content.title }

const latestToast = () => toasts.at(-1)?.message
const question = vi.spyOn(modalService, 'openConfirmation').mockResolvedValue(true)
beforeEach(() => void toasts.splice(0))
afterEach(() => void vi.useRealTimers())

test('who starts a broadcast on a bad line learns how it stands, and there is one run', async () => {
  const { data, network } = await startInstance({ ...organisation, as: jonas })
  const activation = `POST /api/v3/broadcasts/${row.id}/activate`

  network.troubles = [{ request: activation, effect: 'fails' }]
  await activateBroadcast(row)
  expect(latestToast()).toBe('<b>Leave the &lt;building&gt;</b> isn’t running. Please try again.')

  network.troubles = [{ request: `broadcasts/${row.id}`, effect: 'fails' }]
  await activateBroadcast(row)
  expect(latestToast()).toMatch(/^We can’t tell whether/)

  network.troubles = [{ request: activation, effect: 'is done, but its answer is lost' }]
  await activateBroadcast(row)
  expect(latestToast()).toMatch(/has been activated/)
  expect(toasts).toHaveLength(1)
  await activateBroadcast(row)
  expect(data.textMessages.all()).toHaveLength(1)

  await deactivateBroadcast({ ...row, nextOccurrenceAt: '2030-05-06T09:00:00Z' })
  expect(question.mock.lastCall?.[0].content).toMatch(/It starts again by itself: .*2030/)
  expect([isRunning(row.id, data), data.broadcastRuns.all().length]).toEqual([false, 1])
})

test('a start that hangs holds nobody up for longer than ten seconds, and warns nobody after that', async () => {
  const { data } = await startInstance({ ...organisation, as: jonas })
  const answer = globalThis.fetch
  const late: (() => unknown)[] = []
  globalThis.fetch = (input, init) => {
    if (!String(input).endsWith('/activate') || late.length > 0) return answer(input, init)
    return new Promise((resolve) => late.push(() => !init?.signal?.aborted && resolve(answer(input, init))))
  }
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })

  const first = activateBroadcast(row)
  await vi.advanceTimersByTimeAsync(9000)
  expect(toasts).toHaveLength(0)
  await vi.advanceTimersByTimeAsync(1500)
  vi.useRealTimers()
  await first
  expect(latestToast()).toMatch(/isn’t running/)
  await activateBroadcast(row)
  expect(isRunning(row.id, data)).toBe(true)
  await deactivateBroadcast(row)
  late.forEach((arrive) => arrive())
  await api.getBroadcast(row.id)
  expect(isRunning(row.id, data)).toBe(false)
})

test('people send what they were granted, where they were granted it', async () => {
  const { data, network, signInAs } = await startInstance({ ...organisation, as: jonas })
  expect(await broadcastSettingsClient.getMyPermissionsAt(harbourHouse.id)).toHaveLength(2)
  expect(await broadcastSettingsClient.getMyPermissionsAt(millYard.id)).toEqual([])
  const request = {
    type: 'Manual',
    content: { contentType: 'Text', title: 'Hello' },
    networkId: harbourHouse.id,
  } as const
  const atMillYard = { userTargetConfiguration: inApp(rulesFor('NetworkId', millYard.id)) }
  await api.createBroadcast(request)
  await expect(broadcastSettingsClient.getUserPermissions()).rejects.toMatchObject({ error: { status: 403 } })
  await expect(api.createBroadcast({ ...request, priority: 'Critical' })).rejects.toMatchObject({
    error: { status: 403 },
  })
  data.people.change(maya.id, { homeNetworkId: millYard.id })
  await expect(api.createBroadcast({ ...request, ...atMillYard })).rejects.toMatchObject({ error: { status: 403 } })

  // Whoever publishes sends nothing until an owner says so.
  await signInAs(zainab)
  await expect(api.getBroadcasts()).rejects.toMatchObject({ error: { status: 403 } })
  await signInAs(maya)
  // Owners may do everything, whatever grants there are.
  network.troubles = [{ request: '/userpermissions/me', effect: 'fails' }]
  expect(await broadcastSettingsClient.getMyPermissionsAt(millYard.id)).toHaveLength(3)
  await broadcastSettingsClient.updateBroadcastSettings({ publisherPermission: 'CanTargetDevices' })
  network.troubles = []
  await signInAs(zainab)
  expect(await broadcastSettingsClient.getMyPermissionsAt(harbourHouse.id)).toEqual(['CanTargetDevices'])
  const { items } = await api.getBroadcasts({ limit: 20 })
  expect(items.map(({ title, allowedOperations }) => [title, allowedOperations?.length])).toEqual([
    ['Hello', 8],
    [row.title, 1],
  ])

  // Where only owners read what they have settled, the server decides.
  const answer = globalThis.fetch
  globalThis.fetch = async (input, init) =>
    String(input).endsWith('/settings') ? new Response('{}', { status: 403 }) : answer(input, init)
  expect(await broadcastSettingsClient.getMyPermissionsAt(harbourHouse.id)).toHaveLength(2)
})
