import { UIRouterContext } from '@uirouter/react'
import { screen, waitFor } from '@testing-library/react'
import { expect, test } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { community, topic } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { postUIService } from '~/data/posts/post-ui-service'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { BrowseExplore } from './explore-page'
import { BrowseGroup } from './post-pages'
import { readFeedsOf, readMyFeeds } from './read-feeds'

const lunch = channel({ name: 'Lunch' })
const runners = community({ name: 'Runners', memberIds: [jonas.id] })
const craft = topic({ name: 'Craft', subscriberIds: [jonas.id] })
const feeds = [runners, craft, community({ name: 'Board games' }), topic({ name: 'Safety' })]

const namesOf = ({ items = [] }: { items?: { name: string }[] }) => items.map(({ name }) => name)

test('each directory has its own kind of feed, and what somebody follows has a list too', async () => {
  await startInstance({
    as: jonas,
    channels: [lunch, channel({ name: 'Arrivals' }), channel({ name: 'Quay', type: 'Live' })],
    channelGroups: [channelGroup({ name: 'House news', channelIds: [lunch.id] })],
    feeds,
  })
  expect(namesOf((await readFeedsOf('Channel')({})) ?? {})).toEqual(['Arrivals', 'Lunch'])
  expect(namesOf((await readFeedsOf('ChannelGroup')({})) ?? {})).toEqual(['House news'])
  expect(namesOf((await readFeedsOf('Topic')({})) ?? {})).toEqual(['Craft', 'Safety'])
  expect(namesOf((await readFeedsOf('Community')({ keywords: 'game' })) ?? {})).toEqual(['Board games'])
  expect(namesOf((await readMyFeeds({})) ?? {})).toEqual(['Craft', 'Runners'])
})

test('a page without a single channel isn’t the end of the list', async () => {
  await startInstance({
    as: jonas,
    channels: [channel({ name: 'Zebra crossing' })],
    feeds: Array.from({ length: 30 }, (_, index) => topic({ name: `Topic ${index}` })),
  })
  // Older servers don't know the filter.
  const { fetch } = globalThis
  globalThis.fetch = (input, init) => {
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
  await waitFor(() => expect(screen.queryByRole('heading', { name: 'Topics' })).toBeNull())
  expect(screen.getAllByRole('heading', { level: 2 }).map(({ textContent }) => textContent)).toEqual([
    'Channels',
    'Communities',
    'All news',
  ])
})

test('what people write in a channel shows at once in its group', async () => {
  const house = channelGroup({ name: 'House news', channelIds: [lunch.id] })
  const soup = post({ title: 'Soup today', feedIds: [lunch.id] })
  const { data } = await startInstance({ as: jonas, channels: [lunch], channelGroups: [house], posts: [soup] })
  const component = async () => ({ default: BrowseGroup })
  registerRoutes([
    { name: 'browse', url: '/browse' },
    { name: 'browse.group', url: '/group/{cgid}', component },
  ])
  await routerService.navigate('browse.group', { cgid: house.id })
  drawWithTexts(
    <UIRouterContext.Provider value={router}>
      <BrowseGroup />
    </UIRouterContext.Provider>,
  )
  await screen.findByRole('heading', { name: 'Soup today' })
  const bread = data.posts.add(post({ title: 'Bread is out', feedIds: [lunch.id] }))
  postUIService.fireEvent({ type: ConsoleEventEnums.Posts.PostCreate, state: 'success', items: [bread] })
  await screen.findByRole('heading', { name: 'Bread is out' })
})
