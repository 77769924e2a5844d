/** An item of the type-ahead search as the server sends it. */
export interface ServerSearchItem<Metadata = object> {
  resourceId: string
  thumbnailUrl?: string
  name: string
  type: string
  /** Only for posts. */
  captionContent?: object
  /** What it says depends on the type, which its `subType` can make more precise. */
  metadata?: Metadata & { subType?: string }
}

export interface ServerSearchItemGroup {
  type: string
  start: number
  limit: number
  size: number
  items?: ServerSearchItem[]
  metadata?: { subType?: string }
}

export interface Made {
  createdBy?: string
  createdAt?: string
}

export interface Changed extends Made {
  updatedAt?: string
  updatedBy?: string
  caption?: string
}

/** Of a channel or topic. */
export interface SentChannel extends Made {
  description?: string
  iconColor?: string
}

export interface ChannelGroupItem extends Omit<Changed, 'updatedBy'> {
  channels?: unknown[]
  backgroundColor?: string
}

export interface PostItem extends Changed {
  postType?: string
  postSettings?: {
    startAt?: string
    endAt?: string
    timeZone?: string
    timezone?: string
    isAllDay?: boolean
    locations?: { locationId?: string; name?: string }[]
  }
}

export interface PlaceItem {
  /** Markup. */
  description?: string
  capacity?: number
  sourceObject?: Made
  type?: string
  subType?: string
  subtype?: string
  networkName?: string
  networkId?: string
}

export interface ReservationItem {
  organizer?: { name: string }
  createdAt?: string
  startAt?: string
  endAt?: string
  startTimeZone?: string
  endTimeZone?: string
  isAllDay?: boolean
  resource?: { name?: string; type?: string; subType?: string; networkId?: string }
  /** Its notes are markup. */
  reservation?: { notes?: string }
  resources?: {
    resourceId: string
    resourceName?: string
    resourceType?: string
    resourceSubType?: string
    resourceNetworkId?: string
  }[]
}

export interface VisitorItem {
  invitationHosts?: { name: string }[]
  invitationStartAt?: string
  invitationEndAt?: string
  invitationStartTimeZone?: string
  invitationEndTimeZone?: string
  invitationIsAllDay?: boolean
  invitationEventId?: string
  invitationPurpose?: string
  visitorType?: string
  visitorStatus?: string
}

export interface AppItem {
  url?: string
  openLinkIn?: string
  iconClass?: string
  description?: string
  category?: { id: string; name?: string }
}

export interface PersonItem {
  user?: { email?: string }
}

export interface AttachmentItem {
  addedAt?: string
  addedBy?: string
  contentName?: string
  contentSize?: number
  contentType?: string
  contentUrl?: string
  embedType?: string
  postId?: string
  postName?: string
  postType?: string
  postUpdatedAt?: string
}

export interface CommunityItem extends SentChannel {
  iconUrl?: string
  bannerContentId?: string
  memberCount?: number
  privacyType?: string
  membershipStatus?: string
  membershipMode?: string
  permission?: string
}
