import { appLinksApiService } from '~/data/app-links/app-links-api-service'
import { getChannelPicture } from '~/data/channels/channel-picture'
import { channelService } from '~/data/channels/channel-service'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { translateContentType } from '~/data/library/labels'
import { libraryService } from '~/data/library/library-service'
import { publishingService } from '~/data/publishing/publishing-service'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { userService } from '~/data/users/user-service'
import { visitorClient } from '~/data/visitors/visitor-client'
import { bareId, isEmpty } from '~/platform/guids'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import { imagePreview, userAvatarUrl } from '~/platform/requests/media-addresses'
import type { AnalyticsGroupItem } from './analytics-query'
import type { AnalyticsBarItem, AnalyticsIcon, AnalyticsResource } from './analytics-widget'

interface KnownName {
  id: string
  name: string
  /** Of a place that lies in a location. */
  locationName?: string
  icon: Omit<AnalyticsIcon, 'resourceType'>
}

/** What is known of some ids, by `bareId`. Those of what is gone are missing. */
export type NameLookup = ReadonlyMap<string, KnownName>

/**
 * Asks for the names behind the groups, all at once. Rejects when they can't be read: nobody would know then what has been
 * deleted.
 */
export async function resolveAnalyticGroupItems(
  items: readonly AnalyticsGroupItem[],
  resource: AnalyticsResource,
): Promise<NameLookup> {
  const ids = [...new Set(items.map(({ name }) => name).filter((id) => !isEmpty(id)))]
  if (ids.length === 0) return new Map()
  const idFilter = resource === 'card-template-type' ? 'keys' : 'ids'
  const criteria = criteriaHelper.createCriteria({ limit: ids.length, filters: { [idFilter]: ids } })
  const known = await readers[resource](criteria)
  return new Map(known.map((one) => [bareId(one.id), one]))
}

interface ResolveOptions {
  /** What ids are called that nobody knows any more. Without one, they are left out. */
  fallbackName?: string
  /** Or they are called by this, the id itself. */
  fallbackProperty?: 'name'
  /** Most bars. */
  limit?: number
}

/** The groups as bars of a ranked list, in their order. An id that comes twice is one bar. */
export async function resolveAnalyticsGroupName(
  resource: AnalyticsResource,
  items: readonly AnalyticsGroupItem[],
  { fallbackName, fallbackProperty, limit = items.length }: ResolveOptions = {},
): Promise<AnalyticsBarItem[]> {
  const names = await resolveAnalyticGroupItems(items, resource)
  const bars = new Map<string, AnalyticsBarItem>()
  for (const item of items) {
    const { name, count } = item
    const id = bareId(name)
    const known = names.get(id)
    const label = known?.name || (fallbackProperty && item[fallbackProperty]) || fallbackName
    const listed = bars.get(id)
    if (listed) listed.value += count
    else if (label && bars.size < limit) {
      bars.set(id, {
        id: name,
        label,
        value: count,
        ...(known && {
          locationName: known.locationName,
          icon: { resourceType: resource, ...known.icon },
          onClick: openers[resource]?.(known),
        }),
      })
    }
  }
  return [...bars.values()]
}

/** How each kind of record is asked for, and what is shown of it. */
const readers: Record<AnalyticsResource, (criteria: Criteria) => PromiseLike<KnownName[]>> = {
  content: readNames(libraryService.getContents, ({ id, name, type, updatedAt }) => ({
    id: String(id),
    name,
    icon: { type: translateContentType(type).stringValue, thumbnail: imagePreview(id, 'image-low', updatedAt) },
  })),
  channel: readNames(channelService.getChannels, (channel) => ({
    id: channel.id,
    name: channel.name,
    icon: { type: channel.type, thumbnail: getChannelPicture(channel), color: channel.iconColor },
  })),
  user: readNames(userService.getUsers, ({ id, name = '', updatedAt }) => ({
    id,
    name,
    icon: { name, thumbnail: userAvatarUrl(id, updatedAt) },
  })),
  visitor: readNames(visitorClient.getVisitors, ({ id, fullName = '', thumbnail }) => ({
    id,
    name: fullName,
    icon: { name: fullName, thumbnail },
  })),
  'card-template': readNames(libraryService.getCardTemplates, ({ id, name, iconUrl }) => ({
    id,
    name,
    icon: { name, thumbnail: iconUrl },
  })),
  'card-template-type': readNames(libraryService.getCardTemplateTypes, ({ key, name, iconUrl }) => ({
    id: key,
    name,
    icon: { name, thumbnail: iconUrl },
  })),
  'publishing-target': readNames(
    publishingService.getAppPublishingTargets,
    ({ id, appType, parentTargetName, targetName }) => ({
      id,
      name: [appType, parentTargetName, targetName].filter(Boolean).join(' / '),
      icon: { type: appType },
    }),
  ),
  'reservation-resource': readNames(resourceClient.getResources, ({ id, name, type, subType, networkName }) => ({
    id,
    name,
    locationName: ['Floor', 'Space', 'Room'].includes(type) ? networkName : undefined,
    icon: { type, subType },
  })),
  applink: readNames(appLinksApiService.getAppLinks, ({ id, name, thumbnailUrl, iconClass, color }) => ({
    id,
    name,
    icon: { name, thumbnail: thumbnailUrl, iconClass, color },
  })),
}

function readNames<Item>(read: (criteria: Criteria) => PromiseLike<ListPage<Item>>, show: (item: Item) => KnownName) {
  return async (criteria: Criteria) => (await read(criteria)).items.map(show)
}

/** What can be looked at more closely. */
const openers: { [Resource in AnalyticsResource]?: (known: KnownName) => () => void } = {
  content:
    ({ id }) =>
    async () => {
      const { clmLibraryService } = await import('~/data/library/clm-library-service')
      void clmLibraryService.openContentEditor({ content: { id } })
    },
  channel:
    ({ id, name }) =>
    () =>
      void modalHelper.openProfileModal({ type: 'channel', id, name }),
  user:
    ({ id, name }) =>
    () =>
      void modalHelper.openProfileModal({ type: 'user', id, name }),
}
