import { asStored } from '../core/rich-text'
import { idOf } from '../core/ids'
import { fromNow, madeDaysAgo, onDay } from '../core/times'
import { people } from '../people/pellandry'
import { craftTopic, researchTopic, runners } from '../feeds/pellandry'
import type { PostRow } from './pellandry-rows'
import { postNamed, type Attendance } from './post'
import type { AnswerVote, Comment, PollVote } from './post-responses'

const welcome = idOf('channel Welcome')
const ladder = postNamed('Who has the long ladder?')

/** Those who answer, vote and come; the same, whoever joins. */
const voices = people.filter(({ status, accountId }) => status === 'active' && !accountId).slice(0, 40)
const voiceAt = (index: number) => voices[index % voices.length]?.id ?? ''

export const questionRows: PostRow[] = [
  [
    'Poll',
    'Which mug stays?',
    'The round one\nThe one with the thumb rest\nBoth',
    'Ingrid Solberg',
    researchTopic,
    {
      poll: { pollLength: 14 },
      variations: [
        {
          id: idOf('variation de Which mug stays?'),
          languageKey: 'de',
          title: 'Welcher Becher bleibt?',
          caption: 'Der runde\nDer mit der Daumenmulde\nBeide',
        },
      ],
    },
  ],
  [
    'Poll',
    'Podcasts in the workshop?',
    'Stories\nMusic\nThe news\nQuiet, please',
    'Inês Carvalho',
    craftTopic,
    { poll: { isMultiOption: true } },
  ],
  [
    'Poll',
    'Open late on Wednesdays?',
    'Yes\nNo\nOnly in December',
    'Léa Fontaine',
    idOf('channel Showroom'),
    { poll: { closedAt: fromNow({ days: -1 }) } },
  ],
  [
    'Question',
    'Who has the long ladder?',
    'It was behind the kiln on Friday.',
    'Joost van der Meulen',
    welcome,
    { bestAnswerId: idOf('answer 24') },
  ],
  [
    'Event',
    'Night firing',
    'Twelve people fit around the kiln.',
    'Tomás Ferreira',
    craftTopic,
    {
      postSettings: {
        startAt: onDay(5, '20:00'),
        endAt: onDay(5, '23:30'),
        timeZone: 'Europe/Lisbon',
        isRsvpEnabled: true,
        capacity: 12,
        locations: [{ name: 'Porto, kiln yard' }],
      },
    },
  ],
  [
    'Event',
    'Shoes, laces and knees',
    'A physiotherapist looks at how we run.',
    'Thandi Dlamini',
    runners,
    {
      postSettings: {
        startAt: onDay(8, '17:30'),
        endAt: onDay(8, '18:30'),
        timeZone: 'Europe/London',
        isRsvpEnabled: true,
        capacity: 20,
        locations: [{ locationId: idOf('place Birch'), name: 'Birch', type: 'Room' }],
        reservation: {
          eventId: idOf('booking of the runners'),
          resourceIds: [idOf('place Birch')],
          status: 'PendingApproval',
        },
        conference: { url: 'https://meet.example/runners' },
      },
    },
  ],
]

const guesses = [
  'Not me.',
  'Have you looked behind the other kiln?',
  'Kofi had it on Thursday.',
  'There is a short one in the loft.',
  'It’s holding up the banner on the roof.',
]

/** The best one came late, so it stands on the second page. */
export const answers: Comment[] = Array.from({ length: 26 }, (_, index) => ({
  id: idOf(`answer ${index + 1}`),
  postId: ladder,
  personId: voiceAt(index),
  body: asStored(
    index === 23
      ? 'In the mill, second floor. I’ll bring it back after lunch.'
      : (guesses[index % guesses.length] ?? ''),
  ),
  baseLanguage: 'en',
  createdAt: fromNow({ minutes: -2000 + index * 40 }),
  updatedAt: fromNow({ minutes: -2000 + index * 40 }),
}))

export const answerVotes: AnswerVote[] = answers.flatMap(({ id: commentId }, index) =>
  Array.from({ length: Math.max(0, 6 - index) }, (_, vote) => ({
    id: idOf(`vote ${vote} for ${commentId}`),
    commentId,
    personId: voiceAt(index + vote + 1),
    ...madeDaysAgo(1),
  })),
)

export const pollVotes: PollVote[] = [
  'Which mug stays?',
  'Podcasts in the workshop?',
  'Open late on Wednesdays?',
].flatMap((title, poll) =>
  voices.slice(0, 12 + poll * 9).flatMap(({ id: personId, displayName }, index) => {
    // He has still to choose.
    if (displayName === 'Jonas Lindqvist') return []
    const postId = postNamed(title)
    const chosen = [`${postId}-${(index * index) % 3}`, ...(poll === 1 && index % 2 ? [`${postId}-3`] : [])]
    return { id: idOf(`${title} ${personId}`), postId, personId, optionIds: [...new Set(chosen)], ...madeDaysAgo(1) }
  }),
)

export const eventGuests: Attendance[] = voices
  .filter(({ displayName }) => displayName !== 'Jonas Lindqvist')
  .slice(0, 12)
  .map(({ id: personId }) => ({
    id: idOf(`night firing ${personId}`),
    postId: postNamed('Night firing'),
    personId,
    status: 'Accepted',
    ...madeDaysAgo(1),
  }))
