import { randomUUID } from 'node:crypto'
import type { VariationJob as ShownJob, VariationJobEntry } from '~/data/pages/page'
import { JobStreamingEnums } from '~/platform/enums/job-streaming-enums'
import { MessageStreamingConstants } from '~/platform/enums/message-streaming-constants'
import { translate } from '../ai/translate'
import type { Data } from '../core/data'
import { listOf } from '../core/lists'
import { startJob } from '../core/message-stream'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord, type Stored } from '../core/table'
import type { Post } from '../posts/post'
import { showPublished } from './published'

declare module '../core/data' {
  interface Records {
    variationJobs: VariationJob
  }
}

declare module '../posts/post' {
  interface Post {
    /** How its translation goes, where that isn't quick. */
    translation?: 'Slow' | 'Failing'
  }
}

/** Puts a page into other languages, or brings those up to date. */
interface VariationJob extends Stored {
  postId: string
  items: (VariationJobEntry & { articleId: string })[]
  isOver: boolean
}

/** Longer than a stream may be silent. */
const slowly = 40_000
const quickly = 300

/** The languages of pages and stories. There is no machine behind it, but people see that something was done. */
export const variationOperations = (path: string, toEdit: (call: Call) => Post): Operations => {
  const showAll = (call: Call) => showPublished(toEdit(call), call).variations
  return {
    [`GET ${path}/:id/variations`]: showAll,
    [`GET ${path}/:id/variations/published`]: showAll,
    [`POST ${path}/:id/variations/primary`]: (call) => {
      const { languageKey } = call.body<{ languageKey: string }>()
      call.data.posts.change(toEdit(call).id, { baseLanguage: languageKey })
    },
    [`PUT ${path}/:id/variations/primary`]: (call) => {
      const { id, baseLanguage, title, caption, article, content, variations } = toEdit(call)
      const { languageKey } = call.body<{ languageKey: string }>()
      const next = variations.find((one) => one.languageKey === languageKey)
      if (!next) throw new Refusal(404)
      const before = { id: next.id, languageKey: baseLanguage, title, caption, article, content }
      call.data.posts.change(id, {
        baseLanguage: languageKey,
        title: next.title,
        caption: next.caption,
        article: next.article,
        content: next.content,
        variations: variations.map((one) => (one === next ? before : one)),
      })
    },
    [`POST ${path}/:id/variations`]: (call) => {
      const { languageKeys } = call.body<{ languageKeys: string[] }>()
      return begin(
        languageKeys.map((languageKey) => ({ languageKey, articleId: randomUUID() })),
        toEdit(call),
        call,
      )
    },
    [`POST ${path}/:id/variations/sync`]: (call) => {
      const page = toEdit(call)
      const wanted = call.body<{ items: { articleId: string }[] }>().items.map(({ articleId }) => articleId)
      const texts = page.variations.filter(({ id }) => wanted.includes(id))
      return begin(
        texts.map(({ id, languageKey }) => ({ languageKey, articleId: id })),
        page,
        call,
      )
    },
    [`POST ${path}/:id/variations/:variationId/copy`]: (call) => {
      const page = toEdit(call)
      const text = page.variations.find(({ id }) => id === call.params.variationId) ?? page
      const { title } = call.body<{ title: string }>()
      const { caption, article, content } = text
      const baseLanguage = 'languageKey' in text ? text.languageKey : page.baseLanguage
      const copy = { ...page, ...newRecord(), title, caption, article, content, baseLanguage }
      const { id } = call.data.posts.add({ ...copy, name: title, variations: [], status: 'Draft' })
      return { id }
    },

    [`GET ${path}/:id/variations/jobs`]: (call) => {
      const { id } = toEdit(call)
      const wanted = listOf(call.query.filterbyids)
      return call.data.variationJobs
        .all()
        .filter((job) => job.postId === id && (wanted.length === 0 || wanted.includes(job.id)))
        .map(showJob)
    },
    [`DELETE ${path}/:id/variations/jobs/:jobId`]: (call) => {
      const { id } = toEdit(call)
      const job = call.data.variationJobs.get(call.params.jobId)
      if (job.postId !== id) throw new Refusal(404)
      const { languageKeys } = call.body<{ languageKeys: string[] }>()
      const items = job.items.filter(({ languageKey }) => !languageKeys.includes(languageKey))
      call.data.variationJobs.change(job.id, { items, isOver: job.isOver || items.length === 0 })
    },
  }
}

const isFailed = ({ items }: Pick<VariationJob, 'items'>) => items.some(({ status }) => status === 'Error')

const showJob = (job: VariationJob): ShownJob => ({
  jobId: job.id,
  progress: job.isOver && !isFailed(job) ? 1 : 0,
  items: job.items,
})

function begin(texts: Omit<VariationJob['items'][number], 'status'>[], page: Post, call: Call): { jobId: string } {
  const { data } = call
  const pause = page.translation === 'Slow' ? slowly : quickly
  // Whoever hears that it is done finds the languages there.
  setTimeout(() => finish(jobId, data), pause)
  const last =
    page.translation === 'Failing'
      ? { status: JobStreamingEnums.Status.Failed, message: 'This translator has the hiccups.' }
      : { result: { progress: 1, items: texts.map((text) => ({ ...text, status: 'Completed' })) } }
  const { jobId } = startJob(call, MessageStreamingConstants.Topics.VariationJob, [last], pause)
  const items = texts.map((text) => ({ ...text, status: 'Pending' as const }))
  data.variationJobs.add({ ...newRecord(), id: jobId, postId: page.id, items, isOver: false })
  return { jobId }
}

function finish(jobId: string, data: Data): void {
  const job = data.variationJobs.get(jobId)
  const page = data.posts.find(job.postId)
  const isFailing = !page || page.translation === 'Failing'
  const items = job.items.map((item) => ({ ...item, status: isFailing ? ('Error' as const) : ('Completed' as const) }))
  data.variationJobs.change(jobId, { items, isOver: true })
  if (!page || isFailing) return
  const made = items.map(({ articleId: id, languageKey }) => ({
    id,
    languageKey,
    title: translate(page.title || (page.name ?? ''), languageKey),
    caption: translate(page.caption, languageKey),
    article: page.article,
    content: page.content,
  }))
  const others = page.variations.filter(({ languageKey }) => !made.some((text) => text.languageKey === languageKey))
  data.posts.change(page.id, { variations: [...others, ...made] })
}
