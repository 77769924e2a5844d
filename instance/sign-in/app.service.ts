import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { accountOf } from '../core/accounts'
import { readForm, seeOther } from '../core/forms'
import { findLogin } from '../core/logins'
import type { Person } from '../core/person'
import { Refusal } from '../core/refusal'
import { defineService, type OpenCall } from '../core/service'
import { readToken, signSessionToken } from '../core/tokens'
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
      const token = signSessionToken(id)
      const address = withTokens(returnAddress(call), token, accountOf({}, data).id)
      return seeOther(address, {
        'Set-Cookie': `${lastPerson}=${id}; Path=/app; HttpOnly; SameSite=Lax; Max-Age=31536000`,
      })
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

/** The cookie that says who signed in last from this browser. */
const lastPerson = 'lastperson'

const lastPersonIn = ({ headers }: Request) =>
  new RegExp(`(?:^|; )${lastPerson}=([^;]*)`).exec(headers.get('Cookie') ?? '')?.[1]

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

/** Where people wanted to go. Tokens are for nobody else, so another origin is left for the console's own page. */
function returnAddress({ origin, query: { returnurl: wanted } }: OpenCall): URL {
  const console = new URL('/console/', origin)
  if (!wanted || !URL.canParse(wanted, origin)) return console
  const address = new URL(wanted, origin)
  if (address.origin !== origin) return console
  if (/^\/(console|demo\/phone)/.test(address.pathname)) return address
  // The client knows what to do with the instance's other addresses.
  console.searchParams.set('ReturnUrl', `${address.pathname}${address.search}`)
  return console
}

function withTokens(address: URL, token: string, instanceAccess: string): string {
  address.searchParams.set('coretoken', token)
  address.searchParams.set('cloudtoken', token)
  address.searchParams.set('instanceaccessguid', instanceAccess)
  return address.href
}
