import { Settings } from 'lucide-react'
import { ScreenView } from '~/kit/layout/screen-view'
import { SettingsPage } from '~/parts/editing/settings-page'
import { t } from '~/platform/texts/texts'

/** What account owners settle for all displays. */
export default function DeviceSettings() {
  return (
    <SettingsPage
      title={t('DEVICES.SETTINGS.TITLE', 'Display settings')}
      sections={[
        { state: 'devices.settings.setting.general', label: t('COMMON.LABELS.GENERAL', 'General'), icon: Settings },
      ]}
    >
      <ScreenView />
    </SettingsPage>
  )
}
