import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { type DelegateCriteria, delegateClient } from '~/data/reservations/people/delegate-client'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'

export const delegatesPerPage = 20

/** A page of those for whom others may book. The page before stays until the next one is here. */
export function useDelegates(parameters: Pick<DelegateCriteria, 'start' | 'limit' | 'keywords' | 'delegateeId'>) {
  const { start, limit, keywords, delegateeId } = parameters
  return useQuery(
    {
      queryKey: [key, parameters],
      queryFn: ({ signal }) =>
        cancelledBy(
          signal,
          delegateClient.getDelegates({ limit: limit || delegatesPerPage, start: start || 0, keywords, delegateeId }),
        ),
      placeholderData: keepPreviousData,
    },
    ovQueryClient,
  )
}

/** After a change, which may have moved people to another page. */
export const rereadDelegates = (): Promise<void> => ovQueryClient.invalidateQueries({ queryKey: [key] })

const key = 'delegates'
