import type { ReactNode, Ref } from 'react'
import { Button } from '~/kit/buttons/button'
import { useTranslations } from '~/kit/translations'
import type { WayOut } from '~/platform/dialogs'
import { OverlayLayer } from './dialog-host'
import { CloseButton, ModalBody, ModalFooter, ModalHeader } from './dialog-parts'
import * as styles from './modal.css'
import { type LeavingProps, UnsavedChanges } from './unsaved-changes'

interface ModalProps {
  show: boolean
  /** The person wants it gone, in this way. Set `show` to false, or ask first. */
  onClose?(way: WayOut): void
  size?: 'small' | 'default' | 'large' | 'full'
  width?: number
  showCloseButton?: boolean
  /** The close button lies on the content, for a dialog that is one large picture. */
  hasOverlayButton?: boolean
  overlayType?: 'translucid' | 'blurred'
  /** Its name for screen readers, when it has no `ModalHeader`. */
  'aria-label'?: string
  className?: string
  ref?: Ref<HTMLElement>
  children?: ReactNode
}

/**
 * A dialog that a screen draws itself. One that others should be able to open belongs into a `dialogs.ts`.
 *
 *     <Modal show={isOpen} onClose={close}>
 *       <ModalHeader>…</ModalHeader><ModalBody>…</ModalBody><ModalFooter>…</ModalFooter>
 *     </Modal>
 */
export function Modal({
  show,
  onClose,
  size = 'default',
  showCloseButton = true,
  hasOverlayButton = false,
  overlayType = 'translucid',
  children,
  ...layer
}: ModalProps) {
  return (
    <OverlayLayer
      {...layer}
      isOpen={show}
      onLeave={onClose}
      size={sizes[size]}
      backdrop={overlayType === 'blurred' ? 'blurred' : true}
      hasCloseButton={showCloseButton && !hasOverlayButton}
    >
      {children}
      {hasOverlayButton && <CloseButton category="overlay" className={styles.cornerButton} />}
    </OverlayLayer>
  )
}

const sizes = { small: 'sm', default: 'md', large: 'lg', full: 'full' }

interface DeleteConfirmProps {
  isDeleteModalOpen: boolean
  title: ReactNode
  deleteButtonLabel?: string
  isDeleteButtonDisabled?: boolean
  onDelete(): void
  onCancel(): void
  /** What will be gone. */
  children?: ReactNode
}

export function DeleteConfirmModal({
  isDeleteModalOpen,
  title,
  deleteButtonLabel,
  isDeleteButtonDisabled = false,
  onDelete,
  onCancel,
  children,
}: DeleteConfirmProps) {
  const { translate } = useTranslations()
  return (
    <Modal show={isDeleteModalOpen} onClose={onCancel} size="small" showCloseButton={false}>
      <ModalHeader>{title}</ModalHeader>
      <ModalBody className={styles.text}>{children}</ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={onCancel} autoFocus>
          {translate('Cancel')}
        </Button>
        <Button category="destructive" onClick={onDelete} disabled={isDeleteButtonDisabled}>
          {deleteButtonLabel ?? translate('Delete')}
        </Button>
      </ModalFooter>
    </Modal>
  )
}

interface UnsavedChangesProps extends LeavingProps {
  isModalOpen: boolean
}

/** The question of `guardChanges`, for a screen that draws it itself. */
export const UnsavedChangesModal = ({ isModalOpen, ...ways }: UnsavedChangesProps) => (
  <Modal show={isModalOpen} onClose={ways.onContinue} size="small" showCloseButton={false}>
    <UnsavedChanges {...ways} />
  </Modal>
)
