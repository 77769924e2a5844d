import { html } from 'hono/html'
import { tellFollowers } from '../chats/follower'
import { readSources } from '../connectors/read-sources'
import { signPayload, takePush } from '../connectors/push'
import type { Data } from '../core/data'
import { readForm, seeOther } from '../core/forms'
import type { Html } from '../core/html-document'
import { listOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { defineService, type OpenCall } from '../core/service'
import { newRecord } from '../core/table'
import { applicationOf } from '../passports/applications'
import { searchSources } from '../search/searches'
import { page } from '../sign-in/page'
import { webPages } from '../app-links/web-pages'
import { callWebhooks } from '../webhooks/webhook'
import { readOutside } from './news'

const home = '/demo/outside-service'

/** Stands in for all services elsewhere: people sign in here, and it can forget them. */
export const service = defineService({
  openOperations: {
    'GET /outside-service': showHome,
    'POST /outside-service/accounts': async ({ data, request }) => {
      const { withdraw, accept } = await readForm(request)
      if (withdraw) data.passports.change(withdraw, { isWithdrawn: true, status: 'Invalid' })
      if (accept) data.passports.change(accept, { isWithdrawn: false })
      return seeOther(home)
    },
    'GET /outside-service/news.json': ({ data }) => answerNews('/news.json', 'application/json', data),
    'GET /outside-service/news.xml': ({ data }) => answerNews('/news.xml', 'application/rss+xml', data),
    'POST /outside-service/news': async ({ data, request }) => {
      const { title = '', text = '', tags, place } = await readForm(request)
      data.outsideNews.add({ ...newRecord(), title, text, tags: listOf(tags), place: place || undefined })
      return seeOther(home)
    },
    'POST /outside-service/read': ({ data }) => {
      readSources(data, true)
      return seeOther(home)
    },
    'POST /outside-service/push': async ({ data, request }) => {
      const { address = '', key = '', title = '', text: summary = '' } = await readForm(request)
      const payload = JSON.stringify({ id: newRecord().id, title, summary, tags: ['pushed'] })
      takePush(address.split('/').at(-1), payload, signPayload(payload, key.trim()), data)
      return seeOther(home)
    },

    'GET /outside-service/documents': ({ data }) =>
      alone(
        'SharePoint',
        html`<ul>
          ${searchSources(data).documents?.map(
            ({ id, title }) => html`<li><a href="${home}/documents/${id}">${title}</a></li>`,
          )}
        </ul>`,
      ),
    'GET /outside-service/documents/:id': ({ data, params }: OpenCall<'/:id'>) => {
      const document = searchSources(data).documents?.find(({ id }) => id === params.id)
      if (!document) throw new Refusal(404)
      return alone(document.title, html`<p>${document.summary}</p>`)
    },

    'GET /outside-service/slack/:id': ({ data, params }: OpenCall<'/:id'>) => {
      data.slackSetups.get(params.id)
      return alone(
        'Slack',
        html`<p>Pellandry would like to write to chats of the workspace “Boat builders”.</p>
          <form method="post">
            <button name="allow" value="true">Allow</button>
            <button name="allow" value="false">Not now</button>
          </form>`,
      )
    },
    'POST /outside-service/slack/:id': async ({ data, params, request }: OpenCall<'/:id'>) => {
      const { allow = 'false' } = await readForm(request)
      const { returnUrl, accountId } = data.slackSetups.get(params.id)
      const isLinked = data.chatAccounts.all().some(({ organizationId }) => organizationId === boatBuilders)
      if (allow === 'true' && !isLinked) {
        data.chatAccounts.add({
          ...newRecord(),
          type: 'slack',
          organizationId: boatBuilders,
          name: 'Boat builders',
          accountId,
        })
      }
      return seeOther(`${returnUrl}&success=${allow}`)
    },

    'GET /outside-service/sign-in/:id': (call) => signInPage(call),
    'POST /outside-service/sign-in/:id': async (call: OpenCall<'/:id'>) => {
      const { data, params, request } = call
      const { account, code, stop } = await readForm(request)
      const signIn = data.signIns.find(params.id)
      if (!signIn || signIn.result) return signInPage(call)
      if (stop) data.signIns.change(signIn.id, { result: 'failed' })
      else if (account) data.signIns.change(signIn.id, { accountName: account })
      else if (!signIn.accountName) throw new Refusal(400, 'Who are you?')
      else if (!/^\d{4}$/.test(code?.trim() ?? '')) return signInPage(call, 'The code has four digits.')
      else data.signIns.change(signIn.id, { result: 'successful' })
      return seeOther(`${home}/sign-in/${signIn.id}`)
    },
  },
})

/** A workspace at Slack that nobody has linked yet. */
const boatBuilders = 'boat-builders'

const answerNews = (path: string, type: string, data: Data) =>
  new Response(readOutside(`https://news.example${path}`, data)?.payload, { headers: { 'Content-Type': type } })

const accounts = ['house@pellandry.example', 'ferry@pellandry.example']

/** A choice of accounts, then a code, then it is done. */
function signInPage({ data, params }: OpenCall<'/:id'>, problem?: string) {
  const signIn = data.signIns.find(params.id)
  const passport = data.passports.find(signIn?.passportId)
  if (!signIn || !passport)
    return alone(
      'Sign in',
      html`<p>Nobody waits for this any more. Go back to where you came from, and open it again.</p>`,
    )
  const { displayName: name = '' } = applicationOf(passport)
  if (signIn.result) {
    const said = signIn.result === 'successful' ? `You are signed in to ${name}.` : `You aren’t signed in to ${name}.`
    return alone(
      name,
      html`<p role="status">${said} This window can be closed.</p>
        <script>
          setTimeout(() => close(), 1000)
        </script>`,
    )
  }
  const stop = html`<button name="stop" value="true" formnovalidate>Not now</button>`
  if (!signIn.accountName)
    return alone(
      name,
      html`<p>Pellandry would like to use your account. Which one?</p>
        <form method="post">
          ${accounts.map((account) => html`<button name="account" value="${account}">${account}</button>`)} ${stop}
        </form>`,
    )
  return alone(
    name,
    html`<p>We have sent a code to your phone. Any four digits will do here.</p>
      ${problem && html`<p class="notice" role="alert">${problem}</p>`}
      <form method="post">
        <label>Code <input name="code" inputmode="numeric" autocomplete="one-time-code" required autofocus /></label>
        <button>Sign in</button>
        ${stop}
      </form>`,
  )
}

/** As many services do, it cuts the ties to the window that has opened it. */
const alone = async (title: string, content: Html) =>
  new Response(
    String(
      await page(
        title,
        '#4b5d9b',
        html`<header><h1>${title}</h1></header>
          <section class="panel">${content}</section>`,
      ),
    ),
    { headers: { 'Content-Type': 'text/html; charset=utf-8', 'Cross-Origin-Opener-Policy': 'same-origin' } },
  )

function showHome({ data }: OpenCall) {
  callWebhooks(data)
  tellFollowers(data)
  const calls = data.webhookCalls.all().toReversed().slice(0, 10)
  return page(
    'Outside services',
    '#4b5d9b',
    html`
      <header>
        <h1>Outside services</h1>
        <p>All in one place, and all pretended.</p>
      </header>
      <section class="panel">
        <h2>News</h2>
        <ul>
          <li><a href="${home}/news.json">As JSON</a></li>
          <li><a href="${home}/news.xml">As RSS</a></li>
        </ul>
        <form method="post" action="${home}/news">
          <label>Title <input name="title" required autocomplete="off" /></label>
          <label>Text <input name="text" autocomplete="off" /></label>
          <label>Tags <input name="tags" placeholder="ferry, night" autocomplete="off" /></label>
          <label
            >Where
            <select name="place">
              <option value="">In the news</option>
              ${placesIn(data).map((place) => html`<option>${place}</option>`)}
            </select></label
          >
          <button>Publish it</button>
        </form>
        <form method="post" action="${home}/read">
          <span>Connectors look here from time to time.</span>
          <button>Read now</button>
        </form>
      </section>
      <section class="panel">
        <h2>Push something</h2>
        <form method="post" action="${home}/push">
          <label>To the address <input name="address" type="url" required autocomplete="off" /></label>
          <label>With the key <input name="key" type="password" required autocomplete="off" /></label>
          <label>Title <input name="title" required autocomplete="off" /></label>
          <label>Text <input name="text" autocomplete="off" /></label>
          <button>Push it</button>
        </form>
      </section>
      <section class="panel">
        <h2>Web pages</h2>
        <ul>
          ${Object.entries(webPages).map(([id, { title }]) => html`<li><a href="${home}/pages/${id}">${title}</a></li>`)}
        </ul>
      </section>
      <section class="panel">
        <h2>Chats</h2>
        <ul>
          ${data.botReplies
            .all()
            .map(
              ({ chatName, text, route }) =>
                html`<li><span>${chatName}</span><a href="/console/#!${route}">${text}</a></li>`,
            )}
          ${data.followers.all().map(({ id, name }) => {
            const told = data.chatPosts.all().filter(({ subscriptionId }) => subscriptionId === id)
            const last = told.at(-1)
            return html`<li>
              <span>${name || 'A chat without a name'} was told of ${told.length} contents.</span>
              ${last && html`<a href="/console/#!/collab/preview?postid=${last.id}">${last.name ?? 'The latest'}</a>`}
            </li>`
          })}
        </ul>
      </section>
      <section class="panel">
        <h2>What webhooks have told</h2>
        <p>Their address is <code>${home}/hook</code>, at any name.</p>
        <ul>
          ${calls.map(
            ({ event, webhookId, createdAt }) =>
              html`<li>
                <span>${event}, by “${data.webhooks.find(webhookId)?.name}”, at ${createdAt.slice(11, 16)} UTC</span>
              </li>`,
          )}
        </ul>
      </section>
      <section class="panel">
        <h2>Accounts</h2>
        <ul>
          ${data.passports
            .all()
            .filter(({ accountName }) => accountName !== '')
            .map((passport) => {
              const { id, name, accountName = name, isWithdrawn } = passport
              return html`<li>
                <span>${name}, ${accountName}${isWithdrawn && ', withdrawn'}</span>
                <form method="post" action="${home}/accounts">
                  ${
                    isWithdrawn
                      ? html`<button name="accept" value="${id}">Accept ${name} again</button>`
                      : html`<button name="withdraw" value="${id}">Withdraw ${name}</button>`
                  }
                </form>
              </li>`
            })}
        </ul>
      </section>
    `,
  )
}

/** The lists, channels and topics that connectors read. */
const placesIn = (data: Data): string[] => [
  ...new Set(
    data.connectors
      .all()
      .flatMap(({ sourceMappings }) =>
        sourceMappings.flatMap(({ configuration }) => configuration?.sourceDisplayName ?? []),
      ),
  ),
]
