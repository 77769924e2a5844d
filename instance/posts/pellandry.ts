import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { attendances, bookmarks, comments, narrations, pins, postReports, reactions } from './pellandry-responses'
import { displayRows } from './pellandry-displays'
import { kilnsideRows } from './pellandry-kilnside'
import { postRows, type PostRow } from './pellandry-rows'
import { fromNow } from '../core/times'
import { type Post, postNamed } from './post'

export const posts: Post[] = [...postRows, ...displayRows, ...kilnsideRows].map(toPost)

export const records: Organisation = {
  posts,
  comments,
  reactions,
  bookmarks,
  pins,
  attendances,
  narrations,
  postReports,
}

/** One every nine hours, so that there is news each day; the first is the newest. */
function toPost([postType, title, caption, author, feedId, more]: PostRow, index: number): Post {
  const publishedAt = fromNow({ minutes: -40 - index * 540 })
  return {
    id: postNamed(title),
    postType,
    title,
    caption,
    baseLanguage: 'en',
    variations: [],
    authorIds: [idOf(`person ${author}`)],
    feedIds: [feedId],
    tags: [],
    attachments: [],
    publishedAt,
    status: 'Published',
    impressionCount: 11 + ((index * 37) % 180),
    createdAt: publishedAt,
    updatedAt: publishedAt,
    ...more,
  }
}
