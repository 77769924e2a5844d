import { join } from 'node:path'
import { html } from 'hono/html'
import { htmlDocument } from '../../core/html-document'
import type { OpenCall } from '../../core/service'
import { leadToConsole, ownStorage, sendScript, showClient } from '../client-page'

/** A pretended phone with the client as its app, to try out what only a phone does. */
export const phonePages = {
  'GET /phone': phonePage,
  'GET /phone/console': (call: OpenCall) => showClient(call, 'window.parent.phone?.connect(window)'),
  'GET /phone/window': (call: OpenCall) => showClient(call, meetApp),
  'GET /phone/phone': () => sendScript(join(import.meta.dirname, 'phone.ts')),
  'GET /phone/shell': () => sendScript(join(import.meta.dirname, 'shell.ts')),
  'GET /phone/:page/*': leadToConsole,
}

/** The name of the frame says whom it may speak to. A window over a real app has a storage of its own. */
const meetApp = `${ownStorage('window over the app')}
  window.mobileApp = { postMessage: (message) => window.parent.postMessage(message, window.name) }`

/** What a link can open, a message can too. */
const readMessages = ({ data }: OpenCall) =>
  data.demoLinks.all().flatMap(({ text, route }) => {
    const { command, ...ids } = Object.fromEntries(new URLSearchParams(route.split('/crosslaunch?')[1]))
    return command ? { text, command, contentId: Object.values(ids)[0] } : []
  })

function phonePage(call: OpenCall) {
  const { origin } = call
  return htmlDocument({
    title: 'Pretend phone',
    head: html`<link rel="stylesheet" href="/demo/hosts.css" />
      <script type="module" src="/demo/phone/shell"></script>`,
    body: html`<body>
      <main>
        <h1>Pretend phone</h1>
        <section class="screen" aria-label="Its screen">
          <p>The app is closed.</p>
          <div id="received" class="received" role="status"></div>
          <iframe id="app" title="The app"></iframe>
          <div id="window" class="window" hidden>
            <button id="done">Done</button>
            <iframe id="page" title="A window over the app" name="${origin}"></iframe>
          </div>
        </section>
        <section class="keys" aria-label="Its keys">
          <button id="back">Back</button>
          <button id="restart">Restart app</button>
          <label><input id="offline" type="checkbox" /> Offline</label>
        </section>
        <details class="side">
          <summary>Links and files</summary>
          <form id="link">
            <label for="url">Open this page in the app, from a mail</label>
            <input id="url" name="url" type="url" value="${origin}/console/#!/error/404?data=Maps" required />
            <button>Open</button>
          </form>
          <h2>Push messages</h2>
          <ul id="messages">
            ${readMessages(call).map(
              ({ text, ...message }) =>
                html`<li><button data-message="${JSON.stringify(message)}">${text}</button></li>`,
            )}
          </ul>
          <ul id="notes"></ul>
        </details>
      </main>
    </body>`,
  })
}
