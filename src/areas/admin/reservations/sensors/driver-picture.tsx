import type { SensorDriver } from '~/data/sensors/sensor'
import { Thumbnail } from '~/kit/media/thumbnail'

/** Its own, or the sign of a sensor. */
export const DriverPicture = ({ driver, size }: { driver: Pick<SensorDriver, 'iconUrl'>; size: number }) => (
  <Thumbnail imageSrc={driver.iconUrl || 'images/iot/icon-duotone.svg'} size={size} />
)
