/** Tabs of the user settings, in their order; `Sref` is the state that a tab opens. */
export const UserSettingsEnums = {
  Tabs: {
    General: { Value: 'general', Label: 'General', Sref: 'users.settings.general' },
    UserProfile: { Value: 'user-profile', Label: 'User Profile', Sref: 'users.settings.userprofile' },
    SignInSettings: { Value: 'sign-in-settings', Label: 'Sign in Settings', Sref: 'users.settings.signinsettings' },
    AccountAuthentication: {
      Value: 'account-authentication',
      Label: 'Account Authentication',
      Sref: 'users.settings.accountauthentication',
    },
    UserProvisioning: {
      Value: 'user-provisioning',
      Label: 'User Provisioning',
      Sref: 'users.settings.userprovisioning',
    },
  },
} as const
