// @vitest-environment node
import { beforeEach, expect, test } from 'vitest'
import { person } from '../people/person'
import { userGroup } from '../user-groups/user-group'
import { collection } from './collection'
import { openData } from './data'
import type { Person } from './person'
import { hasRight } from './rights'
import { defineService, openServices } from './service'
import { newRecord } from './table'
import { madeDaysAgo } from './times'
import { signSessionToken } from './tokens'

const harbourHouse = 'harbour-house'
const millYard = 'mill-yard'
const maya = person({ firstName: 'Maya', lastName: 'Okafor', rights: ['#'] })
const jonas = person({ firstName: 'Jonas', lastName: 'Lindqvist' })

/** What a later service declares, in small. */
const groups = collection('userGroups', {
  show: ({ id, name, networkId, createdAt }) => ({ id, name, networkId, createdAt, initial: name.charAt(0) }),
  filters: { lengths: ({ name }, lengths) => lengths.includes(String(name.length)) },
  maySee: ({ name }, { me }) => name !== 'Secret' || hasRight(me, 'groups.r'),
  mayChange: (_, { me }) => hasRight(me, 'groups.rw'),
  settable: ['name'],
  create: ({ name = 'Nameless' }) => ({ ...newRecord(), name, type: 'Custom', networkId: '' }),
})
const service = defineService({
  collections: { '/': groups, '/places/:networkId/groups': groups },
  operations: {
    'GET /cursor': (call) => groups.cursorPage(call, 'nextPageCursor'),
    'POST /search': (call) => groups.page(call),
    'GET /me': ({ me }) => me.firstName,
  },
  openOperations: { 'POST /nothing': () => undefined },
})

let ask: (route: string, options?: { as?: Person; body?: unknown }) => Promise<{ status: number; body: unknown }>

beforeEach(() => {
  const names = ['Élan', 'Anchor', 'Secret', 'anchor 10', 'Anchor 9', 'Drift']
  const userGroups = names.map((name, index) =>
    userGroup({ id: String(index), name, networkId: index < 3 ? harbourHouse : millYard, ...madeDaysAgo(index) }),
  )
  const app = openServices('/', [service], openData({ userGroups, people: [maya, jonas] }))
  ask = async (route, { as = jonas, body } = {}) => {
    const [method, path = ''] = route.split(' ')
    const headers = { token: signSessionToken(as.id), 'Content-Type': 'application/json' }
    const response = await app.request(path, { method, headers, ...(body ? { body: JSON.stringify(body) } : {}) })
    const text = await response.text()
    return { status: response.status, body: text && JSON.parse(text) }
  }
})

const idsIn = ({ body }: { body: unknown }) => (body as { items: { id: string }[] }).items.map(({ id }) => id).join('')

test.each([
  ['sort=name', '14350'],
  ['sort=-name', '05341'],
  ['sort=created', '54310'],
  ['start=1&limit=2', '13'],
  ['keyword=ELAN', '0'],
  ['keyword=10%20anch', '3'],
  ['INITIAL=a,%20d', '1345'],
  ['initials=%C3%A9', '0'],
  [`networkid=${millYard}&length=5`, '5'],
  [`networkId=${harbourHouse}&initials=d,%C3%A9&lengths=6&op=Or`, '01'],
  ['unheardOf=1&initial=', '01345'],
])('of all that there are, %s lists %s', async (query, ids) => {
  expect(idsIn(await ask(`GET /?limit=9&${query}`))).toBe(ids)
})

test('a list counts, carries only the fields asked for, and takes its query from a body too', async () => {
  expect((await ask('GET /?limit=0')).body).toEqual({ size: 5 })
  expect((await ask('GET /cursor?limit=0')).body).toEqual({ size: 5 })
  // Whoever doesn't say how many they want gets only some.
  expect((await ask('GET /')).body).toMatchObject({ size: 5, items: { length: 2 } })
  expect((await ask('GET /?limit=1&start=1&field=name')).body).toEqual({
    items: [{ id: '1', name: 'Anchor' }],
    start: 1,
    limit: 1,
    size: 5,
  })
  expect(idsIn(await ask('POST /search', { body: { initial: ['a', 'd'], limit: 2 } }))).toBe('13')
  expect(await ask('GET /?limit=many')).toMatchObject({ status: 400, body: { code: 'BadRequest' } })
})

test('a cursor goes on behind the last item sent, also when others came or went meanwhile', async () => {
  const first = await ask('GET /cursor?limit=2&nextPage=0')
  expect(first.body).toMatchObject({ isEndOfPage: false, nextPageCursor: expect.stringMatching(/^[\w-]+$/) })
  expect(idsIn(first)).toBe('01')
  const { nextPageCursor: cursor } = first.body as { nextPageCursor: string }

  await ask('DELETE /0', { as: maya })
  const last = await ask(`GET /cursor?limit=3&cursor=${cursor}`)
  expect(idsIn(last)).toBe('345')
  expect(last.body).toMatchObject({ isEndOfPage: true })
  expect(last.body).not.toHaveProperty('nextPageCursor')
})

test('records are added, changed and removed by those who may', async () => {
  const added = await ask('POST /', { as: maya, body: { name: 'New', networkId: harbourHouse } })
  expect(added).toMatchObject({ status: 200, body: { name: 'New', networkId: '' } })
  expect(await ask('PATCH /1', { as: maya, body: { name: 'Hook', id: '7' } })).toMatchObject({
    body: { id: '1', name: 'Hook', networkId: harbourHouse },
  })
  expect(await ask('DELETE /1', { as: maya })).toEqual({ status: 204, body: '' })
  expect(await ask('GET /1')).toMatchObject({ status: 404, body: { code: 'NotFound', message: expect.any(String) } })

  for (const route of ['POST /', 'PUT /3', 'PATCH /3', 'DELETE /3']) {
    expect(await ask(route, { body: { name: 'Mine' } })).toMatchObject({ status: 403, body: { code: 'Forbidden' } })
  }
  expect((await ask('GET /3')).body).toMatchObject({ name: 'anchor 10' })
  expect((await ask('GET /2')).status).toBe(404)
  expect((await ask('GET /2', { as: maya })).status).toBe(200)
})

test('a path chooses by its parameters, and fixed paths go first', async () => {
  const place = `/places/${millYard}/groups`
  expect(idsIn(await ask(`GET ${place}?limit=9`))).toBe('345')
  expect((await ask(`GET ${place}/1`)).status).toBe(404)
  expect(await ask(`POST ${place}`, { as: maya, body: {} })).toMatchObject({ body: { networkId: millYard } })
  expect((await ask('GET /me')).body).toBe('Jonas')
  expect(await ask('POST /nothing')).toEqual({ status: 204, body: '' })
})

test.each([
  [['#'], 'libraries.library.a.rwd', true],
  [['networks.a.#'], 'networks.a.#', true],
  [['networks.a.#'], 'networks.b.#', false],
  [['networks.a.#'], 'networks.a', false],
  [['libraries.library.a.rw'], 'libraries.library.a.r', true],
  [['libraries.library.*.rw'], 'libraries.library.a.rwd', false],
  [['libraries.library.a.rw'], 'libraries.library.b.r', false],
  [[], 'libraries.library.b.r', false],
])('rights %j cover %s: %s', (rights, needed, isCovered) => {
  expect(hasRight({ ...jonas, rights }, needed)).toBe(isCovered)
})
