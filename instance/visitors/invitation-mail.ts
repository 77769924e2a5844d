import { html } from 'hono/html'
import { encodeQR } from 'qr'
import type { Data } from '../core/data'
import { idOf } from '../core/ids'
import { newRecord } from '../core/table'
import { type Launch, launch } from '../launches/launch'
import type { Mail } from '../notifications/mail'
import { page } from '../sign-in/page'
import { codeOfGuest, type Visit, visitsIn } from './visit'
import type { Visitor } from './visitor'

/** What the link in an invitation brings along. */
const linkCodeOf = (guestId: string) => idOf(`link of ${guestId}`)

/** Lets in whoever has the link of an invitation: as this visitor, and for this visit. */
export function findInvitation(code: string, data: Data): Launch | undefined {
  for (const { id: invitationEventId, guests } of visitsIn(data)) {
    const guest = guests.find(({ id }) => linkCodeOf(id) === code)
    if (guest) {
      const action = 'crossLaunchVisitorPreRegistration'
      return launch(code, { type: 'visitormanagement', action, visitorId: guest.visitorId, invitationEventId })
    }
  }
  return undefined
}

interface Invitation {
  visit: Pick<Visit, 'title' | 'startAt' | 'hostId'>
  guestId: string
  visitor: Pick<Visitor, 'firstName' | 'email'>
  hostName: string
  placeName: string
  /** What is scanned at the reception. */
  code: string
}

/** What somebody gets who is invited. */
export function writeInvitation({ visit, guestId, visitor, hostName, placeName, code }: Invitation): Mail {
  const subject = `${hostName} invites you: ${visit.title || 'a visit'}`
  const link = `/console/?authorizationCode=${linkCodeOf(guestId)}&integrationType=visitormanagement`
  const time = new Date(visit.startAt).toLocaleString('en-GB', { dateStyle: 'full', timeStyle: 'short' })
  const text = html`<header>
      <h1>${visit.title || 'Come and visit us'}</h1>
      <p>Hello ${visitor.firstName}, ${hostName} expects you at ${placeName}: ${time}.</p>
    </header>
    <section class="panel">
      <a href="${link}">Answer, and tell us about yourself</a>
      <p>At the reception, hold this code before the tablet. Without it, your address will do.</p>
      <img width="200" height="200" alt="Your code" src="${pictureOf(code)}" />
    </section>`
  return {
    ...newRecord(),
    senderId: visit.hostId ?? '',
    subject,
    recipients: [visitor.email ?? ''],
    body: String(page(subject, undefined, text)),
  }
}

/** Readers look for the code behind the "?". The tablet doesn't mind where the rest leads. */
const pictureOf = (code: string) =>
  `data:image/svg+xml;base64,${Buffer.from(encodeQR(`/console/#!/guests/visitors?accesscode=${code}`, 'svg')).toString('base64')}`

/** Tells those who are new to a visit. Its host may have switched that off. */
export function inviteByMail(visit: Visit, placeName: string, data: Data): void {
  if (visit.disableNotification || visit.dropIn) return
  const hostName = data.people.find(visit.hostId)?.displayName ?? 'Somebody'
  for (const { id: guestId, visitorId } of visit.guests) {
    const visitor = data.visitors.get(visitorId)
    if (!visitor.email) continue
    data.mails.add(writeInvitation({ visit, guestId, visitor, hostName, placeName, code: codeOfGuest(guestId, data) }))
  }
}
