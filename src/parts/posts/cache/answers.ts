/*
 * Reads the answers and the best answer of a question, and changes votes and the best answer. A
 * vote shows in the held comment before its request is sent, and is put back on failure. A new
 * best answer shows only once the server has taken it, because the lists must then be read again.
 * Both kinds of change tell people of a failure and still reject, so the mutation ends as an
 * error.
 */
import { useInfiniteQuery, useQuery } from '@tanstack/react-query'
import type { AnswerOrder, PostAnswer } from '~/data/posts/poll'
import { pollService } from '~/data/posts/poll-service'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { sendPatiently } from '~/platform/requests/repeated-requests'
import { t } from '~/platform/texts/texts'
import { useAction, type ActionOptions, orSay } from './actions'
import { eachOnce } from './comments'
import { changeComment, findComment } from './held-comments'
import { refreshPost } from './listed-posts'

/** What people answer to a question: `data.items`. Each order is a list of its own. */
export const useAnswers = ({ post: { id }, sortBy }: { post: { id: string }; sortBy: AnswerOrder }) =>
  useInfiniteQuery({
    queryKey: ['answers', id, sortBy],
    // The first page param is empty, so neither start nor cursor is sent. Later ones count the
    // answers as they were read, before repeated ones are dropped: after two pages of 20, start is
    // 40.
    queryFn: ({ pageParam, signal }) => cancelledBy(signal, pollService.getAnswers(id, { sort: sortBy, ...pageParam })),
    initialPageParam: {} as { start?: number; cursor?: string },
    // A server that names no next page wants to be asked with "true".
    getNextPageParam: ({ nextPage: cursor = 'true', isEndOfPage }, pages) =>
      isEndOfPage ? undefined : { start: pages.flatMap(({ items }) => items).length, cursor },
    // Answers can move between two readings and come twice. Only the joined list is cleared of
    // them, while the pages stay whole for counting.
    select: (data) => ({ ...data, items: eachOnce(data.pages.flatMap(({ items }) => items)) }),
  })

/** Null while a question has none. */
export const useBestAnswer = (questionId: string, enabled = true) =>
  useQuery({
    queryKey: ['bestAnswerData', questionId],
    queryFn: ({ signal }) => cancelledBy(signal, pollService.getBestAnswer(questionId)),
    enabled,
  })

interface AnswerReference {
  questionId: string
  commentId: string
}

export const useVoteAnswer = (given?: ActionOptions<AnswerReference>) =>
  useAction((answer: AnswerReference) => vote(answer, true), given)

export const useUnvoteAnswer = (given?: ActionOptions<AnswerReference>) =>
  useAction((answer: AnswerReference) => vote(answer, false), given)

/**
 * Asks whether the field is there and not for its value, so an answer with 0 votes passes too.
 */
const isAnswer = (comment: object | undefined): comment is PostAnswer => comment !== undefined && 'votes' in comment

async function vote({ questionId, commentId }: AnswerReference, currentUserVoted: boolean): Promise<void> {
  const answer = findComment(commentId)
  // Taking the old vote off keeps a repeated vote from counting twice. From 5 votes, a first vote
  // gives 5 + 1 - 0 = 6, a vote by somebody who has voted 5 + 1 - 1 = 5, and taking one back 5 + 0
  // - 1 = 4.
  const votes = isAnswer(answer) ? answer.votes + Number(currentUserVoted) - Number(answer.currentUserVoted) : 0
  const putBack = changeComment(commentId, { currentUserVoted, votes })
  // Taken off the service and called bare, so neither method may rely on `this`.
  const send = currentUserVoted ? pollService.voteAnswer : pollService.unvoteAnswer
  try {
    await orSay(
      sendPatiently(() => send(questionId, commentId)),
      t('COMMON.SOCIAL.VOTE_ERROR', 'Your vote didn’t go through. Please try again.'),
    )
  } catch (failure) {
    putBack()
    throw failure
  }
}

export const useMarkBestAnswer = (given?: ActionOptions<AnswerReference>) =>
  useAction(
    ({ questionId, commentId }: AnswerReference) =>
      setBestAnswer(questionId, () => pollService.markBestAnswer(questionId, commentId)),
    given,
  )

export const useUnmarkBestAnswer = (given?: ActionOptions<{ questionId: string }>) =>
  useAction(
    ({ questionId }: { questionId: string }) =>
      setBestAnswer(questionId, () => pollService.unmarkBestAnswer(questionId)),
    given,
  )

/** Answers move when one becomes the best, so their lists are read again. */
async function setBestAnswer(questionId: string, send: () => Promise<void>): Promise<void> {
  // A failure leaves here by rejecting, so nothing below is read again for a change that didn't
  // happen.
  await orSay(
    sendPatiently(send),
    t('COMMON.SOCIAL.BEST_ANSWER_ERROR', 'The best answer is as it was. Please try again.'),
  )
  // Not awaited: the mutation waits for the two readings below, but not for the post.
  void refreshPost(questionId)
  // The key leaves out the order, and so matches the lists of the question in whatever order they
  // were read.
  await Promise.all([
    ovQueryClient.invalidateQueries({ queryKey: ['answers', questionId] }),
    ovQueryClient.invalidateQueries({ queryKey: ['bestAnswerData', questionId] }),
  ])
}
