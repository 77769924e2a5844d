import type { DeviceStatus } from '~/data/devices/device-status'
import { translateDeviceStatus } from '~/data/devices/labels'
import { Badge } from '~/kit/feedback/badge'

/** Whether a display is on, off or in trouble. */
export const DeviceStatusBadge = ({ status }: { status: DeviceStatus }) => (
  <Badge tone={tones[status]}>{translateDeviceStatus(status)}</Badge>
)

const tones: Readonly<Record<DeviceStatus, 'good' | 'neutral' | 'warn' | 'bad'>> = {
  Online: 'good',
  Offline: 'neutral',
  LostCommunication: 'warn',
  Failed: 'bad',
}
