import { beforeEach, expect, test, vi } from 'vitest'
import { streamOf } from '~instance/core/message-stream'
import { messageStreamingService } from '~/platform/streams/message-streaming-service'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { agreementMapper } from './agreement'
import { contentIntelligenceApiService as ai } from './content-intelligence-api-service'

let asked: unknown[]
let instance: Awaited<ReturnType<typeof startInstance>>

beforeEach(async () => {
  instance = await startInstance({ as: jonas })
  const { fetch } = globalThis
  asked = []
  globalThis.fetch = async (input, init) => {
    const request = new Request(input, init)
    if (request.url.includes('/insights') && request.method === 'POST')
      asked.push((await request.clone().json()).insights[0])
    return fetch(request)
  }
})

const text = 'The kiln is warm. Bring cake.'

test('a text is written otherwise, with a context only where somebody has wishes', async () => {
  const { items } = await ai.simplifyText(text)
  expect(items).toEqual([{ type: 'Simplify', resultType: 'Text', result: 'The kiln is warm.\nBring cake.' }])
  await ai.spellcheckText(text, {})
  await ai.changeTone(text, 'Friendly')
  await ai.getUserPromptInsight(text, 'Who brings it?', { language: 'de', responseLength: 'Short' })
  await ai.getCustomInsight(text, ['Why?'], { language: '' })
  expect(asked).toEqual([
    { type: 'Simplify' },
    { type: 'FixIssue', context: {} },
    { type: 'Tone', context: { toneStyle: 'Friendly' } },
    { type: 'UserPrompt', context: { prompt: 'Who brings it?', language: 'de', responseLength: 'Short' } },
    { type: 'Custom', context: { prompts: ['Why?'] } },
  ])
})

test('a stream comes in pieces until somebody ends it', async () => {
  streamOf(instance.data).listeners.add(({ message }) => messageStreamingService.dispatchMessage(message))
  const hear = vi.fn()
  const over = new Promise<void>((resolve) => {
    void ai.streamShortenText(text, { next: ({ item }) => hear(item), complete: () => resolve() })
  })
  await over
  expect(hear.mock.calls.map(([item]) => item.result)).toEqual(['The ', 'kiln ', 'is '])

  const end = await ai.streamShortenText(text, { next: hear })
  end()
  hear.mockClear()
  const ended = () => streamOf(instance.data).sent.filter(({ message }) => message.status === 'Completed')
  await vi.waitFor(() => expect(ended()).toHaveLength(2))
  expect(hear).not.toHaveBeenCalled()
})

test('an agreement knows when it was accepted', () => {
  const latest = { type: 'eula', version: '2', acceptedAt: '2026-03-01T10:00:00Z' }
  expect(agreementMapper.mapAgreements({ eula: { latest, accepted: null } })).toEqual({
    eula: { latest: { ...latest, acceptedAt: new Date(latest.acceptedAt) }, accepted: null },
  })
})
