import { registerDialogs } from '~/platform/dialogs'

registerDialogs({
  quickPostCreateModal: () => import('./quick-post-dialog'),
})
