import { RAZEnums } from '~/platform/enums/raz-enums'
import { address } from '~/platform/requests/address'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type { Channel } from './channel'
import { razMapper } from './raz-mapper'

const { Live, Playlist, Sign } = RAZEnums.ChannelType

export const channelService = {
  /** Topics and communities are channels too, but come only to those who filter by "type". */
  getChannels(criteria?: Criteria): Task<ListPage<Channel>> {
    const type = criteriaHelper.getFilter(criteria, 'type') ? undefined : [Live, Playlist, Sign].join(',')
    return readPage(
      address`${configurationService.getChannelDirectoryBaseUrl()}`,
      criteriaHelper.withFilters(criteria, { type }),
      razMapper.mapChannel,
    )
  },
}
