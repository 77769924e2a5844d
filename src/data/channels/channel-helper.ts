import { FeatureEnums } from '~/platform/enums/feature-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { featureService } from '~/platform/features/feature-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import type { StateReference } from '~/platform/router/states'
import type { Channel } from './channel'
import { type ChannelMenuEntry, makeMenu } from './channel-menu'
import { readChannelType } from './labels'

const { ChannelAdvanced, ChannelExport, ChannelLive } = FeatureEnums.Feature
const { Live, Playlist, Sign } = RAZEnums.ChannelType

/** What somebody may do with channels, and where these lead. */
export const channelHelper = {
  /** What the record says counts. Some servers leave it out, also where it would be nothing: there the login decides. */
  mayPublish: (channel: Channel): boolean =>
    channel.permission === undefined
      ? permissionHelper.isChannelPublisherFromChannel(channel)
      : permissionHelper.canDelete(channel.permission),
  mayEdit: (channel: Channel): boolean =>
    channel.permission === undefined
      ? permissionHelper.isChannelEditorFromChannel(channel)
      : permissionHelper.canWrite(channel.permission),
  /** Who decides on what editors want: also those who publish one of its groups, whom a record may not count. */
  mayApprove: (channel: Channel): boolean =>
    channelHelper.mayPublish(channel) || permissionHelper.isChannelPublisherFromChannel(channel),

  /** Only whoever runs a location's channels works with several at once. Without a channel: whether there are any. */
  mayChoose: (channel?: Channel): boolean =>
    channel
      ? !channel.readOnly &&
        channelHelper.mayPublish(channel) &&
        permissionHelper.isChannelManagerAdmin(channel.networkId)
      : permissionHelper.isChannelManagerAdmin('*'),

  /** For one channel, or for several. Null where there is nothing to do. */
  getChannelContextMenu(chosen: Channel | readonly Channel[]): ChannelMenuEntry[] | null {
    const channels = [chosen].flat()
    const mayAll = channels.every((channel) =>
      isList(chosen) ? channelHelper.mayChoose(channel) : channelHelper.mayPublish(channel),
    )
    const isOwn = ({ origin }: Channel) => origin === null
    const mayTake = mayAll && channels.some(isOwn) && !channels.some(isSwitchedOff)
    return makeMenu(
      {
        edit: !isList(chosen) && channelHelper.mayEdit(chosen),
        copy:
          mayTake &&
          permissionHelper.isChannelGroupPublisher() &&
          channels.every(({ networkId }) => permissionHelper.canCreateChannels(networkId)),
        export: mayTake && channels.every(isOwn) && mayExport(),
        delete: mayAll && channels.length > 0,
      },
      { isSubscribed: channels.length > 0 && !channels.some(isOwn) },
    )
  },

  /** Its editor, or its profile for those who can only look. */
  findPage(channel: Channel): StateReference {
    const { id, name } = channel
    const state = editors[readChannelType(channel.type)]
    return state && channelHelper.mayEdit(channel)
      ? { state, params: { id } }
      : { state: 'profile.channel', params: { id, name } }
  },
}

/** The account may have no exports. */
export const mayExport = (): boolean => isOn(ChannelExport)

/** A switch that the account doesn't have leaves the feature on. */
export const isOn = (feature: string): boolean => featureService.getFeature(feature) !== false

const isSwitchedOff = ({ type }: Channel) =>
  (readChannelType(type) === Live && !isOn(ChannelLive)) || (readChannelType(type) === Sign && !isOn(ChannelAdvanced))

const isList = <Item>(chosen: Item | readonly Item[]): chosen is readonly Item[] => Array.isArray(chosen)

const editors: Readonly<
  Record<string, 'channels.edit.playlist' | 'channels.edit.live' | 'channels.edit.sign' | undefined>
> = {
  [Playlist]: 'channels.edit.playlist',
  [Live]: 'channels.edit.live',
  [Sign]: 'channels.edit.sign',
}
