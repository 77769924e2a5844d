/*
 * Checks what happens when people delete, feature or unfeature several posts: the answer of the
 * action, the events that lists hear, the toasts, and what the instance holds afterwards. Menus
 * and names are checked as well. Where an action asks first, the test starts it without awaiting
 * it, answers the open dialog, and only then awaits the result.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { post } from '~instance/posts/post'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { postClient } from '../post-client'
import { type PostEvent, postUIService } from '../post-ui-service'
import { getItemsNameLabel } from './managed-post'
import { postsHelper } from './posts-helper'

/**
 * Dialogs need no looks here, as the tests answer them through their props.
 */
const drawNothing = async () => ({ default: () => null })
registerDialogs({ confirmationModal: drawNothing, postsFeatureModal: drawNothing })

const news = channel({ name: 'News' })
const mine = { authorIds: [jonas.id], feedIds: [news.id] }
/**
 * Four are by Jonas and the last is by Maya. Hers is the one that he can't delete, which gives the
 * batch its failure.
 */
const posts = [
  post({ title: 'Bring <your> boots', ...mine }),
  post({ title: 'Relay', postType: 'Event', ...mine }),
  post({ title: 'Lunch?', postType: 'Poll', caption: 'Soup\nBread', ...mine }),
  post({ title: 'Well done', postType: 'Praise', praise: { praiseType: 'ThankYou', personIds: [maya.id] }, ...mine }),
  post({ title: 'Quarterly results', authorIds: [maya.id], feedIds: [news.id] }),
]

let instance: Awaited<ReturnType<typeof startInstance>>
const events: PostEvent[] = []
// Toasts and events outlive a test, so both arrays are emptied in place. What `subscribe` gives
// back is returned because Vitest runs a function returned from here as clean-up after the test.
beforeEach(async () => {
  toasts.splice(0)
  events.splice(0)
  instance = await startInstance({ channels: [news], posts, people: [maya], as: jonas })
  return postUIService.subscribe((event) => events.push(event))
})

/**
 * The dialog opens some time after the action starts, so this waits until exactly one is open.
 */
const answer = async (reply: unknown) => {
  await vi.waitFor(() => expect(openDialogs).toHaveLength(1))
  openDialogs[0]?.props.close(reply as never)
}

test('posts of all kinds go with one question, and what the server keeps is named', async () => {
  const { items } = await postClient.getPosts()
  // Awaiting this here would never end, because the action itself waits for the dialog's answer.
  const deletion = postsHelper.deletePosts(items)
  await answer(true)
  expect(await deletion).toBe(false)
  expect(instance.data.posts.all().map(({ title }) => title)).toEqual(['Quarterly results'])
  // All five are announced at the start, then divided: 4 gone and 1 refused.
  expect(events.map(({ state, items }) => [state, items.length])).toEqual([
    ['start', 5],
    ['success', 4],
    ['error', 1],
  ])
  expect(toasts.at(-1)).toMatchObject({ type: 'error', message: expect.stringContaining('<b>Quarterly results</b>') })

  // Somebody else has been faster: what is gone is deleted.
  const again = postsHelper.deletePosts(items.filter(({ title }) => title === 'Relay'))
  await answer(true)
  expect(await again).toBe(true)
  expect(toasts.at(-1)?.message).toBe('‘Relay’ event was successfully deleted.')
})

test('nothing happens when people change their mind', async () => {
  const { items } = await postClient.getPosts()
  const deletion = postsHelper.deletePosts(items)
  await vi.waitFor(() => expect(openDialogs).toHaveLength(1))
  void openDialogs[0]?.props.dismiss('cancel')
  // Not even a "start" is told, since the question comes before everything else.
  expect([await deletion, events, toasts.length]).toEqual([false, [], 0])
})

test('many are featured at once, and no longer', async () => {
  const { items } = await postClient.getPosts({ authorIds: jonas.id })
  const featuring = postsHelper.featurePosts(items)
  await answer({
    isEnabled: true,
    schedule: { timeZone: 'Europe/London', startDate: null, endDate: null, endAt: null },
  })
  expect(await featuring).toBe(true)
  const areFeatured = () => instance.data.posts.all().map(({ promotingSchedule }) => promotingSchedule?.isEnabled)
  // The fifth post is Maya's. It wasn't among the items, so it has no schedule at all.
  expect(areFeatured()).toEqual([true, true, true, true, undefined])
  // Takes no answer: ending it asks nothing.
  await postsHelper.unfeaturePosts(items)
  expect(areFeatured()).toEqual([false, false, false, false, undefined])
  expect(toasts.map(({ message }) => message)).toEqual([
    '4 posts successfully featured.',
    '4 posts successfully unfeatured.',
  ])
})

test('a menu has what the person may do', async () => {
  const { items } = await postClient.getPosts()
  const valuesOf = (title: string) => {
    const found = items.find((one) => one.title === title)
    return found && postsHelper.getPostContextMenu(found).map(({ value }) => value)
  }
  expect(valuesOf('Lunch?')).toEqual(['preview', 'delete'])
  expect(valuesOf('Quarterly results')).toEqual(['preview'])
  // One post that Jonas may not change is enough to leave the whole selection without a menu.
  expect(postsHelper.getBatchPostMenu(items)).toEqual([])
  expect(postsHelper.getBatchPostMenu(items.filter(({ permission }) => permission === 'rwd'))).toHaveLength(1)
})

test('posts are named so that people know them', () => {
  const of = (postType: 'Page' | 'Poll' | 'Image' | 'Story', title = '', caption = '') => ({ postType, title, caption })
  const label = (...several: Parameters<typeof getItemsNameLabel>[0]) => getItemsNameLabel(several)
  expect(label(of('Page', 'Quarterly <results>'))).toBe('‘Quarterly &lt;results&gt;’ page')
  expect(label(of('Image', '', 'At the quay'))).toBe('‘At the quay’ post')
  expect(label(of('Image'))).toBe('‘Untitled post’ post')
  expect(label(of('Story'), of('Story'))).toBe('(2) stories')
  // Polls have no plural of their own and are counted as posts, even when all are polls.
  expect(label(of('Poll'), of('Poll'), of('Poll'))).toBe('(3) posts')
  expect(label()).toBe('')
})
