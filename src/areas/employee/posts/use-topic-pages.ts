import type { Feed } from '~/data/feeds/feed'
import { type CollectionItem, findEnabledCollectionItem, flattenCollection } from '~/data/feeds/topic-collection'
import type { FeedPost } from '~/data/posts/post'
import type { FoundIn } from '~/data/posts/post-lists'
import type { NeighbourContent } from '~/parts/comments/content-navigation'
import { useTopicCollection } from '~/parts/feeds/topic-queries'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { routerService } from '~/platform/router/router'
import type { PostInFullProps } from './post-in-full'

/** A dialog in which somebody leafs without leaving the list below it. */
export type OpenInViewer = (next: Pick<PostInFullProps, 'postId' | 'postType' | 'post'>) => void

/** The pages beside this one, in the order that its topic has for them. None where the page has no place there, or is alone. */
export function useTopicPages(post: FeedPost | undefined, found: FoundIn = {}, openInViewer?: OpenInViewer) {
  const topicId = (post && findTopic(post, found)?.id) ?? ''
  const { data: sitemap = [], isLoading } = useTopicCollection(topicId)
  const page = post && findEnabledCollectionItem(sitemap, post.id)
  if (!page || !isReadable(page)) return { isLoading }
  const pages = flattenCollection(sitemap).filter(isReadable)
  const place = pages.indexOf(page)
  const [previous, next] = [pages[place - 1], pages[place + 1]]
  if (!previous && !next) return { isLoading }
  const describe = (item: CollectionItem | undefined) => item && toNeighbour(item, topicId, openInViewer)
  return { isLoading, neighbours: { previousContent: describe(previous), nextContent: describe(next) } }
}

const isReadable = ({ referenceId, isDisabled, isInactive }: CollectionItem): boolean =>
  Boolean(referenceId) && !isDisabled && !isInactive

function toNeighbour(
  { referenceId: postId = '', name, thumbnailUrl }: CollectionItem,
  topicId: string,
  openInViewer: OpenInViewer | undefined,
): NeighbourContent {
  const page = { state: 'browse.page' as const, params: { id: postId, chid: topicId } }
  return {
    id: postId,
    name,
    href: routerService.getHrefOf(page) ?? '',
    thumbnailUrl,
    // The way back leads to where people came from, however far they have read on.
    open: () =>
      openInViewer
        ? openInViewer({ postId, postType: FeedEnums.PostType.Page })
        : void routerService.goTo(page, { location: 'replace' }),
  }
}

/** Whoever has found the page among others, such as featured ones, leafs on through those. */
function findTopic(
  { postType, feeds }: FeedPost,
  { chid, cgid, keyword, filter, list }: FoundIn,
): Pick<Feed, 'id'> | undefined {
  const isLookingFor = Boolean(keyword || filter || list?.tags || list?.keywords || list?.postType)
  if (postType !== FeedEnums.PostType.Page || isLookingFor) return undefined
  const topics = feeds.filter(({ subType }) => subType === FeedEnums.FeedSubType.Topic)
  const feedId = list?.feedId ?? chid
  if (feedId) return topics.find(({ id }) => id === feedId)
  return cgid || topics.length > 1 ? undefined : topics[0]
}
