/*
 * Sorts what the search finds by kind and opens the one that people choose. Posts are told apart
 * by having a postType, all else by its _dtoType, so the check for a post comes first in every
 * test here. Opening looks for a page first; what has none goes on to a drawer.
 */
import type { Channel, ChannelGroup } from '~/data/channels/channel'
import type { FeedPost, ContentOfPost } from '~/data/posts/post'
import { getViewPostState } from '~/data/posts/post-links'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import type { Resource } from '~/data/reservations/places/resource'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import type { StandIn } from '~/kit/media/thumbnail'
import { DTOType } from '~/platform/enums/dto-type'
import { routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'

/** What the search field offers while people type. */
export interface Suggestion extends SuggestionRow {
  id: string
  name: string
  /** The record behind it. */
  item: SuggestedItem
  /** A line below the name. */
  hint?: string
  thumbnail?: string
  /** Stands there without a picture. */
  standIn?: StandIn
  /** "#rrggbb" */
  color?: string
}

export type SuggestedItem =
  | FeedPost
  | LibraryContent
  | Channel
  | ChannelGroup
  | Resource
  | ReservableResource
  | ReservationEvent

/** A content, with the post that shows it. */
interface LibraryContent extends ContentOfPost {
  _dtoType: 'libraryContent'
  postId: string
}

/**
 * The other tests build on this one: once it has said no, TypeScript knows that the item is not a
 * post.
 */
const isPost = (item: SuggestedItem): item is FeedPost => 'postType' in item

export const isNews = (item: SuggestedItem): boolean => isPost(item) || item._dtoType === DTOType.ContentLibrary.Content

export function isPlace(item: SuggestedItem): boolean {
  const { Resource, ReservableResource } = DTOType.Reservation
  return !isPost(item) && (item._dtoType === Resource || item._dtoType === ReservableResource)
}

/**
 * A post without a page opens nothing, since the drawers take no posts.
 */
export function openSuggestion(item: SuggestedItem): void {
  const page = pageOf(item)
  if (page) void routerService.goTo(page)
  else if (!isPost(item)) openInDrawer(item)
}

/**
 * Bookings have a drawer of their own. Anything else needs a type property to open; a type of null
 * or undefined is passed on as an empty string.
 */
function openInDrawer(item: Exclude<SuggestedItem, FeedPost>): void {
  if (item._dtoType === DTOType.Reservation.Event) reservationSidebarHelper.openEventSidebar(item)
  else if ('type' in item) reservationSidebarHelper.openResourceSidebar({ id: item.id, type: item.type ?? '' })
}

/** Places and bookings have none: they open in a drawer. */
function pageOf(item: SuggestedItem): StateReference | undefined {
  const { Channel, ChannelGroup } = DTOType.Channel
  if (isPost(item)) return getViewPostState(item)
  // The page is addressed by the post that shows the content, so pid gets postId and not the
  // content's own id.
  if (item._dtoType === DTOType.ContentLibrary.Content) return { state: 'browse.content', params: { pid: item.postId } }
  if (item._dtoType === Channel) return { state: 'browse.channel', params: { chid: item.id } }
  return item._dtoType === ChannelGroup ? { state: 'browse.group', params: { cgid: item.id } } : undefined
}
