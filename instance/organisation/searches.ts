import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { jonas, maya } from './people'
import { madeDaysAgo } from './times'

/** What somebody has looked for, or opened from a list of results. */
export interface RecentSearch extends Stored {
  personId: string
  query?: string
  hit?: { id: string; type: string }
}

export const recentSearches: RecentSearch[] = [
  { id: idOf('search ladder'), personId: jonas.id, query: 'ladder', ...madeDaysAgo(2) },
]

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

export const connectionGroups: ConnectionGroup[] = [
  {
    id: idOf('connection group Drawings'),
    name: 'Drawings',
    providerId: idOf('provider SharePoint'),
    passportId: idOf('passport SharePoint'),
    passportPreference: 'UseAdminPassport',
    sourceGroup: { id: idOf('site Workshop'), name: 'Workshop' },
    sources: [{ id: idOf('list Drawings'), name: 'Drawings' }],
    audiences: [],
    connections: [{ personId: maya.id, passportId: idOf('passport SharePoint') }],
    ...madeDaysAgo(60),
  },
]

/** What people can search in besides the instance itself: services, and the sites of the organisation's SharePoint. */
export const searchSources = {
  providers: [
    { id: idOf('provider SharePoint'), name: 'SharePoint', passportApplicationName: 'microsoft-sharepoint' },
    { id: idOf('provider Card index'), name: 'Card index', passportApplicationName: 'card-index' },
  ],
  sites: [
    { id: idOf('site Workshop'), displayName: 'Workshop', lists: ['Drawings', 'Glazes', 'Tools & spares'] },
    { id: idOf('site House'), displayName: 'House', lists: ['Floor plans', 'Contracts'] },
  ],
}
