import { registerDialogs } from '~/platform/dialogs'

registerDialogs({
  changeAccountModal: () => import('./change-account-dialog'),
  userProfileSidebarModal: () => import('./profile-sidebar'),
  browseUserSettingsModal: () => import('./user-settings-dialog'),
})
