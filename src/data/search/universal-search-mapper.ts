import { postHelper } from '~/data/posts/post-helper'
import { quickActionMapper, type QuickActionKey, type QuickActionPermissions, type QuickActions } from './quick-actions'
import type {
  AppItem,
  AttachmentItem,
  Changed,
  ChannelGroupItem,
  SentChannel,
  CommunityItem,
  PersonItem,
  PlaceItem,
  PostItem,
  ReservationItem,
  ServerSearchItem,
  ServerSearchItemGroup,
  VisitorItem,
} from './sent-item'

/** An item of the type-ahead search. Which fields it has follows from its kind; times stay the texts sent. */
export type SearchItem = ReturnType<typeof mapBase> & ReturnType<(typeof typesMappers)[keyof typeof typesMappers]>

/** One of a kind, as `mapItems` makes it. */
type ItemOf<Kind extends keyof typeof typesMappers> = ReturnType<typeof mapBase> &
  ReturnType<(typeof typesMappers)[Kind]>

export const isItemOf = <Kind extends keyof typeof typesMappers>(
  kind: Kind,
  item: Partial<SearchItem>,
): item is ItemOf<Kind> => item.type?.toLowerCase() === kind.toLowerCase()

export interface SearchItemGroup<Item = Partial<SearchItem>> {
  type: string
  start: number
  limit: number
  size: number
  items: Item[]
}

export const universalSearchMapper = {
  /** An empty record for kinds that the search screens can't show. */
  mapItems(sent: ServerSearchItem | null | undefined): Partial<SearchItem> {
    const mapFields = sent && findMapper(sent)
    return mapFields ? mapWith(mapFields, sent) : {}
  },

  /** Leaves out groups of kinds that the search screens can't show. */
  mapItemsByTypes: (groups: readonly ServerSearchItemGroup[]): SearchItemGroup[] =>
    groups.flatMap((group) => {
      const mapFields = findMapper(group)
      if (!mapFields) return []
      const { type, start, limit, size, items = [] } = group
      return [{ type, start, limit, size, items: items.map((item) => mapWith(mapFields, item)) }]
    }),

  /** The actions that somebody may take, by the words that bring them up, in capitals. */
  mapActions: (permissions: QuickActionPermissions): Map<string, QuickActions> =>
    new Map(
      Object.entries(quickActionMapper).flatMap(([key, { getWord, actions }]) => {
        const permitted = filterActions(actions, permissions)
        return [
          [key, permitted],
          [getWord().toUpperCase(), permitted],
        ] as const
      }),
    ),
}

type FieldMapper = (metadata: object, item: ServerSearchItem) => object

// The kind says what the metadata are, which no check of the types could follow.
const mapWith = (mapFields: FieldMapper, item: ServerSearchItem) =>
  ({ ...mapBase(item), ...mapFields(item.metadata ?? {}, item) }) as SearchItem

/** A sub-type is more precise, such as "Community" for a channel; but a desk is still a place. */
function findMapper({ type, metadata }: Pick<ServerSearchItem, 'type' | 'metadata'>): FieldMapper | undefined {
  const find = (name = '') =>
    Object.entries(typesMappers).find(([kind]) => kind.toLowerCase() === name.toLowerCase())?.[1]
  return (find(metadata?.subType) ?? find(type)) as FieldMapper | undefined
}

function filterActions(actions: QuickActions, permissions: QuickActionPermissions): QuickActions {
  const isAllowed: Record<QuickActionKey, boolean | undefined> = {
    createPost: permissions.canPost,
    createReservation: permissions.canCreateReservation,
    inviteVisitor: permissions.canInviteVisitor,
    createEventPost: permissions.canCreateEvent,
  }
  return Object.fromEntries(Object.entries(actions).filter(([key]) => isAllowed[key as QuickActionKey]))
}

/** Nothing in it runs or is loaded. */
const readText = (markup = ''): string => new DOMParser().parseFromString(markup, 'text/html').body.textContent

const mapBase = ({ resourceId, thumbnailUrl, name, type }: ServerSearchItem) => ({
  resourceId,
  id: resourceId,
  thumbnailUrl,
  name,
  type,
})

const mapTopics = ({ createdBy, createdAt, description, iconColor }: SentChannel) => ({
  createdBy,
  createdAt,
  description,
  iconColor,
})

const mapChannels = (sent: SentChannel) => ({ ...mapTopics(sent), description: sent.description ?? '' })

const mapChannelGroups = ({ channels = [], ...sent }: ChannelGroupItem) => ({
  caption: sent.caption,
  createdBy: sent.createdBy,
  createdAt: sent.createdAt,
  updatedAt: sent.updatedAt,
  childCount: channels.length,
  backgroundColor: sent.backgroundColor,
})

const mapPages = ({ createdBy, createdAt, updatedAt, updatedBy, caption }: Changed) => ({
  createdBy,
  createdAt,
  updatedAt,
  updatedBy,
  caption,
})

const mapPosts = (
  { postType = 'Text', caption = '', postSettings, ...sent }: PostItem,
  { captionContent = {} }: ServerSearchItem,
) => ({ ...mapPages(sent), postType, caption, captionContent, postSettings: mapPostSettings(postSettings) })

function mapPostSettings(sent: PostItem['postSettings']) {
  if (!sent) return null
  const { startAt, endAt, timeZone = sent.timezone, isAllDay } = sent
  return { startAt, endAt, timeZone, isAllDay, locations: postHelper.getEventPostLocations(sent) }
}

const mapPlaces = ({ description, sourceObject = {}, ...sent }: PlaceItem) => ({
  description: readText(description),
  capacity: sent.capacity,
  createdBy: sourceObject.createdBy ?? '',
  createdAt: sourceObject.createdAt ?? '',
  placeType: sent.type,
  placeSubType: sent.subType || sent.subtype,
  networkName: sent.networkName,
  networkId: sent.networkId,
})

const mapReservations = ({ resource = {}, resources = [], reservation, ...sent }: ReservationItem) => ({
  createdBy: sent.organizer?.name ?? '',
  createdAt: sent.createdAt,
  startAt: sent.startAt,
  endAt: sent.endAt,
  startTimezone: sent.startTimeZone,
  endTimezone: sent.endTimeZone,
  isAllDay: sent.isAllDay ?? false,
  resourceName: resource.name ?? '',
  resourceType: resource.type ?? '',
  resourceSubType: resource.subType ?? '',
  resourceNetworkId: resource.networkId ?? '',
  notes: reservation && readText(reservation.notes),
  resources: resources.map((one) => ({
    id: one.resourceId,
    name: one.resourceName,
    type: one.resourceType,
    subType: one.resourceSubType,
    networkId: one.resourceNetworkId,
  })),
})

const mapVisitors = ({ invitationHosts = [], ...sent }: VisitorItem) => ({
  hostedBy: invitationHosts[0]?.name ?? '',
  startAt: sent.invitationStartAt,
  endAt: sent.invitationEndAt,
  startTimeZone: sent.invitationStartTimeZone,
  endTimeZone: sent.invitationEndTimeZone,
  isAllDay: sent.invitationIsAllDay ?? false,
  eventId: sent.invitationEventId,
  visitorPurpose: sent.invitationPurpose,
  visitorType: sent.visitorType,
  visitorStatus: sent.visitorStatus,
})

const mapApps = ({ url, openLinkIn, iconClass, description, category }: AppItem) => ({
  url,
  openLinkIn,
  iconClass,
  description,
  category,
})

const mapPeople = ({ user }: PersonItem) => ({ email: user?.email })

const mapAttachments = ({ addedAt, addedBy, ...sent }: AttachmentItem) => ({
  createdAt: addedAt,
  createdBy: addedBy,
  contentName: sent.contentName,
  contentSize: sent.contentSize,
  contentType: sent.contentType,
  contentUrl: sent.contentUrl,
  embedType: sent.embedType,
  postId: sent.postId,
  postName: sent.postName,
  postType: sent.postType,
  postUpdatedAt: sent.postUpdatedAt,
})

const mapCommunity = ({ memberCount = 0, ...sent }: CommunityItem) => ({
  ...mapTopics(sent),
  memberCount,
  iconUrl: sent.iconUrl,
  bannerContentId: sent.bannerContentId,
  privacyType: sent.privacyType,
  membershipStatus: sent.membershipStatus,
  membershipMode: sent.membershipMode,
  permission: sent.permission,
})

const typesMappers = {
  Channel: mapChannels,
  ChannelGroup: mapChannelGroups,
  Story: mapPages,
  Page: mapPages,
  Post: mapPosts,
  Place: mapPlaces,
  Reservation: mapReservations,
  Visitor: mapVisitors,
  App: mapApps,
  People: mapPeople,
  Attachment: mapAttachments,
  Topic: mapTopics,
  Community: mapCommunity,
}
