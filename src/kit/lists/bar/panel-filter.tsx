import { type ReactNode, useRef, useState } from 'react'
import type { IconShape } from '~/kit/icons/icon'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import { BarButton } from './bar-button'
import * as styles from './list-bar.css'

export interface PanelFilterProps {
  icon: IconShape
  /** What is shown now, in a word or two. */
  name: string
  /** Whether it leaves something out. */
  isOn?: boolean
  title: string
  /** What people choose in. `close` takes it away again. */
  picker: (close: () => void) => ReactNode
}

/** A button of a `ListBar` that says what the list shows, and opens something of its own to change that. */
export function PanelFilter({ icon, name, isOn = false, title, picker }: PanelFilterProps) {
  const [isOpen, setIsOpen] = useState(false)
  const button = useRef<HTMLElement>(null)
  const close = () => setIsOpen(false)
  return (
    <>
      <BarButton
        ref={button}
        icon={icon}
        isOn={isOn}
        hasMenu
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(true)}
      >
        <bdi className={styles.shownName}>{name}</bdi>
      </BarButton>
      <FloatingPanel isOpen={isOpen} onClose={close} triggerRef={button} title={title}>
        {picker(close)}
      </FloatingPanel>
    </>
  )
}
