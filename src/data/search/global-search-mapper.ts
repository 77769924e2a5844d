import dayjs from 'dayjs'
import { UniversalSearchEnums } from '~/platform/enums/universal-search-enums'
import { unescapeHtml } from '~/platform/texts/markup'
import { pickTranslatedValue } from './translated-value'
import type { FoundItem } from './found-item'
import type {
  ArticleMetadata,
  AttachmentMetadata,
  DocumentMetadata,
  EventMetadata,
  FeedMetadata,
  PersonMetadata,
  PollMetadata,
  PostMetadata,
  PraiseMetadata,
  QuestionMetadata,
  ServerSearchHit,
  TextByLanguage,
} from './sent-hit'

/** What people find. Which fields there are follows from its `type`. */
export type SearchHit = ContentHit | FoundItem

/** What the global search finds. */
export type ContentHit = { [Type in ContentType]: HitOf<Type> }[ContentType]

type ContentType = keyof typeof fieldsOf

type HitOf<Type extends ContentType> = ReturnType<(typeof fieldsOf)[Type]> & {
  id: string
  type: Type
  name: string
  highlights: Record<string, string[]>
}

export const globalSearchMapper = {
  /** Nothing for kinds that the search screens can't show. */
  mapSearchHit(sent: ServerSearchHit | null | undefined): ContentHit | undefined {
    if (!sent?.metadata || !isContentType(sent.type)) return undefined
    const { id, type, name = '', highlights = {}, metadata } = sent
    // The type says what its metadata are, which no check of the types could follow.
    const mapFields = fieldsOf[type] as (metadata: object) => object
    return { id, type, name, highlights, ...mapFields(metadata) } as ContentHit
  },

  /** What the server keeps of a hit that somebody has opened. */
  mapRecentResult: ({ id, type }: Pick<SearchHit, 'id' | 'type'>) => ({ id, type }),
}

const isContentType = (type: string): type is ContentType => Object.hasOwn(fieldsOf, type)

const readText = (sent: TextByLanguage | undefined): string | undefined => pickTranslatedValue(sent).text

const timeOf = (text: string | undefined): Date | undefined => (text ? new Date(text) : undefined)

const timesOf = ({ createdAt, updatedAt }: { createdAt?: string; updatedAt?: string }) => ({
  createdAt: timeOf(createdAt),
  updatedAt: timeOf(updatedAt),
})

const mapAttachment = ({ createdAt, postDisplayName, ...sent }: AttachmentMetadata) => ({
  createdAt: timeOf(createdAt),
  contentName: sent.contentName,
  contentSize: sent.contentSize,
  contentType: sent.contentType,
  contentUrl: sent.contentUrl,
  thumbnailUrl: sent.thumbnailUrl,
  embedType: sent.embedType,
  postId: sent.postId,
  postName: readText(postDisplayName),
  postType: sent.postType,
  title: readText(sent.title),
  caption: readText(sent.caption),
})

const mapDocument = (sent: DocumentMetadata) => ({
  url: sent.documentLink,
  title: sent.documentTitle,
  documentName: sent.documentName,
  createdAt: timeOf(sent.createdDateTime),
  contentSize: sent.documentSize,
  thumbnailUrl: sent.thumbnailLink,
  documentType: sent.documentType,
  summary: sent.summary,
  author: { name: sent.authorName, email: sent.authorEmail },
  location: { name: sent.libraryName, url: sent.libraryLink },
})

const mapPerson = (sent: PersonMetadata) => ({
  ...timesOf(sent),
  displayName: sent.displayName,
  email: sent.email,
  username: sent.username,
  biography: sent.biography,
  homeNetworkName: sent.homeNetworkName,
  lastLoginAt: timeOf(sent.lastLoginAt),
  jobTitle: sent.jobTitle,
})

const mapFeed = (sent: FeedMetadata) => ({
  ...timesOf(sent),
  title: readText(sent.name),
  // Two names for the same.
  feedType: sent.feedType === 'Playlist' ? 'Channel' : sent.feedType,
  description: sent.description,
  contentCount: sent.contentCount,
  memberCount: sent.memberCount,
  subscriberCount: sent.subscriberCount,
  audienceCount: sent.audienceCount,
  privacyMode: sent.privacyMode,
  publishers: sent.publishers,
  icon: {
    color: sent.iconColor,
    contentId: sent.iconContentId,
    contentUrl: sent.iconContentUrl,
    thumbnailUrl: sent.iconThumbnailUrl,
  },
  banner: {
    contentId: sent.bannerContentId,
    contentUrl: sent.bannerContentUrl,
    thumbnailUrl: sent.bannerThumbnailUrl,
  },
})

const mapArticle = ({ authors = [], feeds = [], ...sent }: ArticleMetadata) => ({
  ...timesOf(sent),
  publishedAt: timeOf(sent.publishedAt),
  title: readText(sent.title),
  article: sent.article,
  caption: readText(sent.caption),
  summary: sent.summary,
  coverId: readText(sent.coverId),
  tags: sent.tags,
  createdBy: sent.createdByUserId,
  updatedBy: sent.updatedByUserId,
  numberOfWords: sent.numberOfWords,
  readTimeInSeconds: sent.readTimeInSeconds,
  authors: authors.map(({ authorId, authorName, authorDisplayName }) => ({
    id: authorId,
    name: authorName,
    displayName: authorDisplayName,
  })),
  feeds: feeds.map(({ feedId, feedType, feedName }) => ({ id: feedId, type: feedType, name: feedName })),
})

const mapPost = ({ attachments = [], authors = [], feeds = [], ...sent }: PostMetadata) => ({
  ...timesOf(sent),
  publishedAt: timeOf(sent.publishedAt),
  postType: sent.postType,
  title: readText(sent.title),
  caption: readText(sent.caption),
  coverId: readText(sent.coverId),
  contentThumbnailUrl: sent.contentThumbnailUrl,
  contentUrl: sent.contentUrl,
  contentType: sent.contentType,
  tags: sent.tags,
  attachments: attachments.map(({ addedAt, ...attachment }) => ({ ...attachment, addedAt: timeOf(addedAt) })),
  // Posts name their authors as people do elsewhere, or by the ids of users.
  authors: authors.map(({ userId, ...author }) => ({ ...author, id: author.id ?? userId })),
  feeds,
})

const mapPraise = ({ praiseType, praisedPeople = [], ...post }: PraiseMetadata) => ({
  ...mapPost(post),
  praiseType,
  praisedPeople: praisedPeople.map(({ username, ...person }) => ({ ...person, userName: username })),
})

const mapPoll = ({ postDisplayName, totalVotes, options, ...post }: PollMetadata) => ({
  ...mapPost(post),
  postDisplayName: readText(postDisplayName),
  totalVotes,
  options,
})

const mapQuestion = ({ bestAnswer, ...post }: QuestionMetadata) => ({ ...mapPost(post), bestAnswer: bestAnswer?.body })

function mapEvent({ startAt, endAt, locations = [], ...post }: EventMetadata) {
  const isAllDay = isMidnight(startAt) && isMidnight(endAt)
  const read = isAllDay ? dayOf : timeOf
  return {
    ...mapPost(post),
    startAt: read(startAt),
    endAt: read(endAt),
    isAllDay,
    // Events keep the names of places as markup.
    locations: locations.map(({ locationId, name }) => ({ locationId, name: name && unescapeHtml(name) })),
  }
}

/** Hits don't say that an event takes whole days. Servers keep those as midnight in Greenwich. */
const isMidnight = (text = '') => Date.parse(text) % 86_400_000 === 0

/** The same day everywhere. */
const dayOf = (text = ''): Date => dayjs(text.slice(0, 10)).toDate()

const { GlobalTypes } = UniversalSearchEnums

const fieldsOf = {
  [GlobalTypes.Attachment]: mapAttachment,
  [GlobalTypes.User]: mapPerson,
  [GlobalTypes.Story]: mapArticle,
  [GlobalTypes.Page]: mapArticle,
  [GlobalTypes.Post]: mapPost,
  [GlobalTypes.Praise]: mapPraise,
  [GlobalTypes.Poll]: mapPoll,
  [GlobalTypes.Question]: mapQuestion,
  [GlobalTypes.EventPost]: mapEvent,
  [GlobalTypes.Community]: mapFeed,
  [GlobalTypes.Topic]: mapFeed,
  [GlobalTypes.Channel]: mapFeed,
  [GlobalTypes.SharePointDocument]: mapDocument,
}
