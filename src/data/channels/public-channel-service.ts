import type { PlaylistItem } from '~/data/playlists/playlist'
import { playlistMapper } from '~/data/playlists/playlist-mapper'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { deleteOnce } from '~/platform/requests/lost-answers'
import { sendForResult, sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { Channel } from './channel'
import { announcing } from './channel-events'
import { channelService, mustBeTrue } from './channel-service'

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

  /** Rejects unless the channel is gone from here. It stays with those who share it. */
  deleteSubscribedChannel: (id: string): Task<true> =>
    deleteOnce(sendForResult({ url: address`${base()}/${id}/subscription`, method: 'DELETE' }).map(mustBeTrue), () =>
      channelService.getChannel(id),
    ).map(announcing(ChannelDelete, id)),
}

const base = configurationService.getPublicChannelUrl
