import { useEffect, useState } from 'react'
import { extensionService } from '~/data/extensions/extension-service'
import { ScreenView } from '~/kit/layout/screen-view'
import { EditingPage } from '~/parts/editing/editor-page'
import { StateTabs } from '~/parts/editing/state-tabs'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'

/** What goes on at the server, for those who look after the whole portal. */
export default function DgmDiagnostics() {
  const [isPortalAdmin] = useState(() => permissionHelper.isPortalAdmin())
  useEffect(() => {
    if (!isPortalAdmin) extensionService.gotoDefaultExtension()
  }, [isPortalAdmin])
  if (!isPortalAdmin) return null

  const title = t('DIAGNOSTICS.TITLE', 'Diagnostics')
  return (
    <EditingPage title={title}>
      <StateTabs
        aria-label={title}
        tabs={[
          { state: 'diagnostics.transactions', label: t('DIAGNOSTICS.TABS.TRANSACTIONS', 'Transactions') },
          { state: 'diagnostics.users', label: t('DIAGNOSTICS.TABS.USERS', 'Users') },
          { state: 'diagnostics.analytics', label: t('DIAGNOSTICS.TABS.ANALYTICS', 'Analytics') },
        ]}
      />
      <ScreenView />
    </EditingPage>
  )
}
