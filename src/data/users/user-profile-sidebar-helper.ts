import { modalService, type DialogInstance } from '~/platform/dialogs'
import type { User } from './user'

export interface ProfileSidebar {
  sidebarType: 'settings' | 'location' | 'language' | 'landingView' | 'temperatureUnit'
  /** The signed-in person's own record. It changes in place. */
  item: User
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    userProfileSidebarModal: { resolve: { model: ProfileSidebar }; result: unknown }
  }
}

const open = new Set<DialogInstance<unknown>>()
const newest = () => [...open].at(-1)

/** Drawers in which people set up their own client. They lie on top of each other, each over the one that it came from. */
export const userProfileSidebarHelper = {
  openSettingsSidebar: (item: User) => userProfileSidebarHelper.openSidebar({ sidebarType: 'settings', item }),
  openLocationSidebar: (item: User) => userProfileSidebarHelper.openSidebar({ sidebarType: 'location', item }),
  openLanguageSidebar: (item: User) => userProfileSidebarHelper.openSidebar({ sidebarType: 'language', item }),
  openLandingViewSidebar: (item: User) => userProfileSidebarHelper.openSidebar({ sidebarType: 'landingView', item }),
  openTemperatureUnitSidebar: (item: User) =>
    userProfileSidebarHelper.openSidebar({ sidebarType: 'temperatureUnit', item }),

  /** Resolves with the drawer's answer, and rejects when people leave it. A click beside the drawers closes all. */
  openSidebar(model: ProfileSidebar): Promise<unknown> {
    const drawer = modalService.open({ component: 'userProfileSidebarModal', kind: 'drawer', resolve: { model } })
    open.add(drawer)
    let wayOut: unknown
    drawer.guard((way) => {
      wayOut = way
      return true
    })
    const takeOff = () => open.delete(drawer)
    drawer.result.then(takeOff, () => {
      takeOff()
      if (wayOut === 'backdrop click' || wayOut === 'closeAll') void newest()?.dismiss(wayOut)
    })
    return drawer.result
  },

  /** Closes the newest one. False when there is none. */
  closeSidebar(): boolean {
    const drawer = newest()
    if (!drawer) return false
    open.delete(drawer)
    drawer.close(undefined)
    return true
  },
}
