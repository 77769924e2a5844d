/*
 * Works out what a channel plays and how each item is shown. playlistOf gathers sources and posts,
 * turns them into items, adds settled and, if asked for, pending changes, and then sorts, moves,
 * limits and numbers the items zone by zone. Items are not stored but computed on every call, and
 * what people decide about one is kept apart in playlistItems under its id. That is why ids have
 * to come out the same each time. showItem turns the result into what the client reads.
 */
import type { DeviceTemplate, PlaylistSorting } from '~/data/playlists/device-template'
import type { FileFilter, ServerPlaylistItem } from '~/data/playlists/playlist'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Channel } from '../channels/channel'
import type { Data } from '../core/data'
import { idOf } from '../core/ids'
import type { Call } from '../core/service'
import type { Content } from '../library/content'
import { addressOf } from '../library/content-address'
import { withFoldersBelow } from '../library/folder-tree'
import { messagesOf } from '../chats/chat-messages'
import { isOut } from '../posts/publication'
import { showChange } from './changes'
import type { ItemChanges, ItemSettings, PlaylistSource, StoredChange } from './playlist'
import { combine, withPresentRules } from './playout'

const { ApprovalAction, ChangeSetStatus, PlaylistSourceType, Sorting, ZoneType } = RAZEnums

/** Something that a playlist plays. */
export interface PlayedItem extends Pick<ItemSettings, 'disabled' | 'playoutSchedule'> {
  /**
   * The id of the source for a single content, the id of the post for a post, and one made from
   * source and content for what lies in a folder.
   */
  id: string
  name: string
  type: string
  /** Missing for a post. */
  source?: PlaylistSource
  /**
   * Missing for a text that lives on its source and for a post without a picture from the library.
   */
  content?: Content
  /**
   * Falls back to the id of the item itself when there is no content in the library.
   */
  contentId: string
  description?: string
  postType?: string
  /**
   * After playlistOf this is the zone where the item plays, which may differ from the one its
   * source names.
   */
  zoneId?: string
  /** When it came into the playlist. */
  createdAt: string
  updatedAt: string
  /** From 1, in its zone. */
  position: number
}

/**
 * Without pendingFor, an answer contains just what is settled, as the screens need it.
 */
interface Asked {
  data: Data
  /** Also what waits for a yes, and what this person was told no about. */
  pendingFor?: string
  /** Everything stands where it stands now, whatever somebody wants. */
  isUnmoved?: boolean
}

/** What a channel plays, zone by zone, each in its order. Everything that is told or shown of a playlist comes from here. */
export function playlistOf(channel: Channel, { data, pendingFor, isUnmoved }: Asked): PlayedItem[] {
  // With no pendingFor the list stays empty, so neither wished changes nor wished moves show.
  const waiting = pendingFor === undefined ? [] : data.changeSets.all().filter(isWaitingIn(channel))
  const found = [
    ...sourcesOf(channel, { data, pendingFor }).flatMap((source) => itemsOf(source, data)),
    ...postsIn(channel, data),
  ].map((item) => withSettings(item, waiting, data))
  // Items are taken out before sorting, so they take up no place and do not count towards the
  // limit of a zone.
  const items = found.filter(({ isRemoved }) => !isRemoved)
  return zonesOf(channel).flatMap((zone) => {
    // The default zone also takes items whose zone the template does not have, so they still play
    // after a change of template.
    const own = items.filter(({ zoneId }) => (zone.isDefault && !isZoneOf(channel, zoneId)) || zoneId === zone.zoneId)
    const sorted = inOrder(own, sortingOf(channel, zone.zoneId), channel.playlist?.orders?.[zone.zoneId ?? ''])
    // Moves that wait are shown as if they had happened. Saving an order asks for isUnmoved,
    // otherwise wishes that nobody has approved would be written into it.
    const moved = placeAt(
      sorted,
      waiting
        .filter(({ action }) => action === ApprovalAction.Sort && !isUnmoved)
        .map(({ targetId, changes }) => ({
          id: targetId,
          position: (changes as ItemChanges | undefined)?.position ?? 1,
        })),
    )
    // The limit comes before the numbering, so the positions in a zone run from 1 without gaps.
    return newestOf(moved, zone.most).map((item, index) => ({ ...item, zoneId: zone.zoneId, position: index + 1 }))
  })
}

/** What people have added, as far as it counts. */
export const sourcesOf = ({ id }: Pick<Channel, 'id'>, { data, pendingFor }: Asked): PlaylistSource[] =>
  data.playlistSources
    .all()
    .filter(({ channelId }) => channelId === id)
    .filter((source) => !source.isWaiting || (pendingFor !== undefined && isShownTo(pendingFor, source, data)))

/** Everybody sees what waits. That it was declined is for those who asked. */
const isShownTo = (personId: string, source: PlaylistSource, data: Data): boolean =>
  data.changeSets
    .all()
    .filter(({ targetId }) => targetId === source.id)
    .some(({ status, createdByUserId }) => status === ChangeSetStatus.Pending || createdByUserId === personId)

/**
 * Takes the channel first, so the result can be handed straight to filter.
 */
export const isWaitingIn =
  ({ id }: Pick<Channel, 'id'>) =>
  ({ channelId, status }: StoredChange): boolean =>
    channelId === id && status === ChangeSetStatus.Pending

interface Zone {
  zoneId?: string
  isDefault: boolean
  /** A zone for one content keeps the one that came last. */
  most?: number
}

/** A channel without a template has one, which fills the screen. What belongs to no zone plays in the first. */
function zonesOf({ deviceTemplate }: Channel): Zone[] {
  const zones = deviceTemplate?.zones ?? []
  // This one zone has no id, and as the default it takes every item.
  if (zones.length === 0) return [{ isDefault: true }]
  // If no zone is marked as default, the first one takes its part.
  const main = zones.find(({ isDefault }) => isDefault) ?? zones[0]
  // Only content zones get a limit. One without maxItems, or with 0, holds a single item.
  return zones.map((zone) => ({
    zoneId: zone.zoneId,
    isDefault: zone === main,
    most: zone.type === ZoneType.Content ? zone.settings?.maxItems || 1 : undefined,
  }))
}

const isZoneOf = ({ deviceTemplate }: { deviceTemplate?: DeviceTemplate }, zoneId: string | undefined) =>
  Boolean(deviceTemplate?.zones.some((zone) => zone.zoneId === zoneId))

/**
 * A zone goes by its own setting and does not fall back to that of the channel: without one it is
 * sorted by name. The sorting of the channel counts where there is no zone.
 */
export const sortingOf = (channel: Channel, zoneId: string | undefined): PlaylistSorting =>
  (zoneId
    ? channel.deviceTemplate?.zones.find((zone) => zone.zoneId === zoneId)?.settings?.sorting
    : channel.playlist?.sorting) ?? Sorting.Name

type Unplaced = Omit<PlayedItem, 'position'>

function itemsOf(source: PlaylistSource, data: Data): Unplaced[] {
  // The id is made from both, so the same content in two folders gives two items that can be
  // disabled separately. A content counts as new from when it was created or from when the folder
  // was added, whichever is later.
  if (source.type === PlaylistSourceType.Folder)
    return contentsIn(source, data).map((content) =>
      playing(content, source, { id: idOf(`${source.id} ${content.id}`), createdAt: latest(source, content) }),
    )
  // The properties of a single source are the item's own schedule. Those of a folder are not
  // copied to its items, which inherit them instead.
  const { id, content: local, createdAt, updatedAt, playoutProperties: playoutSchedule } = source
  if (local)
    return [{ id, ...local, contentId: id, source, zoneId: source.zoneId, createdAt, updatedAt, playoutSchedule }]
  const content = data.contents.find(source.contentId)
  // A source whose content is no longer in the library plays nothing, but it causes no error.
  return content ? [playing(content, source, { id, createdAt, playoutSchedule })] : []
}

/**
 * The details come last, so they add to or replace what is taken from the content and the source.
 */
const playing = (
  content: Content,
  source: PlaylistSource,
  details: Pick<Unplaced, 'id' | 'createdAt' | 'playoutSchedule'>,
): Unplaced => ({
  name: content.name,
  type: content.type.toLowerCase(),
  description: content.description,
  contentId: content.id,
  content,
  source,
  zoneId: source.zoneId,
  updatedAt: source.updatedAt,
  ...details,
})

/**
 * ISO times sort correctly as text, so the last one is the latest.
 */
const latest = (...records: { createdAt: string }[]) =>
  records
    .map(({ createdAt }) => createdAt)
    .toSorted()
    .at(-1) ?? ''

/**
 * Holds for a folder whose filter names no number of its own.
 */
const usualMost = 100
const largestFolder = 1000

function contentsIn({ folderId = '', includeSubFolder, filter = {} }: PlaylistSource, data: Data): Content[] {
  const folders = includeSubFolder ? withFoldersBelow([folderId], data) : new Set([folderId])
  // Sorting comes before cutting, so the newest stay. Of 250 fitting contents a filter without
  // maxItems keeps 100, and one that asks for 5000 still gets no more than 1000.
  return data.contents
    .all()
    .filter((content) => content.folderId && folders.has(content.folderId) && fits(content, filter))
    .toSorted((one, two) => two.createdAt.localeCompare(one.createdAt))
    .slice(0, Math.min(filter.maxItems ?? usualMost, largestFolder))
}

function fits(content: Content, { contentType, orientation, dateRange, tags = [] }: Partial<FileFilter>): boolean {
  // A content without measurements counts as landscape, 3 by 2.
  const { width = 3, height = 2 } = content
  // Every condition that is set has to hold, but of several tags one is enough. A square counts as
  // landscape.
  return (
    (!contentType || contentType.toLowerCase() === content.type.toLowerCase()) &&
    (!orientation || (orientation === 1 ? width >= height : width < height)) &&
    (tags.length === 0 || tags.some((tag) => content.tags.includes(tag))) &&
    isWithin(content.createdAt, dateRange)
  )
}

/** "7d" is today and the six days before; "2d" is yesterday. Otherwise two days, such as "01032025:31032025". */
function isWithin(date: string, range: string | null | undefined): boolean {
  if (!range) return true
  // Days count from midnight in the local time of the server.
  const day = (offset: number) => new Date(new Date().setHours(0, 0, 0, 0) + offset * 86_400_000)
  // Any other form gives NaN, which is falsy, so the checks below go on.
  const since = Number(/^(1|7|30)d$/i.exec(range)?.[1])
  const moment = new Date(date)
  if (since) return moment >= day(1 - since)
  if (range.toLowerCase() === '2d') return moment >= day(-1) && moment < day(0)
  // Day, month and year stand in places 0 to 1, 2 to 3 and from 4 on. Months count from 0 in Date,
  // so 03 becomes 2.
  const [start, end] = range
    .split(':')
    .map((text) => new Date(Number(text.slice(4)), Number(text.slice(2, 4)) - 1, Number(text.slice(0, 2))))
  // A day is added to the end so that the last day counts in full. A range without a second part
  // lets everything through.
  return !start || !end || (moment >= start && moment.getTime() < end.getTime() + 86_400_000)
}

/** A playlist plays the posts of its channel, too. */
const postsIn = ({ id: channelId }: Channel, data: Data): Unplaced[] =>
  data.posts
    .all()
    .filter((post) => post.feedIds.includes(channelId) && isOut(post))
    .map(({ id, title: name, caption: description, attachments, contentId, postType, publishedAt, updatedAt }) => {
      // The post's own content comes first, then its first attachment. Without either, the post is
      // shown as a card under its own id.
      const cover = data.contents.find(contentId ?? attachments[0]?.contentId)
      const type = cover?.type.toLowerCase() ?? 'card'
      // A post has no zone, so it plays in the default one. Its time of publication serves as
      // createdAt and gives its place when sorting by age.
      return {
        id,
        name,
        type,
        description,
        contentId: cover?.id ?? id,
        content: cover,
        postType,
        createdAt: publishedAt,
        updatedAt,
      }
    })

/** With what has been settled for the item, and what somebody wants of it. */
function withSettings(item: Unplaced, waiting: StoredChange[], data: Data): Unplaced & { isRemoved?: boolean } {
  const { disabled, playoutSchedule, isRemoved } = data.playlistItems.find(item.id) ?? {}
  // If several waiting requests name the same field, the one later in the table wins.
  const changes: ItemChanges = Object.assign(
    {},
    ...waiting.filter(({ targetId }) => targetId === item.id).map((change) => change.changes),
  )
  // A pending wish goes before what is settled, and that before what the source says. With 10
  // seconds settled and 15 requested, a list with pending changes shows 15, the one without shows
  // 10. A schedule is replaced as a whole.
  return {
    ...item,
    name: changes.name ?? item.name,
    description: changes.contentDescription ?? item.description,
    disabled: changes.disabled ?? disabled ?? false,
    playoutSchedule: changes.playoutSchedule ?? playoutSchedule ?? item.playoutSchedule,
    isRemoved,
  }
}

/**
 * Numbers are compared by value, so "Tram 4" comes before "Tram 12", and capitals and accents make
 * no difference.
 */
const byName = new Intl.Collator('en', { numeric: true, sensitivity: 'base' })

function inOrder<Item extends Unplaced>(items: Item[], sorting: PlaylistSorting, order: string[] = []): Item[] {
  if (sorting === Sorting.Name) return items.toSorted((one, two) => byName.compare(one.name, two.name))
  // What came with one folder is as old as the contents themselves.
  const oldest = items.toSorted(
    (one, two) =>
      one.createdAt.localeCompare(two.createdAt) ||
      (one.content?.createdAt ?? '').localeCompare(two.content?.createdAt ?? ''),
  )
  if (sorting !== Sorting.Custom) return sorting === Sorting.Newest ? oldest.toReversed() : oldest
  // Places are looked up by id. With the order b, a and the items a, b, c the result is b, a, c,
  // and ids that no longer play have no effect.
  const places = new Map(order.map((id, index) => [id, index]))
  // What is new stands at the end.
  const placeOf = ({ id }: Item) => places.get(id) ?? order.length
  // The sort is stable, so several new items stand at the end from oldest to newest.
  return oldest.toSorted((one, two) => placeOf(one) - placeOf(two))
}

/** Moves some items to their new places, counted from 1. The others move along, and behind the end is the end. */
export function placeAt<Item extends { id: string }>(items: Item[], moves: { id: string; position: number }[]): Item[] {
  if (moves.length === 0) return items
  const isMoved = ({ id }: Item) => moves.some((move) => move.id === id)
  // The moved items are taken out first, so the positions refer to the finished list.
  const placed = items.filter((item) => !isMoved(item))
  // The smallest position goes first, so a later insertion cannot push an earlier one away. In a,
  // b, c, d with d to 1 and a to 3, b and c remain, then come d, b, c and finally d, b, a, c.
  for (const { id, position } of moves.toSorted((one, two) => one.position - two.position)) {
    const item = items.find((one) => one.id === id)
    // An id that is not in the list is passed over. Positions below 1 mean the front.
    if (item) placed.splice(Math.max(position - 1, 0), 0, item)
  }
  return placed
}

function newestOf<Item extends Unplaced>(items: Item[], most: number | undefined): Item[] {
  if (!most || items.length <= most) return items
  // Age decides which items stay, but they are returned in the order they came in.
  const newest = items.toSorted((one, two) => two.createdAt.localeCompare(one.createdAt)).slice(0, most)
  return items.filter((item) => newest.includes(item))
}

/** What an item follows where it says nothing itself. */
export const inheritedBy = ({ source, zoneId }: PlayedItem, channel: Channel) =>
  combine([
    source?.type === PlaylistSourceType.Folder ? source.playoutProperties : undefined,
    channel.deviceTemplate?.zones.find((zone) => zone.zoneId === zoneId)?.settings?.defaultPlayoutProperties,
    channel.playlist?.defaultPlayout,
  ])

/** Seconds on the screen. */
export function durationOf(item: PlayedItem, channel: Channel): number {
  const { nativeDuration } = item.content ?? {}
  // A duration of the item's own wins, then the length of the content, given in milliseconds, and
  // only then what it inherits. A film of 15,000 therefore runs 15 seconds even if its folder says
  // 6. A value of 0 passes on to the next.
  return (
    item.playoutSchedule?.duration ||
    (nativeDuration ? nativeDuration / 1000 : 0) ||
    (inheritedBy(item, channel).duration ?? 0)
  )
}

export function showItem(item: PlayedItem, channel: Channel, { data, origin }: Pick<Call, 'data' | 'origin'>) {
  const { id, name, type, content, source, position, disabled, zoneId, postType } = item
  // The change sets are listed whatever their status, so a declined one can be shown and
  // dismissed. Own and inherited playout stay separate, which lets a client tell what was set on
  // the item itself.
  const shown: ServerPlaylistItem = {
    id,
    name,
    type,
    contentId: item.contentId,
    contentTags: content?.tags ?? [],
    sourceId: source?.id ?? '',
    sourceType: source?.type ?? PlaylistSourceType.Content,
    // This service knows itself by another name.
    contentURL: content
      ? addressOf(content, { origin }).replace(`${origin}/`, 'http://localhost/')
      : `${origin}/app/pwa/texts/${id}`,
    size: content?.size,
    position,
    disabled,
    createdAt: item.createdAt,
    updatedAt: item.updatedAt,
    publishingMessages: messagesOf(id, data),
    contentUpdatedAt: content?.updatedAt,
    contentDuration: content?.nativeDuration,
    contentDescription: item.description,
    changeSets: data.changeSets
      .all()
      .filter(({ targetId }) => targetId === id)
      .toSorted(firstToAnswer)
      .map((change) => showChange(change, data)),
    playoutSchedule: withPresentRules(item.playoutSchedule, data) ?? undefined,
    inheritedPlayoutProperties: withPresentRules(inheritedBy(item, channel), data),
    contentMetadata: postType
      ? [
          { key: 'PostType', value: postType },
          { key: 'PostId', value: id },
        ]
      : (content?.metadata ?? []),
    zoneId,
  }
  return shown
}

/** What still waits comes first, then what was decided last. */
export const firstToAnswer = (one: StoredChange, two: StoredChange): number =>
  Number(two.status === ChangeSetStatus.Pending) - Number(one.status === ChangeSetStatus.Pending) ||
  two.updatedAt.localeCompare(one.updatedAt)
