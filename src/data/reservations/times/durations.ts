import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { t } from '~/platform/texts/texts'

const { Duration, MaxReservableType } = ReservationEnums

export type MaxReservable = ValueOf<typeof MaxReservableType>

/** A length to choose. */
export interface DurationItem {
  /** In minutes, or `MaxAllowed` or `AllDay`. */
  value: number | string
  label: string
}

/**
 * The lengths between a shortest and a longest one, both in minutes. Up to an hour and a half they go by the step, then by
 * the hour. When more than half a day is free, the last one says why there is an end.
 */
export function getDurations(
  minDuration?: number | null,
  maxDuration?: number | null,
  maxReservableType?: MaxReservable | null,
  incremental?: number | null,
): DurationItem[] {
  const step = incremental || Duration.Incremental
  const shortest = Math.max(minDuration ?? 0, step)
  const longest = Math.min(maxDuration || Duration.OneDay, Duration.OneDay)

  const values: number[] = []
  for (let minutes = Math.ceil(shortest / step) * step; minutes <= longest; minutes += step) {
    if (minutes > Duration.HalfDay) {
      const last = lastItems[maxReservableType ?? MaxReservableType.Undefined]
      return [...values.map(writeItem), ...(last ? [last()] : [])]
    }
    const value = minutes > Duration.NinetyMinutes ? minutes - (minutes % Duration.OneHour) : minutes
    if (value >= shortest && !values.includes(value)) values.push(value)
  }
  return values.map(writeItem)
}

const writeItem = (minutes: number): DurationItem => ({
  value: minutes,
  label:
    minutes < Duration.OneHour
      ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.X_MINUTES', '{{minutes}} mins', { minutes })
      : t('EMPLOYEEAPP.RESERVATIONS.LABELS.X_HOURS', '{{hours | one: # hr | other: # hrs}}', {
          hours: Number((minutes / Duration.OneHour).toFixed(2)),
        }),
})

const lastItems: Readonly<Partial<Record<MaxReservable, () => DurationItem>>> = {
  [MaxReservableType.UntilNextEvent]: () => ({
    value: Duration.MaxAllowed,
    label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.UNTIL_NEXT_EVENT', 'Until next event'),
  }),
  [MaxReservableType.MaxAllowed]: () => ({
    value: Duration.MaxAllowed,
    label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.MAX_ALLOWED', 'Maximum allowable duration'),
  }),
  [MaxReservableType.AllDay]: () => ({
    value: Duration.AllDay,
    label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.ALL_DAY', 'All day'),
  }),
}
