import type { TagRule } from '~/data/playlists/playout-property'
import { address, withQuery } from '~/platform/requests/address'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, searchPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import { getOwnZoneName } from '~/platform/time/zones'
import { publishingMapper } from './publishing-mapper'
import type { PublishingSource, ServerPublishingSource } from './publishing-source'
import type { PublishingTarget } from './publishing-target'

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
        address`${configurationService.getPostNotificationUrl()}/channels/${channelId}/preview`,
        criteriaHelper.createQueryParamsURL({
          ...(referenceIds?.length && { referenceIds: referenceIds.join(',') }),
          ...(limit && { limit }),
          timezone: getOwnZoneName(),
        }),
      ),
    }),
}

const base = configurationService.getPublishingDirectoryBaseUrl
