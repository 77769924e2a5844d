import { Cable, KeyRound, Settings } from 'lucide-react'
import { ScreenView } from '~/kit/layout/screen-view'
import { SettingsPage } from '~/parts/editing/settings-page'
import { getListHref } from '~/parts/records/use-list-query'
import { isBroadcastConnectorsSupported } from '~/platform/session/platform-version'
import { t } from '~/platform/texts/texts'

/** What owners settle about broadcasts, for the whole account. */
export default function BroadcastsSettings() {
  const connectors = {
    state: 'broadcasts.settings.connectors',
    label: t('BROADCASTS.SETTINGS.CONNECTORS', 'Broadcast Connectors'),
    icon: Cable,
  } as const
  return (
    <SettingsPage
      title={t('BROADCASTS.SETTINGS.TITLE', 'Broadcast settings')}
      backHref={getListHref('broadcasts.directory.list')}
      sections={[
        { state: 'broadcasts.settings.general', label: t('COMMON.LABELS.GENERAL', 'General'), icon: Settings },
        {
          state: 'broadcasts.settings.permissions',
          label: t('BROADCASTS.SETTINGS.PERMISSIONS', 'Permissions'),
          icon: KeyRound,
        },
        ...(isBroadcastConnectorsSupported() ? [connectors] : []),
      ]}
    >
      <ScreenView />
    </SettingsPage>
  )
}
