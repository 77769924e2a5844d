import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { community } from '~instance/feeds/feed'
import { person } from '~instance/people/person'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { quickPostHelper } from './quick-post-helper'

const guest = person({ firstName: 'Noor', lastName: 'de Wit', jobTitle: 'Guest' })
const runners = community({ name: 'Harbour runners', memberIds: [jonas.id] })
const { canUseSharebox } = quickPostHelper

let instance: Awaited<ReturnType<typeof startInstance>>
let asked: string[] = []

beforeEach(async () => {
  instance = await startInstance({ feeds: [runners], as: jonas })
  const { fetch } = globalThis
  asked = []
  globalThis.fetch = (input, init) => {
    const { url } = new Request(input, init)
    if (url.includes('postablefeeds')) asked.push(decodeURIComponent(new URL(url).search))
    return fetch(input, init)
  }
  // What one test has heard holds no longer in the next.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 60_000 * ++day })
})
afterEach(() => void vi.useRealTimers())
let day = 0

test('whoever asks meanwhile shares the answer, and a yes holds for ten seconds and for that kind of post', async () => {
  expect(await Promise.all([canUseSharebox(), canUseSharebox()])).toEqual([true, true])
  vi.setSystemTime(Date.now() + 9999)
  expect(await canUseSharebox()).toBe(true)
  expect(asked).toEqual(['?postTypes=Text,Video,Image,MediaCollection,Event&types=Community,Playlist&limit=1'])

  expect(await canUseSharebox({ postTypes: ['Event'] })).toBe(true)
  expect(asked).toHaveLength(2)
  vi.setSystemTime(Date.now() + 1)
  expect(await canUseSharebox()).toBe(true)
  expect(asked).toHaveLength(3)
})

test('neither a no nor a failure is kept', async () => {
  instance.network.troubles.push({ request: 'postablefeeds', effect: 'fails' })
  await expect(canUseSharebox()).rejects.toMatchObject({ error: { status: 503 } })
  instance.network.troubles.pop()
  instance.data.people.add(guest)
  await instance.signInAs(guest)
  expect([await canUseSharebox(), await canUseSharebox()]).toEqual([false, false])
  expect(asked).toHaveLength(3)
})

test('each composer opens with what it needs, for posts that it can write back whole', async () => {
  const [poll, text] = [{ postType: 'Poll' }, { postType: 'Text' }] as const
  const formatted = { ...text, captionContent: { contentType: 'DraftJs', content: { blocks: [] } } } as const
  const plain = { ...text, captionContent: { contentType: 'PlainText', content: {} } } as const
  const canOpen = () => [poll, text, formatted, plain].map(quickPostHelper.canOpenEditor)
  expect(canOpen()).toEqual([false, true, false, true])
  const load = () => new Promise<never>(() => {})
  registerDialogs({ quickPostCreateModal: load, shareboxModal: load })
  featureService.getFeatures()[PlatformEnums.Features.EmployeeAppSharebox.name] = true
  expect(canOpen()).toEqual([true, true, true, true])

  const writing = quickPostHelper.openQuickPostModal({ feedId: 'runners', isFeedReadOnly: true })
  void quickPostHelper.openQuickPostModal({ channelGroupId: 'news', postType: 'Event' }).catch(() => {})
  const editing = quickPostHelper.openEditPostModal('e1', 'Event')
  void quickPostHelper.openEditPostModal('q1', 'Question').catch(() => {})
  void quickPostHelper.openEditPostModal('c1', 'Content').catch(() => {})
  expect(openDialogs.map(({ props }) => Reflect.get(props.resolve, 'model'))).toEqual([
    { instance: 'places', feedId: 'runners' },
    { instance: 'channelGroups', feedId: 'news', type: 'event' },
    { postId: 'e1', instance: 'editEvent', type: 'event' },
    { postId: 'q1', instance: 'editDefault', type: 'question' },
    { postId: 'c1', publishTo: null },
  ])
  openDialogs[2]?.props.close({ id: 'e1' })
  for (const { props } of openDialogs.toReversed()) await props.dismiss('cancel')
  await expect(writing).rejects.toBeUndefined()
  await expect(editing).resolves.toEqual({ id: 'e1' })
})
