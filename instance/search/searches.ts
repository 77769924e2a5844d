import { setting } from '../core/data'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Settings {
    /** What people can search in besides the instance: services, and the sites of the organisation's SharePoint. */
    searchSources: {
      providers: { id: string; name: string; passportApplicationName: string }[]
      sites: { id: string; displayName: string; lists: string[] }[]
    }
  }
  interface Records {
    recentSearches: RecentSearch
    connectionGroups: ConnectionGroup
  }
}

/** What somebody has looked for, or opened from a list of results. */
export interface RecentSearch extends Stored {
  personId: string
  query?: string
  hit?: { id: string; type: string }
}

/** Where people search besides the instance itself. */
export interface ConnectionGroup extends Stored {
  name: string
  providerId?: string
  passportId?: string
  passportPreference?: string
  sourceGroup?: { id: string; name?: string }
  sources?: { id: string; name?: string }[]
  metadata?: object
  audiences?: string[]
  /** People who search there with a passport of their own. */
  connections: { personId: string; passportId: string }[]
}

export const searchSources = setting('searchSources', { providers: [], sites: [] })
