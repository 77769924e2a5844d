import { availabilityClient } from '~/data/reservations/availability/availability-client'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { criteriaHelper } from '~/platform/requests/criteria'

/**
 * What a link names, with how it stands in the next half hour, whether or not people can book it. Nothing when it is gone or
 * didn't load: then open its drawer by the id, which says so and lets people try again.
 */
export async function findLinkedResource(id: string): Promise<ReservableResource | undefined> {
  const now = Date.now()
  const criteria = criteriaHelper.withFilters(
    { limit: 1 },
    {
      ResourceIds: id,
      StartAt: new Date(now),
      EndAt: new Date(now + 30 * 60_000),
      includesourceobject: true,
      reservablestatus: 'available,unavailable,checkin',
      isReservable: 'true,false',
    },
  )
  const found = await availabilityClient.getReservableResources(criteria).catch(() => undefined)
  return found?.items[0]
}
