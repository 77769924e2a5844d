import { isDialogRegistered, modalService, type DialogInstance } from '~/platform/dialogs'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { featureService } from '~/platform/features/feature-service'
import { deepCopy } from '~/platform/records'

/** What a drawer shows: the record by its `id`, which is all that it needs. */
interface DrawerRequest {
  sidebarType: 'event' | 'workspace' | 'building' | 'zone' | 'reservation' | 'multiResourceReservation'
  /** Null for a new booking without a place. */
  item: object | null
  options: object | null
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    reservationSidebarModal: { resolve: { model: DrawerRequest }; result: unknown }
  }
}

const { ReservationMultiResource } = PlatformEnums.Features
const { Building, Zone } = ReservationEnums.ResourceType

/** Opens the drawers with places and bookings. */
export const reservationSidebarHelper = {
  /** Whether there are such drawers. Without them, nothing that would open one is offered. */
  hasSidebar: (): boolean => isDialogRegistered('reservationSidebarModal'),

  openEventSidebar: (item: { id: string }, options: object = {}) =>
    openSidebar({ sidebarType: 'event', item: deepCopy(item), options: { actionButtons: eventButtons, ...options } }),

  /** To book a place, to change a booking, or, without a record, to book something that has yet to be chosen. */
  openReservationSidebar: (item: object | null, options: object | null = null) =>
    openSidebar({
      sidebarType: featureService.isFeatureOn(ReservationMultiResource) ? 'multiResourceReservation' : 'reservation',
      item: deepCopy(item),
      options,
    }),

  openWorkspaceSidebar: (item: { id: string }, options: object = {}) =>
    openSidebar({
      sidebarType: 'workspace',
      item: deepCopy(item),
      options: { actionButtons: workspaceButtons, ...options },
    }),

  openBuildingSidebar: (item: { id: string }, options: object | null = null) =>
    openSidebar({ sidebarType: 'building', item, options }),

  openZoneSidebar: (item: { id: string }, options: object | null = null) =>
    openSidebar({ sidebarType: 'zone', item, options }),

  /** Of a place that a link names. Without a place in it, the building itself is meant. */
  openPlacesSidebar(placeType: string, buildingId: string, resourceId?: string): void {
    if (!resourceId) {
      const today = new Date()
      today.setHours(0, 0, 0, 0)
      reservationSidebarHelper.openBuildingSidebar({ id: buildingId }, { startDate: today })
    } else if (placeType === Zone) reservationSidebarHelper.openZoneSidebar({ id: resourceId })
    else reservationSidebarHelper.openWorkspaceSidebar({ id: resourceId })
  },

  /** Of a building, or of what lies in one. */
  openResourceSidebar: (item: { id: string; type: string }) =>
    item.type === Building
      ? reservationSidebarHelper.openBuildingSidebar(item)
      : reservationSidebarHelper.openWorkspaceSidebar(item),
}

const openSidebar = (model: DrawerRequest): DialogInstance<unknown> =>
  modalService.open({ component: 'reservationSidebarModal', kind: 'drawer', resolve: { model } })

const eventButtons = {
  showCloseButton: true,
  showEditButtons: true,
  showCancelButtons: true,
  showCheckinButtons: true,
  showCheckpointButtons: true,
  showAttendeeConfirmation: true,
  showAttendeeList: true,
}

const workspaceButtons = {
  showBackButton: false,
  showCloseButton: true,
  showReserveButton: true,
  showSelectButton: false,
}
