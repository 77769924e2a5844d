import { Spinner } from '~/kit/feedback/spinner'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import * as styles from './loading-dialog.css'

/** Says what people are waiting for. */
export default function CalendarPluginLoadingDialog({ resolve: { model } }: DialogProps<'calendarPluginLoadingModal'>) {
  return (
    <>
      <ModalHeader alignment="center" showCloseButton={false}>
        {model.message}
      </ModalHeader>
      <ModalBody className={styles.body}>
        <Spinner size="large" />
      </ModalBody>
    </>
  )
}
