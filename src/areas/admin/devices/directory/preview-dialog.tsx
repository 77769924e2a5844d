import { deviceService } from '~/data/devices/device-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { DevicePreview } from '~/parts/devices/device-preview'
import type { DialogProps } from '~/platform/dialogs'

/** What a display shows now. */
export default function DevicePreviewDialog({ resolve: { device } }: DialogProps<'dvcPreviewModal'>) {
  // Most displays hang as it does without this.
  const { result: config } = useLoaded(() => deviceService.getDeviceConfig(device.id))
  return (
    <>
      <ModalHeader subtitle={device.networkName}>{device.name}</ModalHeader>
      <ModalBody>
        <DevicePreview deviceId={device.id} config={config} />
      </ModalBody>
    </>
  )
}
