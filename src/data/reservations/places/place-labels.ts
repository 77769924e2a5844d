import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'

const { ResourceStatus } = ReservationEnums

/** How a place stands at the time that somebody asks about, as `ResourceStatus` names it in any case. */
export const translateResourceStatus = (status: string | undefined): string =>
  (labels[status?.toLowerCase() ?? ''] ?? taken)()

const taken = () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.TAKEN', 'Taken')

const labels: Readonly<Record<string, () => string>> = {
  [ResourceStatus.Available.toLowerCase()]: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_FREE', 'Free'),
  [ResourceStatus.PendingApproval.toLowerCase()]: () =>
    t('EMPLOYEEAPP.RESERVATIONS.LABELS.ASKED_FOR', 'Somebody has asked for it'),
  [ResourceStatus.Checkin.toLowerCase()]: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.BOOKED', 'Booked, nobody there yet'),
  [ResourceStatus.Inactive.toLowerCase()]: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.NOT_BOOKABLE', 'Can’t be booked'),
}

export const countSeats = (number: number): string =>
  t('EMPLOYEEAPP.RESERVATIONS.LABELS.SEATS', '{{number | one: # seat | other: # seats}}', { number })

/** How many places stand like this: "12 free". */
export const countPlaces = (count: number, status: string): string =>
  (placeCounts[status.toLowerCase()] ?? countTaken)({ count })

type Count = { count: number }

const countTaken = (places: Count) => t('EMPLOYEEAPP.RESERVATIONS.LABELS.COUNT_TAKEN', '{{count}} taken', places)

const placeCounts: Readonly<Record<string, (places: Count) => string>> = {
  [ResourceStatus.Available.toLowerCase()]: (places) =>
    t('EMPLOYEEAPP.RESERVATIONS.LABELS.COUNT_FREE', '{{count}} free', places),
  [ResourceStatus.PendingApproval.toLowerCase()]: (places) =>
    t('EMPLOYEEAPP.RESERVATIONS.LABELS.COUNT_ASKED_FOR', '{{count}} asked for', places),
  [ResourceStatus.Checkin.toLowerCase()]: (places) =>
    t('EMPLOYEEAPP.RESERVATIONS.LABELS.COUNT_BOOKED', '{{count}} booked, nobody there yet', places),
  [ResourceStatus.Inactive.toLowerCase()]: (places) =>
    t('EMPLOYEEAPP.RESERVATIONS.LABELS.COUNT_NOT_BOOKABLE', '{{count}} can’t be booked', places),
}
