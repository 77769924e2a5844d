import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { widget } from './homepage-widget'
import { harbourFooter, harbourWidgets } from './pellandry-harbour-house'
import { harbourHouse, millYard } from '../locations/pellandry'
import { madeDaysAgo } from '../core/times'
import type { LocationHomepage } from './homepage'

const german = (name: string) => [{ languageKey: 'de', name }]

/** Old Town and Porto have none. */
export const homepages: LocationHomepage[] = [
  {
    id: idOf('home page Harbour House'),
    locationId: harbourHouse,
    layout: {
      columns: [
        { name: 'For you', variations: german('Für dich') },
        { name: 'News', variations: german('Neues'), isPrimary: true, isMobilePrimary: true },
        { name: 'In the house', variations: german('Im Haus') },
      ],
      widgets: harbourWidgets,
    },
    brand: {
      primaryColor: '#0a5beb',
      secondaryColor: '#17324f',
      logoContentId: idOf('content Pellandry logo'),
      logoSizeWeb: 100,
      logoSizeMobile: 100,
    },
    menu: { maxPrimaryItems: 6 },
    footer: harbourFooter,
    ...madeDaysAgo(60),
  },
  {
    id: idOf('home page Mill Yard'),
    locationId: millYard,
    layout: {
      columns: [{ isPrimary: true }],
      widgets: [
        widget('Welcome', { message: 'Mind the cables, {FirstName}' }),
        widget('UpcomingReservations', { mobileLayout: 'List' }),
        widget('RecentPosts', { maxResults: 24, filter: {} }, { name: 'News from both houses', de: 'Neues' }),
      ],
    },
    brand: { primaryColor: '#a8432c', secondaryColor: '#4a2318' },
    menu: { maxPrimaryItems: 4 },
    ...madeDaysAgo(20),
  },
]

export const records: Organisation = { homepages }
