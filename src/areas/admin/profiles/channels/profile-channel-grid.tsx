import { channelService } from '~/data/channels/channel-service'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { t } from '~/platform/texts/texts'
import { ProfileStrip } from '../parts/profile-strip'
import { ProfileCardChannel, openChannelProfile } from './profile-cards'

/** The channels of a group. */
export function ProfileChannelGrid({ channelGroupId }: { channelGroupId: string }) {
  const readChannels = (criteria: ListCriteria) =>
    channelService.getChannels({ ...criteria, filters: [{ key: 'channelgroups', value: channelGroupId }] })
  return (
    <ProfileStrip
      title={t('COMMON.RESOURCES.CHANNELS', 'Channels')}
      nothing={t('PROFILES.CHANNEL_GROUP.EMPTY', 'No channel belongs to this group yet.')}
      hasPictures
      itemTemplate={ProfileCardChannel}
      retrieveItemsAsync={readChannels}
      onItemClick={openChannelProfile}
    />
  )
}
