import type { DriverFeature } from '~/data/sensors/reservation-iot-helper'

interface Props {
  feature: DriverFeature
  className?: string
}

/** What one kind of sensor can measure. Whoever points at it reads its name. */
export const DriverFeatureImage = ({ feature: { icon, name }, className }: Props) => (
  <img className={className} src={icon} alt={name} title={name} />
)
