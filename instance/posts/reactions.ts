import type { ReactionSummary } from '~/data/posts/post'
import type { Call } from '../core/service'
import { newRecord } from '../core/table'

/** How many people reacted to a post or a comment, and how. */
export function summariseReactions(contentId: string, { data, me }: Call): ReactionSummary {
  const all = data.reactions.all().filter((reaction) => reaction.contentId === contentId)
  return {
    currentUserReaction: all.find(({ personId }) => personId === me.id)?.reactionType ?? '',
    counters: countEach(all.map(({ reactionType }) => reactionType)).map(([reactionType, count]) => ({
      reactionType,
      count,
    })),
  }
}

/** How often each word is there. */
export const countEach = (words: string[]): [word: string, count: number][] =>
  [...new Set(words)].map((word) => [word, words.filter((other) => other === word).length])

/** Everybody has one reaction at most. */
export function react(contentId: string, { data, me }: Call, reactionType: string | undefined): void {
  data.reactions
    .all()
    .filter((one) => one.contentId === contentId && one.personId === me.id)
    .forEach(({ id }) => data.reactions.remove(id))
  if (reactionType) data.reactions.add({ ...newRecord(), contentId, personId: me.id, reactionType })
}
