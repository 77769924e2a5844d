import { ScreenView } from '~/kit/layout/screen-view'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { StateTabs } from '~/parts/editing/state-tabs'
import { t } from '~/platform/texts/texts'

/** What measures at places, and the drivers by which the server understands it. A phone has both among the settings. */
export default function ReservationIotSensors() {
  const hasRoom = useMediaQuery(mediaQueries.tabletLandscape)
  const title = t('RESERVATIONS.SENSORS.TITLE', 'IoT Sensors')
  return (
    <>
      {hasRoom && (
        <StateTabs
          aria-label={title}
          tabs={[
            { state: 'reservations.settings.iot-sensors.sensors', label: title },
            { state: 'reservations.settings.iot-sensors.drivers', label: t('RESERVATIONS.SENSORS.DRIVERS', 'Drivers') },
          ]}
        />
      )}
      <ScreenView />
    </>
  )
}
