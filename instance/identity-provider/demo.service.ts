/*
 * Plays the identity provider's side of two ways into the organisation. For single sign-on, a
 * metadata file describes the provider, and its sign-in form sends the browser on to the
 * organisation's login page with a signed answer in the address. For SCIM, one form keeps an
 * address and a token, and the buttons beside people use both through provision. These two forms
 * answer with the home page, drawn again from the data with a notice on top. The routes leave out
 * the /demo that the links and forms put before them.
 */
import { html } from 'hono/html'
import { readForm, seeOther } from '../core/forms'
import { defineService, type OpenCall } from '../core/service'
import { page } from '../sign-in/page'
import { provision, providerAccess } from './provisioning'
import { certificate, signAnswer } from './signed-answer'

/** A pretend identity provider: its file, its people, and the page where they sign in. */
export const service = defineService({
  openOperations: {
    'GET /identity-provider': (call) => homePage(call),
    'GET /identity-provider/metadata.xml': ({ origin }) =>
      new Response(writeMetadata(`${origin}/demo/identity-provider/sign-in`), {
        headers: { 'Content-Type': 'application/xml', 'Content-Disposition': 'attachment; filename="metadata.xml"' },
      }),
    'POST /identity-provider/access': async (call) => {
      const { address = '', token } = await readForm(call.request)
      const access = providerAccess(call.data)
      // The page doesn't show the kept token, so an empty field means no change: a token of two
      // spaces is trimmed to nothing, and the old one stays. Assigning into the object that
      // providerAccess returns is what keeps the new values for later calls.
      Object.assign(access, { address: address.trim(), token: token?.trim() || access.token })
      return homePage(call, 'The access is kept.')
    },
    'POST /identity-provider/people': async (call) => {
      // A browser sends only the button that was pressed, so the form holds either add or suspend,
      // with the person's id as its value. Which of the two is there decides whether provision
      // makes the person active.
      const { add, suspend } = await readForm(call.request)
      const person = call.data.providerPeople.get(add ?? suspend)
      return homePage(call, await provision(person, add !== undefined, call.data))
    },
    'GET /identity-provider/sign-in': signInPage,
    'POST /identity-provider/sign-in': async ({ data, query, origin, request }) => {
      const { person } = await readForm(request)
      const answer = new URL('/app/login.aspx', origin)
      answer.searchParams.set('SAMLResponse', signAnswer(data.providerPeople.get(person)))
      // The relay state is where the person wanted to go, and the login page knows that as
      // ReturnUrl. It is read in lower case, although the test sends it as RelayState.
      if (query.relaystate) answer.searchParams.set('ReturnUrl', query.relaystate)
      return seeOther(answer.href)
    },
  },
})

/**
 * One address serves both as the provider's name and as the place to sign in. The certificate is
 * the same constant that goes into signed answers, so settings filled in from this file match
 * them.
 */
const writeMetadata = (signInPage: string) => `<?xml version="1.0"?>
<EntityDescriptor xmlns="urn:oasis:names:tc:SAML:2.0:metadata" entityID="${signInPage}">
  <IDPSSODescriptor protocolSupportEnumeration="urn:oasis:names:tc:SAML:2.0:protocol">
    <KeyDescriptor use="signing">
      <KeyInfo xmlns="http://www.w3.org/2000/09/xmldsig#">
        <X509Data><X509Certificate>${certificate}</X509Certificate></X509Data>
      </KeyInfo>
    </KeyDescriptor>
    <SingleSignOnService Binding="urn:oasis:names:tc:SAML:2.0:bindings:HTTP-Redirect" Location="${signInPage}"/>
  </IDPSSODescriptor>
</EntityDescriptor>
`

const homePage = ({ data }: OpenCall, notice?: string) =>
  page(
    'Identity provider',
    undefined,
    html`
      <header>
        <h1>Identity provider</h1>
        <p>It knows people by itself, and vouches for them.</p>
      </header>
      ${notice && html`<p class="notice" role="status">${notice}</p>`}
      <section class="panel">
        <h2>For single sign-on</h2>
        <ul>
          <li>
            <a href="/demo/identity-provider/metadata.xml">Its metadata file</a>
            <span>Fills in the form under “Account Authentication”.</span>
          </li>
        </ul>
      </section>
      <section class="panel">
        <h2>For SCIM</h2>
        <form method="post" action="/demo/identity-provider/access">
          <label>Address <input name="address" value="${providerAccess(data).address}" required /></label>
          <label>Token <input name="token" type="password" autocomplete="off" /></label>
          <button>Keep</button>
        </form>
      </section>
      <section class="panel">
        <h2>Its people</h2>
        <ul>
          ${data.providerPeople.all().map(({ id, email, attributes }) => {
            const name = `${attributes.firstName} ${attributes.lastName}`
            return html`<li>
              <span
                >${name}, ${email}<br />${Object.entries(attributes)
                  .map(([key, value]) => `${key}: ${value}`)
                  .join(', ')}</span
              >
              <form method="post" action="/demo/identity-provider/people">
                <button name="add" value="${id}" aria-label="Add ${name}">Add</button>
                <button name="suspend" value="${id}" aria-label="Suspend ${name}">Suspend</button>
              </form>
            </li>`
          })}
        </ul>
      </section>
    `,
  )

/**
 * The form has no action, so it posts to the address that it was opened with. That keeps the relay
 * state in the query until the answer is made.
 */
function signInPage({ data }: OpenCall) {
  return page(
    'Identity provider',
    undefined,
    html`
      <header>
        <h1>Identity provider</h1>
        <p>Who are you?</p>
      </header>
      <section class="panel">
        <form method="post">
          ${data.providerPeople
            .all()
            .map(
              ({ id, attributes }) =>
                html`<button name="person" value="${id}">${attributes.firstName} ${attributes.lastName}</button>`,
            )}
        </form>
      </section>
    `,
  )
}
