import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { ServerAttendee } from './attendee'
import type { ExternalAttendee } from './external-reservation-mapper'

/** What the server makes of an event in an outside calendar. */
export interface ExternalReservation {
  purpose?: string
  attendees?: ExternalAttendee[]
}

type ExternalReservationChange = Partial<
  Record<'purpose' | 'iCalUId', string> & {
    attendees: Pick<
      ServerAttendee,
      'email' | 'attendanceType' | 'externalType' | 'firstName' | 'lastName' | 'externalSubType' | 'externalId'
    >[]
  }
>

/** Bookings that people make in their own calendar, where the client stands beside it. */
export const externalReservationClient = {
  createExternalReservation: (data: { attendeeEmails: string[] }): Task<ExternalReservation> =>
    sendOnce({ url: address`${base()}/externalreservations`, method: 'POST', data }),
  patchExternalReservation: (data: ExternalReservationChange): Task<ExternalReservation> =>
    sendOnce({ url: address`${base()}/externalreservations`, method: 'PATCH', data }),
}

const base = configurationService.getReservationUrl
