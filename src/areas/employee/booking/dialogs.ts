import { registerDialogs } from '~/platform/dialogs'

registerDialogs({
  reservationSidebarModal: () => import('./drawer-host'),
})
