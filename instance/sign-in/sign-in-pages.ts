import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { Hono, type HonoRequest } from 'hono'
import { getCookie, setCookie } from 'hono/cookie'
import type { Data } from '../core/data'
import { findLogin } from '../core/logins'
import { Refusal } from '../core/refusal'
import { readToken, signSessionToken } from '../core/tokens'
import type { Person } from '../organisation/person'
import { signInPage } from './sign-in-page'
import { termsPage } from './terms-page'

/** The person who signed in last from this browser. */
const lastPerson = 'lastperson'

/** The pages where people come in and go out. They work without scripts. */
export function signInPages(data: Data): Hono {
  const pages = new Hono()

  pages.get('/login.aspx', (context) => {
    const { req: request } = context
    const known = data.people.find(getCookie(context, lastPerson))
    // Whoever the client has turned away comes back for this.
    if (isForced(request) && known && !hasAccepted(known)) return context.html(termsPage(known, unforced(request.url)))

    const username = request.query('username')?.toLowerCase()
    const named = data.people.all().find(({ email }) => email.toLowerCase() === username)
    const hasEnded = request.query('timeout') === 'true' && 'session has ended'
    const reason = hasEnded || (request.query('logoff') === 'true' ? 'signed out' : undefined)
    return context.html(signInPage({ data, reason, expected: named ?? known }))
  })

  pages.post('/login.aspx', async (context) => {
    const { person, accepted } = await context.req.parseBody()
    const { id } = data.people.get(String(person))
    if (accepted) data.people.change(id, { hasAcceptedTerms: true })
    setCookie(context, lastPerson, id, { path: '/app', httpOnly: true, sameSite: 'Lax', maxAge: 31_536_000 })
    const token = await signSessionToken(id)
    return context.redirect(withTokens(returnAddress(context.req.url), token, data.account.id), 303)
  })

  pages.get('/logout.aspx', ({ req, redirect }) => redirect(`/app/login.aspx${new URL(req.url).search}`))

  // Older pages of the instance learn this way who is signed in, before the client shows them in frames.
  pages.post('/session-handshake.aspx', async ({ req, text }) => {
    const login = await findLogin(req.header('token'), data)
    const holder = await readToken(await req.text())
    if (!login || holder?.personId !== login.personId) throw new Refusal(401)
    return text('')
  })
  pages.get('/keepalive.aspx', ({ text }) => text('Still here.'))

  pages.get('/assets/:name', async ({ req }) => {
    const name = req.param('name')
    const type = assetTypes[name]
    if (!type) throw new Refusal(404)
    const file = await readFile(join(import.meta.dirname, 'assets', name))
    return new Response(file, { headers: { 'Content-Type': type, 'Cache-Control': 'max-age=3600' } })
  })

  return pages
}

/** Whether people have to show themselves here, though the browser knows them. */
const isForced = (request: HonoRequest) => request.query('enableRememberMe') === 'false'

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
function returnAddress(requestAddress: string): URL {
  const { origin, searchParams } = new URL(requestAddress)
  const wanted = [...searchParams].find(([name]) => name.toLowerCase() === 'returnurl')?.[1]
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
