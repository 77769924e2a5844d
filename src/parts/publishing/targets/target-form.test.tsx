import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useEffect, useEffectEvent } from 'react'
import { beforeEach, expect, test } from 'vitest'
import { allUsers, channel, channelGroup, type Target } from '~instance/channels/channel'
import { device, deviceGroup } from '~instance/devices/device'
import { location } from '~instance/locations/location'
import { channelEvents } from '~/data/channels/channel-events'
import { channelService } from '~/data/channels/channel-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import DialogHost from '~/kit/overlays/dialog-host'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { toasts } from '~/platform/toasts'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard, top } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '~/kit/dialogs'
import '../dialogs'
import { displays } from './displays'
import { people } from './people'
import type { Side } from './side'
import { TargetForm } from './target-form'

const { Account, Device, DeviceGroup, Network, User, UserLocation } = RAZEnums.ResourceType

const shelves = deviceGroup({ name: 'Shelves', networkId: millYard.id })
const onShelves = Array.from({ length: 10 }, (_, index) =>
  device({
    name: `Shelf ${index}`,
    networkId: millYard.id,
    groupId: shelves.id,
    ...(index < 3 && { config: { channelConfiguration: { publishMode: 'Single' } } }),
  }),
)
const gate = device({ name: 'Gate', networkId: harbourHouse.id })
const porto = location({ name: 'Porto', parentId: top.id })
const to = (targetType: Target['targetType'], { id, name = '' }: { id: string; name?: string }): Target => ({
  targetId: id,
  targetType,
  name,
})
const yardPeople = to(UserLocation, millYard)

beforeEach(() => {
  toasts.clear()
  pretendDesk()
})

async function open(side: Side, publishTo: Target[], isReadOnly = false, networkId = harbourHouse.id) {
  const lunch = channel({ name: 'Lunch', networkId, publishTo })
  const news = channelGroup({
    name: 'House news',
    channelIds: [lunch.id],
    publishTo: [yardPeople, to(DeviceGroup, shelves)],
  })
  const instance = await startInstance({
    channels: [lunch],
    channelGroups: [news],
    devices: [...onShelves, gate],
    deviceGroups: [shelves],
    people: [hannah, jonas],
    locations: [...locations, porto],
    as: maya,
  })
  drawWithTexts(
    <>
      <Page id={lunch.id} {...{ side, isReadOnly }} />
      <DialogHost />
    </>,
  )
  return { user: userEvent.setup(), instance, stored: () => instance.data.channels.get(lunch.id).publishTo }
}

/** Reads the channel again after each change, as its editor does. */
function Page({ id, ...form }: { id: string; side: Side; isReadOnly: boolean }) {
  const { result, reload } = useLoaded(() => channelService.getChannel(id))
  const readAgain = useEffectEvent(reload)
  useEffect(() => channelEvents.subscribe(() => readAgain()), [])
  return result && <TargetForm {...form} source={{ id, type: 'channel', sourceObj: result }} />
}

const rowOf = (name: string | RegExp) => screen.findByRole('row', { name })
const addButton = () => screen.findByRole<HTMLButtonElement>('button', { name: 'Add' })

test('a name that nobody has is never added, and one that is only typed is looked up first', async () => {
  const { user, stored } = await open(people, [])
  const field = await screen.findByRole('combobox', { name: 'People' })
  await user.type(field, 'Jonsa')
  // The current location is always offered.
  await screen.findByRole('option', { name: /Pellandry/ })
  await user.keyboard('{Enter}')
  await user.click(await addButton())
  await screen.findByText(/Choose somebody from the list/)
  expect((await addButton()).disabled).toBe(true)
  expect(stored()).toEqual([])

  await user.click(screen.getByRole('button', { name: 'Remove Jonsa' }))
  await user.type(field, 'Jonas Lindqvist')
  await user.click(await addButton())
  await rowOf(/Jonas/)
  expect(stored()).toEqual([to(User, { id: jonas.id, name: 'Jonas Lindqvist' })])
})

test('to reach all people of a location, somebody has to say yes to their number', async () => {
  const { user, stored } = await open(people, [])
  await user.type(await screen.findByRole('combobox', { name: 'People' }), 'yard')
  await screen.findByRole('option', { name: /Mill Yard/ })
  await user.keyboard('{Enter}')
  await user.click(await addButton())
  await screen.findByText(/to all 1 user of Mill Yard/)
  await user.click(screen.getByRole('button', { name: 'Cancel' }))
  await waitFor(async () => expect((await addButton()).disabled).toBe(false))
  expect(stored()).toEqual([])
  await user.click(await addButton())
  await user.click(await screen.findByRole('button', { name: 'Publish' }))
  await waitFor(() => expect(stored()).toEqual([yardPeople]))
})

test('publishing to all asks with their number, and the box follows the server', async () => {
  const { user, stored, instance } = await open(people, [yardPeople])
  const box = () => screen.findByRole<HTMLInputElement>('checkbox', { name: 'All users' })
  await user.click(await box())
  await screen.findByText(/to all 3 users/)
  await user.click(screen.getByRole('button', { name: 'Cancel' }))
  await waitFor(async () => expect((await box()).checked).toBe(false))

  instance.network.troubles.push({ request: 'publishto', effect: 'fails' })
  await user.click(await box())
  await user.click(await screen.findByRole('button', { name: 'Publish to All' }))
  await waitFor(() => expect(toasts.at(-1)?.message).toBe('Error updating channel publishing.'))
  expect((await box()).checked).toBe(false)
  expect(stored()).toEqual([yardPeople])

  instance.network.troubles.length = 0
  await user.click(await box())
  await user.click(await screen.findByRole('button', { name: 'Publish to All' }))
  await waitFor(async () => expect((await box()).checked).toBe(true))
  expect(stored()).toMatchObject([{ targetId: allUsers.targetId }])
  await screen.findByText('3 users')
  await user.click(await box())
  await waitFor(() => expect(stored()).toEqual([]))
})

test('a location without displays can’t be chosen as a whole, and says where there are some', async () => {
  const { user, stored } = await open(displays, [], false, porto.id)
  const box = await screen.findByRole<HTMLInputElement>('checkbox', { name: 'All displays of Porto' })
  expect(box.disabled).toBe(true)
  screen.getByText(/You can add displays of Mill Yard or Harbour House below/)
  await user.type(screen.getByRole('combobox', { name: 'Displays' }), 'Gate')
  await user.click(await screen.findByRole('option', { name: /Gate/ }))
  await user.click(await addButton())
  await waitFor(() => expect(stored()).toEqual([to(Device, gate)]))
})

test('whoever types a name, and then finds others in the list, adds all of them', async () => {
  const { user, stored } = await open(displays, [])
  await user.type(await screen.findByRole('combobox', { name: 'Displays' }), 'Shelf 4')
  await user.click(screen.getByRole('button', { name: 'Find' }))
  await user.click(await screen.findByRole('checkbox', { name: 'Select Shelf 5' }))
  await user.click(screen.getByRole('button', { name: 'Apply' }))
  await user.click(await addButton())
  await waitFor(() => expect(stored()).toMatchObject([{ name: 'Shelf 4' }, { name: 'Shelf 5' }]))
})

test('a display with a single channel isn’t added, also when people find it by its type', async () => {
  const { user, stored } = await open(displays, [])
  await user.click(await screen.findByRole('button', { name: 'Find' }))
  await user.click(await screen.findByRole('button', { name: /All display types/ }))
  await user.click(await screen.findByRole('menuitemradio', { name: 'Android' }))
  await user.click(await screen.findByRole('checkbox', { name: 'Select Shelf 1' }))
  await user.click(screen.getByRole('checkbox', { name: 'Select Shelf 5' }))
  await user.click(screen.getByRole('button', { name: 'Apply' }))
  await waitFor(() => expect(toasts.at(-1)).toMatchObject({ title: 'Shelf 1' }))
  await user.click(await addButton())
  await waitFor(() => expect(stored()).toMatchObject([{ name: 'Shelf 5' }]))
})

test('displays can be added although the channel’s location is gone, and what was published to it taken back', async () => {
  const gone = { id: 'gone', name: 'Jaipur' }
  const { user, stored } = await open(displays, [to(Network, gone)], false, gone.id)
  await user.click(await screen.findByRole('checkbox', { name: 'All displays of Jaipur' }))
  await waitFor(() => expect(stored()).toEqual([]))
  await screen.findByRole('combobox', { name: 'Displays' })
})

test('a group says how many of its displays can be reached, and why', async () => {
  await open(displays, [to(Device, gate)])
  const row = await rowOf(/Shelves/)
  within(row).getByText('7 of 10 displays')
  within(row).getByText(/3 show a single channel/)
})

test('what a group of channels brings can’t be ticked and says why; what it brings, too, stays', async () => {
  const { user, stored } = await open(people, [yardPeople, to(User, { id: jonas.id, name: 'Jonas' })])
  await user.click(await screen.findByRole('button', { name: 'Remove Mill Yard' }))
  await screen.findByText(/remove the people of Mill Yard/)
  await user.click(screen.getByRole('button', { name: 'Remove' }))
  await waitFor(() => expect(toasts.at(-1)?.message).toMatch(/Mill Yard can still be reached, through House news/))
  expect(stored()).toHaveLength(1)

  const why = await screen.findByRole('button', { name: /Through House news/ })
  expect(screen.getByRole<HTMLInputElement>('checkbox', { name: 'Select Mill Yard' }).disabled).toBe(true)
  await user.click(why)
  await screen.findByText(/only be removed from that/)
})

test('"My Organization" stands above the list, and can be removed', async () => {
  const { user, stored } = await open(people, [to(Account, { id: String(maya.accountId ?? ''), name: 'Pellandry' })])
  await user.click(await screen.findByRole('button', { name: /Remove (My Organization|Pellandry)/ }))
  await user.click(await screen.findByRole('button', { name: 'Remove' }))
  await waitFor(() => expect(stored()).toEqual([]))
})

test('whoever can only look sees the same list, and nothing to press', async () => {
  await open(displays, [to(Network, harbourHouse)], true)
  await screen.findByText('It is published to all displays of its location.')
  await rowOf(/Gate/)
  expect(screen.queryByRole('checkbox')).toBeNull()
  expect(screen.queryByRole('button', { name: /Add|Remove/ })).toBeNull()
})
