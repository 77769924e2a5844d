import { reservationIotHelper } from '~/data/sensors/reservation-iot-helper'
import type { SensorDriver } from '~/data/sensors/sensor'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Explained } from '~/kit/overlays/tooltip'
import { listFacts } from '~/platform/texts/phrases'
import * as styles from './driver-features.css'
import { nameFeature } from './feature-names'

interface Props {
  /** Of a sensor: some have none. */
  driver: Pick<SensorDriver, 'readingTypes'> | undefined
  /** Where there is room for words. */
  hasNames?: boolean
}

const mostShown = 4

/** What sensors with this driver measure, as pictures. */
export function DriverFeatures({ driver, hasNames = false }: Props) {
  const features = reservationIotHelper
    .mapDriverFeaturesFromPayload(driver?.readingTypes?.map(({ type }) => type) ?? [])
    .map(({ label, icon }) => ({ label: nameFeature(label), icon }))
  if (features.length === 0) return '—'
  // A number takes the room of one more.
  const shownCount = features.length > mostShown + 1 ? mostShown : features.length
  const others = features.slice(shownCount).map(({ label }) => label)
  return (
    <span className={hasNames ? styles.withNames : styles.features}>
      {features.slice(0, shownCount).map(({ label, icon }) => (
        <span key={label} className={styles.feature}>
          <img src={icon} width={18} height={18} alt={hasNames ? '' : label} title={label} />
          {hasNames && label}
        </span>
      ))}
      {others.length > 0 &&
        (hasNames ? (
          <Explained text={listFacts(others)}>
            <button type="button" className={styles.rest}>
              +{others.length} <VisuallyHidden>{listFacts(others)}</VisuallyHidden>
            </button>
          </Explained>
        ) : (
          <span role="img" aria-label={listFacts(others)} title={others.join('\n')} className={styles.rest}>
            +{others.length}
          </span>
        ))}
    </span>
  )
}
