import { Bell, Cable, ConciergeBell, Handshake, Lightbulb, Plug, Settings, Thermometer } from 'lucide-react'
import { ScreenView } from '~/kit/layout/screen-view'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { SettingsSections } from '~/parts/editing/settings-page'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'

/** What is settled about bookings: by owners for the whole account, by administrators for their locations. */
export default function ReservationSettings() {
  const general = { label: t('COMMON.LABELS.GENERAL', 'General'), icon: Settings }
  const integrations = { label: t('RESERVATIONS.SETTINGS.INTEGRATIONS', 'Integrations'), icon: Cable }
  const sensors = { label: t('RESERVATIONS.SETTINGS.SENSORS', 'IoT sensors'), icon: Thermometer }
  const drivers = { label: t('RESERVATIONS.SETTINGS.DRIVERS', 'Sensor drivers'), icon: Plug }
  const isOwner = permissionHelper.isAccountOwner()
  const hasRoom = useMediaQuery(mediaQueries.tabletLandscape)
  return (
    <SettingsSections
      title={t('RESERVATIONS.SETTINGS.TITLE', 'Reservation settings')}
      sections={[
        ...(isOwner ? [{ state: 'reservations.settings.general' as const, ...general }] : []),
        {
          state: 'reservations.settings.concierge',
          label: t('RESERVATIONS.SETTINGS.CONCIERGE', 'Concierge'),
          icon: ConciergeBell,
        },
        {
          state: 'reservations.settings.delegates',
          label: t('RESERVATIONS.SETTINGS.DELEGATES', 'Delegates'),
          icon: Handshake,
        },
        ...(isOwner ? [{ state: 'reservations.settings.integrations' as const, ...integrations }] : []),
        {
          state: 'reservations.settings.notifications',
          label: t('RESERVATIONS.SETTINGS.NOTIFICATIONS', 'Notifications'),
          icon: Bell,
        },
        {
          state: 'reservations.settings.iot-devices',
          label: t('RESERVATIONS.SETTINGS.DEVICES', 'IoT devices'),
          icon: Lightbulb,
        },
        // On a phone, a third row of tabs would leave the sensors half the screen.
        ...(hasRoom
          ? [{ state: 'reservations.settings.iot-sensors' as const, ...sensors }]
          : [
              { state: 'reservations.settings.iot-sensors.sensors' as const, ...sensors },
              { state: 'reservations.settings.iot-sensors.drivers' as const, ...drivers },
            ]),
      ]}
    >
      <ScreenView />
    </SettingsSections>
  )
}
