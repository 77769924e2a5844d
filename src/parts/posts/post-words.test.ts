import { expect, test } from 'vitest'
import { fromNow } from '~instance/core/times'
import { ageOfPost } from './post-words'

test.each([
  ['now', { publishedAt: new Date(Date.now() + 5000).toISOString() }],
  ['2h', { publishedAt: fromNow({ minutes: -120 }), createdAt: fromNow({ days: -3 }) }],
  [/^Tomorrow at \d/, { publishedAt: fromNow({ days: 1 }) }],
])('the time of a post reads %s', (words, times) => expect(ageOfPost(times)).toMatch(words))
