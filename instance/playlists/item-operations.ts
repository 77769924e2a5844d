/*
 * Answers requests about the items, sources and change sets of a channel's playlist. Each handler
 * gets its channel through toRead, toEdit or toPublish. Reading goes through playlistOf or
 * sourcesOf and then showItem or showSource, while changes are turned into edits for makeEdits,
 * which decides what happens now and what waits. Answers to waiting requests go to decide, and
 * withdrawn or dismissed ones to drop, each followed by touch.
 */
import type {
  ChangeSetDecision,
  FileFilter,
  NewPlaylistSource,
  PlaylistItemUpdate,
  PlaylistSource as ClientSource,
  ServerPlaylistSource,
} from '~/data/playlists/playlist'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Channel } from '../channels/channel'
import { listOf, pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord } from '../core/table'
import { toEdit, toPublish, toRead } from './access'
import { showChange } from './changes'
import { decide, drop, makeEdits, needsApproval, touch, type Edit } from './edits'
import type { PlaylistSource, StoredChange } from './playlist'
import { firstToAnswer, playlistOf, showItem, sourcesOf, type PlayedItem } from './playlist-items'
import { combine, isOnNow, withPresentRules } from './playout'

const { ApprovalAction, ChangeSetStatus, PlaylistSourceType } = RAZEnums

/** What a playlist plays, and what people do with it. */
export const itemOperations: Operations = {
  'GET /:id/items': (call) => listItems(call, call.query.includepending === 'true'),
  'GET /:id/items/size': (call) => ({ size: playlistOf(toRead(call), call).length }),
  'GET /:id/preview/items': (call) => listItems(call, false),
  /** What a display shows at this minute. */
  'GET /:id/activeitems': (call) =>
    listItems(call, false, (item, channel) => {
      // An item without a schedule of its own is judged by what it inherits from its folder, its
      // zone or the channel.
      const { schedule } = combine([item.playoutSchedule, showItem(item, channel, call).inheritedPlayoutProperties])
      return !item.disabled && isOnNow(schedule ?? {})
    }),
  'PUT /:id/items': (call) => {
    const channel = toEdit(call)
    // The list includes what waits, so people can also change an item that has not been approved
    // yet.
    const items = playlistOf(channel, { ...call, pendingFor: call.me.id })
    const edits = call.body<PlaylistItemUpdate[]>().flatMap(({ id, ...changes }) => {
      // Every id is looked up before makeEdits runs, so one unknown item refuses the whole request
      // and nothing is half done.
      const { zoneId } = itemIn(items, id)
      // One update may become several edits for the same item, and each of them is checked for
      // approval separately.
      return editsOf(changes).map((edit) => ({ ...edit, targetId: id, zoneId }))
    })
    return makeEdits(edits, channel, call)
  },
  'DELETE /:id/items/:itemId': (call) => removeItems([call.params.itemId ?? ''], call),
  'POST /:id/items/delete': (call) =>
    removeItems(
      call.body<{ id: string }[]>().map(({ id }) => id),
      call,
    ),

  'GET /:id/sources': (call) => {
    const channel = toRead(call)
    // The pending flag is used up by sourcesOf, so it is taken out of the query that goes on to
    // pageOf.
    const { pending, ...query } = call.query
    // Without pendingFor, sources that wait are left out. Only the text "true" asks for them.
    const sources = sourcesOf(channel, { data: call.data, ...(pending === 'true' && { pendingFor: call.me.id }) })
    return pageOf(
      sources.map((source) => showSource(source, call)),
      { ...call, query },
    )
  },
  'GET /:id/sources/:sourceId': (call) => showSource(sourceIn(toRead(call), call), call),
  'POST /:id/sources': (call) => {
    // The sources are stored first and the Add edits made afterwards, because an edit refers to
    // its source by id. If no approval is needed, makeEdits applies them in the same request and
    // makes room in zones with a limit.
    const channel = toEdit(call)
    // makeEdits asks the same question again for the same action, so the flag on the source and
    // the pending change set agree.
    const isWaiting = needsApproval(ApprovalAction.Add, channel, call)
    const added = call.body<NewPlaylistSource[]>().map((sent, index) => {
      const { data } = call
      if (sent.contentId) data.contents.get(sent.contentId)
      if (sent.folderId) data.folders.get(sent.folderId)
      // The client sends a list of filters, but a source keeps the first one. The isLocal flag is
      // taken out so that it is not stored.
      const { filters, content, isLocal: _, ...source } = sent
      // Account, channel and isWaiting come after the sent fields and override them. Three sources
      // sent together are dated 0, 1 and 2 milliseconds apart, which gives makeRoom and the
      // sorting by age a clear order.
      return data.playlistSources.add({
        ...newRecord(),
        // Of several, each comes a little later than the one before.
        createdAt: new Date(Date.now() + index).toISOString(),
        ...source,
        accountId: channel.accountId,
        channelId: channel.id,
        includeSubFolder: true,
        filter: filters?.[0],
        ...(content && { content: content as PlaylistSource['content'] }),
        isWaiting,
      })
    })
    return makeEdits(
      added.map(({ id, zoneId }) => ({ action: ApprovalAction.Add, targetId: id, zoneId })),
      channel,
      call,
    )
  },
  'PUT /:id/sources/:sourceId': (call) => {
    const { name, filters, playoutProperties, includeSubFolder } = call.body<
      Omit<ClientSource, 'filters'> & { filters?: FileFilter[] }
    >()
    // A client may send null for no properties, which is kept as undefined.
    const playout = playoutProperties ?? undefined
    return changeFolder(call, { name, filter: filters?.[0], playoutProperties: playout, includeSubFolder })
  },
  'PUT /:id/sources/:sourceId/filter': (call) => {
    const filter = call.body<FileFilter>()
    // The change may have to wait for approval, but the answer is the filter as it was sent.
    changeFolder(call, { filter })
    return filter
  },
  'DELETE /:id/sources/:sourceId': (call) => {
    const channel = toEdit(call)
    // Deleting a folder's source takes all its contents out of the playlist, while removeItems on
    // one of those contents hides just that one.
    const { id, zoneId } = sourceIn(channel, call)
    return makeEdits([{ action: ApprovalAction.Delete, targetId: id, zoneId }], channel, call)
  },

  'PUT /:id/items/:targetId/changesets': (call) => decideOnTarget(call),
  'PUT /:id/sources/:targetId/changesets': (call) => decideOnTarget(call),
  'DELETE /:id/items/:targetId/changesets': (call) => dropFromTarget(call, isPending),
  'DELETE /:id/sources/:targetId/changesets': (call) => dropFromTarget(call, isPending),
  'POST /:id/items/:targetId/changesets/dismiss': (call) => dropFromTarget(call, isAnswered),
  'POST /:id/sources/:targetId/changesets/dismiss': (call) => dropFromTarget(call, isAnswered),
  /** A decision for each. What somebody else was faster with stays as they have decided. */
  'PUT /:id/changesets': (call) => {
    const channel = toPublish(call)
    const decisions = call.body<ChangeSetDecision[]>()
    // Each decision is paired with its change set, as every one may have a different status and
    // comment.
    const asked = decisions.map((decision) => ({ decision, change: call.data.changeSets.find(decision.id) }))
    // Unknown ids, changes of other channels and those already answered are passed over, as long
    // as one remains that can be decided.
    const waiting = asked.filter(({ change }) => change?.channelId === channel.id && isPending(change))
    // An empty list is no conflict and simply succeeds.
    if (decisions.length > 0 && waiting.length === 0) throw new Refusal(409)
    waiting.forEach(({ decision, change }) => change && decide([change], decision, call))
    touch(channel, call.data)
    return { result: true }
  },

  'GET /:id/pendingposts': (call) => {
    const now = new Date().toISOString()
    // The times are compared as text, which works as long as until is written in the same ISO form
    // as now.
    const posts = toRead(call).playlist?.pendingPosts ?? []
    return pageOf(
      posts.filter(({ until }) => until > now),
      call,
    )
  },
}

function listItems(
  call: Call,
  isWithPending: boolean,
  isChosen: (item: PlayedItem, channel: Channel) => boolean = () => true,
) {
  // Zones and isChosen filter after playlistOf has numbered the items, so an item at position 3
  // still says 3 when the ones before it are left out.
  const channel = toRead(call)
  // Both spellings of the parameter are taken, with zoneids first. No zone at all means every
  // zone.
  const zoneIds = listOf(call.query.zoneids ?? call.query.zoneid)
  const items = playlistOf(channel, { data: call.data, ...(isWithPending && { pendingFor: call.me.id }) })
    .filter(({ zoneId = '' }) => zoneIds.length === 0 || zoneIds.includes(zoneId))
    .filter((item) => isChosen(item, channel))
  // The zone parameters have done their work above and are not passed on to pageOf.
  const { zoneids: _, zoneid: __, ...query } = call.query
  return pageOf(items, { ...call, query }, {}, (item) => showItem(item, channel, call))
}

/** Each with what it takes a yes for. */
function editsOf({
  position,
  disabled,
  ...others
}: Omit<PlaylistItemUpdate, 'id'>): Pick<Edit, 'action' | 'changes'>[] {
  // Sending position 2 and disabled false gives a Sort and a Disable edit. Switching an item on
  // again is a Disable action too, so it needs the same yes as switching it off.
  const { playoutSchedule, name, contentDescription } = others
  // Undefined alone means not sent. An empty name or a null still counts as an update.
  const isUpdate = [playoutSchedule, name, contentDescription].some((value) => value !== undefined)
  return [
    ...(position === undefined ? [] : [{ action: ApprovalAction.Sort, changes: { position } }]),
    ...(disabled === undefined ? [] : [{ action: ApprovalAction.Disable, changes: { disabled } }]),
    ...(isUpdate ? [{ action: ApprovalAction.Update, changes: { playoutSchedule, name, contentDescription } }] : []),
  ]
}

function itemIn(items: PlayedItem[], itemId: string): PlayedItem {
  // The items come from playlistOf, so the zone found here is the one where the item really plays,
  // even if its source names a zone that the template lacks.
  const item = items.find(({ id }) => id === itemId)
  if (!item) throw new Refusal(404, 'Somebody has taken this out of the playlist.')
  return item
}

function removeItems(ids: string[], call: Call) {
  const channel = toEdit(call)
  const items = playlistOf(channel, { ...call, pendingFor: call.me.id })
  // As with updates, one id that is no longer there stops the request before anything is removed.
  const edits = ids.map((id) => ({ action: ApprovalAction.Delete, targetId: id, zoneId: itemIn(items, id).zoneId }))
  return makeEdits(edits, channel, call)
}

function sourceIn({ id }: Channel, { data, params }: Call): PlaylistSource {
  const source = data.playlistSources.get(params.sourceId)
  // Sources of all channels share one table, so the id alone does not show that this one belongs
  // to the channel in the path.
  if (source.channelId !== id) throw new Refusal(404)
  return source
}

/**
 * Goes through makeEdits like any other edit, so changing a folder can wait for approval as well.
 * Its result says whether it does.
 */
function changeFolder(call: Call, changes: Edit['changes']) {
  const channel = toEdit(call)
  const { id, zoneId } = sourceIn(channel, call)
  return makeEdits([{ action: ApprovalAction.Update, targetId: id, zoneId, changes }], channel, call)
}

function showSource(source: PlaylistSource, { data }: Call): ServerPlaylistSource {
  const { id, name, type, contentId, folderId, includeSubFolder, filter, playoutProperties, zoneId } = source
  // The item of a single content has the same id as its source, and showItem lists the change sets
  // there. A folder has no item of its own, so its requests are shown here.
  const changesets = data.changeSets
    .all()
    .filter(({ targetId }) => targetId === id && type === PlaylistSourceType.Folder)
    .toSorted(firstToAnswer)
    .map((change) => showChange(change, data))
  // The client expects a list of filters, so the single stored one is wrapped again.
  return {
    id,
    name,
    type,
    contentId,
    folderId,
    includeSubFolder,
    filters: filter ? [filter] : [],
    playoutProperties: withPresentRules(playoutProperties, data),
    changesets,
    zoneId,
  }
}

const isPending = ({ status }: StoredChange) => status === ChangeSetStatus.Pending
const isAnswered = (change: StoredChange) => !isPending(change)

/**
 * A post can play in several channels under the same id, so the target alone would also find
 * requests from elsewhere.
 */
const changesOf = ({ id }: Channel, { data, params }: Call) =>
  data.changeSets.all().filter(({ channelId, targetId }) => channelId === id && targetId === params.targetId)

function decideOnTarget(call: Call) {
  const channel = toPublish(call)
  // One answer settles every pending request for the target, whoever made it. If none is left,
  // decide refuses and touch is not reached.
  decide(changesOf(channel, call), call.body<ChangeSetDecision>(), call)
  touch(channel, call.data)
  return { result: true }
}

function dropFromTarget(call: Call, isMeant: (change: StoredChange) => boolean) {
  const channel = toEdit(call)
  // The body may be missing. Then every change set of the target that fits isMeant is taken,
  // otherwise just the one with this id.
  const { id } = call.body<{ id?: string } | undefined>() ?? {}
  // Taking back passes pending requests and dismissing passes answered ones. In both cases drop
  // removes just those of the person who calls.
  drop(
    changesOf(channel, call).filter((change) => isMeant(change) && (!id || change.id === id)),
    call,
  )
  touch(channel, call.data)
  return { result: true }
}
