import { channelService } from '~/data/channels/channel-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import type { Task } from '~/platform/requests/task'

const { Community, Playlist } = RAZEnums.ChannelType

/** What the ways to write a post have in common. */
export const quickPostHelper = {
  /** Whether there is any channel or community in which the person may post. */
  canPost({ locationId, channelGroupId, keywords }: PostingPlaces = {}): Task<boolean> {
    const criteria: Criteria = { maxResults: 0, keywords }
    const filters = {
      type: [Playlist, Community].join(','),
      publishto: 'users:any,usergroups:any',
      permissions: 'rw',
      networkid: locationId,
      channelgroups: channelGroupId,
    }
    for (const [key, value] of Object.entries(filters)) criteriaHelper.addFilter(criteria, key, value)
    return channelService.getChannels(criteria).map(({ size }) => size > 0)
  },
}

/** Where somebody wants to post; anywhere unless given. */
interface PostingPlaces {
  locationId?: string
  channelGroupId?: string
  keywords?: string
}
