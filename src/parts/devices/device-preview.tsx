import type { DeviceConfig } from '~/data/devices/device-configuration'
import { AppPreview } from './app-preview'
import * as styles from './device-preview.css'
import { getDisplaySize, getHangingSize } from './display-size'

interface Props {
  deviceId: string
  /** Says how it hangs. Until it is known, the display lies. */
  config: DeviceConfig | null | undefined
  /** It shows nothing at the moment, so this is only what it would show. */
  isStopped?: boolean
}

/** What a display shows now, in its own shape. */
export function DevicePreview({ deviceId, config, isStopped = false }: Props) {
  const options = getHangingSize(config?.displayConfiguration?.orientation)
  const { width, height } = getDisplaySize(options)
  return (
    <div className={styles.display} data-stopped={isStopped || undefined} style={{ '--ratio': width / height }}>
      <AppPreview deviceId={deviceId} options={options} />
    </div>
  )
}
