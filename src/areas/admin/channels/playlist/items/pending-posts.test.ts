/*
 * Follows one pending post through a pretend instance: it is reported, a request fails while the
 * line is down, and then its arrival is announced exactly once.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { fromNow } from '~instance/core/times'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { watchPendingPosts } from './pending-posts'

afterEach(() => void vi.useRealTimers())

test('posts on their way are followed until they are there, also when the line breaks meanwhile', async () => {
  const pendingPosts = [{ postId: 'kiln', until: fromNow({ days: 1 }) }]
  const news = channel({ name: 'News', playlist: { pendingPosts } })
  const { data, network } = await startInstance({ channels: [news], as: maya })
  // Dates stay real; just the timeouts stand still until the test moves them.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const counts: number[] = []
  const onArrival = vi.fn<() => void>()
  const { stop } = watchPendingPosts({ channelId: news.id, onChange: ({ length }) => counts.push(length), onArrival })
  await vi.waitFor(() => expect(counts).toEqual([1]))

  network.isDown = true
  // As long as the watcher's pause, so one check falls due while the line is down.
  await vi.advanceTimersByTimeAsync(5000)
  network.isDown = false
  data.channels.change(news.id, { playlist: {} })
  await vi.waitFor(async () => {
    await vi.advanceTimersByTimeAsync(5000)
    expect(counts).toEqual([1, 0])
  })
  expect(onArrival).toHaveBeenCalledOnce()
  // An empty answer plans no further check, so nothing is left running even before stop.
  expect(vi.getTimerCount()).toBe(0)
  stop()
})
