/*
 * Answers the requests about visits, invitations, check-ins and registration codes. Visits are of
 * two kinds: those with a booking are worked out from it by visitsIn, so changes to them go
 * through the reservation operations, while the others are records in data.visits and are changed
 * there. How far a guest has come is kept apart from both, under the guest's id. A handler finds
 * the visit, checks the caller's rights, makes the change and shows the result. A visit in hand is
 * a snapshot, so after its booking changes it must be read again.
 */
import type { InvitationRequest, InvitedVisitor, ServerEventSummary, VisitChange } from '~/data/visitors/visit'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { accountOf, isOfSameAccount } from '../core/accounts'
import { fold } from '../core/fold'
import { choose, pageOf, type Choice } from '../core/lists'
import { Refusal } from '../core/refusal'
import { type Call, type Operations, withBody } from '../core/service'
import { newRecord, pick } from '../core/table'
import { withLocationsAbove } from '../locations/location-tree'
import { findResource, getResource, type Resource } from '../places/resource'
import { askWhatRulesAsk } from '../reservations/asked'
import { availabilityOf } from '../reservations/availability'
import { reservationOperations } from '../reservations/reservation-operations'
import { maySeeBooking } from '../reservations/shown-events'
import { dropInRuleAt, letIn } from './drop-ins'
import { permissionsFor, refuseWithout } from './rights'
import { inviteByMail } from './invitation-mail'
import {
  canComeAgain,
  findMissing,
  showInvitation,
  shownStatusOf,
  showVisit,
  showVisitor,
  guestStatusOf,
} from './shown-visits'
import { tellHost } from './tell-hosts'
import { codeOfGuest, noteProgress, progressOf, readForVisitors, type Visit, visit, visitsIn } from './visit'
import { visitorLike } from './visitor'
import { visitorSettingsOf } from './visitor-settings'

const { Room, Space } = ReservationEnums.ResourceType
const { GatekeeperPermission, VisitorStatus } = VisitorsEnums

/** Hosts invite people, who come and go. */
export const visitOperations: Operations = {
  'GET /events': (call) => pageOfVisits(visibleVisits(call), call),
  'GET /events/me': (call) => pageOfVisits(ownVisits(call), call),
  'GET /events/summary': (call) => countVisitors(choose(visibleVisits(call), call, choiceOfVisits(call)), call),
  'GET /events/:id': (call) => showVisit(findVisit(call), call),
  /** Nothing when nobody from outside comes to the booking. */
  'GET /events/reservationevents/:id/invitation': (call) => {
    const found = visitsIn(call.data).find(({ booking }) => booking?.id === call.params.id)
    // A visit of another account, or a booking that the caller may not see, gives the same empty
    // answer as a booking without visitors, not a refusal.
    const isOpen = found?.booking && isOfSameAccount(found, call.me) && maySeeBooking(found.booking, call)
    return isOpen ? showVisit(found, call) : undefined
  },

  'POST /invitations': (call) => {
    const request = call.body<InvitationRequest>()
    // The id in the request is the invitation's, while a change needs the visit's, so it is
    // swapped on the next line. An id that fits no invitation leads to a new one.
    const old = request.id ? visitsIn(call.data).find(({ invitationId }) => invitationId === request.id) : undefined
    return showInvitation(old ? changeVisit(old, { ...request, id: old.id }, call) : invite(request, call), call)
  },
  'GET /invitations': (call) =>
    pageOf(visibleVisits(call), call, choiceOfVisits(call), (one) => showInvitation(one, call)),
  'GET /invitations/:id/events': (call) => pageOfVisits(visitsOfInvitation(call), call),
  'DELETE /invitations/:id': (call) => visitsOfInvitation(call).forEach((one) => removeVisit(one, call)),
  'POST /invitations/:id/confirm': (call) => answerDropIn({ dropIn: 'confirmed' }, call),
  'POST /invitations/:id/reject': (call) => answerDropIn({ isCancelled: true }, call),

  'PUT /events/:id': (call) => showVisit(changeVisit(findVisit(call), call.body<VisitChange>(), call), call),
  'PATCH /events/:id': (call) => showVisit(changeVisit(findVisit(call), call.body<VisitChange>(), call), call),
  'POST /events/:id/cancel': (call) => {
    const found = findVisit(call)
    refuseWithout(GatekeeperPermission.EditInvite, found, call)
    // The check-in time stays after a checkout, so a guest who came and left again prevents
    // cancelling too.
    if (found.guests.some(({ id }) => progressOf(id, call.data).checkedInAt)) {
      throw new Refusal(409, 'Somebody has come already.')
    }
    // Whether a booked visit is cancelled is worked out from its booking, so the booking is what
    // has to be cancelled. Visits without one carry the mark themselves.
    if (found.booking) act('POST /events/:id/cancel', found, undefined, call)
    else call.data.visits.change(found.id, { isCancelled: true })
    return showVisit(findVisit(call), call)
  },
  'DELETE /events/:id': (call) => removeVisit(findVisit(call), call),

  'POST /events/:id/accept': (call) => answer('Accepted', call),
  'POST /events/:id/tentative': (call) => answer('Maybe', call),
  'POST /events/:id/decline': (call) => answer('Declined', call),

  'POST /events/:id/visitors/:visitorId/checkin': (call) => {
    const { found, guest, progress } = findGuest(call)
    const isThere = progress.checkedInAt && !progress.checkedOutAt
    // Somebody who came at 9:00 and is still there is refused. If they left at 10:00, it depends
    // on whether guests of this visit can come again.
    if (isThere || (progress.checkedInAt && !canComeAgain(found, call.data))) {
      throw new Refusal(400, 'Visitor already checked in')
    }
    if (found.isCancelled) throw new Refusal(400, 'The visit was cancelled.')
    const missing = findMissing(guest, found, call.data)
    if (missing) throw new Refusal(400, missing)
    // A guest who returns may still have an earlier checkout. Left in place, it would make them
    // count as gone, and their next checkout would be refused as done already.
    noteProgress(guest.id, { checkedInAt: new Date().toISOString(), checkedOutAt: undefined }, call.data)
    const { fullName } = showVisitor(call.data.visitors.get(guest.visitorId), call.data)
    tellHost(found, `${fullName} is here`, `${fullName} has checked in at the reception.`, call.data)
    return showVisit(found, call)
  },
  'POST /events/:id/visitors/:visitorId/checkout': (call) => {
    const { found, guest, progress } = findGuest(call)
    // Guests who haven't checked in at all get this same refusal.
    if (!progress.checkedInAt || progress.checkedOutAt) throw new Refusal(400, 'Visitor already checked out')
    noteProgress(guest.id, { checkedOutAt: new Date().toISOString() }, call.data)
    return showVisit(found, call)
  },

  'GET /registrationcodes/:code': ({ data, params }) => {
    for (const found of visitsIn(data)) {
      const guest = found.guests.find(({ id }) => fold(codeOfGuest(id, data)) === fold(params.code ?? ''))
      // A cancelled visit doesn't end the search, since a later one may have a guest with the same
      // code. Codes are compared folded, so the way they are typed matters less.
      if (guest && !found.isCancelled) return { eventId: found.id, visitorId: guest.visitorId }
    }
    throw new Refusal(404, 'Nobody has this code.')
  },
}

/** To a room or a space somebody comes by a booking, which is made with the invitation. */
function invite(request: InvitationRequest & { invitationType?: string }, call: Call): Visit {
  const { data, me } = call
  const place = getResource(request.resourceIds[0], data)
  const hostId = request.hosts[0]?.userId ?? me.id
  // Checked before a booking or a visit is made, so that a refusal leaves neither behind.
  refuseWithoutAddress(request.visitors, call)
  if (place.type === Room || place.type === Space) {
    const reservation = reservationOperations['POST /reservations']?.(
      withBody(inPlaceOf(hostId, call), {
        ...toBooking(request),
        organizer: { id: hostId },
        resources: [{ id: place.id }],
      }),
    ) as { id: string }
    // The operation returns the reservation, not the visit. The visit comes from a booking of that
    // reservation, and a series has several, of which the first found is taken.
    const made = visitsIn(data).find(({ booking }) => booking?.reservationId === reservation.id)
    if (made) {
      const settled = settleForVisitors(made, request, call)
      inviteByMail(settled, place.name, data)
      return settled
    }
  }
  refuseWithoutVisitors(place, request, call)
  // A drop-in can be named by either field. For other invitations this stays undefined, and nobody
  // has to answer them.
  const dropIn = [request.type, request.invitationType].includes('DropIn') ? letIn(place.id, data) : undefined
  const visitorIds = request.visitors.map((one) => visitorLike(one, data, me.accountId).id)
  // The order of the spreads matters: visit() fills in an hour from now, and the times in the
  // request come later and replace it.
  const made = data.visits.add({
    // Somebody may come to the same place again, and each visit has an invitation of its own.
    ...visit({ id: newRecord().id, hostId, resourceId: place.id, visitorIds }),
    accountId: place.accountId,
    guests: visitorIds.map((visitorId) => ({ id: newRecord().id, visitorId })),
    ...pick(request, kept),
    ...readForVisitors(request),
    dropIn,
  })
  inviteByMail(made, place.name, data)
  const [first] = visitorIds
  if (dropIn === 'waits' && first) {
    const { fullName } = showVisitor(data.visitors.get(first), data)
    tellHost(made, `${fullName} asks to come in`, 'They stand at the reception, and wait for your answer.', data)
  }
  return made
}

/**
 * Fields that go from a request to a kept visit as they are. Hosts, places and visitors are
 * missing because they must first be turned into ids.
 */
const kept = ['title', 'purpose', 'startAt', 'endAt', 'isAllDay', 'startTimeZone'] as const

/** What bookings don't know. */
function settleForVisitors(found: Visit, request: Partial<InvitationRequest>, call: Call): Visit {
  const { data } = call
  const { id, forVisitors } = data.bookings.get(found.booking?.id)
  // New settings are laid over the old ones, so that a request about the notes alone leaves the
  // others as they were.
  const booking = data.bookings.change(id, { forVisitors: { ...forVisitors, ...readForVisitors(request) } })
  // Saying false counts as well as saying true; the rules are left alone if the request doesn't
  // mention it.
  if (request.disableCheckpoint !== undefined) askWhatRulesAsk(booking, {}, data)
  // The visit in hand was made before the booking changed and lacks the new settings. It is still
  // the answer if the booking no longer shows up as a visit, as when its last visitor was taken
  // off.
  return visitsIn(data).find((one) => one.id === found.id) ?? found
}

function refuseWithoutAddress(visitors: InvitedVisitor[] | undefined, { me, data }: Call): void {
  const isRequired = visitorSettingsOf(accountOf(me, data)).isVisitorEmailRequired
  // A change that doesn't mention visitors passes, as it leaves the guests alone. An empty address
  // counts as none.
  if (isRequired && visitors?.some(({ email }) => !email)) throw new Refusal(400, 'Visitors need an address.')
}

function refuseWithoutVisitors(place: Resource, when: InvitationRequest, { me, data }: Call): void {
  // Asks for the time of the visit and with visitors in mind; a single rule that comes back is
  // enough to refuse.
  const { rules } = availabilityOf(place, { when, person: me, hasVisitors: true }, data)
  if (rules.length > 0) throw new Refusal(409, `${place.name} takes no visitors then.`)
}

const toBooking = (request: Partial<InvitationRequest>) =>
  pick(request, ['title', 'purpose', 'startAt', 'endAt', 'isAllDay', 'startTimeZone', 'endTimeZone', 'visitors'])

function changeVisit(found: Visit, request: VisitChange, call: Call): Visit {
  const { data } = call
  refuseWithout(GatekeeperPermission.EditInvite, found, call)
  if (found.booking) {
    // Stays undefined if the request names no places, and is then left out of the body below, so
    // that the booking isn't told to give up its room. The host is treated likewise.
    const resources = request.resourceIds?.map((id) => ({ id }))
    const [host] = request.hosts ?? []
    act(
      'PATCH /events/:id',
      found,
      {
        id: found.booking.id,
        ...toBooking(request),
        ...(resources && { resources }),
        ...(host && { organizer: { id: host.userId } }),
      },
      call,
    )
    return settleForVisitors(found, request, call)
  }
  refuseWithoutAddress(request.visitors, call)
  const guests = request.visitors?.map((one) => {
    const { id: visitorId } = visitorLike(one, data, found.accountId)
    // Whoever was invited before keeps their guest id, because answers and check-ins are stored
    // under it and the usual registration code is cut from it. With a new id, a guest who is
    // already in the building would look as if they had yet to come.
    return found.guests.find((guest) => guest.visitorId === visitorId) ?? { id: newRecord().id, visitorId }
  })
  return data.visits.change(found.id, {
    ...pick(request, kept),
    ...readForVisitors(request),
    ...(request.hosts?.[0] && { hostId: request.hosts[0].userId }),
    ...(request.resourceIds?.[0] && { resourceId: request.resourceIds[0] }),
    ...(guests && { guests }),
  })
}

function removeVisit(found: Visit, call: Call): void {
  refuseWithout(GatekeeperPermission.EditInvite, found, call)
  const { booking, isCancelled, endAt } = found
  if (!booking) call.data.visits.remove(found.id)
  // Of what has ended there is nothing left to cancel.
  else if (isCancelled || Date.parse(endAt) < Date.now()) call.data.bookings.remove(booking.id)
  else act('POST /events/:id/delete', found, undefined, call)
}

/**
 * Runs a reservation operation on the booking behind a visit. The id in the call is the visit's,
 * which differs from the booking's, so the params are replaced. The name must match a key of
 * reservationOperations exactly: with an unknown one nothing happens, and no error is raised.
 */
function act(operation: string, { booking, hostId }: Visit, body: object | undefined, call: Call): void {
  const params = { id: booking?.id ?? '' }
  reservationOperations[operation]?.(withBody({ ...inPlaceOf(hostId, call), params }, body))
}

/** Whoever invites for a host, or may change their visit, books in their name. */
function inPlaceOf(hostId: string | undefined, call: Call): Call {
  const host = call.data.people.find(hostId)
  // A host who is missing or of another account is passed over, and the caller acts as themselves.
  // The call is copied, not changed, so rights checked with the original are still the caller's.
  return host && isOfSameAccount(host, call.me) ? { ...call, me: host } : call
}

function answerDropIn(changes: Partial<Visit>, call: Call) {
  const [found] = visitsOfInvitation(call)
  // One that was confirmed can't be answered again, nor one that was given up, since visitsIn
  // takes the mark off those.
  if (!found || found.dropIn !== 'waits') throw new Refusal(400, 'Nobody waits for an answer.')
  const isForReception = dropInRuleAt(found.resourceId, call.data).confirmation === 'Gatekeeper'
  // Where the reception decides, the host is taken out of the visit for this check, so that being
  // its host gives no right to answer.
  refuseWithout(GatekeeperPermission.EditInvite, isForReception ? { ...found, hostId: undefined } : found, call)
  return showInvitation(call.data.visits.change(found.id, changes), call)
}

/** By the visitor, who is known by their address. */
function answer(word: string, call: Call) {
  const found = visitsIn(call.data).find(({ id }) => id === call.params.id)
  const own = found?.guests.find(
    ({ visitorId }) => fold(call.data.visitors.find(visitorId)?.email ?? '') === fold(call.me.email),
  )
  // Visitors are let through for being on the guest list, without a look at permissions. An
  // unknown visit and one they aren't invited to are refused alike.
  if (!found || !own) throw new Refusal(403)
  noteProgress(own.id, { answer: word }, call.data)
  return showVisit(found, call)
}

function findVisit(call: Call): Visit {
  const found = visitsIn(call.data).find(({ id }) => id === call.params.id)
  // A visit of another account is reported as not found, and one of the same account without
  // rights as forbidden. Any single permission is enough here, so callers that change something
  // must check for the one they need.
  if (!found || !isOfSameAccount(found, call.me)) throw new Refusal(404)
  if (permissionsFor(found, call).length === 0) throw new Refusal(403)
  return found
}

function findGuest(call: Call) {
  const found = findVisit(call)
  refuseWithout(GatekeeperPermission.Checkin, found, call)
  // The request names the visitor, but progress is stored under the guest's id, which differs for
  // each visit of the same person.
  const guest = found.guests.find(({ visitorId }) => visitorId === call.params.visitorId)
  if (!guest) throw new Refusal(404)
  return { found, guest, progress: progressOf(guest.id, call.data) }
}

/**
 * Gives several visits for a series, whose bookings share one invitation, and an empty list if
 * nothing fits. Deleting an unknown invitation therefore does nothing.
 */
const visitsOfInvitation = (call: Call): Visit[] =>
  visibleVisits(call).filter(({ invitationId }) => invitationId === call.params.id)

/**
 * Stricter than findVisit: another permission, such as the one to check guests in, doesn't bring a
 * visit into the lists.
 */
export const visibleVisits = (call: Pick<Call, 'data' | 'me'>): Visit[] =>
  visitsIn(call.data).filter(
    (one) =>
      isOfSameAccount(one, call.me) && permissionsFor(one, call).includes(GatekeeperPermission.ViewAllEventsAtLocation),
  )

const ownVisits = (call: Call): Visit[] => visibleVisits(call).filter(({ hostId }) => hostId === call.me.id)

/** The earliest first, unless somebody wants the latest. */
function pageOfVisits(visits: Visit[], call: Call) {
  // Just the leading minus is read: "-startAt" puts the latest first, and any other field is
  // ignored. The sort is then overridden in the copy of the query handed on, as the order is
  // settled here.
  const direction = call.query.sort?.startsWith('-') ? -1 : 1
  const inOrder = visits.toSorted((one, other) => direction * (Date.parse(one.startAt) - Date.parse(other.startAt)))
  return pageOf(inOrder, { ...call, query: { ...call.query, sort: '' } }, choiceOfVisits(call), (one) =>
    showVisit(one, call),
  )
}

const choiceOfVisits = (call: Call): Choice<Visit> => {
  const { data } = call
  const peopleAt = ({ guests }: Visit) => guests.flatMap(({ visitorId }) => data.visitors.find(visitorId) ?? [])
  // A visit fits as soon as one of its guests has one of the wanted statuses, so a visit with
  // mixed guests can turn up under several.
  const hasStatus = (read: typeof guestStatusOf) => (one: Visit, wanted: string[]) =>
    one.guests.some((guest) => wanted.map(fold).includes(fold(read(guest, one, data))))
  const statusOfVisit = (one: Visit) => fold(showVisit(one, call).status ?? '')
  return {
    search: (one) =>
      [one.title, ...peopleAt(one).map((person) => `${showVisitor(person, data).fullName} ${person.email ?? ''}`)].join(
        ' ',
      ),
    filters: {
      locationId: ({ resourceId }, ids) => {
        const place = findResource(resourceId, data)
        // Comparing with the locations above too lets a search for a building find visits to a
        // room on one of its floors.
        return withLocationsAbove(place?.locationId ?? resourceId, data).some((id) => ids.includes(id))
      },
      hostId: ({ hostId = '' }, ids) => ids.includes(hostId),
      visitorId: ({ guests }, ids) => guests.some(({ visitorId }) => ids.includes(visitorId)),
      visitorType: (one, types) =>
        peopleAt(one).some(({ visitorType = '' }) => types.map(fold).includes(fold(visitorType))),
      purpose: ({ purpose = '' }, keys) => keys.includes(purpose),
      /** As people see it; the other one in the server's words. */
      checkinStatus: hasStatus(shownStatusOf),
      visitorStatuses: hasStatus(guestStatusOf),
      statuses: (one, wanted) => wanted.map(fold).includes(statusOfVisit(one)),
      invitationStatus: (one, wanted) => wanted.map(fold).includes(fold(showVisit(one, call).invitationStatus ?? '')),
      // The start of the range is held against the end of the visit, and the end against its
      // start, to find whatever overlaps. For 10:00 to 12:00, a visit from 9:30 to 10:30 fits,
      // while one from 9:00 to 10:00 doesn't, as touching isn't enough.
      startAt: ({ endAt }, [from = '']) => Date.parse(endAt) > Date.parse(from),
      endAt: ({ startAt }, [to = '']) => Date.parse(startAt) < Date.parse(to),
    },
  }
}

/** Of the same visits that the lists show. */
function countVisitors(visits: Visit[], { data }: Call): ServerEventSummary {
  // Counts guests, not visits: a visit with three guests adds three, and a person invited to two
  // visits counts twice. The total takes them whatever their status, even one that has no count of
  // its own below.
  const statuses = visits.flatMap((one) => one.guests.map((guest) => guestStatusOf(guest, one, data)))
  const count = (...wanted: string[]) => statuses.filter((status) => wanted.includes(status)).length
  return {
    totalCheckedIn: count(VisitorStatus.CheckedIn),
    totalCheckedOut: count(VisitorStatus.CheckedOut),
    totalExpected: count(VisitorStatus.Expected),
    totalNotConfirmed: count(VisitorStatus.NotConfirmed, VisitorStatus.HostPendingCheckpoints),
    totalNoShow: count(VisitorStatus.NoShow, VisitorStatus.RegistrationIncomplete),
    totalNotCheckedOut: count(VisitorStatus.NotCheckedout),
    totalCanceled: count(VisitorStatus.InviteCanceled),
    totalVisitors: statuses.length,
  }
}
