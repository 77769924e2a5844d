// @vitest-environment node
import { expect, test } from 'vitest'
import { postFiltersOf } from '~/data/posts/post-filter'
import { listSettings, recentPostsSettings } from './list-settings'

test.each([
  [{}, 'small', false, 8, 'virtual'],
  [{}, 'mobile', false, 16, 'virtual'],
  [{ queryCount: 20, maxResults: 10, pagingType: 'OnDemand' }, 'large', false, 10, 'ondemand'],
  [{ queryCount: 12, maxResults: 100, pagingType: 'Whatever' }, 'large', false, 12, 'virtual'],
  [{ queryCount: 12, maxResults: 100 }, 'large', true, 16, 'virtual'],
] as const)('%j in a %s widget (resized: %s) reads %i at a time, %s', (data, size, isResized, pageSize, pagingType) =>
  expect(listSettings(data, size, isResized)).toMatchObject({ pageSize, pagingType }),
)

test('an open feed tab replaces what it settles itself', () => {
  const data = { maxResults: 100, pagingType: 'Virtual', filter: { postTypes: ['UserPost'], feedTypes: ['Channel'] } }
  const tab = { postTypes: [], feedIds: ['runners'], subscriptionStatus: 'NotSet', maxResults: 5 }
  const settings = recentPostsSettings(data, tab, 'large')
  expect(settings).toMatchObject({ pageSize: 5, mostItems: 5, pagingType: 'virtual' })
  expect(postFiltersOf(settings.filter)).toEqual([
    { key: 'IncludeMutedFeeds', value: false },
    { key: 'feedTypes', value: ['Playlist'] },
    { key: 'feedIds', value: ['runners'] },
  ])
})

test('kinds of posts stand for the types that they mean', () =>
  expect(postFiltersOf({ postTypes: ['UserPost', 'Poll', 'Dream'], membershipStatus: 'Joined' })).toEqual([
    { key: 'membershipStatus', value: 'Joined' },
    { key: 'IncludeMutedFeeds', value: false },
    { key: 'postTypes', value: ['Text', 'Video', 'Image', 'MediaCollection', 'Content', 'Poll'] },
  ]))
