import { useCurrentStateAndParams } from '@uirouter/react'
import { ScreenView } from '~/kit/layout/screen-view'
import { EditingPage } from '~/parts/editing/editor-page'
import { StateTabs } from '~/parts/editing/state-tabs'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'

/** How the organisation's screens, places and people are used: figures for its owners, reports for all administrators. */
export default function AnalyticsPage() {
  const { name = '' } = useCurrentStateAndParams().state
  const title = t('ANALYTICS.TITLE', 'Analytics')
  // Settings are a place of their own, with a way back.
  const isInSettings = name.startsWith('analytics.reporting.settings')
  return (
    <EditingPage title={title}>
      {!isInSettings && <StateTabs aria-label={title} tabs={findTabs()} />}
      <ScreenView />
    </EditingPage>
  )
}

const findTabs = () => {
  const reports = { state: 'analytics.reporting', label: t('ANALYTICS.TABS.REPORTS', 'Reports') } as const
  const figures = { state: 'analytics.analytics', label: t('ANALYTICS.TABS.ANALYTICS', 'Analytics') } as const
  return permissionHelper.isAccountOwner() ? [figures, reports] : [reports]
}
