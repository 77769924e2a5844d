/*
 * Builds the whole record of a broadcast from a sent body and throws a Refusal when something in
 * it can't stand. The record is first put together without its files, so that refuseUnsound and
 * insistOnWritten can judge it before readMedia keeps an upload. A map outside the functions
 * remembers across calls which upload address has become which content.
 */
import type { ServerBroadcastFullItem } from '~/data/broadcasts/broadcast'
import type { BroadcastRequest } from '~/data/broadcasts/broadcast-request'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { newRecord } from '../core/table'
import { keepUpload } from '../library/keep-upload'
import type { Broadcast } from './broadcast'
import { endOf, plannedTimes } from './planned-times'
import { insistOnWritten } from './rights'

/**
 * The schedule has the shape of the full item here, not that of the request, because it goes into
 * the record as it is.
 */
type Sent = Omit<BroadcastRequest, 'schedule'> & Pick<ServerBroadcastFullItem, 'schedule'>

const { ContentType, Priority, TriggerType } = BroadcastEnums

/** What somebody has sent, as the whole record that it becomes. What they leave out is gone. */
export function readBroadcast(call: Call, before?: Broadcast): Broadcast {
  const sent = call.body<Sent>()
  const { type = TriggerType.Manual, priority = Priority.Standard } = sent
  // The old record, or a new one, is spread first, so id, accountId and createdByUserId survive a
  // change. The fields named after it replace the old ones even when they are undefined.
  const written: Broadcast = {
    ...(before ?? { ...newRecord(), accountId: call.me.accountId, createdByUserId: call.me.id }),
    writtenAt: new Date().toISOString(),
    networkId: sent.networkId ?? before?.networkId ?? call.me.homeNetworkId,
    type,
    priority,
    content: { ...sent.content, media: undefined },
    deviceTargetConfiguration: sent.deviceTargetConfiguration,
    userTargetConfiguration: sent.userTargetConfiguration,
    enterpriseMessengerTargetConfiguration: sent.enterpriseMessengerTargetConfiguration,
    apiTriggerConfiguration: sent.apiTriggerConfiguration,
    immediateEnd: type === TriggerType.Immediate ? sent.immediateEnd : undefined,
    schedule: type === TriggerType.Schedule ? sent.schedule : undefined,
  }
  // Both checks have to stay above readMedia: a refusal after it would leave a kept file that no
  // broadcast uses.
  refuseUnsound(written)
  insistOnWritten(written, before, call)
  // Files are taken only from those who may send them.
  return { ...written, content: { ...sent.content, media: readMedia(sent, call) } }
}

/** A file that comes again, since the first answer got lost, is the same content. */
const taken = new Map<string, string>()

function readMedia({ content }: Sent, call: Call) {
  if (content.contentType !== ContentType.Media) return undefined
  return (content.media ?? []).map(({ contentId, workspaceUrl }) => {
    // Content that already has an id is passed on, and an entry with neither id nor address gets
    // an empty id. Only an address without an id leads to an upload.
    if (contentId || !workspaceUrl) return { contentId: contentId ?? '' }
    const id = taken.get(workspaceUrl) ?? keepUpload(workspaceUrl, call)
    taken.set(workspaceUrl, id)
    return { contentId: id }
  })
}

function refuseUnsound({ content, type, schedule, immediateEnd, apiTriggerConfiguration }: Broadcast): void {
  if (!content.title?.trim()) throw new Refusal(400, 'A broadcast needs a title.')
  // The length counts spaces at the ends too: 100 characters pass, 101 don't.
  if (content.title.length > 100) throw new Refusal(400, 'A title has up to 100 characters.')
  if (apiTriggerConfiguration?.isPasscodeRequired && !apiTriggerConfiguration.passcode)
    throw new Refusal(400, 'The links need a passcode.')
  if (type === TriggerType.Schedule) {
    // Only the first planned time is looked at. One that ends at the very moment it starts is
    // refused as well.
    const [first] = schedule ? plannedTimes(schedule) : []
    if (!first) throw new Refusal(400, 'When is it to start?')
    if (first.to <= first.from) throw new Refusal(400, 'It ends before it starts.')
  }
  if (type === TriggerType.Immediate && endOf(immediateEnd, 0) < 0) throw new Refusal(400, 'When is it to end?')
}
