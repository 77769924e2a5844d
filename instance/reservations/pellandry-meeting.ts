import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { booking, type Booking } from './booking'
import { checkedIn } from './pellandry-desks'

export type Times = readonly [startAt: string, endAt: string]

/** Whoever comes first has called it. If it has begun, they are there. */
export function meeting(title: string, resourceId: string, attendeeIds: string[], [startAt, endAt]: Times): Booking {
  return booking({
    id: idOf(`meeting ${title}`),
    reservationId: idOf(`reservation ${title}`),
    title,
    resourceIds: [resourceId],
    attendeeIds,
    startAt,
    endAt,
    ...checkedIn(startAt),
    ...madeDaysAgo(3),
  })
}
