/*
 * Serves a control page and the handlers behind its forms, all working on the data object that a
 * call brings. A GET of the root has showPage render the present state. A POST reads its form,
 * makes the change named in the path and leads back to that page, which then shows the new state.
 * Field names and action paths in the markup have to match the names in the POST handler, as
 * nothing else ties them together. Further GET entries hand out workbooks, a drawing and stored
 * mails.
 */
import { html, raw } from 'hono/html'
import { release } from '../accounts/release'
import { singleSignOn } from '../accounts/single-sign-on'
import { showOpenArticles, writeAsColleague } from '../articles/demo-colleague'
import { showTextMessages } from '../broadcasts/demo-messages'
import type { Data } from '../core/data'
import { networkOf, type Network, type Trouble } from '../core/network'
import { readForm, seeOther } from '../core/forms'
import type { OpenCall } from '../core/service'
import type { Person } from '../core/person'
import { writePeople } from '../invitations/workbook'
import { writePlaces } from '../places/workbook'
import { drawTwiceAsLarge } from '../maps/large-drawing'
import { showDisplays, writeCodes } from '../player/demo-displays'
import { addManyPosts } from '../posts/many-posts'
import { searchIndex } from '../search/searches'
import { page } from '../sign-in/page'
import { addManyVisitors } from '../visitors/many-visitors'
import './demo-link'
import '../notifications/mail'

/** Changes what the client has to cope with: sessions that end, rights that change, requests that fail or dawdle. */
export const demoOperations = {
  'GET /': ({ data }: OpenCall) => showPage(data, networkOf(data)),
  'GET /displays.xlsx': writeCodes,
  'GET /people.xlsx': writePeople,
  'GET /places.xlsx': writePlaces,
  'GET /floor-plan.svg': drawTwiceAsLarge,
  'GET /mails/:id': ({ data, params }: OpenCall<'/:id'>) => raw(data.mails.get(params.id).body),
  'POST /:change': async ({ data, params, request }: OpenCall<'/:change'>) => {
    // The page's forms send only some of these fields, and the checks below pair the change in the
    // path with the field it needs. An empty or absent login, person, article or request skips its
    // change, and an unknown change name matches nothing. The form's request becomes "wanted"
    // because the call's own request already has that name here.
    const { login, person, like, request: wanted, effect, article } = await readForm(request)
    // The changes below are made on this object itself. They reach the page only if networkOf
    // gives the same object for the same data again, since showPage gets its network from a later
    // call.
    const network = networkOf(data)
    // The login stays stored and is only marked, after which showPage leaves it out of its list.
    if (params.change === 'session' && login) data.logins.change(login, { hasEnded: true })
    // The rights replace those the person had, they are not added to them. Picking the same person
    // in both lists changes nothing.
    if (params.change === 'rights' && person) data.people.change(person, { rights: data.people.get(like).rights })
    if (params.change === 'network') network.isDown = !network.isDown
    // This goes one way only: the page offers the button while authentication is anything but
    // "Off", and has none to switch it on again.
    if (params.change === 'single-sign-on') singleSignOn(data).authentication = 'Off'
    if (params.change === 'colleague' && article) writeAsColleague(article, data)
    if (params.change === 'visitors') addManyVisitors(data)
    if (params.change === 'posts') addManyPosts(data)
    // Like the network, this is a toggle: posting twice restores the first state, so the button's
    // text in showPage has to follow the same flag.
    if (params.change === 'index') searchIndex(data).isBeingBuilt = !searchIndex(data).isBeingBuilt
    // "8.3.0" becomes "8.1.0-ac.50" and the next post turns it back. Any third value goes to the
    // newest first. The button in showPage works out its label with the same condition, so change
    // both together.
    if (params.change === 'version') release(data).version = release(data).version === newest ? older : newest
    if (params.change === 'trouble' && wanted) {
      // Taking out the old entry first keeps at most one trouble for a request text. If "theme/"
      // fails and is now posted with "takes five seconds", the old entry goes and the new one is
      // added at the end. A "Mend" button sends no effect, so the second list is empty and the
      // entry just disappears; an effect that isn't in the list does the same. Texts are compared
      // whole here, so "theme/" and "theme/homepages/me" can stand side by side.
      network.troubles = [
        ...network.troubles.filter((trouble) => trouble.request !== wanted),
        ...effects.filter((one) => one === effect).map((one) => ({ request: wanted, effect: one })),
      ]
    }
    // Reached after a skipped or unknown change as well, so a post that did nothing looks like one
    // that worked, until the page shows the state.
    return seeOther('/demo/')
  },
}

/**
 * These constants stand below the handlers that use them, which works because they are read when a
 * call comes in, not while the module loads.
 */
const newest = '8.3.0'
/** From when people could post already, and didn't follow channels yet. */
const older = '8.1.0-ac.50'

/**
 * The texts serve three times: as choices in the form, as the values it posts, for the options
 * have no value attribute, and as the end of a sentence in the list of troubles, such as “theme/”
 * fails. Rewording one therefore means changing the type in the network module too. An effect
 * added to that type alone is neither offered nor accepted until it is listed here.
 */
const effects: Trouble['effect'][] = [
  'fails',
  'takes five seconds',
  'is done, but its answer is lost',
  'gets lost every third time',
  'leaves out what is empty',
]

/** What is worth trying. Any other part of a method and path will do, too. */
const requests = [
  '/api/v3/',
  'theme/homepages/me',
  'theme/',
  'GET /api/v3/reservation',
  'POST /api/v3/reservation/reservations',
  'reservation/providers',
  'reservationiot/sensors',
  'DELETE /api/v3/userpost',
  'PUT /api/v3/session',
  'PATCH /api/v3/userpreference',
  'PATCH /api/v3/document',
  'POST /api/v3/devices/registrations',
  'POST /api/v3/workspace',
  'POST /api/v3/libraries/contents',
]

/**
 * The html helper escapes plain strings, joins arrays and leaves out false and undefined. That is
 * why whole sections hang on conditions such as "links.length > 0 &&": a bare length would print a
 * 0 when the list is empty. Helpers used inside have to return html results, or their markup would
 * show as text.
 */
function showPage(data: Data, { isDown, troubles }: Network) {
  const links = data.demoLinks.all()
  // The latest mails come first. toReversed makes a new array, so the order of the one from all()
  // stays as it is.
  const mails = data.mails.all().toReversed()
  // A login whose person is gone is dropped here, because the list looks up the name with get and
  // relies on finding somebody. The time beside it is cut from the text of updatedAt: characters
  // 11 to 15 of "2030-01-02T09:45:00Z" are "09:45".
  const logins = data.logins.all().filter(({ hasEnded, personId }) => !hasEnded && data.people.find(personId))
  // Both lists of the rights form take their people from here, so somebody without an offer can
  // neither give nor receive rights on this page.
  const offered = data.people.all().filter(({ offer }) => offer)
  return page(
    'Behind the scenes',
    undefined,
    html`
      <header>
        <h1>Behind the scenes</h1>
        <p>Change something here, then see in the client how it copes.</p>
      </header>
      <section class="panel">
        <h2>Who is signed in</h2>
        ${logins.length === 0 ? html`<p>Nobody at the moment.</p>` : ''}
        <ul>
          ${logins.toReversed().map(({ id, personId, updatedAt }) => {
            const name = data.people.get(personId).displayName
            return html`<li>
              <span>${name}, last here at ${updatedAt.slice(11, 16)} UTC</span>
              <form method="post" action="/demo/session">
                <button name="login" value="${id}">End the session of ${name}</button>
              </form>
            </li>`
          })}
        </ul>
      </section>
      <section class="panel">
        <h2>Single sign-on</h2>
        <a href="/demo/identity-provider">The identity provider</a>
        ${
          singleSignOn(data).authentication !== 'Off' &&
          html`<form method="post" action="/demo/single-sign-on">
            <span>People sign in there. If that leads nowhere, this is the way back.</span>
            <button>Switch single sign-on off</button>
          </form>`
        }
      </section>
      <section class="panel">
        <h2>Who may do what</h2>
        <form method="post" action="/demo/rights">
          <label
            >Give
            <select name="person">
              ${offered.map(option)}
            </select></label
          >
          <label
            >the rights of
            <select name="like">
              ${offered.map(option)}
            </select></label
          >
          <button>Change</button>
        </form>
      </section>
      ${
        links.length > 0 &&
        html`<section class="panel">
          <h2>Links of mails, calendars and codes</h2>
          <ul>
            ${links.map(
              ({ text, route, reader }) =>
                html`<li>
                  <a href="/console/#!${route}">${text}</a>
                  ${reader && html`<span>for ${reader}</span>`}
                </li>`,
            )}
          </ul>
        </section>`
      }
      <section class="panel">
        <h2>The reception</h2>
        <ul>
          <li>
            <a href="/demo/kiosk">A tablet at the reception</a>
            <span>Guests check in there. It has a printer for badges, and today’s codes to scan.</span>
          </li>
        </ul>
        <form method="post" action="/demo/visitors">
          <span>${data.visitors.all().length} visitors are in the directory.</span>
          <button>Add 20,000</button>
        </form>
      </section>
      <section class="panel">
        <h2>The search</h2>
        <form method="post" action="/demo/index">
          <span
            >${
              searchIndex(data).isBeingBuilt
                ? 'Its index is being built, and has each second record.'
                : 'Its index has everything.'
            }</span
          >
          <button>${searchIndex(data).isBeingBuilt ? 'Finish it' : 'Build it anew'}</button>
        </form>
        <form method="post" action="/demo/posts">
          <span>“Shard” is a word that few posts have.</span>
          <button>Write 3,000 with it</button>
        </form>
      </section>
      ${showDisplays(data)}
      <section class="panel">
        <h2>New people</h2>
        <ul>
          <li>
            <a href="/demo/people.xlsx">A workbook with 40 people to invite</a>
            <span>Twelve of them can’t be invited as they stand there.</span>
          </li>
        </ul>
      </section>
      <section class="panel">
        <h2>Services elsewhere</h2>
        <a href="/demo/outside-service">The pretended services: their accounts, news and chats</a>
      </section>
      <section class="panel">
        <h2>Calendars elsewhere</h2>
        <ul>
          <li><a href="/demo/calendar">The pretended calendar, with the client in a pane beside its meetings</a></li>
          <li><a href="/console/#!/plugins/outlooktest">The client’s own page for trying that pane</a></li>
        </ul>
      </section>
      <section class="panel">
        <h2>Warnings</h2>
        <a href="/demo/warnings">A pretended service that warns of storms and floods</a>
      </section>
      <section class="panel">
        <h2>Reports</h2>
        <a href="/demo/reports">Planned reports, which can be made due</a>
      </section>
      <section class="panel">
        <h2>Sensors</h2>
        <a href="/demo/sensors">A pretended sensor, drivers, and a workbook with forty sensors</a>
      </section>
      <section class="panel">
        <h2>Places to book</h2>
        <ul>
          <li>
            <a href="/demo/places.xlsx">A workbook with rooms and desks</a>
            <span>Five have another capacity, 24 are new, and ten have mistakes in them.</span>
          </li>
        </ul>
      </section>
      <section class="panel">
        <h2>Floor plans</h2>
        <ul>
          <li>
            <a href="/demo/floor-plan.svg" download="floor-2.svg">The drawing of floor 2, twice as large</a>
            <span>The places should stay where they are.</span>
          </li>
        </ul>
      </section>
      ${
        mails.length > 0 &&
        html`<section class="panel">
          <h2>Mails that went out</h2>
          <ul>
            ${mails.map(
              ({ id, subject, recipients }) =>
                html`<li>
                  <a href="/demo/mails/${id}">${subject}</a>
                  <span
                    >to
                    ${recipients.slice(0, 3).join(', ')}${recipients.length > 3 && ` and ${recipients.length - 3} more`}</span
                  >
                </li>`,
            )}
          </ul>
        </section>`
      }
      ${showOpenArticles(data)} ${showTextMessages(data)}
      <section class="panel">
        <h2>The server</h2>
        <form method="post" action="/demo/network">
          <span>${isDown ? 'Off the net: the client gets no answers.' : 'On the net.'}</span>
          <button>${isDown ? 'Put it back on the net' : 'Take it off the net'}</button>
        </form>
        <form method="post" action="/demo/version">
          <span>Its version is ${release(data).version}. The client asks for it when it starts.</span>
          <button>Change it to ${release(data).version === newest ? older : newest}</button>
        </form>
        <form method="post" action="/demo/trouble">
          <label
            >A request with this in its address
            <input name="request" list="requests" placeholder="${requests[0]}" required autocomplete="off" />
            <datalist id="requests">${requests.map((request) => html`<option>${request}</option>`)}</datalist>
          </label>
          <label
            >from now on
            <select name="effect">
              ${effects.map((effect) => html`<option>${effect}</option>`)}
            </select></label
          >
          <button>Make it so</button>
        </form>
        <ul>
          ${troubles.map(
            ({ request, effect }) =>
              html`<li>
                <span>“${request}” ${effect}</span>
                <form method="post" action="/demo/trouble">
                  <button name="request" value="${request}">Mend “${request}”</button>
                </form>
              </li>`,
          )}
        </ul>
      </section>
    `,
  )
}

/**
 * The question mark only satisfies the type: showPage passes people with an offer, so the brackets
 * have something to hold.
 */
const option = ({ id, displayName, offer }: Person) =>
  html`<option value="${id}">${displayName} (${offer?.as})</option>`
