import { cleanup, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test } from 'vitest'
import { runners, safetyTopic } from '~instance/feeds/pellandry'
import { pellandry as organisation } from '~instance/pellandry'
import { jonas } from '~instance/people/pellandry'
import { postNamed } from '~instance/posts/post'
import { onDay } from '~instance/core/times'
import { postClient } from '~/data/posts/post-client'
import { postUIService } from '~/data/posts/post-ui-service'
import '~/kit/dialogs'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { __env } from '~/platform/environment'
import { registerRoutes } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { drawWidget } from '~/testing/home-widget'
import { startInstance } from '~/testing/instance'
import BroadcastNotificationsWidget from './broadcast-notifications-widget'
import ConversationalAiWidget from './conversational-ai-widget'
import QuickShareWidget from './quick-share-widget'
import RecentFeedsWidget from './recent-feeds-widget'
import RecentPostsWidget from './recent-posts-widget'
import UpcomingEventsWidget from './upcoming-events-widget'

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({ ...organisation, as: jonas })
})

const titles = () => screen.queryAllByRole('heading', { level: 3 }).map(({ textContent }) => textContent)

test('a feed without posts leaves the news in place; a widget without any goes', async () => {
  const polls = { name: 'Safety polls', feedIds: [safetyTopic], postTypes: ['Poll'] }
  const { told } = drawWidget(RecentPostsWidget, 'RecentPosts', { filter: {}, filters: [{ name: 'All' }, polls] })
  await waitFor(() => expect(titles()).toContain('Noodle week starts Monday'))
  await userEvent.click(screen.getByRole('tab', { name: 'Safety polls' }))
  await screen.findByText('Nothing new here')
  await userEvent.click(screen.getByRole('tab', { name: 'All' }))
  await waitFor(() => expect(titles()).toContain('Noodle week starts Monday'))
  expect(told).toEqual(['loaded'])

  const alone = drawWidget(RecentPostsWidget, 'RecentPosts', {
    filter: { feedIds: [safetyTopic], postTypes: ['Poll'] },
  })
  await waitFor(() => expect(alone.told).toEqual(['loaded', 'hidden']))
  expect(alone.widget.show).toBe(false)
})

test('no more posts are shown than the widget may have, however they are read', async () => {
  drawWidget(RecentPostsWidget, 'RecentPosts', { filter: {}, maxResults: 3, queryCount: 2, pagingType: 'OnDemand' })
  await waitFor(() => expect(titles()).toHaveLength(2))
  await userEvent.click(screen.getByRole('button', { name: 'Show more' }))
  await waitFor(() => expect(titles()).toHaveLength(3))
  expect(screen.queryByRole('button', { name: 'Show more' })).toBeNull()
})

test('posts that don’t load say so, and can be asked for again', async () => {
  instance.network.troubles.push({ request: 'posts/cursor', effect: 'fails' })
  const { told } = drawWidget(RecentPostsWidget, 'RecentPosts', { filter: {} })
  const again = await screen.findByRole('button', { name: 'Try again' })
  expect(told).toEqual(['loaded'])
  instance.network.troubles.pop()
  await userEvent.click(again)
  await waitFor(() => expect(titles()).toContain('Noodle week starts Monday'))
})

test('what somebody just wrote stands on top, and comes back when the server doesn’t remove it', async () => {
  drawWidget(RecentPostsWidget, 'RecentPosts', { filter: { postTypes: ['Story'] } }, { size: 'mobile' })
  await waitFor(() => expect(titles()).toContain('We are moving to the mill'))
  const post = await postClient.createPost({ postType: 'Text', title: 'Laces, anybody?', feedIds: [runners] })
  postUIService.fireEvent({ type: ConsoleEventEnums.Posts.PostCreate, state: 'success', item: post })
  await waitFor(() => expect(titles()[0]).toBe('Laces, anybody?'))

  const remove = async () => {
    await userEvent.click(screen.getByRole('button', { name: /Laces, anybody/ }))
    await userEvent.click(await screen.findByRole('menuitem', { name: 'Remove' }))
    await waitFor(() => expect(openDialogs).toHaveLength(1))
    openDialogs[0]?.props.close(true)
  }
  instance.network.troubles.push({ request: 'DELETE', effect: 'fails' })
  await remove()
  await waitFor(() => expect(toasts.at(-1)?.message).toMatch(/still there/))
  expect(titles()[0]).toBe('Laces, anybody?')

  instance.network.troubles.pop()
  await remove()
  await waitFor(() => expect(titles()).not.toContain('Laces, anybody?'))
  await waitFor(() => expect(instance.data.posts.find(post.id)).toBeUndefined())
})

test('a card leads to its post as soon as there is a screen for posts, also by keyboard', async () => {
  drawWidget(RecentPostsWidget, 'RecentPosts', { filter: {}, maxResults: 1 })
  await screen.findByText('Noodle week starts Monday')
  expect(screen.queryByRole('link')).toBeNull()
  cleanup()

  const component = () => Promise.resolve({ default: () => null })
  registerRoutes([
    { name: 'browse', url: '/browse', component },
    { name: 'browse.content', url: '/content?pid', component },
  ])
  drawWidget(RecentPostsWidget, 'RecentPosts', { filter: {}, maxResults: 1 })
  const link = await screen.findByRole('link', { name: 'Noodle week starts Monday' })
  link.closest<HTMLElement>('[role=row]')?.focus()
  await userEvent.keyboard('{Enter}')
  expect(window.location.hash).toBe(`#!/browse/content?pid=${postNamed('Noodle week starts Monday')}`)
})

test('the feeds with the newest posts come first', async () => {
  drawWidget(RecentFeedsWidget, 'RecentFeeds', { maxResults: 3 })
  await waitFor(() => expect(titles()).toEqual(['Lunch', 'House news', 'Welcome']))
})

test('events come in their order, without those that are over', async () => {
  const over = { startAt: onDay(-2, '09:00'), endAt: onDay(-2, '10:00') }
  instance.data.posts.change(postNamed('Fire drill'), { postSettings: over })
  drawWidget(UpcomingEventsWidget, 'UpcomingEvents', {})
  await waitFor(() =>
    expect(titles()).toEqual([
      'Payroll questions, answered',
      'Glaze talk with Porto',
      'Summer starts on the roof',
      'Carving spoons',
    ]),
  )
})

test('critical broadcasts come first, whole as long as nothing can open them; without any the widget goes', async () => {
  drawWidget(BroadcastNotificationsWidget, 'BroadcastNotifications', {})
  await waitFor(() => expect(titles()).toEqual(['The lift in Mill Yard rests today', 'Noodles until two']))
  screen.getByText('Then the broth is gone. Bring your own chopsticks, or borrow ours.')
  expect(screen.queryByRole('button')).toBeNull()

  instance.data.broadcasts.all().forEach(({ id }) => instance.data.broadcasts.remove(id))
  instance.network.troubles.push({ request: 'activebroadcasts', effect: 'fails' })
  const { told } = drawWidget(BroadcastNotificationsWidget, 'BroadcastNotifications', {})
  const again = await screen.findByRole('button', { name: 'Try again' })
  expect(told).toEqual(['loaded'])
  instance.network.troubles.pop()
  await userEvent.click(again)
  await waitFor(() => expect(told).toEqual(['loaded', 'hidden']))
})

test('nobody is offered a composer or an assistant that isn’t there, or when nobody knows', async () => {
  __env.platformVersion = '8.2.0'
  const early = drawWidget(QuickShareWidget, 'QuickShare', {})
  await waitFor(() => expect(early.told).toEqual(['loaded', 'hidden']))

  const { told, widget } = drawWidget(ConversationalAiWidget, 'ConversationalAi', {})
  await waitFor(() => expect(widget.show).toBe(false))
  expect(told).toEqual([])

  registerDialogs({ quickPostCreateModal: () => new Promise<never>(() => {}) })
  instance.network.troubles.push({ request: 'postablefeeds', effect: 'fails' })
  const failed = drawWidget(QuickShareWidget, 'QuickShare', {})
  await waitFor(() => expect(failed.told).toEqual(['loaded', 'hidden']))

  instance.network.troubles.pop()
  const { told: heard } = drawWidget(QuickShareWidget, 'QuickShare', {})
  await userEvent.click(await screen.findByRole('button', { name: 'What’s new?' }))
  expect([heard, openDialogs.length]).toEqual([['loaded'], 1])
})
