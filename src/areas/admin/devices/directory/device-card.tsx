import { Tag } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { Device } from '~/data/devices/device'
import { Icon } from '~/kit/icons/icon'
import { ScreenThumbnail } from '~/kit/media/thumbnail'
import { DeviceStatusBadge } from '~/parts/devices/device-status-badge'
import { FirstOfSeveral } from '~/parts/records/first-of-several'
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
      <span className={styles.tags}>
        <FirstOfSeveral icon={Tag} names={model.tags} />
      </span>
      {model.status && isOff(model) && (
        <div className={styles.status}>
          <DeviceStatusBadge status={model.status} />
        </div>
      )}
    </div>
  )
})

/** In a row there is room for all. */
export const AllTags = ({ tags = [] }: Pick<Device, 'tags'>) =>
  tags.length > 0 && (
    <span className={styles.allTags}>
      <Icon path={Tag} size={14} />
      <bdi>{tags.join(', ')}</bdi>
    </span>
  )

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
