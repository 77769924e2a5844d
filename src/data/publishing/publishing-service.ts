import { announceChange } from '~/data/channels/channel-events'
import type { TagRule } from '~/data/playlists/playout-property'
import { byField, byItem, type Change, type Join, repeatChange } from '~/platform/changes'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { address, withQuery } from '~/platform/requests/address'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, searchPage, type ListPage } from '~/platform/requests/list-page'
import { deleteOnce, saveOnce } from '~/platform/requests/lost-answers'
import { sendChange, sendHttpRequest, sendOnce } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import { serviceUtils } from '~/platform/requests/service-utils'
import type { Task } from '~/platform/requests/task'
import { getOwnZoneName } from '~/platform/time/zones'
import type {
  AppPublishingConfiguration,
  AppPublishingTarget,
  AppPublishingTargetApp,
  AppPublishingTargetMessage,
  MAITarget,
  NewAppPublishingTarget,
  PostHistoryCommand,
  ServerAppPublishingTarget,
} from './app-publishing'
import type { EmailPublishingConfig, EmailRequest } from './email-publishing'
import { publishingMapper } from './publishing-mapper'
import type { PublishingSource, ServerPublishingSource } from './publishing-source'
import type { PublishingTarget } from './publishing-target'
import type { ServerWebPublishingStatus, WebPublishingConfig, WebPublishingStatus } from './web-publishing'

interface TargetSearch {
  start?: number
  limit?: number
  sortBy?: string
  /** Rules by the tags of displays. They hold all together. */
  rules?: readonly Pick<TagRule, 'operator' | 'values'>[]
  /** With the display itself. */
  includeSourceObject?: boolean
  targetTypes?: string[]
}

/** Which channels and channel groups reach whom, and which displays. */
export const publishingService = {
  /** What reaches one person, display or group. */
  getSources: (targetId: string, criteria?: Criteria): Task<ListPage<PublishingSource>> =>
    readPage(address`${base()}/targets/${targetId}/sources`, criteria, publishingMapper.mapSource),

  /** What is published at all; filter by "targettypes", such as "Device,Network". */
  getPublishedSources: (criteria?: Criteria): Task<ListPage<PublishingSource>> =>
    readPage(address`${base()}/sources`, criteria, publishingMapper.mapSource),

  /** One of them, by its id. With the filter "includesourceobject" it has its channel or channel group. */
  getSource: (sourceId: string, criteria?: Criteria): Task<PublishingSource> =>
    sendHttpRequest<ServerPublishingSource>({
      url: withQuery(address`${base()}/sources/${sourceId}`, criteriaHelper.constructCriteriaUrl(criteria)),
    }).map(publishingMapper.mapSource),

  /** Whoever and whatever can be reached; filter by "targettypes", such as "audience". */
  getTargets: (criteria?: Criteria): Task<ListPage<PublishingTarget>> =>
    readPage(address`${base()}/targets`, criteria, publishingMapper.mapTarget),
  /** Whom and what a channel or a group is published to, as it was chosen: also whole groups and places. */
  getSourceTargets: (sourceId: string, criteria?: Criteria): Task<ListPage<PublishingTarget>> =>
    readPage(address`${base()}/sources/${sourceId}/targets`, criteria, publishingMapper.mapTarget),
  /** The single devices that a channel or channel group reaches, through whatever they belong to. */
  getDevices: (sourceId: string, criteria?: Criteria): Task<ListPage<PublishingTarget>> =>
    readPage(address`${base()}/sources/${sourceId}/devices`, criteria, publishingMapper.mapTarget),
  /** What a channel reaches and tag rules let through; without a channel, whatever they let through. */
  searchTargets: (
    channelId: string | undefined,
    { start = 0, limit, sortBy, rules = [], includeSourceObject, targetTypes }: TargetSearch,
  ): Task<ListPage<PublishingTarget>> =>
    searchPage(
      address`${base()}/targets/search`,
      {
        limit,
        start,
        sort: sortBy,
        filters: [
          ...(channelId ? [{ filterType: 'PublishingSourceId', operator: 'Equal', values: [channelId] }] : []),
          ...rules.map(({ operator, values }) => ({ filterType: 'Tag', operator, values })),
        ],
        ...(includeSourceObject && { includeSourceObject }),
        ...(targetTypes && { targetTypes }),
      },
      publishingMapper.mapTarget,
    ),
  /** The people, in the same way. */
  getUsers: (sourceId: string, criteria?: Criteria): Task<ListPage<PublishingTarget>> =>
    readPage(address`${base()}/sources/${sourceId}/users`, criteria, publishingMapper.mapTarget),

  /** The chats that a channel posts to; filter by "channelid" and "zoneId". */
  getAppPublishingTargets: (criteria?: Criteria): Task<ListPage<AppPublishingTarget>> =>
    readPage(address`${chats()}/publishingtargets`, criteria, publishingMapper.mapAppPublishingTarget),
  addAppPublishingTarget: (target: NewAppPublishingTarget): Task<AppPublishingTarget> =>
    addChatOnce(target).map(tellingOf(target.channelId)),
  /** What others have changed since the configuration was read stays. */
  updateAppPublishingTargetConfig: (
    { id, channelId }: Pick<AppPublishingTarget, 'id' | 'channelId'>,
    change: Change<AppPublishingConfiguration>,
  ): Task<unknown> =>
    // No request answers a single chat.
    readChats(channelId).map((all) =>
      sendChange({
        url: address`${chats()}/publishingtargets/${id}/configuration`,
        method: 'PUT',
        data: repeatChange(all.find((one) => one.id === id)?.configuration ?? {}, change, configurationParts),
      }),
    ),
  deleteAppPublishingTarget: ({ id, channelId }: Pick<AppPublishingTarget, 'id' | 'channelId'>): Task<true> =>
    deleteOnce(sendChange({ url: address`${chats()}/publishingtargets/${id}`, method: 'DELETE' }), async () =>
      (await readChats(channelId)).some((chat) => chat.id === id),
    ).map(tellingOf(channelId)),
  /** The connected apps. */
  getAppPublishingTargetsApps: (criteria?: Criteria): Task<ListPage<AppPublishingTargetApp>> =>
    readPage(address`${chats()}/apps`, criteria, publishingMapper.mapAppPublishingTargetApp),
  /** The chats that an app offers. */
  getAppPublishingTargetsMAITargetsByApp: (appId: string, criteria?: Criteria): Task<ListPage<MAITarget>> =>
    readPage(
      address`${chats()}/apps/${appId}/targets`,
      // Fields that are searched as soon as they open ask for a blank.
      criteria && { ...criteria, keywords: criteria.keywords === ' ' ? undefined : criteria.keywords },
      publishingMapper.mapMAITarget,
    ),

  /** What chats were told of a channel; filter by "channelid", "includedeletedmessage", "contenttype" and "targetid". */
  getPostHistory: (criteria?: Criteria): Task<ListPage<AppPublishingTargetMessage>> =>
    readPage(address`${chats()}/publishingmessages`, criteria, publishingMapper.mapAppPublishingTargetMessage),
  /** Posts items of a playlist to the chats of their channel, or does something with messages that are there. */
  sendPostHistoryCommand: (
    command: PostHistoryCommand,
    messageReferenceIds: readonly string[],
    playlistItemIds: readonly string[] = [],
  ): Task<unknown> =>
    sendChange({
      url: address`${chats()}/publishingmessages/commands`,
      method: 'POST',
      data: { command, messageReferenceIds, playlistItemIds },
    }),
  repost: (messageReferenceIds: readonly string[]): Task<unknown> =>
    publishingService.sendPostHistoryCommand('Repost', messageReferenceIds),
  deletePost: (messageReferenceIds: readonly string[]): Task<unknown> =>
    publishingService.sendPostHistoryCommand('Delete', messageReferenceIds),

  getWebPublishingConfig: (channelId: string): Task<WebPublishingConfig> =>
    sendHttpRequest<{ isEnabled?: boolean } | undefined>({ url: address`${web()}/${channelId}/configuration` }).map(
      (sent) => publishingMapper.mapWebPublishing(sent ?? {}),
    ),
  updateWebPublishingConfig: (channelId: string, isEnabled: boolean): Task<unknown> =>
    sendChange({ url: address`${web()}/${channelId}/configuration`, method: 'PUT', data: { isEnabled } }).map(
      tellingOf(channelId),
    ),
  getWebPublishingStatus: (channelId: string): Task<WebPublishingStatus> =>
    sendHttpRequest<ServerWebPublishingStatus>({ url: address`${web()}/${channelId}/publishingstatus` }).map(
      publishingMapper.mapWebPublishingStatus,
    ),

  /** A channel without settings answers 404, unless they ask for the defaults with `useDefault`. */
  getEmailPublishingConfig: (
    channelId: string,
    parameters?: { useDefault?: boolean },
  ): Task<EmailPublishingConfig | undefined> =>
    sendHttpRequest({
      url: withQuery(
        address`${mail()}/channels/${channelId}/settings`,
        criteriaHelper.createQueryParamsURL(parameters),
      ),
      expectedRefusal: 404,
    }),
  updateEmailPublishingConfig(
    channelId: string,
    settings: EmailPublishingConfig,
  ): Task<EmailPublishingConfig | undefined> {
    const { id: _, channelId: __, ...data } = settings
    return sendChange({ url: address`${mail()}/channels/${channelId}/settings`, method: 'PATCH', data })
  },
  /** Sends a mail at once. Without an answer it may have gone out all the same. */
  sendEmail: (channelId: string, request: EmailRequest): Task<unknown> =>
    sendOnce({
      url: address`${mail()}/channels/${channelId}/notify`,
      method: 'POST',
      data: { ...request, defaultTimeZone: getOwnZoneName() },
    }),
  /**
   * The mail that readers of a channel would get: about these items, or about the newest. Without a `body` there is
   * nothing to write about.
   */
  getEmailPreview: (
    channelId: string,
    referenceIds?: readonly string[] | null,
    limit?: number | null,
  ): Task<{ body?: string } | undefined> =>
    sendHttpRequest({
      url: withQuery(
        address`${mail()}/channels/${channelId}/preview`,
        criteriaHelper.createQueryParamsURL({
          ...(referenceIds?.length && { referenceIds: referenceIds.join(',') }),
          ...(limit && { limit }),
          timezone: getOwnZoneName(),
        }),
      ),
    }),
}

const readChats = (channelId: string): Task<AppPublishingTarget[]> =>
  serviceUtils
    .getAllItemsPaged(
      publishingService.getAppPublishingTargets,
      criteriaHelper.createCriteria({ maxResults: 100, filters: { channelid: channelId } }),
    )
    .map(({ items }) => items)

/** The second try would be refused, since a channel posts to a chat only once. */
const addChatOnce = saveOnce(
  (data: NewAppPublishingTarget) =>
    sendChange<ServerAppPublishingTarget>({
      url: address`${chats()}/publishingtargets`,
      method: 'POST',
      data,
    }).map(publishingMapper.mapAppPublishingTarget),
  async ({ channelId, appId, targetId }) =>
    (await readChats(channelId)).find((chat) => chat.appId === appId && chat.targetId === targetId),
)

const configurationParts: Join<AppPublishingConfiguration> = byField({
  allowedContentWithTags: byItem(String),
  excludedContentWithTags: byItem(String),
  blocks: byField({ bot: byField() }),
})

/** Lists and numbers about the channel follow. */
const tellingOf =
  (channelId: string) =>
  <Answer>(answer: Answer): Answer => {
    announceChange(ConsoleEventEnums.Channels.ChannelUpdate, channelId)
    return answer
  }

const base = configurationService.getPublishingDirectoryBaseUrl
const chats = configurationService.getAppPublishingTargetsUrl
const web = configurationService.getWebPublishingUrl
const mail = configurationService.getPostNotificationUrl
