import type { Data } from '../core/data'

const secondsAway = 10

/** Starts a device again. Real players come back by themselves, and all others after a while. */
export function restart(id: string, data: Data): void {
  const { isReporting } = data.devices.get(id)
  const now = new Date().toISOString()
  data.devices.change(id, { status: 'Offline', statusTimestamp: now, resetAt: now })
  if (isReporting) return
  setTimeout(() => {
    if (data.devices.find(id)?.resetAt !== now) return
    data.devices.change(id, { status: 'Online', statusTimestamp: new Date().toISOString() })
  }, secondsAway * 1000)
}
