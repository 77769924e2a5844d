/*
 * Lets visitors use a few operations through their link, which names one visitor and one visit.
 * Operations made for employees are reused by turning the guest into a caller with `asGuest`.
 * Those written here first compare the id in the path with the link, then narrow the visit to the
 * guest's own entry. Answers to an invitation are noted as progress of that entry.
 */
import type { VisitorChange } from '~/data/visitors/visitor'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { Refusal } from '../core/refusal'
import type { Call, GuestCall, Operations } from '../core/service'
import { pick } from '../core/table'
import { person } from '../people/person'
import { showVisit, showVisitor } from './shown-visits'
import { noteProgress, progressOf, type Visit, visitsIn } from './visit'
import { visitorSettingOperations } from './visitor-settings'
import { withOtherAnswers, withPhoto } from './visitor-changes'
import type { Visitor } from './visitor'

/** A guest as somebody who asks. They have no rights, and what is theirs has their id. */
export function asGuest(call: GuestCall): Call {
  const { firstName, lastName, email, accountId } = call.data.visitors.get(call.guest.visitorId)
  // `person` gets the visitor's account too, so that operations which go by the caller's account
  // find the right one. Its id is replaced below by the visitor's.
  const me = person({ firstName, lastName, email, accountId })
  return { ...call, me: { ...me, id: call.guest.visitorId } }
}

/** The same operations as those of employees, for what belongs to the guest. */
export const forGuests = (operations: Operations, routes: readonly string[]) =>
  Object.fromEntries(routes.map((route) => [route, (call: GuestCall) => operations[route]?.(asGuest(call))]))

/** Visitors find themselves, and their part in the visit that their link is for. */
export const guestOperations: Record<string, (call: GuestCall) => unknown> = {
  ...forGuests(visitorSettingOperations, ['GET /configurations/me', 'GET /users/me/configurations']),
  'GET /visitors/:id': (call) => showVisitor(findSelf(call), call.data),
  'PATCH /visitors/:id': (call) => {
    const { id, isObfuscated } = findSelf(call)
    // Comes before the body is read, so such a visitor stays unchanged whatever is sent.
    if (isObfuscated) throw new Refusal(403)
    // Runs from the inside out: answers meant for the host are dropped before the other two steps
    // see the body.
    const sent = withPhoto(withOtherAnswers(withOwnAnswers(asGuest(call)))).body<Partial<Visitor>>()
    // Other fields are dropped without a word, such as an email address.
    const changes = pick(sent, ['firstName', 'lastName', 'customFields', 'picture'])
    // Refuses a name that is sent empty. One that isn't sent is undefined here and passes.
    if (changes.firstName === '' || changes.lastName === '') throw new Refusal(400, 'What are you called?')
    return showVisitor(call.data.visitors.change(id, changes), call.data)
  },
  'GET /events/:id': (call) => showOwnPart(findOwnVisit(call), call),
  'POST /events/:id/accept': (call) => answer('Accepted', call),
  'POST /events/:id/tentative': (call) => answer('Maybe', call),
  'POST /events/:id/decline': (call) => answer('Declined', call),
}

/** Refuses the checkpoints of other visits, also of the guest's own. */
export const ofOwnVisit = (operations: typeof guestOperations): typeof guestOperations =>
  Object.fromEntries(
    Object.entries(operations).map(([route, operation]) => [
      route,
      (call) => {
        // A checkpoint knows its reservation, not its visit, so the two are compared by the
        // booking of the visit in the link.
        const { reservationId } = call.data.checkpoints.get(call.params.id)
        const visit = visitsIn(call.data).find(({ id }) => id === call.guest.eventId)
        if (visit?.booking?.reservationId !== reservationId) throw new Refusal(403)
        return operation(call)
      },
    ]),
  )

function findSelf({ data, params, guest }: GuestCall): Visitor {
  if (params.id !== guest.visitorId) throw new Refusal(403)
  return data.visitors.get(guest.visitorId)
}

function findOwnVisit({ data, params, guest }: GuestCall): Visit {
  if (params.id !== guest.eventId) throw new Refusal(403)
  const found = visitsIn(data).find(({ id }) => id === guest.eventId)
  // One visit can have several guests. A visitor who is no longer among them gets 404, like one
  // whose visit is gone, while an id other than the link's gets 403.
  const guests = found?.guests.filter(({ visitorId }) => visitorId === guest.visitorId) ?? []
  if (!found || guests.length === 0) throw new Refusal(404)
  return { ...found, guests }
}

/** What their host has to do is nobody else's business. */
function showOwnPart(visit: Visit, call: GuestCall) {
  const shown = showVisit(visit, asGuest(call))
  // Builds each host anew from two fields, so whatever else `showVisit` adds to hosts stays out.
  return { ...shown, hosts: shown.hosts?.map(({ userId, name }) => ({ userId, name })) }
}

function answer(word: string, call: GuestCall) {
  const visit = findOwnVisit(call)
  const [own] = visit.guests
  // The end counts, not the start: a visit from 10:00 to 11:00 can still be answered at 10:30,
  // unless the guest has checked in. Drop-ins had no invitation to answer.
  const isOver = visit.isCancelled || visit.dropIn || Date.parse(visit.endAt) < Date.now()
  if (!own || isOver || progressOf(own.id, call.data).checkedInAt) throw new Refusal(400, 'It’s too late for that.')
  // Progress is kept under the id of the guest's entry in this visit, not the visitor's, so
  // answers to different visits stay apart.
  noteProgress(own.id, { answer: word }, call.data)
  return showOwnPart(visit, call)
}

/** Some questions are for their host. */
function withOwnAnswers(call: Call): Call {
  const { customFields, ...sent } = call.body<VisitorChange>()
  // A question that isn't found has no target and is kept.
  const isOwn = (id: string) => call.data.visitorFields.find(id)?.target !== VisitorsEnums.Target.Host
  const own = customFields?.filter(({ id }) => isOwn(id))
  // `customFields` stays out if none were sent, so that a change of name alone doesn't carry an
  // empty field for answers.
  return { ...call, body: <Body>() => ({ ...sent, ...(own && { customFields: own }) }) as Body }
}
