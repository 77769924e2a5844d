import type { CalendarDateTime } from '@internationalized/date'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { nextHalfHour } from '~/data/reservations/availability/reservation-filters-helper'
import { eaVisitorsTypesHelper } from '~/data/visitors/ea-visitors-types-helper'
import type { InvitationRequest, VisitorsEvent, VisitPlace } from '~/data/visitors/visit'
import { usualVisitTitle } from '~/data/visitors/visit-words'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { timeZoneHelper, toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import { asInvitee, emailOf, type Invitee, isBlank } from './invitee'

export interface InvitePlace {
  id: string
  name: string
}

/** Everything about a visit but who comes. */
export interface InviteDetails {
  host: { id: string; name: string; email?: string } | null
  /** The key of a visit purpose. */
  purpose: string
  notes: string
  /** The building. */
  location: InvitePlace | null
  /** A room or space in it, which is booked with the invitation. */
  resource: InvitePlace | null
  /** What the clocks show in `timeZone`. */
  startDate: CalendarDateTime
  endDate: CalendarDateTime
  timeZone: string
  isAllDay: boolean
  /** What was switched off for this visit. Missing while nobody has touched it. */
  disablePreRegistration?: boolean
  disableNotification?: boolean
  disableCheckpoint?: boolean
}

/** An hour from the next half hour, by the signed-in person. The place follows. */
export function beginDetails(): InviteDetails {
  const me = userPreferenceHelper.getCurrentUser()
  const timeZone = timeZoneHelper.getCurrentTimeZone().value
  return {
    host: me ? { id: me.id, name: me.name, email: me.email } : null,
    purpose: eaVisitorsTypesHelper.getVisitPurposes()[0]?.value ?? '',
    notes: '',
    location: null,
    resource: null,
    ...hourFromNow(timeZone),
    timeZone,
    isAllDay: false,
  }
}

export function hourFromNow(timeZone: string) {
  const startDate = nextHalfHour(timeZone)
  return { startDate, endDate: startDate.add({ hours: 1 }) }
}

/** The visit as it stands. */
export function readVisit(visit: VisitorsEvent): InviteDetails {
  const { hosts, resources, startAt, endAt, startTimeZone, isAllDay = false, purpose = '', notes = '' } = visit
  const timeZone = startTimeZone || timeZoneHelper.getCurrentTimeZone().value
  const startDate = toWallClock(startAt, timeZone)
  const [host] = hosts
  return {
    host: host ? { id: host.userId, name: host.name ?? '', email: host.email } : null,
    purpose,
    notes,
    ...readPlace(resources[0]),
    startDate,
    endDate: endAt ? toWallClock(endAt, timeZone) : startDate.add({ hours: 1 }),
    timeZone,
    isAllDay,
    disablePreRegistration: visit.disablePreRegistration,
    disableNotification: visit.disableNotification,
    disableCheckpoint: visit.disableCheckpoint,
  }
}

const { Room, Space } = ReservationEnums.ResourceType

/** Of a visit to a room, the server names the building only beside the room. */
function readPlace(place: VisitPlace | undefined): Pick<InviteDetails, 'location' | 'resource'> {
  if (!place) return { location: null, resource: null }
  const { id, name = '', type, locationId, locationName = '' } = place
  if (type !== Room && type !== Space) return { location: { id, name }, resource: null }
  return { location: { id: locationId ?? id, name: locationName }, resource: { id, name } }
}

/** Those who are in a visit go on by their `visitorId`. */
export const readInvitees = ({ visitors }: VisitorsEvent): Invitee[] =>
  visitors.map(({ visitorId, firstName, lastName, visitorType, email, registrationCode, thumbnail, ...visitor }) => ({
    ...asInvitee({ visitorId, firstName, lastName, visitorType, email, thumbnail }),
    registrationCode,
    user: {
      id: visitorId,
      email,
      firstName,
      lastName,
      visitorType,
      thumbnail,
      hasUnregisteredEmail: visitor.hasUnregisteredEmail,
    },
  }))

/** What is sent to invite everybody on the list. */
export function generateInviteModel(details: InviteDetails, invitees: readonly Invitee[]): InvitationRequest {
  const { host, location, resource, startDate, endDate, timeZone, isAllDay, purpose, notes } = details
  const place = resource ?? location
  const { disablePreRegistration, disableNotification, disableCheckpoint } = details
  return {
    title: usualVisitTitle,
    notes,
    purpose,
    hosts: host ? [{ userId: host.id }] : [],
    resourceIds: place ? [place.id] : [],
    startAt: toInstant(startDate, timeZone).toISOString(),
    endAt: toInstant(endDate, timeZone).toISOString(),
    isAllDay,
    startTimeZone: timeZone,
    endTimeZone: timeZone,
    visitors: invitees.filter((invitee) => !isBlank(invitee)).map(writeInvitee),
    ...(disablePreRegistration !== undefined && { disablePreRegistration }),
    ...(disableNotification !== undefined && { disableNotification }),
    ...(disableCheckpoint !== undefined && { disableCheckpoint }),
  }
}

function writeInvitee(invitee: Invitee) {
  const { user, firstName, lastName, visitorType } = invitee
  const visitorId = invitee.visitorId ?? user?.id
  // An address that was made up for somebody still says who they are.
  const email = emailOf(invitee) || user?.email
  return {
    ...(visitorId && { visitorId }),
    firstName: firstName?.trim(),
    lastName: lastName?.trim(),
    ...(email && { email }),
    visitorType: visitorType ?? undefined,
  }
}
