import { html } from 'hono/html'
import type { Data } from '../core/data'
import { harbourHouse, kilnside, millYard } from '../organisation/locations'
import { aylin, hannah, jonas, maya, ottilie, zainab } from '../organisation/people'
import type { Person } from '../organisation/person'

interface Options {
  data: Data
  /** Somebody comes back because their session has ended. */
  hasRunOut: boolean
  /** Stands first, in the large block. */
  lastPersonId: string | undefined
}

const roles: Record<string, { name: string; does: string }> = {
  [maya.id]: { name: 'Owner', does: 'Sees everything and may change it.' },
  [hannah.id]: { name: 'Administrator of Mill Yard', does: 'Looks after its people, rooms and displays.' },
  [zainab.id]: { name: 'Publisher', does: 'Decides what the channels and displays show.' },
  [aylin.id]: { name: 'Author, canteen library', does: 'Adds menus and recipes, reads the rest.' },
  [jonas.id]: { name: 'Employee', does: 'Reads the news, books desks, has visitors.' },
  [ottilie.id]: { name: 'Owner of a new account', does: 'Has just begun, and sees what to do first.' },
}

/** The colour of a location's picture. */
const tints: Record<string, string> = { [harbourHouse]: '#2f7f86', [millYard]: '#c75b41', [kilnside]: '#b0762b' }

/** Offers the people who show what an owner, an administrator, an author and an employee see. */
export function signInPage({ data, hasRunOut, lastPersonId }: Options) {
  const offered = data.people.all().filter(({ id, status }) => id in roles && status === 'active')
  const first = offered.find(({ id }) => id === lastPersonId) ?? offered[0]
  const others = offered.filter((person) => person !== first)

  return html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover" />
        <title>Who is it today? · ${data.account.name}</title>
        <link rel="icon" href="data:," />
        <link rel="stylesheet" href="/app/assets/sign-in.css" />
      </head>
      <body style="--tint: ${tints[first?.homeNetworkId ?? '']}">
        <main>
          <header>
            <h1>Who is it today?</h1>
            <p>${data.account.name} is made up, so try anything.</p>
          </header>
          ${hasRunOut ? runOutNotice : ''}
          <form method="post">${first ? firstChoice(first) : ''} ${otherChoices(others)}</form>
        </main>
      </body>
    </html>`
}

const runOutNotice = html`<p class="notice" role="status">
  <b>Your session has ended.</b> Choose yourself to carry on where you were.
</p>`

const firstChoice = (person: Person) => html`
  <section class="first" aria-labelledby="first">
    <img class="place" src="${picture(person.homeNetworkId)}" alt="" />
    <div class="say">
      <div class="me">
        <img src="${picture(person.id)}" alt="" />
        <div>
          <h2 id="first">${person.displayName}</h2>
          <p>${roles[person.id]?.name}</p>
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
              <img src="${picture(person.id)}" alt="" />
              <span>
                <b>${person.displayName}</b> <span>${roles[person.id]?.name}</span>
                <span class="does">${roles[person.id]?.does}</span>
              </span>
              <svg viewBox="0 0 24 24" aria-hidden="true"><path d="m9 18 6-6-6-6" /></svg>
            </button>
          </li>
        `,
      )}
    </ul>
  </section>
`

const picture = (id: string) => `/app/imagepreview.axd?mid=${id}&profileName=image-mid`
