import { ifFilled } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { sessionService } from '~/platform/session/session-service'
import type { ChannelGroup, ServerChannelGroup } from './channel'
import { razMapper } from './raz-mapper'

/** Channels that are published, permitted and exported together. */
export const channelGroupService = {
  /** Those of the current location, unless the criteria filter by "networkid", in any case. */
  getChannelGroups(criteria?: Criteria): Task<ListPage<ChannelGroup>> {
    const isPlaced = criteria?.filters?.some(({ key }) => key.toLowerCase() === 'networkid')
    const networkid = isPlaced ? undefined : sessionService.getUserSession().currentNetworkId
    return readPage(
      address`${base()}/groups`,
      criteriaHelper.withFilters(criteria, { networkid }),
      razMapper.mapChannelGroup,
    )
  },
  getChannelGroup: (channelGroupId: string): Task<ChannelGroup | null> =>
    sendHttpRequest<ServerChannelGroup>({ url: address`${base()}/groups/${channelGroupId}` }).map(
      ifFilled(razMapper.mapChannelGroup),
    ),

  /** Those that somebody, or the members of a group, may change. */
  getUserChannelGroups: (userId: string, criteria?: Criteria): Task<ListPage<ChannelGroup>> =>
    readPage(address`${base()}/users/${userId}/channelgroups`, criteria, razMapper.mapChannelGroup),
  getUserGroupChannelGroups: (userGroupId: string, criteria?: Criteria): Task<ListPage<ChannelGroup>> =>
    readPage(address`${base()}/usergroups/${userGroupId}/channelgroups`, criteria, razMapper.mapChannelGroup),
}

const base = configurationService.getChannelDirectoryBaseUrl
