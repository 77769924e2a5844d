import type { PostComment } from './comment-client'

/** What a post of the type "Poll" asks. */
export interface Poll {
  id: string
  title: string
  options: PollOption[]
  /** How many people have voted, not how many votes there are. */
  totalVotes: number
  isMultiOption: boolean
  isClosed: boolean
  /** For how many days people can vote. */
  pollLength?: number
}

export interface PollOption {
  id: string
  value: string
  votes: number
  currentUserVotedOption: boolean
}

/** What somebody says below a question. */
export interface PostAnswer extends PostComment {
  bestAnswer: boolean
  votes: number
  currentUserVoted: boolean
}

export type AnswerOrder = 'topRated' | 'updatedAt' | '-updatedAt'

export interface AnswerCriteria {
  sort: AnswerOrder
  /** How many are there already. */
  start?: number
  cursor?: string | undefined
}

export interface AnswerPage {
  items: PostAnswer[]
  /** What the next page is asked for with. Some servers have none, and only say whether there is more. */
  nextPage?: string
  isEndOfPage: boolean
}

export interface BestAnswer {
  commentId: string
  userId: string
  userName: string
  /** Stored rich text, as in comments. */
  body: string
}
