import type { ServerCheckpoint } from '~/data/reservations/rules/checkpoint'
import type { VisitHost } from '~/data/visitors/visit'
import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /**
     * What a host or a visitor has to do before a visit. It writes how each has gone into the given records, and is
     * dismissed when somebody refuses what is required; an organizer's invitation is gone then.
     */
    visitorCheckpointModal: {
      resolve: { model: { checkpoints: ServerCheckpoint[]; organizer?: Pick<VisitHost, 'userId'>; eventId?: string } }
      result: void
    }
  }
}

registerDialogs({
  reservationCheckpointModal: () => import('./checkpoint-dialog'),
  visitorCheckpointModal: () => import('./visitor-checkpoint-dialog'),
  checkpointPreview: () => import('./responses/checkpoint-preview'),
  checkpointPreviewAll: () => import('./responses/checkpoint-preview-all'),
})
