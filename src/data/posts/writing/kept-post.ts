import { toJS } from 'mobx'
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
  /** Set once it was on its way, so the server may have it although nobody heard so. */
  earlierIds?: string[]
}

/**
 * What somebody writes stays on the device until it is posted or given up: a phone may end the page while its camera is
 * open. There is one post of each kind.
 */
export const keptPosts = {
  read(kind: WrittenKind): KeptPost | undefined {
    const kept = recordOf(kind).read()
    if (!isKept(kept) || kept.post.kind !== kind) return undefined
    const { cover, attachments } = kept
    return {
      ...kept,
      attachments: attachments.filter(isThere),
      cover: cover && isThere(cover) ? cover : undefined,
    }
  },

  write({ post, attachments, cover, ...kept }: KeptPost): void {
    const [banner] = cover ? keepUploaded([cover]) : []
    recordOf(post.kind).write({ ...kept, post: toJS(post), attachments: keepUploaded(attachments), cover: banner })
  },

  remove: (kind: WrittenKind): void => recordOf(kind).write(null),
}

const recordOf = (kind: WrittenKind) =>
  deviceRecord('the unsent post', () => `unsentPost.${authorizationService.getCurrentUser()?.id ?? ''}.${kind}`)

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
  const { article, tags, author, social, window, featuring, event } = stored.post
  return Array.isArray(tags) && [article, author, social, window, featuring, event].every(isRecord)
}
