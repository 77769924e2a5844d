import { expect, test } from 'vitest'
import { postMapper } from '~/data/posts/post-mapper'
import { fromNow } from '~instance/core/times'
import { ageOfPost, titleOfPost } from './post-words'

test.each([
  ['now', { publishedAt: new Date(Date.now() + 5000).toISOString() }],
  ['2h', { publishedAt: fromNow({ minutes: -120 }), createdAt: fromNow({ days: -3 }) }],
  [/^Tomorrow at \d/, { publishedAt: fromNow({ days: 1 }) }],
])('the time of a post reads %s', (words, times) => expect(ageOfPost(times)).toMatch(words))

const authors = [{ userId: 'A', displayName: 'Hannah Vogt' }]

test.each([
  ['Lift', { title: 'Lift', caption: 'It rests today' }],
  ['It rests today', { caption: 'It rests today' }],
  ['Post by Hannah Vogt', {}],
  // Its card has them below the title.
  ['Post by Hannah Vogt', { postType: 'Story', caption: 'It rests today' }],
] as const)('what stands for a post is “%s”', (words, more) => {
  const post = postMapper.mapPost({ id: 'P', postType: 'Text', authors, ...more })
  expect(titleOfPost(post)).toBe(words)
})
