import { observer } from 'mobx-react-lite'
import { eaVisitorsTypesHelper } from '~/data/visitors/ea-visitors-types-helper'
import { writeTimeOnDay, writeVisitPlace, writeVisitors } from '~/data/visitors/visit-words'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { CardVisitorThumbnail } from '~/parts/visitors/card-visitor-thumbnail'
import { t } from '~/platform/texts/texts'
import { VisitBadge } from '../visit-badge'
import type { ListedVisit } from './listed-visit'
import * as styles from './visit-row.css'

/** Who comes, when and where, and how far they are. */
export const VisitRow = observer(function VisitRow({ visit, hasHosts }: { visit: ListedVisit; hasHosts: boolean }) {
  const { visitors, purpose, hosts, effectiveStartAt, startAt } = visit
  const host = hasHosts && hosts[0]?.name
  return (
    <div className={styles.row}>
      <div className={styles.faces}>
        <CardVisitorThumbnail model={visitors} options={{ maxAvatars: 1 }} />
      </div>
      <div className={styles.words}>
        <span className={styles.names}>
          <b className={styles.title} dir="auto">
            {writeVisitors(visit)}
          </b>
          <span className={styles.details} dir="auto">
            {[
              purpose && eaVisitorsTypesHelper.getLabelForVisitorPurpose(purpose),
              host && t('EMPLOYEEAPP.VISITORS.LABELS.WITH_HOST', 'with {{host}}', { host }),
            ]
              .filter(Boolean)
              .join(' · ')}
          </span>
        </span>
        <span className={styles.names}>
          <span className={styles.details}>{writeTimeOnDay(visit, effectiveStartAt ?? startAt)}</span>
          <span className={styles.details} dir="auto">
            {writeVisitPlace(visit)}
          </span>
        </span>
        <VisitBadge visit={visit} />
      </div>
    </div>
  )
})

/** Has the height of a visit. */
export const VisitRowSkeleton = () => (
  <div className={styles.row}>
    <div className={styles.faces}>
      <Skeleton width={40} height={40} borderRadius={20} />
    </div>
    <div className={styles.words}>
      <SkeletonText width="60%" />
      <SkeletonText width="80%" />
    </div>
  </div>
)
