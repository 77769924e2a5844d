import { observer } from 'mobx-react-lite'
import type { Device } from '~/data/devices/device'
import { ScreenThumbnail } from '~/kit/media/thumbnail'
import { DeviceStatusBadge } from '~/parts/devices/device-status-badge'
import { RecordCard } from '~/parts/records/record-card'
import * as styles from './device-list.css'
import { useScreenCapture } from './screen-captures'

/** A display in the grid: what it shows, or why it doesn't. */
export const DvcDeviceCard = observer(function DvcDeviceCard({ model }: { model: Device }) {
  const picture = useScreenCapture(model.id)
  return (
    <div className={styles.card}>
      <RecordCard
        kind="display"
        imageSrc={picture}
        isWide
        isOff={isOff(model)}
        name={model.name}
        note={model.networkName}
      />
      {model.status && isOff(model) && (
        <div className={styles.status}>
          <DeviceStatusBadge status={model.status} />
        </div>
      )}
    </div>
  )
})

/** With it a row of the table opens. */
export const DeviceScreen = observer(function DeviceScreen({ device }: { device: Device }) {
  const picture = useScreenCapture(device.id)
  return (
    <span className={styles.screen}>
      <ScreenThumbnail imageSrc={picture} isOff={isOff(device)} />
    </span>
  )
})

const isOff = ({ status }: Device) => status !== undefined && status !== 'Online'
