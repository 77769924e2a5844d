import type { CalendarDateTime } from '@internationalized/date'
import { t } from '~/platform/texts/texts'
import { timeZoneHelper, toInstant } from '~/platform/time/time-zone-helper'
import { hasOwnClocks } from '~/platform/time/zones'

/** Names the zone of a booking, with the offset of that day. Nothing for a zone that nobody knows. */
export function getTimezoneLabel({ timeZone, at }: { timeZone?: string | null; at: CalendarDateTime }) {
  const zone = timeZoneHelper.getTimeZone(timeZone)
  if (!zone) return undefined
  const isElsewhere = !hasOwnClocks(zone.value)
  return {
    /** "(GMT +5:30) Kolkata" */
    fullLabel: timeZoneHelper.getTimeZoneGmtOffsetLabel(toInstant(at, zone.value), zone),
    tooltip: isElsewhere
      ? t(
          'EMPLOYEEAPP.RESERVATIONS.LABELS.SELECTED_TIMEZONE_DIFFERENT_FROM_CURRENT',
          'These aren’t the times of your own time zone.',
        )
      : undefined,
  }
}
