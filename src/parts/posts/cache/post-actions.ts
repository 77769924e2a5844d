import { contentFeedReportingService } from '~/data/post-reports/content-feed-reporting-service'
import { anyPostClient } from '~/data/posts/any-post-client'
import { eventPostClient } from '~/data/posts/event-post-client'
import { pinClient } from '~/data/posts/pin-client'
import type { AttendeeStatus, FeedPost } from '~/data/posts/post'
import { postClient } from '~/data/posts/post-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { saveOnce } from '~/platform/requests/lost-answers'
import { isConflict } from '~/platform/requests/request-service'
import { sendPatiently } from '~/platform/requests/repeated-requests'
import { timeZoneOfDevice, writeWallClock } from '~/platform/time/schedules'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { createWishes } from '~/platform/wishes'
import { orSay, useAction, type ActionOptions } from './actions'
import { changePostAtOnce, settleChange, showChange } from './change-post'
import { findPost } from './held-posts'
import { refreshPost, tellOfChange } from './listed-posts'

/*
 * What people do with a post. Each change shows at once wherever the post stands, and is put back with a message when it
 * fails, so a screen only says what is to be done. `onSuccess` is called when the server has it.
 */

const bookmarks = createWishes<boolean>({
  show: (postId, isBookmarked) => showChange(postId, 'bookmark', { isBookmarked }),
  settled(postId, isKept) {
    settleChange(postId, 'bookmark', isKept)
    if (!isKept) {
      void refreshPost(postId)
      const text = t('EMPLOYEEAPP.POSTS.BOOKMARK.ERROR', 'Your bookmarks are as they were. Please try again.')
      return void notificationHelper.showError(text)
    }
    tellOfChange(postId)
    void ovQueryClient.invalidateQueries({ queryKey: ['myBookmarkedPosts'] })
  },
})

const setBookmark = (postId: string, wanted: boolean) =>
  bookmarks.wish(postId, {
    had: findPost(postId)?.isBookmarked ?? !wanted,
    wanted,
    send: (isBookmarked) => (isBookmarked ? postClient.bookmarkPost(postId) : postClient.unbookmarkPost(postId)),
  })

interface PostReference {
  postId: string
}

export const useBookmarkPostMutation = (given?: ActionOptions<PostReference>) =>
  useAction(({ postId }: PostReference) => setBookmark(postId, true), given)

export const useUnbookmarkPostMutation = (given?: ActionOptions<PostReference>) =>
  useAction(({ postId }: PostReference) => setBookmark(postId, false), given)

interface Feature extends PostReference {
  postType: FeedPost['postType']
  isFeatured: boolean
  /** Without an end it stays featured for good. */
  endAt?: Date | null
}

/** Also says how it went. */
export const useFeaturePostMutation = (given?: ActionOptions<Feature>) =>
  useAction(async ({ postId, postType, isFeatured, endAt }: Feature) => {
    await changePostAtOnce(
      postId,
      'feature',
      { isPromoted: isFeatured },
      {
        send: () => anyPostClient.featurePost({ id: postId, postType }, isFeatured, endAt),
        failure: isFeatured
          ? t('EMPLOYEEAPP.POSTS.FEATURE.FEATURE_ERROR', 'The post couldn’t be featured. Please try again.')
          : t('EMPLOYEEAPP.POSTS.FEATURE.UNFEATURE_ERROR', 'The post is still featured. Please try again.'),
      },
    )
    notificationHelper.showSuccess(
      isFeatured
        ? t('EMPLOYEEAPP.POSTS.FEATURE.FEATURE_SUCCESS', 'The post is featured.')
        : t('EMPLOYEEAPP.POSTS.FEATURE.UNFEATURE_SUCCESS', 'The post is no longer featured.'),
    )
    tellOfChange(postId)
    // Only lists of featured posts gain or lose one.
    void ovQueryClient.invalidateQueries({
      queryKey: ['contentFeedPosts'],
      predicate: ({ queryKey }) => queryKey[6] === true,
    })
  }, given)

interface Pin extends PostReference {
  feedId: string
  /** Without an end it stays for good. */
  endAt?: Date | null
}

/** Puts a post at the top of a feed. Settles when the feed shows it there. */
export const usePinPostMutation = (given?: ActionOptions<Pin>) =>
  useAction(async ({ feedId, postId, endAt }: Pin) => {
    const schedule = { postId, startAt: null, endAt: writeWallClock(endAt), timeZone: timeZoneOfDevice() }
    await orSay(
      sendPatiently(() => pinClient.addPin(feedId, schedule)),
      t('EMPLOYEEAPP.POSTS.PIN.PIN_ERROR', 'The post couldn’t be pinned. Please try again.'),
    )
    await readFeedAgain(feedId)
  }, given)

export const useUnpinPostMutation = (given?: ActionOptions<Pin>) =>
  useAction(async ({ feedId, postId }: Pin) => {
    await orSay(
      sendPatiently(() => pinClient.deletePin(feedId, postId)),
      t('EMPLOYEEAPP.POSTS.PIN.UNPIN_ERROR', 'The post is still pinned. Please try again.'),
    )
    await readFeedAgain(feedId)
  }, given)

/** Posts have moved, so the lists of this feed are read again; others aren't. */
const readFeedAgain = (feedId: string) =>
  Promise.all([
    ovQueryClient.invalidateQueries({ queryKey: ['pinnedPosts', feedId] }),
    ovQueryClient.invalidateQueries({
      queryKey: ['contentFeedPosts'],
      predicate: ({ queryKey }) => queryKey[4] === feedId,
    }),
  ])

interface Report extends PostReference {
  categoryId: string
  remarks: string
  feedId?: string
}

/** Tells the moderators. Nobody reports the same post twice, also when an answer got lost. */
export const useReportPostMutation = (given?: ActionOptions<Report>) =>
  useAction(async ({ postId, categoryId, remarks, feedId }: Report) => {
    const reportOnce = saveOnce(
      () => contentFeedReportingService.reportPost(postId, categoryId, remarks).map(() => true as const),
      () => postClient.getPost(postId).map(({ isReportedByMe }) => (isReportedByMe ? true : undefined)),
    )
    await changePostAtOnce(
      postId,
      'report',
      { isFlagged: true, isReportedByMe: true },
      {
        send: () => reportOnce(undefined),
        failure: t(
          'EMPLOYEEAPP.COMMUNITY.ERRORS.POST_REPORT_ERROR',
          'The post couldn’t be reported. Please try again.',
        ),
      },
    )
    tellOfChange(postId)
    void ovQueryClient.invalidateQueries({ queryKey: ['postReportCount', ...(feedId ? [feedId] : [])] })
  }, given)

interface Attendance extends PostReference {
  attendeeStatus: AttendeeStatus
}

const attendances = createWishes<AttendeeStatus>({
  show: (postId, currentUserAttendeeStatus) =>
    showChange(postId, 'attendance', ({ additionalInfo }) => ({
      additionalInfo: { ...additionalInfo, currentUserAttendeeStatus },
    })),
  settled(postId, isKept, failure) {
    settleChange(postId, 'attendance', isKept)
    void refreshPost(postId)
    if (!isKept) {
      const text = isConflict(failure)
        ? t('EMPLOYEEAPP.EVENTS.ERRORS.FULL', 'All places are taken.')
        : t('EMPLOYEEAPP.EVENTS.ERRORS.ATTENDANCE', 'Your answer didn’t go through. Please try again.')
      return void notificationHelper.showError(text)
    }
    tellOfChange(postId)
    void ovQueryClient.invalidateQueries({ queryKey: ['eventAttendees', postId] })
    ovQueryClient.removeQueries({ queryKey: ['events'], type: 'inactive' })
    void ovQueryClient.invalidateQueries({ queryKey: ['events'] })
  },
})

/** Says whether somebody comes to an event; "Undefined" takes an answer back. */
export const useUpdateAttendeeStatus = (given?: ActionOptions<Attendance>) =>
  useAction(
    ({ postId, attendeeStatus }: Attendance) =>
      attendances.wish(postId, {
        had: findPost(postId)?.additionalInfo?.currentUserAttendeeStatus ?? 'Undefined',
        wanted: attendeeStatus,
        send: (status) => eventPostClient.updateAttendeeStatus(postId, status),
      }),
    given,
  )
