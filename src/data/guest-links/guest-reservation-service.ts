import type { LinkSession, ServerLinkSession } from '~/data/reservations/availability/link-session'
import { eventMapper } from '~/data/reservations/bookings/event-mapper'
import type {
  Reservation,
  ReservationEvent,
  ServerReservation,
  ServerReservationEvent,
} from '~/data/reservations/bookings/reservation'
import type { ReservationChange, ReservationRequest } from '~/data/reservations/bookings/reservation-request'
import { reservationMapper } from '~/data/reservations/reservation-mapper'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { ifFilled } from '~/platform/records'
import { address, type Address, type BaseAddress } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { RequestFailure, sendHttpRequest, type HttpRequest } from '~/platform/requests/request-service'
import { guestAccessHelper, type GuestAccess } from '~/platform/session/guest-access'

const { BadRequest, Forbidden, InternalServerError, NotFound } = RAZEnums.ErrorType

/** Why a guest didn't get what they wanted: one of `RAZEnums.ErrorType`, or the status that the server answered. */
export class GuestFailure extends Error {
  readonly code: string

  constructor(code: string) {
    super(`A guest was refused: ${code}`)
    this.code = code
  }
}

/**
 * Lets people without a login book the place at which they have scanned a code. The passcode opens a session; all the
 * rest happens in it, until it expires. Everything here rejects with a `GuestFailure`.
 */
export const guestReservationService = {
  async createSession(passcode: string): Promise<LinkSession | null> {
    refuseUnless(passcode, Forbidden)
    const { details, linkId } = readLink()
    const url = address`${configurationService.getResourceLinkUrl(details.apiUrl, linkId)}/sessions`
    return keepSession(await send<ServerLinkSession>({ url, method: 'POST', data: { passcode } }))
  },

  /** Reads the open session again, with what is booked at the place now. */
  async getSession(): Promise<LinkSession | null> {
    const { sessionId, result } = await sendInSession<ServerLinkSession>((session) => ({ url: address`${session}` }))
    // Somebody may have typed the passcode again meanwhile.
    return readSession()?.id === sessionId ? keepSession(result) : reservationMapper.mapLinkSession(result)
  },

  async createReservation(data: ReservationRequest): Promise<Reservation | null> {
    refuseUnless(data, BadRequest)
    const { result } = await sendInSession<ServerReservation>((session) => ({
      url: address`${session}/reservations`,
      method: 'POST',
      data,
    }))
    return ifFilled(eventMapper.mapReservation)(result)
  },

  async deleteReservation(reservationId: string): Promise<{ details: GuestAccess; result: unknown }> {
    refuseUnless(reservationId, BadRequest)
    const { details, result } = await sendInSession<unknown>((session) => ({
      url: address`${session}/reservations/${reservationId}`,
      method: 'DELETE',
    }))
    return { details, result }
  },

  async updateReservationCheckpoint(model: {
    reservationId: string
    checkpointId: string
    status: string
  }): Promise<Reservation | null> {
    refuseUnless(model?.reservationId && model.checkpointId, BadRequest)
    const { reservationId, checkpointId, status } = model
    const { result } = await sendInSession<ServerReservation>((session) => ({
      url: address`${session}/reservations/${reservationId}/checkpoints/${checkpointId}/status`,
      method: 'PATCH',
      data: { status },
    }))
    return ifFilled(eventMapper.mapReservation)(result)
  },

  /** Keeps the place until `endAt`. */
  extendEvent: (data: ReservationChange): Promise<ReservationEvent | null> => changeEvent(data?.id, 'extend', data),
  endEvent: (eventId: string): Promise<ReservationEvent | null> => changeEvent(eventId, 'end'),
  checkinEvent: (eventId: string): Promise<ReservationEvent | null> => changeEvent(eventId, 'checkin'),
  cancelEvent: (data: ReservationChange): Promise<ReservationEvent | null> => changeEvent(data?.id, 'cancel', data),
}

type StoredSession = Pick<LinkSession, 'id' | 'expireAt'>

async function changeEvent(
  eventId: string,
  change: string,
  data?: ReservationChange,
): Promise<ReservationEvent | null> {
  refuseUnless(eventId, BadRequest)
  const { result } = await sendInSession<ServerReservationEvent>((session) => ({
    url: address`${session}/events/${eventId}/${change}`,
    method: 'POST',
    data,
  }))
  return ifFilled(eventMapper.mapEvent)(result)
}

function refuseUnless(value: unknown, code: string): void {
  if (!value) throw new GuestFailure(code)
}

/** What the guest's code has led to. */
function readLink(): { details: GuestAccess; linkId: string } {
  const details = guestAccessHelper.getDetails()
  const linkId = details?.parameters?.resourceLinkId
  if (details && linkId) return { details, linkId }
  guestAccessHelper.clearDetails()
  throw new GuestFailure(NotFound)
}

async function sendInSession<Answer>(
  makeRequest: (session: BaseAddress) => HttpRequest & { url: Address },
): Promise<{ details: GuestAccess; sessionId: string; result: Answer }> {
  const { details, linkId } = readLink()
  const session = readSession()
  if (!session || !isOpen(session)) {
    endSession(session?.id)
    throw new GuestFailure(Forbidden)
  }
  const base = configurationService.getResourceLinkUrl(details.apiUrl, linkId, session.id)
  try {
    return { details, sessionId: session.id, result: await send<Answer>(makeRequest(base)) }
  } catch (failure) {
    if (failure instanceof GuestFailure && failure.code === Forbidden) await checkSession(base, session.id)
    throw failure
  }
}

async function send<Answer>(request: HttpRequest): Promise<Answer> {
  try {
    return await sendHttpRequest<Answer>({ ...request, excludeToken: true })
  } catch (failure) {
    const status = failure instanceof RequestFailure ? failure.error.status : undefined
    throw new GuestFailure(status ? String(status) : InternalServerError)
  }
}

/** A refusal may mean that the server has ended the session, or only that the guest may not do this. */
async function checkSession(session: BaseAddress, id: string): Promise<void> {
  try {
    const sent = await send<ServerLinkSession>({ url: address`${session}` })
    if (readSession()?.id === id) keepSession(sent)
  } catch {
    endSession(id)
  }
}

function keepSession(sent: ServerLinkSession): LinkSession | null {
  const session = reservationMapper.mapLinkSession(sent)
  storeSession(session ?? undefined)
  return session
}

/** Ends just this one: the guest may have opened another meanwhile. */
function endSession(id: string | undefined): void {
  if (readSession()?.id === id) storeSession(undefined)
}

/** The details may have changed since a request began, so they are read anew. */
function storeSession(session: LinkSession | undefined): void {
  const { session: _, ...details } = guestAccessHelper.getDetails() ?? {}
  guestAccessHelper.setDetails(session ? { ...details, session: { ...session } } : details)
}

function readSession(): StoredSession | undefined {
  const { id, expireAt } = guestAccessHelper.getDetails()?.session ?? {}
  return typeof id === 'string' ? { id, expireAt: typeof expireAt === 'string' ? expireAt : undefined } : undefined
}

const isOpen = ({ expireAt = '' }: StoredSession) => Date.parse(expireAt) >= Date.now()
