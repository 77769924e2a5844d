import { screen } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { device } from '~instance/devices/device'
import { community } from '~instance/feeds/feed'
import { cardTemplate, content } from '~instance/library/content'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { setGlobalConfigData } from '~/platform/environment'
import { configurationService } from '~/platform/requests/configuration-service'
import { registerRoutes, router } from '~/platform/router/router'
import { sessionService } from '~/platform/session/session-service'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, kilnside, locations, maya, millYard, ottilie } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { createChecklist } from './checklist-store'
import DashboardMy from './dashboard-page'
import { productsWidgetContentFeeds, productsWidgetDigitalSignage, type Product } from './products'
import { chooseTemplates, getSpaceTemplates, productsWidgetSpaceReservation } from './space-reservation'

const { accountId } = ottilie
const shopWindow = channel({ name: 'Shop window', networkId: kilnside.id, accountId })
const till = device({ name: 'Till', networkId: kilnside.id, accountId })
const contents = [content({ name: 'Opening hours', type: 'Card', libraryId: 'shop', accountId })]
const cardTemplates = [
  cardTemplate({ name: 'Room', type: 'orvanti.card.room' }),
  cardTemplate({ name: 'Rooms today', type: 'orvanti.card.schedule.board' }),
]

const screenOf = async () => ({ default: () => null })
async function start(as = ottilie) {
  const instance = await startInstance({
    people: [maya, jonas, ottilie],
    locations: [...locations, kilnside],
    channels: [shopWindow],
    contents,
    cardTemplates,
    as,
  })
  await sessionService.refreshUserSession()
  userPreferencesService.init()
  return instance
}

beforeEach(() => localStorage.clear())

const open = () => drawWithTexts(<DashboardMy />)

const readChecklist = () =>
  screen.getAllByRole('listitem').flatMap((row) => {
    const [label, state] = [...row.querySelectorAll('b, b + span')].map((part) => part.textContent)
    return label ? [[label, state]] : []
  })

test('the owner of a new account is half way through, and the next step is a device', async () => {
  await start()
  open()
  await screen.findByText('50 %')
  expect(readChecklist()).toEqual([
    ['Create your first card', 'Done'],
    ['Create your first channel', 'Done'],
    ['Register a display', 'Next'],
    ['Publish your channel to your display', 'Needs a channel and a display'],
  ])
  expect(screen.getByRole('button', { name: /Register a display.*Next/ })).toBeTruthy()
})

test('with everything done the checklist goes, and asks nothing when people come again', async () => {
  const { data } = await start()
  data.devices.add(till)
  const checklist = createChecklist()
  await checklist.check()
  expect([checklist.percentage, checklist.isHidden]).toEqual([75, false])

  const publishTo = [{ targetId: till.id, targetType: RAZEnums.ResourceType.Device, name: till.name }]
  data.channels.change(shopWindow.id, { publishTo })
  await checklist.check()
  expect([checklist.percentage, checklist.isHidden]).toEqual([100, true])

  const send = vi.spyOn(globalThis, 'fetch')
  open()
  expect(screen.queryByText(/Get Started with/)).toBeNull()
  expect(send).not.toHaveBeenCalled()
  send.mockRestore()
  const cardText = 'Share information on displays across your workplace'
  expect(screen.queryByText(cardText)).toBeNull()
  await userEvent.click(screen.getByRole('button', { name: 'Digital Signage' }))
  await screen.findByText(cardText)
})

test('nobody else sees the checklist, and what the platform is for stands there until there are displays', async () => {
  const { data } = await start(hannah)
  const { unmount } = open()
  await screen.findByText('Share information on displays across your workplace')
  expect(screen.queryByText(/Get Started with/)).toBeNull()
  unmount()
  data.devices.add(device({ name: 'Gate', networkId: millYard.id }))
  data.channels.add(channel({ name: 'Trams' }))
  open()
  await screen.findByRole('button', { name: 'Digital Signage' })
})

test('whoever only runs a community isn’t asked about displays', async () => {
  await startInstance({ feeds: [community({ name: 'Runners', memberIds: [jonas.id] })], as: jonas })
  const requests = vi.spyOn(globalThis, 'fetch')
  const checklist = createChecklist()
  await checklist.check()
  expect([checklist.isHidden, checklist.isInUse]).toEqual([true, true])
  expect(requests).not.toHaveBeenCalled()
})

test('a failed count can be tried again', async () => {
  await start()
  const online = globalThis.fetch
  globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  open()
  const again = await screen.findByRole('button', { name: 'Try again' })
  globalThis.fetch = online
  again.click()
  await screen.findByText('50 %')
})

test('publishing opens the account’s latest channel, wherever it is', async () => {
  const { data } = await start()
  data.devices.add(till)
  registerRoutes([
    { name: 'channels', url: '/channels', component: screenOf },
    { name: 'channels.edit', url: '/edit' },
    { name: 'channels.edit.playlist', url: '/{id}' },
    { name: 'channels.edit.playlist.publish', url: '/publish', component: screenOf },
  ])
  const checklist = createChecklist()
  await checklist.check()
  const publishing = () => checklist.tasks.find(({ name }) => name === 'publishChannel')!
  expect(publishing()).toMatchObject({ isNext: true, isDisabled: false })
  await publishing().start()
  expect(router.globals.params).toMatchObject({ id: shopWindow.id })

  data.channels.remove(shopWindow.id)
  await publishing().start()
  expect(publishing().isDisabled).toBe(true)
})

test('the plain theme goes before the others of its type', () => {
  const template = (key: string, type: string) =>
    ({ key, cardTemplateType: { id: type, key: `orvanti.card.${type}`, name: type } }) as never
  const chosen = chooseTemplates([
    template('A', 'room'),
    template('Base-Theme', 'room'),
    template('B', 'schedule.board'),
  ])
  expect([chosen.room?.key, chosen.scheduleBoard?.key]).toEqual(['Base-Theme', 'B'])
  expect(chooseTemplates([])).toEqual({})
})

test('the cards offer what somebody may begin, and a page about it where there is a web site', async () => {
  const { signInAs } = await start(maya)
  setGlobalConfigData({ websiteUrl: 'https://orvanti.example' })
  configurationService.refreshUrls()
  const offersOf = ({ header, buttons, learnMore }: Product) => [header, buttons.map(({ label }) => label), learnMore]

  expect(offersOf(productsWidgetContentFeeds())).toEqual([
    'Content & Feeds',
    ['Get Started'],
    'https://orvanti.example/gallery/feeds',
  ])
  expect(productsWidgetSpaceReservation(await getSpaceTemplates()).buttons).toHaveLength(2)
  await signInAs(jonas)
  expect([productsWidgetContentFeeds(), productsWidgetDigitalSignage()].map(({ buttons }) => buttons)).toEqual([[], []])
  expect(productsWidgetSpaceReservation(await getSpaceTemplates()).buttons).toEqual([])
})

test('the sixth character of a code leads on to the registration', async () => {
  await start(maya)
  registerRoutes([
    { name: 'devices', url: '/devices', component: screenOf },
    { name: 'devices.register', url: '/register?code', component: screenOf },
  ])
  open()
  const user = userEvent.setup()
  const field = await screen.findByLabelText('Code on the display')
  await user.type(field, 'A1B2C')
  expect(router.globals.params.code).toBeUndefined()
  await user.type(field, '3')
  await vi.waitFor(() => expect(router.globals.params.code).toBe('A1B2C3'))
})
