import type { PublishTarget } from '~/data/publishing/publish-to'
import type { Permission } from '~/data/users/permission'
import { byField, type Change, repeatChange } from '~/platform/changes'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { ifFilled } from '~/platform/records'
import { address, withQuery } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { createOnce, deleteOnce } from '~/platform/requests/lost-answers'
import { sendForResult, sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { sessionService } from '~/platform/session/session-service'
import type { ChannelGroup, NewChannelGroup, ServerChannelGroup } from './channel'
import { announceChange, announceTogether, announcing, announcingNew } from './channel-events'
import { channelImportService } from './channel-import-service'
import { mustBeTrue } from './channel-service'
import { razMapper } from './raz-mapper'
import { readPermissions, readTargets, repeatPermissionChange, repeatTargetChange } from './reach-and-rights'

const { ChannelGroupCreate, ChannelGroupDelete, ChannelGroupUpdate, ChannelUpdate } = ConsoleEventEnums.Channels

/** Channels that are published, permitted and exported together. */
export const channelGroupService = {
  /** Those of the current location, unless the criteria filter by "networkid", in any case. */
  getChannelGroups(criteria?: Criteria): Task<ListPage<ChannelGroup>> {
    const isPlaced = criteria?.filters?.some(({ key }) => key.toLowerCase() === 'networkid')
    const networkid = isPlaced ? undefined : sessionService.getUserSession().currentNetworkId
    return readPage(
      address`${base()}/groups`,
      criteriaHelper.withFilters(criteria, { networkid }),
      razMapper.mapChannelGroup,
    )
  },
  getChannelGroup: (channelGroupId: string): Task<ChannelGroup | null> =>
    sendHttpRequest<ServerChannelGroup>({ url: address`${base()}/groups/${channelGroupId}` }).map(
      ifFilled(razMapper.mapChannelGroup),
    ),

  createChannelGroup: (group: NewChannelGroup): Task<ChannelGroup | null> =>
    createGroupOnce(group).map(announcingNew(ChannelGroupCreate)),
  /** What others have changed since the group was read stays. Its channels, targets and permissions are saved below. */
  updateChannelGroup: (id: string, change: Change<Partial<NewChannelGroup>>): Task<ChannelGroup | null> =>
    sendHttpRequest<ServerChannelGroup>({ url: address`${base()}/groups/${id}` })
      .map((current) =>
        sendHttpRequest<ServerChannelGroup>({
          url: address`${base()}/groups/${id}`,
          method: 'PUT',
          data: repeatChange<Partial<NewChannelGroup>>(current, change, byField()),
        }),
      )
      .map(ifFilled(razMapper.mapChannelGroup))
      .map(announcing(ChannelGroupUpdate, id)),
  /** Rejects when the server hasn't done it. */
  deleteChannelGroup: (channelGroupId: string): Task<true> =>
    deleteOnce(
      sendForResult({ url: address`${base()}/groups/${channelGroupId}`, method: 'DELETE' }).map(mustBeTrue),
      () => channelGroupService.getChannelGroup(channelGroupId),
    ).map(announcing(ChannelGroupDelete, channelGroupId)),
  /** Null when the server made none. */
  copyChannelGroup: (channelGroupId: string): Task<ChannelGroup | null> =>
    copyGroupOnce(channelGroupId).map(announcingNew(ChannelGroupCreate)),

  getPublishTo: (channelGroupId: string): Task<ListPage<PublishTarget>> =>
    readTargets(address`${base()}/groups/${channelGroupId}/publishto`),
  /** What others have changed since the targets were read stays. */
  updatePublishTo: (channelGroupId: string, change: Change<readonly PublishTarget[]>): Task<unknown> =>
    channelGroupService
      .getPublishTo(channelGroupId)
      .map((targets) =>
        sendForResult({
          url: address`${base()}/groups/${channelGroupId}/publishto`,
          method: 'PUT',
          data: repeatTargetChange(targets, change),
        }),
      )
      .map(announcing(ChannelGroupUpdate, channelGroupId)),

  /** Also those that the group inherits, which are `readOnly`. */
  getChannelGroupPermissions: (channelGroupId: string, criteria?: Criteria): Task<ListPage<Permission>> =>
    readPermissions(address`${base()}/groups/${channelGroupId}/permissions`, criteria),
  /** What others have changed since the list was read stays. Inherited permissions are left alone. */
  updatePermissions: (channelGroupId: string, change: Change<readonly Permission[]>): Task<unknown> =>
    channelGroupService
      .getChannelGroupPermissions(channelGroupId)
      .map(({ items }) =>
        sendForResult({
          url: address`${base()}/groups/${channelGroupId}/permissions`,
          method: 'PUT',
          data: repeatPermissionChange(items, change),
        }),
      )
      .map(announcing(ChannelGroupUpdate, channelGroupId)),

  assignChannelsToChannelGroup: (channelGroupId: string, channelIds: readonly string[]): Promise<true> =>
    changeMembers('PUT', channelGroupId, channelIds),
  removeChannelsFromChannelGroup: (channelGroupId: string, channelIds: readonly string[]): Promise<true> =>
    changeMembers('DELETE', channelGroupId, channelIds),

  /** Whether the name is taken. */
  isChannelGroupNameExist: (name: string): Task<boolean> =>
    sendHttpRequest<{ result?: boolean }>({
      url: withQuery(address`${base()}/groups/validate`, criteriaHelper.createQueryParamsURL({ name })),
    }).map(({ result: isFree }) => !isFree),

  /** Those that somebody, or the members of a group, may change. */
  getUserChannelGroups: (userId: string, criteria?: Criteria): Task<ListPage<ChannelGroup>> =>
    readPage(address`${base()}/users/${userId}/channelgroups`, criteria, razMapper.mapChannelGroup),
  getUserGroupChannelGroups: (userGroupId: string, criteria?: Criteria): Task<ListPage<ChannelGroup>> =>
    readPage(address`${base()}/usergroups/${userGroupId}/channelgroups`, criteria, razMapper.mapChannelGroup),

  exportChannelGroup: (channelGroupId: string): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/groups/${channelGroupId}/export`, method: 'POST' }),
  /** True once their manifest is there. */
  exportChannelGroups: (channelGroupIds: readonly string[]): Task<true> =>
    channelImportService
      .createChannelManifest({ channelGroups: channelGroupIds.map((id) => ({ id })) })
      .map((): true => true),
}

const createGroupOnce = createOnce(
  (group: NewChannelGroup) =>
    sendHttpRequest<ServerChannelGroup>({ url: address`${base()}/groups`, method: 'POST', data: group }).map(
      ifFilled(razMapper.mapChannelGroup),
    ),
  async ({ name, networkId }, isNew) =>
    (await readNewest(networkId)).find((group) => group.name === name && isNew(group)),
)

const copyGroupOnce = createOnce(
  (id: string) =>
    sendHttpRequest<ServerChannelGroup[]>({ url: address`${base()}/groups/${id}/copy`, method: 'POST' }).map((copies) =>
      Array.isArray(copies) && copies[0] ? razMapper.mapChannelGroup(copies[0]) : null,
    ),
  async (id, isNew) => {
    const original = await channelGroupService.getChannelGroup(id)
    const newest = await readNewest(original?.networkId)
    return newest.find((group) => group.id !== id && group.name.includes(original?.name ?? '') && isNew(group))
  },
)

const readNewest = async (networkid: string | undefined): Promise<ChannelGroup[]> =>
  (
    await channelGroupService.getChannelGroups(
      criteriaHelper.createCriteria({ maxResults: 50, sortBy: '-updatedAt', filters: { networkid } }),
    )
  ).items

/** Their ids stand in the address, which has room for so many. */
const mostAtOnce = 50

/** One part after the other, since all of them change the same list. */
async function changeMembers(
  method: 'PUT' | 'DELETE',
  channelGroupId: string,
  channelIds: readonly string[],
): Promise<true> {
  await announceTogether(async () => {
    for (let start = 0; start < channelIds.length; start += mostAtOnce) {
      const ids = channelIds.slice(start, start + mostAtOnce)
      // oxlint-disable-next-line no-await-in-loop -- that is the point
      await sendForResult({ url: address`${base()}/groups/${channelGroupId}/channels/${ids}`, method })
      ids.forEach((id) => announceChange(ChannelUpdate, id))
      announceChange(ChannelGroupUpdate, channelGroupId)
    }
  })
  return true
}

const base = configurationService.getChannelDirectoryBaseUrl
