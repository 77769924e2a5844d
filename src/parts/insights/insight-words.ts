import type { ReaderEvent } from '~/data/insights/insight-query'
import { findReaction } from '~/parts/reactions/reaction-options'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { t } from '~/platform/texts/texts'

const { CommentAdded, CommentReactionAdded, PostImpression, PostView, ReactionAdded } = AnalyticsEnum.ContentFeedEvent

/** What somebody did: "Reaction (Like)". */
export function describeReaderEvent({ name, metadata = {} }: ReaderEvent): string {
  const { reactionType = '', readLevel } = metadata
  switch (name) {
    case CommentAdded:
      return t('EMPLOYEEAPP.ANALYTICS.LABELS.COMMENT', 'Comment')
    case CommentReactionAdded:
      return withDetail(t('COMMON.SOCIAL.COMMENT_REACTION', 'Reaction to a comment'), findReaction(reactionType).title)
    case ReactionAdded:
      return withDetail(t('COMMON.SOCIAL.REACTION', 'Reaction'), findReaction(reactionType).title)
    case PostView:
      return withDetail(t('EMPLOYEEAPP.ANALYTICS.LABELS.VIEW', 'View'), describeReadLevel(readLevel))
    case PostImpression:
      return t('EMPLOYEEAPP.ANALYTICS.LABELS.IMPRESSION', 'Shown')
    default:
      return '-'
  }
}

const withDetail = (text: string, detail: string) => (detail ? `${text} (${detail})` : text)

/** How far somebody read. Older events don't tell. */
export function describeReadLevel(readLevel: string | undefined): string {
  if (readLevel === 'Read') return t('EMPLOYEEAPP.ANALYTICS.LABELS.READ_LEVEL_READ', 'Read')
  if (readLevel === 'Skimmed') return t('EMPLOYEEAPP.ANALYTICS.LABELS.READ_LEVEL_SKIMMED', 'Skimmed')
  return t('EMPLOYEEAPP.ANALYTICS.LABELS.READ_LEVEL_UNREAD', 'Only glanced at')
}

export function describePlayLevel(playLevel: string | undefined): string {
  if (playLevel === 'Completed') {
    return t('EMPLOYEEAPP.ANALYTICS.LABELS.NARRATION_PLAY_LEVEL_COMPLETED', 'To the end')
  }
  if (playLevel === 'Partial') {
    return t('EMPLOYEEAPP.ANALYTICS.LABELS.NARRATION_PLAY_LEVEL_PARTIALLY_PLAYED', 'In part')
  }
  return t('EMPLOYEEAPP.ANALYTICS.LABELS.NARRATION_PLAY_LEVEL_STARTED', 'Only begun')
}

export function describeResponse(response: string | undefined): string {
  if (response === 'Accepted') return t('COMMON.ACTIONS.ACCEPTED', 'Accepted')
  return response === 'Declined' ? t('COMMON.ACTIONS.DECLINED', 'Declined') : '-'
}

/** "Video Partial (12s)" */
export function describeMedia({
  mediaContentType = '',
  viewLevel,
  viewDuration,
}: ReaderEvent['metadata'] & {}): string {
  if (mediaContentType !== 'Video') return mediaContentType
  return [mediaContentType, viewLevel, viewDuration ? `(${viewDuration}s)` : ''].filter(Boolean).join(' ')
}

/** What led somebody to a post, as the link says it. */
export function describeReferrer(referrer: string | undefined): string {
  if (!referrer) return t('EMPLOYEEAPP.ANALYTICS.REFERRERS.APP', 'The app itself')
  if (referrer === 'email') return t('EMPLOYEEAPP.ANALYTICS.REFERRERS.EMAIL', 'Email')
  if (referrer === 'search') return t('EMPLOYEEAPP.ANALYTICS.REFERRERS.SEARCH', 'Search')
  return referrer
}

export function getFeedTypeLabel(feedType: string | undefined): string {
  if (feedType === 'Community') return t('COMMON.RESOURCES.COMMUNITY', 'Community')
  return feedType === 'Topic' ? t('COMMON.RESOURCES.TOPIC', 'Topic') : t('COMMON.RESOURCES.CHANNEL', 'Channel')
}
