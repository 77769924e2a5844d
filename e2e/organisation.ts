import { account } from '~instance/accounts/account'
import { appLink } from '~instance/app-links/app-link'
import { broadcast } from '~instance/broadcasts/broadcast'
import { channel } from '~instance/channels/channel'
import type { Organisation } from '~instance/core/data'
import { newRecord } from '~instance/core/table'
import { fromNow } from '~instance/core/times'
import { device } from '~instance/devices/device'
import { community } from '~instance/feeds/feed'
import { launch } from '~instance/launches/launch'
import { content } from '~instance/library/content'
import { location } from '~instance/locations/location'
import { mention } from '~instance/mentions/stored-mention'
import type { MenuEntry } from '~instance/navigation/menu-entry'
import { person } from '~instance/people/person'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { post } from '~instance/posts/post'
import { booking } from '~instance/reservations/booking'
import { homepage } from '~instance/theme/homepage'
import { inColumn, widget } from '~instance/theme/homepage-widget'
import { AppLinksEnums } from '~/platform/enums/app-links-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import * as people from '~/testing/people'

const { harbourHouse, millYard, newAccount, ownAccount, top } = people

/** Those whom the sign-in page offers. */
const offered = (somebody: typeof people.maya, as: string) => ({
  ...somebody,
  offer: { as, does: 'Walks through here.' },
})
const atHarbourHouse = { homeNetworkId: harbourHouse.id }
const shop = location({ name: 'Kilnside Shop', parentId: people.kilnside.id, accountId: newAccount.id })

export const aylin = person({ firstName: 'Aylin', lastName: 'Demir', jobTitle: 'Head chef', ...atHarbourHouse })
const lea = person({
  firstName: 'Léa',
  lastName: 'Fontaine',
  rights: [`networks.${harbourHouse.id}.#`],
  otherAccounts: [{ accountId: newAccount.id, homeNetworkId: shop.id, rights: [`networks.${shop.id}.#`] }],
  ...atHarbourHouse,
})
const chen = person({
  firstName: '美玲',
  lastName: '陈',
  displayName: '陈美玲',
  email: 'chen@pellandry.example',
  ...atHarbourHouse,
})
const noah = person({ firstName: 'Noah', lastName: 'Whitfield', hasAcceptedTerms: false, ...atHarbourHouse })
const daniel = person({ firstName: 'Daniel', lastName: 'Hughes', ...atHarbourHouse })
/** Enough for a list to scroll. */
const others = [
  'Priya Raman',
  'Kofi Mensah',
  'Ingrid Solberg',
  'Samir Haddad',
  'Tomás Ferreira',
  'Esther Adeyemi',
  'Viktor Horváth',
  'Jin Park',
  'Mei Tanaka',
  'Olga Marchenko',
  'Rosa Quispe',
  'Sofia Rinaldi',
  'Thandi Dlamini',
].map((name) => {
  const [firstName = '', lastName = ''] = name.split(' ')
  return person({ firstName, lastName, ...atHarbourHouse })
})

const everybody = { targetId: ownAccount.id, targetType: RAZEnums.ResourceType.Account, name: 'Pellandry' }
const gate = device({ name: 'Mill Yard gate', networkId: millYard.id })
const atTheGate = { targetId: gate.id, targetType: RAZEnums.ResourceType.Device, name: gate.name }
const welcome = channel({ name: 'Welcome', publishTo: [everybody, atTheGate], picture: 'lounge.svg' })
const lunch = channel({
  name: 'Lunch',
  caption: 'What Aylin cooks today.',
  publishTo: [everybody],
  picture: 'canteen.svg',
})
const shopWindow = channel({ name: 'Shop window', accountId: newAccount.id, subscriberIds: [lea.id] })

/** What displays show, the newest first. */
const slides = [
  'Today in the canteen',
  'The old mill opens its doors',
  'Summer on the roof',
  'Meet at the meadow',
  'Line 4 stops at the gate',
  'Forty hooks and a pump',
  'Coffee at three',
  'Blue bowls, back again',
  'Plants need you',
  'Market day at the harbour',
  'Helmets in the workshop',
  'First aid on each floor',
  'Round the quay by six',
  'Umbrellas to borrow',
  'Music on Thursday',
  'A wall to climb',
  'Books that wait for you',
  'New lamps in the lounge',
  'By the lake in August',
  'Into the woods',
].map((title, index) => {
  const picture = content({ name: title, picture: 'lake.svg', fileName: 'lake.svg' })
  const publishedAt = fromNow({ minutes: -60 * (index + 1) })
  return {
    picture,
    post: post({
      title,
      postType: 'Content',
      contentId: picture.id,
      feedIds: [welcome.id],
      authorIds: [people.hannah.id],
      publishedAt,
    }),
  }
})

const roof = content({ name: 'Roof terrace', picture: 'terrace.svg' })
const logo = content({ name: 'Pellandry logo', picture: 'logo.svg' })
/** Plays on the page of controls. */
const film = content({ name: 'Kiln opening', type: 'Video', fileName: 'kiln.webm', storedFile: 'kiln-opening.webm' })
/** The page of controls also mentions people and pages. Here, none of them exists. */
const mentions = ['Maya', 'Runners', 'Desks', 'Summer party', 'Deleted page', 'Forbidden page'].map((name) =>
  mention(name, 'page', 'gone'),
)
const secondFloor = floor({ name: 'Floor 2', number: 2, locationId: harbourHouse.id })
const birch = place({ name: 'Birch', locationId: harbourHouse.id, floorId: secondFloor.id })
const wheelRoom = place({ name: 'Wheel room', locationId: shop.id, accountId: newAccount.id })

const harbourHome = homepage({
  locationId: harbourHouse.id,
  layout: {
    columns: [{ name: 'For you' }, { name: 'News', isPrimary: true, isMobilePrimary: true }, { name: 'In the house' }],
    widgets: [
      ...inColumn(0, [widget('RecentFeeds', {}, { name: 'Your communities' })]),
      ...inColumn(1, [
        widget('Welcome', {}),
        widget('BroadcastNotifications', {}),
        widget('HeroBanner', {
          blocks: ['Summer starts on the roof', 'Umbrellas to borrow', 'Noodle week', 'The mill is ours'].map(
            (title) => ({
              id: title,
              contentType: 'Media',
              mediaCollection: [{ contentId: roof.id }],
              title,
            }),
          ),
        }),
        widget('RecentPosts', { filter: {}, maxResults: 24 }, { name: 'News for you' }),
      ]),
      ...inColumn(2, [
        widget('UpcomingReservations', {}, { name: 'Coming up' }),
        widget('WebFrame', { dataType: 'Html', html: '<h1>Tides</h1>' }, { name: 'The harbour', heights: [140, 140] }),
      ]),
    ],
  },
  brand: { primaryColor: '#0a5beb', secondaryColor: '#17324f', logoContentId: logo.id },
  footer: { position: 'Undefined', columns: [{ content: '<p>Quay 7, second door</p>' }] },
})

const menuEntry = (name: string, url: string, more: Partial<MenuEntry> = {}): MenuEntry => ({
  ...newRecord(),
  name,
  type: 'ext-legacy',
  url,
  category: 'Workplace',
  ...more,
})

const ofShop = { accountId: newAccount.id, promotedTo: [AppLinksEnums.PromotionType.PrimaryNavigation] }

/** What the journeys walk through. It stays as it is; one that needs more says so: openBrowser({ locations }) */
/** Not among the others: whoever needs her hands her to `openBrowser`. */
export const lena = offered(
  person({ firstName: 'Lena', lastName: 'Brandt', ...atHarbourHouse, preferences: { defaultLanguage: 'de' } }),
  'German speaker',
)

export const organisation: Organisation = {
  accounts: [
    {
      ...ownAccount,
      picture: 'logo.svg',
      navigationBarColor: '#dcebea',
      portal: { accentColor: '#2f7f86', secondaryAccentColor: '#c75b41' },
    },
    { ...newAccount, portal: { accentColor: '#8a5a1e', banner: { type: 'Feed', channelId: shopWindow.id } } },
  ],
  locations: [
    { ...top, picture: 'terrace.svg' },
    { ...harbourHouse, picture: 'harbour.svg' },
    { ...millYard, picture: 'mill.svg' },
    location({ name: 'Old Town', parentId: top.id }),
    location({ name: 'Porto', parentId: top.id }),
    people.kilnside,
    shop,
  ],
  people: [
    offered(people.maya, 'Owner'),
    offered(people.hannah, 'Administrator of Mill Yard'),
    offered(people.zainab, 'Publisher'),
    offered(people.jonas, 'Employee'),
    offered(lea, 'Administrator of two accounts'),
    offered(chen, 'Employee'),
    offered(noah, 'New employee'),
    aylin,
    daniel,
    ...others,
  ],
  menuEntries: [
    menuEntry('Shift plans & swaps', '/app/shift-plans.aspx'),
    menuEntry('Pellandry Porto', '/app/login.aspx', { type: 'instance', target: '_blank' }),
    menuEntry('Name badge', '/app/name-badge.aspx', { isForAdministrators: true }),
    menuEntry('Pretend phone', '/demo/phone', { type: 'instance', isForAdministrators: true }),
  ],
  launches: [
    launch('read-the-news', { type: 'microsoftteamsemployeeapp', action: 'crossLaunchEmployeeApp' }, people.jonas.id),
  ],
  channels: [welcome, lunch, shopWindow],
  feeds: [
    community({
      name: 'Harbour runners',
      memberIds: [people.maya.id, people.jonas.id],
      subscriberIds: [people.jonas.id],
    }),
  ],
  // Maya has done what a new owner is asked to do.
  devices: [gate],
  mentions,
  contents: [
    content({ name: 'Lunch menu', type: 'Card', picture: 'slides/menu.svg' }),
    roof,
    logo,
    film,
    ...slides.map(({ picture }) => picture),
  ],
  posts: [
    ...slides.map((slide) => slide.post),
    post({ title: 'The kiln is warm', feedIds: [shopWindow.id], authorIds: [lea.id], accountId: newAccount.id }),
  ],
  broadcasts: [broadcast({ title: 'Noodles until two', message: '<p>Then the broth is gone.</p>' })],
  homepages: [harbourHome],
  appLinks: ['Till', 'Market rota', 'Clay orders'].map((name) => appLink({ name, ...ofShop })),
  floors: [secondFloor],
  places: [birch, wheelRoom],
  bookings: [
    booking({ title: 'Kitchen range review', resourceIds: [birch.id], attendeeIds: [people.jonas.id] }),
    booking({
      title: 'Bowls for the market',
      resourceIds: [wheelRoom.id],
      attendeeIds: [lea.id],
      startAt: fromNow({ minutes: -30 }),
      checkedInAt: fromNow({ minutes: -30 }),
      accountId: newAccount.id,
    }),
  ],
}

const books = account({ name: 'Quillamore Books' })
const bindery = location({ name: 'Bindery', type: 'Default', picture: 'books.svg' })

/** A second organisation, with a server of its own. */
export const neighbours: Organisation = {
  hostNames: { pages: '127.0.0.1', links: 'books.localhost', api: 'api.localhost', uploads: 'files.localhost' },
  accounts: [books],
  locations: [bindery],
  people: [
    offered(
      person({
        firstName: 'Odalys',
        lastName: 'Ferrant',
        email: 'odalys@quillamore.example',
        homeNetworkId: bindery.id,
        rights: ['#'],
      }),
      'Owner',
    ),
  ],
  launches: [launch('book-beside-a-meeting', { type: 'outlookplugin', action: 'crossLaunchPluginPlaces' })],
}
