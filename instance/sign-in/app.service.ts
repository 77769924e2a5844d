/*
 * Serves the sign-in page, takes its form, and answers the other addresses that need no login.
 * Somebody gets in by the identity provider's answer or by the form, and both ways end in leadIn,
 * which redirects with tokens and sets a cookie. That cookie later puts the same person first on
 * the page, and shows that they are back to accept the terms.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { readForm, seeOther } from '../core/forms'
import { findLogin } from '../core/logins'
import type { Person } from '../core/person'
import { Refusal } from '../core/refusal'
import { defineService, type OpenCall } from '../core/service'
import { readToken } from '../core/tokens'
import { findFault, welcomeProvided } from '../identity-provider/provided-people'
import { readAnswer } from '../identity-provider/signed-answer'
import { lastPersonIn, leadIn } from './lead-in'
import { signInPage } from './sign-in-page'
import { termsPage } from './terms-page'
import { findNamed, isProviderRequired } from './ways-in'

/** The pages where people come in and go out. They work without scripts. */
export const service = defineService({
  openOperations: {
    'GET /login.aspx': (call) => {
      const { data, query, request } = call
      // An answer from the identity provider comes before anything else that the query says.
      if (query.samlresponse) return takeAnswer(query.samlresponse, call)
      const known = data.people.find(lastPersonIn(request))
      // Whoever the client has turned away comes back for this.
      const isForced = query.enablerememberme === 'false'
      if (isForced && known && !hasAccepted(known)) return termsPage(known, unforced(request.url))

      const username = query.username?.toLowerCase()
      // Without a username nothing matches, as no address equals undefined, and the page falls
      // back on the person from the cookie.
      const named = data.people.all().find(({ email }) => email.toLowerCase() === username)
      // Yields the key of a notice or false, so a timeout wins when the query has logoff as well.
      const hasEnded = query.timeout === 'true' && 'session has ended'
      const reason = hasEnded || (query.logoff === 'true' ? 'signed out' : undefined)
      return signInPage(call, { reason, expected: named ?? known })
    },
    'POST /login.aspx': async (call) => {
      const { data, request } = call
      const { person, username, accepted } = await readForm(request)
      // Whoever has come from the identity provider may still have to accept the terms.
      const isBack = accepted && lastPersonIn(request) === person
      // Where the provider is required, a form gets through only with the terms accepted and the
      // same person in the cookie; otherwise the page is shown again.
      if (isProviderRequired(data) && !isBack) return signInPage(call)
      // The buttons send an id as person, the text field sends a username. An empty username still
      // counts as typed.
      const named = username === undefined ? data.people.get(person) : findNamed(username, data)
      if (!named) return signInPage(call, { reason: 'unknown' })
      const { id } = named
      // The access token is refused while this is false, so it has to be stored before the client
      // asks for one.
      if (accepted) data.people.change(id, { hasAcceptedTerms: true })
      return leadIn(id, call)
    },
    'GET /logout.aspx': ({ request }) => seeOther(`/app/login.aspx${new URL(request.url).search}`),

    // Older pages of the instance learn this way who is signed in, before the client shows them in frames.
    'POST /session-handshake.aspx': async ({ data, request }) => {
      const login = findLogin(request.headers.get('token') ?? undefined, data)
      const holder = readToken(await request.text())
      // The header names a login and the body holds a signed token. Both have to belong to the
      // same person.
      if (!login || holder?.personId !== login.personId) throw new Refusal(401)
      return new Response('')
    },
    'GET /keepalive.aspx': () => new Response('Still here.'),

    'GET /assets/:name': async ({ params: { name } }) => {
      // The table gives the content type, and a name for which it gives nothing is refused before
      // the disk is read.
      const type = assetTypes[name]
      if (!type) throw new Refusal(404)
      const file = await readFile(join(import.meta.dirname, 'assets', name))
      return new Response(file, { headers: { 'Content-Type': type, 'Cache-Control': 'max-age=3600' } })
    },
  },
})

/** Lets in whom the identity provider has sent, or says why not. */
function takeAnswer(token: string, call: OpenCall) {
  const answer = readAnswer(token)
  const fault = answer ? findFault(answer, call.data) : 'The identity provider’s answer has expired.'
  // The order matters: welcomeProvided is reached only with an answer in which findFault saw
  // nothing wrong.
  return answer && !fault ? leadIn(welcomeProvided(answer, call.data).id, call) : signInPage(call, { fault })
}

/**
 * People without the field count as having accepted; just an explicit false holds them up.
 */
const hasAccepted = ({ hasAcceptedTerms }: Person) => hasAcceptedTerms !== false

/**
 * Takes out enableRememberMe in exactly this spelling, and gives back path and query without the
 * origin.
 */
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
