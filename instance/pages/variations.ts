/*
 * Manages the languages of a page: lists them, changes which comes first, copies one into a post
 * of its own, and translates in jobs. Both ways to translate end in begin, which stores a job with
 * pending items, hands its last message to startJob and sets a timer. When the timer fires, finish
 * reads the job again, settles each item and makes or updates the articles. Between the two, the
 * stored job is the only record of what is still wanted, so deleting languages from it changes
 * what gets made.
 */
import { randomUUID } from 'node:crypto'
import type { PostVariations, VariationJob as ShownJob, VariationJobEntry } from '~/data/pages/page'
import { JobStreamingEnums } from '~/platform/enums/job-streaming-enums'
import { MessageStreamingConstants } from '~/platform/enums/message-streaming-constants'
import { article } from '../articles/article'
import { articlesOf, showLanguage, showToReaders, store, translateFrom } from '../articles/articles'
import type { Data } from '../core/data'
import { listOf } from '../core/lists'
import { startJob } from '../core/message-stream'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord, type Stored } from '../core/table'
import type { Post } from '../posts/post'
import { showPublished } from './published'

/**
 * Merges into the core's interface, which gives data.variationJobs its type.
 */
declare module '../core/data' {
  interface Records {
    variationJobs: VariationJob
  }
}

declare module '../posts/post' {
  interface Post {
    /** How its translation goes, where that isn't quick. */
    translation?: 'Slow' | 'Failing'
    /** Languages for which the translator has no words. */
    untranslatable?: string[]
  }
}

/** Puts a page into other languages, or brings those up to date. */
interface VariationJob extends Stored {
  postId: string
  /**
   * Each item names its article from the start, even one that finish has yet to make.
   */
  items: (VariationJobEntry & { articleId: string })[]
  isOver: boolean
  autoSync?: boolean
}

/** Longer than a stream may be silent. */
const slowly = 40_000
/**
 * Both pauses are milliseconds: 40 seconds or 0.3.
 */
const quickly = 300

/** All languages, also those that nobody reads yet. */
export function showLanguages(page: Post, data: Data): PostVariations {
  // Every language is shown in relation to the first. Without articles, primaryVariation is
  // undefined and the list empty.
  const articles = articlesOf(page, data)
  const [first] = articles
  const items = first ? articles.map((one) => showLanguage(one, first)) : []
  return { primaryVariation: items[0], items }
}

/** The languages of pages and stories. */
export const variationOperations = (path: string, toEdit: (call: Call) => Post): Operations => ({
  [`GET ${path}/:id/variations`]: (call) => showLanguages(toEdit(call), call.data),
  [`GET ${path}/:id/variations/published`]: (call) => showPublished(toEdit(call), call).variations,
  // Only renames the language of the first text. PUT on the same path puts another text first.
  [`POST ${path}/:id/variations/primary`]: (call) => {
    const { languageKey } = call.body<{ languageKey: string }>()
    call.data.posts.change(toEdit(call).id, { baseLanguage: languageKey })
  },
  [`PUT ${path}/:id/variations/primary`]: (call) => putFirst(toEdit(call), call),
  [`POST ${path}/:id/variations`]: (call) => {
    const page = toEdit(call)
    const { languageKeys, autoSync } = call.body<{ languageKeys: string[]; autoSync?: boolean }>()
    const known = articlesOf(page, call.data)
    // A language that exists keeps its article's id, so finish updates that article. A new one
    // gets its id now, so that the job can name it before it exists.
    const texts = languageKeys.map((languageKey) => ({
      languageKey,
      articleId: known.find((one) => one.languageKey === languageKey)?.id ?? randomUUID(),
    }))
    return begin(texts, page, call, autoSync)
  },
  [`POST ${path}/:id/variations/sync`]: (call) => {
    const page = toEdit(call)
    const wanted = call.body<{ items: { articleId: string }[] }>().items.map(({ articleId }) => articleId)
    // The first language is the source of the others and can't be brought up to date from itself.
    // Its id, like an unknown one, is passed over without an error.
    const [, ...others] = articlesOf(page, call.data)
    const texts = others.filter(({ id }) => wanted.includes(id))
    return begin(
      texts.map(({ id, languageKey }) => ({ languageKey, articleId: id })),
      page,
      call,
    )
  },
  [`POST ${path}/:id/variations/:variationId/copy`]: (call) => {
    const page = toEdit(call)
    const found = articlesOf(page, call.data).find(({ id }) => id === call.params.variationId)
    if (!found) throw new Refusal(404)
    const { title } = call.body<{ title: string }>()
    const { caption = '', content, summary, attachments = [] } = found.draft
    // The page's old markup is cleared, because contentOf would fall back to it if this language
    // had no content.
    const text = { title, name: title, caption, content, article: undefined, summary, attachments }
    // The copy starts as a draft with one language. Clearing articleId keeps it from pointing at
    // the text of the page it was copied from.
    const own = { articleId: undefined, baseLanguage: found.languageKey, variations: [], status: 'Draft' as const }
    // The order of the spreads matters: newRecord must come after page to replace its id, and the
    // chosen language's text must replace the page's.
    const { id } = call.data.posts.add({ ...page, ...newRecord(), ...text, ...own })
    return { id }
  },

  [`GET ${path}/:id/variations/jobs`]: (call) => {
    const { id } = toEdit(call)
    // An empty list lets all jobs of this page through.
    const wanted = listOf(call.query.filterbyids)
    return call.data.variationJobs
      .all()
      .filter((job) => job.postId === id && (wanted.length === 0 || wanted.includes(job.id)))
      .map(showJob)
  },
  [`DELETE ${path}/:id/variations/jobs/:jobId`]: (call) => {
    const { id } = toEdit(call)
    const job = call.data.variationJobs.get(call.params.jobId)
    // A job can be reached only through the page it belongs to.
    if (job.postId !== id) throw new Refusal(404)
    const { languageKeys } = call.body<{ languageKeys: string[] }>()
    // Languages removed before the timer fires are not made, as finish reads the items only then.
    // Afterwards, removing them changes the job's list but no article.
    const items = job.items.filter(({ languageKey }) => !languageKeys.includes(languageKey))
    call.data.variationJobs.change(job.id, { items, isOver: job.isOver || items.length === 0 })
  },
})

/** From now on, the others are made of this language. */
function putFirst(page: Post, { data, body }: Call): void {
  const { languageKey } = body<{ languageKey: string }>()
  const articles = articlesOf(page, data).map((one) => store(one, {}, data))
  const next = articles.find((one) => one.languageKey === languageKey)
  const [before] = articles
  if (!before || !next) throw new Refusal(404)
  // Both come from the same array, so the same object means that this language is first already.
  if (next === before) return
  // Once a page is no draft, its first language must be one of its variations, or readers would be
  // left with a text that isn't out. A draft may take any.
  const isRead = page.variations.some(({ id }) => id === next.id)
  if (!isRead && page.status !== 'Draft') throw new Refusal(400, 'People can’t read it yet.')
  // The list holds the languages besides the post's own, so the one that moves to the front leaves
  // it.
  const variations = page.variations.filter(({ id }) => id !== next.id)
  data.posts.change(page.id, { articleId: next.id, baseLanguage: languageKey, variations })
  showToReaders(next, data)
  showToReaders(before, data)
}

/**
 * One success is enough for a job not to count as failed. The check of the length is needed
 * because every() is true for an empty list.
 */
const isFailed = ({ items }: Pick<VariationJob, 'items'>) =>
  items.length > 0 && items.every(({ status }) => status === 'Error')

/**
 * Progress is 0 or 1 and nothing between. A job whose items all failed stays at 0 even when it is
 * over.
 */
const showJob = (job: VariationJob): ShownJob => ({
  jobId: job.id,
  progress: job.isOver && !isFailed(job) ? 1 : 0,
  items: job.items,
})

function begin(
  texts: Omit<VariationJob['items'][number], 'status'>[],
  page: Post,
  call: Call,
  autoSync?: boolean,
): { jobId: string } {
  const { data } = call
  // The timer and startJob get the same pause. The callback names jobId before its declaration,
  // which works because it can't run until this function has ended.
  const pause = page.translation === 'Slow' ? slowly : quickly
  // Whoever hears that it is done finds the languages there.
  setTimeout(() => finish(jobId, call), pause)
  // Worked out in advance for the last message; finish does it again with the page as it is by
  // then.
  const items = texts.map((text) => ({ ...text, status: resultOf(text, page) }))
  // If "de" works and "fr" is untranslatable, the job still sends a result, with one item
  // 'Completed' and one 'Error'. Only when all fail is the status Failed.
  const last = isFailed({ items })
    ? { status: JobStreamingEnums.Status.Failed, message: 'This translator has the hiccups.' }
    : { result: { progress: 1, items } }
  const { jobId } = startJob(call, MessageStreamingConstants.Topics.VariationJob, [last], pause)
  const pending = texts.map((text) => ({ ...text, status: 'Pending' as const }))
  data.variationJobs.add({ ...newRecord(), id: jobId, postId: page.id, items: pending, isOver: false, autoSync })
  return { jobId }
}

const resultOf = ({ languageKey }: { languageKey: string }, page: Post | undefined): 'Error' | 'Completed' =>
  !page || page.translation === 'Failing' || page.untranslatable?.includes(languageKey) ? 'Error' : 'Completed'

function finish(jobId: string, call: Call): void {
  const { data } = call
  const job = data.variationJobs.get(jobId)
  const page = data.posts.find(job.postId)
  const items = job.items.map((item) => ({ ...item, status: resultOf(item, page) }))
  data.variationJobs.change(jobId, { items, isOver: true })
  // The page was deleted meanwhile. The job is over by now, with every item an 'Error', since
  // resultOf gives that without a page.
  if (!page) return
  for (const { articleId: id, languageKey } of items.filter(({ status }) => status === 'Completed')) {
    // Read anew in each round, so that it includes what earlier rounds have stored.
    const [first, ...others] = articlesOf(page, data)
    // The id from the job replaces the one that article() brings, so clients find the article
    // under the id they were given. It is used only if no other language has that id.
    const made = { ...article({ postId: page.id, languageKey }), id, autoSync: job.autoSync }
    if (first) translateFrom(first, others.find((one) => one.id === id) ?? made, call)
  }
}
