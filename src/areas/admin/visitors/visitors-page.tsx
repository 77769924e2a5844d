import { useCurrentStateAndParams } from '@uirouter/react'
import { useEffect } from 'react'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import { ScreenView } from '~/kit/layout/screen-view'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { EditingPage } from '~/parts/editing/editor-page'
import { tabs as tabRow } from '~/parts/editing/editing.css'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { hasState, routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

/** Everything about visitors for those who administer a location; its owners also settle what holds for all. */
export default function VisitorsPage() {
  const { name = '' } = useCurrentStateAndParams().state
  // Types and purposes have the names that the organisation gives them.
  useEffect(() => void eaVisitorsService.refreshVisitorUserConfiguration(), [])
  const title = t('VISITORS.TITLE', 'Visitors')
  const tabs = findTabs()
  return (
    <EditingPage title={title}>
      {tabs.length > 1 && (
        <div className={tabRow}>
          <Tabs index={tabs.findIndex(({ state }) => name === state || name.startsWith(`${state}.`))}>
            <TabList aria-label={title}>
              {tabs.map(({ state, label }) => (
                <Tab key={state} href={routerService.getHref(state) ?? undefined}>
                  {label}
                </Tab>
              ))}
            </TabList>
          </Tabs>
        </div>
      )}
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
  ].filter(({ state }) => hasState(state))
}
