import { type CalendarDate, getLocalTimeZone, today } from '@internationalized/date'
import { instantsOf } from '~/kit/pickers/day-instants'
import type { FieldOption } from '~/kit/fields/field-option'
import { t } from '~/platform/texts/texts'

/** How long something stays: for good, some days from now, or until the end of a day that somebody picks. */
export interface Expiry {
  choice: 'Never' | 'Week' | 'Month' | 'Custom'
  /** Of "Custom". */
  lastDay: CalendarDate | null
}

export const forGood: Expiry = { choice: 'Never', lastDay: null }

export const expiryChoices = (): FieldOption<Expiry['choice']>[] => [
  { value: 'Never', label: t('COMMON.LABELS.NEVER', 'Never') },
  { value: 'Week', label: t('COMMON.LABELS.DATE_X_DAYS', '{{days}} days', { days: '7' }) },
  { value: 'Month', label: t('COMMON.LABELS.DATE_X_DAYS', '{{days}} days', { days: '30' }) },
  { value: 'Custom', label: t('COMMON.LABELS.CUSTOM_DATE', 'On a day of your choice') },
]

/** The end of the last day. Null is for good; without a day that has still to be picked there is none. */
export function endOfExpiry({ choice, lastDay }: Expiry): Date | null | undefined {
  if (choice === 'Never') return null
  const now = today(getLocalTimeZone())
  const end = { Week: now.add({ days: 7 }), Month: now.add({ days: 30 }), Custom: lastDay }[choice]
  if (!end || end.compare(now) < 0) return undefined
  return instantsOf({ start: null, end }).endDate
}
