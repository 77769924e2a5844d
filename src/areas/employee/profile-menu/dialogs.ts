import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    browseUserSettingsModal: { resolve: { model: { initialTab?: string } }; result: unknown }
  }
}

registerDialogs({
  changeAccountModal: () => import('./change-account-dialog'),
  userProfileSidebarModal: () => import('./profile-sidebar'),
  browseUserSettingsModal: () => import('./user-settings-dialog'),
})
