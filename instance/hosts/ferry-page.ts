import { Hono } from 'hono'
import { html, raw } from 'hono/html'

/** An outside site whose page home pages show in a frame. It asks the client to open links, with who is looking. */
export const ferryPages = new Hono()
  .get('/', (context) =>
    context.html(
      page(html`
        <h2>Ferries from the quay</h2>
        <ul id="ferries"></ul>
        <p><button id="seat">Keep me a seat</button></p>
        <script>
          ${raw(script)}
        </script>
      `),
    ),
  )
  .get('/seat', (context) =>
    context.html(
      page(html`
        <h2>Your seat is kept</h2>
        <p>The next ferry waits for ${context.req.query('for') || 'you'}.</p>
      `),
    ),
  )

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

const page = (content: unknown) =>
  html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>Ferries</title>
        <link rel="icon" href="data:," />
        <link rel="stylesheet" href="/demo/hosts.css" />
      </head>
      <body style="padding: 1rem; background: #e5f0fa">
        ${content}
      </body>
    </html>`
