import { Suspense } from 'react'
import { getVisitorCode } from '~/data/visitors/visitor-code'
import { Skeleton } from '~/kit/feedback/skeleton'
import { lazyPart } from '~/kit/overlays/lazy-part'
import { t } from '~/platform/texts/texts'
import * as styles from './registration.css'

const QrCode = lazyPart(() => import('~/kit/media/qr-code'))

/** What visitors hold before the tablet at the reception. */
export function VisitorCode({ accesscode }: { accesscode: string | undefined }) {
  const code = getVisitorCode(accesscode)
  if (!code) return null
  return (
    <div className={styles.ground}>
      <Suspense fallback={<Skeleton width={260} height={260} />}>
        <QrCode
          text={code}
          className={styles.code}
          label={t('GUESTS.REGISTRATION.CODE', 'Your code for the reception')}
        />
      </Suspense>
    </div>
  )
}
