import { accountOf } from '../core/accounts'
import { seeOther } from '../core/forms'
import type { OpenCall } from '../core/service'
import { signSessionToken } from '../core/tokens'

/** Signs somebody in, and leads them to where they wanted to go. */
export const leadIn = (personId: string, call: OpenCall): Response =>
  seeOther(withTokens(returnAddress(call), signSessionToken(personId), accountOf({}, call.data).id), {
    'Set-Cookie': `${lastPerson}=${personId}; Path=/app; HttpOnly; SameSite=Lax; Max-Age=31536000`,
  })

/** The cookie that says who signed in last from this browser. */
const lastPerson = 'lastperson'

export const lastPersonIn = ({ headers }: Request) =>
  new RegExp(`(?:^|; )${lastPerson}=([^;]*)`).exec(headers.get('Cookie') ?? '')?.[1]

/** Where people wanted to go. Tokens are for nobody else, so another origin is left for the console's own page. */
function returnAddress({ origin, query: { returnurl: wanted } }: OpenCall): URL {
  const console = new URL('/console/', origin)
  if (!wanted || !URL.canParse(wanted, origin)) return console
  const address = new URL(wanted, origin)
  if (address.origin !== origin) return console
  if (/^\/(console|demo\/phone)/.test(address.pathname)) return address
  // The client knows what to do with the instance's other addresses.
  console.searchParams.set('ReturnUrl', `${address.pathname}${address.search}`)
  return console
}

function withTokens(address: URL, token: string, instanceAccess: string): string {
  address.searchParams.set('coretoken', token)
  address.searchParams.set('cloudtoken', token)
  address.searchParams.set('instanceaccessguid', instanceAccess)
  return address.href
}
