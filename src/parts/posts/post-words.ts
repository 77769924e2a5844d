import type { FeedPost } from '~/data/posts/post'
import { postHelper } from '~/data/posts/post-helper'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { t } from '~/platform/texts/texts'
import { beginLine } from '~/platform/texts/phrases'
import { datetime, timeago } from '~/platform/time/format'

/** What stands for the post in a list. */
export function titleOfPost(post: FeedPost): string {
  const title = post.title || post.content?.name || postHelper.autogenerateAltText(post.article)
  if (title) return title
  if (post.status === 'Draft' && post.postType === FeedEnums.PostType.Page) {
    return t('POSTS.LABELS.UNTITLED_PAGE', 'Untitled page')
  }
  // People write quickly without a title. Cards show the words of the others below it.
  const beginning = withExcerpt.has(post.postType) ? '' : postHelper.htmlToExcerpt(post.caption ?? '', 80)
  if (beginning) return beginning
  const name = postHelper.getPostAuthor(post)?.name
  return name
    ? t('EMPLOYEEAPP.POSTS.LABELS.POST_BY', 'Post by {{name}}', { name })
    : t('EMPLOYEEAPP.POSTS.LABELS.POST', 'Post')
}

const withExcerpt = new Set<FeedPost['postType']>([
  FeedEnums.PostType.Page,
  FeedEnums.PostType.Story,
  FeedEnums.PostType.Content,
])

/** How a page, a story or a content begins. */
export const excerptOf = ({ caption, summary, article }: FeedPost): string =>
  postHelper.htmlToExcerpt(caption || summary || article || '')

/** How old a post is: "2h". One that comes later, which only its authors see, says when: "Tomorrow at 9:00 AM". */
export function ageOfPost({ publishedAt, createdAt }: Pick<FeedPost, 'publishedAt' | 'createdAt'>): string {
  const time = publishedAt ?? createdAt
  // The server's clock may be ahead of this one.
  const isLater = new Date(time ?? 0).getTime() > Date.now() + 60_000
  return isLater ? datetime(time) : timeago(time, { useAbbreviation: true, includeAgo: false })
}

/** Where people read it. The groups of channels that it is in as well say less. */
export const feedOfPost = ({ feeds }: FeedPost): FeedPost['feeds'][number] | undefined =>
  feeds.find(({ type }) => type !== FeedEnums.FeedType.ChannelGroup)

/** When and where an event is; how old anything else is. What nobody else can read yet says so. */
export function describePostTime(post: FeedPost): string {
  if (post.status === 'Draft') return t('EMPLOYEEAPP.PAGES.STATES.DRAFT', 'Draft')
  const { postType, postSettings } = post
  if (postType !== FeedEnums.PostType.Event || !postSettings?.startAt) return ageOfPost(post)
  const { startAt, isAllDay } = postSettings
  const when = beginLine(datetime(startAt, isAllDay ? 'dddd' : 'dddd, LT'))
  const where = postHelper.getEventPostLocations(postSettings)
  return where ? `${when} · ${where}` : when
}
