import { deviceService } from '~/data/devices/device-service'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { AppPreview } from '~/parts/devices/app-preview'
import { getHangingSize } from '~/parts/devices/display-size'
import type { DialogProps } from '~/platform/dialogs'
import * as styles from './preview-dialog.css'

/** What a display shows now. */
export default function DevicePreviewDialog({ resolve: { device } }: DialogProps<'dvcPreviewModal'>) {
  const { result: size } = useLoaded(() => readSize(device.id))
  return (
    <>
      <ModalHeader subtitle={device.networkName}>{device.name}</ModalHeader>
      <ModalBody className={styles.body}>
        <div className={styles.screen} style={size && { '--width': size.displayWidth, '--height': size.displayHeight }}>
          {size ? <AppPreview deviceId={device.id} options={size} /> : <Skeleton height="100%" />}
        </div>
      </ModalBody>
    </>
  )
}

const usual = { displayWidth: 1920, displayHeight: 1080 }

/** Most displays hang like that, also when nobody can say it now. */
async function readSize(id: string) {
  const config = await deviceService.getDeviceConfig(id).catch(() => null)
  return getHangingSize(config?.displayConfiguration?.orientation) ?? usual
}
