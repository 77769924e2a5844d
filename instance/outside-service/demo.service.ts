import { html } from 'hono/html'
import { readForm, seeOther } from '../core/forms'
import type { Html } from '../core/html-document'
import { Refusal } from '../core/refusal'
import { defineService, type OpenCall } from '../core/service'
import { applicationOf } from '../passports/applications'
import { isWorking } from '../passports/passport'
import { page } from '../sign-in/page'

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
  return page(
    'Outside services',
    '#4b5d9b',
    html`
      <header>
        <h1>Outside services</h1>
        <p>All in one place, and all pretended.</p>
      </header>
      <section class="panel">
        <h2>Accounts</h2>
        <ul>
          ${data.passports
            .all()
            .filter(({ accountName }) => accountName !== '')
            .map((passport) => {
              const { id, name, accountName = name, isWithdrawn } = passport
              return html`<li>
                <span
                  >${name},
                  ${accountName}${isWithdrawn && ', withdrawn'}${!isWithdrawn && !isWorking(passport) && ', not noticed yet'}</span
                >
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
