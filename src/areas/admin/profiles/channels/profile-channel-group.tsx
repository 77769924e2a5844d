import { channelGroupHelper } from '~/data/channels/channel-group-helper'
import { channelGroupService } from '~/data/channels/channel-group-service'
import { RecordIcon } from '~/parts/records/record-icon'
import { t } from '~/platform/texts/texts'
import { LoadedProfile } from '../parts/loaded-profile'
import { ProfileBanner } from '../parts/profile-banner'
import type { ProfileProps } from '../parts/profile-props'
import { ProfileChannelGrid } from './profile-channel-grid'
import { ProfilePublishing } from './profile-publishing'
import { ProfileRights } from './profile-rights'

/** Which channels a group has, who looks after them, and whom they reach. */
export const ProfileChannelGroup = ({ id, onNameLoad }: ProfileProps) => (
  <LoadedProfile
    read={() => channelGroupService.getChannelGroup(id)}
    onLoad={({ name }) => onNameLoad(name)}
    failureTitle={t('PROFILES.ERRORS.CHANNEL_GROUP', 'Error retrieving channel group.')}
  >
    {(group) => (
      <>
        <ProfileBanner
          kind="channelgroup"
          picture={<RecordIcon kind="channel-group" size="md" icon={{ thumbnail: group.backgroundURL }} />}
          description={group.caption}
          editor={channelGroupHelper.mayPublish(group) ? { state: 'channels.group', id } : undefined}
        />
        <ProfileRights read={() => channelGroupService.getChannelGroupPermissions(id)} />
        <ProfileChannelGrid channelGroupId={id} />
        <ProfilePublishing source={{ id, type: 'channelgroup', sourceObj: group }} />
      </>
    )}
  </LoadedProfile>
)
