import { ifFilled } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { NewPlaylistSource, Playlist } from './playlist'

/** Playlist channels, with what only they have. */
export const playlistService = {
  getPlaylistChannel: (channelId: string): Task<Playlist | null> =>
    sendHttpRequest<Playlist>({ url: address`${base()}/${channelId}` }).map(ifFilled((playlist) => playlist)),

  createPlaylistSources: (channelId: string, sources: readonly NewPlaylistSource[]): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/${channelId}/sources`, method: 'POST', data: sources }),
}

const base = configurationService.getChannelPlaylistBaseUrl
