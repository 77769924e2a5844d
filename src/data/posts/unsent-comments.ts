import { observable, runInAction } from 'mobx'
import { authorizationService } from '~/platform/session/authorization-service'
import { isRecord } from '~/platform/records'
import { deviceRecord } from '~/platform/storage/device-record'

/** A comment or an answer that the server doesn't have yet. */
export interface UnsentComment {
  /** Begins with "optimistic-". */
  commentId: string
  postId: string
  isAnswer: boolean
  /** Stored rich text as JSON, as it will be sent. */
  body: string
  created: string
  state: 'sending' | 'failed'
  /** Why it failed, for people. */
  failure?: string
  /** It has been on its way, so the server may have it although nobody heard so. */
  mayHaveArrived: boolean
  /** The person's comments with the same words that were there before the first try. */
  earlierIds?: string[]
}

interface Kept {
  /** What stands in the field below a post, by the post's id, and in that of a comment being changed, by its own. */
  drafts: Record<string, string>
  comments: UnsentComment[]
}

/**
 * What somebody writes below posts, from the first letter until the server has it. It stays on the device by person, and is
 * observable.
 */
export const unsentComments = {
  /** The newest first, like the comments above which they stand. */
  of: (postId: string): UnsentComment[] => kept().comments.filter((comment) => comment.postId === postId),

  /** What is in the field: the body of a comment, or nothing. */
  getDraft: (id: string): string | undefined => kept().drafts[id],

  /** An empty body clears it. */
  keepDraft(id: string, body: string | undefined): void {
    change(({ drafts }) => {
      if (body) drafts[id] = body
      else delete drafts[id]
    })
  },

  /** Takes the place of the draft. */
  add(comment: UnsentComment): UnsentComment {
    change((record) => {
      delete record.drafts[comment.postId]
      record.comments.unshift(comment)
    })
    return comment
  },

  change(commentId: string, changes: Partial<UnsentComment>): void {
    change(({ comments }) => {
      const comment = comments.find((one) => one.commentId === commentId)
      if (comment) Object.assign(comment, changes)
    })
  },

  discard(commentId: string): void {
    change((record) => {
      record.comments = record.comments.filter((one) => one.commentId !== commentId)
    })
  },
}

const userId = () => authorizationService.getCurrentUser()?.id ?? ''
const onDevice = deviceRecord('unsent comments', () => `unsentComments.${userId()}`)

/** By person: somebody else may sign in on the same page. */
const byPerson = new Map<string, Kept>()

function kept(): Kept {
  const known = byPerson.get(userId())
  if (known) return known
  const record = observable(readKept())
  byPerson.set(userId(), record)
  return record
}

function readKept(): Kept {
  const stored = onDevice.read()
  if (!isKept(stored)) return { drafts: {}, comments: [] }
  // What was on its way when the page closed isn't any more.
  return { ...stored, comments: stored.comments.map((comment) => ({ ...comment, state: 'failed' })) }
}

const isKept = (stored: unknown): stored is Kept =>
  isRecord(stored) && isRecord(stored.drafts) && Array.isArray(stored.comments)

function change(edit: (record: Kept) => void): void {
  const record = kept()
  runInAction(() => edit(record))
  // Another window may have kept something there meanwhile, which this one doesn't know.
  const all = readKept()
  edit(all)
  onDevice.write(all)
}
