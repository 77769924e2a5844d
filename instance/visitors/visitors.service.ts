/*
 * Answers for the directory of visitors, the grants to gatekeepers, the hosts and places to choose
 * from, and the checkpoints that visitors pass. Collections give the tables their usual routes,
 * and the operations in `service` wrap these where more is needed. A listing starts in
 * `findVisitors`, which settles whom the caller may find, goes through the collection's page and
 * ends in `withLastVisits`. Before a visitor is stored, the refusals have their say, and then
 * `withPhoto` and, for a partial change, `withOtherAnswers` rewrite the body.
 */
import type { ServerVisitor, ServerVisitorsHost, VisitorChange } from '~/data/visitors/visitor'
import type { ServerGatekeeper } from '~/data/visitors/visitor-settings'
import type { CheckpointAnswer } from '~/data/reservations/bookings/reservation-request'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { accountOf, isOfSameAccount } from '../core/accounts'
import type { Data } from '../core/data'
import type { ListPage } from '~/platform/requests/list-page'
import { collection } from '../core/collection'
import { fold } from '../core/fold'
import { pageOf } from '../core/lists'
import { groupIdsOf } from '../core/membership'
import { Refusal } from '../core/refusal'
import { defineService, withBody, type Call, type Operations } from '../core/service'
import { newRecord } from '../core/table'
import { administers, withLocationsAbove } from '../locations/location-tree'
import { showUser } from '../people/users'
import { findResource } from '../places/resource'
import { readWish, searchPlaces } from '../reservations/search'
import { answerCheckpoint } from '../reservations/checkpoint-answers'
import { hasRight } from '../core/rights'
import { forGuests, guestOperations, ofOwnVisit } from './guests'
import { type Gatekeeper, isGrantedTo, permissionsFor, refuseWithout } from './rights'
import { showVisitor } from './shown-visits'
import { forgetOldVisitors } from './retention'
import { visibleVisits, visitOperations } from './visit-operations'
import { progressOf, type Visit, visitsIn } from './visit'
import type { Visitor } from './visitor'
import { withOtherAnswers, withPhoto } from './visitor-changes'
import { visitorSettingsOf, settingCollections, visitorSettingOperations } from './visitor-settings'
import { watchlistEntries, watchlistOperations } from './watchlist'

const visitors = collection('visitors', {
  show: (visitor: Visitor, { data }: Call) => showVisitor(visitor, data),
  search: ['fullName', 'email'],
  filters: {
    ids: ({ id }, ids) => ids.includes(id),
    visitorType: ({ visitorType = '' }, types) => types.map(fold).includes(fold(visitorType)),
    // `findVisitors` has chosen by it already.
    locationId: () => true,
    // Lets everybody through, since `findVisitors` reads this wish from the query itself.
    includeUninvited: () => true,
    pageCount: () => true,
  },
  // One of three is enough: the right over all visitors, having written this one down, or the
  // permission to edit visitors on at least one visit where they are a guest. The last comes at
  // the end because it has to walk through the visits.
  mayChange: (visitor, call) =>
    hasRight(call.me, 'visitors.rw') ||
    visitor.createdByUserId === call.me.id ||
    visitsOf(visitor, call).some((visit) => permissionsFor(visit, call).includes(GatekeeperPermission.EditVisitor)),
  // One of the two names is enough; when both are empty, the fault is told at the first name.
  faultsIn: ({ firstName, lastName }): Record<string, string> =>
    firstName || lastName ? {} : { firstName: 'What are they called?' },
  // The empty names fill in where only one of the two was sent.
  create: (sent, { me }): Visitor => ({
    ...newRecord(),
    accountId: me.accountId,
    createdByUserId: me.id,
    firstName: '',
    lastName: '',
    ...sent,
  }),
})

const gatekeepers = collection('gatekeepers', {
  // A target's id may belong to a person or to a group, so both tables are asked and what is found
  // goes under its own key. A target found in neither shows just its stored fields.
  show: ({ targets, ...grant }, call): ServerGatekeeper => ({
    ...grant,
    locationName: call.data.locations.find(grant.locationId)?.name,
    targets: targets.map((target) => {
      const person = call.data.people.find(target.id)
      const group = call.data.userGroups.find(target.id)
      return { ...target, ...(person && { user: showUser(person, call) }), ...(group && { userGroup: group }) }
    }),
  }),
  // Searches the names that `show` has filled in; a target without one counts as empty text.
  search: ({ targets = [] }) => targets.map(({ user, userGroup }) => user?.name ?? userGroup?.name ?? '').join(' '),
  filters: {
    // The grant's location is followed upwards, so a grant further down is also found by asking
    // for a location above it.
    locationId: ({ locationId }, ids, { data }) => withLocationsAbove(locationId, data).some((id) => ids.includes(id)),
    targetIds: ({ targets = [] }, ids, { data }) =>
      ids.some((id) => {
        // People count through their groups too: asking for somebody in group g also finds what is
        // granted to g. An id that belongs to no person is compared as it stands, which is how a
        // group is found by its own. The inner `ids` hides the outer one here.
        const person = data.people.find(id)
        const ids = person ? [id, ...groupIdsOf(person, data)] : [id]
        return targets.some((target) => ids.includes(target.id))
      }),
  },
  // Seeing goes further than changing: those to whom it is granted may look at it, but changing it
  // takes somebody who administers the location.
  maySee: (grant, { me, data }) => isGrantedTo(grant, me) || administers(me, grant.locationId, data),
  mayChange: ({ locationId }, { me, data }) => administers(me, locationId, data),
  create: (sent): Gatekeeper => ({ ...newRecord(), locationId: '', targets: [], permissions: [], ...sent }),
})

const checkpointOperations: Operations = {
  /** The same checkpoints as those of bookings; here a visitor answers at the reception, or a host for themselves. */
  'PATCH /checkpoints/:id/status': (call) => {
    const { personId = '', reservationId } = call.data.checkpoints.get(call.params.id)
    // One's own checkpoint needs neither a visit nor a permission, so this is settled before the
    // visits are searched.
    if (personId === call.me.id) return answerCheckpoint(call.params.id, call.body<CheckpointAnswer>(), call)
    const found = visibleVisits(call).find(
      ({ booking, guests }) =>
        booking?.reservationId === reservationId && guests.some(({ visitorId }) => visitorId === personId),
    )
    if (!found) throw new Refusal(403)
    refuseWithout(VisitorsEnums.GatekeeperPermission.Checkin, found, call)
    // Answered in the visitor's name: only the id is exchanged, the rest of `me` stays the
    // caller's. The permission has to be judged before this, with the caller's own id.
    return answerCheckpoint(call.params.id, call.body<CheckpointAnswer>(), {
      ...call,
      me: { ...call.me, id: personId },
    })
  },
}

/** People who come to visit, and those who receive them. */
export const service = defineService({
  meanwhile: forgetOldVisitors,
  guestOperations: {
    ...guestOperations,
    ...ofOwnVisit(forGuests(checkpointOperations, ['PATCH /checkpoints/:id/status'])),
  },
  collections: {
    ...settingCollections,
    '/visitors': visitors,
    '/userpermissions': gatekeepers,
    '/watchlist/entries': watchlistEntries,
  },
  operations: {
    ...visitorSettingOperations,
    ...visitOperations,
    ...watchlistOperations,

    'GET /visitors': (call) => {
      // The rows are narrowed before the page is made, so its counts cover only those whom the
      // caller may find.
      const { items, ...page } = visitors.page(call, findVisitors(call)) as Partial<ListPage<ServerVisitor>>
      // Whoever only counts gets none.
      return items ? { ...page, items: withLastVisits(items, call) } : page
    },
    'GET /visitors/:id': (call) => withLastVisits([visitors.operations['GET /:id']?.(call) as ServerVisitor], call)[0],
    'POST /visitors': (call) => {
      refuseKnownAddress(call)
      return visitors.operations['POST /']?.(withPhoto(call))
    },
    'PUT /visitors/:id': (call) => {
      refuseMasked(call)
      return visitors.operations['PUT /:id']?.(withPhoto(call))
    },
    'PATCH /visitors/:id': (call) => {
      // Both refusals come before the change, so nothing of it is stored when one of them throws.
      refuseMasked(call)
      refuseKnownAddress(call)
      // Answers are completed before they are stored: with a and b on record and a new b sent, the
      // collection receives the old a and the new b.
      const changed = visitors.operations['PATCH /:id']?.(withPhoto(withOtherAnswers(call))) as ServerVisitor
      return withLastVisits([changed], call)[0]
    },
    /** By the whole address, also those whom others have invited. */
    'POST /visitors/search': (call) => {
      const { emails } = call.body<{ emails: string[] }>()
      // Visitors without an address are dropped first, so an empty text among `emails` doesn't
      // find them.
      const found = call.data.visitors.all().filter(({ email }) => email && emails.map(fold).includes(fold(email)))
      // The query is emptied so that nothing in it narrows what the body has asked for.
      return visitors.page({ ...call, query: {} }, found)
    },
    'POST /visitors/delete': (call) =>
      visitors.operations['DELETE /']?.(withBody(call, call.body<{ visitorIds: string[] }>().visitorIds)),
    'POST /userpermissions/batchdelete': (call) =>
      gatekeepers.operations['DELETE /']?.(
        withBody(call, call.body<{ userPermissionIds: string[] }>().userPermissionIds),
      ),

    'GET /resources/:id/hosts': (call) => {
      const place = findResource(call.params.id, call.data)
      const people = call.data.people
        .all()
        .filter(({ status, profileVisibility }) => status === 'active' && profileVisibility !== 'Hidden')
        .filter((person) => isOfSameAccount(person, place ?? {}))
      // Each person is cut down to id, address and names, although the search also looks at
      // `displayName`.
      return pageOf(people, call, { search: ['displayName', 'email'] }, (person): ServerVisitorsHost => ({
        userId: person.id,
        email: person.email,
        firstName: person.firstName,
        lastName: person.lastName,
      }))
    },
    'GET /resources/reservable': (call) => {
      // `hasVisitors` is set last, so it holds whatever the call itself says about visitors.
      const wish = { ...readWish(call), hasVisitors: true }
      const { items = [] } = searchPlaces(call, undefined, wish) as { items?: unknown[] }
      // What the search gives back is passed on as a single page: with 7 places, size and limit
      // are both 7.
      return { items, size: items.length, start: 0, limit: items.length }
    },
    ...checkpointOperations,
  },
})

/**
 * `mayChange` of the visitors uses this further up. That works because it runs only when a call
 * comes in, long after this line.
 */
const { GatekeeperPermission } = VisitorsEnums

const visitsOf = ({ id }: Visitor, { data }: Call): Visit[] =>
  visitsIn(data).filter(({ guests }) => guests.some(({ visitorId }) => visitorId === id))

/**
 * Those whom somebody has invited or written down, and where they ask for it those of others too. Where hosts keep theirs
 * to themselves, only administrators find them: those who come to their locations.
 */
function findVisitors(call: Call): Visitor[] {
  const { me, data, query } = call
  const visits = visitsIn(data)
  // Privacy doesn't bind those who have the right over all visitors.
  const isPrivate = visitorSettingsOf(accountOf(me, data)).isHostPrivacyEnabled && !hasRight(me, 'visitors.rw')
  // Owners count visitors, and then ask who they are.
  const isForAll = query.includeuninvited === 'true' || (query.ids !== undefined && hasRight(me, '#'))
  const guestsOf = (chosen: Visit[]) =>
    new Set(chosen.flatMap(({ guests }) => guests.map(({ visitorId }) => visitorId)))
  // Guests of one's own visits are near in any case. Those of visits at locations that one
  // administers are added only when all are asked for.
  const near = guestsOf(
    visits.filter((visit) => visit.hostId === me.id || (isForAll && administers(me, locationOf(visit, data), data))),
  )
  // Without privacy, asking for all lets everybody through. With it, only those remain whom the
  // caller has written down or who are near.
  const found = data.visitors
    .all()
    .filter(({ id, createdByUserId }) => (isForAll && !isPrivate) || createdByUserId === me.id || near.has(id))
  const wanted = data.locations.find(query.locationid)
  // Everybody belongs to the location at the top.
  if (!wanted?.parentId) return found
  // A visit counts for its own location and for those above it. Somebody who was written down but
  // is no guest of a visit there drops out, even if the caller created them.
  const here = guestsOf(visits.filter((visit) => withLocationsAbove(locationOf(visit, data), data).includes(wanted.id)))
  return found.filter(({ id }) => here.has(id))
}

/**
 * A visit may be at a location instead of a resource: when no resource gives a location, the id
 * itself is taken for one.
 */
const locationOf = ({ resourceId }: Visit, data: Data): string =>
  findResource(resourceId, data)?.locationId ?? resourceId

/** Two people may share a name, but not an address. */
function refuseKnownAddress({ data, me, params, body }: Call): void {
  // Without an address in the body there is nothing to compare, so a change of other details
  // passes.
  const { email } = body<VisitorChange>()
  const owner =
    email && data.visitors.all().find((one) => isOfSameAccount(one, me) && fold(one.email ?? '') === fold(email))
  // On a change, `params.id` is the visitor's own, so sending their present address again is no
  // clash. A new visitor has no id in the path, and there every owner of the address counts.
  if (owner && owner.id !== params.id) throw new Refusal(409, 'Somebody has this address already.')
}

function refuseMasked({ data, params }: Call): void {
  if (data.visitors.get(params.id).isObfuscated) throw new Refusal(403, 'Nothing is known of them any more.')
}

/** The last time that they came. */
function withLastVisits(shown: ServerVisitor[], call: Call): ServerVisitor[] {
  // The newest start comes first, so that `find` below stops at the latest visit. Only visits that
  // the caller may see count, so two callers may be told different ones for the same visitor.
  const visits = visibleVisits(call).toSorted((one, other) => Date.parse(other.startAt) - Date.parse(one.startAt))
  return shown.map((visitor) => {
    // An invitation isn't enough, this very guest must have been checked in. Invited for Monday
    // and Friday but checked in only on Monday, they get Monday's visit; without any check-in,
    // `lastVisit` is missing.
    const last = visits.find(({ guests }) =>
      guests.some((guest) => guest.visitorId === visitor.id && progressOf(guest.id, call.data).checkedInAt),
    )
    if (!last) return visitor
    const { id: eventId, title: eventName, invitationId, resourceId, startAt: startDate } = last
    return { ...visitor, lastVisit: { eventId, eventName, invitationId, resourceId, startDate } }
  })
}
