import { Bell, ClipboardList, ConciergeBell, Settings, ShieldAlert, Tags } from 'lucide-react'
import { ScreenView } from '~/kit/layout/screen-view'
import { SettingsSections } from '~/parts/editing/settings-page'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { t } from '~/platform/texts/texts'

/** What owners settle about visitors, for the whole account. */
export default function VisitorsSettings() {
  const hasWatchlist = featureService.isFeatureSupported(PlatformEnums.Features.VisitorsWatchlist)
  return (
    <SettingsSections
      title={t('VISITORS.SETTINGS.TITLE', 'Visitor settings')}
      sections={[
        { state: 'visitors.settings.general', label: t('COMMON.LABELS.GENERAL', 'General'), icon: Settings },
        {
          state: 'visitors.settings.preregistration',
          label: t('VISITORS.SETTINGS.REGISTRATION', 'Registration'),
          icon: ClipboardList,
        },
        {
          state: 'visitors.settings.gatekeepers',
          label: t('VISITORS.SETTINGS.FACILITATORS', 'Facilitators'),
          icon: ConciergeBell,
        },
        ...(hasWatchlist
          ? [
              {
                state: 'visitors.settings.watchlist' as const,
                label: t('VISITORS.SETTINGS.WATCHLIST', 'Watchlist'),
                icon: ShieldAlert,
              },
            ]
          : []),
        {
          state: 'visitors.settings.notifications',
          label: t('VISITORS.SETTINGS.NOTIFICATIONS', 'Notifications'),
          icon: Bell,
        },
        {
          state: 'visitors.settings.typepurpose',
          label: t('VISITORS.SETTINGS.TYPES', 'Visitor Type/Purpose'),
          icon: Tags,
        },
      ]}
    >
      <ScreenView />
    </SettingsSections>
  )
}
