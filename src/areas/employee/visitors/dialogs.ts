import { registerDialogs } from '~/platform/dialogs'

registerDialogs({
  visitorsSidebarModal: () => import('./drawer-host'),
})
