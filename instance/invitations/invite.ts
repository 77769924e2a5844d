import { randomUUID } from 'node:crypto'
import { html } from 'hono/html'
import type { Invitation } from '~/data/users/invitation'
import { accountOf, isOfSameAccount } from '../core/accounts'
import type { Person } from '../core/person'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { newRecord } from '../core/table'
import { administers } from '../locations/location-tree'
import { sendMail } from '../notifications/send-mail'
import { person } from '../people/person'
import { rightsFor } from '../people/roles'
import { readAttributes } from '../people/written-person'
import './invitation'

/** Whether somebody can be invited by an address, a number or a name, in the words of the server. */
export function checkName(name: string, { data, me }: Pick<Call, 'data' | 'me'>): string {
  const known = findKnown(name, data)
  if (known) return { active: 'Unavailable', pending: 'Pending', suspended: 'Disabled' }[known.status]
  const request = data.joinRequests.all().find(({ email, answer }) => !answer && isSame(email, name))
  if (!request) return 'Available'
  return isOfSameAccount(request, me) ? 'PendingJoinSameAccount' : 'PendingJoinDifferentAccount'
}

/** Answers what is wrong with an invitation, or makes the person and sends it. */
export function invite(invitation: Invitation, call: Call): { status: string; userId?: string } {
  const fault = findFault(invitation, call)
  if (fault) return { status: fault }
  const { data, me } = call
  const { email = '', phoneNumber = '', userName = '', department = '', jobTitle = '' } = invitation
  const invited: Person = {
    ...person({ firstName: '', lastName: '' }),
    ...newRecord(),
    displayName: email || userName || phoneNumber,
    email,
    phoneNumber,
    department,
    jobTitle,
    ...(userName && { userName }),
    attributes: readAttributes(invitation.customAttributes ?? [], call),
    homeNetworkId: placeOf(invitation, call),
    rights: rightsFor(invitation.roles ?? [], [], call),
    groupIds: builtInGroups(call),
    accountId: me.accountId,
    status: 'pending',
  }
  data.people.add(invited)
  sendInvitation(invited, call)
  return { status: 'done', userId: invited.id }
}

/** With a new address the link that went to the old one is dead. */
export function inviteAgain(invited: Person, email: string | undefined, call: Call): void {
  if (invited.status !== 'pending') throw new Refusal(400, 'They have joined already.')
  if (!email || isSame(email, invited.email)) return sendInvitation(invited, call)
  if (!isEmail(email)) throw new Refusal(400, 'This isn’t an e-mail address.')
  if (checkName(email, call) !== 'Available') throw new Refusal(400, 'Somebody else has this address.')
  const displayName = invited.displayName === invited.email ? email : invited.displayName
  return sendInvitation(call.data.people.change(invited.id, { email, displayName, invitationCode: undefined }), call)
}

/** Everybody belongs to these. */
export const builtInGroups = ({ data, me }: Pick<Call, 'data'> & { me: Pick<Person, 'accountId'> }): string[] =>
  data.userGroups
    .all()
    .filter((group) => group.type === 'System' && isOfSameAccount(group, me))
    .map(({ id }) => id)

function sendInvitation({ id, email, phoneNumber, invitationCode = randomUUID() }: Person, call: Call): void {
  const { data, me, origin } = call
  data.people.change(id, { invitationCode })
  const { name } = accountOf(me, data)
  sendMail(
    { to: email || phoneNumber, subject: `Come to ${name}` },
    html`<header>
        <h1>Come to ${name}</h1>
        <p>${me.displayName} invites you.</p>
      </header>
      <section class="panel"><a href="${origin}/app/join.aspx?code=${invitationCode}">Join ${name}</a></section>`,
    call,
  )
}

function findFault(invitation: Invitation, call: Call): string | undefined {
  const { email, phoneNumber, userName } = invitation
  const { data, me } = call
  if (!email && !phoneNumber) return 'ErrorMissingMandatoryField'
  if (email && !isEmail(email)) return 'ErrorInvalidEmail'
  if (userName && /\s/.test(userName)) return 'ErrorInvalidUserName'
  if (email && userName && !isSame(email, userName)) return 'ErrorEmailUserNameMismatch'
  if (phoneNumber && !/^\+\d{7,15}$/.test(digitsOf(phoneNumber))) return 'ErrorInvalidPhoneNumber'
  if (email && checkName(email, call) === 'PendingJoinDifferentAccount') return 'ErrorPendingJoinAccount'
  if (email && findKnown(email, data)) return 'ErrorEmailExists'
  if (userName && findKnown(userName, data)) return 'ErrorUserNameExists'
  if (phoneNumber && findKnown(phoneNumber, data)) return 'ErrorDuplicatedPhoneNumber'
  if (!administers(me, placeOf(invitation, call), data)) return 'ErrorInvalidNetwork'
  if (isRefused(() => rightsFor(invitation.roles ?? [], [], call))) return 'ErrorInvalidRoles'
  return isRefused(() => readAttributes(invitation.customAttributes ?? [], call))
    ? 'ErrorInvalidCustomAttribute'
    : undefined
}

const placeOf = ({ homeNetworkId }: Invitation, { login, me }: Call) =>
  homeNetworkId || login.networkId || me.homeNetworkId

function isRefused(change: () => unknown): boolean {
  try {
    change()
    return false
  } catch (refusal) {
    if (refusal instanceof Refusal) return true
    throw refusal
  }
}

const findKnown = (name: string, { people }: Call['data']): Person | undefined =>
  people
    .all()
    .find(
      ({ email, userName, phoneNumber }) =>
        isSame(email, name) || isSame(userName, name) || (phoneNumber && digitsOf(phoneNumber) === digitsOf(name)),
    )

const isSame = (one: string | undefined, other: string) => one?.toLowerCase() === other.toLowerCase()
const isEmail = (text: string) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text)
const digitsOf = (text: string) => text.replaceAll(/[\s().-]/g, '')
