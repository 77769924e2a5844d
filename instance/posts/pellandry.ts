import type { Organisation } from '../core/data'
import { writtenPosts } from '../articles/pellandry'
import { idOf } from '../core/ids'
import { attendances, bookmarks, comments, narrations, pins, postReports, reactions } from './pellandry-responses'
import { displayRows } from './pellandry-displays'
import { clayPosts } from './pellandry-clay'
import { customPraises, kilnsideRows } from './pellandry-kilnside'
import { articleRows } from './pellandry-articles'
import { diaryPosts } from './pellandry-kiln-diary'
import { answers, answerVotes, eventGuests, pollVotes, questionRows } from './pellandry-questions'
import { managedPosts, moreReports } from './pellandry-managed'
import { readersReactions, readPosts } from './pellandry-readers'
import { libraryRows } from './pellandry-library-files'
import { postRows, type PostRow } from './pellandry-rows'
import { fromNow } from '../core/times'
import { post, type Post } from './post'

const [newest, older] = [postRows.slice(0, 6), postRows.slice(6)]

export const posts: Post[] = [
  ...[...newest, ...questionRows, ...articleRows, ...older, ...libraryRows, ...displayRows, ...kilnsideRows].map(
    toPost,
  ),
  ...clayPosts,
  ...diaryPosts,
  ...managedPosts,
  ...writtenPosts,
  ...readPosts,
]

export const records: Organisation = {
  posts,
  customPraises,
  comments: [...comments, ...answers],
  answerVotes,
  pollVotes,
  reactions: [...reactions, ...readersReactions],
  bookmarks,
  pins,
  attendances: [...attendances, ...eventGuests],
  narrations,
  postReports: [...postReports, ...moreReports],
}

/** One every nine hours, so that there is news each day; the first is the newest. */
function toPost([postType, title, caption, author, feedId, more]: PostRow, index: number): Post {
  const publishedAt = fromNow({ minutes: -40 - index * 540 })
  const authorIds = [idOf(`person ${author}`)]
  const impressionCount = 11 + ((index * 37) % 180)
  return post({ postType, title, caption, authorIds, feedIds: [feedId], publishedAt, impressionCount, ...more })
}
