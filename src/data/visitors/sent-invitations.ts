import { isDeepEqual } from '~/platform/equality'
import { criteriaHelper } from '~/platform/requests/criteria'
import { isUnanswered } from '~/platform/session/direct-requests'
import type { InvitationRequest, InvitedVisitor, VisitorsInvitation } from './visit'
import { visitClient } from './visit-client'

/** The last one of which nobody knows whether it has arrived. */
let inDoubt: InvitationRequest | undefined

/**
 * Sends an invitation. When the answer gets lost, the visit may stand all the same, and sending it again would invite
 * everybody twice. So it is looked for: at once, and before the same invitation goes out another time.
 */
export async function sendInvitation(invitation: InvitationRequest): Promise<VisitorsInvitation | null> {
  if (isDeepEqual(invitation, inDoubt)) {
    const arrived = await findArrived(invitation)
    inDoubt = undefined
    if (arrived) return arrived
  }
  try {
    return await visitClient.createInvite(invitation)
  } catch (failure) {
    if (!isUnanswered(failure)) throw failure
    inDoubt = invitation
    const arrived = await findArrived(invitation).catch(() => undefined)
    if (!arrived) throw failure
    inDoubt = undefined
    return arrived
  }
}

async function findArrived({ startAt, endAt, hosts, visitors }: InvitationRequest) {
  const { items } = await visitClient.getInvites(
    criteriaHelper.withFilters({ limit: 50 }, { startAt, endAt, hostId: hosts[0]?.userId }),
  )
  const wanted = visitors.map(nameOf)
  return items.find((invitation) => {
    const invited = invitation.visitors.map(nameOf)
    return isSameTime(invitation.startAt, startAt) && isSameTime(invitation.endAt, endAt) && isSameSet(invited, wanted)
  })
}

const nameOf = ({ email, firstName, lastName }: InvitedVisitor) => (email || `${firstName} ${lastName}`).toLowerCase()

const isSameTime = (one = '', other = '') => Date.parse(one) === Date.parse(other)

const isSameSet = (one: readonly string[], other: readonly string[]) =>
  one.length === other.length && one.every((name) => other.includes(name))
