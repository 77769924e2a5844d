import type { CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'

/** Whether its columns are people, not places. */
export const isAboutPeople = ({ calendarSource }: Pick<CalendarFilters, 'calendarSource'>): boolean =>
  calendarSource === ReservationEnums.CalendarSource.Manager

/** "36 places" */
export const writePlaceCount = (count: number): string =>
  t('EMPLOYEEAPP.CONCIERGE.LABELS.PLACES', '{{count | one: # place | other: # places}}', { count })

export const writePeopleCount = (count: number): string =>
  t('EMPLOYEEAPP.RESERVATIONS.LABELS.PEOPLE_COUNT', '{{count | one: # person | other: # people}}', { count })

/** What the columns of a calendar are, in a few words. */
export function nameColumns({ resources, peopleType, calendarSource }: CalendarFilters): string {
  if (!isAboutPeople({ calendarSource })) {
    return resources.length > 0
      ? writePlaceCount(resources.length)
      : t('EMPLOYEEAPP.CONCIERGE.ACTIONS.CHOOSE_PLACES', 'Choose places')
  }
  return peopleType === 'all'
    ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHOLE_TEAM', 'Whole team')
    : writePeopleCount(resources.length)
}
