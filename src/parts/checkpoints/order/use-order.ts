import { type UseQueryOptions, useQuery } from '@tanstack/react-query'
import type { ServiceOrder } from '~/data/workplace-services/workplace-service'
import { useOrvantiContext } from '~/parts/screens/host-context'

/** What somebody has ordered. Opened again, it is there at once. */
export function useOrder({ orderId }: { orderId: string }, options?: Partial<UseQueryOptions<ServiceOrder>>) {
  const { ancillaryApiService } = useOrvantiContext().services
  return useQuery({
    queryKey: ['orders', orderId],
    queryFn: () => ancillaryApiService.getOrder(orderId),
    ...options,
  })
}
