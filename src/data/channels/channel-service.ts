import { playlistService } from '~/data/playlists/playlist-service'
import type { PublishTarget } from '~/data/publishing/publish-to'
import type { Permission } from '~/data/users/permission'
import type { Change } from '~/platform/changes'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { ifFilled } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { createOnce, deleteOnce } from '~/platform/requests/lost-answers'
import { sendForResult, sendHttpRequest } from '~/platform/requests/request-service'
import { createTask, type Task } from '~/platform/requests/task'
import type { Channel, ServerChannel } from './channel'
import { announcing, announcingNew } from './channel-events'
import { channelImportService } from './channel-import-service'
import type { ChannelManifest } from './channel-import'
import { readChannelType } from './labels'
import { liveChannelService } from './live-channel-service'
import { readNewest } from './new-channels'
import { razMapper } from './raz-mapper'
import { readPermissions, readTargets, repeatPermissionChange, repeatTargetChange } from './reach-and-rights'
import { signsChannelService } from './signs-channel-service'

const { Live, Playlist, Sign } = RAZEnums.ChannelType
const { ChannelCreate, ChannelDelete, ChannelUpdate } = ConsoleEventEnums.Channels

export const channelService = {
  /** Topics and communities are channels too, but come only to those who filter by "type". */
  getChannels(criteria?: Criteria): Task<ListPage<Channel>> {
    const type = criteriaHelper.getFilter(criteria, 'type') ? undefined : [Live, Playlist, Sign].join(',')
    return readPage(address`${base()}`, criteriaHelper.withFilters(criteria, { type }), razMapper.mapChannel)
  },
  getChannel: (channelId: string): Task<Channel | null> =>
    sendHttpRequest<ServerChannel>({ url: address`${base()}/${channelId}` }).map(ifFilled(razMapper.mapChannel)),

  /** Those that somebody, or the members of a group, may change. */
  getUserChannels: (userId: string, criteria?: Criteria): Task<ListPage<Channel>> =>
    readPage(address`${base()}/users/${userId}/channels`, criteria, razMapper.mapChannel),
  getUserGroupChannels: (userGroupId: string, criteria?: Criteria): Task<ListPage<Channel>> =>
    readPage(address`${base()}/usergroups/${userGroupId}/channels`, criteria, razMapper.mapChannel),

  /** Also those that the channel inherits, which are `readOnly`. */
  getChannelPermissions: (channelId: string, criteria?: Criteria): Task<ListPage<Permission>> =>
    readPermissions(address`${base()}/${channelId}/permissions`, criteria),
  /** What others have changed since the list was read stays. Inherited permissions are left alone. */
  updateChannelPermissions: (channelId: string, change: Change<readonly Permission[]>): Task<unknown> =>
    channelService
      .getChannelPermissions(channelId)
      .map(({ items }) =>
        sendForResult({
          url: address`${base()}/${channelId}/permissions`,
          method: 'PUT',
          data: repeatPermissionChange(items, change),
        }),
      )
      .map(announcing(ChannelUpdate, channelId)),

  getChannelPublish: (channelId: string): Task<ListPage<PublishTarget>> =>
    readTargets(address`${base()}/${channelId}/publishto`),
  /** What others have changed since the targets were read stays. */
  updateChannelPublish: (
    channelId: string,
    { publishingRule, ...change }: Change<readonly PublishTarget[]> & { publishingRule?: number },
  ): Task<unknown> =>
    channelService
      .getChannelPublish(channelId)
      .map((targets) =>
        sendForResult({
          url: address`${base()}/${channelId}/publishto`,
          method: 'PUT',
          data: { publishTo: repeatTargetChange(targets, change), publishingRule },
        }),
      )
      .map(announcing(ChannelUpdate, channelId)),

  /** Its picture and its colour, and nothing else of it. */
  updateChannelLook({ id, type }: Pick<Channel, 'id' | 'type'>, look: ChannelLook): Task<unknown> {
    const kind = readChannelType(type)
    if (kind === Live) return liveChannelService.updateLiveChannel(id, look)
    return kind === Sign
      ? signsChannelService.updateSignsChannel(id, look)
      : playlistService.updateChannel({ id, ...look })
  },

  updateChannelNetwork: (channelId: string, networkId: string): Task<unknown> =>
    sendForResult({ url: address`${base()}`, method: 'PUT', data: [{ channelId, networkId }] }).map(
      announcing(ChannelUpdate, channelId),
    ),

  /** Null when the server made none. Topics and communities can't be copied, deleted or exported. */
  copyChannel: (id: string, type: string): Task<NamedChannel | null> =>
    copyOnce({ id, type }).map(announcingNew(ChannelCreate)),
  /** True when the channel is gone: anything else is a failure, and rejects. */
  deleteChannel: (id: string, type: string): Task<true> =>
    deleteOnce(withClientOf(type, (client) => client.deleteChannel(id)).map(mustBeTrue), () =>
      channelService.getChannel(id),
    ).map(announcing(ChannelDelete, id)),
  exportChannel: (id: string, type: string): Task<ChannelManifest> =>
    withClientOf(type, () => channelImportService.createChannelManifest({ channels: [{ id, type }] })),
}

type ChannelLook = Pick<Channel, 'iconColor' | 'customThumbnailResourceId' | 'thumbnailURL'>
type NamedChannel = Pick<Channel, 'id' | 'name'>

/** What the clients of all types have in common. */
interface TypeClient {
  copyChannel(id: string): Task<NamedChannel | null>
  deleteChannel(id: string): Task<unknown>
}

const clients: Readonly<Record<string, TypeClient>> = {
  [Playlist]: playlistService,
  [Live]: liveChannelService,
  [Sign]: signsChannelService,
}

function withClientOf<Result>(type: string, ask: (client: TypeClient) => Task<Result>): Task<Result> {
  const client = clients[readChannelType(type)]
  return client ? ask(client) : createTask(({ reject }) => reject(undefined))
}

/** The server decides what a copy is called. */
const copyOnce = createOnce<Pick<Channel, 'id'> & { type: string }, NamedChannel | null>(
  ({ id, type }) => withClientOf(type, (client) => client.copyChannel(id)),
  async ({ id, type }, isNew) => {
    const { name = '' } = (await channelService.getChannel(id)) ?? {}
    const newest = await readNewest(readChannelType(type))
    return newest.find((channel) => channel.id !== id && channel.name.includes(name) && isNew(channel))
  },
)

/** Servers also refuse by answering "false". */
export function mustBeTrue(result: unknown): true {
  if (result !== true) throw new Error('The server has not done it.')
  return true
}

const base = configurationService.getChannelDirectoryBaseUrl
