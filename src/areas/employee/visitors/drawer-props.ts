import type { VisitorDrawer } from '~/data/visitors/visitors-sidebar-helper'
import type { DialogProps } from '~/platform/dialogs'

/**
 * What the drawer of a type is drawn with. `dismiss('cancel')` ends only this one, `dismiss('closeAll')` also those below
 * it. One that has something to lose sets its `guard`, which every way out passes.
 */
export type VisitorDrawerProps<Type extends VisitorDrawer['sidebarType']> = Omit<
  DialogProps<'visitorsSidebarModal'>,
  'resolve'
> &
  Omit<Extract<VisitorDrawer, { sidebarType: Type }>, 'sidebarType'>
