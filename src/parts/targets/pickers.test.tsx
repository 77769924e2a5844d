import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { device } from '~instance/devices/device'
import { location } from '~instance/locations/location'
import { person } from '~instance/people/person'
import { modalHelper } from '~/data/dialogs/modal-helper'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { drawWithTexts } from '~/testing/texts'
import { type PickedDevice } from './dialogs'

const home = location({ name: 'Pellandry', type: 'Default' })
const maya = person({ firstName: 'Maya', lastName: 'Okafor', homeNetworkId: home.id, rights: ['#'] })
const entrances = { id: 'g', name: 'Entrances', networkId: home.id, createdAt: '', updatedAt: '' }
const outdoors = { ...entrances, id: 'h', name: 'Outdoors', parentId: 'g' }
const displays = Array.from({ length: 30 }, (_, index) =>
  device({ name: `Display ${String(index + 1).padStart(2, '0')}`, networkId: home.id }),
)

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  pretendDesk()
  vi.spyOn(window, 'scrollTo').mockReturnValue()
  instance = await startInstance({
    locations: [home],
    devices: displays,
    deviceGroups: [entrances, outdoors],
    as: maya,
  })
  drawWithTexts(<DialogHost />)
})

test('ticks stay through paging and searching, and reach the opener only when they are applied', async () => {
  const user = userEvent.setup()
  const selectedItems: PickedDevice[] = []
  const open = () => modalHelper.openDevicePicker({ selectedItems, options: { type: 'device' } })
  for (const way of ['Cancel', 'Apply']) {
    const picking = open().then(
      () => 'applied',
      () => 'cancelled',
    )
    await user.click(await screen.findByText('Display 01'))
    await user.dblClick(screen.getByText('Display 01'))
    await user.click(screen.getByRole('button', { name: /Next/ }))
    await user.click(await screen.findByText('Display 26'))
    await user.type(screen.getByRole('searchbox'), '01{Enter}')
    await waitFor(() => expect(screen.getByRole('row', { name: /Display 01/ }).ariaSelected).toBe('true'))
    screen.getByText('2 selected')
    expect(selectedItems).toEqual([])
    await user.click(screen.getByRole('button', { name: way }))
    if (way === 'Cancel') await user.click(await screen.findByRole('button', { name: 'Leave without saving' }))
    expect(await picking).toBe(way === 'Apply' ? 'applied' : 'cancelled')
  }
  expect(selectedItems).toMatchObject([
    { id: displays[0]!.id, name: 'Display 01', type: 5, resourceType: 5 },
    { name: 'Display 26' },
  ])
})

test('one device group is chosen in a tree, which can be read again after a failure', async () => {
  const user = userEvent.setup()
  const { troubles } = instance.network
  troubles.push({ request: 'devicegroups', effect: 'fails' })
  const selectedItem = { id: '', name: '' }
  const picking = modalHelper.openDeviceGroupPicker({ selectedItem })
  await screen.findByText(/Failed to get your networks/)
  troubles.length = 0
  await user.click(screen.getByRole('button', { name: 'Try again' }))
  await user.click(await screen.findByRole('treeitem', { name: /Outdoors/ }))
  expect(selectedItem.id).toBe('')
  await user.click(screen.getByRole('button', { name: 'Apply' }))
  await picking
  expect(selectedItem).toEqual({ id: 'h', name: 'Outdoors' })
})
