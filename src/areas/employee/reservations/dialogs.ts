import type { CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import type { CheckpointFilter } from '~/data/reservations/people/saved-filter'
import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Which places or people a calendar shows. The record stays as it is. */
    calendarColumnsModal: {
      resolve: { model: { filters: CalendarFilters } }
      result: Pick<CalendarFilters, 'resources' | 'locationId' | 'resourceType'>
    }
    /** By what has come of a checkpoint. */
    eaConciergeCheckpointFilterModal: {
      resolve: { model: NonNullable<CheckpointFilter['filters']> }
      result: NonNullable<CheckpointFilter['filters']>
    }
  }
}

registerDialogs({
  calendarColumnsModal: () => import('./filters/columns-dialog'),
  calendarFiltersModal: () => import('./filters/calendar-filters-dialog'),
  eaConciergeCheckpointFilterModal: () => import('./filters/checkpoint-filter-dialog'),
})
