import { ChevronDown, ChevronUp } from 'lucide-react'
import { type ReactNode, useId, useState } from 'react'
import { Pressable } from '~/kit/buttons/pressable'
import { Icon } from '~/kit/icons/icon'
import * as styles from './folded-line.css'

interface Props {
  /** Stays in sight. */
  summary: ReactNode
  startsOpen?: boolean
  /** Folds it away as a whole, and keeps what people have done in it. */
  isHidden?: boolean
  className?: string
  children: ReactNode
}

/** Lies between a dialog's body and its footer, and takes room from the body when it is opened. */
export function FoldedLine({ summary, startsOpen = false, isHidden = false, className = '', children }: Props) {
  const [isOpen, setIsOpen] = useState(startsOpen)
  const id = useId()
  return (
    <div className={`${styles.line} ${className}`} hidden={isHidden}>
      <Pressable
        className={styles.summary}
        aria-expanded={isOpen}
        aria-controls={id}
        onClick={() => setIsOpen(!isOpen)}
      >
        {summary}
        <Icon path={isOpen ? ChevronDown : ChevronUp} size={16} />
      </Pressable>
      <div id={id} hidden={!isOpen} className={styles.content}>
        {children}
      </div>
    </div>
  )
}
