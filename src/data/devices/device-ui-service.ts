import { networkService } from '~/data/locations/network-service'
import type { RAZEnums } from '~/platform/enums/raz-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { emptyGuid } from '~/platform/guids'
import { serviceUtils } from '~/platform/requests/service-utils'
import type { Task } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import type { DeviceGroup } from './device'
import { deviceEvents } from './device-events'
import type { DeviceStatus } from './device-status'
import { deviceTypes, translateDeviceStatus, translateDeviceType } from './labels'

/** An entry of a menu, with what its button says once it is chosen. */
interface Option<Value extends string> {
  value: Value
  label: string
  buttonText: string
}

export interface DeviceGroupTree {
  /** The top ones, with those in them as their `deviceGroups`. */
  deviceGroups: DeviceGroup[]
  /** All of the location. One whose group lies elsewhere is only here. */
  nodeLookup: Record<string, DeviceGroup>
}

export type ChannelMode = ValueOf<typeof RAZEnums.ChannelMode>

/** How a device comes to what it plays. */
export interface ChannelModeOption {
  label: string
  icon: string
  /** With "Single", somebody has to choose the channel. */
  channelPublishMode: 'Single' | 'Multiple'
}

/** What the screens about devices share. Its events say what happened to devices. */
export const deviceUIService = {
  ...deviceEvents,

  getDeviceTypes: (): Option<string>[] =>
    deviceTypes.map((value) => withButton({ value, label: translateDeviceType(value) })),
  /** "all" stands for no filter. */
  getDeviceStatuses: (): Option<DeviceStatus | 'all'>[] => [
    withButton({ value: 'all', label: t('DEVICES.STATUS.ALL', 'All Display Statuses') }),
    ...statuses.map((value) => withButton({ value, label: translateDeviceStatus(value) })),
  ],

  /** The groups of a location; of the current one when none is given. */
  getDeviceGroupTree: (networkId?: string): Task<DeviceGroupTree> =>
    serviceUtils
      .getAllItemsPaged(networkService.getDeviceGroups, networkId, {
        limit: 300,
        filters: [{ key: 'flatten', value: true }],
      })
      .map(({ items }) => ({
        deviceGroups: nest(items),
        nodeLookup: Object.fromEntries(items.map((group) => [group.id, group])),
      })),

  /** In the order in which they are offered. The first one is usual. */
  getDeviceChannelModes: (): Record<ChannelMode, ChannelModeOption> => ({
    Autoplay: {
      label: t('DEVICES.CHANNEL_MODE.AUTOPLAY', 'Autoplay published channels'),
      icon: 'icon-autoplay-published-channels',
      channelPublishMode: 'Multiple',
    },
    ChannelBrowsing: {
      label: t('DEVICES.CHANNEL_MODE.BROWSING', 'Browse published channels'),
      icon: 'icon-channel',
      channelPublishMode: 'Multiple',
    },
    SingleChannel: {
      label: t('DEVICES.CHANNEL_MODE.SINGLE', 'Admin assigns a single channel'),
      icon: 'icon-lock-channel',
      channelPublishMode: 'Single',
    },
  }),
}

const statuses = ['Online', 'Offline', 'Failed', 'LostCommunication'] as const

const withButton = <Value extends string>(option: Omit<Option<Value>, 'buttonText'>): Option<Value> => ({
  ...option,
  buttonText: option.label,
})

/** Puts each group into the one that it names, and answers the top ones. */
function nest(groups: readonly DeviceGroup[]): DeviceGroup[] {
  const top: DeviceGroup[] = []
  const lists = new Map<string | undefined, DeviceGroup[]>([[emptyGuid(), top]])
  groups.forEach((group) => {
    group.deviceGroups = []
    lists.set(group.id, group.deviceGroups)
  })
  groups.forEach((group) => lists.get(group.parentId)?.push(group))
  return top
}
