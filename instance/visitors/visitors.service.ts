import type { ServerVisitor, ServerVisitorsHost, VisitorChange } from '~/data/visitors/visitor'
import type { ServerGatekeeper } from '~/data/visitors/visitor-settings'
import type { CheckpointAnswer } from '~/data/reservations/reservation-request'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { accountOf, isOfSameAccount } from '../core/accounts'
import { collection } from '../core/collection'
import { fold } from '../core/fold'
import { pageOf } from '../core/lists'
import { groupIdsOf } from '../core/membership'
import { Refusal } from '../core/refusal'
import { defineService, withBody, type Call } from '../core/service'
import { newRecord } from '../core/table'
import { findSentFile } from '../workspaces/workspace'
import { administers } from '../locations/location-tree'
import { showUser } from '../people/users'
import { findResource } from '../places/resource'
import { readWish, searchPlaces } from '../reservations/search'
import { answerCheckpoint } from '../reservations/checkpoint-answers'
import { hasRight } from '../core/rights'
import { type Gatekeeper, isGrantedTo, permissionsFor, refuseWithout } from './rights'
import { showVisitor } from './shown-visits'
import { visibleVisits, visitOperations } from './visit-operations'
import { progressOf, type Visit, visitsIn } from './visit'
import type { Visitor } from './visitor'
import { configurationOf, settingCollections, settingOperations } from './visitor-settings'
import { watchlistEntries, watchlistOperations } from './watchlist'

const visitors = collection('visitors', {
  show: showWithLastVisit,
  search: ['fullName', 'email'],
  filters: {
    ids: ({ id }, ids) => ids.includes(id),
    visitorType: ({ visitorType = '' }, types) => types.map(fold).includes(fold(visitorType)),
    // The directory is one for the whole account.
    locationId: () => true,
    includeUninvited: () => true,
    pageCount: () => true,
  },
  mayChange: (visitor, call) =>
    !visitor.isObfuscated &&
    (isOwn(visitor, call) ||
      hasRight(call.me, 'visitors.rw') ||
      visitsOf(visitor, call).some((visit) => permissionsFor(visit, call).includes(GatekeeperPermission.EditVisitor))),
  faultsIn: ({ firstName, lastName }): Record<string, string> =>
    firstName || lastName ? {} : { firstName: 'What are they called?' },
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
  show: ({ targets, ...grant }, call): ServerGatekeeper => ({
    ...grant,
    locationName: call.data.locations.find(grant.locationId)?.name,
    targets: targets.map((target) => {
      const person = call.data.people.find(target.id)
      const group = call.data.userGroups.find(target.id)
      return { ...target, ...(person && { user: showUser(person, call) }), ...(group && { userGroup: group }) }
    }),
  }),
  filters: {
    targetIds: ({ targets = [] }, ids, { data }) =>
      ids.some((id) => {
        const person = data.people.find(id)
        const ids = person ? [id, ...groupIdsOf(person, data)] : [id]
        return targets.some((target) => ids.includes(target.id))
      }),
  },
  maySee: (grant, { me, data }) => isGrantedTo(grant, me) || administers(me, grant.locationId, data),
  mayChange: ({ locationId }, { me, data }) => administers(me, locationId, data),
  create: (sent): Gatekeeper => ({ ...newRecord(), locationId: '', targets: [], permissions: [], ...sent }),
})

/** People who come to visit, and those who receive them. */
export const service = defineService({
  collections: {
    ...settingCollections,
    '/visitors': visitors,
    '/userpermissions': gatekeepers,
    '/watchlist/entries': watchlistEntries,
  },
  operations: {
    ...settingOperations,
    ...visitOperations,
    ...watchlistOperations,

    /** Where hosts keep their visitors to themselves, nobody else finds them. */
    'GET /visitors': (call) => {
      const { me, data, query } = call
      const isPrivate = configurationOf(accountOf(me, data)).isHostPrivacyEnabled && !hasRight(me, 'visitors.rw')
      const isAll = query.includeuninvited === 'true' && !isPrivate
      return visitors.page(call, isAll ? undefined : data.visitors.all().filter((visitor) => isOwn(visitor, call)))
    },
    'POST /visitors': (call) => {
      refuseKnownAddress(call)
      return visitors.operations['POST /']?.(withPhoto(call))
    },
    'PATCH /visitors/:id': (call) => {
      refuseKnownAddress(call)
      return visitors.operations['PATCH /:id']?.(withPhoto(withOtherAnswers(call)))
    },
    /** By the whole address, also those whom others have invited. */
    'POST /visitors/search': (call) => {
      const { emails } = call.body<{ emails: string[] }>()
      const found = call.data.visitors.all().filter(({ email }) => email && emails.map(fold).includes(fold(email)))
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
      return pageOf(people, call, { search: ['displayName', 'email'] }, (person): ServerVisitorsHost => ({
        userId: person.id,
        email: person.email,
        firstName: person.firstName,
        lastName: person.lastName,
      }))
    },
    'GET /resources/reservable': (call) => {
      const wish = { ...readWish(call), hasVisitors: true }
      const { items = [] } = searchPlaces(call, undefined, wish) as { items?: unknown[] }
      return { items, size: items.length, start: 0, limit: items.length }
    },
    /** The same checkpoints as those of bookings; here a visitor answers at the reception, or a host for themselves. */
    'PATCH /checkpoints/:id/status': (call) => {
      const { personId = '', reservationId } = call.data.checkpoints.get(call.params.id)
      if (personId === call.me.id) return answerCheckpoint(call.params.id, call.body<CheckpointAnswer>(), call)
      const found = visibleVisits(call).find(
        ({ booking, guests }) =>
          booking?.reservationId === reservationId && guests.some(({ visitorId }) => visitorId === personId),
      )
      if (!found) throw new Refusal(403)
      refuseWithout(VisitorsEnums.GatekeeperPermission.Checkin, found, call)
      return answerCheckpoint(call.params.id, call.body<CheckpointAnswer>(), {
        ...call,
        me: { ...call.me, id: personId },
      })
    },
  },
})

const { GatekeeperPermission } = VisitorsEnums

const visitsOf = ({ id }: Visitor, { data }: Call): Visit[] =>
  visitsIn(data).filter(({ guests }) => guests.some(({ visitorId }) => visitorId === id))

/** Those whom somebody has invited, or written down. */
function isOwn(visitor: Visitor, call: Call): boolean {
  const { id } = call.me
  return visitor.createdByUserId === id || visitsOf(visitor, call).some(({ hostId }) => hostId === id)
}

function showWithLastVisit(visitor: Visitor, call: Call): ServerVisitor {
  return { ...showVisitor(visitor, call.data), lastVisit: lastVisitOf(visitor, call) }
}

/** Two people may share a name, but not an address. */
function refuseKnownAddress({ data, me, params, body }: Call): void {
  const { email } = body<VisitorChange>()
  const owner =
    email && data.visitors.all().find((one) => isOfSameAccount(one, me) && fold(one.email ?? '') === fold(email))
  if (owner && owner.id !== params.id) throw new Refusal(409, 'Somebody has this address already.')
}

/** Answers that nobody has sent again stay as they were. */
function withOtherAnswers(call: Call): Call {
  const { customFields, ...sent } = call.body<VisitorChange>()
  if (!customFields) return call
  const others = (call.data.visitors.get(call.params.id).customFields ?? []).filter(
    ({ id }) => !customFields.some((answer) => answer.id === id),
  )
  return withBody(call, { ...sent, customFields: [...others, ...customFields] })
}

/** A photo comes by the address to which it was uploaded; an empty one takes the old photo away. */
function withPhoto(call: Call): Call {
  const { photoContentUrl, ...sent } = call.body<VisitorChange>()
  if (photoContentUrl === undefined) return call
  return withBody(call, { ...sent, picture: findSentFile(photoContentUrl, call.data) })
}

/** The last time that they came. */
function lastVisitOf({ id }: Visitor, call: Call): ServerVisitor['lastVisit'] {
  const last = visibleVisits(call)
    .filter(({ guests }) =>
      guests.some((guest) => guest.visitorId === id && progressOf(guest.id, call.data).checkedInAt),
    )
    .toSorted((one, other) => Date.parse(other.startAt) - Date.parse(one.startAt))[0]
  return (
    last && {
      eventId: last.id,
      eventName: last.title,
      invitationId: last.invitationId,
      resourceId: last.resourceId,
      startDate: last.startAt,
    }
  )
}
