import { useQuery } from '@tanstack/react-query'
import { availabilityClient } from '~/data/reservations/availability/availability-client'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'

/** A place with whether it can be booked, and whether it is free now. Null for what nobody can book. */
export const useReservablePlace = (id: string) =>
  useQuery(
    {
      queryKey: ['reservableResources', { resourceIds: [id] }],
      queryFn: ({ signal }) =>
        cancelledBy(
          signal,
          availabilityClient
            .getReservableResourcesPost({ resourceIds: [id], includeSourceObject: true })
            .map(({ items: [place] }) => place ?? null),
        ),
      enabled: id !== '',
    },
    ovQueryClient,
  )
