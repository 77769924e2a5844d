import { useInfiniteQuery, useQuery } from '@tanstack/react-query'
import { useEffect } from 'react'
import type { ReactionSummary } from '~/data/posts/post'
import { reactionsService } from '~/data/reactions/reactions-service'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import type { Address } from '~/platform/requests/address'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { createWishes } from '~/platform/wishes'
import { useAction, type ActionOptions } from './actions'
import { settleChange, showChange } from './change-post'
import { changeComment, findComment } from './held-comments'
import { findPost } from './held-posts'
import { refreshPost, tellOfChange } from './listed-posts'

const nobodyYet: ReactionSummary = { currentUserReaction: '', counters: [] }

/** Who reacted to a post or a comment: `data.items`. An empty type is all of them, and nothing is asked before it opens. */
export const useReactions = ({ contentId, reactionType, isOpen }: ReactionList) =>
  useInfiniteQuery({
    queryKey: ['reactions', contentId, reactionType || 'All'],
    queryFn: ({ pageParam: cursor, signal }) =>
      cancelledBy(signal, reactionsService.getReactions(contentId, reactionType, cursor)),
    initialPageParam: undefined as string | undefined,
    getNextPageParam: ({ nextPageCursor }) => nextPageCursor,
    select: (data) => ({ ...data, items: data.pages.flatMap(({ items }) => items) }),
    enabled: reactionType !== undefined && isOpen,
  })

interface ReactionList {
  contentId: string
  reactionType: string | undefined
  isOpen: boolean
}

/**
 * How people feel about a post or a comment, as the record says that it was handed, and with what the person has done since.
 */
export function useReactionsSummary({ contentId, reactionsSummary }: Summarised): ReactionSummary {
  const queryKey = ['reactionsSummary', contentId]
  const given = { ...nobodyYet, ...reactionsSummary }
  const { data } = useQuery({ queryKey, queryFn: () => given, initialData: given, enabled: false })
  const text = JSON.stringify(given)
  useEffect(() => {
    ovQueryClient.setQueryData(['reactionsSummary', contentId], JSON.parse(text))
  }, [contentId, text])
  return data
}

interface Summarised {
  contentId: string
  reactionsSummary: Partial<ReactionSummary> | undefined
}

/** The counters after somebody has changed their mind. An empty reaction is none. */
function withReaction(summary: ReactionSummary | undefined, reaction: string): ReactionSummary {
  const { currentUserReaction, counters } = { ...nobodyYet, ...summary }
  const isNew = reaction !== '' && !counters.some(({ reactionType }) => reactionType === reaction)
  const all = isNew ? [...counters, { reactionType: reaction, count: 0 }] : counters
  const changed = all.map(({ reactionType, count }) => ({
    reactionType,
    count: count + Number(reactionType === reaction) - Number(reactionType === currentUserReaction),
  }))
  return { currentUserReaction: reaction, counters: changed.filter(({ count }) => count > 0) }
}

const summaryOf = (contentId: string): ReactionSummary | undefined =>
  ovQueryClient.getQueryData<ReactionSummary>(['reactionsSummary', contentId]) ??
  findPost(contentId)?.reactionSummary ??
  findComment(contentId)?.reactionSummary

/** The record gets it too: a card that is drawn again begins with that. */
const reactions = createWishes<string>({
  show(contentId, reaction) {
    const reactionSummary = withReaction(summaryOf(contentId), reaction)
    ovQueryClient.setQueryData(['reactionsSummary', contentId], reactionSummary)
    showChange(contentId, 'reaction', (post) => ({ reactionSummary: withReaction(post.reactionSummary, reaction) }))
    changeComment(contentId, { reactionSummary })
  },
  settled(contentId, isKept) {
    settleChange(contentId, 'reaction', isKept)
    if (!isKept) {
      if (findPost(contentId)) void refreshPost(contentId)
      const text = t('COMMON.SOCIAL.REACTION_ERROR', 'Your reaction didn’t go through. Please try again.')
      return void notificationHelper.showError(text)
    }
    void ovQueryClient.invalidateQueries({ queryKey: ['reactions', contentId] })
    if (findPost(contentId)) tellOfChange(contentId)
  },
})

interface ReactionTarget {
  /** From `getPostReactionsEndpoint` or `getCommentReactionsEndpoint`. */
  reactionsEndPoint: Address
  /** The id of the post or the comment. */
  contentId: string
}

const react = ({ reactionsEndPoint, contentId }: ReactionTarget, wanted: string) =>
  reactions.wish(contentId, {
    had: summaryOf(contentId)?.currentUserReaction ?? '',
    wanted,
    send: (reaction) =>
      reaction
        ? reactionsService.updateReaction(reactionsEndPoint, reaction)
        : reactionsService.removeReaction(reactionsEndPoint),
  })

/** Sets the person's reaction in the place of an earlier one. People can tap as fast as they like: the last tap counts. */
export const useUpdateReaction = (given?: ActionOptions<ReactionTarget & { reaction: string }>) =>
  useAction(({ reaction, ...target }: ReactionTarget & { reaction: string }) => react(target, reaction), given)

export const useRemoveReaction = (given?: ActionOptions<ReactionTarget>) =>
  useAction((target: ReactionTarget) => react(target, ''), given)
