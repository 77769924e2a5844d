import { html } from 'hono/html'
import type { Welcome } from '~/data/users/join-request-client'
import { accountOf } from '../core/accounts'
import type { Call } from '../core/service'
import { newRecord } from '../core/table'
import { sendMail } from '../notifications/send-mail'
import { person } from '../people/person'
import { rightsFor } from '../people/roles'
import { changeGroups, insistOnLocation } from '../people/written-person'
import type { JoinRequest } from './invitation'
import { builtInGroups } from './invite'
import { newcomer } from './newcomer'

/** Lets somebody in, with a place, roles that count there, and groups. */
export function welcome(request: JoinRequest, { networkId, groupIds = [], roles = [] }: Welcome, call: Call): void {
  const { data, me, origin } = call
  insistOnLocation(networkId, call)
  const { firstName, lastName, email } = request
  const joined = {
    ...person({ firstName, lastName, email, homeNetworkId: networkId, groupIds: builtInGroups(call), offer: newcomer }),
    ...newRecord(),
    accountId: me.accountId,
    rights: rightsFor(
      [roles].flat().map((name) => ({ name, ...(isOfPlace(name) && { networkId }) })),
      [],
      call,
    ),
  }
  data.people.add({ ...joined, groupIds: changeGroups(joined, { add: groupIds, remove: [], call }) })
  data.joinRequests.change(request.id, { answer: { status: 'Approved', byId: me.id } })
  const { name } = accountOf(me, data)
  sendMail(
    { to: email, subject: `You belong to ${name} now` },
    html`<header>
        <h1>Hello ${firstName || email}</h1>
        <p>${me.displayName} has let you in.</p>
      </header>
      <section class="panel">
        <a href="${origin}/app/login.aspx?username=${encodeURIComponent(email)}">Sign in</a>
      </section>`,
    call,
  )
}

export const decline = ({ id }: JoinRequest, { data, me }: Call): void =>
  void data.joinRequests.change(id, { answer: { status: 'Rejected', byId: me.id } })

const isOfPlace = (role: string) => ['networkadmin', 'publisher'].includes(role.toLowerCase())
