import { html } from 'hono/html'
import type { Data } from '../core/data'
import { accountOf } from '../core/accounts'
import type { Person } from '../core/person'
import { page } from './page'

interface Options {
  data: Data
  /** Why somebody is here again. */
  reason: 'session has ended' | 'signed out' | undefined
  /** Stands first, in the large block. */
  expected: Person | undefined
}

/** Offers the people who show what an owner, an administrator, an author and an employee see. */
export function signInPage({ data, reason, expected }: Options) {
  const offered = data.people.all().filter(({ offer, status }) => offer && status === 'active')
  const first = expected?.status === 'active' ? expected : offered[0]
  const others = offered.filter(({ id }) => id !== first?.id)
  const { name, portal } = accountOf({}, data)

  return page(
    `Who is it today? · ${name}`,
    data.locations.find(first?.homeNetworkId)?.tint ?? portal?.accentColor,
    html`
      <header>
        <h1>Who is it today?</h1>
        <p>${name} is made up, so try anything.</p>
      </header>
      ${reason && notices[reason]}
      <form method="post">${first ? firstChoice(first) : ''} ${otherChoices(others)}</form>
    `,
  )
}

const notices = {
  'session has ended': html`<p class="notice" role="status">
    <b>Your session has ended.</b> Choose yourself to carry on where you were.
  </p>`,
  'signed out': html`<p class="notice" role="status"><b>You’re signed out.</b> See you soon.</p>`,
}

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

const face = (person: Person) =>
  person.picture
    ? html`<img class="face" src="${picture(person.id)}" alt="" />`
    : html`<i class="face" aria-hidden="true">${[...person.displayName][0]}</i>`

const picture = (id: string) => `/app/imagepreview.axd?mid=${id}&profileName=image-mid`
