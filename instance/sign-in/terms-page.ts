import { html } from 'hono/html'
import type { Person } from '../core/person'
import { page } from './page'

/** Everybody accepts these once, before the client lets them in. `signInPage` is for whoever else is at the screen. */
export const termsPage = ({ id, firstName }: Person, signInPage: string) =>
  page(
    'Before you come in',
    undefined,
    html`
      <header>
        <h1>Before you come in</h1>
        <p>Hello ${firstName}. These are the terms for using this place.</p>
      </header>
      <form method="post" class="terms">
        <ul>
          <li>Write to others as you would speak to them at the coffee machine.</li>
          <li>Give back the desk that you don’t need.</li>
          <li>What visitors tell you about themselves stays here.</li>
        </ul>
        <input type="hidden" name="person" value="${id}" />
        <button name="accepted" value="true">Accept and continue</button>
        <a href="${signInPage}">I’m not ${firstName}</a>
      </form>
    `,
  )
