import type { Channel } from '~/data/channels/channel'
import { channelGroupService } from '~/data/channels/channel-group-service'
import { liveChannelService } from '~/data/channels/live-channel-service'
import type { DeviceTemplate } from '~/data/playlists/device-template'
import type { Playlist } from '~/data/playlists/playlist'
import { playlistService } from '~/data/playlists/playlist-service'
import type { Tag } from '~/kit/fields/tags'
import { type Change, findChangedFields } from '~/platform/changes'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'

/** What people settle about a channel itself. */
export interface ChannelOverview {
  name: string
  networkId?: string
  /** People can only take it out of those that they publish. */
  groups: Tag[]
  /** As the server stores it. Only of playlists, as what follows. */
  backgroundColor?: string
  screen: { template?: DeviceTemplate; whatStays?: WhatStays }
}

/** Of what plays in several zones, once the channel fills the screen again. */
export type WhatStays = 'all' | 'defaultZone'

export const readOverview = (channel: Channel, playlist?: Playlist): ChannelOverview => ({
  name: channel.name,
  networkId: channel.networkId,
  groups: channel.channelGroups.map(({ id, name }) => ({
    id,
    name,
    readOnly: !permissionHelper.isChannelGroupPublisher(id),
  })),
  backgroundColor: playlist?.backgroundColor,
  screen: { template: playlist?.deviceTemplate },
})

export const isOverviewComplete = ({ name }: ChannelOverview): boolean => name.trim() !== ''

export function savePlaylistOverview(id: string, { before, after }: Change<ChannelOverview>): Promise<unknown> {
  const { groups, screen, name, ...fields } = findChangedFields(before, after)
  return playlistService.updateChannel({
    id,
    ...fields,
    ...(name && { name: name.trim() }),
    ...(groups && { channelGroups: { before: groupsIn(before), after: groupsIn(after) } }),
    ...(screen && describeScreen(before.screen, screen)),
  })
}

const groupsIn = ({ groups }: ChannelOverview) =>
  groups.flatMap(({ id, name = '' }) => (id === undefined ? [] : [{ id, name }]))

/** The server has no list of groups here, so each one hears for itself. */
export async function saveLiveOverview(id: string, { before, after }: Change<ChannelOverview>): Promise<unknown> {
  const { name, networkId } = findChangedFields(before, after)
  if (name || networkId)
    await liveChannelService.updateLiveChannel(id, {
      ...(name && { name: name.trim() }),
      ...(networkId && { networkId }),
    })
  const [earlier, wanted] = [before, after].map(({ groups }) => groups.flatMap((group) => group.id ?? []))
  const [joined, left] = [
    wanted?.filter((group) => !earlier?.includes(group)),
    earlier?.filter((group) => !wanted?.includes(group)),
  ]
  return Promise.all([
    ...(joined ?? []).map((group) => channelGroupService.assignChannelsToChannelGroup(group, [id])),
    ...(left ?? []).map((group) => channelGroupService.removeChannelsFromChannelGroup(group, [id])),
  ])
}

const { MergeFromDefaultZone, MergeFromPlaylistZones, None, UpdateTemplate } = RAZEnums.DeviceTemplateAction

/** What the server is to do with the zones. A channel's copy stands for the template that it was made from. */
function describeScreen(before: ChannelOverview['screen'], { template, whatStays }: ChannelOverview['screen']) {
  const [earlierId, id] = [before.template, template].map((one) => one && (one.templateId ?? one.id))
  if (earlierId === id) return { deviceTemplateAction: None }
  if (template) return { deviceTemplate: template, deviceTemplateAction: UpdateTemplate }
  return { deviceTemplateAction: whatStays === 'defaultZone' ? MergeFromDefaultZone : MergeFromPlaylistZones }
}
