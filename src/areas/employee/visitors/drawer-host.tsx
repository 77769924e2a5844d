import { lazyPart } from '~/kit/overlays/lazy-part'
import type { DialogProps } from '~/platform/dialogs'

const InviteDrawer = lazyPart(() => import('./invite/visitors-invite-sidebar'))

/** The drawers with visits, visitors and invitations, by their type. */
export default function DrawerHost({ resolve: { model }, ...dialog }: DialogProps<'visitorsSidebarModal'>) {
  switch (model.sidebarType) {
    case 'invite':
      return <InviteDrawer {...dialog} {...model} />
    default:
      return null
  }
}
