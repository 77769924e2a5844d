/*
 * Defines a saved filter and the collection that serves it, for two kinds of record under the same
 * rules. The stored personId decides who may see or change a filter.
 */
import type { ServerSavedCalendarFilter } from '~/data/reservations/people/saved-filter'
import { collection } from '../core/collection'
import type { Call } from '../core/service'
import { newRecord, type Stored } from '../core/table'

/**
 * Merging into Records gives both kinds their type wherever the data is used.
 */
declare module '../core/data' {
  interface Records {
    conciergeFilters: SavedFilter
    managerFilters: SavedFilter
  }
}

/** What somebody has chosen to see in the calendar of other people's bookings, under a name. */
export interface SavedFilter extends Stored, Pick<ServerSavedCalendarFilter, 'name' | 'description' | 'queries'> {
  personId: string
}

const isOwn = ({ personId }: SavedFilter, { me }: Call) => personId === me.id

/** Everybody has their own. */
export const savedFilters = (kind: 'conciergeFilters' | 'managerFilters') =>
  collection(kind, {
    // The owner's id leaves under other names, as creator and as updater, since nobody else can
    // change a filter. If the person isn't found, both names are undefined and the ids stay.
    show: ({ personId, ...filter }, { data }): ServerSavedCalendarFilter => {
      const name = data.people.find(personId)?.displayName
      return { ...filter, createdBy: name, createdByUserId: personId, updatedBy: name, updatedByUserId: personId }
    },
    maySee: isOwn,
    mayChange: isOwn,
    settable: ['name', 'description', 'queries'],
    faultsIn: ({ name }): Record<string, string> => (name ? {} : { name: 'A filter needs a name.' }),
    create: ({ name = '', ...sent }, { me }) => ({ ...newRecord(), personId: me.id, name, ...sent }),
  })
