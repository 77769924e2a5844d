import type { PlaylistItem } from '~/data/playlists/playlist'
import { playlistMapper } from '~/data/playlists/playlist-mapper'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendForResult, sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { Channel } from './channel'
import { announcing } from './channel-events'

const { ChannelDelete, ChannelUpdate } = ConsoleEventEnums.Channels

/** Channels that are shared with the world, and those that others share with us. */
export const publicChannelService = {
  /** The public page of the channel is this key below `getSharedPublicChannelLinkBaseUrl`. */
  enablePublicChannelLink: ({ id }: Pick<Channel, 'id'>): Task<{ key?: string }> =>
    sendHttpRequest<{ key?: string }>({ url: address`${base()}/${id}/link`, method: 'POST' }).map(
      announcing(ChannelUpdate, id),
    ),
  disablePublicChannelLink: ({ id }: Pick<Channel, 'id'>, key: string | undefined): Task<unknown> =>
    sendForResult({ url: address`${base()}/${id}/link?key=${key ?? ''}`, method: 'DELETE' }).map(
      announcing(ChannelUpdate, id),
    ),

  /** What a subscribed playlist plays. */
  getPlaylistItems: (id: string, criteria?: Criteria): Task<ListPage<PlaylistItem>> =>
    readPage(address`${base()}/${id}/items`, criteria, playlistMapper.mapPlaylistItem),

  /** Answers true once the channel is gone from here. It stays with those who share it. */
  deleteSubscribedChannel: (id: string): Task<unknown> =>
    sendForResult({ url: address`${base()}/${id}/subscription`, method: 'DELETE' }).map((result) =>
      result === true ? announcing(ChannelDelete, id)(result) : result,
    ),
}

const base = configurationService.getPublicChannelUrl
