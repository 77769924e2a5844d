import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { ImagePrompt } from './image-prompt'

export default function ImagePromptDialog({ resolve, close, dismiss }: DialogProps<'cimMediaPromptModal'>) {
  return (
    <ImagePrompt options={resolve.options} onSubmit={close} onCancel={() => void dismiss('cancel')}>
      {({ form, buttons }) => (
        <>
          <ModalHeader>{t('EMPLOYEEAPP.AI.LABELS.MAKE_PICTURE', 'Have a picture made')}</ModalHeader>
          <ModalBody>{form}</ModalBody>
          <ModalFooter>{buttons}</ModalFooter>
        </>
      )}
    </ImagePrompt>
  )
}
