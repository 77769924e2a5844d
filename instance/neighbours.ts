import { RAZEnums } from '~/platform/enums/raz-enums'
import { channel, channelGroup } from './channels/channel'
import { idOf } from './core/ids'
import { account } from './accounts/account'
import { library } from './library/content'
import { inColumn, widget } from './theme/homepage-widget'
import type { LocationHomepage } from './theme/homepage'
import type { Location } from './locations/location'
import type { Organisation } from './core/data'
import { person } from './people/person'
import { madeDaysAgo } from './core/times'

const ownAccount = account({
  name: 'Quillamore Books',
  number: '51377',
  // They talk at the long table, and write nothing.
  portal: {
    accentColor: '#6b5ba5',
    secondaryAccentColor: '#b0762b',
    sections: { channels: { isEnabled: false }, events: { isEnabled: false } },
  },
})

const bindery: Location = {
  id: idOf('location Bindery'),
  name: 'Bindery',
  type: 'Default',
  picture: 'books.svg',
  ...madeDaysAgo(900),
}

const homepage: LocationHomepage = {
  id: idOf('home page Bindery'),
  locationId: bindery.id,
  layout: {
    columns: [{ isPrimary: true }, {}],
    widgets: [
      widget('Welcome', { message: 'Ink or glue today, {FirstName}?' }),
      // Nobody sees it until they have channels.
      widget('RecentPosts', { filter: {} }),
      ...inColumn(1, [widget('HomeLocation', {}), widget('UpcomingReservations', {})]),
    ],
  },
  ...madeDaysAgo(200),
}

/** They share these two with Pellandry. */
const inkAndGlue = channel({ name: 'Ink and glue', networkId: bindery.id, picture: 'books.svg' })
const binderyWindow = channel({
  name: 'Bindery window',
  networkId: bindery.id,
  type: RAZEnums.ChannelType.Live,
  live: { streams: [{ type: 'hls', uri: 'https://streams.quillamore.example/window/live.m3u8' }] },
})

const shared = { homeNetworkId: bindery.id, groupIds: [] }

/** A second, small organisation with a server of its own: some people work at both. */
export const neighbours: Organisation = {
  // A browser leads all names that end like this to this machine.
  hostNames: { pages: '127.0.0.1', links: 'books.localhost', api: 'api.localhost', uploads: 'files.localhost' },
  accounts: [ownAccount],
  homepages: [homepage],
  channels: [inkAndGlue, binderyWindow],
  channelGroups: [
    channelGroup({
      name: 'From the bindery',
      networkId: bindery.id,
      channelIds: [inkAndGlue.id, binderyWindow.id],
    }),
  ],
  libraries: [library({ name: 'Bindery' })],
  locations: [bindery],
  people: [
    person({
      firstName: 'Odalys',
      lastName: 'Ferrant',
      email: 'odalys@quillamore.example',
      offer: { as: 'Owner', does: 'Sees everything and may change it.' },
      rights: ['#'],
      ...shared,
    }),
    person({
      firstName: 'Jonas',
      lastName: 'Lindqvist',
      email: 'jonas@quillamore.example',
      offer: { as: 'Employee', does: 'Draws covers here on Fridays.' },
      ...shared,
    }),
  ],
}
