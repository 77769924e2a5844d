import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { newRecord } from '~instance/core/table'
import { passportService } from '~/data/passports/passport-service'
import DialogHost from '~/kit/overlays/dialog-host'
import { modalService, openDialogs } from '~/platform/dialogs'
import { toasts } from '~/platform/toasts'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '~/areas/admin/integrations/dialogs'
import { createSignIn, findOwnSignIn } from './sign-in'

const passport = { ...newRecord(), name: 'Slack', applicationName: 'slack', status: 'RequireAuthentication' as const }

/** Where the other window is. The service's page has cut its ties to ours, so it always seems closed. */
let address: string | undefined
let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  address = undefined
  toasts.clear()
  openDialogs.clear()
  pretendDesk()
  window.open = (url) => {
    address = String(url)
    const location = { replace: (next: string) => void (address = next) }
    return { closed: true, opener: window, location, document: { body: {} }, close: () => {} } as unknown as Window
  }
  instance = await startInstance({ passports: [passport], as: maya })
})
afterEach(() => void vi.useRealTimers())

/** In the other window, as people do it. */
async function answerThere(...answers: Record<string, string>[]): Promise<void> {
  await waitFor(() => expect(address).toMatch(/sign-in/))
  for (const answer of answers) {
    // One page follows the other.
    // oxlint-disable-next-line no-await-in-loop
    await fetch(address!, { method: 'POST', body: new URLSearchParams(answer) })
  }
}
const account = { account: 'house@pellandry.example' }
const comeBack = () => window.dispatchEvent(new Event('online'))
const sleep = (minutes: number) =>
  vi.useFakeTimers({ now: Date.now() + minutes * 60_000, toFake: ['Date'], shouldAdvanceTime: true })
const isOpenThere = () => instance.data.signIns.all().length > 0

test('the window opens in the click itself, and can be closed and opened again', async () => {
  const signIn = createSignIn()
  const end = signIn.begin(passport.id)
  expect(address).toBe('')
  await answerThere(account)
  const first = address
  signIn.openAgain()
  await waitFor(() => expect(address).not.toBe(first))
  await answerThere(account, { code: '1234' })
  comeBack()
  expect(await end).toBe('successful')
  expect(signIn.isUnderWay).toBe(false)
})

test('one lost answer ends no sign-in that has hardly begun', async () => {
  instance.network.troubles = [{ request: 'POST /api/v3/passport', effect: 'is done, but its answer is lost' }]
  const end = createSignIn().begin(passport.id)
  await waitFor(() => expect(instance.network.troubles[0]?.times).toBe(1))
  instance.network.troubles = []
  await answerThere(account, { code: '1234' })
  comeBack()
  expect(await end).toBe('successful')
})

test('a sign-in goes on while people look at something else, and is found again', async () => {
  const signIn = createSignIn()
  const end = signIn.begin(passport.id)
  await answerThere(account)
  signIn.leave()
  expect(findOwnSignIn(passport.id)).toBe(signIn)
  await answerThere({ code: '1234' })
  comeBack()
  expect(await end).toBe('successful')
  expect(findOwnSignIn(passport.id)).toBeUndefined()
})

test('whoever is done while the page sleeps is connected, however late it wakes', async () => {
  const end = createSignIn().begin(passport.id)
  await answerThere(account, { code: '1234' })
  sleep(12)
  comeBack()
  expect(await end).toBe('successful')
})

test('whoever only watches a colleague’s sign-in takes no part in how it ends', async () => {
  const own = createSignIn().begin(passport.id)
  const watching = createSignIn().follow(passport.id)
  await answerThere(account, { code: '1234' })
  comeBack()
  expect([await own, await watching]).toEqual(['successful', 'over'])
})

test('only the page that began it ends a sign-in that takes too long', async () => {
  await passportService.generateAuthenticationInfo(passport.id)
  const watching = createSignIn().follow(passport.id)
  sleep(11)
  comeBack()
  expect(await watching).toBe('unfinished')
  expect(isOpenThere()).toBe(true)

  const own = createSignIn().begin(passport.id)
  await answerThere(account)
  sleep(11)
  comeBack()
  expect(await own).toBe('failed')
  await waitFor(() => expect(isOpenThere()).toBe(false))
})

test('whoever says “Not now” isn’t connected, also when others ask first and the account had worked before', async () => {
  instance.data.passports.change(passport.id, { status: 'Invalid' })
  const end = createSignIn().begin(passport.id)
  await answerThere({ stop: 'true' })
  await passportService.updateAuthenticationStatus(passport.id)
  comeBack()
  expect(await end).toBe('failed')
})

test('cancelling ends it on the server too, also before the address has come', async () => {
  const signIn = createSignIn()
  const end = signIn.begin(passport.id)
  void signIn.cancel()
  expect(await end).toBe('cancelled')
  expect(isOpenThere()).toBe(false)
  expect(toasts).toHaveLength(0)
})

test('a key that an application asks for goes out once, and is nowhere else', async () => {
  const secret = 'hush-hush-77'
  const sent: string[] = []
  const answers: string[] = []
  const send = globalThis.fetch
  globalThis.fetch = async (input, init) => {
    const request = new Request(input, init)
    sent.push(`${request.method} ${request.url} ${await request.clone().text()}`)
    const answer = await send(request)
    answers.push(await answer.clone().text())
    return answer
  }
  const log = ['log', 'info', 'warn', 'error'].map((name) => vi.spyOn(console, name as 'log').mockReturnValue())

  drawWithTexts(<DialogHost />)
  const made = modalService.ask({
    component: 'passportCreateModal',
    resolve: { model: { categories: [], application: 'card-index' } },
  })
  await userEvent.type(await screen.findByLabelText(/Address/), 'cards.example')
  const field = screen.getByLabelText<HTMLInputElement>(/Access key/)
  expect([field.type, field.autocomplete]).toEqual(['password', 'new-password'])
  await userEvent.type(field, secret)
  await userEvent.click(screen.getByRole('button', { name: 'Connect Card index' }))
  await screen.findByText(/in the other window/)
  await answerThere(account, { code: '1234' })
  await act(async () => void comeBack())
  expect(await made).toMatchObject({ status: 'success', passport: { isActive: true, name: 'Card index' } })

  expect(sent.filter((request) => request.includes(secret))).toEqual([expect.stringMatching(/^POST .*\/passports /)])
  const elsewhere = [
    answers,
    log.flatMap(({ mock }) => mock.calls),
    { ...localStorage, ...sessionStorage },
    [window.location.href, document.documentElement.outerHTML, address],
    toasts.map(({ message }) => message),
  ]
  expect(JSON.stringify(elsewhere)).not.toContain(secret)
})

test('a named application is connected at once, and a button opens the window that the browser has blocked', async () => {
  const open = window.open
  window.open = () => null
  drawWithTexts(<DialogHost />)
  const made = modalService.ask({
    component: 'passportCreateModal',
    resolve: { model: { categories: [], application: 'zoom' } },
  })
  const button = await screen.findByRole('button', { name: 'Open the window' })
  window.open = open
  await waitFor(() => expect(isOpenThere()).toBe(true))
  await userEvent.click(button)
  await answerThere(account, { code: '1234' })
  await act(async () => void comeBack())
  expect(await made).toMatchObject({ status: 'success', passport: { name: 'Zoom' } })
})

test('whoever only searches there isn’t asked what the account may do', async () => {
  drawWithTexts(<DialogHost />)
  const made = modalService.ask({
    component: 'passportCreateModal',
    resolve: { model: { categories: [], application: 'microsoft-sharepoint', isReadOnly: true } },
  })
  await answerThere(account, { code: '1234' })
  await act(async () => void comeBack())
  expect(await made).toMatchObject({
    status: 'success',
    passport: { applicationPermissions: ['Read sites and lists'] },
  })
})

test('closing the dialog ends the sign-in, and leaves one passport to connect later', async () => {
  drawWithTexts(<DialogHost />)
  const made = modalService.ask({
    component: 'passportCreateModal',
    resolve: { model: { categories: ['dashboard'], application: null } },
  })
  await userEvent.click(await screen.findByRole('button', { name: 'Connect Number board' }))
  await answerThere(account)
  await userEvent.click(screen.getByRole('button', { name: 'Cancel' }))
  expect(await made).toBeUndefined()
  await waitFor(() => expect(isOpenThere()).toBe(false))
  expect(
    (await passportService.getPassports({ limit: 9 })).items.map(({ name, isActive }) => [name, isActive]),
  ).toEqual(expect.arrayContaining([['Number board', false]]))
})
