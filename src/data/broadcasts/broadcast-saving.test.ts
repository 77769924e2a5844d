import { expect, test, vi } from 'vitest'
import { broadcast, inApp, onDisplays, rulesFor, rulesWithout } from '~instance/broadcasts/broadcast'
import { broadcastConnector } from '~instance/broadcasts/connector'
import { fromNow } from '~instance/core/times'
import { isRunning } from '~instance/broadcasts/running'
import { startInstance } from '~/testing/instance'
import { harbourHouse, locations, maya, millYard } from '~/testing/people'
import { broadcastConnectorClient } from './broadcast-connector-client'
import { toBroadcastRequest, type BroadcastRequest } from './broadcast-request'
import { createBroadcastOnce, saveBroadcast, saveConnector } from './broadcast-saving'
import { broadcastsApiService as api } from './broadcasts-api-service'

const notForMaya = inApp([...rulesFor('NetworkId', harbourHouse.id), ...rulesWithout('UserId', maya.id)])
const siren = broadcast(
  { title: 'Only a test', message: '<p>Stay</p>' },
  {
    run: undefined,
    networkId: millYard.id,
    type: 'Schedule',
    schedule: {
      type: 'Standard',
      startAt: '2024-05-06T11:00:00',
      standardScheduleEnd: { endType: 'Duration', duration: '00:10:00' },
      timeZone: 'Europe/Lisbon',
      recurrence: {
        pattern: { type: 'RelativeMonthly', interval: 1, daysOfWeek: ['Monday'], weekIndex: 'first' },
        range: { type: 'Numbered', numberOfOccurrences: 12 },
      },
    },
    deviceTargetConfiguration: onDisplays(rulesFor('NetworkId', harbourHouse.id)),
    userTargetConfiguration: notForMaya,
    enterpriseMessengerTargetConfiguration: { chats: ['harbour'] },
  },
)
const read = async () => toBroadcastRequest(await api.getBroadcast(siren.id, true))

test('of two people at one broadcast, each keeps their changes, and all else stays as it was', async () => {
  const { data, network } = await startInstance({ locations, people: [maya], broadcasts: [siren], as: maya })
  const before = await read()
  const others: BroadcastRequest = {
    ...before,
    deviceTargetConfiguration: null,
    content: { ...before.content, title: 'Theirs' },
  }
  await saveBroadcast(siren.id, { before, after: others })

  network.troubles = [{ request: `PUT /api/v3/broadcasts/${siren.id}`, effect: 'is done, but its answer is lost' }]
  const mine: BroadcastRequest = {
    ...before,
    content: { ...before.content, title: 'Mine' },
    deviceTargetConfiguration: { ...before.deviceTargetConfiguration, displayOptions: { mode: 'ScreenTakeover' } },
  }
  await saveBroadcast(siren.id, { before, after: mine })

  const { content, schedule, deviceTargetConfiguration, ...stored } = data.broadcasts.get(siren.id)
  expect([content.title, content.message, deviceTargetConfiguration]).toEqual(['Mine', '<p>Stay</p>', null])
  expect(schedule?.recurrence).toMatchObject({ pattern: siren.schedule?.recurrence?.pattern })
  expect(stored).toMatchObject({
    networkId: millYard.id,
    enterpriseMessengerTargetConfiguration: { chats: ['harbour'] },
    userTargetConfiguration: { rules: notForMaya.rules },
  })
  expect(stored.run).toBeUndefined()
})

test('what went out at once is over when somebody plans it for later, and stays on for another text', async () => {
  const paint = broadcast({ title: 'Mind the paint' }, { type: 'Immediate' })
  const { data } = await startInstance({ locations, people: [maya], broadcasts: [paint], as: maya })
  const before = toBroadcastRequest(await api.getBroadcast(paint.id, true))
  const save = (changes: Partial<BroadcastRequest>) =>
    saveBroadcast(paint.id, { before, after: { ...before, ...changes } })
  await save({ content: { ...before.content, title: 'Mind the wet paint' } })
  expect(isRunning(paint.id, data)).toBe(true)
  const startAt = fromNow({ days: 2 }).slice(0, 19)
  const schedule = { type: 'Standard', startAt, timeZone: 'UTC', recurrence: null } as const
  await save({ type: 'Schedule', schedule: { ...schedule, standardScheduleEnd: { endType: 'ManualDeactivation' } } })
  expect([isRunning(paint.id, data), data.broadcastRuns.all().length]).toEqual([false, 1])
})

test('a new broadcast whose answer got lost goes out once', async () => {
  const { data, network } = await startInstance({ locations, people: [maya], as: maya })
  const request = {
    type: 'Immediate',
    priority: 'Standard',
    networkId: harbourHouse.id,
    content: { contentType: 'Text', title: 'Mind the paint' },
    userTargetConfiguration: inApp(rulesFor('NetworkId', harbourHouse.id)),
  } as const
  const create = createBroadcastOnce()
  network.troubles = [
    { request: 'POST /api/v3/broadcasts', effect: 'is done, but its answer is lost' },
    { request: 'GET /api/v3/broadcasts', effect: 'fails' },
  ]
  await expect(create(request)).rejects.toThrow()
  network.troubles = []
  // People may have written something else by then.
  const { id } = await create({ ...request, content: { ...request.content, title: 'Mind the wet paint' } })
  expect(data.broadcasts.all().map((one) => [one.id, one.content.title])).toEqual([[id, 'Mind the wet paint']])
  // Somebody who wants to say it again can.
  await createBroadcastOnce()(request)
  expect(data.broadcasts.all()).toHaveLength(2)
})

test('two people at one connector change an output each, and nobody has to know its password', async () => {
  const office = broadcastConnector({
    name: 'Harbour office',
    connectionType: 'Push',
    authentication: { type: 'Basic', userName: 'office', password: 'tide' },
    outputs: ['quay', 'mill'].map((address) => ({ address, status: 'Enabled', userTargetConfiguration: notForMaya })),
  })
  const { data } = await startInstance({ locations, people: [maya], broadcastConnectors: [office], as: maya })
  const before = await broadcastConnectorClient.getConnector(office.id, true)
  if (!before) throw new Error('There is none.')
  const without = (address: string) => ({
    before,
    after: {
      ...before,
      outputs: before.outputs.map((one) => (one.address === address ? { ...one, status: 'Disabled' as const } : one)),
    },
  })
  await saveConnector(without('quay'))
  vi.spyOn(console, 'error')
  await expect(saveConnector(without('mill'))).rejects.toMatchObject({ error: { status: 400 } })
  await saveConnector({ before, after: { ...before, name: 'Office' } })
  const { name, outputs, authentication } = data.broadcastConnectors.get(office.id)
  expect([name, outputs.map(({ status }) => status), authentication?.password]).toEqual([
    'Office',
    ['Disabled', 'Enabled'],
    'tide',
  ])
})
