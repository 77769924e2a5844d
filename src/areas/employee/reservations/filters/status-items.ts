import { translateEventStatus } from '~/data/reservations/bookings/event-labels'
import type { FieldOption } from '~/kit/fields/field-option'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'

const { Active, Checkin, Completed, Conflict, NotConfirmed, Pending } = ReservationEnums.EventStatus

/** How bookings may stand. A dashboard can bring several at once, which are then one more choice. */
export function getEventStatusItems(chosen: string): FieldOption[] {
  const items = [Conflict, NotConfirmed, Pending, Checkin, Active, Completed].map((value) => ({
    value: String(value),
    label: translateEventStatus(value),
  }))
  const several = chosen.split(',')
  return [
    { value: 'all', label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.ALL_BOOKINGS', 'All') },
    ...(several.length > 1 ? [{ value: chosen, label: arrayToLabel(several.map(translateEventStatus), 'or') }] : []),
    ...items,
  ]
}
