import { RAZEnums } from '~/platform/enums/raz-enums'
import { ifFilled } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { Channel, ServerChannel } from './channel'
import { razMapper } from './raz-mapper'

const { Live, Playlist, Sign } = RAZEnums.ChannelType

export const channelService = {
  /** Topics and communities are channels too, but come only to those who filter by "type". */
  getChannels(criteria?: Criteria): Task<ListPage<Channel>> {
    const type = criteriaHelper.getFilter(criteria, 'type') ? undefined : [Live, Playlist, Sign].join(',')
    return readPage(address`${base()}`, criteriaHelper.withFilters(criteria, { type }), razMapper.mapChannel)
  },
  getChannel: (channelId: string): Task<Channel | null> =>
    sendHttpRequest<ServerChannel>({ url: address`${base()}/${channelId}` }).map(ifFilled(razMapper.mapChannel)),

  /** Those that somebody, or the members of a group, may change. */
  getUserChannels: (userId: string, criteria?: Criteria): Task<ListPage<Channel>> =>
    readPage(address`${base()}/users/${userId}/channels`, criteria, razMapper.mapChannel),
  getUserGroupChannels: (userGroupId: string, criteria?: Criteria): Task<ListPage<Channel>> =>
    readPage(address`${base()}/usergroups/${userGroupId}/channels`, criteria, razMapper.mapChannel),
}

const base = configurationService.getChannelDirectoryBaseUrl
