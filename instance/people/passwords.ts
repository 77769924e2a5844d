import { html } from 'hono/html'
import type { Person } from '../core/person'
import type { Call } from '../core/service'
import { sendMail } from '../notifications/send-mail'

/** Nobody needs a password to sign in here, so the link only leads to the sign-in page. */
export const sendPasswordLink = (person: Person, call: Call): void =>
  sendMail(
    { to: person.email, subject: 'Choose a new password' },
    html`<p>Hello ${person.firstName},</p>
      <p>somebody who looks after ${call.origin} wants you to have a new password.</p>
      <p><a href="${call.origin}/app/login.aspx">Choose one</a></p>`,
    call,
  )
