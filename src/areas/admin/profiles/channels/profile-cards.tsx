import type { Channel, ChannelGroup } from '~/data/channels/channel'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { ChannelCard, ChannelGroupCard } from '~/parts/channels/channel-card'
import { openProfile } from '../parts/profile-kind'

export const ProfileCardChannel = ({ item }: { item: Channel }) => <ChannelCard channel={item} />

/** The record says more about who may see it than its id. */
export const openChannelProfile = (channel: Channel): void =>
  void modalHelper.openProfileModal({ type: 'channel', id: channel.id, name: channel.name, channel })

export const ProfileCardChannelGroup = ({ item }: { item: ChannelGroup }) => <ChannelGroupCard group={item} />

export const openChannelGroupProfile = (group: ChannelGroup): void => openProfile('channelgroup', group)
