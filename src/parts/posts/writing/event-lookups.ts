import { useQuery } from '@tanstack/react-query'
import { findReservableSpaces, isBookable } from '~/data/posts/writing/event-places'
import type { WrittenLocation } from '~/data/posts/writing/written-post'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'

/** How these rooms and desks stand at a time. Nothing is asked without either. */
export function useShareboxReservableSpaces(asked: Parameters<typeof findReservableSpaces>[0]) {
  const { resourceIds = [], startAt, endAt, isAllDayEvent, excludeEventId } = asked
  return useQuery(
    {
      queryKey: ['shareboxReservable', '', startAt, endAt, isAllDayEvent, resourceIds, excludeEventId],
      queryFn: ({ signal }) => cancelledBy(signal, findReservableSpaces({ ...asked, limit: resourceIds.length })),
      enabled: resourceIds.length > 0 && startAt !== undefined,
      // Others book meanwhile.
      staleTime: 0,
    },
    ovQueryClient,
  )
}

/** Who can host the meeting of an event online: the organisation's own, and those of its rooms. */
export function useShareboxConferences(eventLocations: readonly WrittenLocation[] = []) {
  const rooms = eventLocations.filter(isBookable).map(({ id }) => ({ id }))
  return useQuery(
    {
      queryKey: ['shareboxConferences', rooms],
      queryFn: async () => {
        // Who hosts meetings stands there.
        if (!reservationSettings.getReservationConfiguration())
          await reservationSettings.refreshReservationConfiguration()
        const hosts = (await browseReservationUIService.getConferencingList(rooms)) ?? []
        return hosts.map(({ label, value }) => ({ providerType: value, label, value }))
      },
    },
    ovQueryClient,
  )
}
