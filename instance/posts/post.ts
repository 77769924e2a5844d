import type {
  AttendeeStatus,
  EventSettings,
  PostDraft,
  PostOrigin,
  PromotingSchedule,
  PublicationWindow,
  ServerPost,
  SocialChoices,
} from '~/data/posts/post'
import type { RichTextContent } from '~/platform/texts/rich-text'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { fromNow, onDay } from '../core/times'

declare module '../core/data' {
  interface Records {
    posts: Post
    attendances: Attendance
  }
}

/** What people read in their app. What people do with it lies in `post-responses.ts`. */
export interface Post extends Stored {
  postType: ServerPost['postType']
  title: string
  /** Of a page, what lists call it where that isn't its title. */
  name?: string
  /** Of a poll, its options: one on each line. */
  caption: string
  /** The body, as markup. */
  article?: string
  /** The body, as editors write it. Pages and stories without one have their markup turned into it. */
  content?: RichTextContent
  summary?: string
  baseLanguage: string
  /** Of the text in this language, once another one has come first. */
  articleId?: string
  /** The same in other languages. */
  variations: Variation[]
  authorIds: string[]
  feedIds: string[]
  tags: string[]
  /** Contents of the library. The first picture is the post's cover. */
  attachments: { contentId: string; embedType: 'Inline' | 'Download'; key?: string }[]
  /** What a post of the type "Content" shows. */
  contentId?: string
  configuration?: SocialChoices
  postSettings?: EventSettings
  /** Outside of it, only its authors see the post. */
  schedule?: PublicationWindow
  promotingSchedule?: PromotingSchedule
  promotedAt?: string
  praise?: { praiseType: string; personIds: string[] }
  /** Without options of its own, its caption has one on each line. */
  poll?: { options?: PollOption[]; isMultiOption?: boolean; pollLength?: number; closedAt?: string }
  /** Of a question: the comment that answers it best. */
  bestAnswerId?: string
  /** The connector that brought it in. */
  postOrigin?: PostOrigin
  publishedAt: string
  /** Only those who may change it see a draft, and only moderators what is blocked. */
  status: 'Published' | 'Draft' | 'Blocked'
  /** What it was before somebody removed it. */
  statusBefore?: 'Published' | 'Draft'
  impressionCount: number
}

type PollOption = NonNullable<PostDraft['options']>[number]

/** One language of a page or a story, as people read it. What it doesn't bring is that of the first one. */
export interface Variation
  extends
    Pick<Post, 'id' | 'title' | 'caption' | 'article' | 'content' | 'summary'>,
    Partial<Pick<Post, 'attachments'>> {
  languageKey: string
}

/** What somebody has answered to an invitation. */
export interface Attendance extends Stored {
  postId: string
  personId: string
  status: AttendeeStatus
}

/** Authors know the text of a page or a story, in its first language, under this id. */
export const articleIdOf = ({ articleId, id }: Pick<Post, 'id' | 'articleId'>): string => articleId ?? id

export const postNamed = (title: string) => idOf(`post ${title}`)

/** The same for all, so that those that say nothing else stay in their order. */
const anHourAgo = fromNow({ minutes: -60 })

/** A post with this title, out since an hour ago. What isn't given is as with most. */
export const post = (details: Pick<Post, 'title'> & Partial<Post>): Post => {
  const publishedAt = details.publishedAt ?? anHourAgo
  return {
    id: postNamed(details.title),
    postType: 'Text',
    caption: '',
    baseLanguage: 'en',
    variations: [],
    authorIds: [],
    feedIds: [],
    tags: [],
    attachments: [],
    publishedAt,
    status: 'Published',
    impressionCount: 0,
    createdAt: publishedAt,
    updatedAt: publishedAt,
    ...details,
  }
}

/** For a post that somebody has put among the featured ones, so many days ago. */
export const featured = (days: number): Pick<Post, 'promotingSchedule' | 'promotedAt'> => ({
  promotingSchedule: {
    isEnabled: true,
    schedule: { timeZone: 'Europe/London', startDate: onDay(-days, '08:00').slice(0, 19), endDate: null },
  },
  promotedAt: fromNow({ days: -days }),
})
