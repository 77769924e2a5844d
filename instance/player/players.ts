import type { DeviceStatus } from '~/data/devices/device-status'
import type { Data } from '../core/data'
import type { Call, OpenCall } from '../core/service'
import { newRecord } from '../core/table'
import type { Device } from '../devices/device'
import { createCode, isExpired, type Player } from './player'
import { programmeOfDevice } from './programme'
import { addDevice } from './registering'

/** A player is lost when it says nothing for so long. */
const secondsOfSilence = 15
const silences = new WeakMap<Data, Map<string, ReturnType<typeof setTimeout>>>()

/** What a player should show: a code, or what it plays once it is registered. */
export function showPlayer(id: string, call: OpenCall) {
  const { data } = call
  const player = findPlayer(id, data)
  const device = data.devices.find(player.deviceId)
  if (!device) {
    const { code, serialNumber } = isExpired(player) || player.deviceId ? renewCode(player, data) : player
    return { code, serialNumber }
  }
  const { name, resetAt } = device
  return { name, resetAt, programme: programmeOfDevice(device, call) }
}

interface Report {
  status: DeviceStatus
  /** What is wrong. */
  error?: string
}

/** Notes how a player is. From then on it has to go on reporting. */
export function takeReport(id: string, { status, error }: Report, data: Data): void {
  const device = data.devices.find(findPlayer(id, data).deviceId)
  const waiting = silences.get(data) ?? new Map()
  silences.set(data, waiting)
  clearTimeout(waiting.get(id))
  if (!device) return
  setStatus(device, status, data, error)
  const lose = () => {
    const silent = data.devices.find(device.id)
    if (silent) setStatus(silent, 'LostCommunication', data)
  }
  // Whoever has been switched off has said so.
  if (status !== 'Offline') waiting.set(id, setTimeout(lose, secondsOfSilence * 1000))
}

/** Registers a player by an address that an administrator has made. */
export function registerByLink(id: string, linkId: string, data: Data): void {
  const link = data.registrationLinks.find(linkId)
  const me = data.people.find(link?.madeBy)
  const player = findPlayer(id, data)
  if (!link || !me || data.devices.find(player.deviceId)) return
  const channelPublishMode = link.channelId ? 'Single' : 'Multiple'
  const call: Pick<Call, 'data' | 'me'> = { data, me }
  addDevice(player.serialNumber, { ...link, channelPublishMode, channelPlaybackMode: 'Autoplay' }, call, player)
}

/** The instance may have started again since a player began. */
const findPlayer = (id: string, data: Data): Player =>
  data.players.find(id) ??
  data.players.add({
    ...newRecord(),
    ...createCode(data),
    id,
    formerCodes: [],
    serialNumber: `PWA-${id.slice(0, 8).toUpperCase()}`,
    type: 'pwa',
    isReporting: true,
  })

/** Also for a player whose device was unregistered. */
const renewCode = ({ id, code, formerCodes }: Player, data: Data): Player =>
  data.players.change(id, { ...createCode(data), formerCodes: [...formerCodes, code], deviceId: undefined })

function setStatus(device: Device, status: DeviceStatus, data: Data, error?: string): void {
  if (device.status === status) return
  const now = new Date().toISOString()
  const entries = device.diagnostics?.lastStatusUpdateEntries ?? []
  const entry = { timestamp: now, isSuccess: !error, errorMessage: error }
  data.devices.change(device.id, {
    status,
    statusTimestamp: now,
    ...(error && { diagnostics: { ...device.diagnostics, lastStatusUpdateEntries: [entry, ...entries] } }),
  })
}
