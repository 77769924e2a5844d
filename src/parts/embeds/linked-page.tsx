import { useQuery } from '@tanstack/react-query'
import type { ReactNode } from 'react'
import { feedClient } from '~/data/feeds/feed-client'
import type { FeedPost } from '~/data/posts/post'
import { postClient } from '~/data/posts/post-client'
import { postHelper } from '~/data/posts/post-helper'
import { userService } from '~/data/users/user-service'
import { Skeleton } from '~/kit/feedback/skeleton'
import { countMembers } from '~/parts/feeds/feed-words'
import { MediaCard, type MediaCardProps } from '~/parts/posts/media-card'
import { excerptOf, titleOfPost } from '~/parts/posts/post-words'
import { cancelledBy } from '~/parts/screens/api-client'
import { useProfileHref } from '~/parts/users/use-profile-href'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { getContentPreviewUrl, userAvatarUrl } from '~/platform/requests/media-addresses'
import type { Task } from '~/platform/requests/task'
import { linksHelper } from '~/platform/router/links-helper'
import { findStateAt } from '~/platform/router/router'
import { datetime } from '~/platform/time/format'

/**
 * What an address of our own leads to, as a card in a text. The children stand there for other addresses, and for people
 * who may not read it.
 */
export function LinkedPage({ url, children }: { url: string; children: ReactNode }) {
  const href = linksHelper.isEmployeeAppUrl(url) ? linksHelper.getLocalRelativeEmployeeAppPath(url) : ''
  const { state = '', params = {} } = findStateAt(href.slice(href.indexOf('#!'))) ?? {}
  const read = readers[state]
  const id = String(Object.values({ id: undefined, pid: undefined, ...params }).find(Boolean) ?? '')
  const { data, isLoading } = useQuery({
    queryKey: ['linkedPage', state, id],
    queryFn: ({ signal }) => (read ? cancelledBy(signal, read(id)) : null),
    enabled: read !== undefined && id !== '',
    staleTime: 5 * 60_000,
  })
  const isProfile = state === 'browse.userprofile'
  const profileHref = useProfileHref(isProfile ? id : undefined)
  if (isLoading) return <Skeleton height={88} borderRadius={20} />
  return data && (!isProfile || profileHref) ? <MediaCard {...data} href={href} target="_self" /> : children
}

const readPost = (id: string): Task<MediaCardProps> => postClient.getPost(id).map(describePost)

const readFeed = (type: string) => (id: string) =>
  feedClient.getFeed(id).map((feed): MediaCardProps => {
    const { name, icon, channel } = feed
    const pictureId = channel?.customThumbnailResourceId ?? channel?.thumbnailResourceId ?? icon?.contentId
    return {
      type,
      title: name,
      imageURL: pictureId && getContentPreviewUrl(pictureId, 'Low'),
      footerText: type === 'community' ? countMembers(feed) : undefined,
    }
  })

const readers: Record<string, ((id: string) => Task<MediaCardProps>) | undefined> = {
  'browse.content': readPost,
  'browse.page': readPost,
  'browse.story': readPost,
  'browse.events.article': readPost,
  'browse.community': readFeed('community'),
  'browse.topic': readFeed('topic'),
  'browse.channelpage': readFeed('channel'),
  'browse.userprofile': (id) =>
    userService.getProfileUser(id).map(({ displayName, jobTitle }) => ({
      type: 'user',
      title: displayName,
      subtitle: jobTitle,
      imageURL: userAvatarUrl(id),
    })),
}

const { Event, Page, Poll, Praise, Question, Story } = FeedEnums.PostType

const cardTypes: Partial<Record<FeedPost['postType'], string>> = {
  [Event]: 'event',
  [Page]: 'page',
  [Poll]: 'poll',
  [Praise]: 'praise',
  [Question]: 'question',
  [Story]: 'story',
}

function describePost(post: FeedPost): MediaCardProps {
  const author = postHelper.getPostAuthor(post)
  const { startAt, isAllDay } = post.postSettings ?? {}
  const type = cardTypes[post.postType] ?? 'simplePost'
  return {
    type,
    title: titleOfPost(post),
    subtitle:
      type === 'event' ? startAt && datetime(startAt, isAllDay ? 'd' : undefined) : post.title || excerptOf(post),
    subtitleTwo: postHelper.getEventPostLocations(post.postSettings),
    praiseType: post.additionalInfo?.praiseType,
    imageURL: postHelper.getPostCoverImage(post)?.thumbnailUrl ?? undefined,
    footerText: author?.name,
    footerImageURL: author?.thumbnail,
  }
}
