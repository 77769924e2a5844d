/*
 * Drives the phone modules mostly through mobileAppHelper, against a simulated phone that
 * startPhone() sets up anew for each test. The test then acts as the outside world through `phone`
 * (connection, messages, links, back button) and reads the effect from `phone.state` or from what
 * the helper answers. Calling startPhone() again inside a test plays a restart of the app, so what
 * was stored before has to be found again.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { onComingBack } from '~/platform/browser/coming-back'
import { getDestination } from '~/platform/router/page-address'
import type { CurrentUser } from '~/platform/session/authorization-service'
import { storeLoginDetails } from '~/platform/session/login-details'
import { pushNotificationService } from '~/platform/streams/push-notification-service'
import { startPhone } from '~/testing/phone'
import { aesDecrypt, aesEncrypt } from './encryption'
import { mobileAppHelper } from './mobile-app-helper'

let phone: Awaited<ReturnType<typeof startPhone>>
beforeEach(async () => {
  // answerFile is defined further down, which works because this callback runs only after the
  // whole module has been evaluated.
  phone = await startPhone({ 'https://mill.example': { fetch: answerFile } })
  phone.setConnection(true)
  // Only these two are faked, so promises and the clock go on as usual, while delays pass when a
  // test advances them.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
})
afterEach(() => vi.useRealTimers())

const answerFile = ({ url }: Request) =>
  url.endsWith('menu.pdf') ? new Response('soup') : new Response('Not found', { status: 404 })

/**
 * The whole address, its scheme included, is packed as Base64 behind the app's own scheme. btoa()
 * throws on characters beyond Latin-1, so the addresses here stay plain.
 */
const linkTo = (url: string) => `orvanti://${btoa(url)}`

test('only this phone can read what the app has stored', async () => {
  await mobileAppHelper.setDetails({ loginDetails: { session_token: 'of 日本' } })
  await startPhone()
  expect(mobileAppHelper.getDetails()).toEqual({ loginDetails: { session_token: 'of 日本' } })
  // The field's name would show up in any readable JSON, so its absence tells that the details
  // aren't stored as plain text.
  expect(JSON.stringify(localStorage)).not.toContain('session_token')

  // A backup is brought back on another phone.
  localStorage.removeItem('phone key store')
  // Without its key the stored text can't be read any more. That has to count as having no
  // details, not as an error at the start.
  await startPhone()
  expect(mobileAppHelper.getDetails()).toBeUndefined()
})

test('the storage has the form of OpenSSL', () => {
  // The fixed text guards what phones have stored already. The round trip below would still pass
  // if both directions changed together.
  expect(aesDecrypt('U2FsdGVkX18nchf+r/+Rf5kFVGSFIuL+bF05UnDd3wU=', 'correct horse')).toBe('Grüße, 世界')
  expect(aesDecrypt(aesEncrypt('Grüße, 世界', 'correct horse'), 'correct horse')).toBe('Grüße, 世界')
})

test('a short loss of the connection is nobody’s concern, a longer one is', () => {
  const heard: boolean[] = []
  const callback = ({ hasConnection }: { hasConnection: boolean }) => heard.push(hasConnection)
  mobileAppHelper.subscribeToNetworkChanged(callback)
  // Subscribing the same callback twice must not make it hear things twice, and the single
  // unsubscribe further down has to be enough for both.
  mobileAppHelper.subscribeToNetworkChanged(callback)
  phone.setConnection(false)
  vi.advanceTimersByTime(1500)
  phone.setConnection(true)
  vi.advanceTimersByTime(5000)
  // The loss of 1500 ms has left no `false` behind.
  expect(heard).toEqual([true])

  phone.setConnection(false)
  vi.advanceTimersByTime(2000)
  phone.setConnection(true)
  mobileAppHelper.unsubscribeToNetworkChanged(callback)
  phone.setConnection(false)
  vi.advanceTimersByTime(2000)
  // After 2000 ms a loss is reported, so the limit lies above 1500 and at most at 2000. The last
  // loss comes after unsubscribing and adds nothing.
  expect(heard).toEqual([true, false, true])
})

test('a push message that arrives while the app is open makes its screens look for news', async () => {
  const look = vi.fn()
  const stop = onComingBack(look)
  pushNotificationService.initialize()
  // Gives work that initialize() has queued one turn before the message arrives.
  await Promise.resolve()
  phone.receiveMessage({ title: 'Leave the building', text: '', orvanti: '{}' })
  expect(look).toHaveBeenCalledOnce()
  stop()
})

test('the back button closes the app when nobody else wants it', async () => {
  let presses = 0
  const callback = () => void presses++
  mobileAppHelper.subscribeToBack(callback)
  phone.pressBack()
  expect(presses).toBe(1)
  // While somebody is subscribed, a press goes to them and the app stays open.
  expect(phone.state.isAppOpen).toBe(true)
  mobileAppHelper.unsubscribeToBack(callback)
  phone.pressBack()
  await vi.waitFor(() => expect(phone.state.isAppOpen).toBe(false))
})

test('a link that opens the app waits for the console, and opens once', async () => {
  const url = 'https://mill.example/console/#!/browse/post/12'
  // The link is there before the app starts, so no subscriber can hear of it. It has to be kept as
  // the last intent, through a second start too, until clearLastIntent() is called.
  phone.openApp(linkTo(url))
  await startPhone()
  // Signing in loads the page again.
  await startPhone()
  expect(mobileAppHelper.getLastIntent()).toEqual({ url })
  mobileAppHelper.clearLastIntent()
  await startPhone()
  expect(mobileAppHelper.getLastIntent()).toBeUndefined()

  const opened: object[] = []
  mobileAppHelper.subscribeToUrlChanged((intent) => opened.push(intent))
  for (const link of [linkTo('https://a.example'), url, linkTo(url)]) phone.openLink(link)
  // Faked timers don't run by themselves, not even those with a delay of 0. Of the three links,
  // one of them the bare address without the app's scheme, a single intent may come out.
  vi.advanceTimersByTime(0)
  expect(opened).toEqual([{ url }])
  // A link that a subscriber has received must not come back at the next start.
  await startPhone()
  expect(mobileAppHelper.getLastIntent()).toBeUndefined()
})

/**
 * The order matters: registerUserProfile() copies the server and the login out of the stored
 * details, so both have to be stored before it runs. Spreading the earlier details keeps the
 * people who signed in before.
 */
async function signInAt(server: string, id: string, session: Partial<CurrentUser> = {}) {
  await mobileAppHelper.setDetails({ ...mobileAppHelper.getDetails(), config: { serverLoginOrigin: server } })
  await storeLoginDetails({ session_token: id })
  return mobileAppHelper.registerUserProfile({ id }, session)
}

test('a link opens on the server of whoever is signed in, and otherwise says who has to sign in', async () => {
  const maya = await signInAt('https://mill.example', 'maya')
  await signInAt('https://harbour.example', 'jonas', { customDomainUrl: 'https://news.harbour.example' })
  // Taken off the object and called on its own, so the method can't depend on `this`.
  const { processIntentUrl: open } = mobileAppHelper

  // Jonas signed in last, so his server is the current one and the link opens in place: no answer,
  // but a new hash. His customDomainUrl counts as the same server.
  expect(await open('https://harbour.example/console/#!/browse/post/12?a=b')).toBeUndefined()
  expect(window.location.hash).toBe('#!/browse/post/12?a=b')
  expect(await open('https://news.harbour.example/console/#!/browse/post/13')).toBeUndefined()
  expect(window.location.hash).toBe('#!/browse/post/13')
  const returnUrl = '/console/#!/browse/post/12'
  // Maya is still on the list but isn't the current user, so the answer names her as the one to
  // sign in. For a server that nobody on the list belongs to, it gives the address instead.
  expect(await open(`https://mill.example${returnUrl}`)).toMatchObject({
    type: 'Intent',
    returnUrl,
    user: { key: maya?.key },
  })
  expect(await open(`https://elsewhere.example${returnUrl}`)).toEqual({
    type: 'AddNewUser',
    returnUrl,
    serverUrl: 'https://elsewhere.example',
  })
  expect(await open('javascript:alert(1)')).toBeUndefined()
  expect(await open('https://harbour.example/users/index')).toBeUndefined()
  // A page outside the console is reached by way of a ReturnUrl, in which /users/index becomes
  // %2Fusers%2Findex.
  expect(getDestination()).toContain('ReturnUrl=%2Fusers%2Findex')
})

test.each([
  ['<a href="https://news.example/a"><b>News</b></a>', 'https://news.example/a'],
  ['<a href="//news.example/a?b=c"><b>News</b></a>', 'https://news.example/a?b=c'],
  ['<a href="file://news.example/a"><b>News</b></a>', 'https://news.example/a'],
  ['<a href="#!/browse"><b>Home</b></a>', undefined],
  ['<a href="http://127.0.0.1/console/"><b>Home</b></a>', undefined],
  ['<a href="mailto:maya@mill.example"><b>Write</b></a>', undefined],
  ['<a href="file:///etc/hosts"><b>File</b></a>', undefined],
])('a tap inside %s opens %s over the app', async (html, address) => {
  phone.openApp()
  document.body.innerHTML = html
  // The tap lands on the <b> inside the link, so it must bubble to reach the listener on the
  // document. Without `cancelable`, defaultPrevented would stay false whatever the listener does.
  const click = new MouseEvent('click', { bubbles: true, cancelable: true })
  document.querySelector('b')?.dispatchEvent(click)
  await vi.waitFor(() => expect(phone.state.window?.url).toBe(address))
  // An undefined address means that the app leaves the click alone, so the default action must
  // still be allowed.
  expect(click.defaultPrevented).toBe(Boolean(address))
})

test('a file is saved and shown; one that isn’t there is a failure', async () => {
  vi.useRealTimers()
  // The slash would make a folder of "Menu 3", so "Menu 3/4.pdf" is saved as "Menu 3-4.pdf".
  const path = await mobileAppHelper.downloadFile('https://mill.example/menu.pdf', 'Menu 3/4.pdf')
  expect(phone.state.files).toEqual({ [path]: btoa('soup') })
  expect(path).toMatch(/\/orvanti\/Menu 3-4\.pdf$/)
  await mobileAppHelper.openLocalFile(path)
  expect(phone.state.openedFile).toBe(path)
  const missing = { downloadUrl: 'https://mill.example/party.ics', fileName: 'party.ics' }
  await expect(mobileAppHelper.downloadIcsFile(missing)).rejects.toThrow('404')
  // The failed download must not leave an empty or broken file behind.
  expect(Object.keys(phone.state.files)).toEqual([path])
})
