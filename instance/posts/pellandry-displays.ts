/*
 * Turns one list of short rows into two: the pictures, as contents, and the posts that show them.
 * Both make the content id from "display" and the title, and that is all that ties a post to its
 * picture. Other modules attach these pictures by the same title, so whoever renames a row has to
 * look for it there as well.
 */
import { RAZEnums } from '~/platform/enums/raz-enums'
import { idOf } from '../core/ids'
import type { Content } from '../library/content'
import type { PostRow } from './pellandry-rows'
import { fromNow, madeDaysAgo } from '../core/times'

/**
 * Channel and picture are written in short: the code below makes an id of the one and adds ".svg"
 * to the other. Two rows can't have the same title, since their contents would then share an id.
 */
type Row = [title: string, caption: string, author: string, channel: string, picture: string, tag: string]

/** What the displays in the house show, and people read in their app too. The newest first. */
const rows: Row[] = [
  [
    'Today in the canteen',
    'Noodle broth, and cherry cake while there is some.',
    'Aylin Demir',
    'Lunch',
    'canteen',
    'Canteen',
  ],
  ['Summer on the roof', 'Friday from five.', 'Hannah Vogt', 'Welcome', 'harbour', 'House'],
  ['The old mill opens its doors', 'A first look inside.', 'Maya Okafor', 'Welcome', 'desks', 'Mill Yard'],
  ['Meet at the meadow', 'Bring a ball, or somebody who has one.', 'Rhys Morgan', 'Welcome', 'football', 'Sport'],
  [
    'Line 4 stops at the gate',
    'Every ten minutes, until eight.',
    'Joost van der Meulen',
    'Getting here',
    'tram',
    'House',
  ],
  ['Where the bicycles sleep', 'Forty hooks, a pump and a key.', 'Hannah Vogt', 'Getting here', 'bicycle', 'House'],
  ['Coffee at three', 'Doris has been descaled.', 'Anneli Tamm', 'Lunch', 'coffee', 'Canteen'],
  ['Blue bowls, back again', 'Stacked by hand in Old Town.', 'Léa Fontaine', 'Showroom', 'workbench', 'Ceramics'],
  ['Plants need you', 'Who waters what in May.', 'Ingrid Solberg', 'Welcome', 'plants', 'House'],
  ['Market day at the harbour', 'Fish, cheese and a brass band.', 'Gift Banda', 'Lunch', 'market', 'Canteen'],
  ['Helmets in the workshop', 'On before the door, off after it.', 'Olga Marchenko', 'First aid', 'helmet', 'Safety'],
  ['First aid on each floor', 'The boxes hang beside the lift.', 'Hannah Vogt', 'First aid', 'first-aid', 'Safety'],
  ['Round the quay by six', 'Slow enough to talk.', 'Thandi Dlamini', 'Welcome', 'track', 'Sport'],
  ['Umbrellas to borrow', 'Red ones, at both receptions.', 'Nadia Rahman', 'Getting here', 'umbrellas', 'House'],
  ['Music on Thursday', 'Strings, and one kettle drum.', 'Inês Carvalho', 'Welcome', 'music', 'House'],
  ['A wall to climb', 'Mats are down. Shoes are in the box.', 'Thandi Dlamini', 'Welcome', 'climbing', 'Sport'],
  ['Books that wait for you', 'Take one, leave one.', 'Clara Nyström', 'Welcome', 'books', 'House'],
  ['New lamps in the lounge', 'Warmer, and without the hum.', 'Joost van der Meulen', 'Welcome', 'lounge', 'House'],
  ['By the lake in August', 'The house goes swimming.', 'Hannah Vogt', 'Welcome', 'lake', 'House'],
  ['Into the woods', 'Where our oak comes from.', 'Kofi Mensah', 'Showroom', 'woods', 'Workshop'],
]

/** They belong to their posts, like everything that people send with one. */
export const displayContents: Content[] = rows.map(([name, , , , picture], index) => ({
  id: idOf(`display ${name}`),
  name,
  type: RAZEnums.ContentType.Image,
  libraryId: 'posts',
  tags: [],
  fileName: `${picture}.svg`,
  picture: `${picture}.svg`,
  ...madeDaysAgo(index + 1),
}))

export const displayRows: PostRow[] = rows.map(([title, caption, author, channel, , tag], index) => {
  // The first post is five hours old, and each one after it 25 hours older, which keeps the order
  // of the list: the third came out 300 + 2 * 1500 = 3300 minutes ago, or 55 hours.
  const publishedAt = fromNow({ minutes: -300 - index * 1500 })
  // One value for all three moments, so that no post seems to have been changed after it came out.
  const times = { publishedAt, createdAt: publishedAt, updatedAt: publishedAt }
  const contentId = idOf(`display ${title}`)
  // The author stays a full name, while the channel becomes an id.
  return ['Content', title, caption, author, idOf(`channel ${channel}`), { contentId, tags: [tag], ...times }]
})
