import { registerDialogs } from '~/platform/dialogs'

registerDialogs({
  reservationSidebarModal: () => import('./drawer-host'),
  reservationPlaceModal: () => import('./places/picked-place-drawer'),
})
