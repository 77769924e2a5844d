import type { ReactionSummary } from '~/data/posts/post'
import { t } from '~/platform/texts/texts'

/** What people can feel about a post or a comment. */
export interface ReactionOption {
  /** As servers know it, such as "like". */
  reaction: string
  title: string
}

/** In the order in which they are offered. */
export const availableReactions = (): ReactionOption[] => [
  { reaction: 'like', title: t('COMMON.SOCIAL.LIKE', 'Like') },
  { reaction: 'love', title: t('COMMON.SOCIAL.LOVE', 'Love') },
  { reaction: 'laugh', title: t('COMMON.SOCIAL.LAUGH', 'Laugh') },
  { reaction: 'celebrate', title: t('COMMON.SOCIAL.CELEBRATE', 'Celebrate') },
  { reaction: 'surprise', title: t('COMMON.SOCIAL.SURPRISE', 'Surprise') },
  { reaction: 'sad', title: t('COMMON.SOCIAL.SAD', 'Sad') },
]

/** One that we don't offer may stand in older records. Its name says something too. */
export const findReaction = (reaction: string): ReactionOption =>
  availableReactions().find((option) => option.reaction === reaction) ?? { reaction, title: reaction }

export const countReactions = (counters: ReactionSummary['counters']): number =>
  counters.reduce((sum, { count }) => sum + count, 0)
