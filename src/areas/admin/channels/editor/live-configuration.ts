import type { LiveChannel, LiveStream } from '~/data/channels/live-channel'
import { liveChannelService } from '~/data/channels/live-channel-service'
import { byItem, type Change, findChangedFields, repeatChange } from '~/platform/changes'
import { RAZEnums } from '~/platform/enums/raz-enums'

/** What people settle about a live channel. */
export interface LiveConfiguration {
  streams: LiveStream[]
  /** The empty id for none. */
  epgProviderId: string
  epgSourceId: string
  channelNumber: string
  callLetters: string
}

export const noProvider = RAZEnums.Guid.Empty

/** There is always a stream to fill in. */
export const readLiveConfiguration = (channel: LiveChannel): LiveConfiguration => ({
  streams: channel.streams.length > 0 ? channel.streams : [emptyStream()],
  epgProviderId: channel.epgProviderId || noProvider,
  epgSourceId: channel.epgSourceId ?? '',
  // Some servers send a number.
  channelNumber: String(channel.channelNumber ?? ''),
  callLetters: channel.callLetters ?? '',
})

export const emptyStream = (): LiveStream => ({ type: 'hls', uri: null })

/** Digits, and no 0 in front. It may also have none. */
export const isChannelNumber = (text: string): boolean => /^([1-9]\d*)?$/.test(text)

export const isConfigurationComplete = ({ channelNumber }: LiveConfiguration): boolean => isChannelNumber(channelNumber)

export async function saveConfiguration(id: string, { before, after }: Change<LiveConfiguration>) {
  const { streams, ...fields } = findChangedFields(before, after, ['epgProviderId', 'epgSourceId'])
  return liveChannelService.updateLiveChannel(id, {
    ...fields,
    ...(streams && { streams: await joinStreams(id, { before: before.streams, after: streams }) }),
  })
}

/** The server replaces the whole list, also what others have changed in it meanwhile. */
async function joinStreams(id: string, { before, after }: Change<LiveStream[]>): Promise<LiveStream[]> {
  const channel = await liveChannelService.getLiveChannel(id)
  const change = { before: writeStreams(before), after: writeStreams(after) }
  const joined = repeatChange(
    channel?.streams ?? change.before,
    change,
    byItem(({ type, uri }) => `${type} ${uri}`),
  )
  return [...joined]
}

/** A stream without an address shows nothing, so it isn't kept. */
const writeStreams = (streams: readonly LiveStream[]): LiveStream[] =>
  streams.flatMap((stream) => (stream.uri?.trim() ? { ...stream, uri: stream.uri.trim() } : []))
