import { LayoutTemplate } from 'lucide-react'
import { ScreenView } from '~/kit/layout/screen-view'
import { Breadcrumbs } from '~/kit/navigation/breadcrumbs'
import { widerStack } from '~/kit/styles/arranging.css'
import { SettingsSections } from '~/parts/editing/settings-page'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

/** What the organisation's owners settle for all reports. */
export default function AnlReportingSettings() {
  const settings = t('COMMON.LABELS.SETTINGS', 'Settings')
  return (
    <div className={widerStack}>
      <Breadcrumbs
        items={[
          {
            name: t('ANALYTICS.TABS.REPORTS', 'Reports'),
            href: routerService.getHref('analytics.reporting.reports'),
          },
          { name: settings },
        ]}
      />
      <SettingsSections
        title={settings}
        sections={[
          {
            state: 'analytics.reporting.settings.reporttemplates',
            label: t('REPORTS.TEMPLATES.TITLE', 'Report Templates'),
            icon: LayoutTemplate,
          },
        ]}
      >
        <ScreenView />
      </SettingsSections>
    </div>
  )
}
