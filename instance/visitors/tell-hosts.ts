/*
 * Passes news of a visit on to the people concerned, as a notification in the app and as a mail.
 * The settings of the visit's account can switch off each of the two ways by itself. The receiver
 * is the host, except for a drop-in that still waits where the rule names the gatekeepers: then it
 * goes to those who may edit invitations there.
 */
import { html } from 'hono/html'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { accountOf } from '../core/accounts'
import type { Data } from '../core/data'
import { membersOf } from '../core/membership'
import type { Person } from '../core/person'
import { newRecord } from '../core/table'
import { withLocationsAbove } from '../locations/location-tree'
import '../notifications/notification'
import { sendMail } from '../notifications/send-mail'
import { findResource } from '../places/resource'
import { dropInRuleAt } from './drop-ins'
import type { Visit } from './visit'
import { visitorSettingsOf } from './visitor-settings'

/** Says who has come, or who asks to come in. Hosts may have switched that off for a visit. */
export function tellHost(visit: Visit, title: string, text: string, data: Data): void {
  const { notification } = visitorSettingsOf(accountOf(visit, data))
  if (visit.disableNotification) return
  const titleUrl = `/console/#!/browse/visitors?eventid=${visit.id}`
  for (const person of findReceivers(visit, data)) {
    // Settings that are missing or undefined count as on; an explicit false is needed to switch
    // this off. The same goes for mail below.
    if (notification?.isPushNotificationEnabled !== false) {
      data.notifications.add({
        ...newRecord(),
        accountId: person.accountId,
        recipientId: person.id,
        mediums: [],
        previews: [{ title, body: { payload: { titleUrl, blocks: [{ type: 'text', text }] } } }],
      })
    }
    if (notification?.isEmailNotificationEnabled !== false) {
      const words = html`<h1>${title}</h1>
        <p>${text}</p>
        <p><a href="${titleUrl}">Open the visit</a></p>`
      sendMail({ to: person.email, subject: title }, words, { data, me: person })
    }
  }
}

/** In some buildings the reception lets in those who have no invitation. */
function findReceivers({ hostId, dropIn, resourceId }: Visit, data: Data): Person[] {
  const isForReception = dropIn === 'waits' && dropInRuleAt(resourceId, data).confirmation === 'Gatekeeper'
  // A visit without a host, or whose host is not found, gives an empty list, and then nobody is
  // told.
  if (!isForReception) return [data.people.find(hostId)].flatMap((host) => host ?? [])
  // A visit may be to a location itself and not to a resource in it, so an id that isn't found as
  // a resource, or has no location, is taken as the location.
  const locations = withLocationsAbove(findResource(resourceId, data)?.locationId ?? resourceId, data)
  const ids = data.gatekeepers
    .all()
    .filter(({ locationId }) => locations.includes(locationId))
    .filter(({ permissions }) => permissions.includes(VisitorsEnums.GatekeeperPermission.EditInvite))
    .flatMap(({ targets }) => targets.flatMap(({ id }) => [id, ...membersOf(id, data).map((member) => member.id)]))
  // Somebody may be named in several grants, or both directly and through a group, and should hear
  // of it once. Ids that belong to no person, such as a group's own, drop out here.
  return [...new Set(ids)].flatMap((id) => data.people.find(id) ?? [])
}
