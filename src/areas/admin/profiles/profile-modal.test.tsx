import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import type { Organisation } from '~instance/core/data'
import { device, deviceGroup } from '~instance/devices/device'
import { person } from '~instance/people/person'
import { modalHelper } from '~/data/dialogs/modal-helper'
import DialogHost from '~/kit/overlays/dialog-host'
import { openDialogs } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { registerRoutes } from '~/platform/router/router'
import { closeDialogs } from '~/testing/close-dialogs'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, maya, millYard } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import './dialogs'

const { Network } = RAZEnums.ResourceType
const everywhere = { targetId: harbourHouse.id, targetType: Network, name: 'Harbour House' }
const entrances = deviceGroup({ name: 'Entrances', networkId: harbourHouse.id })
const doors = deviceGroup({ name: 'Doors & gates', networkId: harbourHouse.id, parentId: entrances.id })
const door = device({ name: 'Front door', networkId: harbourHouse.id, groupId: doors.id })
const canteen = device({ name: 'Canteen', networkId: harbourHouse.id })
const menu = channel({
  name: 'Menu',
  networkId: harbourHouse.id,
  publishTo: [everywhere, { ...everywhere, targetType: RAZEnums.ResourceType.UserLocation }],
})
const news = channelGroup({ name: 'House news', networkId: harbourHouse.id, channelIds: [menu.id] })

afterEach(closeDialogs)

async function start(more: Organisation = {}) {
  const instance = await startInstance({
    locations: [harbourHouse, millYard],
    deviceGroups: [entrances, doors],
    devices: [door, canteen],
    channels: [menu],
    channelGroups: [news],
    people: [jonas],
    ...more,
    as: maya,
  })
  drawWithTexts(<DialogHost />)
  return { ...instance, user: userEvent.setup() }
}

const open = (type: string, id: string) => void modalHelper.openProfileModal({ type, id })
const rowsOf = (list: string) => within(screen.getByRole('grid', { name: list })).getAllByRole('row')
const fact = (name: string) => screen.getByText(name).nextElementSibling?.textContent

test('a channel says what it is, and leads to its group and its editor', async () => {
  registerRoutes([
    { name: 'channels', url: '/channels' },
    { name: 'channels.edit', url: '/{id}' },
    { name: 'channels.edit.playlist', url: '/playlist', component: async () => ({ default: () => null }) },
  ])
  const sofia = person({ firstName: 'Sofia', lastName: 'Rinaldi', rights: [`channels.channel.${menu.id}.rw`] })
  const zainab = person({ firstName: 'Zainab', lastName: 'Sesay', rights: [`channels.channel.${menu.id}.rwd`] })
  const { user } = await start({ people: [jonas, sofia, zainab] })
  open('channel', menu.id)
  await screen.findByRole('dialog', { name: 'Menu' })
  // Before the owner, who looks after everything.
  await waitFor(() => expect([fact('Publishers:'), fact('Editors:')]).toEqual(['Zainab Sesay+1', 'Sofia Rinaldi']))
  await waitFor(() => expect([fact('Published to:'), fact('Total duration:')]).toEqual(['22', '0s']))
  expect(screen.getByRole('link', { name: 'Edit' }).getAttribute('href')).toBe(`#!/channels/${menu.id}/playlist`)

  await user.click(screen.getByRole('button', { name: 'House news' }))
  const above = await screen.findByRole('dialog', { name: 'House news' })
  await within(above).findByRole('heading', { name: 'Channels 1' })
  expect(openDialogs).toHaveLength(2)
})

test('the devices of a location can be narrowed to a group, with those in it', async () => {
  const { user } = await start()
  open('network', harbourHouse.id)
  const names = () => rowsOf('Displays').map((row) => row.querySelector('bdi')?.textContent)
  await waitFor(() => expect(names().toSorted()).toEqual(['Canteen', 'Front door']))

  const choose = async (button: string, entry: string) => {
    await user.click(await screen.findByRole('button', { name: button }))
    await user.click(await screen.findByRole('menuitemradio', { name: entry }))
  }
  await choose('All display groups', 'Entrances')
  await waitFor(() => expect(names()).toEqual(['Front door']))
  await choose('Entrances', 'All display groups')
  await waitFor(() => expect(names()).toHaveLength(2))

  await user.click(screen.getByRole('button', { name: 'Doors & gates' }))
  await screen.findByRole('dialog', { name: 'Doors & gates' })
})

test('what is gone says so, and what only failed comes with another try', async () => {
  const { network, user } = await start()
  open('device', 'nothing')
  await screen.findByText('Error getting the display.')
  expect(screen.queryByRole('button', { name: 'Try again' })).toBeNull()

  network.troubles.push({ request: 'GET /api/v3/users/profiles', effect: 'fails' })
  open('user', jonas.id)
  await screen.findByText('Error retrieving user.')
  network.troubles.length = 0
  await user.click(screen.getByRole('button', { name: 'Try again' }))
  await screen.findByRole('dialog', { name: 'Jonas Lindqvist' })
})

test('what nobody has named goes by its kind', async () => {
  const nameless = device({ name: '', networkId: harbourHouse.id })
  await start({ devices: [nameless] })
  open('device', nameless.id)
  const profile = await screen.findByRole('dialog', { name: 'Display' })
  await within(profile).findByRole('button', { name: 'Harbour House' })
})
