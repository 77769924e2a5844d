import { ChevronDown, ChevronUp, X } from 'lucide-react'
import { type ReactNode, useId, useState } from 'react'
import { IconButton } from '~/kit/buttons/icon-button'
import { useTranslations } from '~/kit/translations'
import * as styles from './notification-pane.css'

interface Props {
  /** What is under way: "Adding 3 of 5 files". Stays in sight when the pane is folded up. */
  header?: ReactNode
  /** Below the body. */
  buttons?: ReactNode
  options?: {
    startMinimized?: boolean
    /** Leaves out the button that folds it up. */
    disableExpand?: boolean
  }
  /** Gives the pane a cross. */
  onClose?(): void
  children: ReactNode
}

/**
 * The frame of what `notificationPaneService` shows. People can fold it up while its work goes on:
 *
 *     <ConsoleNotificationPane header={t(…)} onClose={close}>
 *       <ProgressBar … />
 *     </ConsoleNotificationPane>
 */
export function ConsoleNotificationPane({ header, buttons, options = {}, onClose, children }: Props) {
  const { translate } = useTranslations()
  const bodyId = useId()
  const { startMinimized = false, disableExpand = false } = options
  const [isExpanded, setIsExpanded] = useState(!startMinimized)
  const [wasMinimized, setWasMinimized] = useState(startMinimized)
  if (startMinimized !== wasMinimized) {
    setWasMinimized(startMinimized)
    if (startMinimized) setIsExpanded(false)
  }

  return (
    <>
      <div className={styles.top}>
        <div className={styles.header}>{header}</div>
        {!disableExpand && (
          <IconButton
            category="iconNeutral"
            size="small"
            icon={isExpanded ? ChevronDown : ChevronUp}
            iconA11yMessage={translate('Details')}
            aria-expanded={isExpanded}
            aria-controls={bodyId}
            onClick={() => setIsExpanded(!isExpanded)}
          />
        )}
        {onClose && (
          <IconButton
            category="iconNeutral"
            size="small"
            icon={X}
            iconA11yMessage={translate('Close')}
            onClick={onClose}
          />
        )}
      </div>
      {/* What it holds goes on while nobody sees it. */}
      <div id={bodyId} hidden={!isExpanded} className={styles.body}>
        {children}
        {buttons && <div className={styles.buttons}>{buttons}</div>}
      </div>
    </>
  )
}
