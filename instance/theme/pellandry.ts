/*
 * Holds the homepages of a sample organisation: three written out for buildings and one derived
 * for each entry of `shopLocations`. Everything is computed once, when the module loads.
 * `homepages` is exported with the written ones alone, while `records` joins both lists under the
 * key that `Organisation` expects. Ids are made from names, so a reference such as the one to the
 * logo must repeat the exact wording.
 */
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { inColumn, widget } from './homepage-widget'
import { harbourFooter, harbourWidgets } from './pellandry-harbour-house'
import { harbourHouse, millYard, northCoast } from '../locations/pellandry'
import { shopLocations } from '../locations/pellandry-shops'
import { madeDaysAgo } from '../core/times'
import type { LocationHomepage } from './homepage'

/**
 * `variations` takes a list, so a single translation is wrapped in one: german('Neues') gives [{
 * languageKey: 'de', name: 'Neues' }].
 */
const german = (name: string) => [{ languageKey: 'de', name }]

/** Old Town and Porto have none. That of the North Coast serves all buildings there. */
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
        widget('BroadcastNotifications', {}),
        widget('UpcomingReservations', { mobileLayout: 'List' }),
        widget('RecentPosts', { maxResults: 24, filter: {} }, { name: 'News from both houses', de: 'Neues' }),
      ],
    },
    brand: { primaryColor: '#a8432c', secondaryColor: '#4a2318' },
    menu: { maxPrimaryItems: 4 },
    ...madeDaysAgo(20),
  },
  {
    id: idOf('home page North Coast'),
    locationId: northCoast,
    layout: {
      columns: [{ name: 'News', variations: german('Neues'), isPrimary: true }, { name: 'Your place' }],
      widgets: [
        ...inColumn(0, [
          widget('Welcome', { message: 'Ahoy, {FirstName}' }),
          widget('BroadcastNotifications', {}),
          widget('QuickShare', {}),
          widget('RecentPosts', { maxResults: 24, filter: {} }, { name: 'News for you', de: 'Neues für dich' }),
        ]),
        ...inColumn(1, [
          widget('UpcomingReservations', { mobileLayout: 'List' }, { name: 'Coming up', de: 'Demnächst' }),
          widget('HomeLocation', {}),
          widget('Map', {}, { heights: [280, 220] }),
        ]),
      ],
    },
    brand: { primaryColor: '#2f6f7f', secondaryColor: '#17324f' },
    menu: { maxPrimaryItems: 5 },
    ...madeDaysAgo(40),
  },
]

/**
 * Shops take their primary colour by position and start over after the sixth: index 7 gives 7 % 6
 * = 1, so '#a8432c'. Reordering the colours or `shopLocations` therefore repaints shops. The list
 * mustn't become empty, as index % 0 is NaN and the colour would be undefined.
 */
const colours = ['#2f6f7f', '#a8432c', '#6b4f9a', '#3f7a4a', '#8a5a1e', '#0a5beb']

/**
 * Each shop greets its people by itself. The logo of the first was set long ago, and has no id of its own. Nobody has put
 * anything on the page of the second yet, which is stored without a column.
 */
const homepagesOfShops = shopLocations.map(({ id, name }, index): LocationHomepage => ({
  id: idOf(`home page ${name}`),
  locationId: id,
  layout:
    index === 1
      ? { columns: [], widgets: [] }
      : {
          columns: [{ isPrimary: true }],
          widgets: [
            widget('Welcome', { message: `Good to see you at the ${name}, {FirstName}` }),
            widget(
              'RecentPosts',
              { maxResults: 12, filter: {} },
              { name: 'News for shops', de: 'Neues für die Läden' },
            ),
          ],
        },
  brand: {
    primaryColor: colours[index % colours.length],
    secondaryColor: '#17324f',
    ...(index === 0 && { logo: { contentId: idOf('content Pellandry logo') } }),
  },
  ...madeDaysAgo(500 - index * 7),
}))

/**
 * The written pages come first, then those of the shops in the order of `shopLocations`. That
 * order decides more than colours: index 0 gets the logo, index 1 the empty page, and the ages run
 * 500, 493, 486 days and so on. They stay above zero up to index 71, where 500 - 497 leaves 3.
 */
export const records: Organisation = { homepages: [...homepages, ...homepagesOfShops] }
