/*
 * Makes one post of each of eight kinds, all by the same author. A helper fills in what they have
 * in common, so that an entry gives only its kind, its texts and whatever differs.
 */
import { idOf } from '../core/ids'
import { fromNow, onDay } from '../core/times'
import { craftTopic } from '../feeds/pellandry'
import { post, type Post } from './post'

const welcome = idOf('channel Welcome')
const tomas = idOf('person Tomás Ferreira')

/**
 * The id comes from the kind alone, as some titles are empty: a second post of the same kind would
 * get the same id. Longer titles make older posts with more impressions. "Can clay freeze?" has 16
 * characters, so it came out 70 days and 16 minutes ago and has 12 + 16 = 28 impressions, while
 * the two without a title share one moment. What is in more comes last and wins, which is how the
 * first post gets into Welcome instead of the topic.
 */
const about = (postType: Post['postType'], title: string, caption: string, more: Partial<Post> = {}): Post =>
  post({
    id: idOf(`clay ${postType}`),
    postType,
    title,
    caption,
    authorIds: [tomas],
    feedIds: [craftTopic],
    publishedAt: fromNow({ days: -70, minutes: -title.length }),
    impressionCount: 12 + title.length,
    ...more,
  })

/** For searching: one word in every kind of post, in names and inside texts. */
export const clayPosts: Post[] = [
  about(
    'Text',
    '',
    'The new sacks are in. Please leave the gate free, since the ladder stands behind the kiln, next to the clay that is still wet.',
    { feedIds: [welcome] },
  ),
  about('Image', '', 'Blue clay from below the old ferry landing.', {
    attachments: [
      { contentId: idOf('display Blue bowls, back again'), embedType: 'Inline' },
      { contentId: idOf('content Clay recipes'), embedType: 'Download' },
    ],
  }),
  about('Page', 'Where to put wet clay', 'On the lower shelf, under a cloth.', {
    article: '<p>Never beside the door. It dries on one side, and then it cracks.</p>',
    variations: [
      {
        id: idOf('variation de Where to put wet clay'),
        languageKey: 'de',
        title: 'Wohin mit nassem Ton',
        caption: 'Ins untere Regal, unter ein Tuch.',
        article: '<p>Nie neben die Tür. Dort trocknet er einseitig und reißt.</p>',
      },
    ],
  }),
  about('Event', 'Clay by candlelight', 'Six wheels, twelve people, no phones.', {
    postSettings: {
      startAt: onDay(12, '18:00'),
      endAt: onDay(12, '20:00'),
      timeZone: 'Europe/London',
      locations: [{ name: 'Clay studio' }],
    },
  }),
  about('Praise', 'Two tonnes of clay, and not a word', 'Thank you for carrying it all up.', {
    praise: { praiseType: 'HardWorker', personIds: [idOf('person Ivan Petrov')] },
  }),
  about('Poll', 'Which clay for the summer course?', 'Stoneware\nPorcelain\nRiver clay'),
  about('Question', 'Can clay freeze?', 'The store gets down to two degrees at night.'),
  about('Video', 'Clay in ten seconds', 'From the sack to the bowl.', {
    attachments: [{ contentId: idOf('content Kiln opening'), embedType: 'Inline' }],
  }),
]
