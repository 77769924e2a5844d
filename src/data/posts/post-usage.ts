import { analyticsUIService } from '~/data/analytics/analytics-ui-service'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { getQueryParamValue } from '~/platform/router/query-values'

const { AttachmentOpen, MediaOpen, PostImpression, PostLinkClick, PostNarrationPlayback, PostView } =
  AnalyticsEnum.ContentFeedEvent

interface MediaView {
  postId: string
  mediaContentId: string
  /** In seconds. */
  viewDuration: number
  /** How much of a film, from 0 to 1. */
  played?: number | undefined
}

/** How far somebody has read: to the end and with time for the words, one of both, or neither. */
export type ReadLevel = 'Read' | 'Skimmed' | 'Glanced'

/** What people look at in posts, for those who write them. */
export const postUsage = {
  /** Nothing counts until the answer is called: somebody sets up what others will see. */
  pause(): () => void {
    pauses++
    // What was on show ends with it, and would tell how long it was there.
    return () => void setTimeout(() => pauses--)
  },

  /** Once a visit, however often lists draw the post again. */
  recordImpression(postId: string): void {
    if (pauses > 0 || seen.has(postId)) return
    seen.add(postId)
    record(PostImpression, { postId })
  },

  hasSeen: (postId: string): boolean => seen.has(postId),

  /**
   * Somebody has opened it in full: follows how far they read, until the answer is called. Links say from where they came,
   * such as "?referrer=email&referrerArea=digest".
   */
  followReading(postId: string, readLevelNow: () => ReadLevel): () => void {
    const { href } = window.location
    const referrer = getQueryParamValue(href, 'referrer') || null
    const referrerArea = getQueryParamValue(href, 'referrerarea') || null
    return follow(PostView, () => {
      const readLevel = readLevelNow()
      return { details: { postId, referrer, referrerArea, readLevel }, isFinal: readLevel === 'Read' }
    })
  },

  /** Somebody has an article read aloud: follows how much of it they have heard, from 0 to 1. */
  followListening: ({ postId, feedIds }: { postId: string; feedIds: string[] }, heardNow: () => number): (() => void) =>
    follow(PostNarrationPlayback, () => {
      const playLevel = levelOf(heardNow())
      return { details: { postId, feedIds, playLevel }, isFinal: playLevel === 'Completed' }
    }),

  recordLinkClick: (postId: string, linkUrl: string): void =>
    record(PostLinkClick, { postId, linkUrl }, { debounceTime: 100 }),

  recordAttachmentOpen: (postId: string, attachmentContentId: string): void =>
    record(AttachmentOpen, { postId, attachmentContentId }),

  recordMediaOpen: ({ played, ...view }: MediaView): void =>
    record(MediaOpen, { ...view, ...(played !== undefined && { viewLevel: levelOf(played) }) }),
}

let pauses = 0

/** With the time zone, so that figures know the hour of the day. */
const withZone = (details: object) => ({
  ...details,
  timeZone: new Intl.DateTimeFormat().resolvedOptions().timeZone,
})

function record(eventName: string, details: object, options?: { debounceTime: number }): void {
  if (pauses > 0) return
  void analyticsUIService.createContentFeedAnalytic({ eventName, metaData: withZone(details) }, options)
}

/** In milliseconds: how often something that goes on is told anew, and how long the newest waits for the next. */
const step = 2000
const patience = 10_000

/**
 * Tells of something that goes on as one event. What is told anew takes the place of what still waits on the device, which
 * goes out by itself when the page ends.
 */
function follow(eventName: string, describe: () => { details: object; isFinal: boolean }): () => void {
  if (pauses > 0) return () => {}
  const event: Parameters<typeof analyticsUIService.createContentFeedAnalytic>[0] = { eventName }
  let toldAt = Date.now()
  let isOver = false
  const tell = (isLast: boolean) => {
    // The device slept, and the event has gone out. Another would count twice.
    isOver ||= Date.now() - toldAt >= patience
    if (isOver) return clearInterval(timer)
    const { details, isFinal } = describe()
    isOver = isLast || isFinal
    toldAt = Date.now()
    event.metaData = withZone(details)
    // The queue writes its key into the event.
    void analyticsUIService.createContentFeedAnalytic(event, { debounceTime: isOver ? 0 : patience })
  }
  const timer = setInterval(() => tell(false), step)
  tell(false)
  return () => tell(true)
}

/** As reports say it beside the film. The credits may run without anybody. */
function levelOf(played: number): string {
  if (played >= 0.95) return 'Completed'
  return played >= 0.1 ? 'Partial' : 'Started'
}

const seen = new Set<string>()
