import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { post } from '~instance/posts/post'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { postUsage, type ReadLevel } from './post-usage'

const news = post({ title: 'We are moving' })
let level: ReadLevel
let told: () => unknown[]

beforeEach(async () => {
  const { data } = await startInstance({ as: jonas, posts: [news] })
  level = 'Glanced'
  told = () => data.analyticsEvents.all().map(({ details }) => (details as { readLevel: ReadLevel }).readLevel)
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] })
})
afterEach(() => void vi.useRealTimers())

const after = (seconds: number) => vi.advanceTimersByTimeAsync(1000 * seconds)
/** What has been sent arrives in its own time. */
const expectTold = (levels: ReadLevel[]) => vi.waitFor(() => expect(told()).toEqual(levels))

test('a reading counts once, as far as it came', async () => {
  const leave = postUsage.followReading(news.id, () => level)
  await after(30)
  expect(told()).toEqual([])
  level = 'Skimmed'
  leave()
  await expectTold(['Skimmed'])
  await after(30)
  await expectTold(['Skimmed'])
})

test('whoever has read all of it counts at once, and not again when they leave', async () => {
  const leave = postUsage.followReading(news.id, () => level)
  level = 'Read'
  await after(3)
  await expectTold(['Read'])
  leave()
  await after(30)
  await expectTold(['Read'])
})

test('a reading that a sleeping device has ended isn’t counted again', async () => {
  const leave = postUsage.followReading(news.id, () => level)
  // Its timers stand still, and the queue’s own is the first to go on.
  vi.setSystemTime(Date.now() + 60_000)
  await after(12)
  await expectTold(['Glanced'])
  leave()
  await after(30)
  await expectTold(['Glanced'])
})

test('nothing that a preview shows counts, also what ends with it', async () => {
  const goOn = postUsage.pause()
  const leave = postUsage.followReading(news.id, () => 'Read')
  postUsage.recordLinkClick(news.id, 'https://pellandry.example')
  goOn()
  postUsage.recordMediaOpen({ postId: news.id, mediaContentId: 'kiln', viewDuration: 9 })
  leave()
  await after(30)
  postUsage.recordMediaOpen({ postId: news.id, mediaContentId: 'crane', viewDuration: 9 })
  await after(30)
  await vi.waitFor(() => expect(told()).toHaveLength(1))
})
