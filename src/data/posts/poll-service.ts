import { address, withQuery, type Address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper } from '~/platform/requests/criteria'
import { mapItems } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { timeZoneOfDevice, writeWallClock } from '~/platform/time/schedules'
import { mapComment } from './comment-client'
import type { AnswerCriteria, AnswerPage, BestAnswer, Poll, PostAnswer } from './poll'

/** Posts that ask people something: to choose, or to answer. `contentFeedService` has them as they are read. */
export const pollService = {
  getPoll: (id: string): Task<Poll> =>
    sendHttpRequest<Partial<Poll>>({ url: address`${base()}/polls/${id}` }).map((sent) => mapPoll(id, sent)),

  /** Takes all that the person chooses now, not only what is new. */
  votePoll: (id: string, optionIds: string[]): Task<void> =>
    change('POST', address`${base()}/polls/${id}/vote`, { optionIds }),

  /** Nobody can vote from now on. */
  closePoll: (id: string): Task<void> =>
    change('PATCH', address`${base()}/polls/${id}`, {
      pollLength: { endDate: writeWallClock(new Date()), timeZone: timeZoneOfDevice() },
    }),

  /** @deprecated Use `removePost` of `anyPostClient`, as for posts of all types. */
  deletePoll: (id: string): Task<void> => change('DELETE', address`${base()}/polls/${id}`),

  /** Goes on behind the `start` answers that are there already. */
  getAnswers: (questionId: string, { sort, start = 0, cursor }: AnswerCriteria): Task<AnswerPage> => {
    const list = address`${base()}/questions/${questionId}/answers?limit=20&sort=${sort}&start=${start}`
    const url = withQuery(list, criteriaHelper.createQueryParamsURL(cursor ? { cursor } : {}))
    return sendHttpRequest<Partial<AnswerPage> | undefined>({ url }).map((sent) => {
      const { items, nextPage, isEndOfPage = !nextPage } = sent || {}
      return { items: mapItems(items, mapAnswer), ...(nextPage && { nextPage }), isEndOfPage }
    })
  },

  /** Null while nobody has chosen one. */
  getBestAnswer: (questionId: string): Task<BestAnswer | null> =>
    sendHttpRequest<BestAnswer | undefined>({ url: address`${base()}/questions/${questionId}/bestAnswer` }).map(
      (answer) => (answer?.commentId ? answer : null),
    ),

  markBestAnswer: (questionId: string, commentId: string): Task<void> =>
    change('PUT', address`${base()}/questions/${questionId}/bestAnswer/${commentId}`),
  unmarkBestAnswer: (questionId: string): Task<void> =>
    change('DELETE', address`${base()}/questions/${questionId}/bestAnswer`),

  voteAnswer: (questionId: string, commentId: string): Task<void> =>
    change('PUT', address`${base()}/questions/${questionId}/vote/${commentId}`),
  unvoteAnswer: (questionId: string, commentId: string): Task<void> =>
    change('DELETE', address`${base()}/questions/${questionId}/vote/${commentId}`),
}

const base = configurationService.getPollUrl

const change = (method: 'POST' | 'PUT' | 'PATCH' | 'DELETE', url: Address, data?: object): Task<void> =>
  sendHttpRequest({ url, method, ...(data && { data }) }).map(() => {})

const mapPoll = (id: string, { title = '', options, ...sent }: Partial<Poll>): Poll => ({
  id,
  title,
  options: options ?? [],
  totalVotes: sent.totalVotes ?? 0,
  isMultiOption: sent.isMultiOption ?? false,
  isClosed: sent.isClosed ?? false,
  ...(sent.pollLength && { pollLength: sent.pollLength }),
})

const mapAnswer = ({ bestAnswer, votes, currentUserVoted, ...comment }: PostAnswer): PostAnswer => ({
  ...mapComment(comment),
  bestAnswer: bestAnswer ?? false,
  votes: votes ?? 0,
  currentUserVoted: currentUserVoted ?? false,
})
