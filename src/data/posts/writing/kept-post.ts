import { observable, reaction, runInAction, toJS } from 'mobx'
import { isRecord } from '~/platform/records'
import { authorizationService } from '~/platform/session/authorization-service'
import { deviceRecord } from '~/platform/storage/device-record'
import type { WrittenAttachment } from './attachments'
import type { WrittenKind, WrittenPost } from './written-post'

/** A post that somebody has begun. */
interface KeptPost {
  post: WrittenPost
  /** Those that the server has. */
  attachments: WrittenAttachment[]
  cover?: WrittenAttachment
  /** The names of files that hadn't gone up, or that the server has cleared away: people have to choose them again. */
  lostFiles: string[]
  /** Set once it was on its way, so the server may have it although nobody heard so. */
  earlierIds?: string[]
  keptAt: number
}

const kinds: WrittenKind[] = ['post', 'question', 'poll', 'event', 'praise']

/**
 * What somebody writes stays on the device until it is posted or given up: a phone may end the page while its camera is
 * open. There is one post of each kind for each place where people begin to write: a feed, a group of channels, or, with
 * an empty id, everywhere else.
 */
export const keptPosts = {
  read(kind: WrittenKind, place: string): KeptPost | undefined {
    const kept = recordOf(kind, place).read()
    if (!isKept(kept) || kept.post.kind !== kind) return undefined
    const { cover, attachments, lostFiles = [] } = kept
    const isLost = (file: WrittenAttachment | undefined) => file && !isThere(file)
    return {
      ...kept,
      attachments: attachments.filter(isThere),
      cover: cover && isThere(cover) ? cover : undefined,
      lostFiles: [...lostFiles, ...[cover, ...attachments].flatMap((file) => (isLost(file) ? (file?.name ?? []) : []))],
    }
  },

  /** The kind of what somebody has written last there. Whoever is observing hears when it changes. */
  findKind(place: string): WrittenKind | undefined {
    changes.get()
    const kept = kinds.flatMap((kind) => keptPosts.read(kind, place) ?? [])
    return kept.toSorted((one, other) => other.keptAt - one.keptAt)[0]?.post.kind
  },

  write(place: string, { post, attachments, cover, lostFiles = [], earlierIds }: PostToKeep): void {
    const [banner] = cover ? keepUploaded([cover]) : []
    const isOnItsWay = ({ state }: WrittenAttachment) => state === 'uploading' || state === 'failed'
    const unsent = [...(cover ? [cover] : []), ...attachments].filter(isOnItsWay).map(({ name }) => name)
    recordOf(post.kind, place).write({
      post: toJS(post),
      attachments: keepUploaded(attachments),
      cover: banner,
      lostFiles: [...lostFiles, ...unsent],
      earlierIds,
      keptAt: Date.now(),
    })
    noteChange()
  },

  remove(kind: WrittenKind, place: string): void {
    recordOf(kind, place).write(null)
    noteChange()
  },
}

type PostToKeep = Omit<KeptPost, 'keptAt' | 'lostFiles'> & Partial<Pick<KeptPost, 'lostFiles'>>

/**
 * Calls `keep` a moment after each change of what `describe` answers, and at once when the page is hidden: a phone may end it
 * then. Answers how to stop, which keeps the last word too.
 */
export function keepUpToDate(describe: () => unknown, keep: () => void): () => void {
  const stop = reaction(describe, keep, { delay: 300 })
  const onHide = () => {
    if (document.visibilityState === 'hidden') keep()
  }
  document.addEventListener('visibilitychange', onHide)
  window.addEventListener('pagehide', keep)
  return () => {
    stop()
    document.removeEventListener('visibilitychange', onHide)
    window.removeEventListener('pagehide', keep)
    keep()
  }
}

const changes = observable.box(0)
const noteChange = () => runInAction(() => changes.set(changes.get() + 1))

/** When a login ends, the page closes a moment later and keeps the last words, which are still that person's. */
let writerId = ''
const getWriterId = () => (writerId = authorizationService.getCurrentUser()?.id ?? writerId)

const recordOf = (kind: WrittenKind, place: string) =>
  deviceRecord('the unsent post', () => `unsentPost.${getWriterId()}.${kind}.${place}`)

/** Without what only this page has. The server shows the picture. */
const keepUploaded = (attachments: readonly WrittenAttachment[]): WrittenAttachment[] =>
  attachments
    .filter(({ state }) => state === 'uploaded')
    .map((attachment) => ({
      ...attachment,
      file: undefined,
      upload: undefined,
      pictureUrl: attachment.pictureUrl && (attachment.workspaceUrl ?? attachment.pictureUrl),
    }))

const isThere = ({ expiredAt }: WrittenAttachment) => !expiredAt || Date.parse(expiredAt) > Date.now()

function isKept(stored: unknown): stored is KeptPost {
  if (!isRecord(stored) || !isRecord(stored.post) || !Array.isArray(stored.attachments)) return false
  const { article, tags, feeds, author, social, window, featuring, event } = stored.post
  return [tags, feeds].every(Array.isArray) && [article, author, social, window, featuring, event].every(isRecord)
}
