import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'

/** What to book is chosen in the form: a room or a desk, or a building. */
export const bookSomething = (kind: 'workspace' | 'buildingPass'): void =>
  void reservationSidebarHelper.openReservationSidebar(null, kind === 'workspace' ? {} : { isBuildingPass: true })
