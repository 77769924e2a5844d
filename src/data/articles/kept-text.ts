import { isRecord } from '~/platform/records'
import { authorizationService } from '~/platform/session/authorization-service'
import { deviceRecord } from '~/platform/storage/device-record'
import type { ArticleText } from './article'

/** A text that another one has taken the place of. */
export interface Snapshot extends ArticleText {
  /** Why: a colleague's text, an older version, a translation, a draft that was given up, or an undo. */
  reason: 'colleague' | 'version' | 'translation' | 'discarded' | 'undo'
  takenAt: number
}

/** What the server had when somebody began to write. */
export interface Origin {
  updatedAt?: string
  /** Texts that it can have without anybody else having written: that one, and those whose answer got lost. */
  known: ArticleText[]
  keptAt?: number
}

const aDay = 24 * 60 * 60 * 1000
/** For a text to which nobody has come back, as when its page was deleted. */
const aQuarter = 90 * aDay
const mostSnapshots = 3

export type KeptText = ReturnType<typeof keptTextOf>

/**
 * What somebody writes in an article stays on the device until the server has it. The text lies by itself: it is written
 * again every few letters.
 */
export function keptTextOf(articleId: string) {
  const owner = currentOwner()
  const recordOf = (name: string) => deviceRecord('an unsaved article', () => `${name}.${owner}.${articleId}`)
  const [text, origin, snapshots] = [recordOf(textKey), recordOf(originKey), recordOf(snapshotsKey)]
  return {
    /** Whether the same person is still signed in. */
    isOwn: (): boolean => currentOwner() === owner,

    readText(): ArticleText | undefined {
      const kept = text.read()
      return isRecord(kept) ? kept : undefined
    },
    readOrigin(): Origin | undefined {
      const kept = origin.read()
      return isOrigin(kept) ? kept : undefined
    },
    /** Answers whether it outlives the page. */
    writeText: (written: ArticleText): boolean => text.write(written),
    writeOrigin: (before: Origin): boolean => origin.write({ ...before, keptAt: Date.now() }),
    removeText(): void {
      text.write(null)
      origin.write(null)
    },

    /** The newest comes last. */
    readSnapshots(): Snapshot[] {
      const kept = snapshots.read()
      return Array.isArray(kept) ? (kept as Snapshot[]).filter(({ takenAt }) => takenAt > Date.now() - aDay) : []
    },
    writeSnapshots(taken: readonly Snapshot[]): void {
      snapshots.write(taken.length > 0 ? taken.slice(-mostSnapshots) : null)
    },
  }
}

export const hasKeptText = (articleId: string): boolean => keptTextOf(articleId).readText() !== undefined

/** Pages that nobody opens again would fill the device with what was kept of them. */
export function clearOldTexts(): void {
  for (const key of Object.keys(localStorage)) {
    const [name, ...place] = key.split('.')
    if (name !== originKey && name !== snapshotsKey) continue
    const kept = deviceRecord('an old article', () => key).read()
    const times = (Array.isArray(kept) ? kept : [kept]).map((one: Partial<Snapshot & Origin> | undefined) =>
      one?.takenAt === undefined ? (one?.keptAt ?? Date.now()) + aQuarter : one.takenAt + aDay,
    )
    if (Math.max(...times) > Date.now()) continue
    localStorage.removeItem(key)
    if (name === originKey) localStorage.removeItem([textKey, ...place].join('.'))
  }
}

const originKey = 'articleOrigin'
const snapshotsKey = 'articleSnapshots'
const textKey = 'unsavedArticle'
const currentOwner = () => authorizationService.getCurrentUser()?.id ?? ''
const isOrigin = (kept: unknown): kept is Origin => isRecord(kept) && Array.isArray(kept.known)
