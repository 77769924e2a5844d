import { fireEvent, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { appLink, appLinkCategory } from '~instance/app-links/app-link'
import { contentFeedConfiguration } from '~instance/feeds/content-feed-configuration'
import { post } from '~instance/posts/post'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { registerScreens } from '~/parts/screens/load-screen'
import { AppLinksEnums } from '~/platform/enums/app-links-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { registerRoutes } from '~/platform/router/router'
import { sessionService } from '~/platform/session/session-service'
import { drawWidget } from '~/testing/home-widget'
import { startInstance } from '~/testing/instance'
import { jonas, locations, ownAccount } from '~/testing/people'
import AppLinksWidget from './app-links-widget'
import AudioDigestWidget from './audio-digest-widget'
import ShortcutsWidget from './shortcuts-widget'
import WebFrameWidget from './web-frame-widget'
import WelcomeWidget from './welcome-widget'

const everyDay = appLinkCategory({ name: 'Every day' })
const money = appLinkCategory({ name: 'Money and time' })
const promotedTo = [AppLinksEnums.PromotionType.HomeWidget]
const appLinks = [
  appLink({ name: 'Lunch menu', categoryId: everyDay.id, promotedTo }),
  appLink({ name: 'Payslips', categoryId: money.id, promotedTo }),
  appLink({ name: 'Time off', categoryId: money.id, promotedTo }),
  appLink({ name: 'Report a fault', promotedTo }),
]
const narrator = { [PlatformEnums.Features.AiEmployeeAppNarrator.name]: true }

let instance: Awaited<ReturnType<typeof startInstance>>
const opened: string[] = []

beforeEach(async () => {
  instance = await startInstance({
    accounts: [{ ...ownAccount, features: narrator }],
    appLinks,
    appLinkCategories: [everyDay, money],
    locations,
    posts: [post({ title: 'The kiln is warm' })],
    as: jonas,
  })
  contentFeedConfiguration(instance.data).mobileLinkPolicy = 'SystemBrowser'
  await sessionService.refreshUserSession()
  await featureService.refreshFeatures()
  await userPreferenceHelper.refreshPreferences()
  opened.length = 0
  vi.spyOn(window, 'open').mockImplementation((url) => (opened.push(String(url)), null))
})
afterEach(() => vi.restoreAllMocks())

test.each([
  ['{SALUTATION} and mind the {cat}, {FirstName} {lastname}', 'Good evening and mind the {cat}, Jonas Lindqvist'],
  [undefined, 'Good evening, Jonas'],
])('the greeting %j says %j', (message, greeting) => {
  vi.spyOn(Date.prototype, 'getHours').mockReturnValue(21)
  expect(drawWidget(WelcomeWidget, 'Welcome', { message }).told).toEqual(['loaded'])
  expect(screen.getByRole('heading').textContent).toBe(greeting)
})

test('shortcuts lead where they may, and without any the widget goes', async () => {
  registerRoutes([
    { name: 'browse', url: '/browse', component: async () => ({ default: () => null }) },
    { name: 'browse.events', url: '/events', component: async () => ({ default: () => null }) },
  ])
  const shortcuts = [
    { title: 'Events', link: '/console/#!/browse/events' },
    { title: 'No such page', link: '/console/#!/browse/visitors' },
    { title: 'Menu', link: 'canteen.example/today' },
    { title: 'House team', link: 'mailto:house@pellandry.example' },
    { title: 'Trap', link: 'javascript://%0aalert(1)' },
  ]
  expect(drawWidget(ShortcutsWidget, 'Shortcuts', { shortcuts }).told).toEqual(['loaded'])
  expect(screen.getAllByRole('link').map((link) => link.getAttribute('href'))).toEqual([
    '/console/#!/browse/events',
    'https://canteen.example/today',
    'mailto:house@pellandry.example',
  ])
  expect(drawWidget(ShortcutsWidget, 'Shortcuts', { shortcuts: [] }).told).toEqual(['loaded', 'hidden'])
})

test('on the phone the organisation’s policy about links goes before the widget’s own', async () => {
  const open = vi.spyOn(mobileAppHelper, 'openInAppBrowser')
  vi.spyOn(mobileAppHelper, 'isApp').mockReturnValue(true)
  const shortcuts = [{ title: 'Menu', link: 'https://canteen.example' }]
  drawWidget(ShortcutsWidget, 'Shortcuts', { shortcuts, externalLinkTarget: 'InAppBrowser' })
  await waitFor(() => {
    fireEvent.click(screen.getByRole('link'))
    expect(open).toHaveBeenLastCalledWith('https://canteen.example', '_system')
  })
})

const getFrame = () => screen.getByTitle<HTMLIFrameElement>('Its name')

async function say(data: object, origin: string, source: Window | null = getFrame().contentWindow) {
  opened.length = 0
  window.dispatchEvent(new MessageEvent('message', { data, origin, source }))
  await new Promise((resolve) => setTimeout(resolve))
  return opened
}

test('a page in the frame may open links with the person’s details, as long as it is the page that was chosen', async () => {
  drawWidget(WebFrameWidget, 'WebFrame', { dataType: 'Url', url: 'ferry.example/today' })
  expect(getFrame().src).toBe('https://ferry.example/today')

  const origin = 'https://ferry.example'
  const ask = (url: string) => ({ type: 'navigate', url })
  const wanted = ask('https://ferry.example/seat?for={user.name}&at={User.HomeLocation.Name}&as={user.rank}')
  expect(await say(wanted, origin)).toEqual([
    'https://ferry.example/seat?for=Jonas%20Lindqvist&at=Harbour%20House&as=user.rank-not%20found',
  ])
  expect(await say(wanted, 'https://evil.example')).toEqual([])
  expect(await say(wanted, origin, window)).toEqual([])
  expect(await say({ ...wanted, type: 'resize' }, origin)).toEqual([])
  expect(await say(ask('javascript:alert(1)'), origin)).toEqual([])
  expect(await say(ask('msteams://l/chat'), origin)).toEqual([])
})

test('what the organisation has written itself runs without our origin', async () => {
  drawWidget(WebFrameWidget, 'WebFrame', { dataType: 'Html', html: '<script>parent.document.cookie</script>' })
  expect(getFrame().srcdoc).toContain('<script>parent.document.cookie</script>')
  expect(getFrame().getAttribute('sandbox')).toMatch(/^(?!.*same-origin).*allow-scripts/)
  // Any page that takes its place could say this.
  expect(await say({ type: 'navigate', url: 'https://tides.example' }, 'null')).toEqual([])
})

test.each([
  ['on the organisation’s own server', { dataType: 'Url', url: `${window.location.origin}/tides` }, 'null'],
  ['of a site that the frame has moved to', { dataType: 'Url', url: 'ferry.example' }, 'https://tickets.example'],
  ['of a site without “https:”', { dataType: 'Url', url: '//ferry.example' }, 'https://tickets.example'],
] as const)('a page %s leads to other pages of the app, and learns nothing', async (_, data, origin) => {
  drawWidget(WebFrameWidget, 'WebFrame', data)
  expect(await say({ type: 'navigate', url: 'https://tides.example?for={user.email}' }, origin)).toEqual([])
  await say({ type: 'navigate', url: '/console/#!/browse/events?search={user.email}' }, origin)
  expect(window.location.hash).toBe('#!/browse/events?search={user.email}')
})

test.each([{ dataType: 'Url', url: 'data:text/html,Boo' }, { dataType: 'Url' }, {}] as const)(
  'a web frame with %j goes',
  (data) => expect(drawWidget(WebFrameWidget, 'WebFrame', data).told).toEqual(['loaded', 'hidden']),
)

test('apps show as many as the widget may, and none when they can’t be read', async () => {
  const { told } = drawWidget(AppLinksWidget, 'AppLinks', { maxResults: 3 })
  expect((await screen.findAllByRole('button')).map(({ textContent }) => textContent)).toEqual([
    'Lunch menuEvery day',
    'PayslipsMoney and time',
    'Time offMoney and time',
  ])
  expect(told).toEqual(['loaded'])

  instance.network.troubles.push({ request: '/apps/me', effect: 'fails' })
  const { told: toldLater } = drawWidget(AppLinksWidget, 'AppLinks', {})
  await waitFor(() => expect(toldLater).toEqual(['loaded', 'hidden']))
})

test('the digest is there, unless the organisation has no narrator', async () => {
  registerScreens({ digestWidget: async () => ({ default: ({ digest }) => <p>{digest.length} posts to hear</p> }) })
  drawWidget(AudioDigestWidget, 'AudioDigest', {})
  expect(await screen.findByText(/^\d+ posts to hear$/)).toBeDefined()

  contentFeedConfiguration(instance.data).narration = undefined
  const { told: muted } = drawWidget(AudioDigestWidget, 'AudioDigest', {})
  await waitFor(() => expect(muted).toEqual(['loaded', 'hidden']))
})
