import { Lock } from 'lucide-react'
import { type ReactNode, useRef, useState } from 'react'
import { Icon } from '~/kit/icons/icon'
import { Popover } from '~/kit/overlays/popover'
import { Chip, type ChipProps } from './chip'
import * as styles from './explained-chip.css'

interface Props extends ChipProps {
  /** Without one it is a plain `Chip`. */
  text: ReactNode
  children: ReactNode
}

/** A chip with something to say about itself. Nothing hovers on a phone, so a tap shows it. */
export function ExplainedChip({ text, className = '', children, ...chip }: Props) {
  const trigger = useRef<HTMLElement>(null)
  const [isOpen, setIsOpen] = useState(false)
  if (!text)
    return (
      <Chip {...chip} className={className}>
        {children}
      </Chip>
    )
  return (
    <>
      <Chip
        {...chip}
        className={`${styles.chip} ${className}`}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={(event) => {
          trigger.current = event.currentTarget
          setIsOpen(true)
        }}
      >
        {children}
        {!chip.onDelete && <Icon path={Lock} size={14} className={styles.lock} />}
      </Chip>
      <Popover show={isOpen} onClose={() => setIsOpen(false)} triggerRef={trigger} title={children}>
        {text}
      </Popover>
    </>
  )
}
