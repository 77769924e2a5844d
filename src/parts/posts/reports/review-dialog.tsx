/*
 * Shows one reported post with the reasons given, earlier decisions and the buttons for a new one.
 * It opens with the report it was handed and loads two things beside that: the newest state of
 * this report, and the other reports about the same post. A decision made anywhere on the page
 * reloads the first of these, and one made with the buttons here closes the dialog.
 */
import { contentFeedReportingService } from '~/data/post-reports/content-feed-reporting-service'
import type { PostReport, ReportReview } from '~/data/post-reports/post-report'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { Avatar } from '~/kit/media/avatar'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { stack, widerStack } from '~/kit/styles/arranging.css'
import { text } from '~/kit/styles/text.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { DialogProps } from '~/platform/dialogs'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'
import { DecisionButtons } from './decision-buttons'
import { PostsReportStatusPill } from './report-status-pill'
import { ReportedPost } from './reported-post'
import * as styles from './reports.css'
import { useDecisions } from './use-decisions'

/** A reported post, what people find wrong with it, and what a moderator makes of that. */
export default function ReviewDialog({ resolve, close }: DialogProps<'reportedPostModal'>) {
  const { id } = resolve.report
  const newest = useLoaded(() => contentFeedReportingService.getReportedPost(id), undefined, resolve.report)
  // Loaded separately, so a failure here leaves the post and the first reason readable and only
  // puts an offer to try again below them.
  const related = useLoaded(() => contentFeedReportingService.getRelatedReports(id))
  // Somebody may be faster.
  useDecisions(newest.reload)
  // Everything below reads this one and not `resolve.report`, so the status, the count and the
  // history change together after a reload.
  const report = newest.result ?? resolve.report
  // The related reports don't include this one: with a `relatedReportCount` of 1 the title says 2
  // people. The list of reasons likewise puts this report before the related ones, and the
  // placeholder appears only if the count promises more to come.
  const count = report.relatedReportCount + 1
  return (
    <>
      <ModalHeader
        subtitle={
          <span className={styles.state}>
            <PostsReportStatusPill report={report} />
          </span>
        }
      >
        {t('POSTS.REPORTS.TITLE', 'Reported by {{count | one: # person | other: # people}}', { count })}
      </ModalHeader>
      <ModalBody className={widerStack}>
        <ReportedPost post={report.post} />
        <section className={stack}>
          <h3 className={text.heading5}>{t('POSTS.REPORTS.REASONS', 'What they say')}</h3>
          <ul className={styles.list}>
            {[report, ...(related.result?.items ?? [])].map((one) => (
              <Reason key={one.id} report={one} />
            ))}
          </ul>
          {related.hasFailed && <LoadFailure onTryAgain={related.reload} />}
          {!related.result && !related.hasFailed && report.relatedReportCount > 0 && (
            <Skeleton height={56} borderRadius={12} />
          )}
        </section>
        {report.history.length > 0 && (
          <section className={stack}>
            <h3 className={text.heading5}>{t('POSTS.REPORTS.HISTORY', 'Decided before')}</h3>
            <ul className={styles.list}>
              {report.history.toReversed().map((review) => (
                <li key={review.createdAt} className={styles.words}>
                  <span>{describeReview(review)}</span>
                  {review.comment && <span dir="auto">{review.comment}</span>}
                  <span className={styles.facts}>{timeago(review.createdAt)}</span>
                </li>
              ))}
            </ul>
          </section>
        )}
      </ModalBody>
      <DecisionButtons reports={[report]} onDecide={close} />
    </>
  )
}

/**
 * One person's reason. The remarks and the name may run in another direction than the page, so
 * `dir="auto"` and `bdi` keep them from disturbing the text around them.
 */
const Reason = ({
  report: { categoryName, remarks, reportedBy, reportedByUserId, createdAt },
}: {
  report: PostReport
}) => (
  <li className={styles.entry}>
    <Avatar url={getUserProfileImage(reportedByUserId)} text={reportedBy} size={40} isDecorative />
    <div className={styles.words}>
      <span className={styles.reason}>{categoryName}</span>
      {remarks && (
        <span className={styles.remarks} dir="auto">
          {remarks}
        </span>
      )}
      <span className={styles.facts}>
        <bdi>{reportedBy}</bdi> · {timeago(createdAt)}
      </span>
    </div>
  </li>
)

/**
 * Any resolution other than the two named here reads as reopened. `reviewedBy` is renamed because
 * the texts expect `name`.
 */
function describeReview({ resolution, reviewedBy: name }: ReportReview): string {
  if (resolution === 'AllowPost') return t('POSTS.REPORTS.KEPT_BY', '{{name}} has kept it', { name })
  if (resolution === 'BlockPost') return t('POSTS.REPORTS.TAKEN_OUT_BY', '{{name}} has removed it', { name })
  return t('POSTS.REPORTS.OPENED_BY', '{{name}} has reopened it', { name })
}
