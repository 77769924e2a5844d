import { useCurrentStateAndParams } from '@uirouter/react'
import { ScreenView } from '~/kit/layout/screen-view'
import { EditingPage } from '~/parts/editing/editor-page'
import { StateTabs } from '~/parts/editing/state-tabs'
import { t } from '~/platform/texts/texts'
import { findIntegrationTabs } from './tabs'
import { unseen } from './integrations.css'

/**
 * What connects the organisation with services elsewhere. Each tab's list is drawn inside; its one thing to do is an
 * `EditorAction`. The page of a single passport is a page by itself.
 */
export default function IntegrationsPage() {
  const { name = '' } = useCurrentStateAndParams().state
  if (name === 'integrations.passport.edit') return <ScreenView />

  const title = t('INTEGRATIONS.TITLE', 'Integrations')
  const tabs = findIntegrationTabs()
  return (
    <EditingPage title={title}>
      {/* Behind an open connector they only keep their place. */}
      <div className={tabs.some(({ state }) => state === name) ? undefined : unseen}>
        <StateTabs aria-label={title} tabs={tabs} />
      </div>
      <ScreenView />
    </EditingPage>
  )
}
