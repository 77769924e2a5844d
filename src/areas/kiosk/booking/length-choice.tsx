import { useCurrentStateAndParams } from '@uirouter/react'
import type { SessionInfo } from '~/data/reservations/availability/session-info'
import { Choice, ChoiceGroup } from '~/kit/fields/choice-group'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import * as styles from './booking.css'

const { AllDay, MaxAllowed } = ReservationEnums.Duration
const aMinute = 60_000
const usualLength = '30'

/** What a guest has chosen, or the nearest that can be had by now; nothing when there is none. */
export function useChosenLength({ durationItems }: SessionInfo): string | undefined {
  const { length } = useCurrentStateAndParams().params
  const values = durationItems.map(({ value }) => String(value))
  return [length, usualLength].find((value) => values.includes(value)) ?? (length ? values.at(-1) : values[0])
}

/** When that is over, for somebody who begins at `from`. */
export function findEnd(length: string, from: Date, { maxReservableAt }: SessionInfo, timeZone?: string): Date {
  if (length === AllDay) {
    const lastMinute = toWallClock(from, timeZone).set({ hour: 23, minute: 59, second: 0, millisecond: 0 })
    return toInstant(lastMinute, timeZone)
  }
  if (length === MaxAllowed && maxReservableAt) return maxReservableAt
  return new Date(from.getTime() + Number(length) * aMinute)
}

export const LengthChoice = ({ info, chosen }: { info: SessionInfo; chosen: string }) => (
  <ChoiceGroup
    value={chosen}
    orientation="horizontal"
    className={styles.lengths}
    aria-label={t('GUESTS.BOOKING.LENGTH', 'For how long?')}
    onValueChange={(length) => void routerService.changeParameters({ length }, 'replace')}
  >
    {info.durationItems.map(({ value, label }) => (
      <Choice key={value} id={String(value)}>
        {label}
      </Choice>
    ))}
  </ChoiceGroup>
)
