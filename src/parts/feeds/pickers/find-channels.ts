import { channelGroupService } from '~/data/channels/channel-group-service'
import { getChannelPicture } from '~/data/channels/channel-picture'
import { channelService } from '~/data/channels/channel-service'
import type { Channel, ChannelGroup } from '~/data/channels/channel'
import type { Feed } from '~/data/feeds/feed'
import { feedClient } from '~/data/feeds/feed-client'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import type { StandIn } from '~/kit/media/thumbnail'
import { cssColorOf } from '~/kit/styles/color'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'

/** Somewhere that a thing can be published. */
export interface ChannelTag extends SuggestionRow {
  id: string
  name: string
  tagType: 'channel' | 'channel-group'
  kind: StandIn
  imageSrc?: string
  tint?: string
  source: Channel | ChannelGroup | Feed
}

/** What is suggested. Where people choose among feeds that they may post to, the other switches mean nothing. */
export interface ChannelTagKinds {
  usePostableFeedsApi?: boolean
  includeChannels?: boolean
  includeTopics?: boolean
  includeCommunities?: boolean
  includeChannelGroups?: boolean
}

export interface PostableFeedOptions {
  feedTypes?: readonly string[]
  /** Only feeds that take all of these. */
  postTypes?: readonly string[]
}

/** Never fails: what one search doesn't find, the other may. Each kind stands below its name. */
export async function findChannelTags(
  keywords: string,
  kinds: ChannelTagKinds,
  options: PostableFeedOptions = {},
): Promise<SuggestionRow[]> {
  const searches = kinds.usePostableFeedsApi
    ? [findPostableFeeds(keywords, options)]
    : [findChannels(keywords, kinds), findGroups(keywords, kinds)]
  const found = await Promise.allSettled(searches)
  const tags = found.flatMap((search) => (search.status === 'fulfilled' ? search.value : []))
  return order.flatMap((kind) => {
    const ofKind = tags.filter((tag) => tag.kind === kind)
    return ofKind.length > 0 ? [{ id: kind, name: nameKind(kind), _isGroup: true }, ...ofKind] : []
  })
}

const order: readonly StandIn[] = ['topic', 'community', 'channel', 'channel-group']

function nameKind(kind: StandIn): string {
  if (kind === 'topic') return t('EMPLOYEEAPP.SECTIONS.TOPICS', 'Topics')
  if (kind === 'community') return t('EMPLOYEEAPP.SECTIONS.COMMUNITIES', 'Communities')
  if (kind === 'channel') return t('EMPLOYEEAPP.SECTIONS.CHANNELS', 'Channels')
  return t('EMPLOYEEAPP.HOME.RESOURCES.GROUPS', 'Channel groups')
}

const { Playlist, Topic, Community } = RAZEnums.ChannelType

const search = (keywords: string) => ({ maxResults: 10, sortBy: 'name', keywords })
const mine = { includesourceobject: true, permissions: 'rw' }

async function findChannels(keywords: string, kinds: ChannelTagKinds): Promise<ChannelTag[]> {
  const types = [
    ...(kinds.includeChannels ? [Playlist] : []),
    ...(kinds.includeTopics ? [Topic] : []),
    ...(kinds.includeCommunities ? [Community] : []),
  ]
  if (types.length === 0) return []
  const filters = { type: types.join(','), publishto: 'users:any,usergroups:any', ...mine }
  const { items } = await channelService.getChannels(criteriaHelper.withFilters(search(keywords), filters))
  return items.map((channel) => ({
    id: channel.id,
    name: channel.name,
    tagType: 'channel',
    kind: kindOf(channel.type),
    imageSrc: getChannelPicture(channel),
    ...(channel.iconColor && { tint: cssColorOf(channel.iconColor) }),
    source: channel,
  }))
}

async function findGroups(keywords: string, { includeChannelGroups }: ChannelTagKinds): Promise<ChannelTag[]> {
  if (!includeChannelGroups) return []
  const { items } = await channelGroupService.getChannelGroups(criteriaHelper.withFilters(search(keywords), mine))
  return items.map((group) => ({
    id: group.id,
    name: group.name,
    tagType: 'channel-group',
    kind: 'channel-group',
    imageSrc: group.backgroundURL,
    ...(group.backgroundColor && { tint: cssColorOf(group.backgroundColor) }),
    source: group,
  }))
}

async function findPostableFeeds(
  keywords: string,
  { feedTypes, postTypes = [] }: PostableFeedOptions,
): Promise<ChannelTag[]> {
  const filters = {
    includesourceobject: true,
    FeedTypes: feedTypes?.join(','),
    PostTypes: postTypes.join(',') || undefined,
  }
  const { items } = await feedClient.getPostableFeeds(criteriaHelper.withFilters(search(keywords), filters))
  // The server answers those that take any of the types.
  const takesAll = ({ postTypes: taken }: Feed) => taken.length === 0 || postTypes.every((type) => taken.includes(type))
  return items.filter(takesAll).map((feed) => ({
    id: feed.id,
    name: feed.name,
    tagType: 'channel',
    kind: kindOf(feed.subType),
    imageSrc: pictureOfFeed(feed),
    ...(feed.iconColor && { tint: cssColorOf(feed.iconColor) }),
    source: feed,
  }))
}

export const pictureOfFeed = ({ channel, customThumbnailResourceId, updatedAt }: Feed): string | undefined =>
  channel?.icon?.contentUrl ??
  imagePreview(customThumbnailResourceId ?? channel?.customThumbnailResourceId, 'image-mid', updatedAt) ??
  channel?.thumbnailURL

/** Whatever isn't called otherwise is a channel to people. */
export const kindOf = (type = ''): StandIn =>
  ({ topic: 'topic' as const, community: 'community' as const })[type.toLowerCase()] ?? 'channel'
