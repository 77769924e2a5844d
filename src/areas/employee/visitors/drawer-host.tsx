import { lazyPart } from '~/kit/overlays/lazy-part'
import type { DialogProps } from '~/platform/dialogs'

const InviteDrawer = lazyPart(() => import('./invite/visitors-invite-sidebar'))

const VisitDrawer = lazyPart(() => import('./visit/visit-drawer'))
const VisitorSidebar = lazyPart(() => import('./visit/visitor-sidebar'))

/** The drawers with visits, visitors and invitations, by their type. */
export default function DrawerHost({ resolve: { model }, ...dialog }: DialogProps<'visitorsSidebarModal'>) {
  switch (model.sidebarType) {
    case 'invite':
      return <InviteDrawer {...dialog} {...model} />
    case 'event':
    case 'party':
      return <VisitDrawer {...dialog} {...model} />
    case 'visitor':
      return <VisitorSidebar {...dialog} {...model} />
  }
}
