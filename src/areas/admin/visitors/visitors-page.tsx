import { useEffect } from 'react'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import { ScreenView } from '~/kit/layout/screen-view'
import { EditingPage } from '~/parts/editing/editor-page'
import { StateTabs } from '~/parts/editing/state-tabs'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'

/** Everything about visitors for those who administer a location; its owners also settle what holds for all. */
export default function VisitorsPage() {
  // Types and purposes have the names that the organisation gives them.
  useEffect(() => void eaVisitorsService.refreshVisitorUserConfiguration(), [])
  const title = t('VISITORS.TITLE', 'Visitors')
  return (
    <EditingPage title={title}>
      <StateTabs aria-label={title} tabs={findTabs()} />
      <ScreenView />
    </EditingPage>
  )
}

const findTabs = () => {
  const directory = { state: 'visitors.visitors', label: t('VISITORS.TABS.VISITORS', 'Visitors') } as const
  if (!permissionHelper.isAccountOwner()) return [directory]
  return [
    directory,
    { state: 'visitors.analytics', label: t('VISITORS.TABS.ANALYTICS', 'Analytics') } as const,
    { state: 'visitors.settings', label: t('VISITORS.TABS.SETTINGS', 'Settings') } as const,
  ]
}
