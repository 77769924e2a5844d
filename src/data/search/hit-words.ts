import { postHelper } from '~/data/posts/post-helper'
import type { FeedPost } from '~/data/posts/post'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { GlobalSearchType } from '~/platform/enums/global-search-enums'
import type { ContentHit, SearchHit } from './global-search-mapper'

const { PostType } = FeedEnums

type PostHit = Extract<ContentHit, { type: 'post' | 'praise' | 'poll' | 'question' }>
type WrittenHit = PostHit | Extract<ContentHit, { type: 'page' | 'story' | 'event' }>

/** Nothing for what isn't a post. Hits that are called after their type needn't have it again. */
export function postTypeOfHit(hit: SearchHit): FeedPost['postType'] | undefined {
  if (!isWritten(hit)) return undefined
  const given = 'postType' in hit ? hit.postType : undefined
  return Object.values(PostType).find((one) => one === given || one.toLowerCase() === hit.type) ?? PostType.Text
}

const writtenTypes = new Set<string>(['page', 'story', 'event', 'post', 'praise', 'poll', 'question'])
const isWritten = (hit: SearchHit): hit is WrittenHit => writtenTypes.has(hit.type)

/** To the server, films are posts. */
export const kindOfHit = (hit: SearchHit): GlobalSearchType =>
  hit.type === GlobalSearchType.post && hit.postType === PostType.Video ? GlobalSearchType.video : hit.type

/** Whoever wrote it, or the first of those who did. */
export function authorOfHit(hit: WrittenHit): string | undefined {
  const authors: { id?: string; displayName?: string; name?: string; username?: string }[] = hit.authors
  const author = ('createdBy' in hit && authors.find(({ id }) => id === hit.createdBy)) || authors[0]
  return author?.displayName || author?.name || author?.username
}

/** How its text begins. */
export const firstWordsOf = ({ caption }: Pick<WrittenHit, 'caption'>): string =>
  postHelper.htmlToExcerpt(caption ?? '')
