import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, it, test, vi } from 'vitest'
import * as stored from '~instance/broadcasts/broadcast'
import { endRun, startRun } from '~instance/broadcasts/running'
import { channel } from '~instance/channels/channel'
import { featured, post as storedPost } from '~instance/posts/post'
import { activeBroadcasts } from '~/data/broadcasts/active-broadcasts'
import type { BroadcastContent } from '~/data/broadcasts/broadcast'
import type { ServerPost } from '~/data/posts/post'
import { postMapper } from '~/data/posts/post-mapper'
import { PostPreviewPlace } from '~/parts/posts/post-preview'
import { registerScreens } from '~/parts/screens/load-screen'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { BrowseHomeFeaturedContent } from './featured-content'
import { ofBroadcast, ofPost, readFeaturedItems, type FeaturedOptions } from './featured-items'

const lift = stored.broadcast({ title: 'The lift in Mill Yard rests today' }, { priority: 'Critical' })
const noodles = stored.broadcast({ title: 'Noodles until two' })
const welcome = channel({ name: 'Welcome' })
const move = storedPost({
  title: 'We are moving to the mill',
  postType: 'Story',
  feedIds: [welcome.id],
  ...featured(1),
})

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({ broadcasts: [lift, noodles], channels: [welcome], posts: [move], as: jonas })
})

const titles = async (options: FeaturedOptions = {}) => (await readFeaturedItems(options)).map(({ title }) => title)

test('broadcasts come before posts, within the number that is wanted; one kind is enough', async () => {
  const broadcasts = ['The lift in Mill Yard rests today', 'Noodles until two']
  expect((await titles({ maxResults: 3 })).toSorted()).toEqual([...broadcasts, 'We are moving to the mill'].toSorted())
  expect(await titles({ filter: { postTypes: ['Story', 'Poll'] } })).toContain('We are moving to the mill')
  // Polls have no place here.
  expect(await titles({ filter: { postTypes: ['Poll'] } })).toHaveLength(2)

  instance.network.troubles.push({ request: 'activebroadcasts', effect: 'fails' })
  expect((await titles())[0]).toBe('We are moving to the mill')
  instance.network.isDown = true
  await expect(readFeaturedItems({})).rejects.toBeDefined()
})

const post = (more: Partial<ServerPost>) => ofPost(postMapper.mapPost({ id: 'p', postType: 'Text', ...more }))
const broadcast = (content: Partial<BroadcastContent>) =>
  ofBroadcast({
    id: 'b',
    priority: 'Critical',
    activatedAt: '2024-05-01T09:00:00Z',
    content: { contentType: 'Text', ...content },
  })
const picture = { contentId: 'c1', contentType: 'Image', embedType: 'Inline' } as const

it.each([
  [post({ title: 'Noodles', attachments: [picture] }), 'Noodles', 'icon-post', 'c1'],
  [
    post({ postType: 'Story', article: `<p>${'a'.repeat(100)}</p>` }),
    `${'a'.repeat(57)}...`,
    'icon-post-story',
    undefined,
  ],
  [post({ content: { id: 'c', type: 'Audio' }, attachments: [picture] }), '', 'icon-filled-audio', undefined],
  [broadcast({ title: 'Lift', media: [{ contentId: 'c1' }] }), 'Lift', 'icon-broadcast', undefined],
  [broadcast({ contentType: 'Media', media: [{ contentId: 'c1' }, { contentId: 'c2' }] }), '', 'icon-broadcast', 'c1'],
  [broadcast({ contentType: 'Media', media: [] }), '', 'icon-broadcast', undefined],
])('a card of %o is called %j', (item, title, icon, pictureId) => {
  const shownId = /mid=(\w+)/.exec(item.thumbnailUrl ?? '')?.[1]
  expect([item.title, item.icon, shownId]).toEqual([title, icon, pictureId])
})

test('a strip that didn’t load comes with another try, and its broadcasts open', async () => {
  instance.network.isDown = true
  const onLoad = vi.fn()
  registerDialogs({ broadcastNotificationModal: async () => ({ default: () => null }) })
  drawWithTexts(<BrowseHomeFeaturedContent onLoad={onLoad} />)
  const again = await screen.findByRole('button', { name: 'Try again' })
  expect(onLoad.mock.calls).toEqual([[undefined]])
  instance.network.isDown = false
  await userEvent.click(again)
  await userEvent.click(await screen.findByRole('button', { name: 'Noodles until two' }))
  expect(onLoad.mock.lastCall?.[0]).toBeGreaterThan(2)
  await waitFor(() => expect(openDialogs).toHaveLength(1))
  expect(openDialogs[0]?.props.resolve).toMatchObject({ model: { broadcasts: [{}, {}], selectedId: noodles.id } })
})

test('what is sent to be pinned is the first card as soon as it begins, and gone when it is over', async () => {
  const drill = stored.broadcast(
    { title: 'Fire drill at ten' },
    { run: undefined, userTargetConfiguration: stored.everybodyInApp('Pinned') },
  )
  instance.data.broadcasts.add(drill)
  drawWithTexts(<BrowseHomeFeaturedContent onLoad={() => {}} />)
  await screen.findByRole('button', { name: 'Noodles until two' })
  const firstCard = () => screen.getAllByRole('heading', { level: 3 })[0]?.textContent
  startRun(drill.id, instance.data)
  await activeBroadcasts.read()
  await waitFor(() => expect(firstCard()).toBe('Fire drill at ten'))
  endRun(drill.id, instance.data)
  await activeBroadcasts.read()
  await waitFor(() => expect(firstCard()).toBe('The lift in Mill Yard rests today'))
})

test('a post opens over the page where there is a screen for that, until people close it', async () => {
  registerScreens({
    postPreviewModal: async () => ({
      default: ({ postId, onClose }) => <button onClick={onClose}>Close {postId}</button>,
    }),
  })
  drawWithTexts(
    <PostPreviewPlace>
      <BrowseHomeFeaturedContent onLoad={() => {}} />
    </PostPreviewPlace>,
  )
  await userEvent.click(await screen.findByRole('button', { name: 'We are moving to the mill' }))
  await userEvent.click(await screen.findByRole('button', { name: `Close ${move.id}` }))
  expect(screen.queryByText(/Close/)).toBeNull()
})
