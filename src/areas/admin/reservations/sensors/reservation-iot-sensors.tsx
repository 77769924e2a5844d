import { useCurrentStateAndParams } from '@uirouter/react'
import { ScreenView } from '~/kit/layout/screen-view'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { tabs as tabRow } from '~/parts/editing/editing.css'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

/** What measures at places, and the drivers by which the server understands it. */
export default function ReservationIotSensors() {
  const { name = '' } = useCurrentStateAndParams().state
  const tabs = [
    { state: 'reservations.settings.iot-sensors.sensors', label: t('RESERVATIONS.SENSORS.TITLE', 'IoT Sensors') },
    { state: 'reservations.settings.iot-sensors.drivers', label: t('RESERVATIONS.SENSORS.DRIVERS', 'Drivers') },
  ] as const
  return (
    <>
      <div className={tabRow}>
        <Tabs index={tabs.findIndex(({ state }) => state === name)}>
          <TabList aria-label={t('RESERVATIONS.SENSORS.TITLE', 'IoT Sensors')}>
            {tabs.map(({ state, label }) => (
              <Tab key={state} href={routerService.getHref(state) ?? undefined}>
                {label}
              </Tab>
            ))}
          </TabList>
        </Tabs>
      </div>
      <ScreenView />
    </>
  )
}
