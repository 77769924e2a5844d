/*
 * Follows displays from a typed, pasted or scanned code to a registered device, against a test
 * instance with its own data, people and network troubles. The first tests read codes and register
 * with them, also when answers get lost. The later ones cover the list that works through a file's
 * displays, and the look-ups that give a file's rows their meaning. The list belongs to its module
 * and not to a test, so whoever fills it has to close it again.
 */
import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { fromNow } from '~instance/core/times'
import { device, deviceGroup } from '~instance/devices/device'
import { player } from '~instance/player/player'
import { openPanes, registerPanes } from '~/platform/panes'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard } from '~/testing/people'
import { deviceRegistrationService, findCodeFault } from './device-registration-service'
import { deviceRegistrationUIService } from './device-registration-ui-service'
import { readRegistrar } from './registrar'
import type { RegistrationRow } from './registration'
import { readCellCode, readCode, readScannedCode } from './registration-code'
import { registrationList } from './registration-list'

// A number is padded to six places, so 12345 becomes '012345'. A scanned code has to end the text
// and be the only one: '&mode=1' makes it longer than six characters, and a second 'code=' leaves
// a part too many.
test.each([
  [readCode, ' k7m-2qx ', 'K7M2QX'],
  [readCode, 'K7M2QXYZ', 'K7M2QX'],
  [readCellCode, 12345, '012345'],
  [readCellCode, 'k7m 2qx', 'K7M2QX'],
  [readScannedCode, 'https://pellandry.example/console/#!/devices/register?CODE=k7m2qx', 'K7M2QX'],
  [readScannedCode, 'https://pellandry.example/?code=k7m2qx&mode=1', undefined],
  [readScannedCode, 'https://pellandry.example/?code=k7m2qx&code=k7m2qx', undefined],
  [readScannedCode, 'K7M2QX', undefined],
])('%o makes of %j the code %j', (read, text, code) => {
  // The readers take different types, text or any cell, so no single type fits all the rows.
  expect(read(text as never)).toBe(code)
})

const gate = device({ name: 'Gate', networkId: millYard.id })
/**
 * One player for each outcome: two wait, the code of the third ran out a minute ago, and the
 * fourth belongs to `gate` already.
 */
const players = [
  player('K7M2QX'),
  player('HARB0R'),
  player('LATE00', { codeExpiresAt: fromNow({ minutes: -1 }) }),
  player('TAKEN0', { deviceId: gate.id }),
]

/**
 * Asks for the registrar each time, so that the request carries the token of whoever is signed in
 * at that moment.
 */
const request = async (code: string, networkId = millYard.id) => ({
  ...(await readRegistrar()),
  code,
  deviceName: 'Kiln',
  networkId,
  channelPublishMode: 'Multiple' as const,
  channelPlaybackMode: 'Autoplay' as const,
  deviceGroupId: null,
  deviceTags: ['Loud place'],
})

test('a code says whether a display waits, and registers it where somebody is in charge', async () => {
  const { data, signInAs } = await startInstance({ locations, people: [jonas], devices: [gate], players, as: hannah })
  const { registerWithCode, validateRegistrationCode } = deviceRegistrationService
  // Puts answers and refusals into one list of words. 'ZZZZZZ' gives 'false' and not 'invalid',
  // which shows that an unknown code is answered and not refused.
  const fault = (code: string) => validateRegistrationCode(code).then(String, findCodeFault)
  expect(await Promise.all(['K7M2QX', 'LATE00', 'TAKEN0', 'ZZZZZZ'].map(fault))).toEqual([
    'true',
    'expired',
    'claimed',
    'false',
  ])

  // The refusal mustn't use up the code: the same one registers at Mill Yard right after this.
  await expect(registerWithCode(await request('K7M2QX', harbourHouse.id))).rejects.toMatchObject({
    error: { status: 403 },
  })
  expect(await registerWithCode(await request('K7M2QX'))).toBe(true)
  expect(data.devices.all().at(-1)).toMatchObject({ name: 'Kiln', networkId: millYard.id, tags: ['Loud place'] })

  // For him even the question whether a code waits is refused, before anything is registered.
  await signInAs(jonas)
  await expect(validateRegistrationCode('HARB0R')).rejects.toMatchObject({ error: { status: 403 } })
})

test('a display whose answer got lost counts as registered, and one of somebody else doesn’t', async () => {
  const { data, network } = await startInstance({ locations, devices: [gate], players, as: maya })
  const { registerWithCode } = deviceRegistrationService
  const lost = { request: 'POST /api/v3/devices/registrations', effect: 'is done, but its answer is lost' } as const
  const check = { request: 'GET /api/v3/devices/registrations', effect: 'fails' } as const
  network.troubles.push(lost)
  // The display is registered, but the answer is lost. `findRegistered` then asks about the code,
  // learns that it is claimed, and takes that for the success of this try.
  expect(await registerWithCode(await request('K7M2QX'))).toBe(true)

  // Now the question afterwards fails as well, so nobody can tell how it went and the first
  // failure comes through. The code is remembered as unsure.
  network.troubles.push(check)
  await expect(registerWithCode(await request('HARB0R'))).rejects.toMatchObject({ error: { status: 504 } })
  network.troubles.length = 0
  // The earlier try did register it, so the server refuses the code as claimed. As it is among the
  // unsure ones, that counts as success.
  expect(await registerWithCode(await request('HARB0R'))).toBe(true)
  // Claimed as well, but no try of ours was left without an answer, so the refusal stands.
  await expect(registerWithCode(await request('TAKEN0'))).rejects.toMatchObject({ error: { status: 410 } })
  // `gate` and the two new ones: the second try for 'HARB0R' made no second device.
  expect(data.devices.all()).toHaveLength(3)
})

test('displays of a file are registered once each, and those that fail can be tried again', async () => {
  registerPanes({ deviceImportNotificationPane: async () => ({ default: () => null }) })
  const tried: string[] = []
  let isOpen = false
  // Stands in for the server: 'b' fails until the door is open, and `tried` keeps the order of the
  // calls.
  const register = async ([id = '']: readonly string[]) => {
    tried.push(id)
    if (id === 'b' && !isOpen) throw 'The door is locked.'
  }
  // The second 'a' is in the list already and hasn't failed, so `takeIn` leaves it out and no
  // request goes out for it.
  for (const id of ['a', 'b', 'a']) registrationList.add([{ id, name: `Display ${id}` }], register)
  // The list changes its entries in place, so these two show later states as well.
  const [first, second] = registrationList.entries
  await expect.poll(() => second?.reason).toBe('The door is locked.')
  expect(openPanes).toHaveLength(1)
  expect(first?.status).toBe('Registered')

  isOpen = true
  // Uses the `register` that the list kept for this entry, which finds the door open this time.
  if (second) registrationList.tryAgain(second)
  await expect.poll(() => second?.status).toBe('Registered')
  expect(tried).toEqual(['a', 'b', 'b'])
  registrationList.close()
  expect(openPanes).toHaveLength(0)
})

test('a row means what it names, or has a stand-in that says why', async () => {
  const lunch = channel({ name: 'Lunch', networkId: millYard.id })
  const gates = deviceGroup({ name: 'Gates', networkId: millYard.id })
  await startInstance({ locations, channels: [lunch], deviceGroups: [gates], as: hannah })
  const lookups = deviceRegistrationUIService.createLookups()
  // The resolvers answer nothing and write into the row, so the sources are read from it once all
  // three are done.
  const resolve = async (row: Omit<RegistrationRow, 'serialNumber'>) => {
    const resolved: RegistrationRow = { serialNumber: '1', ...row }
    await Promise.all([
      lookups.resolveLocation(resolved),
      lookups.resolveChannel(resolved),
      lookups.resolveDeviceGroup(resolved),
    ])
    return [resolved.locationSource, resolved.channelSource, resolved.groupSource]
  }
  expect(await resolve({ location: millYard.id, channel: lunch.id, devicegroup: gates.id })).toEqual([
    { id: millYard.id, name: 'Mill Yard' },
    { id: lunch.id, name: 'Lunch' },
    { id: gates.id, name: 'Gates' },
  ])
  // Mill Yard is the session's location and steps in for the one that she may not use. A missing
  // group is no error, and becomes 'None' without a reason.
  expect(await resolve({ location: harbourHouse.id, channel: ' AutoPlay ' })).toEqual([
    {
      id: millYard.id,
      name: 'Mill Yard',
      _isDefault: true,
      error: `You do not have permission to location '${harbourHouse.id}'. Using the default location instead.`,
    },
    { id: ' AutoPlay ', name: 'AutoPlay' },
    { id: 'None', name: 'None' },
  ])
  // Well formed, so it passes the check for GUIDs and fails only in the look-up. 'mill' and
  // 'gates' don't get that far.
  const unknown = 'aaaaaaaa-0000-4000-8000-000000000000'
  expect(await resolve({ location: 'mill', channel: unknown, devicegroup: 'gates' })).toMatchObject([
    { _isDefault: true, error: "Invalid GUID 'mill'. Using the default location instead." },
    { id: 'None', error: `Unable to resolve '${unknown}' to a channel.` },
    { id: 'None', error: "Invalid GUID 'gates'." },
  ])
  expect((await resolve({}))[0]?.error).toBe('The file names no location. Using the default location instead.')
})
