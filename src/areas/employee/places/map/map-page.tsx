import { X } from 'lucide-react'
import type { ReactNode } from 'react'
import { IconButton } from '~/kit/buttons/icon-button'
import { useFrame } from '~/kit/overlays/dialog-parts'
import { cutOff } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import * as styles from './map-page.css'

/** A plan over the whole screen. */
export const MapPage = ({ children }: { children: ReactNode }) => (
  <div className={styles.page}>
    <div className={styles.plan}>{children}</div>
  </div>
)

/** What the plan shows, and the way out. Both stand in the row of the floors, which leaves the plan more room. */
export function MapHead({ title, onClose }: { title: string; onClose: () => void }) {
  const { titleId } = useFrame()
  return (
    <>
      <h2 id={titleId} className={`${styles.title} ${cutOff}`} dir="auto">
        {title}
      </h2>
      <IconButton
        category="blind"
        size="small"
        icon={X}
        iconA11yMessage={t('COMMON.ACTIONS.CLOSE', 'Close')}
        className={styles.close}
        onClick={onClose}
      />
    </>
  )
}
