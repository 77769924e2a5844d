import { useInfiniteQuery, useQuery, type UseQueryOptions } from '@tanstack/react-query'
import { useEffect } from 'react'
import { documentApiService } from '~/data/articles/document-api-service'
import type { TopicCollection } from '~/data/feeds/topic-collection'
import { getTopicCollection } from '~/data/feeds/topic-client'
import { pageApiService } from '~/data/pages/page-api-service'
import { storyApiService } from '~/data/pages/story-api-service'
import { eventPostClient } from '~/data/posts/event-post-client'
import type { FeedPost } from '~/data/posts/post'
import { postClient } from '~/data/posts/post-client'
import { praiseService } from '~/data/posts/praise-service'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { reservationApiService } from '~/data/reservations/reservation-api-service'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { readWithChanges } from './change-post'
import { nextStart } from './feed-queries'
import { findPost } from './held-posts'
import { putPost } from './listed-posts'

type Options<Data> = Omit<UseQueryOptions<Data>, 'queryKey' | 'queryFn'>

/**
 * One post. It is there at once if any list has it, and comes up to date behind that, in the lists too. Whoever has it from
 * elsewhere hands it in as `initialData`.
 */
export const usePostQuery = (postId: string, options?: Options<FeedPost>) =>
  useQuery({
    initialData: () => findPost(postId),
    initialDataUpdatedAt: 0,
    ...options,
    queryKey: ['post', postId],
    queryFn: async ({ signal }) => {
      const post = await readWithChanges(postClient.getPost(postId), signal)
      putPost(post)
      return post
    },
  })

/**
 * For cards whose list isn't in the cache: the post as it was handed in, with all that has changed since. Whatever came
 * last counts.
 */
export function useShownPost(post: FeedPost): FeedPost {
  const { data } = usePostQuery(post.id, { initialData: post, enabled: false })
  useEffect(() => {
    ovQueryClient.setQueryData(['post', post.id], post)
  }, [post])
  return data ?? post
}

interface PageOptions {
  preferredVariation?: string
  /** Where the page was opened from. */
  feedContext?: { feedId?: string; sitemap?: TopicCollection }
  includeSitemap?: boolean
}

/** A page with the sitemap of its topic. Without that it is still a page. */
export const usePagePost = (postId: string, pageOptions: PageOptions = {}, options?: Options<FeedPost>) =>
  useQuery({
    ...options,
    queryKey: ['pagePost', postId, pageOptions],
    queryFn: async ({ signal }) => {
      const post = await readWithChanges(postClient.getPost(postId), signal)
      return pageOptions.includeSitemap ? withSitemap(post, pageOptions.feedContext) : post
    },
    enabled: postId !== '',
  })

async function withSitemap(post: FeedPost, context: PageOptions['feedContext']): Promise<FeedPost> {
  const found = post.feeds.find(({ id }) => id === context?.feedId)
  const feed = found ?? post.feeds[0]
  const isOnlyTopic = feed?.subType === FeedEnums.FeedSubType.Topic && post.feeds.length === 1
  if (!feed || !(found || isOnlyTopic)) return post
  const sitemap = (found && context?.sitemap) ?? (await getTopicCollection(feed.id).catch(() => undefined))
  return sitemap ? { ...post, feeds: post.feeds.map((one) => (one === feed ? { ...one, sitemap } : one)) } : post
}

/** The text of a page or a story, as it was published last, in the person's language if there is such a version. */
export const usePublishedPost = ({ id, postType }: Pick<FeedPost, 'id' | 'postType'>) =>
  useQuery({
    queryKey: ['published', postType, id, userPreferenceHelper.getCurrentLanguage()],
    queryFn: ({ signal }) => {
      const language = userPreferenceHelper.getCurrentLanguage() || undefined
      const read = postType === 'Story' ? storyApiService.getPublishedStory : pageApiService.getPublishedPage
      return cancelledBy(signal, read(id, language))
    },
    enabled: id !== '' && (postType === 'Story' || postType === 'Page'),
  })

/** The text of one language version. */
export const usePublishedArticle = (articleId = '') =>
  useQuery({
    queryKey: ['published', 'article', articleId],
    queryFn: ({ signal }) => cancelledBy(signal, documentApiService.getPublishedArticle(articleId)),
    enabled: articleId !== '',
  })

/** Who comes to an event: `data.items`. */
export const useEventAttendeesQuery = ({ postId, limit = 8 }: { postId: string; limit?: number }) =>
  useInfiniteQuery({
    queryKey: ['eventAttendees', postId],
    queryFn: ({ pageParam: start, signal }) =>
      cancelledBy(signal, eventPostClient.getEventAttendees(postId, { start, limit })),
    initialPageParam: 0,
    getNextPageParam: nextStart,
    select: (data) => ({ ...data, items: data.pages.flatMap(({ items }) => items), size: data.pages[0]?.size ?? 0 }),
    enabled: postId !== '',
  })

export const usePraisedUsersQuery = (postId: string) =>
  useQuery({
    queryKey: ['praisedUsers', postId],
    queryFn: ({ signal }) => cancelledBy(signal, praiseService.getPraisedUsers(postId)),
  })

/** The rooms and desks that are booked for an event. */
export const useReservationResources = ({ resourceIds = [], isEnabled = false }: BookedPlaces) =>
  useQuery({
    queryKey: ['resources', resourceIds],
    queryFn: ({ signal }) =>
      cancelledBy(
        signal,
        reservationApiService.getResources({
          filters: [
            { key: 'ids', value: resourceIds.join(',') },
            { key: 'includesourceobject', value: true },
          ],
        }),
      ),
    enabled: isEnabled && resourceIds.length > 0,
  })

interface BookedPlaces {
  resourceIds?: string[]
  isEnabled?: boolean
}
