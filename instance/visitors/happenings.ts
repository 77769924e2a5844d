/*
 * Makes analytics happenings out of stored visits and out of bookings that have a visitor among
 * their attendees. Those bookings become visits first, so both kinds take the same path.
 * Invitations are told once for a whole series, check-ins for each single visit. The closure tell
 * gives all of them the same host, account and place.
 */
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { happening, type Happening, type ReadHappenings } from '../analytics/happening'
import type { Data } from '../core/data'
import { derive } from '../core/derive'
import { findResource } from '../places/resource'
import { isVisitor } from '../reservations/people'
import { type Visit, visitTo } from './visit'

const { InvitationCreate, VisitorCheckin, VisitorInvited } = AnalyticsEnum.VisitorEvent

/** Who was invited, who stood at a reception without that, and who came. */
export const happenings: ReadHappenings = derive(
  ['visits', 'bookings', 'visitGuests', 'visitors', 'places'],
  (data) => {
    const visits = [
      ...data.visits.ever(),
      ...data.bookings
        .ever()
        .filter(({ attendees }) => attendees.some(isVisitor))
        .map((booking) => visitTo(booking, data)),
    ]
    // All times of a series are one invitation.
    const invitations = new Map(visits.toReversed().map((visit) => [visit.invitationId, visit]))
    // Both maps are built once, so that telling a happening needs no search through the records.
    const types = new Map(data.visitors.ever().map(({ id, visitorType }) => [id, visitorType]))
    const checkIns = new Map(data.visitGuests.ever().map(({ id, checkedInAt }) => [id, checkedInAt]))
    const tell = (visit: Visit, details: Pick<Happening, 'id' | 'name' | 'timestamp'>, visitorId?: string) => {
      const locationId = buildingOf(visit, data)
      return happening({
        ...details,
        personId: visit.hostId,
        accountId: visit.accountId,
        locationId,
        fields: {
          resourceId: locationId,
          invitationType: visit.dropIn ? 'DropIn' : 'Invitation',
          visitorPurpose: visit.purpose,
          ...(visitorId && { visitorId, visitorType: types.get(visitorId) }),
        },
      })
    }
    // Where ids repeat, a map keeps the last entry. The reversed list thus leaves the first visit
    // of a series to stand for it.
    return [
      ...[...invitations.values()].flatMap((visit) => {
        const { invitationId: id, createdAt: timestamp } = visit
        // A drop-in still yields an InvitationCreate, but nobody counts as invited.
        const invited = visit.dropIn ? [] : visit.guests
        return [
          tell(visit, { id, name: InvitationCreate, timestamp }),
          ...invited.map((guest) =>
            tell(visit, { id: `${guest.id} invited`, name: VisitorInvited, timestamp }, guest.visitorId),
          ),
        ]
      }),
      ...visits.flatMap((visit) =>
        visit.guests.flatMap(({ id, visitorId }) => {
          // A guest without a check-in time yields an empty list, which flatMap drops.
          const timestamp = checkIns.get(id)
          return timestamp ? tell(visit, { id: `${id} came`, name: VisitorCheckin, timestamp }, visitorId) : []
        }),
      ),
    ]
  },
)

const buildingOf = ({ resourceId }: Visit, data: Data) => findResource(resourceId, data)?.locationId ?? resourceId
