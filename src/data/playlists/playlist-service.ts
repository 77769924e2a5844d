import type { Channel, ServerChannel } from '~/data/channels/channel'
import { announcing } from '~/data/channels/channel-events'
import { channelApprovalMapper, type ChannelApprovalSettings } from '~/data/channels/channel-approval-mapper'
import { creatingChannels } from '~/data/channels/new-channels'
import { razMapper } from '~/data/channels/raz-mapper'
import { byField, byItem, type Change, repeatChange } from '~/platform/changes'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { ifFilled } from '~/platform/records'
import { address, withQuery } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { mapItems, readPage, type ListPage } from '~/platform/requests/list-page'
import { deleteOnce, unlessDone } from '~/platform/requests/lost-answers'
import { sendChange, sendForResult, sendHttpRequest, sendOnce } from '~/platform/requests/request-service'
import { serviceUtils } from '~/platform/requests/service-utils'
import { allTasks, type Task } from '~/platform/requests/task'
import type { DeviceTemplate, ZoneSettings } from './device-template'
import type {
  ChangeSetDecision,
  FileFilter,
  NewPlaylistSource,
  Playlist,
  PlaylistItem,
  PlaylistItemUpdate,
  PlaylistPendingPost,
  PlaylistSource,
  ServerPlaylistItem,
  ServerPlaylistSource,
} from './playlist'
import { playlistMapper, type ServerPlaylist } from './playlist-mapper'
import { getDefaultPlayout } from './playout'
import type { PlayoutProperty } from './playout-property'
import { tagRuleClient } from './tag-rule-client'
import { templateClient } from './template-client'
import { repeatPlayoutChange } from './write-playout'

/** What a new playlist channel begins with. */
export interface NewPlaylistChannel extends Partial<
  Pick<Channel, 'networkId' | 'thumbnailURL' | 'customThumbnailResourceId' | 'iconColor' | 'caption'>
> {
  name: string
  accountId?: string
  theme?: string
  /** Only for another than the usual template. */
  templateId?: string
  customThumbnailWorkspaceUrl?: string
  sources?: NewPlaylistSource[]
}

/** What people change of a playlist channel, and what becomes of its zones if its template is another one. */
export interface PlaylistChannelChanges
  extends
    Partial<Omit<Playlist, 'id' | 'deviceTemplate'>>,
    Partial<Pick<Channel, 'networkId' | 'iconColor' | 'customThumbnailResourceId' | 'thumbnailURL'>> {
  id: string
  channelGroups?: Change<readonly Channel['channelGroups'][number][]>
  deviceTemplate?: Partial<DeviceTemplate> | null
  deviceTemplateAction?: ValueOf<typeof RAZEnums.DeviceTemplateAction>
}

/** Whether a change waits for somebody's yes, or holds already. */
interface Outcome {
  approvalRequired?: boolean
}

const { ChannelUpdate } = ConsoleEventEnums.Channels
const { Playlist } = RAZEnums.ChannelType

/**
 * Playlist channels, with what only they have. Copies and deletions are announced by `channelService`: call those there.
 * Whatever takes a `Change` reads again first, so that what others have changed meanwhile stays.
 */
export const playlistService = {
  ...templateClient,
  ...tagRuleClient,

  createChannel: creatingChannels(Playlist, (channel: NewPlaylistChannel) =>
    sendChange<ServerChannel>({
      url: address`${base()}`,
      method: 'POST',
      data: { ...channel, type: Playlist, sources: channel.sources ?? [] },
    }).map(ifFilled(razMapper.mapChannel)),
  ),
  getPlaylistChannel: (channelId: string): Task<Playlist | null> =>
    sendHttpRequest<ServerPlaylist>({ url: address`${base()}/${channelId}` }).map(ifFilled(playlistMapper.mapPlaylist)),
  /** The server may drop what it doesn't get, so the rest of the channel goes along as it is now. */
  updateChannel: ({ id, channelGroups, ...changes }: PlaylistChannelChanges): Task<unknown> =>
    allTasks([
      sendHttpRequest<ServerChannel>({ url: address`${configurationService.getChannelDirectoryBaseUrl()}/${id}` }),
      sendHttpRequest<ServerPlaylist>({ url: address`${base()}/${id}` }),
    ])
      .map(([channel, { theme, backgroundColor, defaultPlayout }]) =>
        sendForResult({
          url: address`${base()}/${id}`,
          method: 'PUT',
          data: {
            ...channel,
            theme: findTheme(theme, channel),
            backgroundColor,
            defaultPlayout,
            deviceTemplateAction: RAZEnums.DeviceTemplateAction.None,
            ...changes,
            ...(channelGroups && {
              channelGroups: repeatChange(
                channel.channelGroups ?? [],
                channelGroups,
                byItem((group) => group.id),
              ),
            }),
          },
        }),
      )
      .map(announcing(ChannelUpdate, id)),
  /** @deprecated Use `updateChannel`: this overwrites what others have changed. Answers the record as the server has it now. */
  updatePlaylistChannel: (playlist: Playlist): Task<Playlist | null> =>
    sendChange<ServerPlaylist>({ url: address`${base()}/${playlist.id}`, method: 'PUT', data: playlist })
      .map(ifFilled(playlistMapper.mapPlaylist))
      .map(announcing(ChannelUpdate, playlist.id)),
  patchChannel: (channelId: string, changes: Partial<Playlist>): Task<Playlist | null> =>
    sendChange<ServerPlaylist>({ url: address`${base()}/${channelId}`, method: 'PATCH', data: changes })
      .map(ifFilled(playlistMapper.mapPlaylist))
      .map(announcing(ChannelUpdate, channelId)),
  updatePlaylistChannelSorting: ({ id, sorting }: Pick<Playlist, 'id' | 'sorting'>): Task<unknown> =>
    sendForResult({
      url: address`${base()}/${id}/sorting`,
      method: 'PUT',
      // Texts go out as they are, and this one is to be JSON.
      data: JSON.stringify(sorting),
      headers: { 'Content-Type': 'application/json' },
    }),
  deleteChannel: (channelId: string): Task<unknown> =>
    sendForResult({ url: address`${base()}/${channelId}`, method: 'DELETE' }),
  /** Answers the copy, or null when there is none. */
  copyChannel: (channelId: string): Task<Playlist | null> =>
    sendForResult<ServerPlaylist[] | undefined>({ url: address`${base()}/${channelId}/copy`, method: 'POST' }).map(
      (copies) => mapItems(copies, playlistMapper.mapPlaylist)[0] ?? null,
    ),
  updateDefaultPlayoutProperty: (channelId: string, change: Change<PlayoutProperty | undefined>): Task<unknown> =>
    playlistService.getPlaylistChannel(channelId).map((current) =>
      sendForResult({
        url: address`${base()}/${channelId}/defaultplayout`,
        method: 'PUT',
        // A length below 0 would still say that nobody has chosen anything.
        data: repeatPlayoutChange(getDefaultPlayout(current), change),
      }),
    ),
  updatePlaylistZoneSetting: (channelId: string, zoneId: string, settings: Partial<ZoneSettings>): Task<unknown> =>
    sendOnce({ url: address`${base()}/${channelId}/zones/${zoneId}/settings`, method: 'PATCH', data: settings }),

  /** What was added to the playlist; filter by "type", "pending" and "zoneIds". */
  getPlaylistSources: (channelId: string, criteria?: Criteria): Task<ListPage<PlaylistSource>> =>
    readPage(address`${base()}/${channelId}/sources`, criteria, playlistMapper.mapSource),
  getPlaylistSource: (channelId: string, sourceId: string): Task<PlaylistSource | null> =>
    sendHttpRequest<ServerPlaylistSource>({ url: address`${base()}/${channelId}/sources/${sourceId}` }).map(
      ifFilled(playlistMapper.mapSource),
    ),
  createPlaylistSources: (channelId: string, sources: readonly NewPlaylistSource[]): Task<unknown> =>
    sendChange({ url: address`${base()}/${channelId}/sources`, method: 'POST', data: sources }),
  /** Which contents of a folder come in, and how they play. */
  updatePlaylistSource: (channelId: string, sourceId: string, change: Change<PlaylistSource>): Task<unknown> =>
    playlistService.getPlaylistSource(channelId, sourceId).map((current) => {
      const source = repeatChange(current ?? change.before, change, byField({ filters: byField() }))
      const [now, before, after] = [current, change.before, change.after].map((one) => one?.playoutProperties)
      return sendChange({
        url: address`${base()}/${channelId}/sources/${sourceId}`,
        method: 'PUT',
        data: {
          ...source,
          ...(source.filters && { filters: [source.filters] }),
          ...((now ?? after) && { playoutProperties: repeatPlayoutChange(now, { before, after }) }),
        },
      })
    }),
  updatePlaylistFolderFilters: (channelId: string, sourceId: string, filters: FileFilter): Task<FileFilter | null> =>
    sendChange<FileFilter>({
      url: address`${base()}/${channelId}/sources/${sourceId}/filter`,
      method: 'PUT',
      data: filters,
    }).map(ifFilled(playlistMapper.mapFileFilter)),
  deletePlaylistSource: (channelId: string, sourceId: string): Task<true> =>
    deleteOnce(sendForResult({ url: address`${base()}/${channelId}/sources/${sourceId}`, method: 'DELETE' }), () =>
      playlistService.getPlaylistSource(channelId, sourceId),
    ),

  /** What people edit; with `includePending`, as it will be once every waiting change has its yes. */
  getPlaylistItems: (channelId: string, includePending?: boolean, criteria?: Criteria): Task<ListPage<PlaylistItem>> =>
    readPage(
      withQuery(address`${base()}/${channelId}/items`, includePending ? 'includepending=true' : ''),
      criteria,
      mapItem,
    ),
  /** As it will be once every waiting change has its yes. */
  getAllPlaylistItems: (channelId: string): Task<PlaylistItem[]> =>
    serviceUtils
      .getAllItemsPagedParallel(playlistService.getPlaylistItems, channelId, true, { maxResults: 100 })
      .map(({ items }) => items),
  /** What plays now or later, without changes that still wait. */
  getPlaylistPreview: (channelId: string, criteria?: Criteria): Task<ListPage<PlaylistItem>> =>
    readPage(address`${base()}/${channelId}/preview/items`, criteria, mapItem),
  /** What plays at this moment. */
  getPlaylistActiveItems: (channelId: string, criteria?: Criteria): Task<ListPage<PlaylistItem>> =>
    readPage(address`${base()}/${channelId}/activeitems`, criteria, (entry: ActiveEntry) =>
      mapItem(entry.playlistItems?.[0] ?? entry),
    ),
  getPlaylistItemCount: (channelId: string): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/${channelId}/items/size` }),
  getPlaylistPendingPosts: (channelId: string, criteria?: Criteria): Task<ListPage<PlaylistPendingPost>> =>
    readPage<PlaylistPendingPost>(address`${base()}/${channelId}/pendingposts`, criteria),
  updatePlaylistItems: (channelId: string, items: readonly PlaylistItemUpdate[]): Task<Outcome | undefined> =>
    sendForResult({ url: address`${base()}/${channelId}/items`, method: 'PUT', data: items }),
  /** How one item plays. */
  updateItemPlayout: (channelId: string, id: string, change: Change<PlayoutProperty>): Task<Outcome | undefined> =>
    // No request answers a single item.
    playlistService.getAllPlaylistItems(channelId).map((items) => {
      const current = items.find((item) => item.id === id)?.playoutSchedule
      return playlistService.updatePlaylistItems(channelId, [
        { id, playoutSchedule: repeatPlayoutChange(current, change) },
      ])
    }),
  deletePlaylistItem: (channelId: string, itemId: string): Task<Outcome | undefined> =>
    unlessDone(
      sendForResult<Outcome | undefined>({ url: address`${base()}/${channelId}/items/${itemId}`, method: 'DELETE' }),
      async () => ((await findLeft([{ id: itemId }], channelId)).length > 0 ? undefined : {}),
    ),
  /** What a colleague has removed first doesn't keep the rest from going. */
  deletePlaylistItems: (channelId: string, items: readonly Pick<PlaylistItem, 'id'>[]): Task<Outcome | undefined> =>
    unlessDone(
      sendForResult<Outcome | undefined>({
        url: address`${base()}/${channelId}/items/delete`,
        method: 'POST',
        data: items,
      }),
      async () => {
        const left = await findLeft(items, channelId)
        if (left.length === 0) return {}
        return left.length < items.length ? playlistService.deletePlaylistItems(channelId, left) : undefined
      },
    ),

  getChannelApprovalSettings: (channelId: string): Task<ChannelApprovalSettings | null> =>
    sendHttpRequest<object>({ url: address`${base()}/${channelId}/approval` }).map(
      channelApprovalMapper.mapApprovalSettings,
    ),
  updateChannelApprovalSettings: (channelId: string, change: Change<ChannelApprovalSettings>): Task<unknown> =>
    playlistService
      .getChannelApprovalSettings(channelId)
      .map((current) =>
        sendForResult({
          url: address`${base()}/${channelId}/approval`,
          method: 'PUT',
          data: channelApprovalMapper.unmapApprovalSettings(
            repeatChange(current ?? change.before, change, byField({ operations: byItem(String) })),
          ),
        }),
      )
      .map(announcing(ChannelUpdate, channelId)),
  /** An approver's yes or no. Refused with 409 when somebody has decided already. */
  updatePlaylistItemApproval: (channelId: string, itemId: string, decision: ChangeSetDecision): Task<unknown> =>
    sendChange({
      url: address`${base()}/${channelId}/items/${itemId}/changesets`,
      method: 'PUT',
      data: decision,
    }),
  /** An editor takes back what they asked for. */
  undoPlaylistItemApproval: (channelId: string, itemId: string): Task<unknown> =>
    sendForResult({ url: address`${base()}/${channelId}/items/${itemId}/changesets`, method: 'DELETE' }),
  updatePlaylistSourceApproval: (channelId: string, sourceId: string, decision: ChangeSetDecision): Task<unknown> =>
    sendChange({
      url: address`${base()}/${channelId}/sources/${sourceId}/changesets`,
      method: 'PUT',
      data: decision,
    }),
  undoPlaylistSourceApproval: (channelId: string, sourceId: string): Task<unknown> =>
    sendChange({ url: address`${base()}/${channelId}/sources/${sourceId}/changesets`, method: 'DELETE' }),
  /** One decision for each change that waits, each with its `id`. */
  updateAllApprovals: (channelId: string, decisions: readonly ChangeSetDecision[]): Task<unknown> =>
    sendChange({ url: address`${base()}/${channelId}/changesets`, method: 'PUT', data: decisions }),
  /** Takes the answer to somebody's own request out of their sight. */
  dismissPlaylistItemApproval: (channelId: string, itemId: string): Task<unknown> =>
    sendChange({ url: address`${base()}/${channelId}/items/${itemId}/changesets/dismiss`, method: 'POST' }),
  dismissPlaylistSourceApproval: (channelId: string, sourceId: string, changeSetId: string): Task<unknown> =>
    sendChange({
      url: address`${base()}/${channelId}/sources/${sourceId}/changesets/dismiss`,
      method: 'POST',
      data: { id: changeSetId },
    }),
}

/** Some servers name it only in the channel's record, or among what they have worked out of it. */
function findTheme(ofPlaylist: string | undefined, { theme, metadata = [] }: ServerChannel): string {
  const worked = metadata.findLast(({ key }) => key.toLowerCase() === 'theme.employeeapp.mode')?.value
  return [ofPlaylist, theme, worked].find((one) => one && one !== 'Undefined') ?? RAZEnums.ThemeType.Feed
}

const findLeft = async (removed: readonly Pick<PlaylistItem, 'id'>[], channelId: string) => {
  const items = await playlistService.getAllPlaylistItems(channelId)
  return removed.filter(({ id }) => items.some((item) => item.id === id))
}

const base = configurationService.getChannelPlaylistBaseUrl

const mapItem = (sent: ServerPlaylistItem) => playlistMapper.mapPlaylistItem(sent)

/** Some entries hold the item that plays instead of being one. */
type ActiveEntry = ServerPlaylistItem & { playlistItems?: ServerPlaylistItem[] }
