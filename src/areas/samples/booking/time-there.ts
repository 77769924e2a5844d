import type { ReservationEvent } from '~/data/reservations/reservation'
import { daterange } from '~/platform/time/format'
import { timeZoneHelper } from '~/platform/time/time-zone-helper'

type Times = Pick<ReservationEvent, 'startAt' | 'endAt'> & { startTimeZone?: string | null }

/** By the clocks where the place is. Their zone is named where it isn't the device's. */
export function writeTimeThere({ startAt, endAt, startTimeZone }: Times): string {
  const zone = timeZoneHelper.getTimeZone(startTimeZone)
  const time = daterange(startAt, endAt, undefined, zone?.value)
  const isElsewhere = zone && zone.value !== timeZoneHelper.getCurrentTimeZone().value
  return isElsewhere ? `${time} · ${timeZoneHelper.getTimeZoneGmtOffsetLabel(startAt, zone)}` : time
}
