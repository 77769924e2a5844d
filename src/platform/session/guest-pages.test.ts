import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { setGlobalConfigData } from '~/platform/environment'
import { configurationService } from '~/platform/requests/configuration-service'
import { getDestination } from '~/platform/router/page-address'
import { toasts } from '~/platform/toasts'
import { guestAccessHelper } from './guest-access'
import { loginToGuestPage, redirectToGuestPage } from './guest-pages'
import { reload } from './sign-in-address'
import { getLastLoginCookie, initializeUserCookie } from './user-cookie'

beforeEach(() => {
  vi.useFakeTimers()
  setGlobalConfigData({})
  configurationService.refreshUrls()
  guestAccessHelper.setDetails({
    originalUrlInfo: { origin: 'http://127.0.0.1', fullPath: '/console/?a=1#!/guests' },
    path: 'guests/visitors/pre-registration',
    parameters: { visitorid: 'Zoë & co' },
    settings: { embed: true },
  })
})
afterEach(() => {
  vi.runAllTimers()
  vi.useRealTimers()
})

test('guests come to the page of their link, and are told there what went wrong', () => {
  expect(redirectToGuestPage('Unauthorized')).toBe(true)
  expect(getDestination()).toBe(
    'http://127.0.0.1/console/#!/guests/visitors/pre-registration?visitorid=Zo%C3%AB%20%26%20co&embed=true&error=Unauthorized',
  )
  guestAccessHelper.showError('Unauthorized')
  expect(toasts).toMatchObject([{ type: 'error' }])

  guestAccessHelper.clearDetails()
  expect(redirectToGuestPage()).toBe(false)
})

test('a guest who signs in comes back to where their link led', () => {
  loginToGuestPage()
  expect(getDestination()).toBe(
    `http://127.0.0.1/app/logout.aspx?ReturnUrl=${encodeURIComponent('/console/?a=1#!/guests')}`,
  )
})

test.each(['none', 'an earlier one'])(
  'from a link that leaves nothing behind they come back to it, after %s',
  (link) => {
    if (link === 'none') guestAccessHelper.clearDetails()
    window.history.replaceState(null, '', '/console/#!/guests/broadcast/activation?id=7')
    loginToGuestPage()
    expect(getDestination()).toBe(
      `http://127.0.0.1/app/logout.aspx?ReturnUrl=${encodeURIComponent('/console/#!/guests/broadcast/activation?id=7')}`,
    )
  },
)

test('the client can start again on another page', () => {
  reload('/console/#!/browse')
  expect(getDestination()).toBe('http://127.0.0.1/console/#!/?ReturnUrl=%2Fconsole%2F%23!%2Fbrowse')
})

test('sign-in pages learn who was here, and how they signed in', () => {
  const id = '6f9619ff-8b86-d011-b42d-00c04fc964ff'
  const user = { id, name: '王 Zoë', email: 'zoe@pellandry.example', cloudUserId: '' }
  initializeUserCookie({ ...user, id: '00000000-0000-0000-0000-000000000000' })
  expect(document.cookie).not.toContain('User=')
  document.cookie = `LastLogin=${encodeURIComponent('{"username":"","loginMethod":"Google"}')}`
  initializeUserCookie(user)
  const cookie = document.cookie.split('; ').find((one) => one.startsWith('User='))
  expect(JSON.parse(decodeURIComponent(cookie?.slice(5) ?? ''))).toEqual({
    ...getLastLoginCookie(user),
    displayName: '王 Zoë',
  })
  expect(getLastLoginCookie(user)).toEqual({ username: 'zoe@pellandry.example', loginMethod: 'Google' })
})
