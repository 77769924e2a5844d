import { renderHook, waitFor } from '@testing-library/react'
import { beforeEach, expect, test } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { community } from '~instance/feeds/feed'
import { ovQueryClient } from '~/parts/screens/query-client'
import { startInstance } from '~/testing/instance'
import { jonas, maya, top } from '~/testing/people'
import { useChannelGroupChannels, useColleagues, useFeedChannel, useShareWithItems, useUserProfile } from './lookups'

const runners = community({ name: 'Runners', memberIds: [jonas.id], postTypes: ['Text'] })
const others = Array.from({ length: 24 }, (_, index) => community({ name: `Club ${index}`, memberIds: [jonas.id] }))
const lunch = channel({ name: 'Lunch', networkId: top.id })
const news = channelGroup({ name: 'News', networkId: top.id, channelIds: [lunch.id] })

beforeEach(() => {
  ovQueryClient.clear()
  return startInstance({
    feeds: [runners, ...others],
    channels: [lunch],
    channelGroups: [news],
    locations: [top],
    people: [jonas, maya],
    as: maya,
  })
})

test('places come page by page, and only those that take the post', async () => {
  const { result } = renderHook(() => useShareWithItems({ postTypes: 'Poll', feedType: 'Community' }))
  await waitFor(() => expect(result.current.data?.items).toHaveLength(20))
  await result.current.fetchNextPage()
  await waitFor(() => expect(result.current.data?.items).toHaveLength(24))
  expect(result.current.hasNextPage).toBe(false)
  expect(result.current.data?.items.some(({ title }) => title === 'Runners')).toBe(false)
})

test('a place, the channels of a group, and people are read for those who write there', async () => {
  const { result } = renderHook(() => ({
    place: useFeedChannel(runners.id).formattedChannel,
    channels: useChannelGroupChannels({ groupId: news.id }).formattedChannels,
    people: useColleagues({ currentUserId: maya.id }).data?.items,
    profile: useUserProfile(jonas.id).data,
  }))
  await waitFor(() => expect(Object.values(result.current).every(Boolean)).toBe(true))
  await waitFor(() => expect(result.current.channels).toHaveLength(1))
  expect(result.current).toMatchObject({
    place: { id: runners.id, title: 'Runners', subtitle: 'Community', postTypes: ['Text'], privacyType: 'Public' },
    channels: [{ id: lunch.id, title: 'Lunch', subtitle: 'Channel' }],
    people: [{ id: jonas.id }],
    profile: { id: jonas.id, name: jonas.displayName, email: jonas.email },
  })
})
