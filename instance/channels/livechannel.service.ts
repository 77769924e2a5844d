/*
 * Answers requests about live channels, and lists the programme guides with the stations they
 * know. Lookups, additions, copies and deletions name the Live type to the shared channel
 * functions. What a client sends goes through readLive before it reaches addChannel or
 * changeChannel. Reading and patching answer in the flat form that show makes, while adding and
 * copying answer with showChannel.
 */
import type { ServerLiveChannel } from '~/data/channels/live-channel'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { pick } from '../core/table'
import { addChannel, changeChannel, copyChannel, deleteChannel } from './changes'
import type { Channel } from './channel'
import { findChannel, showChannel } from './channels'
import { insistOn } from './rights'

const { Live } = RAZEnums.ChannelType

export const service = defineService({
  operations: {
    'GET /epgproviders': (call) =>
      pageOf(call.data.programmeGuides.all(), call, {}, ({ id, name }: { id: string; name: string }) => ({ id, name })),
    'GET /epgproviders/:id/sources': (call) =>
      pageOf(
        call.data.programmeGuides.get(call.params.id).stations.map((id) => ({ id })),
        call,
      ),

    'GET /:id': (call) => show(findChannel(call.params.id, Live, call), call),
    'POST /': (call) => showChannel(addChannel(Live, { live: readLive(call) }, call), call),
    'PATCH /:id': (call) => {
      const channel = findChannel(call.params.id, Live, call)
      // Its result isn't used, so it can stop a change only by throwing, and has to stand before
      // changeChannel.
      insistOn('rw', channel, call)
      // The old live details are spread first, so a patch with nothing but a channelNumber keeps
      // the streams and the guide.
      return show(changeChannel(channel, { live: { ...channel.live, ...readLive(call) } }, call), call)
    },
    'POST /:id/copy': (call) => showChannel(copyChannel(call.params.id, Live, call), call),
    'DELETE /:id': (call) => deleteChannel(call.params.id, Live, call),
  },
})

/**
 * Other fields of the body, such as id or name, don't get into the live details.
 */
const settable: (keyof ServerLiveChannel)[] = [
  'streams',
  'channelNumber',
  'callLetters',
  'epgProviderId',
  'epgSourceId',
]

function readLive(call: Call): Channel['live'] {
  const sent = pick(call.body<Partial<ServerLiveChannel>>(), settable)
  // Both 12 and "12" pass, while "012" and "1.5" are refused. A missing or empty number skips the
  // test.
  if (sent.channelNumber && !/^[1-9]\d*$/.test(String(sent.channelNumber)))
    throw new Refusal(400, 'A channel number has only digits, and no 0 in front.')
  return sent
}

/**
 * Lifts the live details to the top level. A subscribed channel gets a host name made from its
 * publisher's name: "Tea & Toast" becomes tea-toast, because a run of other characters turns into
 * one hyphen.
 */
const show = ({ id, name, live, publicKey, subscribedFrom }: Channel, { origin }: Call): ServerLiveChannel => ({
  id,
  name,
  ...live,
  ...(publicKey && { sharing: { url: `${origin}/sharedchannel/${publicKey}` } }),
  ...(subscribedFrom && { origin: { url: `https://${subscribedFrom.toLowerCase().replaceAll(/\W+/g, '-')}.example` } }),
})
