import dayjs from 'dayjs'
import { providerClient } from '~/data/reservations/provider-client'
import type { ReservationEvent } from '~/data/reservations/reservation'
import { criteriaHelper } from '~/platform/requests/criteria'
import type { HostMeeting } from './host-messages'

/** The booking that the server has made of a meeting, some seconds after it was sent. */
export async function findEventFromCommonId({
  commonId,
  parentCommonId,
  type,
  schedule,
}: HostMeeting): Promise<ReservationEvent | undefined> {
  if (!commonId && !parentCommonId) return undefined
  const filters = {
    ProviderEventCommonId: commonId,
    ParentProviderEventCommonId: parentCommonId,
    ...(type === 'instance' && {
      StartAt: dayjs(schedule.start).toDate(),
      EndAt: dayjs(schedule.end).toDate(),
    }),
  }
  const { items } = await providerClient.getProviderEvents(criteriaHelper.withFilters({ limit: 1 }, filters))
  return items[0]
}
