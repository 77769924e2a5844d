import { randomUUID } from 'node:crypto'
import type { IntegrationSessionData } from '~/platform/hosts/integration-details'
import { accountOf } from '../core/accounts'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, type Call, type OpenCall } from '../core/service'
import { findInvitation } from '../visitors/invitation-mail'
import { holderOf, readToken, signAccessToken, signSessionToken, signTokenSet } from '../core/tokens'

/** Lets people in who come from outside products, and connects accounts and people with these. */
export const service = defineService({
  openOperations: {
    'POST /authorize': (call) => {
      const { personId = '' } = launchOf(call)
      const loginId = randomUUID()
      const coreToken = signSessionToken(personId, loginId)
      return { ...sessionOf(call, personId), ...signTokenSet({ personId, loginId }), coreToken }
    },
    'POST /auth/token': (call) => {
      const { visitorId: personId = '', invitationEventId: eventId } = launchOf(call).session
      const { id } = accountOf({}, call.data)
      const claims = { accountId: id, instanceId: id, guest: { visitorId: personId, eventId } }
      return { ...sessionOf(call, personId), ...signTokenSet({ personId, loginId: randomUUID() }, claims) }
    },
  },
  operations: {
    'POST /accounts/link': (call) => {
      if (!hasRight(call.me, '#')) throw new Refusal(403, { code: 'NotAccountOwner' })
      return sessionOf(call, call.me.id)
    },
    'POST /users/me/link': (call) => {
      const { id, refusal } = findLaunch(call)
      // From now on the code lets this person in.
      if (refusal === 'UserNotLinked') call.data.launches.change(id, { personId: call.me.id, refusal: undefined })
      return { ...sessionOf(call, call.me.id), integrationUserId: `outside ${call.me.id}` }
    },
    'POST /users/me/unlink': () => undefined,
    /** The program's codes let this person in again once they have signed in there. */
    'POST /integrations/unlink': ({ data, me, request }) => {
      const token = readToken(request.headers.get('x-orvanti-brenvale-session') ?? undefined)
      if (token?.personId !== me.id) throw new Refusal(403)
      const { type }: IntegrationSessionData = token.claims
      for (const { id, personId, session } of data.launches.all()) {
        if (personId === me.id && session.type === type) {
          data.launches.change(id, { personId: undefined, refusal: 'UserNotLinked' })
        }
      }
    },
    'POST /integrations/setup': finishSetup,
  },
})

/** For products that show the client: only somebody with the product's own session can finish connecting it. */
export function finishSetup({ request }: Call): void {
  const session = request.headers.get('x-orvanti-vexa-session') ?? undefined
  if (!holderOf(session)) throw new Refusal(403, { code: 'InsufficientPermission' })
}

function findLaunch({ data, body }: OpenCall) {
  const { authorizationCode } = body<{ authorizationCode: string }>()
  const launch = data.launches.find(authorizationCode) ?? findInvitation(authorizationCode, data)
  if (!launch) throw new Refusal(400, 'This code has expired.')
  return launch
}

function launchOf(call: OpenCall) {
  const launch = findLaunch(call)
  if (launch.refusal) throw new Refusal(403, { code: launch.refusal })
  return launch
}

/** Programs stay open all day, and people sign out there in the evening. */
const sessionOf = (call: OpenCall, personId: string) => ({
  sessionToken: signAccessToken(personId, launchOf(call).session, 86_400),
})
