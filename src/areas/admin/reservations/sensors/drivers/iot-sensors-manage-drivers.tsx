import { observable } from 'mobx'
import { Plus } from 'lucide-react'
import { reservationIotApiService } from '~/data/sensors/reservation-iot-api-service'
import { Skeleton } from '~/kit/feedback/skeleton'
import { PageAction } from '~/kit/layout/admin-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { EditorAction } from '~/parts/editing/editor-page'
import { LoadFailure } from '~/parts/screens/load-failure'
import { largestPage } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { addDriver } from './driver-actions'
import { IotDriverCard } from './iot-driver-card'
import * as styles from './iot-driver-card.css'

/** The drivers by which the server understands sensors: those that came with it, and what people have uploaded. */
export default function IotSensorsManageDrivers() {
  const { result: drivers, hasFailed, reload } = useLoaded(readDrivers)
  const add = () => void addDriver(reload)
  const addLabel = t('RESERVATIONS.DRIVERS.ADD', 'Add driver')
  return (
    <>
      <EditorAction>
        <PageAction icon={Plus} onClick={add}>
          {addLabel}
        </PageAction>
      </EditorAction>
      {hasFailed && (
        <LoadFailure text={t('RESERVATIONS.DRIVERS.FAILED', 'The drivers didn’t load.')} onTryAgain={reload} />
      )}
      {!drivers && !hasFailed && (
        <div className={styles.cards} aria-busy>
          {[1, 2, 3, 4].map((key) => (
            <Skeleton key={key} height={188} borderRadius={20} />
          ))}
        </div>
      )}
      {drivers?.length === 0 && (
        <EmptyState
          imageSrc="images/iot/driver-cta.svg"
          title={t('RESERVATIONS.DRIVERS.EMPTY', 'No drivers yet')}
          text={t('RESERVATIONS.DRIVERS.EMPTY_TEXT', 'Makers of sensors offer them for download.')}
          buttonText={addLabel}
          buttonIcon={Plus}
          onButtonClick={add}
        />
      )}
      {drivers && drivers.length > 0 && (
        <ul className={styles.cards} aria-label={t('RESERVATIONS.SENSORS.DRIVERS', 'Drivers')}>
          {drivers.map((driver) => (
            <li key={driver.id} className={styles.place}>
              <IotDriverCard driver={driver} notifyChanges={reload} />
            </li>
          ))}
        </ul>
      )}
    </>
  )
}

const readDrivers = () =>
  reservationIotApiService.sensors
    .getIotSensorDrivers({ limit: largestPage, sortBy: 'name' })
    .map(({ items }) => observable(items))
