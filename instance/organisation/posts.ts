/*
 * Holds the posts, with times that move along with today. In `Post`, the fields of `Stored` take
 * precedence over those of the same name in `FeedPost`.
 */
import type { FeedPost } from '~/data/posts/post'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { aylin, hannah } from './people'
import { madeDaysAgo, onDay } from './times'

/** What people read in their app. */
export type Post = Stored & Omit<FeedPost, keyof Stored>

/**
 * The all-day event begins and ends at midnight UTC of one date, three days ahead. The date is the
 * first ten characters of that day's noon, which is far enough from midnight that a shift of a few
 * hours wouldn't change it.
 */
export const posts: Post[] = [
  {
    id: idOf('post Noodle week'),
    postType: 'Text',
    title: 'Noodle week starts Monday',
    caption: 'And the broth is Aylin’s.',
    article: '<p>Five days, five broths. The vegan one is on Wednesday.</p>',
    authors: [{ userId: aylin.id, displayName: aylin.displayName }],
    tags: ['Canteen'],
    picture: 'lunch.svg',
    ...madeDaysAgo(1),
  },
  {
    id: idOf('post Summer on the roof'),
    postType: 'Event',
    title: 'Summer starts on the roof',
    caption: 'Friday from five, Harbour House.',
    authors: [{ userId: hannah.id, displayName: hannah.displayName }],
    tags: ['House'],
    postSettings: {
      isAllDay: true,
      startAt: `${onDay(3, '12:00').slice(0, 10)}T00:00:00Z`,
      endAt: `${onDay(3, '12:00').slice(0, 10)}T00:00:00Z`,
      isRsvpEnabled: true,
      locations: [{ name: 'Roof &amp; terrace' }],
    },
    picture: 'terrace.svg',
    ...madeDaysAgo(4),
  },
]
