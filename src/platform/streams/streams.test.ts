import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Duplex } from 'node:stream'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { acceptStream } from '~instance/core/stream-server'
import { __env } from '~/platform/environment'
import { MessageStreamingConstants } from '~/platform/enums/message-streaming-constants'
import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { jobsStreamingService } from './jobs-streaming-service'
import { messageStreamingService } from './message-streaming-service'
import type { StreamMessage } from './stream-message'
import { topicsHelper } from './topics-helper'

const { InsightsStream, NarrationJob } = MessageStreamingConstants.Topics
const connections: Duplex[] = []
const server = createServer()

beforeAll(async () => {
  const { data } = await startInstance({ as: jonas })
  server.on('upgrade', (request, socket, head) => {
    connections.push(socket)
    acceptStream(request, socket, head, data)
  })
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  __env.apiUrl = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
  configurationService.refreshUrls()
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] })
})
afterAll(() => {
  vi.useRealTimers()
  server.close()
  connections.forEach((socket) => socket.destroy())
})

const simplify = (sourceText: string) =>
  sendHttpRequest<{ jobId: string }>({
    url: address`${configurationService.getContentIntelligenceServiceUrl()}/insights/stream`,
    method: 'POST',
    data: { sourceText, insights: [{ type: 'Simplify' }] },
  })
const whenStarted = (isStarted = true) =>
  vi.waitFor(() => expect(messageStreamingService.getStatus()).toEqual({ isStarted }))

async function loseConnection() {
  connections.splice(0).forEach((socket) => socket.destroy())
  await whenStarted(false)
}

/** Follows a job and notes the words that it sends; the last one is followed by a full stop. */
function follow(jobId: string) {
  const heard: string[] = []
  const hear = ({ item }: StreamMessage) => heard.push(Object(item).result)
  const stop = jobsStreamingService.subscribe(InsightsStream, jobId, { next: hear, complete: hear })
  return { heard, stop }
}

test('a job’s messages arrive after lost connections, each of which is open again soon', async () => {
  await messageStreamingService.initialize()
  await whenStarted()
  const { jobId } = await simplify('The mill opens at nine. Bring a coat.')
  const { heard } = follow(jobId)
  await vi.waitFor(() => expect(heard).toEqual(['The ', 'mill ']))

  // What another one says while there is no connection is asked for.
  const said: StreamMessage[] = []
  const next = vi.fn<(heard: StreamMessage) => void>()
  for (let times = 0; times < 2; times++) {
    await loseConnection()
    if (times === 0) jobsStreamingService.subscribe(InsightsStream, 'early', { next }, async () => [...said])
    await vi.advanceTimersByTimeAsync(15_000 - 1)
    said.push(message('early', times))
    await vi.advanceTimersByTimeAsync(1)
    await whenStarted()
  }
  await vi.waitFor(() => expect(heard.join('')).toBe('The mill opens at nine.\nBring a coat.'))
  await vi.waitFor(() => expect(next).toHaveBeenCalledTimes(2))
})

const message = (jobId: string, id: number, fields = {}): StreamMessage => ({
  id: `${jobId}/${id}`,
  topic: topicsHelper.replaceTopicTokens(NarrationJob),
  jobId,
  ...fields,
})
const { dispatchMessage, subscribeTopic, unsubscribeTopic } = messageStreamingService

test('messages that come before anybody follows their job wait a while, also after other jobs', async () => {
  dispatchMessage(message('first', 1))
  for (const jobId of ['first', 'second', 'third']) {
    dispatchMessage(message(jobId, 2))
    dispatchMessage(message('somebody else’s', 1))
    const next = vi.fn<(heard: StreamMessage) => void>()
    const stop = jobsStreamingService.subscribe(NarrationJob, jobId, { next })
    dispatchMessage(message(jobId, 3))
    stop()
    dispatchMessage(message(jobId, 4))
    const numbers = next.mock.calls.map(([{ id }]) => id?.split('/')[1])
    expect(numbers).toEqual(jobId === 'first' ? ['1', '2', '3'] : ['2', '3'])
  }

  await vi.advanceTimersByTimeAsync(30_000)
  const next = vi.fn<() => void>()
  jobsStreamingService.subscribe(NarrationJob, 'third', { next })()
  expect(next).not.toHaveBeenCalled()
})

test('what a job has said earlier comes first, and nothing twice', async () => {
  const heard: (string | undefined)[] = []
  const complete = vi.fn<(result: StreamMessage) => void>()
  const list = async () => [1, 2, 3].map((id) => message('listed', id))
  jobsStreamingService.subscribe(NarrationJob, 'listed', { next: ({ id }) => heard.push(id), complete }, list)
  dispatchMessage(message('listed', 2))
  dispatchMessage(message('listed', 4, { result: { progress: 1, items: ['de'] } }))
  dispatchMessage(message('listed', 5))
  await vi.waitFor(() => expect(complete).toHaveBeenCalledOnce())
  expect(heard).toEqual(['listed/1', 'listed/2', 'listed/3'])
  expect(complete.mock.lastCall?.[0]).toMatchObject({ jobId: 'listed', items: ['de'] })
})

test('a job that fails says why, and one that is silent for long is given up', async () => {
  const error = vi.fn<(failure: object) => void>()
  jobsStreamingService.subscribe(NarrationJob, 'failing', { error })
  dispatchMessage(message('failing', 1, { status: 'Failed', message: 'No voice' }))
  expect(error).toHaveBeenCalledExactlyOnceWith({ message: 'No voice' })

  jobsStreamingService.subscribe(NarrationJob, 'silent', { error })
  await vi.advanceTimersByTimeAsync(29_000)
  dispatchMessage(message('silent', 1))
  await vi.advanceTimersByTimeAsync(29_000)
  expect(error).toHaveBeenCalledOnce()
  await vi.advanceTimersByTimeAsync(1000)
  expect(error).toHaveBeenLastCalledWith(expect.objectContaining({ status: 408 }))
})

test('messages of a topic wait for the first who listens, and not once everybody has left', () => {
  const [first, second] = [vi.fn<(heard: StreamMessage) => void>(), vi.fn<(heard: StreamMessage) => void>()]
  const news = { topic: 'news' }
  dispatchMessage(news)
  subscribeTopic('news', first)
  subscribeTopic('news', second)
  expect([first, second].map(({ mock }) => mock.calls.length)).toEqual([1, 0])
  unsubscribeTopic('news', first)
  unsubscribeTopic('news', second)
  dispatchMessage(news)
  subscribeTopic('news', second)
  expect(second).not.toHaveBeenCalled()
})

test.each([
  [0, 0],
  [1, 15],
  [2, 30],
  [3, 60],
  [8, 1800],
  [12, 1800],
])('after %d failures the next try waits %d seconds', (failures, seconds) =>
  expect(messageStreamingService.getBackoffTimeInSeconds(failures)).toBe(seconds),
)
