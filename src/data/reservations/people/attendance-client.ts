import { ifFilled } from '~/platform/records'
import { address, withQuery } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { mapListPage, readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest, sendOnce } from '~/platform/requests/request-service'
import { createTask, type Task } from '~/platform/requests/task'
import { eventMapper } from '../bookings/event-mapper'
import type { Reservation, ReservationEvent, ServerReservation, ServerReservationEvent } from '../bookings/reservation'
import type { CheckpointAnswer } from '../bookings/reservation-request'
import type { ReservationCheckpoint } from '../rules/checkpoint'
import { type AttendeeProfiles, mapAttendeesToResource, type ServerAttendeeProfiles } from './attendee-profiles'

export interface CheckpointCriteria extends Criteria {
  /** Only those of one rule, perhaps without the organizer's. */
  ruleId?: string
  excludeOrganizer?: boolean
}

/** Somebody to invite. */
export interface KnownAttendee {
  id: string
  name?: string
  fullName?: string
  firstName?: string
  lastName?: string
  /** "Visitor" for visitors. */
  type?: string
  email?: string
  avatar?: { url: string } | null
}

interface CheckpointChange extends CheckpointAnswer {
  checkpointId: string
}

/** Who comes and who is there, and what they have to do first. */
export const attendanceClient = {
  /** "accept", "decline" or "tentative" for the whole series. Rejects any other word. */
  updateReservationAttendance: (reservationId: string, attendance: string): Task<Reservation | null> =>
    withAnswer(attendance, ['accept', 'decline', 'tentative'], (answer) =>
      sendOnce<ServerReservation>({
        url: address`${base()}/reservations/${reservationId}/${answer}`,
        method: 'POST',
        ignoreJWTUpdate: true,
      }).map(ifFilled(eventMapper.mapReservation)),
    ),

  /** The same for one time. With "remove", the signed-in person is no longer invited. */
  updateEventAttendance: (eventId: string, attendance: string): Task<ReservationEvent | null> =>
    withAnswer(attendance, ['accept', 'decline', 'tentative', 'remove'], (answer) =>
      sendOnce<ServerReservationEvent>({
        url: address`${base()}/events/${eventId}/${answer}`,
        method: 'POST',
        ignoreJWTUpdate: true,
      }).map(ifFilled(eventMapper.mapEvent)),
    ),

  /** At most ten people. With host privacy, only those who have been invited before. */
  getAttendees: (keyword = '', isHostPrivacyEnabled = false): Task<ListPage<KnownAttendee>> =>
    sendHttpRequest<ListPage<KnownAttendee>>({
      url: withQuery(
        address`${base()}/attendees`,
        criteriaHelper.createQueryParamsURL({
          includeUninvited: !isHostPrivacyEnabled,
          limit: 10,
          ...(keyword && { keyword }),
        }),
      ),
    }).map((page) => mapListPage(page, (person) => person)),

  /** Who is at a building, in a room or at a desk between two instants, both written in UTC. */
  getAttendeesToResourceByDate: (
    resourceId: string,
    startAt: string,
    endAt: string,
    keyword?: string,
  ): Task<ListPage<AttendeeProfiles>> =>
    sendHttpRequest<ListPage<ServerAttendeeProfiles>>({
      url: withQuery(
        address`${base()}/resources/${resourceId}/attendeeprofiles`,
        criteriaHelper.createQueryParamsURL({ startAt, endAt, ...(keyword ? { keyword } : {}) }),
      ),
    }).map(mapAttendeesToResource),

  /** How far everybody is with the checkpoints of a booking. */
  getReservationCheckpoints: (
    { ruleId, excludeOrganizer, ...criteria }: CheckpointCriteria = {},
    id: string,
  ): Task<ListPage<ReservationCheckpoint>> =>
    readPage(
      address`${base()}/reservations/${id}/checkpoints`,
      ruleId ? criteriaHelper.withFilters(criteria, { ruleId, excludeOrganizer }) : criteria,
      eventMapper.mapReservationCheckpoint,
    ),

  /** Says how somebody has done, for the first time or, with the other one, anew. */
  updateReservationCheckpoint: ({ checkpointId, ...answer }: CheckpointChange): Task<unknown> =>
    sendOnce({
      url: address`${base()}/checkpoints/${checkpointId}/status`,
      method: 'PATCH',
      data: answer,
      ignoreJWTUpdate: true,
    }),
  updateReservationCheckpointResponses: ({ checkpointId, ...answer }: CheckpointChange): Task<unknown> =>
    sendOnce({
      url: address`${base()}/checkpoints/${checkpointId}/response`,
      method: 'PATCH',
      data: answer,
      ignoreJWTUpdate: true,
    }),
}

/** Links bring answers too. In the address, any other word might run as a command, such as "cancel". */
function withAnswer<T>(answer: string, answers: readonly string[], send: (answer: string) => Task<T>): Task<T> {
  const known = answers.find((one) => one === answer.toLowerCase())
  return known ? send(known) : createTask(({ reject }) => reject(new Error('Nobody can answer an invitation so.')))
}

const base = configurationService.getReservationUrl
