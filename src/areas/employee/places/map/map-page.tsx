import { X } from 'lucide-react'
import type { ReactNode } from 'react'
import { IconButton } from '~/kit/buttons/icon-button'
import { useFrame } from '~/kit/overlays/dialog-parts'
import { cutOff } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import * as styles from './map-page.css'

interface Props {
  title: string
  onClose: () => void
  children: ReactNode
}

/** A plan over the whole screen, with what it shows above it. */
export function MapPage({ title, onClose, children }: Props) {
  const { titleId } = useFrame()
  return (
    <div className={styles.page}>
      <header className={styles.header}>
        <h2 id={titleId} className={`${styles.title} ${cutOff}`}>
          <bdi>{title}</bdi>
        </h2>
        <IconButton
          category="blind"
          size="small"
          icon={X}
          iconA11yMessage={t('COMMON.ACTIONS.CLOSE', 'Close')}
          onClick={onClose}
        />
      </header>
      <div className={styles.plan}>{children}</div>
    </div>
  )
}
