import { CircleMinus, Eye, Layers, MapPin, RefreshCw, RotateCw, Tags, Trash2 } from 'lucide-react'
import type { Device } from '~/data/devices/device'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { isEmpty } from '~/platform/guids'
import { t } from '~/platform/texts/texts'

export type DeviceAction = 'preview' | 'move' | 'group' | 'ungroup' | 'tags' | 'sync' | 'reset' | 'unregister'

/** What can be done with displays. One that people may only read can still be looked at. */
export function getDeviceMenu(devices: readonly Device[]): (MenuEntry & { value: DeviceAction })[] {
  const preview = { value: 'preview', label: t('DEVICES.ACTIONS.PREVIEW', 'See what it shows'), icon: Eye } as const
  const look = devices.length === 1 ? [preview] : []
  if (devices.some(({ readOnly }) => readOnly)) return look
  const isGrouped = devices.some(({ deviceGroupId }) => !isEmpty(deviceGroupId))
  return [
    ...look,
    { value: 'move', label: t('DEVICES.ACTIONS.MOVE', 'Move'), icon: MapPin },
    { value: 'group', label: t('DEVICES.ACTIONS.GROUP', 'Group'), icon: Layers },
    { value: 'tags', label: t('COMMON.LABELS.TAGS', 'Tags'), icon: Tags },
    ...(isGrouped
      ? [{ value: 'ungroup', label: t('DEVICES.ACTIONS.UNGROUP', 'Take out of its group'), icon: CircleMinus } as const]
      : []),
    { value: 'sync', label: t('DEVICES.ACTIONS.SYNC', 'Synchronize'), icon: RefreshCw },
    { value: 'reset', label: t('DEVICES.ACTIONS.RESET', 'Reset'), icon: RotateCw },
    { value: 'unregister', label: t('DEVICES.ACTIONS.UNREGISTER', 'Unregister'), icon: Trash2, isNegative: true },
  ]
}
