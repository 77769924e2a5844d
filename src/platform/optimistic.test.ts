/*
 * Drives changeAtOnce with a small observable record and answers that the tests settle themselves,
 * so the record can be checked before, between and after replies. The toasts are shared by all
 * tests and are cleared before each one.
 */
import { observable } from 'mobx'
import { beforeEach, expect, it } from 'vitest'
import { changeAtOnce } from './optimistic'
import { toasts } from './toasts'

beforeEach(() => toasts.clear())

const createPost = () => observable({ title: 'Lunch', tags: ['food'], isBookmarked: false })
const refuse = () => Promise.reject(new Error('403'))

/** An answer that comes when the test says so. */
function answer() {
  let settle = { resolve: () => {}, reject: () => {} }
  // The executor runs at once, so settle already holds the real functions when they are spread
  // into the result.
  const promise = new Promise<void>((resolve, reject) => (settle = { resolve, reject }))
  return { send: () => promise, ...settle }
}

it('shows the change at once and keeps it when the server agrees', async () => {
  const post = createPost()
  const { send, resolve } = answer()
  const kept = changeAtOnce(post, { isBookmarked: true }, send)
  expect(post.isBookmarked).toBe(true)
  resolve()
  expect(await kept).toBe(true)
  expect(post.isBookmarked).toBe(true)
  expect(toasts).toHaveLength(0)
})

it('puts everything back after a failure and says so', async () => {
  const post = createPost()
  const kept = await changeAtOnce(post, { tags: ['drinks'], isBookmarked: true }, refuse, { failure: 'Not saved.' })
  expect(kept).toBe(false)
  expect(post).toEqual(createPost())
  expect(toasts.map(({ type, message }) => [type, message])).toEqual([['error', 'Not saved.']])
})

it('leaves alone what somebody changed meanwhile', async () => {
  const post = createPost()
  const { send, reject } = answer()
  const kept = changeAtOnce(post, { title: 'Dinner', isBookmarked: true }, send)
  // The title no longer equals the "Dinner" that was shown, so the failure resets just the
  // bookmark.
  post.title = 'Breakfast'
  reject()
  await kept
  expect(post).toMatchObject({ title: 'Breakfast', isBookmarked: false })
})

// In order, the first failure hands "Lunch" to the second change as its old value and leaves
// "Breakfast" showing. The other way round, the title goes back to "Dinner", then "Lunch".
it.each([
  ['in order', [0, 1]],
  ['the later one first', [1, 0]],
])('ends with the first value when two changes of one field fail, %s', async (_, order) => {
  const post = createPost()
  const answers = [answer(), answer()]
  const changes = ['Dinner', 'Breakfast'].map((title, index) => changeAtOnce(post, { title }, answers[index]!.send))
  for (const index of order) {
    answers[index]!.reject()
    await changes[index]
  }
  expect(post.title).toBe('Lunch')
})
