import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { person } from '~instance/people/person'
import { channelHelper } from '~/data/channels/channel-helper'
import { channelService } from '~/data/channels/channel-service'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { startInstance } from '~/testing/instance'
import { locations, maya, millYard, top } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { ChannelList } from './channel-list'

const { Live } = RAZEnums.ChannelType
const names = ['Bells', 'Clay', 'Doors', 'Ferry']
const playlists = names.map((name) => channel({ name, networkId: millYard.id }))
const camera = channel({ name: 'R&D camera', networkId: millYard.id, type: Live })
const tides = channel({ name: 'Tides', networkId: millYard.id, subscribedFrom: 'Quillamore Books' })
const welcome = channel({ name: 'Welcome', networkId: top.id })
const group = channelGroup({ name: 'Clay and bells', networkId: millYard.id, channelIds: [playlists[1]?.id ?? ''] })

const editor = person({ firstName: 'Sofia', lastName: 'Rinaldi', rights: [`channels.channel.${welcome.id}.rw`] })
const yardAdmin = person({ firstName: 'Ivan', lastName: 'Petrov', rights: [`network.${millYard.id}.channels.#`] })
const groupPublisher = person({ firstName: 'Karim', lastName: 'Benali', rights: [`channels.group.${group.id}.rwd`] })

const start = (as: typeof maya) =>
  startInstance({
    channels: [...playlists, camera, tides, welcome],
    channelGroups: [group],
    locations,
    as,
  })

afterEach(async () => {
  toasts.clear()
  await closeDialogs()
})

test.each([
  ['the owner', maya, { Welcome: 'edit copy export delete', Clay: 'edit copy export delete', Tides: 'edit delete' }],
  ['the editor of one channel', editor, { Welcome: 'edit', Clay: '', Tides: '' }],
  ['whoever runs one location', yardAdmin, { Welcome: '', Clay: 'edit copy export delete', Tides: 'edit delete' }],
  ['the publisher of a group', groupPublisher, { Welcome: '', Clay: 'edit export delete', Tides: '' }],
])('%s is offered what the server lets them do', async (_, somebody, expected) => {
  const { network } = await start(somebody)
  const readMenus = async () => {
    const { items } = await channelService.getChannels()
    const menuOf = (name: string) =>
      items
        .filter((one) => one.name === name)
        .flatMap((one) => channelHelper.getChannelContextMenu(one) ?? [])
        .map(({ value }) => value)
        .join(' ')
    return Object.fromEntries(Object.keys(expected).map((name) => [name, menuOf(name)]))
  }
  expect(await readMenus()).toEqual(expected)
  // Then nothing is said of those channels where they have no rights.
  network.troubles.push({ request: 'GET', effect: 'leaves out what is empty' })
  expect(await readMenus()).toEqual(expected)
})

test('several are deleted at once, and those that stay are named in one message', async () => {
  const { data, network } = await start(maya)
  network.troubles.push({ request: `DELETE /api/v3/livechannel`, effect: 'fails' })
  const user = userEvent.setup()
  drawWithTexts(
    <>
      <DialogHost />
      <ChannelList
        list={{ query: { sortBy: 'name' } }}
        emptyState="None"
        retrieve={(criteria) =>
          channelService.getChannels(criteriaHelper.withFilters(criteria, { networkid: millYard.id }))
        }
      />
    </>,
  )
  // On a phone, nothing lies on the pictures until somebody begins.
  await user.click(await screen.findByRole('button', { name: 'More for Bells' }))
  expect(screen.queryByRole('checkbox')).toBeNull()
  await user.click(await screen.findByRole('menuitem', { name: 'Select' }))
  for (const name of ['Clay', 'Ferry', 'R&D camera', 'Tides'])
    // oxlint-disable-next-line no-await-in-loop
    await user.click(await screen.findByRole('checkbox', { name: `Select ${name}` }))
  await user.click(within(screen.getByRole('toolbar', { name: '5 selected' })).getByRole('button', { name: 'Delete' }))
  await user.click(await within(await screen.findByRole('dialog')).findByRole('button', { name: 'Delete' }))

  await waitFor(() =>
    expect(screen.getAllByRole('row').map((row) => row.getAttribute('aria-label'))).toEqual(['Doors', 'R&D camera']),
  )
  screen.getByRole('toolbar', { name: '1 selected' })
  expect(toasts.map(({ type, message }) => `${type}: ${message}`)).toEqual([
    'error: 4 channels have been removed.<br>It didn’t work for these:<br><b>R&amp;D camera</b>',
  ])
  expect(data.channels.all().map(({ name }) => name)).toEqual(['Doors', 'R&D camera', 'Welcome'])
})
