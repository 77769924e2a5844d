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
  else if (hit.type === 'visitor') void globalSearchHelper.goToVisitor(hit.eventId ?? id)
  else if (hit.type === 'app') globalSearchHelper.goToApp(id, hit.url ?? '', hit.openLinkIn)
  else if (hit.type === 'attachment') globalSearchHelper.goToAttachment(hit.contentUrl ?? '')
  else if (hit.type === 'place') globalSearchHelper.goToPlace(id, hit.placeType ?? '', hit.networkId ?? '')
  else void screens[hit.type]?.goTo?.(id)
}

/** A whole address that people can copy. Nothing for what has none, such as a place, which opens in a drawer. */
export function hrefOfHit(hit: SearchHit): string | undefined {
  if (hit.type === 'visitor') return globalSearchHelper.getVisitorHref(hit.eventId ?? hit.id) ?? undefined
  if (hit.type === 'attachment') return hit.contentUrl
  if (hit.type === 'app' || hit.type === 'orvanti.federated.sharepoint') return hit.url
  return screens[hit.type]?.getHref(hit.id) ?? undefined
}

interface Screen {
  getHref(id: string): string | null
  /** Posts open above the search instead. */
  goTo?(id: string): unknown
}

const post: Screen = { getHref: globalSearchHelper.getPostHref }

/** Where hits lead that have a screen of their own, known by their id. */
const screens: Partial<Record<SearchHit['type'], Screen>> = {
  post,
  praise: post,
  poll: post,
  question: post,
  page: { getHref: globalSearchHelper.getPageHref },
  story: { getHref: globalSearchHelper.getStoryHref },
  event: { getHref: globalSearchHelper.getEventHref },
  community: { getHref: globalSearchHelper.getCommunityHref, goTo: globalSearchHelper.goToCommunity },
  topic: { getHref: globalSearchHelper.getTopicHref, goTo: globalSearchHelper.goToTopic },
  channel: { getHref: globalSearchHelper.getChannelHref, goTo: globalSearchHelper.goToChannel },
  channelGroup: { getHref: globalSearchHelper.getChannelGroupHref, goTo: globalSearchHelper.goToChannelGroup },
  reservation: { getHref: globalSearchHelper.getReservationHref, goTo: globalSearchHelper.goToReservation },
}
