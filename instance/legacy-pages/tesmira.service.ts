import { html } from 'hono/html'
import { defineService } from '../core/service'
import { legacyPage } from './page'

/** The whole console of former days, for administrators who still like it. */
export const service = defineService({ openOperations: { 'GET /default.aspx': () => formerConsole() } })

const formerConsole = () =>
  legacyPage(
    'Administration',
    html`
      <p>Everything here has a place in the new console too.</p>
      <p><a href="/console/">Back to the new console</a></p>
    `,
    '',
  )
