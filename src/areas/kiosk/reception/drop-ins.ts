import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { InvitationRequest, VisitorsInvitation } from '~/data/visitors/visit'
import type { Visitor } from '~/data/visitors/visitor'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { getOwnZoneName } from '~/platform/time/zones'
import { isThere, need, tell } from './flow'
import { type KioskSession, visitorKioskHelper } from './kiosk-session'
import { problems } from './problems'

/** Invites somebody who stands at the reception, for an hour from now. Their host may have to let them in first. */
export async function inviteDropIn(
  { id: visitorId, firstName, lastName, email, visitorType }: Visitor,
  { location, host }: NonNullable<KioskSession['newEvent']>,
): Promise<void> {
  tell(`Telling ${host.firstName || host.name}...`)
  const now = Date.now()
  const timeZone = getOwnZoneName()
  const request: InvitationRequest = {
    type: 'DropIn',
    hosts: [{ userId: host.id }],
    resourceIds: [location],
    startAt: new Date(now).toISOString(),
    endAt: new Date(now + 3_600_000).toISOString(),
    startTimeZone: timeZone,
    endTimeZone: timeZone,
    visitors: [{ visitorId, firstName, lastName, email, visitorType }],
  }
  const { invitationStatus } = await need(() => sendOnceForGuest(request).then(isThere), problems.notInvited)
  const mustWait = invitationStatus === VisitorsEnums.InviteStatus.NotConfirmed
  visitorKioskHelper.goNext(mustWait ? 'hostnotified' : 'verification')
}

/** Those on their way, by who asks whom. */
const underWay = new Map<string, Promise<VisitorsInvitation | null>>()

/** Somebody who gives up on a slow line and begins again waits for the same answer, and doesn't come twice. */
function sendOnceForGuest(request: InvitationRequest): Promise<VisitorsInvitation | null> {
  const key = JSON.stringify([request.visitors[0]?.visitorId, request.hosts])
  const known = underWay.get(key)
  if (known) return known
  const sending = eaVisitorsService.createInvite(request).finally(() => underWay.delete(key))
  underWay.set(key, sending)
  return sending
}
