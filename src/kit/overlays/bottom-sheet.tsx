import type { ReactNode } from 'react'
import { Button } from '~/kit/buttons/button'
import { OverlayLayer, type OverlayLayerProps } from './dialog-host'
import { CloseButton, ModalBody, ModalFooter, ModalHeader } from './dialog-parts'
import * as styles from './bottom-sheet.css'

interface Props extends Omit<OverlayLayerProps, 'isOpen' | 'onLeave' | 'shape' | 'hasGrip' | 'hasCloseButton'> {
  show: boolean
  onClose?(): void
  title?: ReactNode
  headingTag?: 'h1' | 'h2' | 'h3' | 'h4'
  hasResizeHandle?: boolean
  /** Each footer button is there only with its label. */
  buttonTitle?: string
  buttonSecondaryTitle?: string
  isButtonLoading?: boolean
  onClickButton?(): void
  onClickButtonSecondary?(): void
  /** The close button lies on a picture. */
  hasOverlayButton?: boolean
}

/** Rises from the bottom at any width. Beside its trigger on a desk, a `FloatingPanel` does both. */
export function BottomSheet({
  show,
  onClose,
  title,
  headingTag,
  hasResizeHandle = true,
  buttonTitle,
  buttonSecondaryTitle,
  isButtonLoading = false,
  onClickButton,
  onClickButtonSecondary,
  hasOverlayButton = false,
  children,
  ...layer
}: Props) {
  return (
    <OverlayLayer
      {...layer}
      isOpen={show}
      onLeave={onClose && (() => onClose())}
      shape="sheet"
      hasGrip={hasResizeHandle}
      hasCloseButton={false}
    >
      {title !== undefined && (
        <div className={styles.roomForCloseButton}>
          <ModalHeader headingTag={headingTag}>{title}</ModalHeader>
        </div>
      )}
      <ModalBody>{children}</ModalBody>
      {(buttonTitle || buttonSecondaryTitle) && (
        <ModalFooter growButtons>
          {buttonSecondaryTitle && (
            <Button category="secondary" onClick={onClickButtonSecondary}>
              {buttonSecondaryTitle}
            </Button>
          )}
          {buttonTitle && (
            <Button onClick={onClickButton} loading={isButtonLoading}>
              {buttonTitle}
            </Button>
          )}
        </ModalFooter>
      )}
      <CloseButton category={hasOverlayButton ? 'overlay' : 'blind'} className={styles.closeButton} />
    </OverlayLayer>
  )
}
