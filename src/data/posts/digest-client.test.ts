import { afterEach, expect, test, vi } from 'vitest'
import { post } from '~instance/posts/post'
import { pageApiService } from '~/data/pages/page-api-service'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { digestClient } from './digest-client'

const page = post({ title: 'Everything about clay', postType: 'Page', authorIds: [maya.id] })

afterEach(() => void vi.useRealTimers())

const { setTimeout: wait } = globalThis

/** Each second of theirs takes a moment of ours, in which requests are answered. */
async function pass(seconds: number): Promise<void> {
  for (let second = 0; second < seconds; second++) {
    await vi.advanceTimersByTimeAsync(1000)
    await new Promise((resolve) => wait(resolve, 2))
  }
}

test.for([
  ['the news', digestClient.generateDigestNarration],
  ['a page', pageApiService.generatePageNarration],
] as const)('the recording of %s arrives, however long nobody hears of it', async ([, narrate]) => {
  const { data } = await startInstance({ posts: [page], as: maya })
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] })
  const told = vi.fn()
  narrate(page.id).then(told, told)
  await vi.waitUntil(() => data.narrations.find(page.id))
  data.narrations.change(page.id, { state: 'Failing' })
  await pass(90)
  expect(told).not.toHaveBeenCalled()
  data.narrations.change(page.id, { state: 'Finished' })
  await pass(4)
  expect(told).toHaveBeenCalledWith({ contentUrl: expect.stringContaining('/contents/') })
})
