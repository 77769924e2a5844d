/*
 * Draws home page widgets against a test instance and checks what they list, in which order, and
 * what they tell the page. Each test begins with a new instance of the same organisation. Pushing
 * to `network.troubles` makes a kind of request fail, and popping lets it through again. `told`
 * gathers the widget's reports in order: 'loaded' when it is done, then 'hidden' when it has
 * nothing to show.
 */
import { cleanup, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test } from 'vitest'
import { broadcast } from '~instance/broadcasts/broadcast'
import { channel, channelGroup } from '~instance/channels/channel'
import type { Organisation } from '~instance/core/data'
import { fromNow, onDay } from '~instance/core/times'
import { community, topic } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { anyPostClient } from '~/data/posts/any-post-client'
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
import { jonas } from '~/testing/people'
import BroadcastNotificationsWidget from './broadcast-notifications-widget'
import ConversationalAiWidget from './conversational-ai-widget'
import QuickShareWidget from './quick-share-widget'
import RecentFeedsWidget from './recent-feeds-widget'
import RecentPostsWidget from './recent-posts-widget'
import UpcomingEventsWidget from './upcoming-events-widget'

const lunch = channel({ name: 'Lunch', subscriberIds: [jonas.id] })
const welcome = channel({ name: 'Welcome', subscriberIds: [jonas.id] })
/**
 * Holds Lunch, so that a post in Lunch counts for this group too; the test of the newest feeds
 * relies on it.
 */
const houseNews = channelGroup({ name: 'House news', channelIds: [lunch.id], subscriberIds: [jonas.id] })
const runners = community({ name: 'Harbour runners', memberIds: [jonas.id] })
/**
 * No post belongs to this topic, so a filter by it finds nothing.
 */
const safetyTopic = topic({ name: 'Safety' }).id

/**
 * The tests that let the widget show a single post count on this one being the newest.
 */
const noodles = post({ title: 'Noodle week starts Monday', feedIds: [lunch.id], publishedAt: fromNow({ minutes: -5 }) })
/**
 * `days` counts from today, and a negative number makes an event that is over. All are published
 * at the same distance, so the order in which they appear must come from when they start.
 */
const event = (title: string, days: number) => {
  const postSettings = { startAt: onDay(days, '09:00'), endAt: onDay(days, '10:00') }
  return post({ title, postType: 'Event', postSettings, publishedAt: fromNow({ days: -2 }) })
}
const organisation: Organisation = {
  channels: [lunch, welcome],
  channelGroups: [houseNews],
  feeds: [runners],
  posts: [
    noodles,
    post({ title: 'We are moving to the mill', postType: 'Story', feedIds: [welcome.id] }),
    post({ title: 'Keys', feedIds: [welcome.id], publishedAt: fromNow({ days: -1 }) }),
    event('Carving spoons', 3),
    event('Fire drill', -2),
    event('Summer starts on the roof', 2),
    event('Glaze talk with Porto', 1),
  ],
  broadcasts: [
    broadcast({
      title: 'Noodles until two',
      message: '<p>Then the broth is gone.</p><p>Bring your own chopsticks, or borrow ours.</p>',
    }),
    broadcast({ title: 'The lift in Mill Yard rests today' }, { priority: 'Critical' }),
  ],
}

/**
 * Kept outside the tests so that they can reach the network and the data of the instance that was
 * just started.
 */
let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({ ...organisation, as: jonas })
})

/**
 * In the order of the page, and empty when there are none.
 */
const titles = () => screen.queryAllByRole('heading', { level: 3 }).map(({ textContent }) => textContent)

test('a feed without posts leaves the news in place; a widget without any goes', async () => {
  const polls = { name: 'Safety polls', feedIds: [safetyTopic], postTypes: ['Poll'] }
  const { told } = drawWidget(RecentPostsWidget, 'RecentPosts', { filter: {}, filters: [{ name: 'All' }, polls] })
  await waitFor(() => expect(titles()).toContain('Noodle week starts Monday'))
  await userEvent.click(screen.getByRole('tab', { name: 'Safety polls' }))
  await screen.findByText('Nothing new here')
  await userEvent.click(screen.getByRole('tab', { name: 'All' }))
  await waitFor(() => expect(titles()).toContain('Noodle week starts Monday'))
  // An empty tab adds no 'hidden': the widget has to stay, or nobody could go back to the other
  // tab.
  expect(told).toEqual(['loaded'])

  // The same filter without tabs leaves nothing else to turn to, so here the widget goes.
  const alone = drawWidget(RecentPostsWidget, 'RecentPosts', {
    filter: { feedIds: [safetyTopic], postTypes: ['Poll'] },
  })
  await waitFor(() => expect(alone.told).toEqual(['loaded', 'hidden']))
  expect(alone.widget.show).toBe(false)
})

test('no more posts are shown than the widget may have, however they are read', async () => {
  // The first page has two posts. Of three in all that leaves one for the second page, though a
  // page could hold two, and then the button has to go.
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
  // A failure counts as loaded but not as hidden, since the widget must stay for its button to be
  // pressed.
  expect(told).toEqual(['loaded'])
  // Has to come before the click, or the second request would fail as well.
  instance.network.troubles.pop()
  await userEvent.click(again)
  await waitFor(() => expect(titles()).toContain('Noodle week starts Monday'))
})

test('what somebody just wrote stands on top, and comes back when the server doesn’t remove it', async () => {
  // The filter asks for stories while the new post is a text, so it is the event below that puts
  // it on top.
  drawWidget(RecentPostsWidget, 'RecentPosts', { filter: { postTypes: ['Story'] } }, { size: 'mobile' })
  await waitFor(() => expect(titles()).toContain('We are moving to the mill'))
  const { id } = await anyPostClient.createPost({ postType: 'Text', title: 'Laces, anybody?', feedIds: [runners.id] })
  const written = await postClient.getPost(id)
  // The post was made through the client and not through the composer, so the test announces it by
  // itself.
  postUIService.fireEvent({ type: ConsoleEventEnums.Posts.PostCreate, state: 'success', items: [written] })
  await waitFor(() => expect(titles()[0]).toBe('Laces, anybody?'))

  // Goes through the post's menu to the question whether to remove it, and answers yes by closing
  // the dialog with true. It is used twice: once while the server refuses, once when it obeys.
  const remove = async () => {
    await userEvent.click(screen.getByRole('button', { name: /Laces, anybody/ }))
    await userEvent.click(await screen.findByRole('menuitem', { name: 'Remove' }))
    await waitFor(() => expect(openDialogs).toHaveLength(1))
    openDialogs[0]?.props.close(true)
  }
  instance.network.troubles.push({ request: 'DELETE', effect: 'fails' })
  await remove()
  await waitFor(() => expect(toasts.at(-1)?.message).toMatch(/still there/))
  // After the refusal the post is back in its old place, not merely somewhere in the list.
  expect(titles()[0]).toBe('Laces, anybody?')

  instance.network.troubles.pop()
  await remove()
  await waitFor(() => expect(titles()).not.toContain('Laces, anybody?'))
  // The title may vanish before the server has answered, so the data itself is checked too.
  await waitFor(() => expect(instance.data.posts.find(written.id)).toBeUndefined())
})

test('a card leads to its post as soon as there is a screen for posts, also by keyboard', async () => {
  drawWidget(RecentPostsWidget, 'RecentPosts', { filter: {}, maxResults: 1 })
  await screen.findByText('Noodle week starts Monday')
  expect(screen.queryByRole('link')).toBeNull()
  // Takes the first drawing away, so that the next one is alone on the page.
  cleanup()

  // Draws nothing; the test looks only at the address, so the screens needn't exist.
  const component = () => Promise.resolve({ default: () => null })
  registerRoutes([
    { name: 'browse', url: '/browse', component },
    { name: 'browse.content', url: '/content?pid', component },
  ])
  drawWidget(RecentPostsWidget, 'RecentPosts', { filter: {}, maxResults: 1 })
  const link = await screen.findByRole('link', { name: 'Noodle week starts Monday' })
  // The focus goes to the row around the link, since Enter has to work there as well.
  link.closest<HTMLElement>('[role=row]')?.focus()
  await userEvent.keyboard('{Enter}')
  expect(window.location.hash).toBe(`#!/browse/content?pid=${noodles.id}`)
})

test('the feeds with the newest posts come first', async () => {
  drawWidget(RecentFeedsWidget, 'RecentFeeds', { maxResults: 3 })
  // House news comes right behind Lunch through the post that both share. The runners are the
  // fourth feed, one more than `maxResults` lets in.
  await waitFor(() => expect(titles()).toEqual(['Lunch', 'House news', 'Welcome']))
})

test('events come in their order, without those that are over', async () => {
  drawWidget(UpcomingEventsWidget, 'UpcomingEvents', {})
  // The data has them starting in 3, -2, 2 and 1 days; what remains is 1, 2, 3.
  await waitFor(() =>
    expect(titles()).toEqual(['Glaze talk with Porto', 'Summer starts on the roof', 'Carving spoons']),
  )
})

test('critical broadcasts come first; without any the widget goes', async () => {
  drawWidget(BroadcastNotificationsWidget, 'BroadcastNotifications', {})
  // The critical one is second in the data, so its priority is what puts it first.
  await waitFor(() => expect(titles()).toEqual(['The lift in Mill Yard rests today', 'Noodles until two']))
  // The two paragraphs become one text, without tags and with a space between them.
  screen.getByText('Then the broth is gone. Bring your own chopsticks, or borrow ours.')

  // Nothing is left to show, but the failing request hides that at first: the widget offers
  // another try, and goes only once the answer is truly empty.
  instance.data.broadcasts.all().forEach(({ id }) => instance.data.broadcasts.remove(id))
  instance.network.troubles.push({ request: 'activebroadcasts', effect: 'fails' })
  const { told } = drawWidget(BroadcastNotificationsWidget, 'BroadcastNotifications', {})
  const again = await screen.findByRole('button', { name: 'Try again' })
  expect(told).toEqual(['loaded'])
  instance.network.troubles.pop()
  await userEvent.click(again)
  await waitFor(() => expect(told).toEqual(['loaded', 'hidden']))
})

test('nobody is offered an assistant that isn’t there, or a composer when nobody knows whether they may write', async () => {
  __env.platformVersion = '8.2.0'
  const { told, widget } = drawWidget(ConversationalAiWidget, 'ConversationalAi', {})
  await waitFor(() => expect(widget.show).toBe(false))
  // This widget goes without having reported anything, not even 'loaded'.
  expect(told).toEqual([])

  // The promise never settles, so the dialog stays open and can be counted at the end.
  registerDialogs({ quickPostCreateModal: () => new Promise<never>(() => {}) })
  instance.network.troubles.push({ request: 'postablefeeds', effect: 'fails' })
  const failed = drawWidget(QuickShareWidget, 'QuickShare', {})
  // Whether somebody may write is unknown after the failure, and that is treated as no.
  await waitFor(() => expect(failed.told).toEqual(['loaded', 'hidden']))

  instance.network.troubles.pop()
  const { told: heard } = drawWidget(QuickShareWidget, 'QuickShare', {})
  await userEvent.click(await screen.findByRole('button', { name: 'What’s new?' }))
  expect([heard, openDialogs.length]).toEqual([['loaded'], 1])
})
