import { beforeEach, expect, test, vi } from 'vitest'
import { streamOf } from '~instance/core/message-stream'
import { createTextInsights } from '~/data/ai/text-insights'
import { jobsStreamingService } from '~/platform/streams/jobs-streaming-service'
import { messageStreamingService } from '~/platform/streams/message-streaming-service'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { createTextGeneration, type TextRequest } from './text-generation'

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({ as: jonas })
  streamOf(instance.data).listeners.add(({ message }) => messageStreamingService.dispatchMessage(message))
})

const { textOptions, getUserPromptInsight } = createTextInsights()
const request = (wish: string, handler: TextRequest['handler'] = textOptions) => ({ label: wish, handler, wish })
const text = 'The kiln is warm. Bring cake.'
const finished = async (generation: ReturnType<typeof createTextGeneration>) => {
  await vi.waitFor(() => expect(generation.isLoading || generation.draft !== undefined).toBe(false))
  return generation.shown
}

test.for([true, false])('a text comes whole, also word by word (stream: %s)', async (isStarted) => {
  vi.spyOn(jobsStreamingService, 'getStatus').mockReturnValue({ ...jobsStreamingService.getStatus(), isStarted })
  const generation = createTextGeneration(text)
  generation.fetch(request('shorten'))
  expect(await finished(generation)).toMatchObject({ result: 'The kiln is warm.' })

  // A further wish works on what is there, and the one before stays.
  generation.fetch(request('In German', getUserPromptInsight))
  expect((await finished(generation))?.result).toMatch(/^The kiln is warm\.\n.*German/)
  generation.turnTo(0)
  expect(generation.shown?.result).toBe('The kiln is warm.')
})

test('of two quick wishes only the later one is answered', async () => {
  vi.spyOn(jobsStreamingService, 'getStatus').mockReturnValue({ ...jobsStreamingService.getStatus(), isStarted: true })
  const generation = createTextGeneration(text)
  generation.fetch(request('lengthen'))
  await vi.waitFor(() => expect(generation.draft).toBeDefined())
  generation.fetch(request('shorten'))
  expect((await finished(generation))?.result).toBe('The kiln is warm.')
})

test('a text without a mistake is said to have none', async () => {
  const generation = createTextGeneration(text)
  generation.fetch(request('spellCheck'))
  expect(await finished(generation)).toEqual({ result: text, systemMessage: 'There is nothing to correct.' })
  const wrong = createTextGeneration('teh kiln is warm')
  wrong.fetch(request('spellCheck'))
  expect(await finished(wrong)).toEqual({ result: 'The kiln is warm' })
})

test('what goes wrong is said, and the text before it is still there', async () => {
  const generation = createTextGeneration(text)
  generation.fetch(request('shorten'))
  await finished(generation)
  instance.network.troubles.push({ request: 'POST /api/v3/contentintelligence/insights', effect: 'fails' })
  generation.fetch(request('lengthen'))
  expect((await finished(generation))?.result).toBe('The kiln is warm.')
  expect(generation.error).not.toBe('')
  generation.fetch(request('sing'))
  await finished(generation)
  expect(generation.error).toBe('No text came back. Please try again.')
})
