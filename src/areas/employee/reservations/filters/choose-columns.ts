import type { CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { modalService } from '~/platform/dialogs'
import { change } from '~/platform/records'

/** Lets people choose which places or people the calendar shows. */
export async function chooseColumns(filters: CalendarFilters): Promise<void> {
  const chosen = await modalService.ask({ component: 'calendarColumnsModal', resolve: { model: { filters } } })
  if (chosen) change(filters, { ...chosen, peopleType: 'specific' })
}
