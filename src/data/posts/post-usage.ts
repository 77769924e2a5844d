import { analyticsUIService } from '~/data/analytics/analytics-ui-service'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { getQueryParamValue } from '~/platform/router/query-values'

const { AttachmentOpen, MediaOpen, PostImpression, PostLinkClick, PostView } = AnalyticsEnum.ContentFeedEvent

interface MediaView {
  postId: string
  mediaContentId: string
  /** In seconds. */
  viewDuration: number
  /** How much of a film, from 0 to 1. */
  played?: number | undefined
}

/** What people look at in posts, for those who write them. */
export const postUsage = {
  /** Once a visit, however often lists draw the post again. */
  recordImpression(postId: string): void {
    if (seen.has(postId)) return
    seen.add(postId)
    void analyticsUIService.createContentFeedAnalytic({ eventName: PostImpression, metaData: { postId } })
  },

  hasSeen: (postId: string): boolean => seen.has(postId),

  /** Somebody has opened it in full. Links say from where, such as "?referrer=email&referrerArea=digest". */
  recordView(postId: string): void {
    const { href } = window.location
    const referrer = getQueryParamValue(href, 'referrer') || null
    const referrerArea = getQueryParamValue(href, 'referrerarea') || null
    void analyticsUIService.createContentFeedAnalytic({
      eventName: PostView,
      metaData: { postId, referrer, referrerArea },
    })
  },

  recordLinkClick: (postId: string, linkUrl: string): void =>
    void analyticsUIService.createContentFeedAnalytic(
      { eventName: PostLinkClick, metaData: { postId, linkUrl } },
      { debounceTime: 100 },
    ),

  recordAttachmentOpen: (postId: string, attachmentContentId: string): void =>
    void analyticsUIService.createContentFeedAnalytic({
      eventName: AttachmentOpen,
      metaData: { postId, attachmentContentId },
    }),

  recordMediaOpen: ({ played, ...view }: MediaView): void =>
    void analyticsUIService.createContentFeedAnalytic({
      eventName: MediaOpen,
      metaData: { ...view, ...(played !== undefined && { viewLevel: levelOf(played) }) },
    }),
}

/** As reports say it beside the film. The credits may run without anybody. */
function levelOf(played: number): string {
  if (played >= 0.95) return 'Completed'
  return played >= 0.1 ? 'Partial' : 'Started'
}

const seen = new Set<string>()
