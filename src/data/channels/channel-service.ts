import { RAZEnums } from '~/platform/enums/raz-enums'
import { address, withQuery } from '~/platform/requests/address'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { mapPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/service-addresses'
import type { Task } from '~/platform/requests/task'
import type { Channel, ServerChannel } from './channel'
import { razMapper } from './channel-mapper'

const { Live, Playlist, Sign } = RAZEnums.ChannelType

export const channelService = {
  /** Topics and communities are channels too, but come only to those who filter by "type". */
  getChannels(criteria?: Criteria): Task<ListPage<Channel>> {
    const filtered = criteriaHelper.createCriteria(criteria)
    if (!criteriaHelper.getFilter(filtered, 'type')) {
      criteriaHelper.addFilter(filtered, 'type', [Live, Playlist, Sign].join(','))
    }
    return sendHttpRequest<ListPage<ServerChannel>>({
      url: withQuery(
        address`${configurationService.getChannelDirectoryBaseUrl()}`,
        criteriaHelper.constructCriteriaUrl(filtered),
      ),
    }).map((page) => mapPage(page, razMapper.mapChannel))
  },
}
