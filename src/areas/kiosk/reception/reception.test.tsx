import { act, cleanup, fireEvent, screen, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import type { Organisation } from '~instance/core/data'
import { newRecord } from '~instance/core/table'
import { place } from '~instance/places/place'
import { tabletAt } from '~instance/visitors/tablet'
import { codeOfGuest, visit, visitsIn } from '~instance/visitors/visit'
import { visitor } from '~instance/visitors/visitor'
import { reservationClient } from '~/data/reservations/bookings/reservation-client'
import type { InvitationVisitor } from '~/data/visitors/visit'
import { visitClient } from '~/data/visitors/visit-client'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import type { KioskHost, KioskPlayer } from '~/platform/hosts/kiosk-host'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { notificationHelper, toasts } from '~/platform/toasts'
import { startInstance, whenAnswered } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya, ownAccount } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '~/kit/dialogs'
import '~/parts/checkpoints/dialogs'
import '../dialogs'
import '../routes'
// As a value too, so that no test waits for its code.
import './steps'
import { visitorKioskHelper } from './kiosk-session'
import { runKiosk } from './run-kiosk'

const house = { ...harbourHouse, type: 'Building' as const }
const company = {
  ...newRecord(),
  displayName: 'Company',
  type: 'TextBox',
  isRequired: true,
  order: 0,
  target: 'Visitor',
}
const elif = visitor({
  firstName: 'Elif',
  lastName: 'Sarı',
  email: 'elif@norwick.example',
  picture: 'elif.svg',
  customFields: [{ id: company.id, value: 'Norwick Tiles' }],
})
const ada = visitor({ ...elif, ...newRecord(), firstName: 'Ada', email: 'ada@kiln.example' })
const ben = visitor({ ...elif, ...newRecord(), firstName: 'Ben', email: 'ben@kiln.example' })
const samir = visitor({ firstName: 'Samir', lastName: 'Haddad', email: 'samir@haddad.example', picture: 'samir.svg' })

/** What the tablet's program knows of the building. */
const player: KioskPlayer = {
  getPlaybackContext: () => 'playing',
  PLAYBACKCONTEXT: { SCREENSHOT: 1, THEME: 2, THEMESCREENSHOT: 3 },
  getConfig: () => ({ properties: { 'network.guid': house.id } }),
}
const host: KioskHost = { getGuestInfo: () => ({ state: 'guests.visitors.kiosk' }), getApi: () => player }

async function open(more: Organisation = {}) {
  const visits = [elif, samir, ada, ben].map(({ id }) =>
    visit({ hostId: jonas.id, resourceId: house.id, visitorIds: [id] }),
  )
  const instance = await startInstance({
    as: maya,
    people: [jonas],
    locations: [house, ...locations.filter(({ id }) => id !== house.id)],
    places: [table],
    visitors: [elif, samir, ada, ben],
    visits,
    visitorFields: [company],
    ...more,
  })
  const { data, signInAs } = instance
  const arrive = () => signInAs(data.people.get(tabletAt(house.id, data)))
  await arrive()
  window.orvantiKiosk = host
  await routerService.navigate('guests.visitors.kiosk')
  drawScreens()
  await screen.findByRole('button', { name: 'I’m expected' })
  return { ...instance, arrive, codeOf: (index: number) => codeOfGuest(visits[index]?.guests[0]?.id ?? '', data) }
}

const table = place({
  name: 'Big table',
  locationId: house.id,
  reservationRules: [
    {
      id: 'pictures',
      name: 'Pictures',
      category: 'Checkpoint',
      type: 'Consent',
      value: { html: '<p>We take pictures.</p>' },
      attendeeUserTypes: ['External'],
      attendeeCompliance: 'Required',
      organizerCompliance: 'Optional',
    },
  ],
})

const click = async (name: string) => userEvent.click(await screen.findByRole('button', { name }))
const heading = (name: string) => screen.findByRole('heading', { name, level: 1 })

async function typeAddress(email: string, way = 'I’m expected') {
  await click(way)
  fireEvent.change(await screen.findByRole('textbox', { name: 'Email address' }), { target: { value: email } })
  await click('That’s me')
}

/** As a hand scanner does. */
const scan = (accesscode: string) =>
  act(() => {
    for (const key of [...`https://pellandry.example/console/#!/guests/visitors?accesscode=${accesscode}`, 'Enter']) {
      fireEvent.keyDown(document.activeElement ?? document.body, { key })
    }
  })

beforeAll(() => {
  registerRoutes(definedRoutes)
  vi.spyOn(console, 'error').mockReturnValue()
})
beforeEach(() => visitorKioskHelper.clearSession())
afterEach(async () => {
  delete window.orvantiKiosk
  await routerService.navigate('guests.visitors').catch(() => {})
})

test('a code checks its guest in without a touch, and not out again while it lies there', async () => {
  const { data, codeOf } = await open()
  scan('nobodys')
  await heading('Invalid Access Code')
  // The next in the line needn't tidy up.
  scan(codeOf(0))
  await heading('You’re checked in')
  expect(data.notifications.all()).toMatchObject([{ recipientId: jonas.id }])
  await click('Done')
  await heading('Welcome')
  scan(codeOf(0))
  await screen.findByText(/was just used/)
  expect(data.visitGuests.all()).toMatchObject([{ checkedOutAt: undefined }])
})

test('whoever types an address sees names and what is missing, and nothing else that is known', async () => {
  const { data } = await open()
  const home = { ...company, ...newRecord(), displayName: 'Home', type: 'Address', isRequired: false, order: 1 }
  data.visitorFields.add(home)
  data.visitors.change(samir.id, { customFields: [{ id: home.id, value: { addressLine1: '7 Quay Lane' } }] })
  data.visitorFields.add({ ...company, ...newRecord(), displayName: 'Licence', visitorTypes: ['contractor'], order: 2 })
  await typeAddress('SAMIR@haddad.example')
  await heading('A few things are missing')
  expect(screen.getAllByRole('textbox').map((field) => (field as HTMLInputElement).value)).toEqual([
    'Samir',
    'Haddad',
    'samir@haddad.example',
    '',
  ])
  expect(document.querySelector('form img')).toBeNull()
  await click('Go on')
  await screen.findByText('This needs an answer.')
  await userEvent.type(screen.getByRole('textbox', { name: /Company/ }), 'Haddad & Co')
  await click('Go on')
  await heading('You’re checked in')
  expect(data.visitors.get(samir.id)).toMatchObject({
    picture: 'samir.svg',
    customFields: [{ id: home.id }, { id: company.id, value: 'Haddad & Co' }],
  })
})

test('what a guest can’t answer here ends in words, and not in circles', async () => {
  const { data, codeOf } = await open()
  const tools = data.visitorFields.add({ ...company, ...newRecord(), displayName: 'Tools', target: 'Host', order: 1 })
  scan(codeOf(3))
  await screen.findByText(/ask Jonas Lindqvist/)
  data.visitorFields.change(tools.id, { target: 'Visitor', displayTarget: 'Portal' })
  await click('Try again')
  await screen.findByText(/Open the link in your invitation/)
  data.visitorFields.remove(tools.id)
  await click('Try again')
  await heading('You’re checked in')
})

test('who has answered everything comes in, although the server hasn’t noticed yet', async () => {
  const { codeOf } = await open()
  const { getEvent } = visitClient
  const forget = (one: InvitationVisitor) => ({ ...one, preregistrationStatus: 'Pending' })
  vi.spyOn(visitClient, 'getEvent').mockImplementation((id) =>
    getEvent(id).map((found) => found && { ...found, visitors: found.visitors.map(forget) }),
  )
  scan(codeOf(0))
  await heading('You’re checked in')
})

test('who needn’t register comes in, and whom the host has denied is sent to the desk at every try', async () => {
  const { data } = await open()
  const visitOf = ({ id }: { id: string }) =>
    data.visits.all().find(({ guests }) => guests[0]?.visitorId === id)?.id ?? ''
  data.visits.change(visitOf(samir), { disablePreRegistration: true })
  await typeAddress(samir.email ?? '')
  await heading('You’re checked in')
  await click('Done')
  data.visits.change(visitOf(ada), { isCancelled: true })
  for (const way of ['I’m expected', 'I have no invitation']) {
    await typeAddress(ada.email ?? '', way)
    await heading('Your invitation was Canceled')
    await click('Cancel')
  }
})

test('nobody on the watchlist passes, nor anybody while it can’t be asked', async () => {
  const features = { [PlatformEnums.Features.VisitorsWatchlist.name]: true }
  const { data, network } = await open({ accounts: [{ ...ownAccount, features }] })
  await featureService.refreshFeatures()
  network.troubles = [{ request: 'watchlist', effect: 'fails' }]
  await typeAddress(ada.email ?? '')
  await heading('No connection right now')
  network.troubles = []
  data.watchedPeople.add({ ...newRecord(), email: ada.email })
  await click('Try again')
  await heading('Check in Unsuccessful')
  expect(screen.queryByRole('button', { name: 'Try again' })).toBeNull()
  expect(data.visitGuests.all()).toHaveLength(0)
})

test('when the line breaks the tablet says so, and the next try checks in once', async () => {
  const { data, network, codeOf } = await open()
  network.troubles = [
    { request: 'POST', effect: 'is done, but its answer is lost' },
    { request: `GET /api/v3/visitors/events`, effect: 'fails' },
  ]
  scan(codeOf(2))
  await screen.findByRole('button', { name: 'Try again' })
  network.troubles = []
  await click('Try again')
  await heading('You’re checked in')
  expect(data.visitGuests.all()).toHaveLength(1)
  expect(data.notifications.all()).toHaveLength(1)
})

test('what comes after a guest has gone belongs to nobody', async () => {
  const { codeOf } = await open()
  const { fetch } = globalThis
  let goOn = () => {}
  const held = new Promise<void>((resolve) => (goOn = resolve))
  globalThis.fetch = async (...request) => {
    await held
    return fetch(...request)
  }
  scan(codeOf(0))
  await screen.findByText('Verifying code...')
  notificationHelper.showError('Elif Sarı is late')
  await click('Cancel')
  await heading('Welcome')
  goOn()
  globalThis.fetch = fetch
  await whenAnswered()
  expect(visitorKioskHelper.getStep()).toBe('welcome')
  expect(visitorKioskHelper.getSession()).not.toHaveProperty('visitor')
  expect(toasts).toHaveLength(0)

  // Nor does an address open what belongs to a guest.
  await routerService.navigate('guests.visitors.kiosk.checkinsuccess').catch(() => {})
  await vi.waitFor(() => expect(router.globals.current.name).toBe('guests.visitors.kiosk.welcome'))
})

test('a declined consent keeps its guest out at every try, and says whom to ask', async () => {
  const { signInAs, arrive } = await open()
  delete window.orvantiKiosk
  await signInAs(jonas)
  await reservationClient.createReservation({
    resources: [{ id: table.id }],
    startAt: new Date(Date.now() + 60_000).toISOString(),
    endAt: new Date(Date.now() + 3_600_000).toISOString(),
    visitors: [{ firstName: 'Joann', lastName: 'Lark', email: 'joann@lark.example', visitorType: 'guest' }],
  })
  await arrive()
  window.orvantiKiosk = host
  for (let visits = 0; visits < 2; visits++) {
    await typeAddress('joann@lark.example')
    if (visits === 0) {
      await userEvent.type(await screen.findByRole('textbox', { name: /Company/ }), 'Lark')
      await click('Go on')
      await click('Decline')
      const question = await screen.findByRole('dialog', { name: 'Decline anyway?' })
      await userEvent.click(within(question).getByRole('button', { name: 'Decline' }))
    }
    await heading('You can’t come in without it')
    expect(screen.getByText(/Jonas Lindqvist or the front desk/)).toBeTruthy()
    expect(screen.queryByRole('button', { name: 'Try again' })).toBeNull()
    await click('Done')
  }
})

test('somebody without an invitation finds their host, and comes once however often they try', async () => {
  const { data, network, signInAs, arrive } = await open()
  await typeAddress('wren@abernathy.example', 'I have no invitation')
  await userEvent.type(await screen.findByRole('textbox', { name: 'Name of your host' }), 'jon')
  await click('Jonas Lindqvist')
  for (const [name, text] of [
    [/First name/, 'Wren'],
    [/Last name/, 'Abernathy'],
    [/Company/, 'Abernathy'],
  ] as const) {
    await userEvent.type(await screen.findByRole('textbox', { name }), text)
  }
  network.troubles = [
    { request: 'POST', effect: 'is done, but its answer is lost' },
    { request: 'GET /api/v3/visitors/invitations', effect: 'fails' },
  ]
  await click('Go on')
  await screen.findByRole('button', { name: 'Try again' })
  network.troubles = []
  await userEvent.dblClick(screen.getByRole('button', { name: 'Try again' }))
  await heading('We’re asking your host')
  const isWren = ({ dropIn }: { dropIn?: string }) => dropIn !== undefined
  expect(visitsIn(data).filter(isWren)).toHaveLength(1)
  await click('Done')

  await typeAddress('wren@abernathy.example')
  await vi.waitFor(() => expect(visitorKioskHelper.getStep()).toBe('hostpending'))
  await click('Done')
  delete window.orvantiKiosk
  await signInAs(jonas)
  await visitClient.updateInviteStatus(visitsIn(data).find(isWren)?.invitationId ?? '', 'confirm')
  await arrive()
  window.orvantiKiosk = host
  await typeAddress('wren@abernathy.example')
  await heading('You’re checked in')
})

test('nothing takes a badge away that is being printed: neither a quick "Done" nor the next in the line, who follows', async () => {
  const { codeOf } = await open()
  const printBadge = vi.fn<NonNullable<KioskHost['printBadge']>>()
  window.orvantiKiosk = {
    ...host,
    printBadge,
    subscribeToPrintBadge: (listener) => listener('auto'),
    subscribeToPrintBadgePhoto: (listener) => listener(true),
  }
  scan(codeOf(2))
  await screen.findByText('Your badge is on its way.')
  await click('Done')
  scan(codeOf(3))
  expect(visitorKioskHelper.getSession().visitor?.firstName).toBe('Ada')
  const source = document.querySelector('iframe')?.contentWindow
  const data = { message: 'printbadge', content: 'base64://badge' }
  vi.useFakeTimers({ toFake: ['setTimeout'], shouldAdvanceTime: true })
  act(() => void window.dispatchEvent(new MessageEvent('message', { source, data })))
  expect(printBadge).toHaveBeenCalledOnce()
  act(() => void vi.advanceTimersByTime(4000))
  await vi.waitFor(() => expect(visitorKioskHelper.getSession().visitor?.firstName).toBe('Ben'))
  vi.useRealTimers()
})

test('for a picture of the tablet nothing is asked', async () => {
  const getApi = () => ({ ...player, getPlaybackContext: () => player.PLAYBACKCONTEXT.SCREENSHOT })
  window.orvantiKiosk = { getApi, subscribeToWelcomeTitle: (listener) => listener('Good to see you') }
  const requests = vi.spyOn(globalThis, 'fetch')
  await routerService.navigate('guests.visitors.kiosk.welcome')
  drawScreens()
  await heading('Good to see you')
  expect(requests).not.toHaveBeenCalled()
})

test('after a thousand guests nothing has piled up', async () => {
  await open()
  const { fetch } = globalThis
  const answers = new Map<string, Response>()
  globalThis.fetch = async (input, init) => {
    const key = String(input instanceof Request ? input.url : input)
    const answer = answers.get(key) ?? (await fetch(input, init))
    answers.set(key, answer)
    return answer.clone()
  }
  const listeners = followListeners()
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'], shouldAdvanceTime: true })
  const count = () => ({ history: window.history.length, listeners: listeners.size, timers: vi.getTimerCount() })
  const serve = async () => {
    visitorKioskHelper.goNext('visitoremail')
    await router.globals.transition?.promise
    visitorKioskHelper.leave()
    await router.globals.transition?.promise
  }

  await act(serve)
  const first = count()
  for (let guests = 0; guests < 10; guests++) await act(serve)
  expect(count()).toEqual(first)

  // Drawing takes most of the time, and each guest's screens are new.
  cleanup()
  const stop = runKiosk()
  await serve()
  const before = count()
  for (let guests = 0; guests < 1000; guests++) await serve()
  expect(count()).toEqual(before)
  stop?.()
  vi.useRealTimers()
  globalThis.fetch = fetch
})

/** Those that nobody has taken away. */
function followListeners(): Set<string> {
  const listeners = new Set<string>()
  const ids = new Map<unknown, number>()
  for (const target of [window, document]) {
    const nameOf = (type: string, listener: unknown) => {
      ids.set(listener, ids.get(listener) ?? ids.size)
      return `${target === window ? 'window' : 'document'} ${type} ${ids.get(listener)}`
    }
    const [add, remove] = [target.addEventListener.bind(target), target.removeEventListener.bind(target)]
    vi.spyOn(target, 'addEventListener').mockImplementation((type: string, listener: unknown, options?: unknown) => {
      add(type, listener as EventListener, options as AddEventListenerOptions)
      listeners.add(nameOf(type, listener))
      const { signal } = Object(options) as AddEventListenerOptions
      signal?.addEventListener('abort', () => listeners.delete(nameOf(type, listener)))
    })
    vi.spyOn(target, 'removeEventListener').mockImplementation((type: string, listener: unknown, options?: unknown) => {
      remove(type, listener as EventListener, options as EventListenerOptions)
      listeners.delete(nameOf(type, listener))
    })
  }
  return listeners
}
