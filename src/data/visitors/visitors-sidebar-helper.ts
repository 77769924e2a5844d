import { type DialogInstance } from '~/platform/dialogs'
import { createDrawerStack } from '~/platform/drawer-stack'
import type { VisitorsEnums } from '~/platform/enums/visitors-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { deepCopy } from '~/platform/records'
import type { InviteAttendee } from './invite-attendee'

/** A visit opens by its `id` and is read afresh. */
interface VisitDrawerOptions {
  /** Shows this one of a party. */
  selectedVisitorId?: string
  /** Nobody can change the invitation from there. */
  hideEditButtons?: boolean
}

/** An invitation begins empty, with people from a list, or as the visit that is to change. */
export type InviteDrawerItem =
  | { id: string }
  | { isImport: true; visitors: InviteAttendee[]; isVisitorEmailRequired?: boolean }

export interface InviteDrawerOptions {
  /** Stands in the drawer from the start. */
  error?: {
    message: string
    icon?: string
    allowClose?: boolean
    action?: ValueOf<typeof VisitorsEnums.ErrorActions>
  }
}

/** Some questions are only for one type of visitors. */
type VisitorDrawerItem = { id: string; visitorType?: string }

export type VisitorDrawer =
  | { sidebarType: 'event' | 'party'; item: { id: string }; options?: VisitDrawerOptions }
  | { sidebarType: 'invite'; item?: InviteDrawerItem; options?: InviteDrawerOptions }
  | { sidebarType: 'visitor'; item: VisitorDrawerItem; options?: { readOnly?: boolean } }

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** One drawer for each type. Those that have something to lose set their own guard. */
    visitorsSidebarModal: { resolve: { model: VisitorDrawer }; result: unknown }
  }
}

type Drawer = DialogInstance<unknown>

const drawers = createDrawerStack<'visitorsSidebarModal'>()

/** Opens the drawers with visits, visitors and invitations. Records are copied, so a drawer never changes the caller's. */
export const visitorsSidebarHelper = {
  openEventSidebar: (item: { id: string }, options?: VisitDrawerOptions): Drawer =>
    visitorsSidebarHelper.openSidebar({ sidebarType: 'event', item: deepCopy(item), options }),

  openPartySidebar: (item: { id: string }, options?: VisitDrawerOptions): Drawer =>
    visitorsSidebarHelper.openSidebar({ sidebarType: 'party', item: deepCopy(item), options }),

  openInviteSidebar: (item?: InviteDrawerItem, options?: InviteDrawerOptions): Drawer =>
    visitorsSidebarHelper.openSidebar({ sidebarType: 'invite', item: deepCopy(item), options }),

  openVisitorSidebar: (item: VisitorDrawerItem, options?: { readOnly?: boolean }, onDismiss?: () => void): Drawer =>
    visitorsSidebarHelper.openSidebar({ sidebarType: 'visitor', item: deepCopy(item), options }, undefined, onDismiss),

  /** `size` "lg" is a wide one. `onDismiss` isn't called when the drawer ends with an answer. */
  openSidebar: (model: VisitorDrawer, size?: string, onDismiss?: () => void): Drawer =>
    drawers.open({ component: 'visitorsSidebarModal', size, resolve: { model } }, onDismiss),

  /** Closes the top one, unless it asks and people stay. False when none is open. */
  closeSidebar: drawers.closeTop,
}
