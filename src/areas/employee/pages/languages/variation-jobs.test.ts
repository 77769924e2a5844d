import { afterEach, expect, test, vi } from 'vitest'
import { articlesOf } from '~instance/articles/articles'
import { streamOf } from '~instance/core/message-stream'
import { post } from '~instance/posts/post'
import { articleDrafts } from '~/data/articles/article-drafts'
import { jobsStreamingService } from '~/platform/streams/jobs-streaming-service'
import { messageStreamingService } from '~/platform/streams/message-streaming-service'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { findVariationJobs } from './variation-jobs'

afterEach(() => toasts.clear())

async function start(page: ReturnType<typeof post>) {
  const { data } = await startInstance({ as: maya, posts: [page] })
  vi.spyOn(jobsStreamingService, 'getStatus').mockReturnValue({ isStarted: true })
  streamOf(data).listeners.add(({ message }) => messageStreamingService.dispatchMessage(message))
  return data
}

test('a language that failed is named, and can be tried again', async () => {
  const page = post({ title: 'Glue', postType: 'Page', authorIds: [maya.id], untranslatable: ['pt'] })
  const data = await start(page)
  await findVariationJobs({ postId: page.id, postType: 'page' }).createVariations(['de', 'pt'], false)
  await expect.poll(() => toasts.length).toBe(2)
  expect(toasts.map(({ message }) => message)).toEqual([
    expect.stringContaining('German is ready'),
    'No translation came back for: Portuguese.',
  ])
  data.posts.change(page.id, { untranslatable: [] })
  toasts.at(-1)?.action?.run()
  await expect.poll(() => toasts.at(-1)?.message).toContain('Portuguese is ready')
})

test('people can write at once in a language that they stop, while the others go on', async () => {
  const page = post({
    title: 'Glue',
    postType: 'Page',
    authorIds: [maya.id],
    translation: 'Slow',
    variations: [
      { id: 'german', languageKey: 'de', title: 'Leim', caption: '' },
      { id: 'turkish', languageKey: 'tr', title: 'Tutkal', caption: '' },
    ],
  })
  const data = await start(page)
  const jobs = findVariationJobs({ postId: page.id, postType: 'page' })
  await jobs.syncVariations([
    { articleId: 'german', languageKey: 'de' },
    { articleId: 'turkish', languageKey: 'tr' },
  ])
  const [german, turkish] = ['german', 'turkish'].map((id) => articleDrafts.open(id))
  expect([german?.isLocked, turkish?.isLocked]).toEqual([true, true])
  await jobs.stopJob('de')
  expect([german?.isLocked, turkish?.isLocked]).toEqual([false, true])
  german?.write({ title: 'Guter Leim' })
  expect(await articleDrafts.save(['german'])).toBe(true)
  expect(articlesOf(page, data).find(({ id }) => id === 'german')?.draft.title).toBe('Guter Leim')
  await jobs.stopJob('tr')
  expect(jobs.runningJobs).toEqual([])
})
