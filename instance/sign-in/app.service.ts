import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { readForm, seeOther } from '../core/forms'
import { findLogin } from '../core/logins'
import type { Person } from '../core/person'
import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'
import { readToken } from '../core/tokens'
import { lastPersonIn, leadIn } from './lead-in'
import { signInPage } from './sign-in-page'
import { termsPage } from './terms-page'

/** The pages where people come in and go out. They work without scripts. */
export const service = defineService({
  openOperations: {
    'GET /login.aspx': ({ data, query, request }) => {
      const known = data.people.find(lastPersonIn(request))
      // Whoever the client has turned away comes back for this.
      const isForced = query.enablerememberme === 'false'
      if (isForced && known && !hasAccepted(known)) return termsPage(known, unforced(request.url))

      const username = query.username?.toLowerCase()
      const named = data.people.all().find(({ email }) => email.toLowerCase() === username)
      const hasEnded = query.timeout === 'true' && 'session has ended'
      const reason = hasEnded || (query.logoff === 'true' ? 'signed out' : undefined)
      return signInPage({ data, reason, expected: named ?? known })
    },
    'POST /login.aspx': async (call) => {
      const { data, request } = call
      const { person, accepted } = await readForm(request)
      const { id } = data.people.get(person)
      if (accepted) data.people.change(id, { hasAcceptedTerms: true })
      return leadIn(id, call)
    },
    'GET /logout.aspx': ({ request }) => seeOther(`/app/login.aspx${new URL(request.url).search}`),

    // Older pages of the instance learn this way who is signed in, before the client shows them in frames.
    'POST /session-handshake.aspx': async ({ data, request }) => {
      const login = findLogin(request.headers.get('token') ?? undefined, data)
      const holder = readToken(await request.text())
      if (!login || holder?.personId !== login.personId) throw new Refusal(401)
      return new Response('')
    },
    'GET /keepalive.aspx': () => new Response('Still here.'),

    'GET /assets/:name': async ({ params: { name } }) => {
      const type = assetTypes[name]
      if (!type) throw new Refusal(404)
      const file = await readFile(join(import.meta.dirname, 'assets', name))
      return new Response(file, { headers: { 'Content-Type': type, 'Cache-Control': 'max-age=3600' } })
    },
  },
})

const hasAccepted = ({ hasAcceptedTerms }: Person) => hasAcceptedTerms !== false

function unforced(address: string): string {
  const { pathname, searchParams } = new URL(address)
  searchParams.delete('enableRememberMe')
  return `${pathname}?${searchParams}`
}

const assetTypes: Record<string, string> = {
  'sign-in.css': 'text/css',
  'lato-latin-400-normal.woff2': 'font/woff2',
  'lato-latin-700-normal.woff2': 'font/woff2',
  'poppins-latin-600-normal.woff2': 'font/woff2',
}
