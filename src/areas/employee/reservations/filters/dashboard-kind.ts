import type { CalendarChoice } from '~/data/reservations/calendar/calendar-filters'
import type { FilterQuery, SavedCalendarFilter } from '~/data/reservations/people/saved-filter'
import type { Criteria } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'

type Change = Partial<Pick<SavedCalendarFilter, 'name' | 'queries'>>

/** What a calendar showed last in this login, with the dashboard of which it was made. */
interface LastChoice {
  queries: FilterQuery[]
  dashboard: Pick<SavedCalendarFilter, 'id' | 'queries'> | null
}

/** All in which the dashboards of concierges and of managers differ. */
export interface DashboardKind {
  /** The preference with the id of the last one. */
  preference: string
  lastChoice: { read(): LastChoice | undefined; write(choice: LastChoice): void }
  getFilters(criteria: Criteria): Task<ListPage<SavedCalendarFilter>>
  getFilter(id: string): Task<SavedCalendarFilter | null>
  createFilter(filter: Change): Task<SavedCalendarFilter | null>
  patchFilter(id: string, filter: Change): Task<unknown>
  deleteFilter(id: string): Task<unknown>

  /** What has to be saved of a calendar to bring it back. */
  generateFilterQueries(choice: CalendarChoice): FilterQuery[]
  /** What a saved one shows. Places and people that are gone are left out. */
  readChoice(queries: readonly FilterQuery[]): Promise<Partial<CalendarChoice>>
  /** What people see without one. */
  readUsualChoice(): Promise<Partial<CalendarChoice>>
}
