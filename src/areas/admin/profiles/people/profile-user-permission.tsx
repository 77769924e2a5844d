import { channelGroupService } from '~/data/channels/channel-group-service'
import { channelService } from '~/data/channels/channel-service'
import type { User } from '~/data/users/user'
import type { UserGroup } from '~/data/users/user-group'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import {
  openChannelGroupProfile,
  openChannelProfile,
  ProfileCardChannel,
  ProfileCardChannelGroup,
} from '../channels/profile-cards'
import { ProfileStrip } from '../parts/profile-strip'

/**
 * The channels and channel groups that somebody, or the members of a group, may use. Only those who give such rights see
 * them.
 */
export function ProfileUserPermission({ source }: { source: User | UserGroup }) {
  if (!permissionHelper.isChannelManagerAdmin() && !permissionHelper.isNetworkAdmin()) return null
  const { id, _dtoType: kind } = source
  const { getUserChannels, getUserGroupChannels } = channelService
  const { getUserChannelGroups, getUserGroupChannelGroups } = channelGroupService
  const isGroup = kind === 'userUserGroup'
  return (
    <>
      <ProfileStrip
        title={t('COMMON.RESOURCES.CHANNELS', 'Channels')}
        nothing={t('PROFILES.RIGHTS.NO_CHANNELS', 'No channel can be changed with these rights.')}
        hasPictures
        itemTemplate={ProfileCardChannel}
        retrieveItemsAsync={(criteria) => (isGroup ? getUserGroupChannels : getUserChannels)(id, criteria)}
        onItemClick={openChannelProfile}
      />
      <ProfileStrip
        title={t('COMMON.RESOURCES.CHANNEL_GROUPS', 'Channel groups')}
        nothing={t('PROFILES.RIGHTS.NO_GROUPS', 'No channel group can be changed with these rights.')}
        hasPictures
        itemTemplate={ProfileCardChannelGroup}
        retrieveItemsAsync={(criteria) => (isGroup ? getUserGroupChannelGroups : getUserChannelGroups)(id, criteria)}
        onItemClick={openChannelGroupProfile}
      />
    </>
  )
}
