/*
 * Plays the part of a warning service, and of the phones that receive messages. A form on its page
 * writes an alert in the browser and sends it either straight to a connector that takes pushed
 * alerts, or to the feed here, where it waits as XML until connectors fetch it. A button lets them
 * fetch at once. The phone asks again and again for what is new, and remembers by a position how
 * far it has read.
 */
import { html, raw } from 'hono/html'
import { apiPath } from '~/platform/requests/api-path'
import { seeOther } from '../core/forms'
import { defineService, type OpenCall } from '../core/service'
import { newRecord } from '../core/table'
import { page } from '../sign-in/page'
import { feedPath, fetchAlerts } from './warnings'

/** A pretended service that warns of storms and floods, by pushing its alerts or by letting others fetch them. */
export const service = defineService({
  openOperations: {
    'GET /warnings': showWarnings,
    'GET /warnings/alerts': ({ data }) =>
      new Response(
        `<alerts>${data.warnings
          .all()
          .map(({ xml }) => xml)
          .join('\n')}</alerts>`,
        {
          headers: { 'Content-Type': 'application/xml' },
        },
      ),
    'POST /warnings/alerts': async ({ data, request }) => {
      // Kept just as it came, without being parsed. The feed above joins all of these texts inside
      // one alerts element, so each should be an alert element without an XML declaration.
      data.warnings.add({ ...newRecord(), xml: await request.text() })
      return { result: true }
    },
    'POST /warnings/fetch': ({ data }) => {
      // The alerts are fetched before the browser is sent back to the page.
      fetchAlerts(data, true)
      return seeOther('/demo/warnings')
    },
    'GET /phone/messages': ({ data, query }) => {
      // The caller hands back the position of the last answer as `after`. Say there are five
      // messages: the first call, without it, gets position 5 and no old messages. After two more,
      // `after=5` gets those two and position 7. A position of 0 works too, since it arrives as
      // the text “0”, which is truthy.
      const all = data.pushMessages.all()
      const topics = (query.topics ?? '').split(',')
      // Cut before filtering, because the position counts the messages to everybody, not just
      // those for these topics.
      const isNew = query.after ? all.slice(Number(query.after)) : []
      // A topic is the id of a recipient. One match is enough, so a phone gets what is meant for
      // any of its topics.
      return {
        position: all.length,
        messages: isNew
          .filter(({ recipientIds }) => recipientIds.some((id) => topics.includes(id)))
          .map(({ title, text, orvanti }) => ({ title, text, orvanti })),
      }
    },
  },
})

function showWarnings({ data }: OpenCall) {
  // Only these take alerts at an address of their own. The others are reached through the feed,
  // the last choice in the form.
  const connectors = data.broadcastConnectors.all().filter(({ connectionType }) => connectionType === 'Push')
  // Suggestions from the outputs of all connectors, also of those that fetch. An output without an
  // address adds nothing. An address with a space gets quotes, as in "old town", because spaces
  // separate the addresses in the field.
  const addresses = data.broadcastConnectors
    .all()
    .flatMap(({ outputs }) => outputs.flatMap((one) => one.address || []))
    .map((address) => (address.includes(' ') ? `"${address}"` : address))
  // Each choice of the first select holds the path to send to, and its login if it needs one. The
  // script goes in raw, since its quotes and angle brackets would otherwise be escaped.
  return page(
    'Pretended warnings',
    undefined,
    html`
      <header>
        <h1>Pretended warnings</h1>
        <p>They go to whoever is behind an address, in the connectors of broadcasts.</p>
      </header>
      <section class="panel">
        <h2>Warn somebody</h2>
        <form id="alert">
          <label
            >By
            <select name="way">
              ${connectors.map(
                ({ id, name, authentication }) =>
                  html`<option
                    value="${`${apiPath}broadcastimports/connectors/${id}/alerts`}"
                    data-login="${`${authentication?.userName}:${authentication?.password}`}"
                  >
                    pushing it to “${name}”
                  </option>`,
              )}
              <option value="${feedPath}">letting others fetch it</option>
            </select></label
          >
          <label
            >Addresses, with spaces between them
            <input name="addresses" list="addresses" />
            <datalist id="addresses">${addresses.map((address) => html`<option>${address}</option>`)}</datalist>
          </label>
          <label>What has happened <input name="headline" value="The water is rising" required /></label>
          <label>More about it <input name="description" value="The quay is closed from noon on." /></label>
          <label>What to do <input name="instruction" value="Stay upstairs." /></label>
          <label
            >It is
            <select name="status">
              <option value="Actual">meant</option>
              <option value="Exercise">an exercise</option>
              <option value="Test">a test</option>
            </select></label
          >
          <label
            >How bad
            <select name="severity">
              ${['Severe', 'Extreme', 'Moderate', 'Minor'].map((severity) => html`<option>${severity}</option>`)}
            </select></label
          >
          <label>Over after so many minutes <input name="minutes" type="number" min="1" /></label>
          <button>Send it</button>
        </form>
        <p id="answer" role="status"></p>
        <ul id="sent"></ul>
      </section>
      <section class="panel">
        <h2>Those who fetch</h2>
        <form method="post" action="/demo/warnings/fetch">
          <span>They look at ${feedPath} every two minutes.</span>
          <button>Let them look now</button>
        </form>
      </section>
      <script>
        ${raw(script)}
      </script>
    `,
  )
}

/**
 * Runs in the browser. It is a template string, so a backtick, a backslash or a dollar sign with a
 * brace would be taken by TypeScript first. `tag` leaves out what is empty: with no minutes there
 * is no expires, and with 30 it is 1,800,000 milliseconds from now. The feed has no login and gets
 * no Authorization. Each alert that was sent leaves a button that sends a Cancel to the same
 * place, with a new identifier of its own and the old one in the middle of its references, where
 * the receiver looks for it.
 */
const script = `
  const say = (text) => (document.getElementById('answer').textContent = text)
  const signs = { '<': '&lt;', '>': '&gt;', '&': '&amp;', '"': '&quot;' }
  const write = (text) => String(text).replace(/[<>&"]/g, (sign) => signs[sign])
  const tag = (name, text) => (text ? '<' + name + '>' + write(text) + '</' + name + '>' : '')

  async function send({ way, login }, { identifier = crypto.randomUUID(), msgType = 'Alert', references, minutes, ...fields }) {
    const expires = minutes && new Date(Date.now() + minutes * 60000).toISOString()
    const { status, addresses, ...info } = fields
    const xml = '<alert xmlns="urn:oasis:names:tc:emergency:cap:1.2">' +
      tag('identifier', identifier) + tag('sender', 'weather@warnings.example') + tag('sent', new Date().toISOString()) +
      tag('status', status) + tag('msgType', msgType) + tag('scope', 'Private') + tag('addresses', addresses) + tag('references', references) +
      '<info>' + Object.entries({ ...info, expires }).map(([name, text]) => tag(name, text)).join('') + '</info></alert>'
    const answer = await fetch(way, {
      method: 'POST',
      headers: { 'Content-Type': 'application/xml', ...(login && { Authorization: 'Basic ' + btoa(login) }) },
      body: xml,
    })
    say(answer.ok ? 'It is out.' : 'It was refused: ' + answer.status)
    return identifier
  }

  document.getElementById('alert').addEventListener('submit', async (event) => {
    event.preventDefault()
    const { way, ...fields } = Object.fromEntries(new FormData(event.target))
    const to = { way, login: event.target.elements.way.selectedOptions[0].dataset.login }
    const identifier = await send(to, fields)
    const button = Object.assign(document.createElement('button'), { textContent: 'All clear: ' + fields.headline })
    button.addEventListener('click', async () => {
      await send(to, { ...fields, msgType: 'Cancel', references: 'weather@warnings.example,' + identifier + ',' + new Date().toISOString() })
      row.remove()
    })
    const row = document.createElement('li')
    row.append(button)
    document.getElementById('sent').append(row)
  })`
