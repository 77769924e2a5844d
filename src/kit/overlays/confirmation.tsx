import { Button } from '~/kit/buttons/button'
import { InlineMarkup } from '~/kit/feedback/inline-markup'
import { useTranslations } from '~/kit/translations'
import type { DialogProps } from '~/platform/dialogs'
import { ModalBody, ModalFooter, ModalHeader } from './dialog-parts'
import { text } from './modal.css'

/** The question or news of `modalService.openConfirmation` and `openNotification`. */
export default function ConfirmationModal({ resolve, close, dismiss }: DialogProps<'confirmationModal'>) {
  const { translate } = useTranslations()
  const { title, content, confirmLabel, cancelLabel, isDestructive = false } = resolve
  return (
    <>
      <ModalHeader showCloseButton={false}>{title}</ModalHeader>
      {content && (
        <ModalBody className={text}>
          <InlineMarkup text={content} />
        </ModalBody>
      )}
      <ModalFooter>
        {cancelLabel !== '' && (
          <Button category="blind" onClick={() => dismiss('cancel')} autoFocus={isDestructive}>
            {cancelLabel ?? translate('Cancel')}
          </Button>
        )}
        <Button
          category={isDestructive ? 'destructive' : 'primary'}
          onClick={() => close(true)}
          autoFocus={!isDestructive}
        >
          {confirmLabel ?? translate('OK')}
        </Button>
      </ModalFooter>
    </>
  )
}
