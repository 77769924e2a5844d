import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { setGlobalConfigData } from '~/platform/environment'
import { address, type BaseAddress } from './address'
import { configurationService } from './configuration-service'
import {
  askAhead,
  forgetEarlyAnswers,
  connectRequests,
  type HttpRequest,
  isRefusal,
  RequestFailure,
  sendForResult,
  sendHttpRequest,
} from './request-service'
import { latest } from './task'

const base = `${window.location.origin}/api/v3` as BaseAddress
const outside = 'https://elsewhere.example' as BaseAddress
const list = address`${base}/devices?limit=10`

/** Everything that reached the server, with the answers still to be given. */
let calls: { headers: unknown; answer(body: BodyInit, init?: ResponseInit): void }[]
let loggedOut: number
let isStaying = false
let validated: string[]

const realFetch = globalThis.fetch
beforeEach(() => {
  calls = []
  loggedOut = 0
  isStaying = false
  validated = []
  globalThis.fetch = (_url, init) =>
    new Promise((resolve, reject) => {
      init?.signal?.addEventListener('abort', () => reject(init.signal?.reason))
      const answer = (body: BodyInit, response?: ResponseInit) =>
        resolve(new Response(response?.status === 204 ? null : body, response))
      calls.push({ headers: init?.headers, answer })
    })
  connectRequests({
    credentials: async () => ({ token: 'secret' }),
    validateToken: async (stamp) => void validated.push(stamp),
    leaveRefusedLogin: async () => {
      loggedOut++
      return isStaying
    },
  })
})
afterEach(() => {
  globalThis.fetch = realFetch
})

const settled = () => new Promise((resolve) => setTimeout(resolve))

const save: HttpRequest = { url: list, method: 'POST', data: {} }
const file = (content: string): HttpRequest => ({ ...save, data: new Blob([content]) })

test.each<[string, HttpRequest, HttpRequest, number]>([
  ['the same list', { url: list }, { url: list }, 1],
  ['another search', { url: address`${base}/users?keyword=Aa` }, { url: address`${base}/users?keyword=BB` }, 2],
  ['two saves', save, save, 2],
  ['a save sent twice', { ...save, multiplex: true }, { ...save, multiplex: true }, 1],
  ['two files', { ...file('a'), multiplex: true }, { ...file('b'), multiplex: true }, 2],
])('%s at the same time', async (_name, first, second, expected) => {
  const answers = [sendHttpRequest(first), sendHttpRequest(second)]
  await settled()
  expect(calls).toHaveLength(expected)
  calls.forEach((call) => call.answer('{"items":[]}'))
  const [one, other] = await Promise.all(answers)
  expect(one).toEqual(other)
  expect(one).not.toBe(other)
})

test('who gave up hears nothing, and the others are served', async () => {
  const heard = vi.fn()
  const givenUp = sendHttpRequest({ url: list })
  givenUp.then(heard, heard)
  const kept = sendHttpRequest<{ size: number }>({ url: list }).map(({ size }) => size)
  await settled()
  givenUp.cancel()
  calls[0]?.answer('{"size":3}')
  expect(await kept).toBe(3)
  expect(heard).not.toHaveBeenCalled()
})

test('a list that everybody gave up is asked for again', async () => {
  const givenUp = sendHttpRequest({ url: list })
  await settled()
  givenUp.cancel()
  const fresh = sendHttpRequest({ url: list })
  await settled()
  calls[0]?.answer('"old"')
  calls[1]?.answer('"new"')
  expect(await fresh).toBe('new')
})

test('whoever asks after a change gets no answer from before it', async () => {
  const before = sendHttpRequest({ url: list })
  const saved = sendHttpRequest(save)
  await settled()
  calls[1]?.answer('"saved"')
  await saved
  const after = sendHttpRequest({ url: list })
  await settled()
  calls[0]?.answer('"old"')
  calls[2]?.answer('"new"')
  expect(await Promise.all([before, after])).toEqual(['old', 'new'])
})

test('what somebody saves again after giving it up is saved once', async () => {
  const request = { ...save, multiplex: true }
  sendHttpRequest(request).cancel()
  const again = sendHttpRequest(request)
  await settled()
  expect(calls).toHaveLength(1)
  calls[0]?.answer('"saved"')
  expect(await again).toBe('saved')
})

test('what was asked for ahead is there for those who need it soon, unless it failed or something was saved', async () => {
  const read = async (answer?: string) => {
    const reading = sendHttpRequest({ url: list })
    await settled()
    if (answer) calls.at(-1)?.answer(answer)
    return reading
  }
  void askAhead(list)
  await settled()
  calls[0]?.answer('{"size":1}')
  expect([await read(), await read()]).toEqual([{ size: 1 }, { size: 1 }])
  void askAhead(list)
  await settled()
  calls[1]?.answer('{"size":1}')
  await settled()
  forgetEarlyAnswers()
  expect(await read('{"size":2}')).toEqual({ size: 2 })
  void askAhead(list)
  await settled()
  calls[3]?.answer('{"size":2}')
  const saving = sendHttpRequest(save)
  await settled()
  calls[4]?.answer('{}')
  await saving
  expect(await read('{"size":2}')).toEqual({ size: 2 })

  void askAhead(list)
  await settled()
  calls[6]?.answer('', { status: 503 })
  await settled()
  expect(await read('{"size":3}')).toEqual({ size: 3 })
})

test('a refused login signs out once and settles nobody, unless people stay', async () => {
  const heard = vi.fn()
  for (const task of [sendHttpRequest({ url: list }), sendHttpRequest({ url: list })]) task.then(heard, heard)
  await settled()
  calls[0]?.answer('', { status: 401 })
  await settled()
  expect(loggedOut).toBe(1)
  expect(heard).not.toHaveBeenCalled()

  isStaying = true
  const saving = sendHttpRequest(save)
  await settled()
  calls[1]?.answer('', { status: 401 })
  await expect(saving).rejects.toBeInstanceOf(RequestFailure)
})

test.each<[string, HttpRequest]>([
  ['an address outside the instance', { url: address`${outside}/manifest.json` }],
  ['a guest’s request', { url: list, excludeToken: true }],
])('%s goes without credentials, and its refusal signs nobody out', async (_name, request) => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const refused = sendHttpRequest(request).catch((error: unknown) => error)
  await settled()
  expect(calls[0]?.headers).not.toHaveProperty('token')
  calls[0]?.answer('', { status: 401 })
  expect(await refused).toBeInstanceOf(RequestFailure)
  log.mockRestore()
  expect(loggedOut).toBe(0)
})

test('the service through which providers add people knows the login, also on another host', async () => {
  setGlobalConfigData({ scimUrl: `${outside}/scim` })
  configurationService.refreshUrls()
  void sendHttpRequest({ url: address`${outside}/scim/admin/configuration` })
  void sendHttpRequest({ url: address`${outside}/scimitars` })
  await settled()
  expect(calls.map(({ headers }) => headers)).toEqual([{ token: 'secret' }, {}])
  setGlobalConfigData({ scimUrl: '' })
  configurationService.refreshUrls()
})

test.each([
  ['a refusal', '{"message":"Taken","code":"409"}', { status: 409 }],
  ['an answer of nothing', 'null', { status: 200 }],
])('%s is a failure that says why, and logs no secret', async (_name, body, init) => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const outcome = sendHttpRequest({ url: list }).catch((error: unknown) => error)
  await settled()
  calls[0]?.answer(body, init)
  expect(await outcome).toMatchObject({
    status: 'Response status not 200',
    error: { status: init.status, data: JSON.parse(body) },
  })
  expect(log.mock.calls).toEqual([['http error', 'GET', '/api/v3/devices', init.status]])
  log.mockRestore()
})

test('a change that the server answers with “false” is refused, and a question may have that answer', async () => {
  const change = sendForResult(save).catch((failure: unknown) => failure)
  const question = sendForResult({ url: list })
  await settled()
  calls.forEach((call) => call.answer('{"result":false}'))
  expect(isRefusal(await change)).toBe(true)
  expect(await question).toBe(false)
})

test('a web page in place of data is a failure, and a plain text isn’t', async () => {
  const save = () => sendHttpRequest({ url: list, method: 'POST', data: {} })
  const answers = [save(), save(), save()]
  await settled()
  calls[0]?.answer('\n<!DOCTYPE html><title>Welcome to Hotel Seeblick</title>')
  calls[1]?.answer('saved')
  const headers = { 'Content-Type': 'text/html; charset=utf-8' }
  calls[2]?.answer('<script>location = "https://wifi.example"</script>', { headers })
  await expect(answers[0]).rejects.toMatchObject({ status: 'HTTP request failed' })
  expect(await answers[1]).toBe('saved')
  await expect(answers[2]).rejects.toMatchObject({ status: 'HTTP request failed' })
})

test('a request is given up after half a minute of silence, and the next one asks anew', async () => {
  vi.useFakeTimers()
  const outcomes: Record<string, unknown> = {}
  const send = (name: string, request: HttpRequest) =>
    sendHttpRequest(request).then(
      (answer) => (outcomes[name] = answer),
      (failure: RequestFailure) => (outcomes[name] = failure.status),
    )
  void send('silent', { url: list })
  void send('film', file('an hour of it'))
  void send('slow', { url: address`${base}/users` })
  await vi.advanceTimersByTimeAsync(0)
  const { readable, writable } = new TransformStream()
  const slowAnswer = writable.getWriter()
  calls[2]?.answer(readable)
  for (const piece of ['[1,', '2]']) {
    await vi.advanceTimersByTimeAsync(20_000)
    void slowAnswer.write(new TextEncoder().encode(piece))
  }
  void slowAnswer.close()
  await vi.advanceTimersByTimeAsync(0)
  expect(outcomes).toEqual({ silent: 'HTTP request failed', slow: [1, 2] })

  void send('silent', { url: list })
  await vi.advanceTimersByTimeAsync(0)
  calls[3]?.answer('"here"')
  calls[1]?.answer('"stored"')
  await vi.advanceTimersByTimeAsync(0)
  expect(outcomes).toMatchObject({ silent: 'here', film: 'stored' })
  vi.useRealTimers()
})

test('what may not arrive late isn’t sent either once its login has taken too long', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  connectRequests({
    async credentials() {
      vi.advanceTimersByTime(12_000)
      return {}
    },
    validateToken: async () => {},
    leaveRefusedLogin: async () => false,
  })
  await expect(sendHttpRequest({ ...save, takeBackAfter: 10_000 })).rejects.toThrow('too late')
  expect(calls).toHaveLength(0)
  vi.useRealTimers()
})

test('a field that is null counts as missing, and an empty cell keeps its place', async () => {
  const answer = sendHttpRequest({ url: list })
  await settled()
  calls[0]?.answer(
    '{"items":[{"name":"Quay","tags":null,"at":{"x":0,"y":null}},null],"row":["a",null,"b"],"next":null}',
  )
  expect(await answer).toStrictEqual({ items: [{ name: 'Quay', at: { x: 0 } }, null], row: ['a', null, 'b'] })
})

test('an answer without content is a success', async () => {
  const answer = sendHttpRequest({ url: list, method: 'DELETE' })
  await settled()
  calls[0]?.answer('', { status: 204 })
  expect(await answer).toBe('')
})

test('a changed token is fetched before the answer is handed over', async () => {
  const answer = sendHttpRequest({ url: list })
  await settled()
  calls[0]?.answer('{}', { headers: { 'x-orvanti-jwt-updateddate': 'today' } })
  await answer
  expect(validated).toEqual(['today'])
})

test('of answers that overtake each other only the newest counts', async () => {
  const heard: unknown[] = []
  const search = latest((text: string) => sendHttpRequest({ url: address`${base}/users?keyword=${text}` }))
  void search('a').then((hits) => heard.push(hits))
  await settled()
  void search('ab').then((hits) => heard.push(hits))
  await settled()
  calls[1]?.answer('"ab"')
  await settled()
  calls[0]?.answer('"a"')
  await settled()
  expect(heard).toEqual(['ab'])
})
