import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'

const { EventStatus } = ReservationEnums

/** How a booked event stands, in the user's language. */
export const translateEventStatus = (status: string): string => labels[status]?.() ?? status

const labels: Readonly<Record<string, () => string>> = {
  [EventStatus.Pending]: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_CONFIRMED', 'Confirmed'),
  [EventStatus.Active]: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_ACTIVE', 'Active'),
  [EventStatus.Checkin]: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_CHECK_IN', 'Check in'),
  [EventStatus.Conflict]: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_CONFLICT', 'Conflict'),
  [EventStatus.NotConfirmed]: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_NOT_CONFIRMED', 'Not confirmed'),
  [EventStatus.Cancelled]: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_CANCELLED', 'Cancelled'),
  [EventStatus.Completed]: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_COMPLETED', 'Completed'),
}
