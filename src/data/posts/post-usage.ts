import { analyticsUIService } from '~/data/analytics/analytics-ui-service'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'

const { AttachmentOpen, MediaOpen, PostImpression, PostLinkClick } = AnalyticsEnum.ContentFeedEvent

interface MediaView {
  postId: string
  mediaContentId: string
  viewDuration: number
  viewLevel: number
  /** The same for all reports of one viewing: a later one takes the place of an earlier one. */
  eventKey: string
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

  recordMediaOpen: ({ eventKey, ...metaData }: MediaView): void =>
    void analyticsUIService.createContentFeedAnalytic({ eventName: MediaOpen, eventKey, metaData }),
}

const seen = new Set<string>()
