import { setting } from '../core/data'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Settings {
    /** What people can search in besides the instance: services, and the sites of the organisation's SharePoint. */
    searchSources: {
      providers: { id: string; name: string; passportApplicationName: string; key?: string }[]
      sites: OutsideSite[]
      documents?: OutsideDocument[]
    }
    /** While it is being built, it has only each second record. */
    searchIndex: { isBeingBuilt: boolean }
  }
  interface Records {
    recentSearches: RecentSearch
    connectionGroups: ConnectionGroup
  }
}

interface OutsideSite {
  id: string
  displayName: string
  lists: string[]
  /** Milliseconds that a search there takes. Null: nobody has ever heard of it again. */
  searchTime?: number | null
}

export interface OutsideDocument extends Stored {
  siteId: string
  /** The list that it lies in. */
  list: string
  title: string
  fileName: string
  summary: string
  author: string
  size: number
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
  /** Without one, all sites. */
  sourceGroup?: { id: string; name?: string }
  /** Without any, all lists there. */
  sources?: { id: string; name?: string }[]
  metadata?: object
  audiences?: string[]
  /** People who search there with a passport of their own. */
  connections: { personId: string; passportId: string }[]
}

export const searchSources = setting('searchSources', { providers: [], sites: [] })
export const searchIndex = setting('searchIndex', { isBeingBuilt: false })

/** As connectors and searches know a list of a site. */
export const listIdOf = (siteId: string, list: string): string => `${siteId}/${list}`
