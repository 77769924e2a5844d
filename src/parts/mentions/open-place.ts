import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { ReservationEnums } from '~/platform/enums/reservation-enums'

/** Opens the drawer of a building, room or desk that a text mentions. `kind` is what it is called, such as "Building". */
export function openMentionedPlace(id: string, kind: string | undefined): void {
  if (kind === ReservationEnums.ResourceType.Building) reservationSidebarHelper.openBuildingSidebar({ id })
  else reservationSidebarHelper.openWorkspaceSidebar({ id })
}
