import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { aylin, hannah, jonas, maya, zainab } from '../people/pellandry'
import { madeDaysAgo } from '../core/times'
import type { Feed } from './feed'

const named = (...names: string[]) => names.map((name) => idOf(`person ${name}`))

export const runners = idOf('community Harbour runners')
export const boardGames = idOf('community Board games')
export const worksCouncil = idOf('community Works council')
export const researchTopic = idOf('topic R&D')
export const craftTopic = idOf('topic Craft')
export const safetyTopic = idOf('topic Safety')

export const feeds: Feed[] = [
  {
    ...community('Harbour runners', 'Tuesdays at half past five, in any weather.', '#FF3E7CB1', 'track.svg'),
    memberIds: [jonas.id, maya.id, ...named('Priya Raman', 'Kofi Mensah', 'Thandi Dlamini', 'Samir Haddad')],
    subscriberIds: [jonas.id],
  },
  {
    ...community('Board games', 'Thursday lunch, second table from the window.', '#FFB0762B', 'balloons.svg'),
    memberIds: [aylin.id, ...named('Mei Tanaka', 'Jin Park', 'Noah Whitfield')],
  },
  {
    ...community('Works council', 'Minutes, votes and what comes next.', '#FF6B5BA5', 'books.svg'),
    privacyType: 'Private',
    memberIds: [hannah.id, ...named('Viktor Horváth', 'Ivan Petrov')],
  },
  {
    ...topic('R&D', 'What we try, and what breaks.', '#FF2E7D6B', 'workshop.svg'),
    memberIds: [zainab.id, ...named('Ingrid Solberg')],
    subscriberIds: [jonas.id, maya.id],
  },
  { ...topic('Craft', 'How things are made.', '#FFB5533C', 'workbench.svg'), memberIds: named('Kofi Mensah') },
  { ...topic('Safety', 'Short, and worth your time.', '#FFA03A4A', 'helmet.svg'), memberIds: [hannah.id] },
]

export const records: Organisation = { feeds }

function community(name: string, description: string, iconColor: string, picture: string): Feed {
  const id = idOf(`community ${name}`)
  return { id, name, description, subType: 'Community', iconColor, picture, ...shared(), ...madeDaysAgo(300) }
}

function topic(name: string, description: string, iconColor: string, picture: string): Feed {
  const id = idOf(`topic ${name}`)
  return { id, name, description, subType: 'Topic', iconColor, picture, ...shared(), ...madeDaysAgo(420) }
}

function shared(): Pick<Feed, 'privacyType' | 'memberIds'> {
  return { privacyType: 'Public', memberIds: [] }
}
