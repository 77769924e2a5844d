import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { AppPreview } from '~/parts/devices/app-preview'
import type { DialogProps } from '~/platform/dialogs'
import * as styles from './preview-dialog.css'

/** What a display shows now. */
export default function DevicePreviewDialog({ resolve: { device } }: DialogProps<'dvcPreviewModal'>) {
  return (
    <>
      <ModalHeader subtitle={device.networkName}>{device.name}</ModalHeader>
      <ModalBody>
        <div className={styles.screen}>
          <AppPreview deviceId={device.id} />
        </div>
      </ModalBody>
    </>
  )
}
