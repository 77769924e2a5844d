import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** What people set up for themselves. `initialTab` is one of the settings, such as "location". */
    userSettingsModal: { show: boolean; initialTab?: string; onClose(): void }
  }
}

registerScreens({
  userSettingsModal: async () => ({ default: (await import('./user-settings-dialog')).UserSettingsModal }),
})
