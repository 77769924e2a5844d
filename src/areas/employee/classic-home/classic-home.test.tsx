/*
 * Draws the classic home page, or a part of it, against a test instance that answers its requests
 * from the organisation described here. Each test starts its own instance, then changes its data
 * or adds troubles to its network to reach a case, and draws again where it compares two. The
 * checks cover when the page counts as busy, what happens to posts and reservations, which posts
 * and channels are listed, and which touches are stopped.
 */
import { fireEvent, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import type { Account } from '~instance/core/accounts'
import type { Organisation } from '~instance/core/data'
import { fromNow } from '~instance/core/times'
import { content } from '~instance/library/content'
import { place } from '~instance/places/place'
import { post } from '~instance/posts/post'
import { booking } from '~instance/reservations/booking'
import { readGroupPosts } from '~/data/posts/group-posts'
import '~/kit/dialogs'
import { openDialogs } from '~/platform/dialogs'
import { __env } from '~/platform/environment'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { featureService } from '~/platform/features/feature-service'
import { registerRoutes } from '~/platform/router/router'
import { sessionService } from '~/platform/session/session-service'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { jonas, kilnside, newAccount, ottilie, ownAccount } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import ClassicHomePage from './classic-home-page'
import { MyChannels } from './my-channels'

const { Account: AccountTarget } = RAZEnums.ResourceType
const everybody = { targetId: ownAccount.id, targetType: AccountTarget, name: 'Pellandry' }
/**
 * Published to the whole account, so that whoever signs in within it may see the channel.
 */
const shown = (name: string) => channel({ name, publishTo: [everybody] })
const gettingHere = shown('Getting here')
const lunch = shown('Lunch')
const welcome = shown('Welcome')
/** Each is a content that displays show too. */
const news = Array.from({ length: 24 }, (_, index) => ({
  content: content({ name: `Slide ${index}` }),
  feedId: index % 2 ? lunch.id : gettingHere.id,
}))

/**
 * Spread into what belongs to the other account, the one that the tests with `ottilie` look at.
 */
const ofShop = { accountId: newAccount.id }
const wheelRoom = place({ name: 'Wheel room', locationId: kilnside.id, ...ofShop })
const shopFront = content({ name: 'Shop front', ...ofShop })

/**
 * The slides take turns between two channels, and the group "House news" holds just these two. Its
 * posts are therefore the 24 slides, one for each hour back, and the three other posts stay
 * outside.
 */
const organisation: Organisation = {
  locations: [kilnside],
  channels: [shown('First aid'), gettingHere, lunch, shown('Showroom'), welcome],
  channelGroups: [channelGroup({ name: 'House news', channelIds: [lunch.id, gettingHere.id], publishTo: [everybody] })],
  contents: [shopFront, ...news.map((one) => one.content)],
  posts: [
    post({ title: 'The kiln is warm', authorIds: [ottilie.id], ...ofShop }),
    post({ title: 'What do we call the cat?', ...ofShop }),
    post({ title: 'Plants need you', feedIds: [welcome.id] }),
    ...news.map((one, index) =>
      post({
        title: one.content.name,
        postType: 'Content',
        contentId: one.content.id,
        feedIds: [one.feedId],
        publishedAt: fromNow({ minutes: -60 * (index + 1) }),
      }),
    ),
  ],
  places: [wheelRoom],
  bookings: [
    booking({
      title: 'Bowls for the market',
      resourceIds: [wheelRoom.id],
      attendeeIds: [ottilie.id],
      startAt: fromNow({ minutes: -30 }),
      checkedInAt: fromNow({ minutes: -30 }),
      ...ofShop,
    }),
  ],
}

const draw = (content = <ClassicHomePage />) => drawWithTexts(content)

/**
 * The session and the features are read after the instance has its data, so that what is drawn
 * next finds the permissions and features of the person signed in.
 */
async function start(given: Parameters<typeof startInstance>[0]) {
  const instance = await startInstance(given)
  await sessionService.refreshUserSession()
  await featureService.refreshFeatures()
  return instance
}

/**
 * In the order of the page, so that comparing two lists also notices a post that has moved.
 */
const titles = () => screen.queryAllByRole('heading', { level: 3 }).map(({ textContent }) => textContent)
/**
 * Gives the attribute as text, "true" or "false", and undefined while no such element is drawn.
 */
const isBusy = () => document.querySelector('[aria-busy]')?.getAttribute('aria-busy')

/**
 * Answers yes to the question on top by closing it directly, without looking for its button. It
 * waits until exactly one dialog is open, so a second one would fail the test.
 */
async function agree() {
  await waitFor(() => expect(openDialogs).toHaveLength(1))
  openDialogs[0]?.props.close(true)
}

// Comes first, since the page keeps the account's theme.
test('without posts nobody waits for the banner', async () => {
  const portal: Account['portal'] = { banner: { type: 'Content', contents: [{ contentId: shopFront.id }] } }
  const { data, network } = await start({
    ...organisation,
    accounts: [ownAccount, { ...newAccount, portal }],
    as: ottilie,
  })
  // Holds the banner back, so that the posts arrive first and the page is caught between the two:
  // hasPosts is true, the banner hasn't answered, and the page is still busy.
  network.troubles.push({ request: 'GET /api/v3/libraries', effect: 'takes five seconds' })
  const first = draw()
  await screen.findByText('The kiln is warm')
  expect(isBusy()).toBe('true')
  // The first page has to go before the second is drawn, or isBusy would find the attribute of the
  // old one.
  first.unmount()

  // Now the posts answer with none, which ends the wait without the banner.
  data.posts.all().forEach(({ id }) => data.posts.remove(id))
  draw()
  await screen.findByText('Nothing new here')
  expect(isBusy()).toBe('false')
})

test('a reservation ends after a question; a post that the server keeps comes back', async () => {
  const { network } = await start({ ...organisation, as: ottilie })
  draw()
  const bowls = await screen.findByText('Bowls for the market')
  await userEvent.click(screen.getByRole('button', { name: /^End: Bowls/ }))
  await agree()
  await waitFor(() => expect(bowls.isConnected).toBe(false))

  await screen.findByText('The kiln is warm')
  const before = titles()
  // Added only now, so that ending the reservation above can't run into it.
  network.troubles.push({ request: 'DELETE', effect: 'fails' })
  await userEvent.click(screen.getByRole('button', { name: /The kiln is warm/ }))
  await userEvent.click(await screen.findByRole('menuitem', { name: 'Remove' }))
  await agree()
  await waitFor(() => expect(toasts.at(-1)?.message).toMatch(/still there/))
  // The post is back, and in its old position.
  expect(titles()).toEqual(before)
})

test('a group has its own posts, “recent” what people follow, without what is pinned', async () => {
  const features = { [FeatureEnums.Feature.EmployeeAppPinnedContent]: true }
  const { data, signInAs } = await start({ ...organisation, accounts: [{ ...ownAccount, features }], as: jonas })
  const { id: groupId, channelIds } = organisation.channelGroups![0]!
  channelIds.forEach((id) => data.channels.change(id, { subscriberIds: [jonas.id] }))
  // Leaves no feed with subscribers or members, so that what is followed comes down to the two
  // channels of the group. Only then can "recent" be compared with the group post by post.
  data.feeds.all().forEach(({ id }) => data.feeds.change(id, { subscriberIds: [], memberIds: [] }))

  // Old enough for following feeds.
  __env.platformVersion = '8.2.0'
  // Starts in the middle on purpose: 8 posts from 3 on must carry the indexes 3 to 10, counted
  // from the start of the whole list and not of the page.
  const page = { start: 3, limit: 8 }
  const followed = await readGroupPosts('recent', page)
  expect(followed.items.map(({ itemIndex }) => itemIndex)).toEqual([3, 4, 5, 6, 7, 8, 9, 10])
  expect(followed).toEqual(await readGroupPosts(groupId, page))
  expect(followed.size).toBeLessThan(data.posts.all().length)

  const contents = followed.items.flatMap(({ content }) => content?.id ?? [])
  // Pins two contents that are on the page just read, so that their absence shows there.
  contents.slice(0, 2).forEach((id) => data.contents.change(id, { tags: ['Pinned'] }))
  const readCounts = async () => {
    const [recent, group] = await Promise.all([readGroupPosts('recent', page), readGroupPosts(groupId, page)])
    return [recent.items.length, group.items.length, recent.size === group.size]
  }
  // "Recent" drops the two pinned posts from its 8 and doesn't fill up the page, while the group
  // keeps all 8. The sizes still agree, as the total isn't reduced.
  expect(await readCounts()).toEqual([6, 8, true])
  // With the feature gone, pinned posts count as ordinary ones again. The features have to be read
  // anew after signing in, since they were fetched with the feature on.
  data.accounts.change(ownAccount.id, { features: {} })
  await signInAs(jonas)
  await featureService.refreshFeatures()
  expect(await readCounts()).toEqual([8, 8, true])
})

test('people without channel groups find their channels in their place', async () => {
  // Only the names and addresses of the routes matter here; no link is followed, so the pages draw
  // nothing.
  const component = async () => ({ default: () => null })
  registerRoutes([
    { name: 'browse', url: '/browse', component },
    { name: 'browse.group', url: '/group?cgid', component },
    { name: 'browse.channel', url: '/channel?chid&cgid', component },
  ])
  const { data } = await start({ ...organisation, as: jonas })
  const first = draw(<MyChannels />)
  await screen.findByRole('link', { name: /House news/ })
  screen.getByRole('heading', { name: 'Channel groups' })
  first.unmount()

  // With no groups left, the list turns to the channels, and its title with it.
  data.channelGroups.all().forEach(({ id }) => data.channelGroups.remove(id))
  draw(<MyChannels />)
  await screen.findByRole('heading', { name: 'Channels' })
  const names = within(screen.getByRole('grid'))
    .getAllByRole('link')
    .map(({ textContent }) => textContent)
  // The channels come sorted by name: First aid, Getting here, Lunch, Showroom, Welcome.
  expect(names[0]).toMatch(/^First aid/)
  expect(names).toHaveLength(5)
})

test('a swipe that begins at the phone’s edge doesn’t leave the page, and a tap there still works', async () => {
  await start({ ...organisation, as: ottilie })
  // At a width of 400 the guard lets through what lies between 20 and 390, both excluded. So 20
  // and 390 are stopped, 21 and 389 pass.
  vi.spyOn(window, 'innerWidth', 'get').mockReturnValue(400)
  draw()
  const end = await screen.findByRole('button', { name: /^End: Bowls/ })
  const heading = screen.getByRole('heading', { name: 'News' })
  // fireEvent returns false when a listener has called preventDefault. Without a position the
  // event carries no touches, which the guard has to bear.
  const touch = (pageX: number | undefined, target: Element) =>
    fireEvent.touchStart(target, { touches: pageX === undefined ? [] : [{ pageX }] }) ? 'passes' : 'is stopped'
  expect([20, 21, 389, 390, undefined].map((x) => touch(x, heading))).toEqual([
    'is stopped',
    'passes',
    'passes',
    'is stopped',
    'passes',
  ])
  // The same position was stopped on the heading; on a button it passes.
  expect(touch(20, end)).toBe('passes')
})
