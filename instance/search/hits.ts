/*
 * Turns feeds, people, posts and the files attached to those posts into entries, and the entries
 * that match a query into hits. The list is gathered anew for each call, narrowed by type, filters
 * and words, and put in order. An entry carries its texts for matching from the start, but its
 * metadata is made only when show is called. Whoever calls findEntries can therefore sort and cut
 * the list before paying for the details.
 */
import type {
  ArticleMetadata,
  AttachmentMetadata,
  EventMetadata,
  FeedMetadata,
  PersonMetadata,
  PollMetadata,
  PraiseMetadata,
  ServerSearchHit,
  TextByLanguage,
} from '~/data/search/sent-hit'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { isOfSameAccount } from '../core/accounts'
import { listOf } from '../core/lists'
import type { Person } from '../core/person'
import { pictureOf } from '../core/pictures'
import type { Call } from '../core/service'
import { feedsFor, findFeed, showFeed, type AnyFeed } from '../feeds/feeds'
import { hasSection } from '../navigation/section-access'
import type { Post } from '../posts/post'
import { isNewsFor, newestPosts, showFile, showPost } from '../posts/posts'
import { searchIndex } from './searches'
import { hasWords, highlight, readWords } from './words'

/** A record as the index knows it. The rest is made only of what goes out. */
interface Entry {
  id: string
  type: string
  name: string
  /** What words are looked for in, by field and language: "title.en". */
  texts: Record<string, string>
  tags?: string[]
  authorIds?: string[]
  /** When it came out. */
  addedAt: string
  show(): object
}

export interface HitQuery {
  types?: string[]
  /** Lists are texts, with commas. */
  filters?: { tags?: string; author?: string; startDate?: string }
  sortField?: string
  sortOrder?: string
}

/** Everything that somebody may find, the best first: what is called so comes before what only speaks of it. */
export const findHits = (call: Call, textQuery: string, types: string[] = []): ServerSearchHit[] =>
  findEntries(call, textQuery, { types }).map(({ show }) => show())

/** The same, as hits that are still to be made. */
export function findEntries(
  call: Call,
  textQuery: string,
  query: HitQuery,
): { name: string; show(): ServerSearchHit }[] {
  const words = readWords(textQuery)
  const { types = [] } = query
  const { isBeingBuilt } = searchIndex(call.data)
  // While the index is being built, only the entries at positions 0, 2, 4 and so on are found.
  // This has to come before the other filters: after them the positions would depend on the query,
  // and the same entry would come and go with the words.
  const found = allEntries(call)
    .filter((_, index) => !isBeingBuilt || index % 2 === 0)
    .filter((entry) => (types.length === 0 || types.includes(entry.type)) && fitsFilters(entry, query))
    .filter(({ texts }) => hasWords(Object.values(texts).join(' '), words))
  return inOrder(found, words, query).map((entry) => ({ name: entry.name, show: () => showEntry(entry, words) }))
}

/**
 * Goes through the same entries as a search, so an id that the caller couldn't find gives an empty
 * list here too. Words, filters and the state of the index play no part.
 */
export const findHit = (call: Call, wanted: { id: string; type: string }): ServerSearchHit[] =>
  allEntries(call)
    .filter(({ id, type }) => id === wanted.id && type === wanted.type)
    .map((entry) => showEntry(entry, []))

const showEntry = ({ id, type, name, texts, show }: Entry, words: string[]): ServerSearchHit => ({
  id,
  type,
  name,
  highlights: highlight(texts, words),
  metadata: show(),
})

/**
 * Within one filter a single match is enough, but all filters must hold together: two tags and an
 * author find what has either tag and is by that author. Feeds and people carry neither tags nor
 * authorIds, so each of these filters drops them. The startDate itself is included; one that can't
 * be parsed lets nothing pass, as comparing with NaN is false.
 */
function fitsFilters({ tags = [], authorIds = [], addedAt }: Entry, { filters = {} }: HitQuery): boolean {
  const [wantedTags, wantedAuthors] = [listOf(filters.tags), listOf(filters.author)]
  return (
    (wantedTags.length === 0 || wantedTags.some((tag) => tags.includes(tag))) &&
    (wantedAuthors.length === 0 || wantedAuthors.some((id) => authorIds.includes(id))) &&
    (!filters.startDate || Date.parse(addedAt) >= Date.parse(filters.startDate))
  )
}

function inOrder(entries: Entry[], words: string[], { sortField, sortOrder }: HitQuery): Entry[] {
  // The direction counts for 'Name' and 'Added' only. Anything but 'Descending', even a missing
  // sortOrder, means ascending.
  const direction = sortOrder === 'Descending' ? -1 : 1
  if (sortField === 'Name') return entries.toSorted((one, two) => direction * one.name.localeCompare(two.name))
  // Dates are compared as texts, which gives the order in time as long as they are all written in
  // the same ISO form.
  if (sortField === 'Added') return entries.toSorted((one, two) => direction * one.addedAt.localeCompare(two.addedAt))
  // Rank 0 is for names that have the words, 1 for the rest. The sort is stable, so equal ranks
  // keep the order of allEntries: ranks 1, 0, 1, 0 come out as the second, fourth, first and third
  // entry.
  const rankOf = ({ name }: Entry) => Number(!hasWords(name, words))
  return entries
    .map((entry) => ({ entry, rank: rankOf(entry) }))
    .toSorted((one, two) => one.rank - two.rank)
    .map(({ entry }) => entry)
}

function allEntries(call: Call): Entry[] {
  const { data, me } = call
  // Without the People section the caller finds no colleagues, whatever types are asked for.
  const colleagues = hasSection(ConsoleEnums.SectionMenu.People, call)
    ? data.people.all().filter((one) => one.status === 'active' && isOfSameAccount(one, me))
    : []
  // Files are taken from this same list, so a file that is attached only to posts the caller
  // doesn't get as news isn't found either.
  const posts = newestPosts(call).filter((post) => isNewsFor(post, call))
  // The order of these four parts shows in the results: it settles equal ranks, and it decides
  // which entries sit at even positions while the index is being built. Feeds with channelIds get
  // no entry.
  return [
    ...feedsFor(call)
      .filter((feed) => !('channelIds' in feed))
      .map((feed) => feedEntry(feed, call)),
    ...colleagues.map((person) => personEntry(person, call)),
    ...posts.map((post) => postEntry(post, call)),
    ...fileEntries(posts, call),
  ]
}

function feedEntry(feed: AnyFeed, call: Call): Entry {
  // A feed without a subType counts as 'Playlist' and is found as 'channel'. Any other subType
  // becomes the type in lower case, so "Topic" would give "topic".
  const { id, name, description = '', subType = 'Playlist', ...shown } = showFeed(feed, call)
  const picture = pictureOf(feed, call, 'image-mid')?.url
  return {
    id,
    type: subType === 'Playlist' ? 'channel' : subType.toLowerCase(),
    name,
    texts: { name, description },
    addedAt: feed.createdAt,
    // The contentCount goes through all posts, once for each feed that is shown. Outside of show
    // it would do so for each feed at every search.
    show: (): FeedMetadata => ({
      name,
      feedType: subType,
      description,
      createdAt: feed.createdAt,
      updatedAt: feed.updatedAt,
      contentCount: call.data.posts.all().filter(({ feedIds }) => feedIds.includes(id)).length,
      memberCount: shown.memberCount,
      subscriberCount: shown.subscriberCount,
      iconColor: shown.iconColor,
      ...('privacyType' in feed && { privacyMode: feed.privacyType }),
      ...(picture && { iconThumbnailUrl: picture, bannerThumbnailUrl: picture }),
    }),
  }
}

function personEntry(person: Person, { data }: Call): Entry {
  const { id, displayName, email, jobTitle, biography = '', homeNetworkId, hidden } = person
  // What a person hides must be missing from both the texts and the metadata, which is why both
  // are filled from this one object. Were a hidden email still among the texts, a search for it
  // would give it away by finding the person.
  const shown = { ...(!hidden.includes('email') && { email }), ...(!hidden.includes('jobTitle') && { jobTitle }) }
  const homeNetworkName = data.locations.find(homeNetworkId)?.name
  return {
    id,
    type: 'user',
    name: displayName,
    texts: { displayName, biography, ...(homeNetworkName && { homeNetworkName }), ...shown },
    addedAt: person.createdAt,
    show: (): PersonMetadata => ({
      displayName,
      biography,
      homeNetworkName,
      lastLoginAt: person.lastLogin ?? undefined,
      createdAt: person.createdAt,
      updatedAt: person.updatedAt,
      ...shown,
    }),
  }
}

/** Posts are called by their types, but for those that are mere text, pictures or files. */
function postEntry(post: Post, call: Call): Entry {
  const { data } = call
  const type = ['Page', 'Story', 'Event', 'Praise', 'Poll', 'Question'].includes(post.postType)
    ? post.postType.toLowerCase()
    : 'post'
  // An id without a record adds an empty list, which flatMap drops, so no gaps or stray commas get
  // into the searched text. The feeds below work the same way.
  const authors = post.authorIds.flatMap((id) => data.people.find(id)?.displayName ?? [])
  const feeds = post.feedIds.flatMap((id) => findFeed(id, data)?.name ?? [])
  return {
    id: post.id,
    type,
    name: post.title || (post.name ?? ''),
    texts: {
      ...textsOf(post),
      tags: post.tags.join(' '),
      'authors.displayName': authors.join(', '),
      'feeds.name': feeds.join(', '),
    },
    tags: post.tags,
    authorIds: post.authorIds,
    addedAt: post.publishedAt,
    // Articles have a form of their own, with title and caption in each language. All other types
    // share showOther.
    show: () => (type === 'page' || type === 'story' ? showArticle(post, call) : showOther(post, call)),
  }
}

/**
 * The post itself comes first, as the version in its base language. Should a variation have the
 * same languageKey, the variation wins, because Object.fromEntries keeps the last value for a key.
 */
const versionsOf = (post: Post) => [{ ...post, languageKey: post.baseLanguage }, ...post.variations]

/**
 * Makes three texts for each version. A post in "en" with one variation in "de" gets six, from
 * "title.en" to "article.de", so words are found in any language and highlights can name the field
 * they belong to.
 */
const textsOf = (post: Post): Record<string, string> =>
  Object.fromEntries(
    versionsOf(post).flatMap(({ languageKey, title, caption, article = '', content }) => {
      // Blocks go before the article, even when there are none in the list, since ?? gives way
      // only to null and undefined. Tags turn into spaces and not into nothing:
      // "<p>wet</p><p>clay</p>" must stay two words.
      const body = content?.blocks?.map(({ text }) => text).join(' ') ?? article.replaceAll(/<[^>]+>/g, ' ')
      const texts = { title, caption: caption.replaceAll(/<[^>]+>/g, ' '), article: body }
      return Object.entries(texts).map(([field, text]) => [`${field}.${languageKey}`, text])
    }),
  )

const byLanguage = (post: Post, field: 'title' | 'caption'): TextByLanguage =>
  Object.fromEntries(versionsOf(post).map((version) => [version.languageKey, version[field]]))

function showArticle(post: Post, call: Call): object {
  const {
    article = '',
    tags,
    feeds = [],
    authors = [],
    cover,
    readTimeInSeconds,
    createdByUserId,
  } = showPost(post, call)
  // Title and caption are read from the post's versions, the article and the rest from showPost.
  // Feeds without an id are left out, and coverId is missing altogether if there is no cover.
  const metadata: ArticleMetadata = {
    title: byLanguage(post, 'title'),
    caption: byLanguage(post, 'caption'),
    article,
    tags,
    createdAt: post.createdAt,
    updatedAt: post.updatedAt,
    publishedAt: post.publishedAt,
    createdByUserId,
    readTimeInSeconds,
    ...(cover?.contentId && { coverId: cover.contentId }),
    authors: authors.map(({ userId, displayName }) => ({ authorId: userId, authorDisplayName: displayName })),
    feeds: feeds.flatMap((feed) => (feed.id ? { feedId: feed.id, feedType: feed.type, feedName: feed.name } : [])),
  }
  return withoutEmptyLists(metadata)
}

function showOther(post: Post, call: Call): object {
  const { title, caption, tags, authors, feeds, cover, attachments, postSettings, additionalInfo } = showPost(
    post,
    call,
  )
  const { praiseType, praisedPeople = [] } = additionalInfo ?? {}
  // One shape serves all the remaining types. Times and locations are added only with
  // postSettings, and praise only with a praiseType; otherwise those keys don't appear at all, as
  // spreading undefined adds nothing. Each attachment keeps its fields but goes by its contentId.
  const metadata: EventMetadata & PraiseMetadata & PollMetadata = {
    title,
    caption,
    tags,
    postType: post.postType,
    createdAt: post.createdAt,
    updatedAt: post.updatedAt,
    publishedAt: post.publishedAt,
    authors,
    feeds,
    ...(cover?.contentId && { coverId: cover.contentId }),
    attachments: attachments?.map((attachment) => ({ ...attachment, id: attachment.contentId })),
    ...(postSettings && {
      startAt: postSettings.startAt,
      endAt: postSettings.endAt,
      locations: postSettings.locations,
    }),
    ...(praiseType && {
      praiseType,
      praisedPeople: praisedPeople.map(({ userId, displayName }) => ({ id: userId, displayName })),
    }),
  }
  return withoutEmptyLists(metadata)
}

/** Files are found with the post that brings them, the newest one. */
function fileEntries(posts: Post[], call: Call): Entry[] {
  const files = posts.flatMap((post) =>
    post.attachments
      .filter(({ embedType }) => embedType === 'Download')
      .map(({ contentId, embedType }) => [contentId, { post, embedType }] as const),
  )
  // A Map keeps the last value set for a key, so the list is turned round to let the first post
  // win. If a file is in the first and the third post, the third is set before the first replaces
  // it. This relies on the posts coming newest first.
  return [...new Map(files.toReversed())].flatMap(([id, { post, embedType }]): Entry[] => {
    // An attachment whose content has no record gets no entry.
    const file = call.data.contents.find(id)
    if (!file) return []
    return [
      {
        id,
        type: 'attachment',
        name: file.fileName,
        texts: { name: file.fileName, contentName: file.name, tags: file.tags.join(' ') },
        authorIds: post.authorIds,
        addedAt: file.createdAt,
        show: (): AttachmentMetadata => {
          const { contentType, contentUrl, contentThumbnailUrl } = showFile(id, call)
          return {
            contentName: file.name,
            contentSize: file.size,
            contentType,
            contentUrl,
            thumbnailUrl: contentThumbnailUrl,
            embedType,
            postId: post.id,
            postDisplayName: post.title,
            postType: post.postType,
            createdAt: file.createdAt,
          }
        },
      },
    ]
  })
}

/** The index knows no empty lists. Where somebody else's post has authors, this one has nothing. */
const withoutEmptyLists = (metadata: object) =>
  Object.fromEntries(
    Object.entries(metadata).map(([name, value]) => [name, Array.isArray(value) && value.length === 0 ? null : value]),
  )
