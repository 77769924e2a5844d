import { useQuery } from '@tanstack/react-query'
import type { Poll } from '~/data/posts/poll'
import { pollService } from '~/data/posts/poll-service'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { sendPatiently } from '~/platform/requests/repeated-requests'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { createWishes } from '~/platform/wishes'
import { orSay, useAction, type ActionOptions } from './actions'
import { refreshPost, tellOfChange } from './listed-posts'

const keyOf = (pollId: string) => ['pollData', pollId]

export const usePollData = (pollId: string) =>
  useQuery({
    queryKey: keyOf(pollId),
    queryFn: ({ signal }) => cancelledBy(signal, pollService.getPoll(pollId)),
    enabled: pollId !== '',
  })

/** The poll after somebody has chosen these, and nothing else. */
function withVotes(poll: Poll, optionIds: string[]): Poll {
  const hadVoted = poll.options.some(({ currentUserVotedOption }) => currentUserVotedOption)
  const options = poll.options.map((option) => {
    const currentUserVotedOption = optionIds.includes(option.id)
    const votes = option.votes + Number(currentUserVotedOption) - Number(option.currentUserVotedOption)
    return { ...option, votes, currentUserVotedOption }
  })
  return { ...poll, options, totalVotes: poll.totalVotes + Number(optionIds.length > 0) - Number(hadVoted) }
}

const votes = createWishes<string[]>({
  show(pollId, optionIds) {
    void ovQueryClient.cancelQueries({ queryKey: keyOf(pollId) })
    ovQueryClient.setQueryData<Poll>(keyOf(pollId), (poll) => poll && withVotes(poll, optionIds))
  },
  settled(pollId, isKept) {
    if (!isKept)
      notificationHelper.showError(t('EMPLOYEEAPP.POLLS.VOTE_ERROR', 'Your vote didn’t go through. Please try again.'))
    void ovQueryClient.invalidateQueries({ queryKey: keyOf(pollId) })
  },
})

/** Takes all that the person chooses now. The shares change at once. */
export const useVotePoll = (given?: ActionOptions<{ pollId: string; optionIds: string[] }>) =>
  useAction(({ pollId, optionIds }: { pollId: string; optionIds: string[] }) => {
    const options = ovQueryClient.getQueryData<Poll>(keyOf(pollId))?.options ?? []
    return votes.wish(pollId, {
      had: options.filter(({ currentUserVotedOption }) => currentUserVotedOption).map(({ id }) => id),
      wanted: optionIds,
      send: (ids) => pollService.votePoll(pollId, ids),
    })
  }, given)

export const useClosePollMutation = (given?: ActionOptions<string>) =>
  useAction(async (pollId: string) => {
    await orSay(
      sendPatiently(() => pollService.closePoll(pollId)),
      t('EMPLOYEEAPP.POLLS.CLOSE_ERROR', 'The poll is still open. Please try again.'),
    )
    void refreshPost(pollId)
    tellOfChange(pollId)
    await ovQueryClient.invalidateQueries({ queryKey: keyOf(pollId) })
  }, given)
