import type {
  ArticleMetadata,
  EventMetadata,
  FeedMetadata,
  PersonMetadata,
  PollMetadata,
  PraiseMetadata,
  ServerSearchHit,
} from '~/data/search/sent-hit'
import { isOfSameAccount } from '../core/accounts'
import { fold } from '../core/fold'
import { pictureOf } from '../core/pictures'
import type { Call } from '../core/service'
import type { Person } from '../core/person'
import { feedsFor, showFeed, type AnyFeed } from '../feeds/feeds'
import { visiblePosts } from '../posts/posts'

interface FoundHit {
  hit: ServerSearchHit
  /** What words are looked for in. */
  text: string
}

/** Everything that somebody may find, the best first: what is called so comes before what only speaks of it. */
export function findHits(call: Call, textQuery: string, types: string[] = []): ServerSearchHit[] {
  const words = fold(textQuery).split(/\s+/).filter(Boolean)
  return allHits(call)
    .filter(({ hit, text }) => (types.length === 0 || types.includes(hit.type)) && hasWords(text, words))
    .map(({ hit }) => ({ ...hit, highlights: highlight(hit.name, words) }))
    .toSorted((one, two) => Number(hasWords(two.name, words)) - Number(hasWords(one.name, words)))
}

export const findHit = (call: Call, wanted: { id: string; type: string }): ServerSearchHit[] =>
  allHits(call)
    .map(({ hit }) => hit)
    .filter(({ id, type }) => id === wanted.id && type === wanted.type)

const hasWords = (text: string, words: string[]) => words.every((word) => fold(text).includes(word))

function highlight(name: string, words: string[]): Record<string, string[]> {
  const marked = name
    .split(/(\s+)/)
    .map((part) => (words.some((word) => fold(part).includes(word)) ? `<em>${part}</em>` : part))
    .join('')
  return marked === name ? {} : { name: [marked] }
}

function allHits(call: Call): FoundHit[] {
  const { data, me } = call
  const colleagues = data.people.all().filter((one) => one.status === 'active' && isOfSameAccount(one, me))
  return [
    ...feedsFor(call)
      .filter((feed) => !('channelIds' in feed))
      .map((feed) => feedHit(feed, call)),
    ...colleagues.map((person) => personHit(person, call)),
    ...postHits(call),
  ]
}

function feedHit(feed: AnyFeed, call: Call): FoundHit {
  const {
    id,
    name,
    description = '',
    subType = 'Playlist',
    iconColor,
    memberCount,
    subscriberCount,
  } = showFeed(feed, call)
  const picture = pictureOf(feed, call, 'image-mid')?.url
  const metadata: FeedMetadata = {
    name,
    feedType: subType,
    description,
    createdAt: feed.createdAt,
    updatedAt: feed.updatedAt,
    contentCount: call.data.posts.all().filter(({ feedIds }) => feedIds.includes(id)).length,
    memberCount,
    subscriberCount,
    iconColor,
    ...(picture && { iconThumbnailUrl: picture, bannerThumbnailUrl: picture }),
  }
  const type = subType === 'Playlist' ? 'channel' : subType.toLowerCase()
  return { hit: { id, type, name, metadata }, text: `${name} ${description}` }
}

function personHit(person: Person, { data }: Call): FoundHit {
  const { id, displayName, email, jobTitle, biography, homeNetworkId, createdAt, updatedAt, lastLogin, hidden } = person
  const shown = { ...(!hidden.includes('email') && { email }), ...(!hidden.includes('jobTitle') && { jobTitle }) }
  const metadata: PersonMetadata = {
    displayName,
    biography,
    homeNetworkName: data.locations.find(homeNetworkId)?.name,
    lastLoginAt: lastLogin ?? undefined,
    createdAt,
    updatedAt,
    ...shown,
  }
  return {
    hit: { id, type: 'user', name: displayName, metadata },
    text: [displayName, ...Object.values(shown)].join(' '),
  }
}

/** Posts are called by their types, but for those that are mere text, pictures or files. */
function postHits(call: Call): FoundHit[] {
  return visiblePosts(call).map((post) => {
    const { id, title = '', caption = '', article = '', tags = [], feeds = [], authors = [] } = post
    const type = ['Page', 'Story', 'Event', 'Praise', 'Poll', 'Question'].includes(post.postType)
      ? post.postType.toLowerCase()
      : 'post'
    const isArticle = type === 'page' || type === 'story'
    const shared = {
      title,
      caption,
      tags,
      createdAt: post.createdAt,
      updatedAt: post.updatedAt,
      publishedAt: post.publishedAt,
      ...(post.cover?.contentId && { coverId: post.cover.contentId }),
    }
    const written: ArticleMetadata = {
      ...shared,
      article,
      createdByUserId: post.createdByUserId,
      readTimeInSeconds: post.readTimeInSeconds,
      authors: authors.map(({ userId, displayName }) => ({ authorId: userId, authorDisplayName: displayName })),
      feeds: feeds.flatMap((feed) => (feed.id ? { feedId: feed.id, feedType: feed.type, feedName: feed.name } : [])),
    }
    const { praiseType, praisedPeople = [] } = post.additionalInfo ?? {}
    const posted: EventMetadata & PraiseMetadata & PollMetadata = {
      ...shared,
      postType: post.postType,
      authors,
      feeds,
      attachments: post.attachments?.map((attachment) => ({ ...attachment })),
      ...(post.postSettings && {
        startAt: post.postSettings.startAt,
        endAt: post.postSettings.endAt,
        locations: post.postSettings.locations,
      }),
      ...(praiseType && {
        praiseType,
        praisedPeople: praisedPeople.map(({ userId, displayName }) => ({ id: userId, displayName })),
      }),
    }
    const text = [title, caption, article.replaceAll(/<[^>]+>/g, ' '), ...tags].join(' ')
    return { hit: { id, type, name: title, metadata: withoutEmptyLists(isArticle ? written : posted) }, text }
  })
}

/** The index knows no empty lists. Where somebody else's post has authors, this one has nothing. */
const withoutEmptyLists = (metadata: object) =>
  Object.fromEntries(
    Object.entries(metadata).map(([name, value]) => [name, Array.isArray(value) && value.length === 0 ? null : value]),
  )
