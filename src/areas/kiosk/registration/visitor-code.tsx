import { getVisitorCode } from '~/data/visitors/visitor-code'
// At once, since many stand at a door where their phone has no line.
import QrCode from '~/kit/media/qr-code'
import { t } from '~/platform/texts/texts'
import * as styles from './registration.css'

/** What visitors hold before the tablet at the reception. */
export function VisitorCode({ accesscode }: { accesscode: string | undefined }) {
  const code = getVisitorCode(accesscode)
  if (!code) return null
  return (
    <div className={styles.ground}>
      <QrCode
        text={code}
        className={styles.code}
        label={t('GUESTS.REGISTRATION.CODE', 'Your code for the reception')}
      />
    </div>
  )
}
