import dayjs from 'dayjs'
import { eventClient } from '~/data/reservations/bookings/event-client'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { providerClient } from '~/data/reservations/outside-calendars/provider-client'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { isGone } from '~/platform/requests/request-service'
import type { HostMeeting } from './host-messages'

/** The booking that the server has made of a meeting, some seconds after it was sent. */
export async function findEventFromCommonId({
  commonId,
  parentCommonId,
  bookingId,
  type,
  schedule,
}: HostMeeting): Promise<ReservationEvent | undefined> {
  if (bookingId) return readOwnEvent(bookingId)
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
  return items.find(isBooked)
}

/** Nothing when it has gone, as after somebody has declined what its place asks for. */
export async function readOwnEvent(id: string): Promise<ReservationEvent | undefined> {
  try {
    const event = await eventClient.getEvent(id)
    return event && isBooked(event) ? event : undefined
  } catch (failure) {
    if (isGone(failure)) return undefined
    throw failure
  }
}

const isBooked = ({ status }: ReservationEvent) => status !== ReservationEnums.EventStatus.Cancelled
