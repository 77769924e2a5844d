import { registerDialogs } from '~/platform/dialogs'

registerDialogs({
  reservationCheckpointModal: () => import('./checkpoint-dialog'),
})
