/*
 * Holds the praises and the first posts of the new account. The short rows name what differs
 * between the posts; the mapping at the end puts them all into one channel, gives them to the
 * account and spaces them in time.
 */
import { idOf } from '../core/ids'
import { newAccount } from '../accounts/pellandry'
import { customPraise } from './custom-praise'
import type { PostRow } from './pellandry-rows'
import type { Post } from './post'
import { fromNow, onDay } from '../core/times'

/**
 * The picture is the title of a display, spelled as it is there, because the id of the attachment
 * is made from it. Since places in a tuple are fixed, a row with more needs something in the place
 * of the picture too, if only undefined.
 */
type Row = [
  type: Post['postType'],
  title: string,
  caption: string,
  author: string,
  picture?: string,
  more?: Partial<Post>,
]

/** They have thought of their own before anything else. */
export const customPraises = [
  customPraise({ name: 'WarmHands', title: 'Warm hands', picture: 'praise/warm-hands.svg', accountId: newAccount.id }),
  customPraise({
    name: 'CleanGlaze',
    title: 'A clean glaze',
    picture: 'praise/clean-glaze.svg',
    accountId: newAccount.id,
  }),
  customPraise({ name: 'GoodCatch', title: 'Good catch', picture: 'praise/good-catch.svg', accountId: newAccount.id }),
]

/** What the new account has written in its first day. The newest first. */
const rows: Row[] = [
  ['Image', 'The window is ours', 'Forty mugs, three cats. One of them is real.', 'Léa Fontaine', 'Plants need you'],
  ['Text', 'The kiln is warm', 'First firing tonight. Don’t open it, however curious you are.', 'Ottilie Brandt'],
  [
    'Event',
    'Opening evening',
    'Bring a friend, leave with a bowl.',
    'Ottilie Brandt',
    'Music on Thursday',
    {
      postSettings: {
        startAt: onDay(4, '18:00'),
        endAt: onDay(4, '21:00'),
        isRsvpEnabled: true,
        locations: [{ name: 'Kilnside Shop' }],
      },
    },
  ],
  [
    'Text',
    'Two more hands for Saturday',
    'The market stall won’t carry itself.',
    'Léa Fontaine',
    'Market day at the harbour',
  ],
  ['Question', 'What do we call the cat?', 'She answers to “Glaze”, and to tuna.', 'Léa Fontaine'],
  ['Text', 'Coffee money lives in the green bowl', 'The blue one is for sale.', 'Ottilie Brandt', 'Coffee at three'],
  [
    'Text',
    'We have a wheel, a kettle and a key',
    'Everything else comes on Thursday.',
    'Ottilie Brandt',
    'Blue bowls, back again',
  ],
]

export const kilnsideRows: PostRow[] = rows.map(([type, title, caption, author, picture, more], index) => {
  // The seventh row is 50 + 6 * 190 = 1190 minutes old, not quite 20 hours. A ninth would be older
  // than a day.
  const publishedAt = fromNow({ minutes: -50 - index * 190 })
  // Without a picture the attachments are an empty list. As more is spread last, a row can replace
  // any detail set before it.
  return [
    type,
    title,
    caption,
    author,
    idOf('channel Shop window'),
    {
      accountId: newAccount.id,
      attachments: picture ? [{ contentId: idOf(`display ${picture}`), embedType: 'Inline' }] : [],
      publishedAt,
      createdAt: publishedAt,
      updatedAt: publishedAt,
      ...more,
    },
  ]
})
