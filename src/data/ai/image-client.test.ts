import { afterEach, beforeEach, expect, type Mock, test, vi } from 'vitest'
import { streamOf } from '~instance/core/message-stream'
import { jobsStreamingService } from '~/platform/streams/jobs-streaming-service'
import { messageStreamingService } from '~/platform/streams/message-streaming-service'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { contentIntelligenceApiService } from './content-intelligence-api-service'
import { createImageGenerationContext } from './image-client'

beforeEach(async () => {
  const { data } = await startInstance({ as: jonas })
  streamOf(data).listeners.add(({ message }) => messageStreamingService.dispatchMessage(message))
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] })
})
afterEach(() => void vi.useRealTimers())

const context = createImageGenerationContext('', 'photo', 'warm', 'bicycles')

test.for([true, false])('pictures come when they are made, told of or looked for (stream: %s)', async (isStarted) => {
  vi.spyOn(jobsStreamingService, 'getStatus').mockReturnValue({ ...jobsStreamingService.getStatus(), isStarted })
  const told = vi.fn()
  contentIntelligenceApiService.generateImages('A lake', 4, 'large', context).then(told, told)
  await untilCalled(told)
  expect(told.mock.calls[0]?.[0].imageLibraryContents).toHaveLength(4)

  told.mockClear()
  contentIntelligenceApiService.generateImages('Two hands', 4, 'large', context).then(told, told)
  await untilCalled(told)
  expect(told).toHaveBeenCalledWith(expect.stringMatching(/^Hands come out wrong/))
})

const { setTimeout: wait } = globalThis

/** Each second of theirs takes a moment of ours. */
async function untilCalled(told: Mock): Promise<void> {
  for (let second = 0; second < 200 && told.mock.calls.length === 0; second++) {
    await new Promise((resolve) => wait(resolve, 10))
    await vi.advanceTimersByTimeAsync(1000)
  }
}
