import { newAccount } from '../accounts/pellandry'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { aylin, hannah, jonas, maya, ottilie, zainab } from '../people/pellandry'
import { community, topic, type Feed } from './feed'

const named = (...names: string[]) => names.map((name) => idOf(`person ${name}`))

export const runners = idOf('community Harbour runners')
export const boardGames = idOf('community Board games')
export const worksCouncil = idOf('community Works council')
export const researchTopic = idOf('topic R&D')
export const craftTopic = idOf('topic Craft')
export const safetyTopic = idOf('topic Safety')
export const kilnDiary = idOf('topic Kiln diary')

export const feeds: Feed[] = [
  community({
    name: 'Harbour runners',
    description: 'Tuesdays at half past five, in any weather.',
    iconColor: '#FF3E7CB1',
    picture: 'track.svg',
    memberIds: [...named('Thandi Dlamini', 'Priya Raman', 'Kofi Mensah', 'Samir Haddad'), jonas.id, maya.id],
    subscriberIds: [jonas.id],
  }),
  community({
    name: 'Board games',
    description: 'Thursday lunch, second table from the window.',
    iconColor: '#FFB0762B',
    picture: 'balloons.svg',
    postTypes: ['Text', 'Image', 'Video', 'MediaCollection', 'Poll', 'Question', 'Praise'],
    memberIds: [aylin.id, ...named('Mei Tanaka', 'Jin Park', 'Noah Whitfield')],
  }),
  community({
    name: 'Works council',
    description: 'Minutes, votes and what comes next.',
    iconColor: '#FF6B5BA5',
    picture: 'books.svg',
    privacyType: 'Private',
    memberIds: [hannah.id, ...named('Viktor Horváth', 'Ivan Petrov')],
  }),
  community({
    name: 'Fire wardens',
    description: 'Who sweeps which floor, and who holds the door.',
    iconColor: '#FFA03A4A',
    picture: 'helmet.svg',
    privacyType: 'Private',
    memberIds: [hannah.id, ...named('Ivan Petrov', 'Priya Raman', 'Joost van der Meulen')],
  }),
  community({
    name: 'Market stall',
    description: 'Who carries what, and who brings the thermos.',
    iconColor: '#FFB5533C',
    picture: 'market.svg',
    accountId: newAccount.id,
    memberIds: [ottilie.id, ...named('Léa Fontaine')],
  }),
  topic({
    name: 'R&D',
    description: 'What we try, and what breaks.',
    iconColor: '#FF2E7D6B',
    picture: 'workshop.svg',
    memberIds: [zainab.id, ...named('Ingrid Solberg')],
    subscriberIds: [jonas.id, maya.id],
  }),
  topic({
    name: 'Craft',
    description: 'How things are made.',
    iconColor: '#FFB5533C',
    picture: 'workbench.svg',
    memberIds: named('Kofi Mensah'),
  }),
  topic({
    name: 'Safety',
    description: 'Short, and worth your time.',
    iconColor: '#FFA03A4A',
    picture: 'helmet.svg',
    memberIds: [hannah.id],
  }),
  topic({
    name: 'Kiln diary',
    description: 'Every firing since the old kiln was new.',
    iconColor: '#FF8A4B2D',
    picture: 'workshop.svg',
    memberIds: named('Tomás Ferreira'),
  }),
]

export const records: Organisation = { feeds }
