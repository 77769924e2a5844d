import { X } from 'lucide-react'
import { type ReactNode, useId } from 'react'
import { BackButton } from '~/kit/buttons/back-button'
import { IconButton } from '~/kit/buttons/icon-button'
import { letKeyboardScroll } from '~/kit/layout/focusable'
import { usePageMark } from '~/kit/layout/page-mark'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { t } from '~/platform/texts/texts'
import * as styles from './panels.css'

export type PanelProps = Pick<Props, 'onBack' | 'onClose'>

interface Props {
  title: string
  /** To the list of panels. */
  onBack?(): void
  onClose?(): void
  /** Where the panel covers the bar, people choose here in which language it is. */
  language?: ReactNode
  /** Stays in sight below. */
  footer?: ReactNode
  children: ReactNode
}

/** What can be settled beside a text. On a phone it fills a drawer. */
export function PanelFrame({ title, onBack, onClose, language, footer, children }: Props) {
  const titleId = useId()
  const isWide = useMediaQuery(mediaQueries.tabletLandscape)
  usePageMark('data-panel-footer', isWide && footer !== undefined)
  return (
    <section aria-labelledby={titleId} className={styles.frame}>
      <header className={styles.header}>
        {onBack && <BackButton onClick={onBack} />}
        <h2 id={titleId} className={styles.title}>
          {title}
        </h2>
        {!isWide && language}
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
