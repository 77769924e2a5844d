import { ifFilled } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { mapItems } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { LiveChannel, LiveStream, ServerLiveChannel } from './live-channel'

/** Live channels, with what only they have. */
export const liveChannelService = {
  getLiveChannel: (id: string): Task<LiveChannel | null> =>
    sendHttpRequest<ServerLiveChannel>({ url: address`${configurationService.getLiveChannelUrl()}/${id}` }).map(
      ifFilled(mapLive),
    ),
}

const mapLive = ({ streams, sharing, origin, ...sent }: ServerLiveChannel): LiveChannel => ({
  ...sent,
  streams: mapItems(streams, (stream: LiveStream) => stream),
  sharing: { url: sharing?.url || null },
  origin: { url: origin?.url || null },
})
