import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { observable } from 'mobx'
import { beforeEach, expect, test, vi } from 'vitest'
import { device } from '~instance/devices/device'
import DialogHost from '~/kit/overlays/dialog-host'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, locations, maya, millYard, top } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import { type PublishedRecord, RazPublishSettings } from './publish-settings'

const { Device, Network, User } = RAZEnums.ResourceType

const gate = device({ name: 'Gate', networkId: millYard.id })
const window = device({
  name: 'Window',
  networkId: millYard.id,
  config: { channelConfiguration: { publishMode: 'Single' } },
})
const tablet = device({ name: 'Tablet', networkId: harbourHouse.id, type: 'ios' })

beforeEach(async () => {
  pretendDesk()
  await startInstance({
    devices: [gate, window, tablet],
    people: [hannah],
    locations,
    as: { ...maya, homeNetworkId: top.id },
  })
})

function open(publishTo: PublishedRecord['publishTo'] = []) {
  const channel = observable<PublishedRecord>({ publishTo })
  const list = channel.publishTo
  const onChange = vi.fn<() => void>()
  drawWithTexts(
    <>
      <RazPublishSettings channel={channel} onChange={onChange} />
      <DialogHost />
    </>,
  )
  const targets = () => {
    expect(channel.publishTo).toBe(list)
    return channel.publishTo?.map(({ targetId, targetType, name }) => [targetType, targetId, name])
  }
  return { user: userEvent.setup(), targets, onChange }
}
const me = [User, maya.id, 'Maya Okafor']

test('publishing begins with oneself, adds nobody twice, and ends with an empty list', async () => {
  const { user, targets, onChange } = open()
  await user.click(screen.getByRole('switch', { name: 'Publish it' }))
  expect(targets()).toEqual([me])
  await user.click(screen.getByRole('button', { name: 'Me' }))
  expect(onChange).toHaveBeenCalledOnce()
  await user.click(screen.getByRole('button', { name: 'All users' }))
  await user.click(screen.getByRole('button', { name: 'All users' }))
  expect(targets()).toEqual([me, [User, '-1', 'All users']])
  await screen.findByText('2 users')
  await user.click(screen.getByRole('switch', { name: 'Publish it' }))
  expect(targets()).toEqual([])
})

test('displays are found below the place where people work, unless nobody can publish to them', async () => {
  const place = { targetId: millYard.id, targetType: Network, name: 'Mill Yard' }
  const { user, targets } = open([place, { targetId: maya.id, targetType: User, name: 'Maya Adeyemi' }])
  await user.click(screen.getAllByRole('button', { name: 'Find' })[1]!)
  const picker = within(await screen.findByRole('dialog'))
  await picker.findByText('Gate')
  expect(picker.queryByText('Window')).toBeNull()
  // Only devices have a type, and what is found by it has to know that it is one.
  await user.click(picker.getByRole('button', { name: /All display types/ }))
  await user.click(await screen.findByRole('menuitemradio', { name: 'iOS' }))
  await waitFor(() => expect(picker.queryByText('Gate')).toBeNull())
  await user.click(await picker.findByText('Tablet'))
  await user.click(picker.getByRole('button', { name: 'Apply' }))
  await waitFor(() =>
    expect(targets()).toEqual([me, [Network, millYard.id, 'Mill Yard'], [Device, tablet.id, 'Tablet']]),
  )
})
