import { html, raw } from 'hono/html'
import type { OpenCall } from '../core/service'
import { outsidePage } from './outside-page'

/** An outside site whose page home pages show in a frame. It asks the client to open links, with who is looking. */
export const ferryPage = () =>
  outsidePage(
    'Ferries from the quay',
    html`
      <ul id="ferries"></ul>
      <p><button id="seat">Keep me a seat</button></p>
      <script>
        ${raw(script)}
      </script>
    `,
  )

export const seatPage = ({ query }: OpenCall) =>
  outsidePage('Your seat is kept', html`<p>The next ferry waits for ${query.for || 'you'}.</p>`)

/** They leave every twenty minutes. */
const script = `
  const every = 20 * 60000
  const next = Math.ceil(Date.now() / every) * every
  for (const wait of [0, every, 2 * every]) {
    const line = document.createElement('li')
    line.textContent = new Date(next + wait).toTimeString().slice(0, 5) + ' to Mill Yard'
    document.getElementById('ferries').append(line)
  }
  document.getElementById('seat').onclick = () => {
    const url = location.origin + '/demo/ferry/seat?for={user.name}'
    parent.postMessage({ type: 'navigate', url }, new URL(document.referrer).origin)
  }`
