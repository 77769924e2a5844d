// @vitest-environment node
import { expect, test } from 'vitest'
import { account } from './accounts/account'
import { signAccessToken, signSessionToken, signTokenSet } from './core/tokens'
import { createInstance } from './instance'
import { location } from './locations/location'
import { person } from './people/person'

const kilnside = account({ name: 'Kilnside' })
const harbourHouse = location({ name: 'Harbour House', picture: 'harbour.svg' })
/**
 * The shop belongs to the second account. Léa's entry under otherAccounts makes it her home there,
 * while Harbour House is her home in the first.
 */
const shop = location({ name: 'Kilnside Shop', accountId: kilnside.id })

const offer = { as: 'Somebody', does: 'Something.' }
const maya = person({ firstName: 'Maya', lastName: 'Okafor', offer, rights: ['#'], picture: 'people/maya.svg' })
const jonas = person({ firstName: 'Jonas', lastName: 'Lindqvist', offer })
const aylin = person({ firstName: 'Aylin', lastName: 'Demir', offer })
const newcomer = person({ firstName: 'Noah', lastName: 'Whitfield', hasAcceptedTerms: false })
const suspended = person({ firstName: 'Sam', lastName: 'Hill', status: 'suspended' })
const lea = person({
  firstName: 'Léa',
  lastName: 'Fontaine',
  homeNetworkId: harbourHouse.id,
  otherAccounts: [{ accountId: kilnside.id, homeNetworkId: shop.id, rights: [] }],
})

const origin = 'https://pellandry.example'
/**
 * The tests below share this one instance, so what one of them changes is still changed for the
 * next: Noah's accepted terms, Léa's current account, Jonas's picture.
 */
const { fetch, data } = createInstance({
  accounts: [account({ name: 'Pellandry' }), kilnside],
  locations: [harbourHouse, shop],
  people: [maya, jonas, aylin, newcomer, suspended, lea],
})
const get = (path: string, headers = {}) => fetch(new Request(`${origin}${path}`, { headers }))

/**
 * Signs somebody in by the form, Jonas unless told otherwise, and returns where the redirect
 * leads. The address must be a whole one with its origin, as URL throws on a mere path.
 */
async function signIn(path: string, personId = jonas.id, choice = {}): Promise<URL> {
  const body = new URLSearchParams({ person: personId, ...choice })
  const answer = await fetch(new Request(`${origin}${path}`, { method: 'POST', body }))
  expect(answer.status).toBe(303)
  return new URL(answer.headers.get('Location') ?? '')
}

// The rows hold a wanted address, then the path and hash that should come of it. The first two are
// on our own origin and keep their hash, where ?b=2 is part of the hash and not a query. The
// others name another host, another scheme, something that can't be parsed, or nothing, and lead
// to the plain console.
test.each([
  ['/console/?a=1#!/browse?b=2', '/console/', '#!/browse?b=2'],
  [`${origin}/console/#!/samplelayouts/kit`, '/console/', '#!/samplelayouts/kit'],
  ['https://elsewhere.example/console/', '/console/', ''],
  ['//elsewhere.example', '/console/', ''],
  ['javascript:alert(1)', '/console/', ''],
  ['http://[', '/console/', ''],
  ['', '/console/', ''],
])('signing in with the return address "%s" leads to our own %s%s, with tokens', async (wanted, path, hash) => {
  const address = await signIn(`/app/login.aspx?timeout=false&ReturnUrl=${encodeURIComponent(wanted)}`)
  expect([address.origin, address.pathname, address.hash]).toEqual([origin, path, hash])
  // More names than these three may stand in the address, such as the “a” of the first row.
  expect([...address.searchParams.keys()]).toEqual(
    expect.arrayContaining(['coretoken', 'cloudtoken', 'instanceaccessguid']),
  )
  // The token is tried out as well, since its mere presence in the address wouldn't show that it
  // works.
  const token = address.searchParams.get('cloudtoken')
  expect((await get('/api/v3/users/me', { token })).status).toBe(200)
})

test('the sign-in page offers people, and says when a session has ended', async () => {
  const page = await (await get('/app/login.aspx')).text()
  expect(page).toContain('Continue as Maya')
  expect(page).toContain('Jonas Lindqvist')
  expect(page).not.toContain('Your session has ended')
  expect(await (await get('/app/login.aspx?timeout=true')).text()).toContain('Your session has ended')

  // The cookie names who signed in last, and that person is offered first. Without it the page
  // offered Maya.
  const again = await get('/app/login.aspx', { Cookie: `lastperson=${aylin.id}` })
  expect(await again.text()).toContain('Continue as Aylin')
  // A username in the address does the same without any cookie.
  const named = `/app/login.aspx?logoff=true&username=${encodeURIComponent(jonas.email)}`
  expect(await (await get(named)).text()).toMatch(/You’re signed out.*Continue as Jonas/s)
  // Signing out leads to the sign-in page and takes the return address along, still encoded.
  const out = await get('/app/logout.aspx?ReturnUrl=%2Fconsole%2F')
  expect(out.headers.get('Location')).toBe('/app/login.aspx?ReturnUrl=%2Fconsole%2F')
})

test('whoever was turned away for the terms accepts them, and is in', async () => {
  // Asks for a session as the app does, and runs twice: it is refused before the terms are
  // accepted and succeeds afterwards.
  const enter = async () => {
    const token = signSessionToken(newcomer.id)
    return fetch(new Request(`${origin}/api/v3/authorization/jwt/core`, { method: 'POST', headers: { token } }))
  }
  expect(await (await enter()).json()).toMatchObject({ code: 'EulaNotAccepted' })

  const forced = '/app/login.aspx?enableRememberMe=false&ReturnUrl=%2Fconsole%2F'
  // The cookie makes the page offer Noah, and as he hasn't accepted the terms, it shows them.
  const terms = await get(forced, { Cookie: `lastperson=${newcomer.id}` })
  expect(await terms.text()).toContain('Accept and continue')
  await signIn(forced, newcomer.id, { accepted: 'true' })
  expect((await enter()).status).toBe(200)
})

test('somebody with two accounts has the rights of the one that they work in', async () => {
  const token = signSessionToken(lea.id)
  // Puts the status next to the fields of the answer, so that one comparison covers both. Without
  // a body, stringify gives undefined, and a GET is sent with none.
  const ask = async (path: string, method = 'GET', body?: object) => {
    const headers = { token, 'Content-Type': 'application/json' }
    const answer = await fetch(new Request(`${origin}/api/v3/${path}`, { method, headers, body: JSON.stringify(body) }))
    return { status: answer.status, ...(await answer.json()) }
  }
  const { items } = await ask('account')
  expect(items).toMatchObject([{ name: 'Pellandry' }, { name: 'Kilnside' }])
  // Her token stays the same throughout, so the account that she works in is kept by the instance
  // and not in the token. After the switch, the first account can't be found with that token.
  const { result } = await ask('session/currentuser', 'PUT', { currentAccountId: items[1].id })
  expect(result).toMatchObject({ currentAccountName: 'Kilnside', currentNetworkName: 'Kilnside Shop' })
  expect(await ask(`account/${items[0].id}`)).toMatchObject({ status: 404 })
  // An account that isn't hers is refused, which differs from the 404 above.
  expect(await ask('session/currentuser', 'PUT', { currentAccountId: 'elsewhere' })).toMatchObject({ status: 403 })
})

test('only a valid token of somebody who is active is let in', async () => {
  const token = signSessionToken(jonas.id)
  const [head, claims = '', signature] = token.split('.')
  // Maya's claims, to be put between the head and signature of Jonas's token. The signature
  // doesn't fit them.
  const others = signSessionToken(maya.id).split('.')[1]
  const statuses = await Promise.all(
    [
      { token },
      { Authorization: `Bearer ${signAccessToken(jonas.id, {})}` },
      {},
      { token: '' },
      { token: [head, others, signature].join('.') },
      { token: [btoa('{"alg":"none"}'), claims, ''].join('.') },
      { token: signSessionToken('nobody') },
      { token: signTokenSet({ personId: jonas.id }).refreshToken },
      { token: signSessionToken(suspended.id) },
    ].map(async (headers) => (await get('/api/v3/users/me', headers)).status),
  )
  // The order is that of the headers above. Only a session token and an access token sent as
  // Bearer get in. Turned away are no token, an empty one, swapped claims, one without a
  // signature, an unknown person, a refresh token and somebody suspended.
  expect(statuses).toEqual([200, 200, 401, 401, 401, 401, 401, 401, 401])
  // The version is told without any token. An unknown path, asked with a good token, gives
  // NotFound.
  expect((await get('/api/v3/platform/version')).status).toBe(200)
  expect(await (await get('/api/v3/nothing', { token })).json()).toMatchObject({ code: 'NotFound' })
})

test('draws the pictures of those who have one', async () => {
  // Jonas is known but has no picture, which gives an empty 204, while an unknown id gives 404.
  for (const [id, status] of [
    [maya.id, 200],
    [harbourHouse.id, 200],
    [jonas.id, 204],
    ['nobody', 404],
  ]) {
    expect((await get(`/app/imagepreview.axd?mid=${id}&profileName=image-thumb`)).status).toBe(status)
  }
  // A path that climbs out of its folder gets 404 instead of the file.
  data.people.change(jonas.id, { picture: '../../package.json' })
  expect((await get(`/app/imagepreview.axd?mid=${jonas.id}`)).status).toBe(404)
})

test('behind the scenes a request can be made to fail, and be mended', async () => {
  const change = (choice: object) =>
    fetch(new Request(`${origin}/demo/trouble`, { method: 'POST', body: new URLSearchParams({ ...choice }) }))
  const status = async () => (await get('/api/v3/theme/homepages/me')).status
  await change({ request: 'GET /api/v3/theme', effect: 'fails' })
  // The trouble is set for the beginning of a path, so it also catches /homepages/me below it. It
  // strikes before the token is asked for, as this request carries none and still gets 503.
  expect(await status()).toBe(503)
  // Other requests go on as before: this one reaches the check for a token and fails there.
  expect((await get('/api/v3/users/me')).status).toBe(401)
  // Without an effect the request is mended, and 401 shows that it gets as far as the token again.
  await change({ request: 'GET /api/v3/theme' })
  expect(await status()).toBe(401)
})
