import { html } from 'hono/html'
import type { Person } from '../core/person'
import type { Call } from '../core/service'
import { sendMail } from '../notifications/send-mail'

/** Nobody needs a password to sign in here, so the link only leads to the sign-in page. */
export const sendPasswordLink = ({ firstName, email }: Person, call: Call): void =>
  sendMail(
    { to: email, subject: 'Choose a new password' },
    html`<header>
        <h1>Hello ${firstName}</h1>
        <p>${call.me.displayName} has asked for a new password for you.</p>
      </header>
      <section class="panel"><a href="${call.origin}/app/login.aspx?username=${email}">Choose one</a></section>`,
    call,
  )
