import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { newRecord } from '~instance/core/table'
import { launch } from '~instance/launches/launch'
import { consoleState } from '~/platform/console-state'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { integrationDetails } from '~/platform/hosts/integration-details'
import { getDestination, readQuery } from '~/platform/router/page-address'
import { registerRoutes, router } from '~/platform/router/router'
import { guestAccessHelper } from '~/platform/session/guest-access'
import { toasts } from '~/platform/toasts'
import { tokenExchange } from '~/platform/session/token-exchange'
import { startInstance } from '~/testing/instance'
import { jonas, maya, ownAccount } from '~/testing/people'
import { builtInIntegrationService as service } from './built-in-integration-service'

const outside = {
  launches: [
    launch('book-a-room', { type: 'outlookplugin', action: 'crossLaunchPluginPlaces' }, jonas.id),
    launch('read-the-news', { type: 'microsoftteamsemployeeapp', action: 'crossLaunchEmployeeApp' }, jonas.id),
    launch('set-up-calendars', { type: 'outlookplugin', action: 'setup' }, maya.id),
    {
      ...launch('hand-over-screens', { type: 'webexcontrolhub', action: 'crossLaunchDeviceManagement' }),
      isLinking: true,
    },
    launch('come-and-visit', {
      type: 'visitormanagement',
      action: 'crossLaunchVisitorPreRegistration',
      visitorId: 'visitor-1',
      invitationEventId: 'invitation-1',
    }),
    { ...launch('not-linked', { type: 'outlookplugin' }), refusal: 'UserNotLinked' },
    { ...launch('left-the-house', { type: 'outlookplugin' }), refusal: 'UserInactive' },
  ],
}
const screen = async () => ({ default: () => null })

beforeAll(() => {
  registerRoutes([
    { name: 'channels', url: '/channels', component: screen },
    { name: 'browse', url: '/browse', component: screen },
    { name: 'plugins', url: '/plugins' },
    { name: 'plugins.calendar', url: '/calendar', component: screen },
  ])
  registerDialogs({ nwkAssignChannelModal: screen })
})

beforeEach(() => void vi.useFakeTimers({ toFake: ['setTimeout'] }))
afterEach(() => {
  vi.runOnlyPendingTimers()
  vi.useRealTimers()
})

/** The page on which a launch ends, and what it tells people. */
async function ending() {
  const address = await vi.waitUntil(getDestination)
  return { page: address.split(/#!|\?/)[1], ...readQuery(address) }
}

test('a launch signs in, keeps its session and leads to its screen', async () => {
  await startInstance({ people: [maya, jonas], as: maya, ...outside })
  expect(await service.authorize('book-a-room', 'outlookplugin')).toMatchObject({ coreToken: expect.any(String) })
  expect(service.getCurrentIntegrationInfo()).toMatchObject({ integrationName: 'Outlook Plug-in' })
  expect(await service.redirectByIntegrationDetails()).toEqual({ isRedirected: true, isLoggingOut: false })
  await vi.waitFor(() => expect(router.globals.current.name).toBe('plugins.calendar'))

  // Links of a calendar name the page that they open.
  window.history.replaceState(null, '', '#!/plugins/googlecalendar?resourceid=birch')
  expect(await service.redirectByIntegrationDetails()).toEqual({ isRedirected: false, isLoggingOut: false })

  await service.authorize('read-the-news', 'microsoftteamsemployeeapp')
  expect(await service.redirectByIntegrationDetails()).toMatchObject({ isRedirected: true })
  await vi.waitFor(() => expect(router.globals.current.name).toBe('browse'))
})

test('devices that a product hands over get one channel for all', async () => {
  const news = channel({ name: 'News' })
  const { data } = await startInstance({
    ...outside,
    channels: [news],
    integrationSessions: [{ ...newRecord(), name: 'Meeting room screens', totalDevices: 2, channelId: null }],
    as: maya,
  })
  await service.linkCurrentAccount('hand-over-screens', 'webexcontrolhub')
  await service.redirectByIntegrationDetails()
  const dialog = await vi.waitUntil(() => openDialogs[0])
  expect(router.globals.current.name).toBe('channels')
  const model = { channel: {}, options: { title: 'Select Channel for Meeting room screens', clearSelection: true } }
  expect(dialog.props.resolve).toMatchObject({ model })

  Object.assign(Reflect.get(dialog.props.resolve, 'model').channel, { id: news.id })
  dialog.props.close(undefined)
  await vi.waitFor(() => expect(toasts.at(-1)?.message).toBe('Your changes are saved.'))
  expect(data.integrationSessions.all()[0]?.channelId).toBe(news.id)

  integrationDetails.write({ sessionToken: 'forged' })
  await service.loadDevices()
  await vi.waitFor(() => expect(toasts.at(-1)?.message).toBe('Error retrieving devices.'))
})

test('visitors are let in without an account, and their page is remembered', async () => {
  await startInstance({ as: jonas, ...outside })
  const { brenvaleTokens } = await service.authorize('come-and-visit', 'visitormanagement')
  expect(brenvaleTokens).toMatchObject({ accessToken: expect.any(String), isGuest: true })
  expect(guestAccessHelper.getDetails()).toMatchObject({
    path: 'guests/visitors/pre-registration',
    parameters: { visitorid: 'visitor-1', eventId: 'invitation-1' },
    session: { currentAccountId: ownAccount.id },
  })
})

const signInLink = expect.stringMatching(/login\.aspx.+(not-linked|left-the-house).+userlinking/)
const { authorize, linkCurrentAccount, linkCurrentUser } = service

test.each<[string, launch: () => Promise<unknown>, code: string, data: unknown]>([
  ['an expired code', () => authorize('long-gone', 'outlookplugin'), 'AuthorizationFailed', 'Outlook Plug-in'],
  ['no code', () => linkCurrentUser('', 'outlookplugin'), 'AuthorizationFailed', ''],
  ['an unknown product', () => authorize('book-a-room', 'toaster'), 'AuthorizationFailed', 'External Integration'],
  ['somebody unknown there', () => authorize('not-linked', 'outlookplugin'), 'UserNotLinked', signInLink],
  ['linking as such', () => linkCurrentUser('left-the-house', 'outlookplugin'), 'UserInactive', signInLink],
  ['no right to link', () => linkCurrentAccount('set-up-calendars', 'outlookplugin'), 'NotAccountOwner', ''],
])('a launch with %s ends on its error page', async (_case, launch, code, data) => {
  await startInstance({ as: jonas, ...outside })
  await expect(launch()).rejects.toMatchObject({ code })
  expect(await ending()).toMatchObject({ page: `/error/${code}`, data, isbuiltinintegration: 'true' })
})

test('owners connect their account with a product, and read that it is done', async () => {
  await startInstance({ as: maya, ...outside })
  await linkCurrentAccount('set-up-calendars', 'outlookplugin')
  expect(consoleState.consoleLoadingMessage).toContain('This window will automatically close')
  expect(await service.redirectByIntegrationDetails()).toEqual({ isRedirected: true, isLoggingOut: true })
  expect(await ending()).toMatchObject({
    page: '/information/BuiltInIntegrationSetupSuccess',
    data: 'Outlook Plug-in',
    closewindowtimeout: '5000',
  })
})

test('whoever has signed out beside their calendar signs in there once, and is let in again', async () => {
  const { signInAs } = await startInstance({ as: jonas, ...outside })
  const { sessionToken } = await tokenExchange.requestTokenByAuthorizationCode('book-a-room')
  await tokenExchange.unlinkIntegration(sessionToken)
  const launch = () => tokenExchange.requestTokenByAuthorizationCode('book-a-room')
  await expect(launch()).rejects.toMatchObject({ error: { status: 403, data: { code: 'UserNotLinked' } } })
  await signInAs(jonas)
  await tokenExchange.linkCurrentUser('book-a-room', 'outlookplugin')
  expect(await launch()).toMatchObject({ accessToken: expect.any(String) })
})

test('people part from a product only where they were linked with it', async () => {
  await startInstance({ as: jonas, ...outside })
  await authorize('book-a-room', 'outlookplugin')
  await expect(service.unlinkCurrentUser()).rejects.toThrow('Cannot unlink current user.')
  await linkCurrentUser('book-a-room', 'outlookplugin')
  await service.unlinkCurrentUser()
  expect(integrationDetails.read()).toBeUndefined()
})
