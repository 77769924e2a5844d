/*
 * What people find besides contents. The server has a second search for these; here they are hits like all others, with
 * times as dates.
 */

interface Found<Type extends string> {
  id: string
  type: Type
  name: string
  thumbnailUrl?: string
  /** Only contents have any. */
  highlights: Record<string, string[]>
}

export interface AppHit extends Found<'app'> {
  url?: string
  openLinkIn?: string
  iconClass?: string
  description?: string
  category?: { id: string; name?: string }
}

export interface ChannelGroupHit extends Found<'channelGroup'> {
  caption?: string
  backgroundColor?: string
  childCount?: number
  createdAt?: Date
  updatedAt?: Date
}

export interface PlaceHit extends Found<'place'> {
  description?: string
  capacity?: number
  placeType?: string
  placeSubType?: string
  /** The building that it is in. */
  networkId?: string
  networkName?: string
}

export interface ReservationHit extends Found<'reservation'> {
  startAt?: Date
  endAt?: Date
  isAllDay?: boolean
  resourceName?: string
  notes?: string
  resources: { id: string; name?: string; type?: string; subType?: string; networkId?: string }[]
}

export interface VisitorHit extends Found<'visitor'> {
  startAt?: Date
  endAt?: Date
  /** Of the visit. Its page goes by this id. */
  eventId?: string
  visitorPurpose?: string
  visitorType?: string
  visitorStatus?: string
}

export type FoundItem = AppHit | ChannelGroupHit | PlaceHit | ReservationHit | VisitorHit
