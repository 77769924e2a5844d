import { registerDialogs } from '~/platform/dialogs'

registerDialogs({
  reservationCheckpointModal: () => import('./checkpoint-dialog'),
  checkpointPreview: () => import('./responses/checkpoint-preview'),
})
