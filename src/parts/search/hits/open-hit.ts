import { globalSearchHelper } from '~/data/links/global-search-helper'
import { openPostById } from '~/data/posts/open-post-by-id'
import { postTypeOfHit } from '~/data/search/hit-words'
import type { SearchHit } from '~/data/search/global-search-mapper'
import { userProfileHelper } from '~/data/users/user-profile-helper'
import { openTab } from '~/platform/browser/windows'

export interface Opening {
  /** Hears which hit people open, before it opens. */
  onNavigate?(hit: SearchHit): void
  /** Closes the search. It stays behind posts, which open above it, and behind what opens in a tab of its own. */
  onClose?(): void
}

/** Opens what somebody has found: the same for a row, its preview and the Enter key. */
export function openHit(hit: SearchHit, { onNavigate, onClose }: Opening = {}): void {
  onNavigate?.(hit)
  if (!openAbove(hit)) {
    goToHit(hit)
    onClose?.()
  }
}

/** Answers whether the search stays. */
function openAbove(hit: SearchHit): boolean {
  const postType = postTypeOfHit(hit)
  if (postType) void openPostById(hit.id, postType)
  else if (hit.type === 'orvanti.federated.sharepoint') openTab(hit.url ?? '')
  else return false
  return true
}

function goToHit(hit: SearchHit): void {
  const { id } = hit
  if (hit.type === 'user') void userProfileHelper.goToUserProfile(id)
  else if (hit.type === 'community') void globalSearchHelper.goToCommunity(id)
  else if (hit.type === 'topic') void globalSearchHelper.goToTopic(id)
  else if (hit.type === 'channel') void globalSearchHelper.goToChannel(id)
  else if (hit.type === 'channelGroup') void globalSearchHelper.goToChannelGroup(id)
  else if (hit.type === 'reservation') void globalSearchHelper.goToReservation(id)
  else if (hit.type === 'visitor') void globalSearchHelper.goToVisitor(hit.eventId ?? id)
  else if (hit.type === 'app') globalSearchHelper.goToApp(id, hit.url ?? '', hit.openLinkIn)
  else if (hit.type === 'attachment') globalSearchHelper.goToAttachment(hit.contentUrl ?? '')
  else if (hit.type === 'place') globalSearchHelper.goToPlace(id, hit.placeType ?? '', hit.networkId ?? '')
}

/** A whole address that people can copy. Nothing for what has none, such as a place, which opens in a drawer. */
export function hrefOfHit(hit: SearchHit): string | undefined {
  const { id } = hit
  switch (hit.type) {
    case 'page':
      return globalSearchHelper.getPageHref(id) ?? undefined
    case 'story':
      return globalSearchHelper.getStoryHref(id) ?? undefined
    case 'event':
      return globalSearchHelper.getEventHref(id) ?? undefined
    case 'post':
    case 'praise':
    case 'poll':
    case 'question':
      return globalSearchHelper.getPostHref(id) ?? undefined
    case 'community':
      return globalSearchHelper.getCommunityHref(id) ?? undefined
    case 'topic':
      return globalSearchHelper.getTopicHref(id) ?? undefined
    case 'channel':
      return globalSearchHelper.getChannelHref(id) ?? undefined
    case 'channelGroup':
      return globalSearchHelper.getChannelGroupHref(id) ?? undefined
    case 'reservation':
      return globalSearchHelper.getReservationHref(id) ?? undefined
    case 'visitor':
      return globalSearchHelper.getVisitorHref(hit.eventId ?? id) ?? undefined
    case 'attachment':
      return hit.contentUrl
    case 'app':
    case 'orvanti.federated.sharepoint':
      return hit.url
    default:
      return undefined
  }
}
