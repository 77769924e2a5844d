import type { RecurrenceUpdate } from '~/data/reservations/bookings/reservation-request'
import type { FieldOption } from '~/kit/fields/field-option'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'

/** What a change can't be meant for. */
export interface ScopeOptions {
  hideThisEventOnly?: boolean
  hideThisAndFutureEvents?: boolean
  hideAllEvents?: boolean
}

const { ThisEventOnly, ThisAndFollowingEvents, AllEvents } = ReservationEnums.RecurrenceUpdate

/** How much of a series can be meant. */
export function getScopeChoices(options: ScopeOptions = {}): FieldOption<RecurrenceUpdate>[] {
  const choices = [
    {
      isHidden: options.hideThisEventOnly,
      value: ThisEventOnly,
      label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.RECURRING_THIS_EVENT', 'This day only'),
    },
    {
      isHidden: options.hideThisAndFutureEvents,
      value: ThisAndFollowingEvents,
      label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.RECURRING_THIS_FOLLOWING_EVENTS', 'This day and all that follow'),
    },
    {
      isHidden: options.hideAllEvents,
      value: AllEvents,
      label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.RECURRING_ALL_EVENTS', 'The whole series'),
    },
  ]
  return choices.flatMap(({ isHidden, ...choice }) => (isHidden ? [] : choice))
}
