import { type ReactNode, useRef, useState } from 'react'
import { Pressable } from '~/kit/buttons/pressable'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import { useTranslations } from '~/kit/translations'
import { more } from './more-button.css'

interface Props {
  count: number
  /** What they are: heads them on a phone, and names them for screen readers. */
  title: string
  children: (close: () => void) => ReactNode
}

/** "+2": what there was no room for lies behind it. */
export function MoreButton({ count, title, children }: Props) {
  const { translate } = useTranslations()
  const [isOpen, setIsOpen] = useState(false)
  const button = useRef<HTMLElement>(null)
  const close = () => setIsOpen(false)
  return (
    <>
      <Pressable
        ref={button}
        className={more}
        aria-label={translate('{{number}} more', { number: count })}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(true)}
      >
        <bdi>+{count}</bdi>
      </Pressable>
      <FloatingPanel isOpen={isOpen} onClose={close} triggerRef={button} title={title}>
        {children(close)}
      </FloatingPanel>
    </>
  )
}
