import { ScreenView } from '~/kit/layout/screen-view'
import { EditingPage } from '~/parts/editing/editor-page'
import { StateTabs } from '~/parts/editing/state-tabs'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'

/** Chats outside that follow channels, and the accounts through which they do. */
export default function ClbCollabHome() {
  const title = t('COLLAB.TITLE', 'Business Apps')
  const chats = { state: 'clb.home.chats', label: t('COLLAB.TABS.CHATS', 'Chats') } as const
  const accounts = { state: 'clb.home.accounts', label: t('COLLAB.TABS.ACCOUNTS', 'Accounts') } as const
  return (
    <EditingPage title={title}>
      <StateTabs aria-label={title} tabs={permissionHelper.isAccountOwner() ? [chats, accounts] : [chats]} />
      <ScreenView />
    </EditingPage>
  )
}
