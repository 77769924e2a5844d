import type { PinnedPost } from '~/data/posts/post'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    comments: Comment
    answerVotes: AnswerVote
    pollVotes: PollVote
    reactions: Reaction
    bookmarks: Bookmark
    pins: Pin
    postReports: PostReport
    narrations: Narration
  }
}

export interface Comment extends Stored {
  postId: string
  personId: string
  /** Stored rich text as JSON. Older ones are plain. */
  body: string
  isEdited?: boolean
  baseLanguage?: string
  /** The same words in other languages, for whoever asks for a translation. */
  translations?: Record<string, string>
}

/** Somebody finds an answer good. */
export interface AnswerVote extends Stored {
  commentId: string
  personId: string
}

/** What somebody has chosen in a poll. Everybody has one for each. */
export interface PollVote extends Stored {
  postId: string
  personId: string
  optionIds: string[]
}

/** Everybody has one for each post and comment. */
export interface Reaction extends Stored {
  contentId: string
  personId: string
  reactionType: string
}

export interface Bookmark extends Stored {
  postId: string
  personId: string
}

/** Keeps a post at the top of a feed. */
export interface Pin extends Stored {
  feedId: string
  postId: string
  schedule: PinnedPost['schedule']
}

export interface PostReport extends Stored {
  postId: string
  personId: string
  categoryId: string
  remarks: string
  status: 'Pending' | 'Closed'
  resolution: 'AllowPost' | 'BlockPost' | 'Undefined'
  history: { resolution: string; comment: string | null; reviewedBy: string; createdAt: string }[]
}

/** How a post is read aloud. Its id is the post's; one without has only to be asked for. */
export interface Narration extends Stored {
  state: 'Finished' | 'Failing'
}

export const reportCategories = ['Advertising', 'Unkind', 'Not true', 'R&D secrets'].map((name) => ({
  id: idOf(`report category ${name}`),
  name,
}))
