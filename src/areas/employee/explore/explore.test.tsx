/*
 * Checks the directories, the explore page, the cards of communities and the page of a group
 * against a test instance. The first tests call the reading functions directly, and the later ones
 * draw components and act as a person would. Most of the screens shown by name come from the
 * imported `screens` files, which register them as a side effect. `data` is what the server holds:
 * tests change it behind the page's back to cause a refusal, and read it to see what has arrived.
 */
import { UIRouterContext } from '@uirouter/react'
import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { community, topic } from '~instance/feeds/feed'
import { topicCategory } from '~instance/feeds/topic-category'
import { post } from '~instance/posts/post'
import { postUIService } from '~/data/posts/post-ui-service'
import { ScreenBundleHost } from '~/parts/screens/screen-bundle-host'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../feeds/screens'
import './screens'
import { FeedGrid } from './feed-grid'
import { BrowseExplore } from './explore-page'
import { BrowseGroup } from './post-pages'
import { readFeedsOf, readMyFeeds } from './read-feeds'

/**
 * Shared by several tests. Jonas belongs to Runners and follows Craft, while Board games and
 * Safety have nothing to do with him.
 */
const lunch = channel({ name: 'Lunch' })
const runners = community({ name: 'Runners', memberIds: [jonas.id] })
const craft = topic({ name: 'Craft', subscriberIds: [jonas.id] })
const feeds = [runners, craft, community({ name: 'Board games' }), topic({ name: 'Safety' })]

// The confirmation draws nothing, so no button can be clicked in it. The test answers through the
// properties of the open dialog instead.
registerDialogs({ confirmationModal: async () => ({ default: () => null }) })
/**
 * Waits for a dialog, since it opens some time after the click, and closes it with true as a yes.
 */
const answerYes = async () => (await vi.waitUntil(() => openDialogs[0])).props.close(true)

const namesOf = ({ items = [] }: { items?: { name: string }[] }) => items.map(({ name }) => name)

test('each directory has its own kind of feed, and what somebody follows has a list too', async () => {
  await startInstance({
    as: jonas,
    channels: [lunch, channel({ name: 'Arrivals' }), channel({ name: 'Quay', type: 'Live' })],
    channelGroups: [channelGroup({ name: 'House news', channelIds: [lunch.id] })],
    feeds,
  })
  // Quay is a live channel and must not appear among the ordinary ones. Lunch was given first, so
  // the result also shows the order by name.
  expect(namesOf((await readFeedsOf('Channel')({})) ?? {})).toEqual(['Arrivals', 'Lunch'])
  expect(namesOf((await readFeedsOf('ChannelGroup')({})) ?? {})).toEqual(['House news'])
  expect(namesOf((await readFeedsOf('Topic')({})) ?? {})).toEqual(['Craft', 'Safety'])
  expect(namesOf((await readFeedsOf('Community')({ keywords: 'game' })) ?? {})).toEqual(['Board games'])
  // Two kinds in one list: the topic that Jonas subscribes to and the community that he is a
  // member of.
  expect(namesOf((await readMyFeeds({})) ?? {})).toEqual(['Craft', 'Runners'])
})

test('topics are narrowed by category, and to those that somebody edits themselves', async () => {
  const clay = topicCategory({ name: 'Clay' })
  const topics = [topic({ name: 'Bowls', categoryId: clay.id }), topic({ name: 'Knives', memberIds: [maya.id] })]
  // She administers everything, which makes her no editor of each.
  await startInstance({ as: maya, feeds: topics, topicCategories: [clay] })
  // Sends one filter at a time, so that each is seen to work without the other.
  const find = async (key: string, value: string) => namesOf(await readFeedsOf('Topic')({ filters: [{ key, value }] }))
  expect(await find('category', clay.id)).toEqual(['Bowls'])
  expect(await find('edited', 'true')).toEqual(['Knives'])
})

test('a page without a single channel isn’t the end of the list', async () => {
  // By name, the 30 topics come before “Zebra crossing”. Where the server mixes the kinds, the
  // channel is the 31st feed, so with ten to a page the first three pages hold none.
  await startInstance({
    as: jonas,
    channels: [channel({ name: 'Zebra crossing' })],
    feeds: Array.from({ length: 30 }, (_, index) => topic({ name: `Topic ${index}` })),
  })
  // Older servers don't know the filter.
  const { fetch } = globalThis
  // Takes the kind of feed out of each request, so that the server answers with all kinds and the
  // reading function has to sort them out itself.
  globalThis.fetch = (input, init) => {
    // `fetch` accepts a text, a URL or a request. Making a request of it first gives one place to
    // read the address from, and the second one keeps its method and headers.
    const request = new Request(input, init)
    return fetch(new Request(request.url.replace(/&feedtype=\w+/i, ''), request))
  }
  expect(namesOf(await readFeedsOf('Channel')({ limit: 10 }))).toEqual(['Zebra crossing'])
})

test('exploring shows each kind that there is, and all news below', async () => {
  await startInstance({
    as: jonas,
    channels: [lunch],
    feeds: [runners],
    posts: [post({ title: 'Soup today', feedIds: [lunch.id] })],
  })
  drawWithTexts(<BrowseExplore />)
  await screen.findByRole('heading', { name: 'Soup today' })
  // Waits, because the strip can tell that it is empty once its answer has come. Without topics,
  // its heading has to go.
  await waitFor(() => expect(screen.queryByRole('heading', { name: 'Topics' })).toBeNull())
  // Channel groups are missing here as well, since the instance has none. The order is that of the
  // page.
  expect(screen.getAllByRole('heading', { level: 2 }).map(({ textContent }) => textContent)).toEqual([
    'Channels',
    'Communities',
    'All news',
  ])
})

test('all cards of one community agree, and a refused “Join” goes back on each', async () => {
  const { data } = await startInstance({ as: jonas, feeds: [community({ name: 'Board games' })] })
  // Drawn twice below, which gives two separate grids on one page with a card each for the same
  // community.
  const grid = <FeedGrid aria-label="Communities" retrieveItemsAsync={readFeedsOf('Community')} />
  drawWithTexts([grid, grid].map((one, index) => <div key={index}>{one}</div>))
  // Looks anew at each call, as the buttons change their names. A text has to match the whole
  // name, so “Join” doesn't find “Joined”.
  const buttons = (name: string) => screen.queryAllByRole('button', { name })
  await waitFor(() => expect(buttons('Join')).toHaveLength(2))
  await userEvent.click(buttons('Join')[0]!)
  // Checked without waiting, directly after the click on the first card: both cards must have
  // changed by then. What has reached the server is checked further down.
  expect(buttons('Joined')).toHaveLength(2)
  expect(screen.getAllByText('1 person')).toHaveLength(2)
  await waitFor(() => expect(data.feeds.all()[0]?.memberIds).toEqual([jonas.id]))

  // Whoever is the first member runs it, and stays.
  await userEvent.click(buttons('Joined')[0]!)
  await userEvent.click(await screen.findByRole('menuitem', { name: 'Leave' }))
  // Jonas is the sole member at this point, so the server refuses to let him go and a message says
  // why.
  await waitFor(() => expect(toasts.at(-1)?.message).toBe('You run this community.'))
  // With Maya put in front, she is the first member and Jonas is free to leave.
  data.feeds.change(data.feeds.all()[0]!.id, { memberIds: [maya.id, jonas.id] })
  // The second card this time, so that a change is seen to spread from either one.
  await userEvent.click(buttons('Joined')[1]!)
  await userEvent.click(await screen.findByRole('menuitem', { name: 'Leave' }))
  // Leaving goes on once the question has been answered.
  await answerYes()
  await waitFor(() => expect(buttons('Join')).toHaveLength(2))
  await waitFor(() => expect(data.feeds.all()[0]?.memberIds).toEqual([maya.id]))

  // Changed on the server alone. The cards still offer “Join”, and the click meets a refusal that
  // they couldn't foresee.
  data.feeds.change(data.feeds.all()[0]!.id, { privacyType: 'Private' })
  await userEvent.click(buttons('Join')[0]!)
  await waitFor(() => expect(toasts.at(-1)?.message).toMatch('Only people who are invited'))
  // Both cards have to be back at “Join”, not just the one that was clicked.
  expect(buttons('Join')).toHaveLength(2)
})

// Each row holds the name of a screen, its properties and the main heading expected of it. The
// page of a community needs an id, and the others do without.
test.each([
  // As older servers call it.
  ['explorePage', {}, 'Channels'],
  ['explorePageHeader', {}, 'Channels'],
  ['featuredPage', {}, 'Featured'],
  ['channels', {}, 'Channels'],
  ['topics', {}, 'Topics'],
  ['communities', {}, 'Communities'],
  ['communityPage', { id: runners.id }, 'Runners'],
] as const)('another page can show "%s"', async (name, props, title) => {
  await startInstance({ as: jonas, channels: [lunch], feeds })
  drawWithTexts(<ScreenBundleHost name={name} props={props} />)
  await screen.findByRole('heading', { name: title, level: 1 })
})

// Lunch belongs to House news, so a post published to the channel counts for the group too, though
// it names the channel alone.
test('what people write in a channel shows at once in its group', async () => {
  const house = channelGroup({ name: 'House news', channelIds: [lunch.id] })
  const soup = post({ title: 'Soup today', feedIds: [lunch.id] })
  const { data } = await startInstance({ as: jonas, channels: [lunch], channelGroups: [house], posts: [soup] })
  // A route expects a function that loads a module, so the component is wrapped to look like the
  // result of an import.
  const component = async () => ({ default: BrowseGroup })
  registerRoutes([
    { name: 'browse', url: '/browse' },
    { name: 'browse.group', url: '/group/{cgid}', component },
  ])
  // Has to come before the drawing, as the page of the group takes the id from the router.
  await routerService.navigate('browse.group', { cgid: house.id })
  drawWithTexts(
    <UIRouterContext.Provider value={router}>
      <BrowseGroup />
    </UIRouterContext.Provider>,
  )
  await screen.findByRole('heading', { name: 'Soup today' })
  const bread = data.posts.add(post({ title: 'Bread is out', feedIds: [lunch.id] }))
  // Adding the post to the data tells the page nothing. This event does, and the new post must
  // then show without a reload.
  postUIService.fireEvent({ type: ConsoleEventEnums.Posts.PostCreate, state: 'success', items: [bread] })
  await screen.findByRole('heading', { name: 'Bread is out' })
})
