import type { ChannelType } from '~/platform/enums/raz-enums'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper } from '~/platform/requests/criteria'
import { readPage } from '~/platform/requests/list-page'
import { createOnce } from '~/platform/requests/lost-answers'
import type { Task } from '~/platform/requests/task'
import type { Channel } from './channel'
import { announcingNew } from './channel-events'
import { razMapper } from './raz-mapper'

/** Each type has a service that makes its channels. They are there once, also when an answer gets lost. */
export function creatingChannels<Model extends { name: string }>(
  type: ChannelType,
  create: (channel: Model) => Task<Channel | null>,
): (channel: Model) => Task<Channel | null> {
  const createChannelOnce = createOnce(create, async ({ name }, isNew) =>
    (await readNewest(type)).find((channel) => channel.name === name && isNew(channel)),
  )
  return (channel) => createChannelOnce(channel).map(announcingNew(ConsoleEventEnums.Channels.ChannelCreate))
}

export const readNewest = async (type: string): Promise<Channel[]> => {
  const criteria = criteriaHelper.createCriteria({ maxResults: 50, sortBy: '-updatedAt', filters: { type } })
  return (await readPage(address`${configurationService.getChannelDirectoryBaseUrl()}`, criteria, razMapper.mapChannel))
    .items
}
