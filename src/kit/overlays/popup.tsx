import type { ReactNode, Ref } from 'react'
import { Button, type ButtonCategory } from '~/kit/buttons/button'
import { IconCircle } from '~/kit/icons/icon-circle'
import type { IconShape } from '~/kit/icons/icon'
import { colors } from '~/kit/styles/tokens'
import { useTranslations } from '~/kit/translations'
import { Modal } from './modal'
import { ModalBody, ModalFooter, ModalHeader } from './dialog-parts'
import * as styles from './popup.css'

export interface PopupProps {
  show?: boolean
  title?: string
  /** Each line becomes a paragraph. */
  content: string
  icon?: IconShape
  /** "destructive" also warns with the icon's colour. */
  buttonCategory?: ButtonCategory
  buttonName?: string
  buttonLoading?: boolean
  /** Called with true when the person dismisses it. Whoever draws it takes `show` away. */
  onClose?(isDismissed: true): void
  onSubmit?(): void
  children?: ReactNode
  ref?: Ref<HTMLElement>
}

/** A question with an icon. The answer is the caller's to carry out. */
export function Popup({
  show = false,
  title,
  content,
  icon,
  buttonCategory,
  buttonName,
  buttonLoading = false,
  onClose,
  onSubmit,
  children,
  ref,
}: PopupProps) {
  const { translate } = useTranslations()
  const dismiss = () => onClose?.(true)
  return (
    <Modal
      ref={ref}
      show={show}
      onClose={dismiss}
      size="small"
      showCloseButton={false}
      aria-label={title ? undefined : content}
      className={styles.popup}
    >
      {icon && (
        <div className={styles.icon}>
          <IconCircle icon={icon} color={buttonCategory === 'destructive' ? colors.warning : colors.brand1} />
        </div>
      )}
      {title && <ModalHeader alignment="center">{title}</ModalHeader>}
      <ModalBody className={styles.body}>
        {content.split('\n').map((line, index) => (
          <p key={index} className={styles.paragraph}>
            {line}
          </p>
        ))}
        {children}
      </ModalBody>
      <ModalFooter growButtons>
        <Button category="blind" onClick={dismiss}>
          {translate('Cancel')}
        </Button>
        <Button category={buttonCategory} loading={buttonLoading} onClick={() => onSubmit?.()}>
          {buttonName}
        </Button>
      </ModalFooter>
    </Modal>
  )
}
