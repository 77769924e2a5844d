import { unlessDone } from '~/platform/requests/lost-answers'
import type { Task } from '~/platform/requests/task'
import { authorizationService } from '~/platform/session/authorization-service'
import { createArticleDraft, type ArticleDraft } from './article-draft'
import { documentApiService } from './document-api-service'
import { clearOldTexts, hasKeptText, type Snapshot } from './kept-text'

/** The texts that are open. One that was left stays until everything in it is saved. */
const drafts = new Map<string, ArticleDraft>()
/** By which work each of them is locked. */
const holders = new WeakMap<ArticleDraft, unknown>()

/** All texts in which people write. Whatever replaces some of them goes through here, so that they can have them back. */
export const articleDrafts = {
  /** The same record for all who ask. */
  open(articleId: string): ArticleDraft {
    // Somebody else may sign in on the same page.
    const key = `${authorizationService.getCurrentUser()?.id}.${articleId}`
    const known = drafts.get(key)
    if (known) return known
    if (drafts.size === 0) clearOldTexts()
    const draft = createArticleDraft(articleId, {
      onUse: (used) => drafts.set(key, used),
      onRest: () => drafts.delete(key),
    })
    drafts.set(key, draft)
    return draft
  },

  /** Answers whether the server has every word of these, also what was kept on an earlier day. */
  async save(articleIds: readonly string[]): Promise<boolean> {
    const saved = await Promise.all(
      articleIds.map(async (id) => {
        const draft = articleDrafts.open(id)
        if (draft.phase !== 'open' && !hasKeptText(id)) return true
        const leave = draft.attend()
        if (draft.phase !== 'open') await draft.reload()
        const isSaved = await draft.save()
        leave()
        return isSaved
      }),
    )
    return saved.every(Boolean)
  },

  /**
   * For what puts other words into these articles: `work` may take minutes. Nobody can write in them meanwhile, and
   * afterwards they show what the server has, also when only some of it worked. Rejects as `work` does.
   */
  async replace<Result>(
    articleIds: readonly string[],
    reason: Snapshot['reason'],
    work: () => PromiseLike<Result>,
  ): Promise<Result> {
    const open = articleIds.map((id) => articleDrafts.open(id))
    const leave = open.map((draft) => draft.attend())
    open.forEach((draft) => holders.set(draft, work))
    let isDone = false
    try {
      const locks = await Promise.allSettled(open.map((draft) => draft.lock(reason)))
      throwFirstFailure(locks)
      const result = await work()
      isDone = true
      return result
    } finally {
      const held = open.filter((draft) => draft.isLocked && holders.get(draft) === work)
      await Promise.all(held.map((draft) => draft.unlock(isDone)))
      leave.forEach((stop) => stop())
    }
  },

  /** Lets people write again in one of several that are being replaced: the work goes on without it. */
  async release(articleId: string): Promise<void> {
    const draft = articleDrafts.open(articleId)
    holders.delete(draft)
    if (draft.isLocked) await draft.unlock(false)
  },

  /** The older version is a draft then: it is out only after the next "Publish". */
  restoreVersion: (articleId: string, versionId: string): Promise<unknown> =>
    articleDrafts.replace([articleId], 'version', () =>
      changeOnce(articleId, () => documentApiService.restoreArticleVersion(articleId, versionId)),
    ),

  /** Goes back to what people read, in each of these languages. Rejects if that failed for one. */
  discard: (articleIds: readonly string[]): Promise<unknown> =>
    articleDrafts.replace(articleIds, 'discarded', async () => {
      const changes = articleIds.map((id) => changeOnce(id, () => documentApiService.discardDraftArticle(id)))
      throwFirstFailure(await Promise.allSettled(changes))
    }),
}

/** When the answer gets lost, the text says whether it has worked. */
async function changeOnce(articleId: string, request: () => Task<unknown>): Promise<unknown> {
  const before = await documentApiService.getArticle(articleId)
  return unlessDone(request(), async () => {
    const { updatedAt } = await documentApiService.getArticle(articleId)
    return updatedAt !== before.updatedAt || undefined
  })
}

function throwFirstFailure(results: readonly PromiseSettledResult<unknown>[]): void {
  const failed = results.find((result) => result.status === 'rejected')
  if (failed) throw failed.reason
}
