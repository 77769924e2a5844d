import { toCalendarDateTime, today } from '@internationalized/date'
import { type DialogInstance, modalService } from '~/platform/dialogs'
import { createDrawerStack } from '~/platform/drawer-stack'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { featureService } from '~/platform/features/feature-service'
import { deepCopy } from '~/platform/records'
import { timeZoneHelper } from '~/platform/time/time-zone-helper'
import type { ReservableResource } from '../availability/reservable-resource'
import type { ReservationEvent } from '../bookings/reservation'
import type { PickedPlace } from './building-map'
import {
  type BookingOptions,
  type BookingSubject,
  type EventDrawerOptions,
  type FinderOptions,
  type PlaceDrawerOptions,
  type ReservationDrawer,
  eventButtons,
  workspaceButtons,
} from './drawer-options'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** One drawer for each type. A finder answers with the places that people picked; the others have no answer. */
    reservationSidebarModal: { resolve: { model: ReservationDrawer }; result: ReservableResource[] }
  }
}

type Drawer = DialogInstance<ReservableResource[]>

const { ReservationMultiResource } = PlatformEnums.Features
const { Building, Zone } = ReservationEnums.ResourceType

const drawers = createDrawerStack<'reservationSidebarModal' | 'reservationPlaceModal'>()

/** Opens the drawers with places and bookings. Records are copied, so a drawer never changes the caller's. */
export const reservationSidebarHelper = {
  openEventSidebar: (item: { id: string }, options: EventDrawerOptions = {}, onDismiss?: () => void): Drawer =>
    reservationSidebarHelper.openSidebar(
      { sidebarType: 'event', item: deepCopy(item), options: { actionButtons: eventButtons, ...options } },
      onDismiss,
    ),

  /** To book a place, to change a booking, or, without a record, to book something that has yet to be chosen. */
  openReservationSidebar: (
    item: ReservationEvent | BookingSubject | null,
    options: BookingOptions = {},
    onDismiss?: () => void,
  ): Drawer =>
    reservationSidebarHelper.openSidebar(
      {
        sidebarType: featureService.isFeatureOn(ReservationMultiResource) ? 'multiResourceReservation' : 'reservation',
        item: deepCopy(item),
        options,
      },
      onDismiss,
    ),

  openWorkspaceSidebar: (item: { id: string }, options: PlaceDrawerOptions = {}): Drawer =>
    reservationSidebarHelper.openSidebar({
      sidebarType: 'workspace',
      item: deepCopy(item),
      options: { actionButtons: workspaceButtons, ...options },
    }),

  openBuildingSidebar: (item: { id: string }, options: PlaceDrawerOptions = {}): Drawer =>
    reservationSidebarHelper.openSidebar({ sidebarType: 'building', item, options }),

  openZoneSidebar: (item: { id: string }, options: PlaceDrawerOptions = {}): Drawer =>
    reservationSidebarHelper.openSidebar({ sidebarType: 'zone', item, options }),

  /** Of something on a plan that nobody can book. */
  openPoiSidebar: (resource: PickedPlace, options: PlaceDrawerOptions = {}): DialogInstance<unknown> =>
    drawers.open({ component: 'reservationPlaceModal', resolve: { resource, options } }),

  /** On a phone, where people want to get to a place as often as to book it. */
  openMobileResourceSidebar: (resource: PickedPlace, options?: PlaceDrawerOptions): DialogInstance<unknown> =>
    reservationSidebarHelper.openPoiSidebar(resource, options),

  /** Shows the way to a place, over the whole screen. Only where `isWayfindingEnabled`. */
  openPathfinderMapView: (resource: PickedPlace): DialogInstance<unknown> =>
    modalService.open({
      component: 'reservationPlacesMapDirectionModal',
      windowClass: 'modal-fullscreen',
      size: 'reservation-places-map-view',
      resolve: { resource },
    }),

  openResourceFinderSidebar: (resources: readonly ReservableResource[], options: FinderOptions = {}): Drawer =>
    reservationSidebarHelper.openSidebar({ sidebarType: 'resourceFinder', item: resources, options }),

  openBuildingFinderSidebar: (resources: readonly ReservableResource[], options: FinderOptions = {}): Drawer =>
    reservationSidebarHelper.openSidebar({ sidebarType: 'buildingFinder', item: resources, options }),

  /** Of a place that a link names. Without a place in it, the building itself is meant. */
  openPlacesSidebar(placeType: string, buildingId: string, resourceId?: string): void {
    if (!resourceId) {
      const startDate = toCalendarDateTime(today(timeZoneHelper.getCurrentTimeZone().value))
      reservationSidebarHelper.openBuildingSidebar({ id: buildingId }, { startDate })
    } else if (placeType === Zone) reservationSidebarHelper.openZoneSidebar({ id: resourceId })
    else reservationSidebarHelper.openWorkspaceSidebar({ id: resourceId })
  },

  /** Of a building, or of what lies in one. */
  openResourceSidebar: (item: { id: string; type: string }): Drawer =>
    item.type === Building
      ? reservationSidebarHelper.openBuildingSidebar(item)
      : reservationSidebarHelper.openWorkspaceSidebar(item),

  /** `onDismiss` isn't called when the drawer ends with an answer. */
  openSidebar: (model: ReservationDrawer, onDismiss?: () => void): Drawer =>
    drawers.open({ component: 'reservationSidebarModal', resolve: { model } }, onDismiss),

  /** Closes the top one. False when there is none. */
  closeSidebar: drawers.closeTop,

  /** Closes all, from the top down, unless one asks and people stay. */
  closeAllSidebars: drawers.closeAll,
}
