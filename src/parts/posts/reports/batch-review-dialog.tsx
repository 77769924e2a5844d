import type { PostReport } from '~/data/post-reports/post-report'
import { Pressable } from '~/kit/buttons/pressable'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { type DialogProps, modalService } from '~/platform/dialogs'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import { DecisionButtons } from './decision-buttons'
import { PostsReportStatusPill } from './report-status-pill'
import { nameOfReported, ReportedPicture } from './reported-post'
import { PostName } from '../post-cells'
import * as styles from './reports.css'

/** Nobody reads more of them one by one. */
const mostRows = 100

/** Several reported posts, about which a moderator decides at once. Each can be read first. */
export default function BatchReviewDialog({ resolve, close }: DialogProps<'reportingBatchReviewModal'>) {
  const { reports } = resolve
  return (
    <>
      <ModalHeader>
        {t('POSTS.REPORTS.BATCH_TITLE', 'Decide about {{posts}}', { posts: itemCount(reports.length, 'post') })}
      </ModalHeader>
      <ModalBody>
        {reports.slice(0, mostRows).map((report) => (
          <Pressable key={report.id} className={styles.row} onClick={() => void read(report)}>
            <ReportedPicture post={report.post} />
            <PostName name={nameOfReported(report)} detail={report.categoryName} />
            <PostsReportStatusPill report={report} />
          </Pressable>
        ))}
        {reports.length > mostRows && <p>{itemCount(reports.length - mostRows, 'more item')}</p>}
      </ModalBody>
      <DecisionButtons reports={reports} onDecide={close} />
    </>
  )
}

const read = (report: PostReport) => modalService.ask({ component: 'reportedPostModal', resolve: { report } })
