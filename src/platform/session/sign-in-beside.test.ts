import { expect, test } from 'vitest'
import { signSessionToken } from '~instance/core/tokens'
import { startInstance } from '~/testing/instance'
import { jonas, locations, maya, millYard } from '~/testing/people'
import { authenticationService } from './authentication-service'
import { authorizationService } from './authorization-service'
import { getLoginDetails } from './login-details'
import { sessionService } from './session-service'
import { continueWith, handLoginOver, receiveLogin } from './sign-in-beside'

async function loginOf({ id }: { id: string }) {
  const token = signSessionToken(id)
  return { session_token: token, session_coretoken: token }
}

test('a new login goes on where the old one was, and somebody else’s is left alone', async () => {
  const { data } = await startInstance({ locations, people: [jonas], as: maya })
  await sessionService.updateUserSession({ currentNetworkId: millYard.id })
  await authenticationService.createCoreJWT()
  data.logins.all().forEach(({ id }) => data.logins.change(id, { hasEnded: true }))

  const before = getLoginDetails()
  expect(await continueWith(await loginOf(jonas))).toBe(false)
  expect(getLoginDetails()).toEqual(before)

  expect(await continueWith(await loginOf(maya))).toBe(true)
  expect(authorizationService.getCurrentUser()).toMatchObject({ id: maya.id, networkId: millYard.id })
})

test('the window hands its login to the page that opened it, and to no other', async () => {
  const heard: string[] = []
  const stops = ['ours', 'another'].map((page) =>
    receiveLogin(page, ({ session_token }) => heard.push(`${page}: ${session_token}`)),
  )
  window.history.replaceState(null, '', '/console/')
  expect(handLoginOver({ session_token: 'A' })).toBe(false)
  window.history.replaceState(null, '', '/console/?signinfor=ours')
  expect(handLoginOver({ session_token: 'B' })).toBe(true)
  await expect.poll(() => heard).toEqual(['ours: B'])
  stops.forEach((stop) => stop())
})
