import { afterEach, expect, test, vi } from 'vitest'
import { streamOf } from '~instance/core/message-stream'
import { post } from '~instance/posts/post'
import { jobsStreamingService } from '~/platform/streams/jobs-streaming-service'
import { messageStreamingService } from '~/platform/streams/message-streaming-service'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { pageApiService } from './page-api-service'

const own = { postType: 'Page' as const, authorIds: [maya.id] }
const quick = post({ title: 'Quick', ...own })
const slow = post({ title: 'Slow', ...own, translation: 'Slow' })
const failing = post({ title: 'Failing', ...own, translation: 'Failing' })

afterEach(() => void vi.useRealTimers())

const { setTimeout: wait } = globalThis

/** Each half second of theirs takes a moment of ours, in which requests are answered. */
async function settle(work: Promise<unknown>): Promise<unknown> {
  const told = vi.fn()
  work.then(told, (failure: unknown) => told({ failure }))
  while (told.mock.calls.length === 0) {
    await vi.advanceTimersByTimeAsync(500)
    await new Promise((resolve) => wait(resolve, 2))
  }
  return told.mock.calls[0]?.[0]
}

test.for([true, false])('a translation ends as done, however long it takes (stream: %s)', async (isStarted) => {
  const { data } = await startInstance({ posts: [quick, slow, failing], as: maya })
  vi.spyOn(jobsStreamingService, 'getStatus').mockReturnValue({ isStarted })
  streamOf(data).listeners.add(({ message }) => messageStreamingService.dispatchMessage(message))
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })

  const translate = async (id: string) => {
    const { jobId } = await pageApiService.createVariations(id, ['de'], false)
    return settle(pageApiService.waitForJobCompletion(id, jobId))
  }
  for (const { id } of [quick, slow]) {
    expect(await translate(id)).toMatchObject({ progress: 1, items: [{ languageKey: 'de', status: 'Completed' }] })
    // Nobody reads it before it is published.
    expect(data.posts.get(id).variations).toEqual([])
    expect((await pageApiService.getVariations(id)).items).toMatchObject([{ languageKey: 'de' }, { languageKey: 'en' }])
  }
  expect(await translate(failing.id)).toMatchObject({ failure: { message: expect.any(String) } })
})
