import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { ReservationEvent } from '../bookings/reservation'
import { reservationSettings } from '../settings/reservation-settings'
import type { CalendarColumn, CalendarSource } from './calendar-filters'
import { type CalendarPermission, conciergeUIService } from './concierge-ui-service'

const { CalendarSource: Source, EventStatus } = ReservationEnums

/**
 * Whether somebody may book in one of these columns. Concierges have it for locations, so they need a column; managers and
 * delegates for all of their people or for none.
 */
export const canCreateReservation = (
  calendarSource: CalendarSource | undefined,
  resources: readonly CalendarColumn[] = [],
): boolean => {
  if (calendarSource === Source.Concierge) return canConciergeCreateReservation(resources)
  return calendarSource === Source.Manager && Boolean(managerSwitches()?.allowManagerCreateSubordinatesEvent)
}

export const canConciergeCreateReservation = (resources: readonly CalendarColumn[]): boolean =>
  resources.some(({ resource }) => conciergeUIService.getLocationPermission(resource?.networkId).canCreate)

/** Managers may change only what one of the people on show has organized. */
export function findPermission(
  { organizer, resource }: ReservationEvent,
  calendarSource: CalendarSource,
  personIds: readonly string[],
): CalendarPermission {
  if (calendarSource === Source.Concierge) return conciergeUIService.getLocationPermission(resource?.networkId)
  const switches = organizer && personIds.includes(organizer.id) ? managerSwitches() : undefined
  return {
    canEdit: Boolean(switches?.allowManagerEditSubordinatesEvent),
    canCancel: Boolean(switches?.allowManagerDeleteSubordinatesEvent),
  }
}

/** What is over, or belongs to a calendar elsewhere, stays as it is. */
export function getEventPermission(
  event: Pick<ReservationEvent, 'isEditable' | 'status'> & { calendarPermission?: CalendarPermission },
): CalendarPermission {
  const isOpen = event.isEditable && event.status !== EventStatus.Completed
  return { canEdit: false, canCancel: false, ...(isOpen && event.calendarPermission) }
}

const managerSwitches = () => reservationSettings.getReservationConfiguration()?.managerViewConfiguration
