import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { ifFilled } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { sendChange, sendForResult, sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { Channel, ServerChannel } from './channel'
import { announcing } from './channel-events'
import { creatingChannels } from './new-channels'
import { razMapper } from './raz-mapper'
import type { NewSignsChannel, ServerSignsChannel, SignsChannel, SignsChannelChanges } from './signs-channel'

const { ChannelUpdate } = ConsoleEventEnums.Channels

/** Advanced channels. Copies and deletions are announced by `channelService`: call those there. */
export const signsChannelService = {
  getSignsChannel: (id: string): Task<SignsChannel | null> =>
    sendHttpRequest<ServerSignsChannel>({ url: address`${base()}/${id}` }).map(ifFilled(mapSignsChannel)),
  createChannel: creatingChannels(RAZEnums.ChannelType.Sign, (channel: NewSignsChannel) =>
    sendHttpRequest<ServerChannel>({ url: address`${base()}`, method: 'POST', data: channel }).map(
      ifFilled(razMapper.mapChannel),
    ),
  ),
  updateSignsChannel: (id: string, changes: SignsChannelChanges): Task<SignsChannel | null> =>
    sendChange<ServerSignsChannel>({ url: address`${base()}/${id}`, method: 'PATCH', data: changes })
      .map(ifFilled(mapSignsChannel))
      .map(announcing(ChannelUpdate, id)),
  copyChannel: (id: string): Task<Channel | null> =>
    sendHttpRequest<ServerChannel>({ url: address`${base()}/${id}/copy`, method: 'POST' }).map(
      ifFilled(razMapper.mapChannel),
    ),
  deleteChannel: (id: string): Task<unknown> => sendForResult({ url: address`${base()}/${id}`, method: 'DELETE' }),
}

function mapSignsChannel({ layouts = [], scheduleEnabled = false, ...channel }: ServerSignsChannel): SignsChannel {
  return {
    ...channel,
    scheduleEnabled,
    layouts: layouts.map(({ mediaZones = [], ...layout }) => ({ ...layout, mediaZones })),
  }
}

const base = configurationService.getSignsChannelUrl
