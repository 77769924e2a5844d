/*
 * Makes 400 diary entries from three short lists and a running number.
 */
import { idOf } from '../core/ids'
import { fromNow } from '../core/times'
import { kilnDiary } from '../feeds/pellandry'
import { post, type Post } from './post'

/**
 * Eight glazes and seven wares have no common divisor, so a pair returns only after 56 firings.
 */
const glazes = ['Ash', 'Celadon', 'Shino', 'Tenmoku', 'Chun', 'Salt', 'Raku', 'Slip']
const wares = ['bowls', 'teapots', 'tiles', 'mugs', 'plates', 'vases', 'lids']
const notes = [
  'Nothing cracked.',
  'Two cracked, one of them beautifully.',
  'Cooled too fast. Patience next time.',
  'The top shelf ran hotter again.',
  'Somebody had left a spoon inside.',
  'Good colour, also on the foot.',
  'The cone fell at dawn, as it should.',
]

/**
 * Starts again at the end of the list: 400 % 8 is 0, which gives "Ash".
 */
const pick = (list: string[], index: number) => list[index % list.length] ?? ''

/** Years of short entries, older than everything else: a list that people scroll and scroll. The newest first. */
export const diaryPosts: Post[] = Array.from({ length: 400 }, (_, index) => {
  // Counts down: the first entry is firing 400, 90 days old, the last is firing 1, 90 + 399 * 3 =
  // 1287 days old.
  const number = 400 - index
  return post({
    id: idOf(`kiln diary ${number}`),
    title: `Firing ${number}: ${pick(glazes, number)} ${pick(wares, number)}`,
    caption: `${1180 + ((number * 7) % 90)} °C. ${pick(notes, number)}`,
    authorIds: [idOf('person Tomás Ferreira')],
    feedIds: [kilnDiary],
    publishedAt: fromNow({ days: -90 - index * 3 }),
    impressionCount: 3 + (number % 40),
  })
})
