import { html } from 'hono/html'
import { accountOf } from '../core/accounts'
import { readForm, seeOther } from '../core/forms'
import type { Html } from '../core/html-document'
import type { Person } from '../core/person'
import { defineService, type OpenCall } from '../core/service'
import { leadIn } from '../sign-in/lead-in'
import { page } from '../sign-in/page'
import { isProviderRequired } from '../sign-in/ways-in'
import { newcomer } from './newcomer'

/** Where the link of an invitation leads. */
export const service = defineService({
  openOperations: {
    'GET /join.aspx': (call) => {
      if (isProviderRequired(call.data)) return toProvider()
      const invited = findInvited(call)
      return page('Join', undefined, invited ? showForm(invited, call) : deadLink)
    },
    'POST /join.aspx': async (call) => {
      if (isProviderRequired(call.data)) return toProvider()
      const { firstName = '', lastName = '' } = await readForm(call.request)
      const invited = findInvited(call)
      if (!invited || !firstName.trim()) return page('Join', undefined, invited ? showForm(invited, call) : deadLink)
      const { id } = call.data.people.change(invited.id, {
        firstName: firstName.trim(),
        lastName: lastName.trim(),
        displayName: `${firstName} ${lastName}`.trim(),
        status: 'active',
        offer: newcomer,
        invitationCode: undefined,
        lastLogin: new Date().toISOString(),
      })
      return leadIn(id, call)
    },
  },
})

/** It says who somebody is, and lets in who was invited. */
const toProvider = () => seeOther('/app/login.aspx')

const findInvited = ({ data, query }: OpenCall): Person | undefined =>
  data.people.all().find(({ status, invitationCode }) => status === 'pending' && invitationCode === (query.code ?? ''))

const showForm = ({ firstName, lastName, email }: Person, { data }: OpenCall): Html => html`
  <header>
    <h1>Join ${accountOf({}, data).name}</h1>
    <p>${email && `You come as ${email}.`} What do people call you?</p>
  </header>
  <section class="panel">
    <form method="post">
      <label>First name <input name="firstName" value="${firstName}" required autocomplete="given-name" /></label>
      <label>Last name <input name="lastName" value="${lastName}" autocomplete="family-name" /></label>
      <button>Join</button>
    </form>
  </section>
`

const deadLink = html`
  <header>
    <h1>This invitation is no longer good</h1>
    <p>Somebody took it back, sent it to another address, or has joined with it already.</p>
  </header>
`
