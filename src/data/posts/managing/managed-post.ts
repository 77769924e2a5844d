import { FeedEnums } from '~/platform/enums/feed-enums'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { htmlToExcerpt } from '../captions'
import type { FeedPost } from '../post'

/** What somebody who looks after posts does something with. The console's pages and stories fit too. */
export interface ManagedPost extends Pick<FeedPost, 'id' | 'postType'> {
  title?: string
  caption?: string
}

type Kind = 'Post' | 'Page' | 'Story' | 'Event' | 'Poll' | 'Praise' | 'Question'
type PostOfType = Pick<FeedPost, 'postType'>

const { Page, Story, Event, Praise, Poll, Question } = FeedEnums.PostType
const ownKinds: readonly string[] = [Page, Story, Event, Praise, Poll, Question]

/** "Post" for all that people write quickly; the others go by their type. */
const kindOf = ({ postType }: PostOfType): Kind => (ownKinds.includes(postType) ? (postType as Kind) : 'Post')

export const allSameType = (posts: readonly PostOfType[], postType: string): boolean =>
  posts.every((post) => post.postType === postType)

/** By their kind, each in the order in which they come. */
export function groupItemsByType<Post extends PostOfType>(posts: readonly Post[]): Partial<Record<Kind, Post[]>> {
  const groups: Partial<Record<Kind, Post[]>> = {}
  for (const post of posts) (groups[kindOf(post)] ??= []).push(post)
  return groups
}

/** What people call its kind: "Page". */
export const getPostTypeLabel = (post: PostOfType): string => kinds[kindOf(post)].label()

/** What stands for it in lists and questions. People write quickly without a title, and pictures without a word. */
export function getPostName({ postType, title, caption }: Omit<ManagedPost, 'id'>): string {
  const name = title?.trim() || htmlToExcerpt(caption ?? '', 80)
  if (name) return name
  return postType === Page
    ? t('POSTS.LABELS.UNTITLED_PAGE', 'Untitled page')
    : t('POSTS.LABELS.UNTITLED_POST', 'Untitled post')
}

/** For sentences, as markup: "‘Quarterly results’ page", or "(3) posts". */
export function getItemsNameLabel(posts: readonly Omit<ManagedPost, 'id'>[]): string {
  const [first, ...others] = posts
  if (!first) return ''
  if (others.length === 0) return kinds[kindOf(first)].named(escapeHtml(getPostName(first)))
  const common = [Page, Story, Praise, Event].find((postType) => allSameType(posts, postType))
  return severalOf[common ?? 'Post'](posts.length)
}

const kinds: Readonly<Record<Kind, { label: () => string; named: (name: string) => string }>> = {
  Post: {
    label: () => t('POSTS.KINDS.POST', 'Post'),
    named: (name) => t('POSTS.NAMED.POST', '‘{{name}}’ post', { name }),
  },
  Page: {
    label: () => t('POSTS.KINDS.PAGE', 'Page'),
    named: (name) => t('POSTS.NAMED.PAGE', '‘{{name}}’ page', { name }),
  },
  Story: {
    label: () => t('POSTS.KINDS.STORY', 'Story'),
    named: (name) => t('POSTS.NAMED.STORY', '‘{{name}}’ story', { name }),
  },
  Event: {
    label: () => t('POSTS.KINDS.EVENT', 'Event'),
    named: (name) => t('POSTS.NAMED.EVENT', '‘{{name}}’ event', { name }),
  },
  Poll: {
    label: () => t('POSTS.KINDS.POLL', 'Poll'),
    named: (name) => t('POSTS.NAMED.POLL', '‘{{name}}’ poll', { name }),
  },
  Praise: {
    label: () => t('POSTS.KINDS.PRAISE', 'Praise'),
    named: (name) => t('POSTS.NAMED.PRAISE', '‘{{name}}’ praise', { name }),
  },
  Question: {
    label: () => t('POSTS.KINDS.QUESTION', 'Question'),
    named: (name) => t('POSTS.NAMED.QUESTION', '‘{{name}}’ question', { name }),
  },
}

const severalOf = {
  Post: (count: number) => t('POSTS.SEVERAL.POSTS', '({{count}}) posts', { count }),
  Page: (count: number) => t('POSTS.SEVERAL.PAGES', '({{count}}) pages', { count }),
  Story: (count: number) => t('POSTS.SEVERAL.STORIES', '({{count}}) stories', { count }),
  Praise: (count: number) => t('POSTS.SEVERAL.PRAISES', '({{count}}) praises', { count }),
  Event: (count: number) => t('POSTS.SEVERAL.EVENTS', '({{count}}) events', { count }),
}
