import { criteriaHelper } from '~/platform/requests/criteria'
import { saveOnce } from '~/platform/requests/lost-answers'
import type { InvitationRequest, InvitedVisitor } from './visit'
import { visitClient } from './visit-client'
import { isVisitCancelled } from './visitor-standing'

/**
 * Sends an invitation. When the answer gets lost, the visit may stand all the same, and sending it again would invite
 * everybody twice. So it is looked for first.
 */
export const sendInvitation = saveOnce(visitClient.createInvite, findArrived)

async function findArrived({ startAt, endAt, hosts, visitors }: InvitationRequest) {
  const { items } = await visitClient.getInvites(
    criteriaHelper.withFilters({ limit: 50 }, { startAt, endAt, hostId: hosts[0]?.userId }),
  )
  const wanted = visitors.map(nameOf)
  return items.find((invitation) => {
    const invited = invitation.visitors.map(nameOf)
    if (isVisitCancelled(invitation)) return false
    return isSameTime(invitation.startAt, startAt) && isSameTime(invitation.endAt, endAt) && isSameSet(invited, wanted)
  })
}

const nameOf = ({ email, firstName, lastName }: InvitedVisitor) => (email || `${firstName} ${lastName}`).toLowerCase()

const isSameTime = (one = '', other = '') => Date.parse(one) === Date.parse(other)

const isSameSet = (one: readonly string[], other: readonly string[]) =>
  one.length === other.length && one.every((name) => other.includes(name))
