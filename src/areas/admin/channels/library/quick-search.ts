import { Layers2 } from 'lucide-react'
import type { Channel, ChannelGroup } from '~/data/channels/channel'
import { channelGroupHelper } from '~/data/channels/channel-group-helper'
import { channelGroupService } from '~/data/channels/channel-group-service'
import { channelHelper } from '~/data/channels/channel-helper'
import { getChannelGroupPicture } from '~/data/channels/channel-picture'
import { channelService } from '~/data/channels/channel-service'
import type { DeviceDirectoryItem } from '~/data/locations/device-directory'
import { networkService } from '~/data/locations/network-service'
import type { UserDirectoryItem } from '~/data/users/user-directory'
import { userService } from '~/data/users/user-service'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { cssColorOf } from '~/kit/styles/color'
import { lookOfChannel } from '~/parts/channels/channel-look'
import type { IconRecord, RecordKind } from '~/parts/records/record-icon'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import type { Criteria } from '~/platform/requests/criteria'
import { allTasks, createTask, type Task } from '~/platform/requests/task'
import { routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'
import { sessionService } from '~/platform/session/session-service'
import { readableName } from '~/platform/texts/names'
import { putRelevantFirst } from '~/platform/texts/order'
import { t } from '~/platform/texts/texts'

export interface Find extends SuggestionRow {
  id: string
  name: string
  kind?: RecordKind
  /** What kind of thing it is, in words. */
  kindLabel?: string
  look?: IconRecord
  page?: StateReference
}

const mostOfAKind = 5

/** Channels and groups first, then whom and what they can be published to: that only for those who publish. */
export function findEverywhere(keywords: string): Task<Find[]> {
  const criteria: Criteria = { maxResults: mostOfAKind, keywords }
  const place = { networkid: sessionService.getUserSession().currentNetworkId, includesubnetworkchannels: true }
  const channels = { ...criteria, filters: filtersOf(place) }
  const primary = [
    findOrNothing(channelService.getChannels(channels), toChannelFind),
    findOrNothing(channelGroupService.getChannelGroups(criteria), toGroupFind),
  ]
  const devices = { includesourceobject: true, publishmode: 'multiple', includesubnetworks: true }
  const secondary = permissionHelper.isChannelPublisher()
    ? [
        findOrNothing(
          userService.getUserDirectories({ ...criteria, filters: filtersOf({ includesourceobject: true }) }),
          toPersonFind,
        ),
        findOrNothing(networkService.getDeviceDirectories({ ...criteria, filters: filtersOf(devices) }), toDeviceFind),
      ]
    : []
  return allTasks([allTasks(primary), allTasks(secondary)]).map(([first, second]) => {
    const others = mostRelevant(second.flat(), keywords)
    const heading = { id: 'others', name: t('CHANNELS.LIBRARY.OTHERS', 'Other suggestions'), _isGroup: true }
    return [...mostRelevant(first.flat(), keywords), ...(others.length > 0 ? [heading, ...others] : [])]
  })
}

const filtersOf = (filters: Record<string, string | number | boolean | undefined>) =>
  Object.entries(filters).map(([key, value]) => ({ key, value }))

/** What one of the searches doesn't find, the others may. */
const findOrNothing = <Item>(search: Task<{ items: Item[] }>, toFind: (item: Item) => Find): Task<Find[]> =>
  createTask((work) => {
    search.then(
      ({ items }) => work.resolve(items.map(toFind)),
      (failure: unknown) => {
        console.error('A part of the search has failed', failure)
        work.resolve([])
      },
    )
    return search.cancel
  })

const mostRelevant = (found: Find[], keywords: string): Find[] =>
  putRelevantFirst(found, 'name', keywords).slice(0, mostOfAKind)

function toChannelFind(channel: Channel): Find {
  const { imageSrc: thumbnail, icon, tint: iconColor } = lookOfChannel(channel, 'image-low')
  return {
    id: channel.id,
    name: readableName(channel.name),
    kind: 'channel',
    kindLabel: t('COMMON.RESOURCES.CHANNEL', 'Channel'),
    look: { thumbnail, icon, iconColor },
    page: channelHelper.findPage(channel),
  }
}

const toGroupFind = (group: ChannelGroup): Find => ({
  id: group.id,
  name: readableName(group.name),
  kind: 'channel-group',
  kindLabel: t('COMMON.RESOURCES.CHANNEL_GROUP', 'Channel group'),
  look: {
    thumbnail: getChannelGroupPicture(group),
    ...(group.backgroundColor && { icon: Layers2, iconColor: cssColorOf(group.backgroundColor) }),
  },
  page: channelGroupHelper.findPage(group),
})

function toPersonFind({ id, name, resourceType, avatar }: UserDirectoryItem): Find {
  const isGroup = resourceType === RAZEnums.ResourceType.UserGroup
  return {
    id,
    name,
    kind: isGroup ? 'user-group' : 'user',
    kindLabel: isGroup ? t('COMMON.RESOURCES.USER_GROUP', 'User Group') : t('COMMON.RESOURCES.USER', 'User'),
    look: isGroup ? undefined : { name, thumbnail: avatar },
    page: { state: isGroup ? 'profile.usergroup' : 'profile.user', params: { id, name } },
  }
}

function toDeviceFind({ id, name, type, device }: DeviceDirectoryItem): Find {
  const { Device, DeviceGroup } = RAZEnums.NetworkDirectoryType
  const params = { id, name }
  if (type === DeviceGroup) {
    const kindLabel = t('COMMON.RESOURCES.DEVICE_GROUP', 'Display Group')
    return { id, name, kind: 'device', kindLabel, page: { state: 'profile.devicegroup', params } }
  }
  if (type !== Device) {
    const kindLabel = t('COMMON.RESOURCES.LOCATION', 'Location')
    return { id, name, kind: 'network', kindLabel, page: { state: 'profile.network', params } }
  }
  const mayEdit =
    device && permissionHelper.isNetworkAdmin(device.networkId) && routerService.getHref('devices.edit', { id })
  return {
    id,
    name,
    kind: 'device',
    kindLabel: t('COMMON.RESOURCES.DEVICE', 'Display'),
    page: mayEdit ? { state: 'devices.edit', params: { id } } : { state: 'profile.device', params },
  }
}
