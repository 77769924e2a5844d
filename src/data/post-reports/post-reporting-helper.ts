import { getItemsNameLabel, getPostName } from '~/data/posts/managing/managed-post'
import { postUIService } from '~/data/posts/post-ui-service'
import { type Confirmation, modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { forEachFew } from '~/platform/promises'
import { unlessDone } from '~/platform/requests/lost-answers'
import type { Task } from '~/platform/requests/task'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'
import { notificationHelper } from '~/platform/toasts'
import { contentFeedReportingService as client } from './content-feed-reporting-service'
import type { PostReport } from './post-report'
import { buildGetReportedPostsCriteria } from './report-criteria'
import { getReportedPostContextMenu, getReportState, type ReviewAction, reviews } from './report-state'

type Reports = readonly PostReport[]

/**
 * What moderators decide about reported posts: one decision counts for all reports of a post. Each operation answers
 * whether it is done, and lists hear of it from `postUIService`.
 */
export const postReportingHelper = {
  getReportedPostContextMenu,
  buildGetReportedPostsCriteria,

  /** For sentences, as markup: "‘Cheap watches’ post". */
  getPostName: (post: PostReport['post']): string =>
    post ? getItemsNameLabel([post]) : t('POSTS.REPORTS.GONE_POST', 'post that is gone'),

  allowReportedPost: (report: PostReport) => askAndReview([report], 'allow'),
  removeReportedPost: (report: PostReport) => askAndReview([report], 'remove'),
  markReportedPostPending: (report: PostReport) => askAndReview([report], 'pending'),

  batchAllowReportedPosts: (reports: Reports) => askAndReview(reports, 'allow'),
  batchRemoveReportedPosts: (reports: Reports) => askAndReview(reports, 'remove'),
  batchMarkReportedPostsPending: (reports: Reports) => askAndReview(reports, 'pending'),

  /** For somebody who has the posts before their eyes: only a removal asks. */
  reviewReportedPosts: (reports: Reports, action: ReviewAction): Promise<boolean> =>
    action === 'remove' ? askAndReview(reports, action) : review(reports, action),
}

const { getPostName: nameOf } = postReportingHelper
const { ReportUpdated } = ConsoleEventEnums.Posts

const askAndReview = async (reports: Reports, action: ReviewAction): Promise<boolean> =>
  (await modalService.confirm(questions[action](reports))) && review(reports, action)

/** Others moderate the same list: nobody overturns what they have decided meanwhile without knowing. */
async function review(reports: Reports, action: ReviewAction): Promise<boolean> {
  const [first, ...others] = reports
  if (!first) return false
  const { resolution } = reviews[action]
  const tell = (state: 'start' | 'success' | 'error') =>
    postUIService.fireEvent({
      type: ReportUpdated,
      state,
      items: reports.flatMap(({ post }) => (post ? { id: post.id, postType: post.postType } : [])),
    })
  try {
    const decided = await readDecidedMeanwhile(reports, action)
    if (decided.length > 0 && !(await modalService.confirm(askToOverturn(decided, action)))) {
      // Lists still show how it was before.
      tell('success')
      return false
    }
    tell('start')
    const ids = reports.map(({ id }) => id)
    const decision: Task<unknown> =
      others.length === 0
        ? client.reviewReportedPost(first.id, resolution, null, true)
        : client.batchReviewReportedPosts(ids, resolution, null, true)
    await unlessDone(decision, async () => {
      const newest = await readAgain(reports)
      const isDone = ids.every((id) => newest.some((report) => report.id === id && isIn(report, action)))
      return isDone || undefined
    })
  } catch (failure) {
    tell('error')
    tellFailure(
      failure,
      others.length === 0
        ? t('POSTS.REPORTS.FAILED', 'There was an error updating the report.')
        : t('POSTS.REPORTS.FAILED_SEVERAL', 'There was an error updating the reports.'),
    )
    return false
  }
  tell('success')
  notificationHelper.showSuccess(
    others.length === 0
      ? first.post
        ? t('POSTS.REPORTS.DONE', '{{post}} was successfully updated.', { post: nameOf(first.post) })
        : t('POSTS.REPORTS.DONE_GONE', 'The report was successfully updated.')
      : t('POSTS.REPORTS.DONE_SEVERAL', '{{count}} reports were successfully updated.', { count: reports.length }),
  )
  return true
}

/** So many ids have room in one address. */
const mostIds = 40

/** Whether this is what somebody has made of it. */
const isIn = (report: PostReport, action: ReviewAction): boolean => getReportState(report) === reviews[action].state

/** Those that somebody has decided since the list was read, and otherwise than it is wanted now. */
async function readDecidedMeanwhile(reports: Reports, action: ReviewAction): Promise<PostReport[]> {
  const known = new Map(reports.map((report) => [report.id, getReportState(report)]))
  return (await readAgain(reports)).filter(
    (report) => known.has(report.id) && getReportState(report) !== known.get(report.id) && !isIn(report, action),
  )
}

async function readAgain(reports: Reports): Promise<PostReport[]> {
  const chunks = Array.from({ length: Math.ceil(reports.length / mostIds) }, (_, index) =>
    reports.slice(index * mostIds, (index + 1) * mostIds),
  )
  const newest: PostReport[] = []
  await forEachFew(chunks, async (chunk) => {
    const { items } = await client.getReportedPosts({ reportIds: chunk.map(({ id }) => id), limit: chunk.length })
    newest.push(...items)
  })
  return newest
}

const labels: Readonly<Record<ReviewAction, () => string>> = {
  allow: () => t('COMMON.ACTIONS.ALLOW', 'Allow'),
  remove: () => t('COMMON.ACTIONS.REMOVE', 'Remove'),
  pending: () => t('EMPLOYEEAPP.COMMUNITY.REPORTING.MARK_AS_PENDING', 'Mark as pending'),
}

const askToOverturn = (decided: Reports, action: ReviewAction): Confirmation => ({
  title: t('POSTS.REPORTS.DECIDED_TITLE', 'Somebody was faster'),
  content: [
    ...decided.slice(0, 5).map(describeDecision),
    t('POSTS.REPORTS.DECIDE_ANEW', 'Do you want to decide otherwise?'),
  ].join('<br>'),
  confirmLabel: labels[action](),
  isDestructive: action === 'remove',
})

function describeDecision(report: PostReport): string {
  const { reviewedBy = '', createdAt } = report.history.at(-1) ?? {}
  const facts = {
    post: report.post ? `<b>${escapeHtml(getPostName(report.post))}</b>` : nameOf(undefined),
    name: escapeHtml(reviewedBy),
    when: timeago(createdAt),
  }
  const state = getReportState(report)
  if (state === 'allowed') return t('POSTS.REPORTS.ALLOWED_BY', '{{post}}: {{name}} has kept it, {{when}}.', facts)
  if (state === 'removed') return t('POSTS.REPORTS.REMOVED_BY', '{{post}}: {{name}} has removed it, {{when}}.', facts)
  return t('POSTS.REPORTS.REOPENED_BY', '{{post}}: {{name}} has reopened it, {{when}}.', facts)
}

const questions: Readonly<Record<ReviewAction, (reports: Reports) => Confirmation>> = {
  allow: ([first, ...others]) => ({
    title: titleOfDecision(),
    content:
      others.length === 0
        ? t('POSTS.REPORTS.ALLOW_TEXT', 'Please confirm that you would like to approve the {{post}}.', {
            post: nameOf(first?.post),
          })
        : t(
            'EMPLOYEEAPP.COMMUNITY.REPORTING.ALLOW_CONFIRMATION_TEXT',
            'Please confirm that you would like to approve {{postNumber}} posts.',
            { postNumber: String(others.length + 1) },
          ),
    confirmLabel: labels.allow(),
  }),
  remove: ([first, ...others]) => ({
    title: titleOfDecision(),
    content:
      others.length === 0
        ? t('POSTS.REPORTS.REMOVE_TEXT', 'Please confirm that you would like to remove the {{post}}.', {
            post: nameOf(first?.post),
          })
        : t(
            'EMPLOYEEAPP.COMMUNITY.REPORTING.REMOVE_CONFIRMATION_TEXT',
            'Please confirm that you would like to remove {{postNumber}} posts.',
            { postNumber: String(others.length + 1) },
          ),
    confirmLabel: labels.remove(),
    isDestructive: true,
  }),
  pending: ([first, ...others]) => ({
    title: t('EMPLOYEEAPP.COMMUNITY.REPORTING.PENDING_CONFIRMATION_TITLE', 'Mark as pending'),
    content:
      others.length === 0
        ? t('POSTS.REPORTS.PENDING_TEXT', 'Please confirm that you would like to mark the {{post}} as pending.', {
            post: nameOf(first?.post),
          })
        : t(
            'EMPLOYEEAPP.COMMUNITY.REPORTING.PENDING_CONFIRMATION_TEXT',
            'Please confirm that you would like to mark {{postNumber}} posts as pending.',
            { postNumber: String(others.length + 1) },
          ),
    confirmLabel: labels.pending(),
  }),
}

/** The same for both decisions. */
const titleOfDecision = () =>
  t('EMPLOYEEAPP.COMMUNITY.REPORTING.ALLOW_CONFIRMATION_TITLE', 'Decide about reported posts')
