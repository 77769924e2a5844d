// @vitest-environment node
import { expect, test } from 'vitest'
import { openData } from '../core/data'
import { fromNow } from '../core/times'
import { post } from '../posts/post'
import { findHappenings } from './find-happenings'

test('an organisation whose posts are all new has written about as much before', () => {
  const posts = Array.from({ length: 20 }, (_, index) =>
    post({ title: `${index}`, publishedAt: fromNow({ minutes: -60 - index * 400 }), impressionCount: 0 }),
  )
  const data = openData({ posts, pastUse: { days: 28 } })
  const counts = [0, 1, 2, 3].map((week) => {
    const [from, to] = [fromNow({ days: -7 * (week + 1) }), fromNow({ days: -7 * week })]
    return findHappenings(['FeedPostAdded'], data).filter(({ timestamp }) => from <= timestamp && timestamp < to).length
  })
  expect(counts[0]).toBe(20)
  expect(Math.min(...counts)).toBeGreaterThan(14)
  expect(Math.max(...counts)).toBe(20)
})
