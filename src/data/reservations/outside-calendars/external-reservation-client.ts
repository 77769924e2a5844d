import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { ServerAttendee } from '../bookings/attendee'
import type { ExternalAttendee } from './external-reservation-mapper'

/** What the server makes of an event in an outside calendar. */
export interface ExternalReservation {
  purpose?: string
  attendees?: ExternalAttendee[]
}

export interface ExternalReservationChange {
  purpose?: string
  /** What the outside calendar calls the event. */
  iCalUId?: string
  /** Everybody who comes. What isn't said of somebody stays as it was; null empties it. */
  attendees?: (Pick<
    ServerAttendee,
    'email' | 'attendanceType' | 'firstName' | 'lastName' | 'externalSubType' | 'externalId'
  > & { externalType?: string | null })[]
}

/** Bookings that people make in their own calendar, where the client stands beside it. */
export const externalReservationClient = {
  /** Only tells who people are. */
  createExternalReservation: (data: { attendeeEmails: string[] }): Task<ExternalReservation> =>
    sendOnce({ url: address`${base()}/externalreservations`, method: 'POST', data }),
  patchExternalReservation: (data: ExternalReservationChange): Task<ExternalReservation> =>
    sendOnce({ url: address`${base()}/externalreservations`, method: 'PATCH', data }),
}

const base = configurationService.getReservationUrl
