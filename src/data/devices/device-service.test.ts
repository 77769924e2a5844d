import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { newRecord } from '~instance/core/table'
import { device, deviceGroup } from '~instance/devices/device'
import { launch } from '~instance/launches/launch'
import type { SentCriterion } from '~/data/targets/rule-search'
import { integrationDetails } from '~/platform/hosts/integration-details'
import { authorizationService } from '~/platform/session/authorization-service'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard, top } from '~/testing/people'
import { deviceMapper } from './device-mapper'
import { deviceService } from './device-service'

test('takes devices over from the product that opened the console, and from nobody else', async () => {
  const news = channel({ name: 'News' })
  await startInstance({
    channels: [news],
    launches: [{ ...launch('set-up-screens', { type: 'webexcontrolhub', action: 'setup' }), isLinking: true }],
    integrationSessions: [{ ...newRecord(), name: 'Meeting room screens', totalDevices: 2, channelId: null }],
    as: maya,
  })
  await expect(deviceService.createIntegrationSession()).rejects.toBe('No integration information found.')
  integrationDetails.write({ sessionToken: 'forged' })
  await expect(deviceService.createIntegrationSession()).rejects.toMatchObject({ error: { status: 403 } })

  integrationDetails.write(await authorizationService.linkCurrentAccount('set-up-screens'))
  const { id, name } = await deviceService.createIntegrationSession()
  expect(name).toBe('Meeting room screens')
  const change = { channelId: news.id, playbackMode: null }
  expect(await deviceService.updateIntegrationSessionChannel(id, change)).toMatchObject({ channelId: news.id })
})

const frame = device({ name: 'Frame', networkId: millYard.id, tags: ['Portrait'] })
const screen = device({ name: 'Screen', networkId: harbourHouse.id })

test('a device moves, and is set up by whoever administers its location', async () => {
  const { data, signInAs } = await startInstance({
    locations,
    people: [maya, jonas],
    devices: [frame, screen],
    as: hannah,
  })
  expect(await deviceService.getDevice(frame.id)).toMatchObject({ networkName: 'Mill Yard', status: 'Online' })
  const isSaving = { streamingConfiguration: { lowBandwidthMode: true } }
  expect(await deviceService.updateDeviceConfig(frame.id, isSaving)).toBe(true)
  expect(await deviceService.getDeviceConfig(frame.id)).toMatchObject({ ...isSaving, channelConfiguration: {} })
  await expect(deviceService.updateDeviceConfig(screen.id, isSaving)).rejects.toMatchObject({ error: { status: 403 } })

  await signInAs(maya)
  await deviceService.updateDevice({ id: frame.id, networkId: harbourHouse.id })
  expect(await deviceService.getDevice(frame.id)).toMatchObject({ networkName: 'Harbour House' })
  const lunch = channel({ name: 'Lunch', networkId: harbourHouse.id, picture: 'lunch.svg' })
  data.channels.add(lunch)
  expect(await deviceService.getDeviceScreenCapture(frame.id)).toBeNull()
  await deviceService.updateDeviceConfig(frame.id, { channelConfiguration: { channelId: lunch.id } })
  expect((await deviceService.getDeviceScreenCapture(frame.id))?.uri).toContain(lunch.id)
  await deviceService.resetDevice(frame.id)
  const { items } = await deviceService.getDeviceStatus({ filters: [{ key: 'locationId', value: harbourHouse.id }] })
  expect(items.map(({ status }) => status)).toEqual(['Offline', 'Online'])

  await signInAs(jonas)
  const { getDevice, getDeviceConfig, getDeviceProperties, getDeviceScreenCapture } = deviceService
  for (const read of [getDevice, getDeviceConfig, getDeviceProperties, getDeviceScreenCapture])
    await expect(read(frame.id)).rejects.toThrow()
})

test('a device inherits what is settled for its location, until it has a value of its own', async () => {
  const properties = [{ key: 'night mode', value: 'on' }]
  await startInstance({ locations: [{ ...top, properties }, harbourHouse, millYard], devices: [frame], as: maya })
  const read = async () => (await deviceService.getDeviceProperties(frame.id, { maxResults: -1 })).items
  expect(await read()).toMatchObject([{ value: 'on', origin: { name: 'Pellandry', isOverridden: false } }])

  await deviceService.upsertDeviceProperties(frame.id, [
    { key: 'night mode', value: 'off' },
    { key: 'wall', value: 'north' },
  ])
  await deviceService.upsertDeviceProperties(frame.id, [{ originalKey: 'wall', key: 'side', value: 'north' }])
  expect(await read()).toMatchObject([{ value: 'off', origin: { value: 'on', isOverridden: true } }, { key: 'side' }])
  expect(await deviceService.getDeviceProperty(frame.id, 'night mode')).toMatchObject({ value: 'off' })
  await deviceService.deleteDeviceProperties(frame.id, ['night mode'])
  expect((await read()).map(({ value }) => value)).toEqual(['north', 'on'])
})

test('rules reach devices by their groups, and by what lies below a group or a location', async () => {
  const gates = deviceGroup({ name: 'Gates', networkId: millYard.id })
  const north = deviceGroup({ name: 'North', networkId: millYard.id, parentId: gates.id })
  const devices = [{ ...frame, groupId: north.id }, screen]
  await startInstance({ locations, deviceGroups: [gates, north], devices, as: maya })
  const reach = async (...criteria: SentCriterion[]) => {
    const rules = criteria.map((one) => ({ filters: [{ operator: 'Or' as const, criteria: [one] }] }))
    const { items } = await deviceService.getDevicesByRule({ rules, start: 0, limit: 10 })
    return items.map(({ name }) => name).join()
  }
  const everywhere = { targetType: 'NetworkId', operator: 'Equals', value: top.id, includeSubnetwork: true } as const
  expect(await reach({ targetType: 'DeviceGroupId', operator: 'Equals', value: gates.id })).toBe('Frame')
  expect(await reach(everywhere)).toBe('Frame,Screen')
  expect(await reach({ ...everywhere, includeSubnetwork: false })).toBe('')
  expect(await reach(everywhere, { targetType: 'DeviceTag', operator: 'NotEquals', value: 'portrait' })).toBe('Screen')
})

test('a group has the location that is nested in it, and leaves out empty members', () => {
  const sent = { id: 'g', name: 'Gates', networkName: 'old', network: { id: 'n', name: 'Mill Yard' } }
  const group = deviceMapper.mapDeviceGroup({ ...sent, deviceGroups: [{}, { id: 'h', name: 'North' }], devices: [{}] })
  expect(group).toMatchObject({ networkId: 'n', networkName: 'Mill Yard', devices: [] })
  expect(group.deviceGroups).toMatchObject([{ id: 'h', deviceGroups: [], _dtoType: 'networkDeviceGroup' }])
})

test('a display is unregistered, also when nobody hears of it', async () => {
  const { data, network } = await startInstance({ locations, devices: [frame, screen], as: maya })
  network.troubles.push(
    { request: 'POST', effect: 'is done, but its answer is lost' },
    { request: 'DELETE', effect: 'is done, but its answer is lost' },
  )
  expect(await deviceService.unregisterDevices([frame.id])).toEqual({ result: true })
  await deviceService.unregisterDevice(screen.id)
  expect(data.devices.all()).toEqual([])

  data.devices.add(frame)
  network.troubles = [{ request: 'POST', effect: 'fails' }]
  await expect(deviceService.unregisterDevices([frame.id])).rejects.toBeDefined()
})
