/*
 * Turns wishes about a playlist into changes, at once or after a publisher's yes. makeEdits splits
 * the edits: ask stores those that need approval as pending change sets, and apply carries out the
 * others inside notingChanges, which compares the playlist before and after. decide takes stored
 * change sets up again and sends the approved ones through the same apply, so both ways end in the
 * same writes. Moves are applied zone by zone before the other edits, and the channel is read from
 * data again between steps because its stored orders may just have changed.
 */
import type { ChangeSetDecision } from '~/data/playlists/playlist'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { keepEvent } from '../analytics/analytics-event'
import type { Channel } from '../channels/channel'
import type { Data } from '../core/data'
import { groupBy } from '../core/derive'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { newRecord } from '../core/table'
import { publishes } from './access'
import { notingChanges } from './noting-changes'
import type { FolderChanges, ItemChanges, ItemSettings, StoredChange } from './playlist'
import { placeAt, playlistOf, sortingOf } from './playlist-items'

const { ApprovalAction, ChangeSetStatus, PlaylistSourceType, Sorting, ZoneType } = RAZEnums

/** Something that somebody wants of an item, or of a folder. */
export type Edit = Pick<StoredChange, 'action' | 'targetId' | 'zoneId' | 'changes'>

/** Whether it takes a publisher's yes. */
export const needsApproval = (action: Edit['action'], channel: Channel, call: Call): boolean => {
  // A channel without approval settings gives an empty object here, so nothing on it has to wait.
  // Approval has to be required, the action has to be on the list, and the person must not be a
  // publisher.
  const { approvalRequired, actions } = channel.playlist?.approval ?? {}
  return Boolean(approvalRequired && actions?.includes(action) && !publishes(channel, call))
}

/** Does at once what somebody may do, and lets the rest wait. Answers whether something waits. */
export function makeEdits(edits: Edit[], channel: Channel, call: Call) {
  // Each edit is judged by itself, so one request may be partly done and partly left waiting.
  const waiting = edits.filter(({ action }) => needsApproval(action, channel, call))
  waiting.forEach((edit) => ask(edit, channel, call))
  // This compares the edit objects themselves, so waiting has to hold the same objects as edits,
  // not copies.
  const allowed = edits.filter((edit) => !waiting.includes(edit))
  // The change is handed over as a function because notingChanges has to see the playlist before
  // it happens.
  notingChanges(allowed, channel, call, () => apply(allowed, channel, call.data))
  touch(channel, call.data)
  return { result: { approvalRequired: waiting.length > 0 } }
}

/** Whoever changes their mind has one request, not two. */
function ask({ changes, ...edit }: Edit, channel: Channel, { data, me }: Call): void {
  // Two people who want the same thing keep a change set each, and so does one person with two
  // different actions on the same target.
  const earlier = data.changeSets
    .all()
    .find(
      ({ targetId, action, status, createdByUserId }) =>
        targetId === edit.targetId &&
        action === edit.action &&
        status === ChangeSetStatus.Pending &&
        createdByUserId === me.id,
    )
  // New values win over earlier ones: a pending move to position 3 followed by one to position 5
  // leaves a single request for 5.
  if (earlier) data.changeSets.change(earlier.id, { changes: { ...earlier.changes, ...changes } })
  else
    data.changeSets.add({
      ...newRecord(),
      ...edit,
      changes,
      channelId: channel.id,
      status: ChangeSetStatus.Pending,
      createdByUserId: me.id,
      updatedByUserId: me.id,
    })
}

/**
 * Needs edits that are allowed already, for it does not ask about approval itself.
 */
function apply(edits: Edit[], { id: channelId }: Channel, data: Data): void {
  const moves = edits.filter(({ action }) => action === ApprovalAction.Sort)
  // All moves of a zone go to move together, since placeAt can only get them right when it knows
  // them all. The channel is read again for each zone: keepOrder copies the orders it finds there,
  // and an older channel could lack the order written a moment ago.
  for (const [zoneId, inZone] of groupBy(moves, (edit) => [edit.zoneId ?? '']))
    move(
      zoneId || undefined,
      inZone.map(({ targetId, changes }) => ({ id: targetId, position: (changes as ItemChanges).position ?? 1 })),
      data.channels.get(channelId),
      data,
    )
  edits.filter((edit) => !moves.includes(edit)).forEach((edit) => applyOne(edit, data.channels.get(channelId), data))
}

/**
 * The target is a source, a content inside a folder or a post. The last two have no source record
 * under their id, so what is decided about them is kept in playlistItems.
 */
function applyOne({ action, targetId, changes = {} }: Edit, channel: Channel, data: Data): void {
  const source = data.playlistSources.find(targetId)
  if (action === ApprovalAction.Add) {
    // The source has been stored since it was sent in, so a yes only has to end the waiting. That
    // comes before makeRoom, which leaves waiting sources out of its count.
    data.playlistSources.change(targetId, { isWaiting: false })
    makeRoom(source?.zoneId, channel, data)
  } else if (action === ApprovalAction.Delete) {
    // A content in a folder or a post cannot be deleted here without touching the library or the
    // post itself. It is marked as removed instead, and playlistOf leaves it out.
    if (source) data.playlistSources.remove(targetId)
    else settle(targetId, { isRemoved: true }, data)
    forget(targetId, data)
  } else if (source?.type === PlaylistSourceType.Folder) {
    // What is set on a folder stays on its source, where its contents inherit the playout
    // properties through inheritedBy.
    data.playlistSources.change(targetId, changes as FolderChanges)
  } else {
    const { disabled, playoutSchedule, name, contentDescription } = changes as ItemChanges
    // Just the values that were sent are written, so a new schedule does not switch a disabled
    // item on again.
    settle(targetId, { ...(disabled !== undefined && { disabled }), ...(playoutSchedule && { playoutSchedule }) }, data)
    // A text lives on its source and not in the library, so its name and description are changed
    // there. Whatever was not sent keeps its old value.
    if (source?.content)
      data.playlistSources.change(targetId, {
        name: name ?? source.name,
        content: {
          ...source.content,
          name: name ?? source.content.name,
          description: contentDescription ?? source.content.description,
        },
      })
  }
}

/** A zone for one content keeps the one that came last. */
function makeRoom(zoneId: string | undefined, { id, deviceTemplate }: Channel, data: Data): void {
  const zone = deviceTemplate?.zones.find((one) => one.zoneId === zoneId)
  // Zones of other types, and sources without a known zone, have no limit to keep.
  if (zone?.type !== ZoneType.Content) return
  // Sorted newest first, what lies behind the limit is removed: with a limit of 1 and three
  // sources, the two older ones go. A limit that is missing or 0 counts as 1.
  data.playlistSources
    .all()
    .filter((source) => source.channelId === id && source.zoneId === zoneId && !source.isWaiting)
    .toSorted((one, two) => two.createdAt.localeCompare(one.createdAt))
    .slice(zone.settings?.maxItems || 1)
    .forEach((source) => data.playlistSources.remove(source.id))
}

/**
 * The id comes last so that it replaces the one from newRecord: withSettings looks the record up
 * by the id of the item.
 */
function settle(itemId: string, changes: Partial<ItemSettings>, data: Data): void {
  if (data.playlistItems.find(itemId)) data.playlistItems.change(itemId, changes)
  else data.playlistItems.add({ ...newRecord(), ...changes, id: itemId })
}

/** Nobody can say yes any more to what concerned something that is gone. */
const forget = (targetId: string, data: Data): void =>
  data.changeSets
    .all()
    .filter((change) => change.targetId === targetId)
    .forEach(({ id }) => data.changeSets.remove(id))

function move(
  zoneId: string | undefined,
  moves: { id: string; position: number }[],
  channel: Channel,
  data: Data,
): void {
  if (sortingOf(channel, zoneId) !== Sorting.Custom)
    throw new Refusal(400, 'Only a playlist in an order of your own can be put in order.')
  // The order of the whole zone is stored, not just the moves, so later requests start from
  // complete places.
  keepOrder(zoneId, placeAt(listIn(zoneId, channel, data), moves), channel, data)
}

/** As people see it who work on it, with what waits, but where it stands by now. */
const listIn = (zoneId: string | undefined, channel: Channel, data: Data) =>
  playlistOf(channel, { data, pendingFor: '', isUnmoved: true }).filter((item) => item.zoneId === zoneId)

function keepOrder(zoneId: string | undefined, items: { id: string }[], { id, playlist }: Channel, data: Data): void {
  // The orders of the other zones are copied along, which is why the channel passed in has to be
  // up to date.
  const orders = { ...playlist?.orders, [zoneId ?? '']: items.map((item) => item.id) }
  data.channels.change(id, { playlist: { ...playlist, orders } })
}

/** An order of one's own begins with the one on show. */
export function beginOrder(zoneId: string | undefined, channel: Channel, data: Data): void {
  // The channel must still have its old sorting here, because that sorting gives the order to
  // begin with. One that is in custom order already keeps what it has.
  if (sortingOf(channel, zoneId) !== Sorting.Custom) keepOrder(zoneId, listIn(zoneId, channel, data), channel, data)
}

/** Screens read a playlist again when this moves. */
export const touch = ({ id }: Channel, data: Data): void => void data.channels.change(id, {})

/** A publisher's answer. Only the first one counts. */
export function decide(asked: StoredChange[], { status, comments }: ChangeSetDecision, call: Call): void {
  const { data, me } = call
  // An empty list is refused in the same way as one where everything has been answered.
  const waiting = asked.filter((change) => change.status === ChangeSetStatus.Pending)
  if (waiting.length === 0) throw new Refusal(409, 'Somebody has decided on this already.')
  for (const { id, channelId, createdAt, createdByUserId, ...edit } of waiting) {
    // The answer is stored before the edit is applied: an approved Delete makes forget remove the
    // change sets of its target, this one among them.
    data.changeSets.change(id, { status, comments, updatedByUserId: me.id })
    // The response time is in seconds: 90,000 milliseconds between request and answer become 90.
    keepEvent(call, {
      eventName: AnalyticsEnum.ChannelEvent.ContentApproval,
      channelId,
      approvalStatus: status,
      responseTime: (Date.now() - Date.parse(createdAt)) / 1000,
    })
    // The approval event above belongs to the publisher, but the content events belong to whoever
    // asked for the change. If that person cannot be found, the publisher stands in.
    const editor = data.people.find(createdByUserId) ?? me
    const channel = data.channels.get(channelId)
    // A declined Add leaves its source waiting, so the person who asked can still see it until
    // they dismiss the answer.
    if (status === ChangeSetStatus.Approved)
      notingChanges([edit], channel, { data, me: editor }, () => apply([edit], channel, data))
  }
}

/** Takes back what the person wants, or takes the answer out of their sight. What others asked for stays. */
export function drop(asked: StoredChange[], { data, me }: Call): void {
  const own = asked.filter(({ createdByUserId }) => createdByUserId === me.id)
  // With requests of other people alone it is forbidden, with none at all there is nothing to
  // find.
  if (own.length === 0) throw new Refusal(asked.length > 0 ? 403 : 404)
  for (const { id, targetId } of own) {
    data.changeSets.remove(id)
    // A source that still waits goes together with its request. An approved one waits no longer
    // and stays in the playlist.
    if (data.playlistSources.find(targetId)?.isWaiting) data.playlistSources.remove(targetId)
  }
}
