import { TextButton } from '~/kit/buttons/text-button'
import { TimezoneLabel } from '~/parts/reservations/date-range/reservation-date-range-picker'
import { t } from '~/platform/texts/texts'
import { timeZoneHelper, toInstant } from '~/platform/time/time-zone-helper'
import { hasOwnClocks, haveSameClocks } from '~/platform/time/zones'
import type { BookingTime, BookingTimeOptions } from './booking-time'
import * as styles from './reservation-date-picker.css'

interface Props {
  time: BookingTime
  options: BookingTimeOptions
  matchTimezone: (timeZone: string) => void
}

/** Whose clocks are meant, where people could think of others: their own, or those of the place. */
export function ZoneNote({ time: { timeZone, startDate }, options: { defaultTimezone }, matchTimezone }: Props) {
  const zone = timeZoneHelper.getTimeZone(timeZone)
  const zoneOfPlace = timeZoneHelper.getTimeZone(defaultTimezone)
  const timezoneMismatch = zoneOfPlace !== undefined && !haveSameClocks(zoneOfPlace.value, zone?.value ?? '')
  const isElsewhere = zone !== undefined && !hasOwnClocks(zone.value)
  if (!timezoneMismatch && !isElsewhere) return null
  return (
    <div className={styles.wholeRow}>
      <TimezoneLabel timeZone={timeZone} at={startDate} />
      {timezoneMismatch && (
        <TextButton className={styles.matchZone} onClick={() => matchTimezone(zoneOfPlace.value)}>
          {t('EMPLOYEEAPP.RESERVATIONS.LABELS.MATCH_TIMEZONE', 'Use the time of the place: {{zone}}', {
            zone: timeZoneHelper.getTimeZoneGmtOffsetLabel(toInstant(startDate, zoneOfPlace.value), zoneOfPlace),
          })}
        </TextButton>
      )}
    </div>
  )
}
