import { createDomainEvents } from '~/platform/domain-events'
import { reservationsUIService } from '../reservations/reservations-ui-service'
import { exportInvites } from './visit-export'
import { exportVisitors } from './visitor-export'

const { openEditResourceModal, deleteProvider, deleteReservation, updateWorkspacePOI } = reservationsUIService

/** What the console's screens about visitors share. Visits change through `eaVisitorsService`. */
export const adminVisitorsService = {
  ...createDomainEvents<unknown>(),
  exportVisitors,
  exportInvites,
  openEditResourceModal,
  deleteProvider,
  deleteReservation,
  updateWorkspacePOI,
}
