import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { deviceGroup } from '~instance/devices/device'
import { player } from '~instance/player/player'
import { importSerialNumbers } from '~/data/devices/registration/serial-numbers'
import { registrationList } from '~/data/devices/registration/registration-list'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { featureService } from '~/platform/features/feature-service'
import { change } from '~/platform/records'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, locations, maya, millYard, ownAccount } from '~/testing/people'
import '../dialogs'
import { createFleetForm } from './fleet-form'
import { getRegistrationItems } from './registration-items'
import { createTeamsRooms } from './teams-rooms'

const { PolicyType, DeploymentMethod } = RAZEnums
const lunch = channel({ name: 'Lunch', networkId: harbourHouse.id })
const lifts = deviceGroup({ name: 'By the lifts', networkId: harbourHouse.id })
const players = ['AAA111', 'BBB222', 'CCC333', 'DDD444'].map((code) => player(code, { serialNumber: `S-${code}` }))

const start = (as = maya) => startInstance({ channels: [lunch], deviceGroups: [lifts], players, locations, as })
const errors = () => toasts.filter(({ type }) => type === 'error').map(({ message }) => message)

const saved: { name: string; blob: Blob }[] = []
beforeEach(() => {
  let last: Blob
  URL.createObjectURL = (blob: Blob) => {
    last = blob
    return 'blob:file'
  }
  URL.revokeObjectURL = () => {}
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function click(this: HTMLAnchorElement) {
    saved.push({ name: this.download, blob: last })
  })
})
afterEach(() => {
  saved.length = 0
  toasts.clear()
  registrationList.close()
})

test('what can be registered follows from the account and the person', async () => {
  const { CrestronXiORegistration, ModuleReservationsIot } = FeatureEnums.Feature
  const features = {
    [CrestronXiORegistration]: true,
    // Only true counts.
    [ModuleReservationsIot]: 'true',
    [PlatformEnums.Features.MicrosoftTeamsRoom.name]: true,
  }
  const { signInAs } = await startInstance({
    accounts: [{ ...ownAccount, features }],
    locations,
    people: [hannah],
    as: maya,
  })
  const readLabels = async () => {
    await featureService.refreshFeatures()
    return getRegistrationItems().map(({ label }) => label)
  }
  const everybody = [
    'Network Policy',
    'BrightSign Package',
    'Chrome CDM Policy',
    'Cisco Collaboration Endpoint Macro',
    'Cisco Webex Share / Room Phone',
    'Crestron XiO',
    'Preregister Displays',
    'Register with Serial / MAC / Vendor ID(s)',
  ]
  expect(await readLabels()).toEqual(everybody.toSpliced(6, 0, 'Microsoft Teams Rooms'))
  await signInAs(hannah)
  expect(await readLabels()).toEqual(everybody)
  expect(createFleetForm('brightsign').state.item).toBe(PolicyType.BrightSignAutoRun)
  expect(createFleetForm('MicrosoftTeamsRoom').state.item).toBeNull()
})

test.each([
  ['Network', 'policy.json', 'Your policy file was created successfully'],
  ['Synaptics', 'vision_config.json', 'Your Vision Client Policy file was created successfully'],
  ['CiscoCRE', 'macro.js', 'Your macro file was created successfully'],
  ['BrightSignAutoRun', 'autorun.zip', 'Your autorun file was created successfully'],
] as const)('a file for %s arrives as %s, and only then people hear of it', async (item, name, message) => {
  const { network } = await start()
  const form = createFleetForm('other')
  change(form.state, { item })
  change(form.placement, { description: 'By the door' })
  network.troubles.push({ request: 'GET /api/v3/devices/policies', effect: 'fails' })
  await form.register()
  expect(errors()).toHaveLength(1)
  expect(saved).toEqual([])
  expect(form.placement.description).toBe('By the door')

  toasts.clear()
  network.troubles = []
  await form.register()
  expect(toasts.map((toast) => toast.message)).toEqual([message])
  expect(saved.map((file) => file.name)).toEqual([name])
  expect(saved[0]?.blob.size).toBeGreaterThan(100)
  expect(form.placement.description).toBe('')
})

test('only the older endpoints are told a login, which has to be whole', async () => {
  await start()
  const form = createFleetForm('ciscocre')
  const fill = (changes: object) => change(form.state, { ciscocreConfig: { ...form.state.ciscocreConfig, ...changes } })
  expect(form.canRegister()).toBe(true)
  fill({ version: '9.8', username: ' ', password: 'tide', confirmPassword: 'tide' })
  expect(form.canRegister()).toBe(false)
  fill({ username: 'admin', confirmPassword: 'tides' })
  expect(form.canRegister()).toBe(false)
  fill({ confirmPassword: 'tide' })
  expect(form.canRegister()).toBe(true)
})

test('displays that nobody operates browse nothing, whatever was chosen for others', async () => {
  await start()
  const form = createFleetForm('preregister')
  change(form.placement, { mode: 'ChannelBrowsing' })
  form.chooseItem(PolicyType.BrightSignAutoRun)
  expect(form.placement.mode).toBe('ChannelBrowsing')
  form.chooseItem(DeploymentMethod.MicrosoftTeamsRoom)
  expect(form.placement.mode).toBe('Autoplay')
})

test('displays that come later get their records at once, as many as the server takes', async () => {
  const { data } = await start()
  const form = createFleetForm('preregister')
  expect(form.canRegister()).toBe(false)
  change(form.state, { deviceName: 'R&D', deviceCount: 600 })
  await form.register()
  expect(errors()).toEqual([expect.stringContaining('No more than 500 displays')])
  toasts.clear()
  change(form.state, { deviceName: 'R&D', deviceCount: 2 })
  await form.register()
  expect(data.devices.all().map(({ name }) => name)).toEqual(['R&D 1', 'R&D 2'])
  expect(toasts[0]?.message).toMatch(/R&amp;D 1.*, .*R&amp;D 2.* have been preregistered successfully$/)
  expect(form.canRegister()).toBe(false)
})

test('serial numbers that nobody knows are named, and stay in the form', async () => {
  const { data } = await start()
  const form = createFleetForm('serialnumber')
  change(form.state, { serialTags: ['S-AAA111', 'S-XXX', 'S-BBB222'].map((value) => ({ value })) })
  await form.register()
  expect(data.devices.all()).toHaveLength(2)
  expect(form.state.serialTags).toEqual([{ value: 'S-XXX' }])
  expect(toasts.map(({ message }) => message)).toEqual([
    'You have successfully started the registration process for 2 displays',
    expect.stringContaining('<b>S-XXX</b>'),
  ])

  const found = ['S-CCC333', 'S-YYY'].map((serial) => ({ serial, name: serial }))
  const crestronxioConfig = { ...form.state.crestronxioConfig, found, devices: found }
  change(form.state, { item: PolicyType.CrestronXiO, crestronxioConfig })
  await form.register()
  expect(form.state.crestronxioConfig).toMatchObject({ found: found.slice(1), devices: found.slice(1) })
})

test('the displays of a file go where it says, with one request for all that are alike', async () => {
  const { data } = await start()
  const sent = vi.spyOn(globalThis, 'fetch')
  const place = { location: harbourHouse.id, channel: lunch.id, devicegroup: lifts.id }
  await importSerialNumbers([
    { serialNumber: 'S-AAA111', ...place },
    { serialNumber: 'S-BBB222', ...place },
    { serialNumber: 'S-AAA111', location: millYard.id },
    { serialNumber: 'S-CCC333', location: millYard.id, channel: 'ChannelBrowsing' },
  ])
  await expect.poll(() => registrationList.entries.map(({ status }) => status)).toEqual(Array(3).fill('Registered'))
  const requests = sent.mock.calls.filter(([request]) => new Request(request).url.endsWith('/registrations/batch'))
  expect(requests).toHaveLength(2)
  const found = (id: string) => data.devices.all().filter(({ networkId }) => networkId === id)
  expect(found(harbourHouse.id).map(({ groupId }) => groupId)).toEqual([lifts.id, lifts.id])
  expect(found(millYard.id)[0]?.config.channelConfiguration?.playbackMode).toBe('ChannelBrowsing')
})

test('what a file says wrongly is shown before anything is registered, and a second file joins the first', async () => {
  const { data } = await start()
  await importSerialNumbers([
    { serialNumber: 'S-AAA111', location: 'the attic' },
    { serialNumber: 'S-BBB222', location: harbourHouse.id },
  ])
  await importSerialNumbers([{ serialNumber: 'S-XXX', location: harbourHouse.id }])
  const [attic, fine, unknown] = registrationList.entries
  expect(attic).toMatchObject({ status: 'Held', reason: expect.stringContaining("Invalid GUID 'the attic'") })
  expect(fine).toMatchObject({ status: 'Held', name: 'Harbour House · Autoplay published channels' })
  await expect.poll(() => unknown?.reason).toBe('No display with this number is waiting.')
  expect(data.devices.all()).toEqual([])

  registrationList.registerHeld()
  await expect
    .poll(() => registrationList.entries.map(({ status }) => status))
    .toEqual(['Registered', 'Registered', 'Failed'])
})

test('the ID of all rooms is never replaced because it could not be read', async () => {
  const { data, network } = await start()
  const rooms = createTeamsRooms()
  const { placement } = createFleetForm(DeploymentMethod.MicrosoftTeamsRoom)
  await rooms.load()
  expect(rooms.state.integration).toBeNull()
  await rooms.create(placement)
  const first = rooms.state.integration?.integrationId
  expect(data.deviceIntegrations.all()).toHaveLength(1)

  const later = createTeamsRooms()
  network.troubles.push({ request: '/devices/integrations', effect: 'fails' })
  await later.load()
  expect(later.state).toMatchObject({ integration: undefined, hasFailed: true })
  await rooms.create(placement)
  expect(errors()).toEqual(['The ID couldn’t be created. Please try again.'])
  expect(rooms.state.integration?.integrationId).toBe(first)
  network.troubles = []
  await later.load()
  expect(later.state.integration?.integrationId).toBe(first)
})
