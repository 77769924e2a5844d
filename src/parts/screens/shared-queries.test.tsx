import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { renderHook } from '@testing-library/react'
import type { ReactNode } from 'react'
import { expect, test } from 'vitest'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
import { consoleContext } from './console-context'
import { OrvantiContextProvider } from './host-context'
import { useAttendeesToBuildingByDate, useCoverPhoto } from './shared-queries'

const cache = new QueryClient()
const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={cache}>
    <OrvantiContextProvider {...consoleContext}>{children}</OrvantiContextProvider>
  </QueryClientProvider>
)

test('who is at a place is asked in UTC, whatever zone the moments were written in', async () => {
  const desk = place({ name: 'Desk 2.14', locationId: harbourHouse.id })
  const early = { startAt: '2026-05-14T06:00:00Z', endAt: '2026-05-14T07:00:00Z' }
  const bookings = [booking({ resourceIds: [desk.id], attendeeIds: [jonas.id], ...early })]
  await startInstance({ locations, places: [desk], bookings, people: [jonas], as: maya })
  const { result } = renderHook(
    () =>
      useAttendeesToBuildingByDate(harbourHouse.id, '2026-05-14T08:30:00+02:00', new Date('2026-05-14T07:00:00.123Z')),
    { wrapper },
  )
  await expect.poll(() => result.current.data?.items[0]?.attendeeProfiles).toMatchObject([{ name: 'Jonas Lindqvist' }])
  expect(cache.getQueryCache().getAll()[0]?.queryKey).toEqual([
    'attendeesToBuildingByDate',
    harbourHouse.id,
    '2026-05-14T06:30:00Z',
    '2026-05-14T07:00:00Z',
  ])
})

test('nothing is asked about nobody', () => {
  expect(renderHook(() => useCoverPhoto(), { wrapper }).result.current.fetchStatus).toBe('idle')
})
