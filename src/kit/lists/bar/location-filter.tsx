import { MapPin } from 'lucide-react'
import { type ReactNode, useRef, useState } from 'react'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import { useTranslations } from '~/kit/translations'
import { BarButton } from './bar-button'

export interface LocationFilterProps {
  /** The place that is shown now, or the words for all of them. */
  name: string
  /** Whether that is one place, not all. */
  isOn?: boolean
  /** What people choose in, such as a tree of places. `close` takes it away again. */
  picker: (close: () => void) => ReactNode
}

/** Says which place a page is about, and lets people choose another: in a `ListBar`, or alone above anything else. */
export function LocationFilter({ name, isOn = false, picker }: LocationFilterProps) {
  const { translate } = useTranslations()
  const [isOpen, setIsOpen] = useState(false)
  const button = useRef<HTMLElement>(null)
  const close = () => setIsOpen(false)
  return (
    <>
      <BarButton
        ref={button}
        icon={MapPin}
        isOn={isOn}
        hasMenu
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(true)}
      >
        {name}
      </BarButton>
      <FloatingPanel isOpen={isOpen} onClose={close} triggerRef={button} title={translate('Location')}>
        {picker(close)}
      </FloatingPanel>
    </>
  )
}
