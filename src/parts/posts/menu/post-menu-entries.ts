import {
  Bookmark,
  BookmarkX,
  ChartColumn,
  CircleCheckBig,
  Expand,
  Flag,
  ListTree,
  Pencil,
  Pin,
  PinOff,
  Star,
  StarOff,
  Trash2,
} from 'lucide-react'
import type { FeedPost } from '~/data/posts/post'
import { canEdit, canRemove } from '~/data/posts/post-actions'
import type { FeedContext } from '~/data/posts/post-links'
import { canBookmarkPosts, canFeaturePost, canPinPost, canReportPost, canSeeInsights } from '~/data/posts/post-rights'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { t } from '~/platform/texts/texts'

export type PostAction =
  | 'fullPage'
  | 'edit'
  | 'insights'
  | 'closePoll'
  | 'feature'
  | 'unfeature'
  | 'pin'
  | 'unpin'
  | 'bookmark'
  | 'unbookmark'
  | 'sitemap'
  | 'delete'
  | 'report'

type PostMenuEntry = MenuEntry & { value: PostAction }

export interface PostMenuPlace {
  /** Where somebody found the post. It is pinned there. */
  feedContext?: FeedContext
  /** "card" in a list, "viewer" over one, "page" where the post has a page of its own. */
  place?: 'card' | 'viewer' | 'page'
  /** The page belongs to a topic, whose pages can be shown. */
  hasSitemap?: boolean
}

interface PostState {
  isPinned: boolean
  /** Nobody knows before the poll was read. */
  isPollOpen: boolean
}

const { Page, Story, Poll } = FeedEnums.PostType

/** What the person may do with a post, as the server then allows it. */
export function getPostMenu(
  post: FeedPost,
  { feedContext, place = 'card', hasSitemap = false }: PostMenuPlace,
  { isPinned, isPollOpen }: PostState,
): PostMenuEntry[] {
  const isPoll = post.postType === Poll
  const isArticle = post.postType === Page || post.postType === Story
  const canDelete = post.permission?.includes('d') === true
  // Pages and stories are removed where they are read.
  const canRemoveHere = isArticle ? canDelete && place !== 'card' : canRemove(post)
  // Nobody else can read it yet.
  if (post.status === 'Draft') {
    return [canEdit(post) && edit(post), canDelete && remove(isArticle)].filter((entry) => typeof entry === 'object')
  }
  const entries = [
    place === 'viewer' && fullPage(),
    canEdit(post) && (!isPoll || isPollOpen) && edit(post),
    canSeeInsights(post) && insights(),
    isPoll && isPollOpen && canDelete && post.permission?.includes('w') && closePoll(),
    canFeaturePost(post, feedContext) && (post.isPromoted ? unfeature() : feature()),
    canPinPost(post, feedContext) && (isPinned ? unpin() : pin()),
    canBookmarkPosts() && (post.isBookmarked ? unbookmark() : bookmark()),
    hasSitemap && place !== 'card' && sitemap(),
    canRemoveHere && remove(isArticle),
    canReportPost(post) && report(post),
  ]
  return entries.filter((entry) => typeof entry === 'object')
}

const fullPage = (): PostMenuEntry => ({
  value: 'fullPage',
  icon: Expand,
  label: t('EMPLOYEEAPP.POSTS.LABELS.OPEN_IN_FULL_PAGE', 'Open as a page'),
})

/** What is kept in step with an outside source is changed there. */
function edit({ postOrigin }: FeedPost): PostMenuEntry {
  const entry = { value: 'edit', icon: Pencil, label: t('COMMON.ACTIONS.EDIT', 'Edit') } as const
  if (postOrigin?.editingRule !== 'Readonly') return entry
  const hint = t(
    'COMMON.LABELS.EDIT_SYNCED_READONLY_POST_TOOLTIP',
    'It comes from {{connectorName}}. Change it there.',
    {
      connectorName: postOrigin.name,
    },
  )
  return { ...entry, hint, isDisabled: true }
}

const insights = (): PostMenuEntry => ({
  value: 'insights',
  icon: ChartColumn,
  label: t('EMPLOYEEAPP.ANALYTICS.TITLE', 'Insights'),
})

const closePoll = (): PostMenuEntry => ({
  value: 'closePoll',
  icon: CircleCheckBig,
  label: t('COMMON.ACTIONS.CLOSE_POLL', 'Close the poll'),
})

const feature = (): PostMenuEntry => ({
  value: 'feature',
  icon: Star,
  label: t('EMPLOYEEAPP.POSTS.FEATURE.FEATURE', 'Feature'),
})
const unfeature = (): PostMenuEntry => ({
  value: 'unfeature',
  icon: StarOff,
  label: t('EMPLOYEEAPP.POSTS.FEATURE.UNFEATURE', 'Stop featuring'),
})

const pin = (): PostMenuEntry => ({
  value: 'pin',
  icon: Pin,
  label: t('EMPLOYEEAPP.POSTS.PIN.PIN_POST', 'Pin to the top'),
})
const unpin = (): PostMenuEntry => ({
  value: 'unpin',
  icon: PinOff,
  label: t('EMPLOYEEAPP.POSTS.PIN.UNPIN_POST', 'Unpin'),
})

const bookmark = (): PostMenuEntry => ({
  value: 'bookmark',
  icon: Bookmark,
  label: t('EMPLOYEEAPP.POSTS.BOOKMARK.BOOKMARK', 'Bookmark'),
})
const unbookmark = (): PostMenuEntry => ({
  value: 'unbookmark',
  icon: BookmarkX,
  label: t('EMPLOYEEAPP.POSTS.BOOKMARK.REMOVE_BOOKMARK', 'Remove the bookmark'),
})

const sitemap = (): PostMenuEntry => ({
  value: 'sitemap',
  icon: ListTree,
  label: t('EMPLOYEEAPP.POSTS.SITEMAP.VIEW_SITEMAP', 'See all pages'),
})

const remove = (isArticle: boolean): PostMenuEntry => ({
  value: 'delete',
  icon: Trash2,
  isNegative: true,
  label: isArticle ? t('COMMON.ACTIONS.DELETE', 'Delete') : t('COMMON.ACTIONS.REMOVE', 'Remove'),
})

const report = ({ isReportedByMe = false }: FeedPost): PostMenuEntry => ({
  value: 'report',
  icon: Flag,
  isNegative: true,
  isDisabled: isReportedByMe,
  label: t('COMMON.ACTIONS.REPORT', 'Report'),
  ...(isReportedByMe && { hint: t('EMPLOYEEAPP.POSTS.LABELS.REPORTED', 'You have reported it.') }),
})
