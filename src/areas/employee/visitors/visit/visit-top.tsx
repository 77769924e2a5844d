import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { eaVisitorsTypesHelper } from '~/data/visitors/ea-visitors-types-helper'
import type { VisitorsEvent } from '~/data/visitors/visit'
import { usualVisitTitle, writeVisitors, writeVisitPlace, writeVisitTime } from '~/data/visitors/visit-words'
import { ModalHeader } from '~/kit/overlays/dialog-parts'
import { CardVisitorThumbnail } from '~/parts/visitors/card-visitor-thumbnail'
import * as styles from './visit.css'

/** Who comes, when, where and what for. */
export const VisitTop = observer(function VisitTop({ event, badge }: { event: VisitorsEvent; badge: ReactNode }) {
  const { visitors, purpose = '', title } = event
  const about = [eaVisitorsTypesHelper.getLabelForVisitorPurpose(purpose), title !== usualVisitTitle && title].filter(
    Boolean,
  )
  return (
    <ModalHeader
      picture={visitors.length === 1 && <CardVisitorThumbnail model={visitors} size={64} />}
      subtitle={
        <>
          {[writeVisitTime(event), writeVisitPlace(event), [...new Set(about)].join(' · ')].map(
            (line) =>
              line && (
                <span key={line} className={styles.line} dir="auto">
                  {line}
                </span>
              ),
          )}
          <span className={styles.badge}>{badge}</span>
        </>
      }
    >
      <span dir="auto">{writeVisitors(event)}</span>
    </ModalHeader>
  )
})
