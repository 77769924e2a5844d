import type { DeviceStatus } from '~/data/devices/device-status'
import type { Data } from '../core/data'

/** A player is lost when it says nothing for so long. */
const secondsOfSilence = 15
const silences = new WeakMap<Data, Map<string, ReturnType<typeof setTimeout>>>()

/** Notes how a real player is, and what is wrong with it. From then on it has to go on reporting. */
export function noteReport(deviceId: string, status: DeviceStatus, data: Data, error?: string): void {
  const waiting = silences.get(data) ?? new Map<string, ReturnType<typeof setTimeout>>()
  silences.set(data, waiting)
  clearTimeout(waiting.get(deviceId))
  setStatus(deviceId, status, data, error)
  const lose = () => setStatus(deviceId, 'LostCommunication', data)
  // Whoever has been switched off has said so.
  if (status !== 'Offline') waiting.set(deviceId, setTimeout(lose, secondsOfSilence * 1000))
}

function setStatus(deviceId: string, status: DeviceStatus, data: Data, error?: string): void {
  const device = data.devices.find(deviceId)
  if (!device || device.status === status) return
  const now = new Date().toISOString()
  const entries = device.diagnostics?.lastStatusUpdateEntries ?? []
  const entry = { timestamp: now, isSuccess: !error, errorMessage: error }
  data.devices.change(deviceId, {
    status,
    statusTimestamp: now,
    ...(error && { diagnostics: { ...device.diagnostics, lastStatusUpdateEntries: [entry, ...entries] } }),
  })
}
