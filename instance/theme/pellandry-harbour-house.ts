import type { BannerBlock, HomepageFooter } from '~/data/theme/homepage'
import { idOf } from '../core/ids'
import { safetyTopic } from '../feeds/pellandry'
import { harbourHouse } from '../locations/pellandry'
import { inColumn, widget } from './homepage-widget'

const lunch = idOf('channel Lunch')
const welcome = idOf('channel Welcome')
const showroom = idOf('channel Showroom')
const contentNamed = (name: string) => ({ contentId: idOf(`content ${name}`) })

/** What most people open the app for. */
const shortcuts = widget('Shortcuts', {
  shortcuts: [
    {
      title: 'Book a desk',
      icon: 'icon-desk',
      link: `/console/#!/browse/places/workspaces?buildingid=${harbourHouse}`,
      variations: [{ languageKey: 'de', title: 'Platz buchen' }],
    },
    {
      title: 'Invite a visitor',
      icon: 'icon-menu-visitors-line',
      link: '/console/#!/browse/visitors',
      variations: [{ languageKey: 'de', title: 'Gast einladen' }],
    },
    {
      title: 'Good to have',
      icon: 'icon-widget-workplace',
      link: '/console/#!/browse/workplace',
      variations: [{ languageKey: 'de', title: 'Praktisches' }],
    },
    {
      title: 'Lunch menu',
      icon: 'icon-poi-kitchen',
      link: 'https://canteen.example/today',
      cover: contentNamed('Noodle week'),
      variations: [{ languageKey: 'de', title: 'Speiseplan' }],
    },
    {
      title: 'Report a fault',
      icon: 'icon-poi-maintenance-room',
      link: 'mailto:house@pellandry.example?subject=Something%20rattles',
      variations: [{ languageKey: 'de', title: 'Schaden melden' }],
    },
  ],
  mobileLayout: 'Carousel',
})

const forYou = [
  widget('RecentFeeds', { maxResults: 5 }, { name: 'Your communities', de: 'Deine Gruppen' }),
  widget('UpcomingEvents', { mobileLayout: 'Carousel' }),
  widget('Bookmarks', { mobileLayout: 'List' }, { name: 'Kept for later', de: 'Aufgehoben' }),
  widget('AudioDigest', {}),
]

/** A grid on a desk, and a strip to leaf through on a phone. */
const blocks: BannerBlock[] = [
  {
    id: idOf('banner block roof'),
    contentType: 'Media',
    mediaCollection: [contentNamed('Roof terrace')],
    headline: 'From five o’clock',
    title: 'Summer starts on the roof',
    subTitle: 'Bring a jumper',
    link: '/console/#!/browse/events',
    overlayColor: '#8a2f1b',
    variations: [
      { languageKey: 'de', headline: 'Ab fünf Uhr', title: 'Der Sommer beginnt auf dem Dach', subTitle: '' },
    ],
  },
  {
    id: idOf('banner block featured'),
    contentType: 'FeaturedPosts',
    // What the canteen features stands in the block below.
    feedIds: [welcome],
    maxResults: 3,
    postDuration: 6,
  },
  {
    id: idOf('banner block lunch'),
    contentType: 'Feed',
    feedIds: [lunch],
    maxResults: 4,
    postDuration: 8,
  },
  {
    id: idOf('banner block umbrellas'),
    contentType: 'Media',
    mediaCollection: [contentNamed('Rainy day')],
    headline: 'When it rains',
    title: 'Umbrellas to borrow',
    subTitle: 'At both receptions',
    link: '/console/#!/browse/channels',
  },
]

const news = [
  widget('Welcome', {
    message: '{Salutation}, {FirstName}',
    variations: [
      { languageKey: 'de', message: '{Salutation}, {FirstName}!' },
      { languageKey: 'ar', message: '{Salutation}، {FirstName}' },
      // With a name it would need another ending.
      { languageKey: 'cs', message: '{Salutation}' },
      { languageKey: 'zh-Hans', message: '{Salutation}，{FirstName}' },
      { languageKey: 'ko', message: '{FirstName} 님, {Salutation}' },
      { languageKey: 'ja', message: '{FirstName}さん、{Salutation}' },
      { languageKey: 'th', message: '{Salutation} คุณ {FirstName}' },
    ],
  }),
  shortcuts,
  widget('HeroBanner', { blocks }),
  widget('BroadcastNotifications', {}),
  widget('QuickShare', {}),
  widget('FeaturedPosts', { filter: {}, maxResults: 6 }, { name: 'Worth a look', de: 'Sehenswert' }),
  widget(
    'RecentPosts',
    {
      pagingType: 'Virtual',
      maxResults: 100,
      filter: { postTimeRange: 'None' },
      filters: [
        { name: 'All', variations: [{ languageKey: 'de', name: 'Alles' }] },
        { name: 'House', feedIds: [welcome], variations: [{ languageKey: 'de', name: 'Haus' }] },
        { name: 'Canteen', feedIds: [lunch], variations: [{ languageKey: 'de', name: 'Kantine' }] },
        // Nobody has asked anything yet.
        { name: 'Safety polls', feedIds: [safetyTopic], postTypes: ['Poll'] },
      ],
    },
    { name: 'News for you', de: 'Neues für dich' },
  ),
]

/** Drawn by the organisation itself, with a script of its own. */
const tides = `
  <style>
    body { font: 16px/1.5 system-ui, sans-serif; margin: 0; padding: 16px; color: #17324f; background: #e5f0fa }
    h1 { font-size: 20px; margin: 0 0 8px } p { margin: 0 }
  </style>
  <h1>Tides at the quay</h1>
  <p>High water at <b id="high"></b></p>
  <p>Low water at <b id="low"></b></p>
  <script>
    const cycle = 12.42 * 3600000
    const high = new Date(Math.ceil(Date.now() / cycle) * cycle)
    const low = new Date(high.getTime() - cycle / 2 + (high - Date.now() > cycle / 2 ? 0 : cycle))
    for (const [id, time] of Object.entries({ high, low })) {
      document.getElementById(id).textContent = time.toTimeString().slice(0, 5)
    }
  </script>`

const house = [
  widget('UpcomingReservations', { mobileLayout: 'List' }, { name: 'Coming up', de: 'Demnächst' }),
  widget('HomeLocation', {}),
  widget('Map', {}, { heights: [280, 220] }),
  widget('AppLinks', { maxResults: 8 }),
  widget(
    'ConversationalAi',
    {
      bannerColor: '#e5f0fa',
      options: [
        { label: 'What’s for lunch?', message: 'What is there for lunch this week?' },
        { label: 'Find my community', message: 'Which community could I join?' },
      ],
    },
    { name: 'Ask the house', heights: [220, 200] },
  ),
  widget(
    'Banner',
    { contentType: 'Feed', filter: { feedIds: [showroom], maxResults: 5 } },
    { name: 'In the showroom', de: 'Im Laden', heights: [240, 220] },
  ),
  widget('WebFrame', { dataType: 'Html', html: tides }, { name: 'The harbour', de: 'Der Hafen', heights: [140, 140] }),
  widget('WebFrame', { dataType: 'Url', url: '/demo/ferry' }, { name: 'Ferries', de: 'Fähren', heights: [220, 220] }),
]

/** All kinds of widgets there are. */
export const harbourWidgets = [...inColumn(0, forYou), ...inColumn(1, news), ...inColumn(2, house)]

export const harbourFooter: HomepageFooter = {
  position: 'Undefined',
  hideInMobile: true,
  columns: [
    {
      content: '<h3>Harbour House</h3><p>Quay 7, second door<br>Reception from seven to six</p>',
      variations: [
        {
          languageKey: 'de',
          content: '<h3>Harbour House</h3><p>Kai 7, zweite Tür<br>Empfang von sieben bis sechs</p>',
        },
      ],
    },
    {
      content:
        '<h3>Something rattles?</h3><p><a href="mailto:house@pellandry.example">Write to the house team</a><br>or knock at the workshop.</p>',
    },
    {
      content:
        '<h3>Good to know</h3><p><a href="/console/#!/browse/events">What’s on</a><br><a href="/console/#!/browse/people">Who’s who</a></p>',
    },
  ],
}
