import { t } from '~/platform/texts/texts'
import type { BookingForm } from '~/parts/reservations/form/booking-form'

/** The drawer's heading. */
export function nameTask({ event, isBuildingPass }: BookingForm): string {
  if (event) {
    return isBuildingPass
      ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.EDIT_BUILDING_PASS', 'Change your pass')
      : t('EMPLOYEEAPP.RESERVATIONS.LABELS.EDIT_RESERVATION', 'Change the reservation')
  }
  return isBuildingPass
    ? t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.RESERVE_BUILDING', 'Book a building pass')
    : t('EMPLOYEEAPP.RESERVATIONS.LABELS.CREATE_RESERVATION', 'Book a room or desk')
}
