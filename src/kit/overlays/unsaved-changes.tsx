import { Button } from '~/kit/buttons/button'
import { useTranslations } from '~/kit/translations'
import type { DialogProps } from '~/platform/dialogs'
import { ModalBody, ModalFooter, ModalHeader } from './dialog-parts'
import { text } from './modal.css'

export interface LeavingProps {
  /** Stays with the changes; also when the dialog is dismissed. */
  onContinue(): void
  onLeave(): void
}

/** Asks whoever is about to lose what they typed. */
export default function UnsavedChangesDialog({ close, dismiss }: DialogProps<'unsavedChangesModal'>) {
  return <UnsavedChanges onLeave={() => close(true)} onContinue={() => void dismiss('cancel')} />
}

export function UnsavedChanges({ onContinue, onLeave }: LeavingProps) {
  const { translate } = useTranslations()
  return (
    <>
      <ModalHeader showCloseButton={false}>{translate('You have unsaved changes')}</ModalHeader>
      <ModalBody className={text}>{translate('They will be lost if you leave now.')}</ModalBody>
      <ModalFooter alignment="space-between" growButtons>
        <Button category="blind" onClick={onLeave}>
          {translate('Leave without saving')}
        </Button>
        <Button onClick={onContinue} autoFocus>
          {translate('Continue editing')}
        </Button>
      </ModalFooter>
    </>
  )
}
