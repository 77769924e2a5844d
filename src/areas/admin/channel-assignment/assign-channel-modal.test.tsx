import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { fromNow } from '~instance/core/times'
import { openChannelAssigment } from '~/data/built-in-integrations/channel-assignment'
import { modalHelper } from '~/data/dialogs/modal-helper'
import DialogHost from '~/kit/overlays/dialog-host'
import { modalService } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { startInstance } from '~/testing/instance'
import { harbourHouse, maya, millYard } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import './dialogs'

const menu = channel({ name: 'Menu', networkId: harbourHouse.id })
const shelf = channel({ name: 'Shelf', networkId: harbourHouse.id })
const quay = channel({ name: 'Quay', networkId: harbourHouse.id, type: RAZEnums.ChannelType.Live })
const gate = channel({ name: 'Gate', networkId: millYard.id })
const group = channelGroup({ name: 'R&D', networkId: harbourHouse.id, channelIds: [shelf.id] })
const session = {
  id: 'session',
  name: 'Screens',
  type: RAZEnums.BuiltInIntegrationSessionType.BackgroundJob,
  totalDevices: 2,
  channelId: menu.id,
  createdAt: fromNow({}),
  updatedAt: fromNow({}),
}

afterEach(async () => {
  toasts.clear()
  await closeDialogs()
})

async function start() {
  const instance = await startInstance({
    locations: [harbourHouse, millYard],
    channels: [menu, shelf, quay, gate],
    channelGroups: [group],
    integrationSessions: [session],
    as: maya,
  })
  drawWithTexts(<DialogHost />)
  return { ...instance, user: userEvent.setup() }
}

const names = () =>
  within(screen.getByRole('grid', { name: 'Channels' }))
    .getAllByRole('row')
    .map((row) => row.getAttribute('aria-label'))
const confirm = () => screen.getByRole<HTMLButtonElement>('button', { name: 'Choose channel' })

test('displays of a background job get a playlist, but none when people just leave', async () => {
  const { data, user } = await start()
  const channelOfDisplays = () => data.integrationSessions.get(session.id).channelId

  const left = openChannelAssigment(session)
  await user.click(await screen.findByRole('row', { name: 'Shelf' }))
  await modalService.dismissAll('state change')
  await left
  expect([channelOfDisplays(), toasts.length]).toEqual([menu.id, 0])

  const assigned = openChannelAssigment(session)
  const row = await screen.findByRole('row', { name: 'Shelf', selected: false })
  // Those of other locations come last.
  expect(names()).toEqual(['Menu', 'Shelf', 'Gate'])
  expect([screen.queryByText('Channel Type'), confirm().disabled]).toEqual([null, true])
  await user.click(row)
  await user.click(confirm())
  await assigned
  expect(channelOfDisplays()).toBe(shelf.id)
})

test('marks the channel of now, finds others by type and group, and hands the chosen one over', async () => {
  const { user } = await start()
  const chosen = { id: menu.id }
  const choice = modalHelper.openAssignChannelModal({ channel: chosen, singleChannel: true })
  await screen.findByRole('row', { name: 'Menu', selected: true })
  expect(names()).toEqual(['Menu', 'Quay', 'Shelf', 'Gate'])

  const filter = async (button: string, entry: string) => {
    await user.click(screen.getByRole('button', { name: button }))
    await user.click(await screen.findByRole('menuitemradio', { name: entry }))
  }
  await filter('Channel Type', 'Live')
  await waitFor(() => expect(names()).toEqual(['Quay']))
  await filter('Live', 'Any')
  await filter('Channel Group', 'R&D')
  await waitFor(() => expect(names()).toEqual(['Shelf']))
  await filter('R&D', 'Not in a channel group')
  await waitFor(() => expect(names()).toEqual(['Menu', 'Quay', 'Gate']))

  await user.click(screen.getByRole('row', { name: 'Quay' }))
  await user.click(confirm())
  await choice
  expect(chosen).toMatchObject({ id: quay.id, name: 'Quay', type: 'Live', sourceItem: { id: quay.id } })
})

test('displays that play all their channels begin without a choice', async () => {
  await start()
  void modalHelper.openAssignChannelModal({ channel: { id: 'Autoplay' }, networkId: millYard.id, singleChannel: true })
  await screen.findByRole('row', { name: 'Gate', selected: false })
  screen.getByText(/play all their channels in turn/)
  expect(confirm().disabled).toBe(true)
})
