import { ScreenView } from '~/kit/layout/screen-view'
import { StateTabs } from '~/parts/editing/state-tabs'
import { t } from '~/platform/texts/texts'

/** What measures at places, and the drivers by which the server understands it. */
export default function ReservationIotSensors() {
  return (
    <>
      <StateTabs
        aria-label={t('RESERVATIONS.SENSORS.TITLE', 'IoT Sensors')}
        tabs={[
          { state: 'reservations.settings.iot-sensors.sensors', label: t('RESERVATIONS.SENSORS.TITLE', 'IoT Sensors') },
          { state: 'reservations.settings.iot-sensors.drivers', label: t('RESERVATIONS.SENSORS.DRIVERS', 'Drivers') },
        ]}
      />
      <ScreenView />
    </>
  )
}
