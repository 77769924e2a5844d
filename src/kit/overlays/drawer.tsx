import type { ReactNode, Ref } from 'react'
import type { WayOut } from '~/platform/dialogs'
import { OverlayLayer } from './dialog-host'

interface DrawerProps {
  show: boolean
  /** The person wants it gone, in this way. Set `show` to false, or ask first. */
  onClose?(way: WayOut): void
  /** From 668 px; below, it takes the whole width. */
  width?: number
  showCloseButton?: boolean
  /** Its name for screen readers, when it has no `ModalHeader`. */
  'aria-label'?: string
  className?: string
  ref?: Ref<HTMLElement>
  /** `ModalHeader`, `ModalBody` and `ModalFooter`, as in a dialog. */
  children?: ReactNode
}

/**
 * Slides in from the side, over the full height; on a phone it rises from the bottom. This one a screen draws itself.
 * `modalService` opens one by name with `kind: 'drawer'`.
 */
export const Drawer = ({ show, onClose, showCloseButton = true, ...layer }: DrawerProps) => (
  <OverlayLayer {...layer} isOpen={show} onLeave={onClose} shape="drawer" hasCloseButton={showCloseButton} />
)
