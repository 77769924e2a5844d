import { observable, runInAction } from 'mobx'
import { articleDrafts } from '~/data/articles/article-drafts'
import { articlePosts, type ArticlePost } from '~/data/pages/article-posts'
import type { Variation, VariationJob, VariationJobEntry } from '~/data/pages/page'
import { ovQueryClient } from '~/parts/screens/query-client'
import { ArticleEnums } from '~/platform/enums/article-enums'
import { unlessDone } from '~/platform/requests/lost-answers'
import type { Task } from '~/platform/requests/task'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { nameLanguage } from '~/platform/texts/languages-helper'

const { Completed, Error: Failed, Pending } = ArticleEnums.JobItemStatus

/** A translation as it stands in the post, whose text the server writes anew. */
export interface SyncItem {
  articleId: string
  languageKey: string
}

export type VariationJobs = ReturnType<typeof createVariationJobs>

/** What the server is translating for one page or story: what was asked for here, and what was under way before. */
function createVariationJobs({ postId, postType }: ArticlePost) {
  const client = articlePosts[postType]
  const runningJobs = observable.array<VariationJob>([], { deep: false })

  /** Waits for the end, however long that takes, and tells people of it. */
  async function follow(job: VariationJob, autoSync = false): Promise<void> {
    runInAction(() => runningJobs.push(job))
    const { items, isBroken } = await client.waitForJobCompletion(postId, job.jobId).then(
      // One that the server has forgotten is over.
      (ended) => ({ items: ended?.items ?? [], isBroken: false }),
      async () => ({ items: await readItems(job.jobId), isBroken: true }),
    )
    // Without those that were stopped meanwhile.
    const wanted = runningJobs.find(({ jobId }) => jobId === job.jobId)?.items ?? []
    runInAction(() => runningJobs.replace(runningJobs.filter(({ jobId }) => jobId !== job.jobId)))
    const isMade = ({ languageKey }: VariationJobEntry) => {
      const status = items.find((item) => item.languageKey === languageKey)?.status
      return status === Completed || (!isBroken && status !== Failed)
    }
    await Promise.all(
      [['variations'], ...wanted.flatMap(({ articleId }) => (articleId ? [['article', articleId]] : []))].map(
        (queryKey) => ovQueryClient.invalidateQueries({ queryKey }),
      ),
    )
    const made = wanted.filter(isMade)
    const failed = wanted.filter((item) => !isMade(item))
    if (made.length > 0) notificationHelper.showSuccess(sayMade(made))
    if (failed.length > 0) {
      notificationHelper.showWarning(sayFailed(failed), 0, undefined, {
        text: t('COMMON.ACTIONS.TRY_AGAIN', 'Try again'),
        run: () => void repeat(failed, autoSync).catch((failure: unknown) => tellFailure(failure)),
      })
    }
  }

  async function repeat(failed: readonly VariationJobEntry[], autoSync: boolean): Promise<void> {
    const { items } = await client.getVariations(postId)
    const isThere = ({ languageKey }: VariationJobEntry) => hasLanguage({ items }, languageKey)
    const missing = failed.filter((item) => !isThere(item)).map(({ languageKey }) => languageKey)
    if (missing.length > 0) await jobs.createVariations(missing, autoSync)
    const texts = toSyncItems(items.filter(({ languageKey }) => hasLanguage({ items: failed }, languageKey)))
    if (texts.length > 0) await jobs.syncVariations(texts)
  }

  const readItems = (jobId: string) =>
    client.getVariationJobById(postId, jobId).then(
      (job) => job?.items ?? [],
      () => [],
    )

  /** After a lost answer the job may be there all the same. */
  const begin = (request: Task<Pick<VariationJob, 'jobId'>>, languageKeys: readonly string[]) =>
    unlessDone(request, async () => {
      const known = await client.getVariationJobs(postId)
      return known.find(
        (job) => isRunning(job) && !isFollowed(job) && languageKeys.every((key) => hasLanguage(job, key)),
      )
    })
  const isFollowed = ({ jobId }: Pick<VariationJob, 'jobId'>) => runningJobs.some((job) => job.jobId === jobId)

  const jobs = {
    runningJobs,

    /** Finds what is under way already. */
    async look(): Promise<void> {
      const known = await client.getVariationJobs(postId).catch(() => [])
      const running = known.filter((job) => isRunning(job) && !isFollowed(job))
      if (running.length === 0) return
      const { items } = await client.getVariations(postId).catch(() => ({ items: [] }))
      for (const job of running.filter((one) => !isFollowed(one))) {
        const texts = toSyncItems(items.filter(({ languageKey }) => hasLanguage(job, languageKey)))
        replace(texts, () => follow(job)).catch((failure: unknown) => tellFailure(failure))
      }
    },

    /** Answers as soon as the server has begun. */
    async createVariations(languageKeys: readonly string[], autoSync: boolean): Promise<void> {
      const { jobId } = await begin(client.createVariations(postId, [...languageKeys], autoSync), languageKeys)
      const items = languageKeys.map((languageKey) => ({ languageKey, status: Pending }))
      void follow({ jobId, progress: 0, items }, autoSync)
    },

    /** What stands there now can be brought back afterwards. Nobody can write in these texts until it is over. */
    async syncVariations(texts: readonly SyncItem[]): Promise<void> {
      await new Promise<void>((resolve, reject) => {
        replace(texts, async () => {
          const items = texts.map(({ articleId }) => ({ articleId }))
          const { jobId } = await begin(
            client.syncVariations(postId, { items }),
            texts.map(({ languageKey }) => languageKey),
          )
          resolve()
          await follow({ jobId, progress: 0, items: texts.map((text) => ({ ...text, status: Pending })) })
        }).catch(reject)
      })
    },

    /** The others of its job go on. */
    async stopJob(languageKey: string): Promise<void> {
      const job = runningJobs.find((one) => hasLanguage(one, languageKey))
      if (!job) return
      await client.stopJob(postId, job.jobId, [languageKey])
      const stopped = job.items.find((item) => item.languageKey === languageKey)
      // The whole job may have ended meanwhile.
      const others = runningJobs.flatMap((one) => {
        if (one.jobId !== job.jobId) return one
        const items = one.items.filter((item) => item.languageKey !== languageKey)
        return items.length > 0 ? { ...one, items } : []
      })
      runInAction(() => runningJobs.replace(others))
      if (stopped?.articleId) await articleDrafts.release(stopped.articleId)
    },
  }
  const replace = (texts: readonly SyncItem[], work: () => Promise<void>): Promise<void> =>
    articleDrafts.replace(
      texts.map(({ articleId }) => articleId),
      'translation',
      work,
    )
  return jobs
}

/** They go on while people are elsewhere, so the next editor of the same post finds them. */
const known = new Map<string, VariationJobs>()

export function findVariationJobs(post: ArticlePost): VariationJobs {
  const jobs = known.get(post.postId) ?? createVariationJobs(post)
  known.set(post.postId, jobs)
  return jobs
}

export const hasLanguage = ({ items }: { items: readonly Pick<Variation, 'languageKey'>[] }, languageKey: string): boolean =>
  items.some((item) => item.languageKey === languageKey)

const isRunning = ({ progress, items }: VariationJob) =>
  progress < 1 && items.some(({ status = Pending }) => status === Pending)

/** One that has no text of its own yet can't be brought up to date. */
export const toSyncItems = (variations: readonly Pick<Variation, 'articleId' | 'languageKey'>[]): SyncItem[] =>
  variations.flatMap(({ articleId, languageKey }) => (articleId ? [{ articleId, languageKey }] : []))

const listLanguages = (items: readonly VariationJobEntry[]) =>
  escapeHtml(arrayToLabel(items.map(({ languageKey }) => nameLanguage(languageKey))))

const sayMade = (items: readonly VariationJobEntry[]) =>
  items.length === 1
    ? t('TRANSLATIONS.EDITOR.CREATE_LANGUAGE_SUCCESS_TITLE', '{{language}} is ready. People see it once you publish.', {
        language: listLanguages(items),
      })
    : t(
        'TRANSLATIONS.EDITOR.CREATE_LANGUAGE_SUCCESS_TITLE_MULTIPLE',
        '{{count | one: # language is | other: # languages are}} ready. People see them once you publish.',
        { count: items.length },
      )

const sayFailed = (items: readonly VariationJobEntry[]) =>
  t('TRANSLATIONS.ERRORS.LANGUAGES', 'No translation came back for: {{languages}}.', { languages: listLanguages(items) })
