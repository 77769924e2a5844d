import { type UseQueryOptions, useQuery } from '@tanstack/react-query'
import dayjs from 'dayjs'
import type { User } from '~/data/users/user'
import { imagePreview } from '~/platform/requests/media-addresses'
import type { DateInput } from '~/platform/time/time-zone-helper'
import { useOrvantiContext } from './host-context'

/*
 * Data that several mounted screens read. They share one cache, so a key is one entry and one request for all of
 * them. A key begins with the entry's name, followed by everything that the answer depends on; whoever changes data
 * reaches many entries by the beginning of their keys. Published articles stand under ["published", "article", id].
 */

type Options<Data> = Omit<UseQueryOptions<Data>, 'queryKey' | 'queryFn' | 'enabled'>

/** What the organisation has settled about posts, communities and AI. */
export function useGlobalConfiguration() {
  const { contentFeedService } = useOrvantiContext().services
  return useQuery({ queryKey: ['globalConfiguration'], queryFn: () => contentFeedService.getConfiguration() })
}

export function useProfileUser({ id = '', options }: { id?: string; options?: Options<User> }) {
  const { userService } = useOrvantiContext().services
  return useQuery({
    ...options,
    queryKey: ['profileUsers', id],
    queryFn: () => userService.getProfileUser(id),
    enabled: id !== '',
  })
}

/** The address of the picture behind a person's profile, for the banner of a small card. */
export function useCoverPhoto(userId = '', options?: Options<string>) {
  const { userService } = useOrvantiContext().services
  const [width, height] = [360, 72]
  return useQuery({
    ...options,
    queryKey: ['coverPhoto', userId, width, height],
    queryFn: () => userService.getCoverPhoto(userId, width, height),
    enabled: userId !== '',
  })
}

/** Who is at a building, in a room or at a desk between two moments. */
export function useAttendeesToBuildingByDate(resourceId = '', start: DateInput, end: DateInput) {
  const { reservationApiService } = useOrvantiContext().services
  const [startAt, endAt] = [inUtc(start), inUtc(end)]
  return useQuery({
    queryKey: ['attendeesToBuildingByDate', resourceId, startAt, endAt],
    queryFn: () => reservationApiService.getAttendeesToResourceByDate(resourceId, startAt, endAt),
    enabled: resourceId !== '',
  })
}

/** To the second: "2026-05-14T06:30:00Z" */
const inUtc = (moment: DateInput): string => dayjs(moment).toISOString().replace(/\.\d+/, '')

/** Addresses of pictures; none for a record that has no picture. */
export const useResourceUrl = () => resourceUrls
const resourceUrls = { getResourceUrl: imagePreview }
