import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { jonas, maya } from '../people/pellandry'
import { madeDaysAgo } from '../core/times'
import type { RecentSearch, ConnectionGroup } from './searches'

export const recentSearches: RecentSearch[] = [
  { id: idOf('search ladder'), personId: jonas.id, query: 'ladder', ...madeDaysAgo(2) },
]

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

export const searchSources = {
  providers: [
    { id: idOf('provider SharePoint'), name: 'SharePoint', passportApplicationName: 'microsoft-sharepoint' },
    { id: idOf('provider Card index'), name: 'Card index', passportApplicationName: 'card-index' },
  ],
  sites: [
    { id: idOf('site Workshop'), displayName: 'Workshop', lists: ['Drawings', 'Glazes', 'Tools & spares'] },
    { id: idOf('site House'), displayName: 'House', lists: ['Floor plans', 'Contracts'] },
    // One for each firing since the kiln was built.
    {
      id: idOf('site Kiln'),
      displayName: 'Kiln',
      lists: Array.from({ length: 3000 }, (_, index) => `Firing ${index + 1}`),
    },
  ],
}

export const records: Organisation = { recentSearches, connectionGroups, searchSources }
