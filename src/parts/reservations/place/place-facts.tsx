import { Layers, Users } from 'lucide-react'
import type { ReactNode } from 'react'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { countSeats } from '~/data/reservations/places/place-labels'
import type { Resource } from '~/data/reservations/places/resource'
import { sensorHelper } from '~/data/sensors/sensor-helper'
import { Chip } from '~/kit/fields/chip'
import { Icon, type IconShape } from '~/kit/icons/icon'
import { t } from '~/platform/texts/texts'
import * as styles from './place-details.css'

type Facts = Partial<
  Pick<Resource, 'capacity' | 'currentCapacity' | 'facilities' | 'sensorReadings' | 'sourceObject'>
> & {
  /** Of a building, where the caller knows better how many are in use. */
  floorCount?: number
}

/** How many people fit in, how many floors there are, what is there, and how it feels. */
export function PlaceFacts({
  capacity,
  currentCapacity = capacity,
  facilities = [],
  sensorReadings = {},
  sourceObject,
  floorCount = Number(sourceObject?.metadata?.floorCount ?? 0),
}: Facts) {
  const readings = browseReservationUIService.isSurfaceSensorInformationEnabled()
    ? Object.values(sensorReadings).flatMap(([reading]) => reading ?? [])
    : []
  return (
    <div className={styles.facts}>
      {currentCapacity ? <Fact icon={Users}>{countSeats(currentCapacity)}</Fact> : null}
      {floorCount > 0 && (
        <Fact icon={Layers}>
          {t('EMPLOYEEAPP.RESERVATIONS.LABELS.FLOORS_COUNT', '{{count | one: # floor | other: # floors}}', {
            count: floorCount,
          })}
        </Fact>
      )}
      {readings.map(({ type, reading }) => (
        <span key={type}>{sensorHelper.getSensorReadingString(type, reading)}</span>
      ))}
      {facilities.map(({ type, name }) => (
        <Chip key={type}>{name}</Chip>
      ))}
    </div>
  )
}

const Fact = ({ icon, children }: { icon: IconShape; children: ReactNode }) => (
  <span className={styles.fact}>
    <Icon path={icon} size={18} />
    {children}
  </span>
)
