/*
 * Holds the search records of one organisation: a recent search, a connection group, and the
 * outside sites with their providers and documents. The records refer to each other by ids that
 * idOf makes from a text. The same text has to be used at both ends, so whoever rewords one must
 * reword the other, or the group loses its provider or passport.
 */
import { FederatedProviderKey } from '~/platform/enums/federated-search-enums'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { jonas, maya } from '../people/pellandry'
import { madeDaysAgo } from '../core/times'
import type { ConnectionGroup, OutsideDocument, RecentSearch } from './searches'

export const recentSearches: RecentSearch[] = [
  { id: idOf('search ladder'), personId: jonas.id, query: 'ladder', ...madeDaysAgo(2) },
]

/**
 * Empty audiences open the group to everybody, but it requires a passport and has a single
 * connection, so all others see it as not connected. It names no sourceGroup and no sources, and
 * so reaches every list of all three sites.
 */
export const connectionGroups: ConnectionGroup[] = [
  {
    id: idOf('connection group Drawings'),
    name: 'Drawings and plans',
    providerId: idOf('provider SharePoint'),
    passportId: idOf('passport SharePoint'),
    passportPreference: 'RequireUserPassport',
    audiences: [],
    connections: [{ personId: maya.id, passportId: idOf('passport SharePoint') }],
    ...madeDaysAgo(60),
  },
]

/**
 * Names and variables are matched by position. The cast is needed because map returns a plain
 * string[], which doesn't say that there are three.
 */
const [workshop, house, kiln] = ['Workshop', 'House', 'Kiln'].map((name) => idOf(`site ${name}`)) as [
  string,
  string,
  string,
]

/**
 * The id is made from the title, so no two documents may share one. Each run of other characters
 * becomes a single hyphen: "Clay store, section" gives "clay-store-section.pdf". That title has 19
 * characters, so its document is dated with madeDaysAgo(39).
 */
const document = (siteId: string, list: string, title: string, summary: string, author: string): OutsideDocument => {
  const fileName = `${title.toLowerCase().replaceAll(/[^a-z0-9]+/g, '-')}.pdf`
  const made = madeDaysAgo(20 + title.length)
  return { id: idOf(`document ${title}`), siteId, list, title, fileName, summary, author, size: 184_000, ...made }
}

/**
 * Every one of these has "clay" in its title or summary, so a single word has something to match
 * at all three sites. Each list named here must be one of its site's lists below.
 */
const documents: OutsideDocument[] = [
  document(workshop, 'Drawings', 'Clay store, section', 'Shelves for four tonnes of wet clay.', 'Kofi Mensah'),
  document(workshop, 'Drawings', 'Wheel, exploded view', 'All forty parts, and where the clay gets in.', 'Kofi Mensah'),
  document(workshop, 'Glazes', 'Blues on river clay', 'Twelve tests at 1,240 degrees.', 'Tomás Ferreira'),
  document(house, 'Floor plans', 'Clay studio, ground floor', 'Six wheels and a long table.', 'Hannah Vogt'),
  document(house, 'Contracts', 'Clay from the river works', 'Until the end of next year.', 'Esther Adeyemi'),
  document(kiln, 'Firing 1', 'Clay for the first firing', 'Nobody has ever seen this one.', 'Tomás Ferreira'),
]

/**
 * The sites differ in how they answer: Workshop has no searchTime and gets the default of 300
 * milliseconds, House takes 4000, and null means that Kiln never answers. Its 3000 lists also give
 * the paging of choices something to do.
 */
export const searchSources = {
  documents,
  providers: [
    {
      id: idOf('provider SharePoint'),
      name: 'SharePoint',
      passportApplicationName: 'microsoft-sharepoint',
      key: FederatedProviderKey.SharePoint,
    },
    { id: idOf('provider Card index'), name: 'Card index', passportApplicationName: 'card-index' },
  ],
  sites: [
    { id: workshop, displayName: 'Workshop', lists: ['Drawings', 'Glazes', 'Tools & spares'] },
    { id: house, displayName: 'House', lists: ['Floor plans', 'Contracts'], searchTime: 4000 },
    // One for each firing since the kiln was built. Its search has never found the way back.
    {
      id: kiln,
      displayName: 'Kiln',
      lists: Array.from({ length: 3000 }, (_, index) => `Firing ${index + 1}`),
      searchTime: null,
    },
  ],
}

export const records: Organisation = { recentSearches, connectionGroups, searchSources }
