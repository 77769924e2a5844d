/*
 * Renders a page with the client in a frame, a form that reloads it with another code, and one
 * that posts a command into the frame. The code picks a launch, addressOf turns both into the
 * frame's path, and the browser script lists what the frame posts back. The choice lives in the
 * query alone, so the first form repeats the client's origin in a hidden field.
 */
import { html, raw } from 'hono/html'
import { htmlDocument } from '../core/html-document'
import type { OpenCall } from '../core/service'
import type { Launch } from '../launches/launch'

/**
 * An outside program that shows the client in a frame, as chats and calendars do. With "?client=" and another origin it
 * is a stranger to that client, which must tell it nothing and not obey it.
 */
export function integrationPage({ data, query, origin }: OpenCall) {
  // Any path or query is cut off, so that the path from addressOf can follow directly. Text that
  // is no absolute URL throws.
  const client = new URL(query.client ?? origin).origin
  const chosen = query.code ?? 'read-the-news'
  const launch = data.launches.find(chosen)
  return htmlDocument({
    title: 'Pretend chat',
    head: html`<link rel="stylesheet" href="/demo/hosts.css" />`,
    body: html`<body>
      <main class="wide">
        <h1>Pretend chat</h1>
        <section class="screen" aria-label="Its tab">
          <iframe src="${client}${addressOf(chosen, launch)}" title="The client"></iframe>
        </section>
        <div class="side">
          <form>
            <input type="hidden" name="client" value="${client}" />
            <label for="code">Open the client with the code</label>
            <select id="code" name="code">
              ${[...data.launches.all().map(({ id }) => id), 'expired'].map((code) => html`<option ${code === chosen ? 'selected' : ''}>${code}</option>`)}
            </select>
            <button>Open</button>
          </form>
          <form id="move">
            <label for="state">Try to move it to the state</label>
            <input id="state" value="logout" required />
            <button>Move</button>
          </form>
          <h2>What it says</h2>
          <ol id="heard"></ol>
        </div>
      </main>
      <script>
        ${raw(script)}
      </script>
    </body>`,
  })
}

/**
 * A code without a launch still gets an address, through the empty default.
 */
function addressOf(code: string, { session, isLinking }: Partial<Launch> = {}): string {
  const integrationType = session?.type ?? 'microsoftteamsemployeeapp'
  if (!isLinking) return `/console/?${new URLSearchParams({ authorizationCode: code, integrationType })}`
  const linking = new URLSearchParams({ authorizationCode: code, type: 'linking', integrationType })
  // The inner query is encoded a second time here: its "&" becomes "%26", which keeps type and
  // integrationType inside ReturnUrl.
  return `/app/login.aspx?${new URLSearchParams({ ReturnUrl: `/authorization?${linking}` })}`
}

/**
 * Messages from other windows are ignored. The origin given to postMessage makes the browser drop
 * the command if the frame has moved to another origin.
 */
const script = `
  const tab = document.querySelector('iframe')
  const origin = new URL(tab.src).origin
  addEventListener('message', (event) => {
    if (event.source !== tab.contentWindow) return
    const item = document.createElement('li')
    item.textContent = JSON.stringify(event.data)
    document.getElementById('heard').append(item)
  })
  document.getElementById('move').addEventListener('submit', (event) => {
    event.preventDefault()
    const data = { state: document.getElementById('state').value }
    tab.contentWindow.postMessage({ message: 'console.command', command: 'gotostate', data }, origin)
  })`
