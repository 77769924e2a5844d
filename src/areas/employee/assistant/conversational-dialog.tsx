import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { AssistantConversation } from './conversation'

export default function ConversationalDialog({ resolve }: DialogProps<'cimConversationalModal'>) {
  return (
    <AssistantConversation model={resolve.model}>
      {({ messages, field }) => (
        <>
          <ModalHeader>{t('EMPLOYEEAPP.CONVERSATIONAL.LABELS.TITLE', 'Ask the assistant')}</ModalHeader>
          <ModalBody isTall>{messages}</ModalBody>
          <ModalFooter>{field}</ModalFooter>
        </>
      )}
    </AssistantConversation>
  )
}
