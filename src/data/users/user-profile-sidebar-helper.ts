import { createDrawerStack } from '~/platform/drawer-stack'
import type { User } from './user'

export interface ProfileSidebar {
  sidebarType: 'settings' | 'location' | 'language' | 'landingView' | 'temperatureUnit' | 'connections'
  /** The signed-in person's own record. It changes in place. */
  item: User
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    userProfileSidebarModal: { resolve: { model: ProfileSidebar }; result: unknown }
  }
}

const drawers = createDrawerStack<'userProfileSidebarModal'>()

/** Drawers in which people set up their own client. They lie on top of each other, each over the one that it came from. */
export const userProfileSidebarHelper = {
  openSettingsSidebar: (item: User) => userProfileSidebarHelper.openSidebar({ sidebarType: 'settings', item }),
  openLocationSidebar: (item: User) => userProfileSidebarHelper.openSidebar({ sidebarType: 'location', item }),
  openLanguageSidebar: (item: User) => userProfileSidebarHelper.openSidebar({ sidebarType: 'language', item }),
  openLandingViewSidebar: (item: User) => userProfileSidebarHelper.openSidebar({ sidebarType: 'landingView', item }),
  openTemperatureUnitSidebar: (item: User) =>
    userProfileSidebarHelper.openSidebar({ sidebarType: 'temperatureUnit', item }),

  /** Resolves with the drawer's answer, and rejects when people leave it. */
  openSidebar: (model: ProfileSidebar): Promise<unknown> =>
    drawers.open({ component: 'userProfileSidebarModal', resolve: { model } }).result,

  /** Closes the newest one. False when there is none. */
  closeSidebar: drawers.closeTop,
}
