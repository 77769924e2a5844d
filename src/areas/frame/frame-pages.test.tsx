import { act, screen } from '@testing-library/react'
import { beforeAll, expect, test } from 'vitest'
import { setGlobalConfigData } from '~/platform/environment'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { integrationDetails } from '~/platform/hosts/integration-details'
import { configurationService } from '~/platform/requests/configuration-service'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { storeLoginDetails } from '~/platform/session/login-details'
import { generateLoginUrl } from '~/platform/session/sign-in-address'
import { drawScreens } from '~/testing/screens'
import { errorMessageHelper } from './error-message-helper'
import './routes'
import { mayLeaveFor } from './ways-out'

const codes = RAZEnums.ErrorType

beforeAll(() => {
  setGlobalConfigData({ instanceUrl: 'https://pellandry.example' })
  configurationService.refreshUrls()
  registerRoutes(definedRoutes)
})

async function open(state: 'error' | 'information' | 'download', parameters: { code: string; data?: string }) {
  drawScreens()
  await act(() => routerService.navigate(state, parameters))
}

test('the error page names the thing and leads home, or to the sign-in page when a session has ended', async () => {
  await storeLoginDetails({ session_token: 'T' })
  await open('error', { code: codes.NotFound, data: 'Maps' })
  expect(screen.getByRole('heading').textContent).toBe('We can’t find “Maps”')
  expect(screen.getByRole('link', { name: 'Go to home' }).getAttribute('href')).toBe('#!/')

  await act(() => routerService.navigate('error', { code: codes.SessionExpired, data: 'Webex' }))
  expect(screen.queryByRole('link', { name: 'Go to home' })).toBeNull()

  sessionStorage.clear()
  await act(() => routerService.navigate('error', { code: codes.NotFound }))
  const link = screen.getByRole('link', { name: 'Sign in' })
  expect([link.getAttribute('href'), link.getAttribute('target')]).toEqual([
    expect.stringMatching(/^https:\/\/pellandry\.example\/app\/login\.aspx.*ReturnUrl=%2Fconsole%2F%23!%2F$/),
    '_self',
  ])
})

test('an address with a code that nobody knows says something, and offers a way on', async () => {
  await open('error', { code: 'Whatever' })
  screen.getByRole('heading', { name: 'Something went wrong' })
  screen.getByRole('link', { name: 'GO TO HOME' })
  await act(() => routerService.navigate('information', { code: 'Whatever' }))
  screen.getByRole('heading', { name: 'We can’t find this page' })
  screen.getByRole('link', { name: 'Sign in' })
})

test('a heading takes the place of the title, and only our sign-in page becomes a link', () => {
  expect(errorMessageHelper.getErrorMessage(codes.Unauthorized, 'Not your devices')?.title).toBe('Not your devices')

  const signInPage = generateLoginUrl('/authorization?authorizationCode=7')
  const wayOnWith = (data: string) => errorMessageHelper.getErrorMessage(codes.UserNotLinked, null, data)
  expect(wayOnWith(signInPage)).toMatchObject({ buttonText: 'Sign in', buttonHref: signInPage })
  expect(wayOnWith('https://trap.example/app/login.aspx')?.buttonHref).toMatch(/^https:\/\/pellandry\.example/)
})

test('the download page hands out a calendar file, and nothing else that somebody put in its address', async () => {
  await open('download', { code: '7', data: btoa('BEGIN:VCALENDAR\r\nEND:VCALENDAR') })
  expect(screen.getByRole('button', { name: 'Add to calendar' })).toBeTruthy()
  await act(() => routerService.navigate('download', { code: '7', data: btoa('<script>alert(1)</script>') }))
  expect(screen.queryByRole('button')).toBeNull()
})

test('the information page names the outside program', async () => {
  await open('information', { code: RAZEnums.InfoType.BuiltInIntegrationLoggedOut })
  expect(screen.getByText(/launch Orvanti again from your External Integration account\.$/)).toBeTruthy()
})

test.each([
  ['/console/#!/', true],
  ['https://pellandry.example/anything', true],
  ['https://webex.example/done?id=1', true],
  ['https://webex.example/other', false],
  ['//trap.example', false],
  ['https://pellandry.example.trap.example', false],
  ['javascript:alert(1)', false],
  ['intent://scan', false],
  ['https://', false],
  [null, false],
])('the information page leads on to %s: %s', (address, isAllowed) => {
  integrationDetails.write({ sessionData: { success_redirect_url: 'https://webex.example/done?id=1' } })
  expect(mayLeaveFor(address)).toBe(isAllowed)
})
