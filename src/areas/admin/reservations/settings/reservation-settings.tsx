import { Bell, Cable, ConciergeBell, Lightbulb, Settings, Thermometer } from 'lucide-react'
import { ScreenView } from '~/kit/layout/screen-view'
import { SettingsSections } from '~/parts/editing/settings-page'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'

/** What is settled about bookings: by owners for the whole account, by administrators for their locations. */
export default function ReservationSettings() {
  const general = { label: t('COMMON.LABELS.GENERAL', 'General'), icon: Settings }
  const integrations = { label: t('RESERVATIONS.SETTINGS.INTEGRATIONS', 'Integrations'), icon: Cable }
  const isOwner = permissionHelper.isAccountOwner()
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
        {
          state: 'reservations.settings.iot-sensors',
          label: t('RESERVATIONS.SETTINGS.SENSORS', 'IoT sensors'),
          icon: Thermometer,
        },
      ]}
    >
      <ScreenView />
    </SettingsSections>
  )
}
