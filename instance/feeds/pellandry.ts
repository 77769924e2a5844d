import { newAccount } from '../accounts/pellandry'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { harbourHouse, kilnside, millYard, pellandryId, porto } from '../locations/pellandry'
import { aylin, hannah, houseLibrary, jonas, maya, ottilie, zainab } from '../people/pellandry'
import { usualFeedConfiguration } from './content-feed-configuration'
import { community, type Feed, type SitemapEntry, topic } from './feed'
import { kilnWidgets, runnersWidgets } from './pellandry-widgets'
import { topicCategory, type TopicCategory } from './topic-category'

const named = (...names: string[]) => names.map((name) => idOf(`person ${name}`))

const inGerman = (name: string, description: string) => ({ variations: [{ languageKey: 'de', name, description }] })

export const runners = idOf('community Harbour runners')
export const boardGames = idOf('community Board games')
export const worksCouncil = idOf('community Works council')
export const researchTopic = idOf('topic R&D')
export const craftTopic = idOf('topic Craft')
export const safetyTopic = idOf('topic Safety')
export const kilnDiary = idOf('topic Kiln diary')
/** Nobody reads it yet. */
export const emptyTopic = idOf('topic Behind the scenes')

const firstNames = 'Ana Rui Inês Otto Lena Paul Sofia Tiago Greta Hugo Marta João Nora Luís Ida'.split(' ')
const middleNames = 'Alves Braga Couto Dias Faria Gomes Horta Leite Melo Neves Pinto Reis Serra Telles'.split(' ')
const lastNames =
  'Abreu Barros Cardoso Duarte Esteves Freitas Guerra Lopes Macedo Nunes Pires Ramos Sousa Viana Xavier'.split(' ')

/** With those in the directory, the community has three thousand members. */
const friends = firstNames
  .flatMap((first) => middleNames.flatMap((middle) => lastNames.map((last) => `${first} ${middle} ${last}`)))
  .slice(0, 2997)

const group = (name: string, children: SitemapEntry[]): SitemapEntry => ({ id: idOf(`group ${name}`), name, children })
const pageLine = (title: string): SitemapEntry => ({
  id: idOf(`line of ${title}`),
  name: '',
  pageId: idOf(`post ${title}`),
  children: [],
})

const nobody = { minimumPermission: 'Disable' } as const

export const feeds: Feed[] = [
  community({
    name: 'Harbour runners',
    networkId: harbourHouse,
    description: 'Tuesdays at half past five, in any weather.',
    iconColor: '#FF3E7CB1',
    picture: 'track.svg',
    libraryIds: [idOf('library Harbour runners')],
    widgets: runnersWidgets,
    memberIds: [...named('Thandi Dlamini', 'Priya Raman', 'Kofi Mensah', 'Samir Haddad'), jonas.id, maya.id],
    subscriberIds: [jonas.id],
  }),
  community({
    name: 'Board games',
    networkId: harbourHouse,
    description: 'Thursday lunch, second table from the window.',
    iconColor: '#FFB0762B',
    picture: 'balloons.svg',
    contentPermission: { eventPost: nobody, page: nobody, story: nobody },
    memberIds: [...named('Mei Tanaka'), aylin.id, ...named('Jin Park', 'Noah Whitfield')],
    moderatorIds: [aylin.id],
  }),
  community({
    name: 'Works council',
    networkId: pellandryId,
    description: 'Minutes, votes and what comes next.',
    iconColor: '#FF6B5BA5',
    picture: 'books.svg',
    privacyType: 'Private',
    memberIds: [hannah.id, ...named('Viktor Horváth', 'Ivan Petrov')],
  }),
  community({
    name: 'Fire wardens',
    networkId: millYard,
    description: 'Who sweeps which floor, and who holds the door.',
    iconColor: '#FFA03A4A',
    picture: 'helmet.svg',
    privacyType: 'Private',
    memberIds: [hannah.id, ...named('Ivan Petrov', 'Priya Raman', 'Joost van der Meulen')],
  }),
  community({
    name: 'Friends of the kiln',
    networkId: porto,
    description: 'Whoever has ever bought a bowl from us, and wants to know when the next firing is.',
    iconColor: '#FFB5533C',
    picture: 'market.svg',
    libraryIds: [idOf('library Friends of the kiln')],
    widgets: kilnWidgets,
    memberIds: named('Beatriz Salgado', 'Tomás Ferreira', 'Priya Raman'),
    guestNames: friends,
  }),
  community({
    name: 'Market stall',
    networkId: kilnside,
    description: 'Who carries what, and who brings the thermos.',
    iconColor: '#FFB5533C',
    picture: 'market.svg',
    accountId: newAccount.id,
    memberIds: [ottilie.id, ...named('Léa Fontaine')],
  }),
  community({
    name: 'Clay club',
    networkId: harbourHouse,
    description: 'Wednesdays after work. Bring an apron.',
    iconColor: '#FFB5533C',
    picture: 'workbench.svg',
    memberIds: named('Tomás Ferreira', 'Léa Fontaine', 'Noah Whitfield'),
  }),
  topic({
    name: 'Clay, from the river up',
    ...inGerman('Ton, vom Fluss herauf', 'Woher unserer kommt, und was aus ihm wird.'),
    networkId: pellandryId,
    description: 'Where ours comes from, and what becomes of it.',
    iconColor: '#FF2E7D6B',
    picture: 'workshop.svg',
    categoryId: idOf('topic category Clay'),
    memberIds: named('Tomás Ferreira'),
  }),
  topic({
    name: 'R&D',
    ...inGerman('Forschung', 'Was wir versuchen, und was dabei zerbricht.'),
    networkId: pellandryId,
    description: 'What we try, and what breaks.',
    iconColor: '#FF2E7D6B',
    picture: 'workshop.svg',
    categoryId: idOf('topic category Clay'),
    memberIds: [zainab.id, ...named('Ingrid Solberg')],
    subscriberIds: [jonas.id, maya.id],
  }),
  topic({
    name: 'Craft',
    networkId: millYard,
    description: 'How things are made.',
    iconColor: '#FFB5533C',
    picture: 'workbench.svg',
    categoryId: idOf('topic category Handwork'),
    libraryIds: [houseLibrary],
    ...inGerman('Handwerk', 'Wie Dinge entstehen.'),
    memberIds: named('Kofi Mensah'),
    publishingTargets: ['Priya Raman', 'Mei Tanaka', 'Samir Haddad'].map((name) => ({
      targetId: idOf(`person ${name}`),
      targetType: 'User',
      name,
    })),
    sitemap: [
      group('Clay', [
        group('Firing', [pageLine('How we fire the kiln'), pageLine('So brennen wir'), pageLine('Como cozemos')]),
        pageLine('Words that only potters know'),
      ]),
      group('Wood', [pageLine('Sharpening a chisel')]),
    ],
  }),
  topic({
    name: 'Safety',
    ...inGerman('Sicherheit', 'Kurz, und jede Minute wert.'),
    networkId: pellandryId,
    description: 'Short, and worth your time.',
    iconColor: '#FFA03A4A',
    picture: 'helmet.svg',
    memberIds: [hannah.id],
  }),
  topic({
    name: 'Kiln diary',
    ...inGerman('Ofentagebuch', 'Jeder Brand, seit der alte Ofen neu war.'),
    networkId: porto,
    description: 'Every firing since the old kiln was new.',
    iconColor: '#FF8A4B2D',
    picture: 'mill.svg',
    memberIds: named('Tomás Ferreira'),
  }),
  topic({
    name: 'Night shift',
    ...inGerman('Nachtschicht', 'Für alle, die beim Ofen wachen.'),
    description: 'For whoever sits with the kiln.',
    networkId: porto,
    iconColor: '#FF2F3E5C',
    picture: 'coffee.svg',
    privacyType: 'Private',
    publishingTargets: [{ targetId: porto, targetType: 'UserLocation', name: 'Porto' }],
    memberIds: named('Beatriz Salgado'),
  }),
  topic({
    name: 'Behind the scenes',
    ...inGerman('Hinter den Kulissen', 'Sobald jemand eingelassen wird.'),
    description: 'As soon as somebody is let in.',
    networkId: pellandryId,
    iconColor: '#FF6B5BA5',
    privacyType: 'Private',
  }),
  ...['Prices', 'The shop', 'Courses'].map((name, index) =>
    topic({
      name,
      description: ['What things cost, and why.', 'Keys, hours and the cat.', 'Saturdays, mostly.'][index],
      networkId: kilnside,
      accountId: newAccount.id,
      memberIds: [ottilie.id],
      ...madeDaysAgo(1),
    }),
  ),
]

export const kilnsideTopics = feeds
  .filter(({ accountId, subType }) => accountId === newAccount.id && subType === 'Topic')
  .map(({ id }) => id)

const handwork = ['Bowls', 'Knives', 'Baskets', 'Chairs', 'Glazes', 'Textiles', 'Lamps', 'Lids', 'Handles', 'Paper']
const aspects = [
  'old and new',
  'for beginners',
  'by hand',
  'with machines',
  'in Porto',
  'at the mill',
  'repaired',
  'sold',
]
const places = ['for the house', 'for the table', 'for the garden', 'for gifts', 'for schools']

/** More than fit on one page. */
export const topicCategories: TopicCategory[] = [
  topicCategory({ name: 'Handwork', variations: [{ languageKey: 'de', name: 'Handarbeit' }] }),
  topicCategory({
    name: 'Clay',
    variations: [
      { languageKey: 'de', name: 'Ton' },
      { languageKey: 'pt', name: 'Barro' },
    ],
  }),
  ...handwork
    .flatMap((thing) => [...aspects, ...places].map((aspect) => `${thing} ${aspect}`))
    .slice(0, 118)
    .map((name) => topicCategory({ name })),
]

export const records: Organisation = {
  feeds,
  topicCategories,
  // Nobody sees a private community before they have said yes.
  communityInvitations: [
    {
      id: idOf('invitation to the fire wardens'),
      communityId: idOf('community Fire wardens'),
      personId: jonas.id,
      ...madeDaysAgo(1),
    },
  ],
  contentFeedConfiguration: {
    ...usualFeedConfiguration,
    // The third report takes a post out, until somebody has looked at it.
    reportedPost: { postReportThreshold: 3, postReportWorkflow: 'ThresholdRemove' },
  },
}
