import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { conferenceHelper } from '~/data/reservations/bookings/conferencing'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import type { ReservationRequest } from '~/data/reservations/bookings/reservation-request'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { BookingOrganizer } from '~/data/reservations/dialogs/drawer-options'
import type { ResourceCheckpoints } from '~/parts/checkpoints/on-demand/offered-rules'
import type { BookingAttendee } from '~/parts/reservations/attendees/booking-attendee'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { BookingTime } from './time/booking-time'
import type { BookingStart } from './begin-booking'
import { getAttendees, getVisitors } from './booking-people'
import { writeTime } from './booking-request'
import { findSensitivity } from './place-rules'

const { CheckpointType, DefaultReservationName, OrganizerAvailabilityType, RuleCategory } = ReservationEnums

/** What people fill in. What they leave alone follows the organisation and the chosen places. */
export interface BookingValues {
  title: string
  /** Why visitors come. */
  purpose: string
  organizer: BookingOrganizer | null
  places: readonly ReservableResource[]
  attendees: readonly BookingAttendee[]
  /** Null until somebody chooses. */
  isPrivate: boolean | null
  isBusy: boolean | null
  /** Who hosts the meeting for those who aren't there; empty without one, and null until somebody chooses. */
  meetingHost: string | null
  services: readonly ResourceCheckpoints[]
}

export const readValues = ({
  event,
  title,
  purpose,
  organizer,
  places,
  attendees,
}: Omit<BookingStart, 'isBuildingPass' | 'time'>): BookingValues => ({
  title,
  purpose,
  organizer,
  places,
  attendees,
  isPrivate: event?.sensitivity ? event.sensitivity === 'Private' : null,
  isBusy: event?.availabilityType ? event.availabilityType !== OrganizerAvailabilityType.Free : null,
  meetingHost: event ? nameMeetingHost(event) : null,
  services: event ? initOnDemandCheckpoints(event) : [],
})

/** Some calendars spell them in their own way. */
const nameMeetingHost = ({ conference: { providerType = '' } = {} }: ReservationEvent): string =>
  conferenceHelper.getConferenceProvider(providerType)?.provider ?? providerType

/** The services that a booking has already, by the places that they belong to. */
function initOnDemandCheckpoints({ checkpoints, completedCheckpoints }: ReservationEvent): ResourceCheckpoints[] {
  const services = new Map<string, string[]>()
  for (const { reservationRule: rule, resource } of [...checkpoints, ...completedCheckpoints]) {
    const isChosen = rule?.category === RuleCategory.Checkpoint && rule.checkpoint === CheckpointType.OnDemand
    if (isChosen && resource) services.set(resource.id, [...(services.get(resource.id) ?? []), rule.id])
  }
  return [...services].map(([resourceId, checkpointRuleIds]) => ({ resourceId, checkpointRuleIds }))
}

/** Whether others see what it is about: as people chose, where they can choose. */
export function isBookingPrivate({ places, isPrivate }: Pick<BookingValues, 'places' | 'isPrivate'>): boolean {
  const usual = findSensitivity(places)
  return usual.canChange ? (isPrivate ?? usual.isPrivate) : usual.isPrivate
}

/** How the organizer stands in calendars. Somebody with a pass, or there all day, can be asked for other things. */
export function isOrganizerAvailabilityBusy(isBusy: boolean | null, { isAllDay }: Pick<BookingTime, 'isAllDay'>) {
  const usual = browseReservationUIService.getReservationConfiguration()?.defaultAvailabilityType
  return isBusy ?? (!isAllDay && usual !== OrganizerAvailabilityType.Free)
}

/** What a booking is called unless somebody names it. */
export function writeDefaultName(organizer: BookingOrganizer | null, isBuildingPass: boolean): string {
  const { defaultWorkspaceReservationName = '', defaultBuildingReservationName = '' } =
    browseReservationUIService.getReservationConfiguration() ?? {}
  return (isBuildingPass ? defaultBuildingReservationName : defaultWorkspaceReservationName)
    .replaceAll(DefaultReservationName.OrganizerName, organizer?.name ?? '')
    .replaceAll(DefaultReservationName.OrganizerEmail, organizer?.email ?? '')
}

export function writeRequest(values: BookingValues, time: BookingTime, isBuildingPass: boolean): ReservationRequest {
  const { title, purpose, organizer, places, attendees, meetingHost, services } = values
  const visitors = getVisitors(attendees)
  const name = title.trim() || writeDefaultName(organizer, isBuildingPass)
  return {
    ...(name && { title: name }),
    ...(organizer && { organizer }),
    resources: places.map(({ id }) => ({ id })),
    ...writeTime(time),
    recurrence: time.recurrence,
    sensitivity: isBookingPrivate(values) ? 'Private' : 'Public',
    availabilityType: isOrganizerAvailabilityBusy(values.isBusy, time) ? 'Busy' : 'Free',
    ...(visitors.length > 0 && purpose && { purpose }),
    conference: meetingHost ? { providerType: meetingHost } : null,
    attendees: getAttendees(attendees, places),
    visitors,
    selectedOnDemandReservationRuleIds: services
      .filter(({ resourceId }) => places.some(({ id }) => id === resourceId))
      .flatMap(({ checkpointRuleIds }) => checkpointRuleIds),
  }
}
