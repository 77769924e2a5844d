import { observable, runInAction } from 'mobx'
import { articleDrafts } from '~/data/articles/article-drafts'
import { articlePosts, type ArticlePost } from '~/data/pages/article-posts'
import type { VariationJob, VariationJobEntry } from '~/data/pages/page'
import { ovQueryClient } from '~/parts/screens/query-client'
import { ArticleEnums } from '~/platform/enums/article-enums'
import { readFailure } from '~/platform/requests/failure-texts'
import { unlessDone } from '~/platform/requests/lost-answers'
import type { Task } from '~/platform/requests/task'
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
  async function follow(job: VariationJob, tryAgain: (failed: readonly VariationJobEntry[]) => unknown): Promise<void> {
    runInAction(() => runningJobs.push(job))
    const { items, failure } = await client.waitForJobCompletion(postId, job.jobId).then(
      // One that the server has forgotten is over.
      (ended) => ({ items: ended?.items ?? [], failure: undefined }),
      async (reason: unknown) => ({ items: await readItems(job.jobId), failure: reason }),
    )
    // Without those that were stopped meanwhile.
    const wanted = runningJobs.find(({ jobId }) => jobId === job.jobId)?.items ?? []
    runInAction(() => runningJobs.replace(runningJobs.filter(({ jobId }) => jobId !== job.jobId)))
    const statusOf = ({ languageKey }: VariationJobEntry) =>
      items.find((item) => item.languageKey === languageKey)?.status ?? (failure ? Failed : Completed)
    const failed = wanted.filter((item) => statusOf(item) === Failed || (failure && statusOf(item) !== Completed))
    const made = wanted.filter((item) => !failed.includes(item))
    await ovQueryClient.invalidateQueries({ queryKey: ['variations'] })
    await Promise.all(
      made.map(({ articleId }) => articleId && ovQueryClient.invalidateQueries({ queryKey: ['article', articleId] })),
    )
    if (made.length > 0) notificationHelper.showSuccess(sayMade(made))
    if (failed.length > 0) {
      notificationHelper.showWarning(sayFailed(failed), 0, undefined, {
        text: t('COMMON.ACTIONS.TRY_AGAIN', 'Try again'),
        run: () => void tryAgain(failed),
      })
    }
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
      for (const job of known.filter((one) => isRunning(one) && !isFollowed(one))) {
        const texts = job.items.flatMap(({ articleId, languageKey }) => (articleId ? [{ articleId, languageKey }] : []))
        const isThere = await client.getVariations(postId).then(
          ({ items }) => texts.filter(({ articleId }) => items.some((one) => one.articleId === articleId)),
          () => [],
        )
        if (isFollowed(job)) continue
        void replace(isThere, () => follow(job, () => jobs.syncVariations(isThere)))
      }
    },

    /** Answers as soon as the server has begun. */
    async createVariations(languageKeys: readonly string[], autoSync: boolean): Promise<void> {
      const { jobId } = await begin(client.createVariations(postId, [...languageKeys], autoSync), languageKeys)
      const items = languageKeys.map((languageKey) => ({ languageKey, status: Pending }))
      void follow({ jobId, progress: 0, items }, (failed) =>
        orSay(
          jobs.createVariations(
            failed.map(({ languageKey }) => languageKey),
            autoSync,
          ),
        ),
      )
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
          await follow({ jobId, progress: 0, items: texts.map((text) => ({ ...text, status: Pending })) }, (failed) =>
            orSay(jobs.syncVariations(texts.filter(({ languageKey }) => hasLanguage({ items: failed }, languageKey)))),
          )
        }).catch(reject)
      })
    },

    /** The others of its job go on. */
    async stopJob(languageKey: string): Promise<void> {
      const job = runningJobs.find((one) => hasLanguage(one, languageKey))
      if (!job) return
      await client.stopJob(postId, job.jobId, [languageKey])
      const stopped = job.items.find((item) => item.languageKey === languageKey)
      const rest = { ...job, items: job.items.filter((item) => item !== stopped) }
      runInAction(() => runningJobs.splice(runningJobs.indexOf(job), 1, rest))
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

export const hasLanguage = ({ items }: { items: readonly VariationJobEntry[] }, languageKey: string): boolean =>
  items.some((item) => item.languageKey === languageKey)

const isRunning = ({ progress, items }: VariationJob) =>
  progress < 1 && items.some(({ status = Pending }) => status === Pending)

const orSay = (work: Promise<void>) => work.catch((failure: unknown) => notificationHelper.showError(sayNotBegun(failure)))

export const sayNotBegun = (failure: unknown): string =>
  escapeHtml(
    readFailure(failure) ?? t('TRANSLATIONS.ERRORS.NOT_BEGUN', 'The translation hasn’t begun. Please try again.'),
  )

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
  t('TRANSLATIONS.ERRORS.LANGUAGES', 'No translation has come for: {{languages}}.', { languages: listLanguages(items) })
