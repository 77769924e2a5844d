import { join } from 'node:path'
import { html } from 'hono/html'
import { encodeQR } from 'qr'
import type { Data } from '../../core/data'
import { htmlDocument } from '../../core/html-document'
import type { OpenCall } from '../../core/service'
import { withLocationsAbove } from '../../locations/location-tree'
import { findResource } from '../../places/resource'
import { endTabletLogins, signTabletIn } from '../../visitors/tablet'
import { codeOfGuest, visitsIn } from '../../visitors/visit'
import { leadToConsole, ownStorage, sendScript, showClient } from '../client-page'
import type { ExpectedGuest } from './tablet'

/** A pretended tablet at a reception, with the client as what it shows. */
export const kioskPages = {
  'GET /kiosk': tabletPage,
  'GET /kiosk/console': (call: OpenCall) => showClient(call, meetTablet),
  'GET /kiosk/tablet': () => sendScript(join(import.meta.dirname, 'tablet.ts')),
  'GET /kiosk/camera': () => sendScript(join(import.meta.dirname, 'camera.ts')),
  'GET /kiosk/shell': () => sendScript(join(import.meta.dirname, 'shell.ts')),
  'GET /kiosk/guests': listGuests,
  'POST /kiosk/login': (call: OpenCall) => signTabletIn(placeOf(call), call.data),
  'POST /kiosk/logout': (call: OpenCall) => endTabletLogins(placeOf(call), call.data),
  'GET /kiosk/:page/*': leadToConsole,
}

/** Badges are printed in a frame inside the client's page: only the client's own has the tablet's program. */
const meetTablet = `${ownStorage('tablet')}
  const tablet = window.parent.tablet ?? window.parent.parent.tablet
  tablet?.connect(window)
  if (window.parent.tablet) window.orvantiKiosk = tablet.host`

const buildingsIn = ({ locations }: Data) =>
  locations.all().filter(({ id }) => !locations.all().some(({ parentId }) => parentId === id))

const placeOf = ({ query, data }: OpenCall): string =>
  data.locations.find(query.place)?.id ?? buildingsIn(data)[0]?.id ?? ''

/** Who comes today, each with the code of their invitation. */
function listGuests(call: OpenCall): ExpectedGuest[] {
  const { data, origin } = call
  const isHere = (resourceId: string) =>
    withLocationsAbove(findResource(resourceId, data)?.locationId ?? resourceId, data).includes(placeOf(call))
  const isToday = (startAt: string) => new Date(startAt).toDateString() === new Date().toDateString()
  return visitsIn(data)
    .filter(({ resourceId, startAt, isCancelled }) => !isCancelled && isHere(resourceId) && isToday(startAt))
    .toSorted((one, other) => one.startAt.localeCompare(other.startAt))
    .flatMap(({ startAt, title = '', guests }) =>
      guests.slice(0, 3).map(({ id, visitorId }) => {
        const { firstName, lastName, email = '' } = data.visitors.get(visitorId)
        const code = `${origin}/console/#!/guests/visitors?accesscode=${encodeURIComponent(codeOfGuest(id, data))}`
        return { name: `${firstName} ${lastName}`, email, title, startAt, code, picture: encodeQR(code, 'svg') }
      }),
    )
}

function tabletPage(call: OpenCall) {
  const place = placeOf(call)
  return htmlDocument({
    title: 'Pretend tablet at the reception',
    head: html`<link rel="stylesheet" href="/demo/hosts.css" />
      <script type="module" src="/demo/kiosk/shell"></script>`,
    body: html`<body class="reception" data-place="${place}">
      <main>
        <h1>Pretend tablet</h1>
        <section class="screen" aria-label="Its screen">
          <iframe id="app" title="The tablet" allow="camera"></iframe>
        </section>
        <section class="side" aria-label="Around it">
          <div class="keys">
            <button id="turn">Turn it</button>
            <button id="restart">Restart it</button>
            <button id="end">End its login</button>
          </div>
          <div class="keys">
            <label><input id="line" type="checkbox" checked /> Line</label>
            <label><input id="printer" type="checkbox" checked /> Printer</label>
            <label><input id="camera" type="checkbox" checked /> Camera</label>
            <label><input id="photo" type="checkbox" checked /> Photo on badges</label>
          </div>
          <form method="get">
            <label for="place">It stands in</label>
            <select id="place" name="place">
              ${buildingsIn(call.data).map(
                ({ id, name }) => html`<option value="${id}" ${id === place ? 'selected' : ''}>${name}</option>`,
              )}
            </select>
            <label for="printing">Badges are printed</label>
            <select id="printing">
              <option value="auto">at once</option>
              <option value="ask">when somebody wants one</option>
              <option value="none">never</option>
            </select>
          </form>
          <h2>Tray of the printer</h2>
          <ul id="tray" class="tray"></ul>
          <h2>Who comes today</h2>
          <ul id="guests"></ul>
          <ul id="notes"></ul>
        </section>
      </main>
    </body>`,
  })
}
