import { channelHelper } from '~/data/channels/channel-helper'
import { getChannelPicture } from '~/data/channels/channel-picture'
import { channelService } from '~/data/channels/channel-service'
import { translateChannelType } from '~/data/channels/labels'
import { RecordIcon } from '~/parts/records/record-icon'
import { t } from '~/platform/texts/texts'
import { LoadedProfile } from '../parts/loaded-profile'
import { ProfileBanner } from '../parts/profile-banner'
import type { ProfileProps } from '../parts/profile-props'
import { ChannelFacts } from './channel-facts'
import { ProfilePublishing } from './profile-publishing'
import { ProfileRights } from './profile-rights'

/** What a channel is, who looks after it, and whom it reaches. */
export const ProfileChannel = ({ id, onNameLoad }: ProfileProps) => (
  <LoadedProfile
    read={() => channelService.getChannel(id)}
    onLoad={({ name }) => onNameLoad(name)}
    failureTitle={t('PROFILES.ERRORS.CHANNEL', 'Error retrieving channel.')}
  >
    {(channel) => (
      <>
        <ProfileBanner
          kind="channel"
          picture={<RecordIcon kind="channel" size="md" icon={{ thumbnail: getChannelPicture(channel) }} />}
          description={channel.caption}
          editor={
            channelHelper.mayEdit(channel)
              ? { state: `channels.edit.${translateChannelType(channel.type).toLowerCase()}`, id }
              : undefined
          }
        />
        <ChannelFacts channel={channel} />
        <ProfileRights read={() => channelService.getChannelPermissions(id)} />
        <ProfilePublishing source={{ id, type: 'channel', sourceObj: channel }} />
      </>
    )}
  </LoadedProfile>
)
