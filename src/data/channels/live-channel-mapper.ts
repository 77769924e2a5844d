import { ifFilled } from '~/platform/records'
import { mapItems } from '~/platform/requests/list-page'
import type { EpgProvider, EpgSource, LiveChannel, LiveStream, ServerLiveChannel } from './live-channel'

export const liveChannelMapper = {
  mapLive: ifFilled(({ streams, sharing, origin, ...sent }: ServerLiveChannel): LiveChannel => ({
    ...sent,
    streams: mapItems(streams, (stream: LiveStream) => stream),
    sharing: { url: sharing?.url || null },
    origin: { url: origin?.url || null },
  })),
  mapEPGProvider: ({ id, name }: EpgProvider): EpgProvider => ({ id, name }),
  mapEPGSource: ({ id }: Pick<EpgSource, 'id'>): EpgSource => ({ id, name: id }),
}
