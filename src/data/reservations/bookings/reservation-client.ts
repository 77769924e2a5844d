/*
 * Reads, creates, changes and deletes whole bookings over HTTP, and passes the bookings in the
 * answers through mapReservation. Creating, changing and deleting go through sendOnce, while
 * reading uses readPage or sendHttpRequest. The functions of configurationClient are spread in
 * last, so one of the same name would replace a function above it.
 */
import { ifFilled } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { deleteOnce } from '~/platform/requests/lost-answers'
import { sendHttpRequest, sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { configurationClient } from '../settings/configuration-client'
import { eventMapper } from './event-mapper'
import type { Reservation, ServerReservation } from './reservation'
import type { ReservationChange, ReservationRequest } from './reservation-request'

const { mapReservation } = eventMapper

/** Bookings with all their times, and what the account lets people book. */
export const reservationClient = {
  getReservations: (criteria?: Criteria): Task<ListPage<Reservation>> =>
    readPage(address`${base()}/reservations`, criteria, mapReservation),
  getReservation: (id: string): Task<Reservation | null> =>
    sendHttpRequest<ServerReservation>({ url: address`${base()}/reservations/${id}` }).map(ifFilled(mapReservation)),

  // There is no id to ask for if the answer gets lost; findReservation then looks for the booking
  // by person, places and time.
  createReservation: (model: ReservationRequest): Task<Reservation | null> =>
    sendOnce<ServerReservation>({ url: address`${base()}/reservations`, method: 'POST', data: model }).map(
      ifFilled(mapReservation),
    ),
  /** All times of it. */
  patchReservation: (model: ReservationChange): Task<Reservation | null> =>
    sendOnce<ServerReservation>({ url: address`${base()}/reservations/${model.id}`, method: 'PATCH', data: model }).map(
      ifFilled(mapReservation),
    ),
  // The look-up is handed over as a function, so nothing is read unless deleteOnce calls it.
  deleteReservation: (id: string): Task<true> =>
    deleteOnce(sendOnce({ url: address`${base()}/reservations/${id}`, method: 'DELETE' }), () =>
      reservationClient.getReservation(id),
    ),

  ...configurationClient,
}

/**
 * The function itself, not its result, so each request asks for the URL anew. It is called without
 * its object and so mustn't depend on `this`. Standing below its users is fine, as they call it
 * only after the module has loaded.
 */
const base = configurationService.getReservationUrl
