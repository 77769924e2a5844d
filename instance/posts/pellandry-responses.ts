import { runners } from '../feeds/pellandry'
import { idOf } from '../core/ids'
import { asStored } from '../core/rich-text'
import type { Stored } from '../core/table'
import { aylin, hannah, jonas, maya, people, zainab } from '../people/pellandry'
import { postNamed, type Attendance } from './post'
import { fromNow, madeDaysAgo, onDay } from '../core/times'
import type { Comment, Reaction, Bookmark, Pin, PostReport, Narration } from './post-responses'

const move = postNamed('We are moving to the mill')
const watches = postNamed('Cheap watches, write to me')
const summer = postNamed('Summer starts on the roof')
/** The same thirty, whoever joins. */
const readers = people.filter(({ status, accountId }) => status === 'active' && !accountId).slice(0, 30)

const remarks = [
  'Will there be a kettle on every floor?',
  'My bicycle is looking forward to it.',
  'Which week is ours?',
  'I can help with the boxes on Thursday.',
  'Please don’t forget the plants.',
  'The light there is wonderful.',
]

/** By their place in the list. */
const foreign: Record<number, { text: string } & Pick<Comment, 'baseLanguage' | 'translations'>> = {
  1: {
    text: 'Kommt der große Ofen auch mit?',
    baseLanguage: 'de',
    translations: { en: 'Is the big kiln coming too?', tr: 'Büyük fırın da geliyor mu?' },
  },
  3: {
    text: 'Taşınma günü börek benden.',
    baseLanguage: 'tr',
    translations: { en: 'On moving day the börek is on me.', de: 'Am Umzugstag gibt es Börek von mir.' },
  },
}

/** The newest first. One is from the days when comments were plain text. */
export const comments: Comment[] = Array.from({ length: 45 }, (_, index) => {
  const { text, ...language } = foreign[index] ?? { text: remarks[index % remarks.length] ?? '', baseLanguage: 'en' }
  return {
    id: idOf(`comment ${index + 1}`),
    postId: move,
    personId: readers[index % readers.length]?.id ?? maya.id,
    body: index === 4 ? text : asStored(text),
    ...language,
    ...at(-15 * (index + 1)),
  }
})

export const reactions: Reaction[] = readers.map(({ id }, index) => ({
  id: idOf(`reaction ${index + 1}`),
  contentId: move,
  personId: id,
  reactionType: ['like', 'love', 'celebrate', 'like', 'surprise'][index % 5] ?? 'like',
  ...at(-12 * (index + 1)),
}))

export const bookmarks: Bookmark[] = ['How to book a desk', 'The big kiln opens', 'Recipe: Sofia’s lemon cake'].map(
  (title) => ({ id: idOf(`bookmark ${title}`), postId: postNamed(title), personId: jonas.id, ...madeDaysAgo(1) }),
)

export const pins: Pin[] = [
  {
    id: idOf('pin'),
    feedId: idOf('channel Welcome'),
    postId: postNamed('How to book a desk'),
    schedule: { startAt: null, endAt: null, timeZone: 'Europe/London' },
    ...madeDaysAgo(1),
  },
  {
    id: idOf('pin of the runners'),
    feedId: runners,
    postId: postNamed('New route past the lighthouse'),
    schedule: { startAt: null, endAt: onDay(20, '23:59').slice(0, 19), timeZone: 'Europe/London' },
    ...madeDaysAgo(1),
  },
]

export const attendances: Attendance[] = [maya, zainab, aylin, hannah].map(({ id }) => ({
  id: idOf(`attendance ${id}`),
  postId: summer,
  personId: id,
  status: id === hannah.id ? 'Declined' : 'Accepted',
  ...madeDaysAgo(1),
}))

export const narrations: Narration[] = [
  { id: move, state: 'Finished', ...madeDaysAgo(1) },
  { id: postNamed('R&D: a glaze without lead'), state: 'Failing', ...madeDaysAgo(1) },
]

export const postReports: PostReport[] = [aylin, hannah].map(({ id }, index) => ({
  id: idOf(`report ${index + 1}`),
  postId: watches,
  personId: id,
  categoryId: idOf('report category Advertising'),
  remarks: ['This isn’t Chidi.', 'Somebody has his password.'][index] ?? '',
  status: 'Pending',
  resolution: 'Undefined',
  history: [],
  ...madeDaysAgo(index + 1),
}))

function at(minutes: number): Pick<Stored, 'createdAt' | 'updatedAt'> {
  const moment = fromNow({ minutes })
  return { createdAt: moment, updatedAt: moment }
}
