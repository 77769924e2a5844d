import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { getDestination } from '~/platform/router/page-address'
import { authorizationService } from '~/platform/session/authorization-service'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { consoleMessageApiService } from './console-message-api-service'

const here = window.location.origin
let answers: [answer: unknown, origin: unknown][]

beforeAll(() => {
  consoleMessageApiService.initEventListener()
  consoleMessageApiService.initEventListener()
})
beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  answers = []
  await startInstance({ as: maya })
})
afterEach(() => {
  vi.runOnlyPendingTimers()
  vi.useRealTimers()
  document.body.replaceChildren()
})

function framedPage(): Window {
  const page = document.body.appendChild(document.createElement('iframe')).contentWindow ?? window
  page.postMessage = (answer: unknown, origin: unknown) => void answers.push([answer, origin])
  return page
}

const say = (data: object, { source = framedPage(), origin = here } = {}) =>
  window.dispatchEvent(new MessageEvent('message', { data, source, origin }))

const settled = () => new Promise((resolve) => setImmediate(() => setImmediate(resolve)))
const nameOnServer = async () => {
  await authorizationService.refreshJWT()
  return authorizationService.getCurrentUser()?.name
}

test('a page of ours changes the person’s name, and the client begins anew', async () => {
  say({ message: 'CONSOLE.EVENT', event: 'User.Profile.Refreshed', data: { displayName: 'Maya O.' } })
  await vi.waitUntil(getDestination)
  expect(getDestination()).toBe(window.location.href)
  expect(authorizationService.getCurrentUser()?.name).toBe('Maya O.')
})

const askForToken = { message: 'console.command', command: 'createToken' }
const subject = { subjectId: 'card-1', subjectType: 'Card' }

test('a page of ours gets a token, with the record that it asked with', async () => {
  say({ ...askForToken, data: { ...subject, callback: { id: 7 } } })
  await vi.waitFor(() => expect(answers).toHaveLength(1))
  expect(answers).toEqual([[{ id: 7, result: expect.objectContaining({ accessToken: expect.any(String) }) }, here]])
})

test('a page that leaves out the record for its answer gets none', async () => {
  say({ ...askForToken, data: subject })
  await settled()
  expect(answers).toEqual([])
})

test.each<[string, from: () => Parameters<typeof say>[1]]>([
  ['a page of another origin', () => ({ origin: 'https://elsewhere.example' })],
  ['a page without an origin', () => ({ origin: 'null' })],
  ['the window around the client', () => ({ source: window })],
])('no token and no new name for %s', async (_, from) => {
  say({ ...askForToken, data: { ...subject, callback: {} } }, from())
  say({ message: 'console.event', event: 'user.profile.refreshed', data: { displayName: 'Mallory' } }, from())
  await settled()
  expect(answers).toEqual([])
  expect(await nameOnServer()).toBe(maya.displayName)
})
