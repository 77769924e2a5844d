/*
 * Adds a long run of generated posts by one existing author to one public topic.
 */
import type { Data } from '../core/data'
import { fromNow } from '../core/times'
import { post } from './post'

/** For trying how a search copes: 3,000 posts with the word "shard". */
export function addManyPosts(data: Data): void {
  const [author] = data.people.all()
  const feed = data.feeds.all().find(({ subType, privacyType }) => subType === 'Topic' && privacyType === 'Public')
  if (!author || !feed) return
  // The numbers go on from the count of posts already there: after 50 posts, they run from 50 to
  // 3049.
  const before = data.posts.all().length
  for (let number = before; number < before + 3000; number++) {
    const title = number % 3 === 0 ? `Shard ${number}` : ''
    const caption = `Found below the old kiln: shard number ${number}, with a little blue on it.`
    const publishedAt = fromNow({ days: -100, minutes: -number })
    const details = { authorIds: [author.id], feedIds: [feed.id], publishedAt }
    // post() gets a title with a number in it; only then does the outer title, empty for two in
    // three, replace it.
    data.posts.add({ ...post({ title: `shard ${number}`, caption, ...details }), title })
  }
}
