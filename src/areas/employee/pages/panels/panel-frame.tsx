import { X } from 'lucide-react'
import { type ReactNode, useId } from 'react'
import { BackButton } from '~/kit/buttons/back-button'
import { IconButton } from '~/kit/buttons/icon-button'
import { letKeyboardScroll } from '~/kit/layout/focusable'
import { t } from '~/platform/texts/texts'
import * as styles from './panels.css'

export type PanelProps = Pick<Props, 'onBack' | 'onClose'>

interface Props {
  title: string
  /** To the list of panels. */
  onBack?(): void
  onClose?(): void
  /** Stands before the title's end: in which language it is. */
  language?: ReactNode
  /** Stays in sight below. */
  footer?: ReactNode
  children: ReactNode
}

/** What can be settled beside a text. On a phone it fills a drawer. */
export function PanelFrame({ title, onBack, onClose, language, footer, children }: Props) {
  const titleId = useId()
  return (
    <section aria-labelledby={titleId} className={styles.frame}>
      <header className={styles.header}>
        {onBack && <BackButton onClick={onBack} />}
        <h2 id={titleId} className={styles.title}>
          {title}
        </h2>
        {language}
        {onClose && (
          <IconButton
            category="iconNeutral"
            size="small"
            icon={X}
            iconA11yMessage={t('COMMON.ACTIONS.CLOSE', 'Close')}
            onClick={onClose}
          />
        )}
      </header>
      <div ref={letKeyboardScroll} className={styles.body}>
        {children}
      </div>
      {footer && <footer className={styles.footer}>{footer}</footer>}
    </section>
  )
}
