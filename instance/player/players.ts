import type { DeviceStatus } from '~/data/devices/device-status'
import type { Data } from '../core/data'
import type { Call, OpenCall } from '../core/service'
import { newRecord } from '../core/table'
import { createCode, isExpired, type Player } from './player'
import { programmeOfDevice } from './programme'
import { addDevice } from './registering'
import { noteReport } from './reports'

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

export function takePlayerReport(id: string, { status, error }: Report, data: Data): void {
  const { deviceId } = findPlayer(id, data)
  if (deviceId) noteReport(deviceId, status, data, error)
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
