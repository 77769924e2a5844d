import { QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook } from '@testing-library/react'
import type { ReactNode } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { asStored } from '~instance/core/rich-text'
import { post } from '~instance/posts/post'
import type { Comment } from '~instance/posts/post-responses'
import { unsentComments } from '~/data/posts/unsent-comments'
import { ovQueryClient } from '~/parts/screens/query-client'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { useAnswers, useBestAnswer, useMarkBestAnswer, useVoteAnswer } from './answers'
import { useComments, useCreateComment, useDeleteComment, useResendComment, useUpdateComment } from './comments'
import { useVotePoll, usePollData } from './polls'

const news = post({ title: 'We are moving', authorIds: [maya.id] })
const question = post({ title: 'Who has the ladder?', postType: 'Question', authorIds: [jonas.id] })
const poll = post({ title: 'Which mug?', postType: 'Poll', caption: 'Round\nTall', authorIds: [maya.id] })

const remark = (postId: string, index: number, by: string): Comment => {
  const moment = new Date(Date.UTC(2026, 0, 1, 0, -index)).toISOString()
  return {
    id: `${postId}-${index}`,
    postId,
    personId: by,
    body: asStored(`Remark ${index}`),
    createdAt: moment,
    updatedAt: moment,
  }
}
const remarksBelow = ({ id }: { id: string }, count: number) =>
  Array.from({ length: count }, (_, index) => remark(id, index, index % 2 ? maya.id : jonas.id))

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  const comments = [...remarksBelow(news, 45), ...remarksBelow(question, 25)]
  instance = await startInstance({ posts: [news, question, poll], comments, people: [maya], as: jonas })
})
afterEach(() => {
  ovQueryClient.clear()
  unsentComments.of(news.id).forEach(({ commentId }) => unsentComments.discard(commentId))
  vi.restoreAllMocks()
})

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={ovQueryClient}>{children}</QueryClientProvider>
)
const draw = <Result,>(hook: () => Result) => renderHook(hook, { wrapper }).result
const answerIsLost = 'is done, but its answer is lost'
const theirs = () => instance.data.comments.all().filter(({ postId }) => postId === news.id)

test('writing, changing and removing one comment keeps the 45 others and their order', async () => {
  const list = draw(() => useComments(news))
  const bodies = () => list.current.data?.items.map(({ body }) => body) ?? []
  for (const shown of [20, 40]) {
    await expect.poll(bodies).toHaveLength(shown)
    await act(() => list.current.fetchNextPage())
  }
  await expect.poll(bodies).toHaveLength(45)
  const before = bodies()

  const actions = draw(() => ({ write: useCreateComment(), edit: useUpdateComment(), remove: useDeleteComment() }))
  const { commentId } = await act(() => actions.current.write.mutateAsync({ post: news, body: asStored('Me too') }))
  await expect.poll(bodies).toEqual([asStored('Me too'), ...before])
  expect(unsentComments.of(news.id)).toEqual([])

  await act(() => actions.current.edit.mutateAsync({ post: news, commentId, body: asStored('Me three') }))
  await expect.poll(bodies).toEqual([asStored('Me three'), ...before])
  await act(() => actions.current.remove.mutateAsync({ post: news, comment: { commentId } }))
  await expect.poll(bodies).toEqual(before)
  expect(theirs()).toHaveLength(45)
})

test('a comment whose answer got lost stands there once', async () => {
  const write = draw(() => useCreateComment())
  instance.network.troubles.push({ request: 'POST /api/v3/contentfeed', effect: answerIsLost })
  await act(() => write.current.mutateAsync({ post: news, body: asStored('Remark 0') }))
  expect(theirs()).toHaveLength(46)
})

test('what nobody heard of waits on the device as not sent, and isn’t sent again when it had arrived', async () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  const list = draw(() => useComments(news))
  await expect.poll(() => list.current.data?.items.length).toBe(20)
  const actions = draw(() => ({ write: useCreateComment(), again: useResendComment() }))
  unsentComments.keepDraft(news.id, asStored('From the lift'))
  instance.network.troubles.push({ request: '/api/v3/contentfeed', effect: answerIsLost })
  await act(async () => {
    await actions.current.write.mutateAsync({ post: news, body: asStored('From the lift') }).catch(() => {})
  })
  const [unsent] = unsentComments.of(news.id)
  expect(unsent).toMatchObject({ state: 'failed', body: asStored('From the lift') })
  expect(unsentComments.getDraft(news.id)).toBeUndefined()
  expect(JSON.stringify(localStorage)).toContain('From the lift')

  instance.network.troubles.length = 0
  await act(() => actions.current.again.mutateAsync(unsent!))
  expect(theirs().filter(({ body }) => body.includes('lift'))).toHaveLength(1)
  expect(unsentComments.of(news.id)).toEqual([])
})

test('a comment below a post that is gone says why, and keeps its text', async () => {
  const write = draw(() => useCreateComment())
  instance.data.posts.remove(news.id)
  await act(async () => {
    await write.current.mutateAsync({ post: news, body: asStored('Hello?') }).catch(() => {})
  })
  expect(unsentComments.of(news.id)).toMatchObject([
    { body: asStored('Hello?'), failure: 'This post isn’t there anymore.' },
  ])
})

test('answers go on behind the loaded ones, get votes, and one of them is the best', async () => {
  const list = draw(() => useAnswers({ post: question, sortBy: 'topRated' }))
  const best = draw(() => useBestAnswer(question.id))
  await expect.poll(() => list.current.data?.items.length).toBe(20)
  await expect.poll(() => best.current.data).toBeNull()
  await act(() => list.current.fetchNextPage())
  await expect.poll(() => list.current.data?.items.length).toBe(25)
  expect(list.current.hasNextPage).toBe(false)

  const answer = { questionId: question.id, commentId: list.current.data!.items.at(-1)!.commentId }
  const actions = draw(() => ({ vote: useVoteAnswer(), mark: useMarkBestAnswer() }))
  await act(() => actions.current.vote.mutateAsync(answer))
  const shown = () => list.current.data?.items.find(({ commentId }) => commentId === answer.commentId)
  await expect.poll(shown).toMatchObject({ votes: 1, currentUserVoted: true })
  await act(() => actions.current.mark.mutateAsync(answer))
  await expect.poll(() => best.current.data?.commentId).toBe(answer.commentId)
  await expect.poll(shown).toMatchObject({ bestAnswer: true })
})

test('a changed vote moves one vote, and a refused one goes back', async () => {
  const shown = draw(() => usePollData(poll.id))
  const vote = draw(() => useVotePoll())
  await expect.poll(() => shown.current.data?.options.length).toBe(2)
  const [round, tall] = shown.current.data!.options.map(({ id }) => id)
  const votes = () => shown.current.data?.options.map((option) => option.votes)
  await act(() => vote.current.mutateAsync({ pollId: poll.id, optionIds: [round!] }))
  await act(() => vote.current.mutateAsync({ pollId: poll.id, optionIds: [tall!] }))
  await expect.poll(votes).toEqual([0, 1])
  expect(shown.current.data?.totalVotes).toBe(1)

  instance.data.posts.change(poll.id, { poll: { closedAt: new Date().toISOString() } })
  await act(async () => {
    await vote.current.mutateAsync({ pollId: poll.id, optionIds: [round!] }).catch(() => {})
  })
  await expect.poll(votes).toEqual([0, 1])
  await expect.poll(() => shown.current.data?.isClosed).toBe(true)
})
