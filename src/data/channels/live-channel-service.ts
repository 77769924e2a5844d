import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { ifFilled } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendChange, sendForResult, sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { Channel, NewChannel, ServerChannel } from './channel'
import { announcing } from './channel-events'
import type { EpgProvider, EpgSource, LiveChannel, LiveChannelChanges, ServerLiveChannel } from './live-channel'
import { liveChannelMapper } from './live-channel-mapper'
import { creatingChannels } from './new-channels'
import { razMapper } from './raz-mapper'

const { ChannelUpdate } = ConsoleEventEnums.Channels

/** Live channels, with what only they have. Copies and deletions are announced by `channelService`: call those there. */
export const liveChannelService = {
  getLiveChannel: (id: string): Task<LiveChannel | null> =>
    sendHttpRequest<ServerLiveChannel>({ url: address`${base()}/${id}` }).map(liveChannelMapper.mapLive),
  createChannel: creatingChannels(RAZEnums.ChannelType.Live, (channel: NewChannel) =>
    sendHttpRequest<ServerChannel>({ url: address`${base()}`, method: 'POST', data: channel }).map(
      ifFilled(razMapper.mapChannel),
    ),
  ),
  /** Sends only what is to change, its name and picture included. */
  updateLiveChannel: (id: string, changes: LiveChannelChanges): Task<LiveChannel | null> =>
    sendChange<ServerLiveChannel>({ url: address`${base()}/${id}`, method: 'PATCH', data: changes })
      .map(liveChannelMapper.mapLive)
      .map(announcing(ChannelUpdate, id)),
  copyChannel: (id: string): Task<Channel | null> =>
    sendHttpRequest<ServerChannel>({ url: address`${base()}/${id}/copy`, method: 'POST' }).map(
      ifFilled(razMapper.mapChannel),
    ),
  deleteChannel: (id: string): Task<unknown> => sendForResult({ url: address`${base()}/${id}`, method: 'DELETE' }),

  getEPGProviders: (): Task<ListPage<EpgProvider>> =>
    readPage(address`${base()}/epgproviders`, undefined, liveChannelMapper.mapEPGProvider),
  getEPGSources: (providerId: string): Task<ListPage<EpgSource>> =>
    readPage(address`${base()}/epgproviders/${providerId}/sources`, undefined, liveChannelMapper.mapEPGSource),
}

const base = configurationService.getLiveChannelUrl
