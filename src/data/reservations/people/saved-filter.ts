import type { Stamps } from '~/platform/requests/stamps'

/** What somebody wants to see in the calendar of a concierge or a manager, under a name. */
export interface SavedCalendarFilter extends SavedFilterDetails {
  queries: FilterQuery[]
}

export interface ServerSavedCalendarFilter extends SavedFilterDetails {
  queries?: FilterQuery[]
}

interface SavedFilterDetails extends Stamps {
  id: string
  name: string
  description?: string
}

/** What nobody has chosen has no entry. */
export type FilterQuery =
  | { field: 'locationId' | 'resourceType' | 'status'; value: string }
  /** Ids of places and, for managers, of their people. */
  | { field: 'resourceIds' | 'peopleIds'; value: string[] }
  | { field: 'checkpoints'; value: CheckpointFilter[] }

/** Bookings by how people have done with a checkpoint. */
export interface CheckpointFilter {
  /** Of its rule. */
  id: string
  iconClass?: string
  label?: string
  filters?: {
    /** "Pass", "Fail" and "Pending". */
    events?: string[]
    operator?: 'Contains' | 'NotContains'
    labels?: string[]
  }
}
