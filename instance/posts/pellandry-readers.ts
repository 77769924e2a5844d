import { idOf } from '../core/ids'
import { fromNow } from '../core/times'
import { craftTopic, emptyTopic } from '../feeds/pellandry'
import { jonas, maya, people } from '../people/pellandry'
import { post, type Post } from './post'
import type { Reaction } from './post-responses'

/** For whoever looks at figures: one that everybody has read, and one that is for nobody. */
export const readPosts: Post[] = [
  post({
    postType: 'Page',
    title: 'The crane that built the mill',
    caption: 'It stood in the yard for a century, and then we asked who had built it.',
    article:
      '<p>Two brothers from the harbour did, in one winter, out of a ship that nobody wanted.</p>' +
      '<p>The <a href="https://pellandry.example/crane">drawings</a> hang beside the stairs.</p>',
    authorIds: [jonas.id],
    feedIds: [craftTopic],
    publishedAt: fromNow({ days: -50 }),
    impressionCount: 8000,
  }),
  post({
    title: 'Is anybody there?',
    caption: 'Nobody should find this, and yet some do.',
    authorIds: [maya.id],
    feedIds: [emptyTopic],
    publishedAt: fromNow({ days: -9 }),
    impressionCount: 6,
  }),
]

/** To the first of them, over weeks. */
export const readersReactions: Reaction[] = people
  .filter(({ status, accountId }) => status === 'active' && !accountId)
  .map(({ id }, index) => ({
    id: idOf(`reaction to the crane ${index}`),
    contentId: readPosts[0]?.id ?? '',
    personId: id,
    reactionType: ['like', 'love', 'surprise'][index % 3] ?? 'like',
    createdAt: fromNow({ days: -48 + ((index * 17) % 47), minutes: -index * 7 }),
    updatedAt: fromNow({ days: -1 }),
  }))
