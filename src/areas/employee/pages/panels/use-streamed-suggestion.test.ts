import { act, renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import type { JobCallbacks } from '~/platform/streams/job-follower'
import { jobsStreamingService } from '~/platform/streams/jobs-streaming-service'
import { useStreamedSuggestion } from './use-streamed-suggestion'

const draw = (streamFetcher: (callbacks: JobCallbacks) => PromiseLike<() => void>) => {
  vi.spyOn(jobsStreamingService, 'getStatus').mockReturnValue({ isStarted: true })
  return renderHook(() =>
    useStreamedSuggestion<string>({
      streamFetcher: (callbacks) => streamFetcher(callbacks),
      defaultFetcher: () => Promise.resolve(''),
      dataCollator: ({ item }, before = '') => before + String(item),
    }),
  )
}

test('it asks once, however often it is drawn, and adds up what comes', async () => {
  const tell: JobCallbacks[] = []
  const { result, rerender } = draw(async (callbacks) => {
    tell.push(callbacks)
    return () => {}
  })
  rerender()
  act(() => tell[0]?.next?.({ topic: '', item: 'In ' }))
  act(() => tell[0]?.complete?.({ topic: '', item: 'short' }))
  expect(tell).toHaveLength(1)
  expect(result.current).toMatchObject({ data: 'In short', isFetching: false })
})

test('a stream that is left before it has begun is ended, and one that can’t begin says so', async () => {
  const end = vi.fn()
  let begin = (_resolve: () => void) => {}
  const { unmount } = draw(() => new Promise((resolve) => (begin = resolve)))
  unmount()
  begin(end)
  await expect.poll(() => end.mock.calls.length).toBe(1)

  const { result } = draw(() => Promise.reject(new Error('No AI today.')))
  await expect.poll(() => result.current.isFetching).toBe(false)
  expect(result.current.error).toBeDefined()
})
