import { renderHook, waitFor } from '@testing-library/react'
import { beforeEach, expect, test } from 'vitest'
import { community } from '~instance/feeds/feed'
import { ovQueryClient } from '~/parts/screens/query-client'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { useFeedChannel, useUserProfile } from './lookups'

const runners = community({ name: 'Runners', memberIds: [jonas.id], postTypes: ['Text'] })

beforeEach(() => {
  ovQueryClient.clear()
  return startInstance({
    feeds: [runners],
    people: [jonas, maya],
    as: maya,
  })
})

test('a place and an author are read for those who write there', async () => {
  const { result } = renderHook(() => ({
    place: useFeedChannel(runners.id).formattedChannel,
    profile: useUserProfile(jonas.id).data,
  }))
  await waitFor(() => expect(Object.values(result.current).every(Boolean)).toBe(true))
  expect(result.current).toMatchObject({
    place: { id: runners.id, title: 'Runners', subtitle: 'Community', postTypes: ['Text'] },
    profile: { id: jonas.id, name: jonas.displayName, email: jonas.email },
  })
})
