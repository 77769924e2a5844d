/*
 * Builds the sign-in page from the people on offer, the settings for single sign-on and the login
 * options. The caller may add why somebody is here again and whom to expect. The forms name no
 * action, so they post to the page's own address and its query, with the return address in it,
 * survives until leadIn reads it. Where the identity provider is required, its panel stands alone,
 * without the people and the text field.
 */
import { html } from 'hono/html'
import type { Data } from '../core/data'
import { accountOf } from '../core/accounts'
import type { Person } from '../core/person'
import type { OpenCall } from '../core/service'
import { singleSignOn } from '../accounts/single-sign-on'
import { loginConfiguration } from './login-configuration'
import { page } from './page'
import { isProviderRequired, providerAddress } from './ways-in'

interface Options {
  /** Why somebody is here again. */
  reason?: keyof typeof notices
  /** Why the identity provider's answer let nobody in. */
  fault?: string
  /** Stands first, in the large block. */
  expected?: Person
}

/** Offers the people who show what an owner, an administrator, an author and an employee see. */
export function signInPage(call: Pick<OpenCall, 'data' | 'query'>, { reason, fault, expected }: Options = {}) {
  const { data } = call
  const offered = data.people.all().filter(({ offer, status }) => offer && status === 'active')
  // The expected person needs no offer, but has to be active; otherwise the first one on offer
  // takes the place. With nobody on offer either, the large block stays away.
  const first = expected?.status === 'active' ? expected : offered[0]
  // Keeps the first from appearing twice: with A, B and C on offer and B expected, A and C remain.
  // If D is expected, who isn't on offer, all three do.
  const others = offered.filter(({ id }) => id !== first?.id)
  // Nobody has signed in yet, so the account is asked for without a person.
  const { name, portal } = accountOf({}, data)

  // The colour is that of the first person's home location, then the portal's accent, then the
  // default in page. Parts of the template that come out false or undefined leave nothing behind,
  // so conditions can stand right in it.
  return page(
    `Who is it today? · ${name}`,
    data.locations.find(first?.homeNetworkId)?.tint ?? portal?.accentColor,
    html`
      <header>
        <h1>Who is it today?</h1>
        <p>${name} is made up, so try anything.</p>
      </header>
      ${reason && notices[reason]} ${fault && html`<p class="notice" role="alert">${fault}</p>`}
      ${singleSignOn(data).authentication !== 'Off' && providerChoice(providerAddress(call))}
      ${
        !isProviderRequired(data) &&
        html`<form method="post">${first ? firstChoice(first) : ''} ${otherChoices(others)}</form>
          ${nameField(data)}`
      }
    `,
  )
}

/**
 * The keys are the reasons that Options allows, so a reason without a text here doesn't compile.
 */
const notices = {
  'session has ended': html`<p class="notice" role="status">
    <b>Your session has ended.</b> Choose yourself to carry on where you were.
  </p>`,
  unknown: html`<p class="notice" role="alert"><b>Nobody here is called that.</b> Try again, or choose somebody.</p>`,
  'signed out': html`<p class="notice" role="status"><b>You’re signed out.</b> See you soon.</p>`,
}

/** People say who they are in the ways that the organisation has chosen. */
function nameField(data: Data) {
  // One field serves every chosen option: two of them give a label such as 'E-mail or Phone
  // number'. The placeholder is the first prompt that isn't empty.
  const { loginOptions } = loginConfiguration(data).currentConfigurations
  return html`<section class="panel">
    <form method="post">
      <label
        >${loginOptions.map(({ type, displayName }) => displayName ?? type).join(' or ')}
        <input
          name="username"
          placeholder="${loginOptions.map(({ loginPrompt }) => loginPrompt).find(Boolean) ?? ''}"
          required
          autocomplete="username"
      /></label>
      <button>Sign in</button>
    </form>
  </section>`
}

/**
 * Reading the host throws on a text that is no full address, so a wrong one has to arrive here as
 * undefined.
 */
const providerChoice = (address: string | undefined) =>
  html`<section class="panel">
    <h2>Single sign-on</h2>
    ${
      address
        ? html`<a class="action" href="${address}">Sign in at ${new URL(address).host}</a>`
        : html`<p>The identity provider’s address is wrong.</p>`
    }
  </section>`

/**
 * The job title stands in for people without an offer, who can be here because they were expected.
 */
const firstChoice = (person: Person) => html`
  <section class="first" aria-labelledby="first">
    <img class="place" src="${picture(person.homeNetworkId)}" alt="" />
    <div class="say">
      <div class="me">
        ${face(person)}
        <div>
          <h2 id="first">${person.displayName}</h2>
          <p>${person.offer?.as ?? person.jobTitle}</p>
        </div>
      </div>
      <button name="person" value="${person.id}">Continue as ${person.firstName}</button>
    </div>
  </section>
`

/**
 * These buttons share a form with the large one. A browser sends just the value of the button
 * pressed, so person holds a single id.
 */
const otherChoices = (people: Person[]) => html`
  <section class="others" aria-labelledby="others">
    <h2 id="others">Or one of these</h2>
    <ul>
      ${people.map(
        (person) => html`
          <li>
            <button name="person" value="${person.id}">
              ${face(person)}
              <span>
                <b>${person.displayName}</b> <span>${person.offer?.as}</span>
                <span class="does">${person.offer?.does}</span>
              </span>
              <svg viewBox="0 0 24 24" aria-hidden="true"><path d="m9 18 6-6-6-6" /></svg>
            </button>
          </li>
        `,
      )}
    </ul>
  </section>
`

/**
 * Spreading the name splits it by code points, so a first character made of two UTF-16 units isn't
 * cut in half.
 */
const face = (person: Person) =>
  person.picture
    ? html`<img class="face" src="${picture(person.id)}" alt="" />`
    : html`<i class="face" aria-hidden="true">${[...person.displayName][0]}</i>`

/**
 * Takes the id of a person or of a location, as both have their pictures at this address.
 */
const picture = (id: string) => `/app/imagepreview.axd?mid=${id}&profileName=image-mid`
