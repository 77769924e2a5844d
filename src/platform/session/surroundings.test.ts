import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { __env } from '~/platform/environment'
import { getDestination } from '~/platform/router/page-address'
import { registerRoutes } from '~/platform/router/router'
import { consoleHelper } from './console-helper'

beforeAll(() => registerRoutes([{ name: 'ext', url: '/ext/{name}?id', component: () => Promise.reject() }]))
afterEach(() => window.history.replaceState(null, '', '/console/'))

test.each([
  ['/app/player/12', 'devices'],
  ['APP/Network', 'devices'],
  ['app/application', 'channels'],
  ['app/system/x', 'configuration'],
  ['/app/other', 'dashboard'],
  ['users/token/index/', 'users'],
  ['https://pellandry.example/app/player', undefined],
  ['orvanti-desktop-agent://app/player', undefined],
  ['', undefined],
])('the older address "%s" belongs to %s', (address, extension) => {
  expect(consoleHelper.resolveExtensionFromRedirectUrl(address)).toBe(extension)
})

test.each([
  ['ext({name: "rooms", id: 7})', '#!/ext/rooms?id=7'],
  ['ext({name: ‘rooms’})', null],
  ['nowhere({id: 7})', null],
])('the stored link %s leads to %s', (text, address) => {
  expect(consoleHelper.getHrefFromSrefString(text)).toBe(address)
})

test.each([
  ['', false],
  ['?embed=True', true],
  ['?embed', true],
  ['?embed=no', false],
  ['#!/information/x?EMBED=true', true],
])('the client leaves out its frame at "%s": %s', (address, isEmbedded) => {
  window.history.replaceState(null, '', `/console/${address}`)
  expect(consoleHelper.isInIframe()).toBe(isEmbedded)
})

test.each([
  ['#!/information/BuiltInIntegrationLoggedOut?isBuiltInIntegration=True', true],
  ['#!/download/1?isCrossLaunch=TRUE', true],
  ['?isCrossLaunch=true#!/error/404', true],
  ['#!/guests/reservations', true],
  ['#!/error/404', false],
  ['#!/browse?isCrossLaunch=true', false],
])('"%s" opens without a login: %s', (address, isOpen) => {
  window.history.replaceState(null, '', `/console/${address}`)
  expect(consoleHelper.isUnauthenticatedAccessEnabled()).toBe(isOpen)
  sessionStorage.setItem('loginDetails', btoa('{"session_token":"a"}'))
  expect(consoleHelper.isUnauthenticatedAccessEnabled()).toBe(address.includes('guests'))
})

test('what needs a newer server waits until the server has said how old it is', () => {
  delete __env.platformVersion
  expect(consoleHelper.isFeedFollowingSupported()).toBe(false)
  __env.platformVersion = '8.1.0-ac.57'
  expect([consoleHelper.isFeedFollowingSupported(), consoleHelper.isQuickPostAvailable()]).toEqual([false, true])
  __env.platformVersion = '8.1.0'
  expect(consoleHelper.isFeedFollowingSupported()).toBe(true)
})

test('only a development build hands its login to a developer’s own machine', () => {
  vi.useFakeTimers()
  sessionStorage.setItem('loginDetails', btoa('{"session_coretoken":"a&b"}'))
  vi.stubEnv('DEV', false)
  consoleHelper.switchToDev()
  expect(getDestination()).toBeUndefined()
  vi.unstubAllEnvs()
  consoleHelper.switchToDev()
  expect(getDestination()).toBe('http://localhost:8010/console/index.html?coretoken=a%26b')
  vi.useRealTimers()
})
