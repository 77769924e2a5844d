import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { quickActionsService } from '~/data/quick-actions-service'
import DialogHost from '~/kit/overlays/dialog-host'
import { modalService } from '~/platform/dialogs'
import { startInstance } from '~/testing/instance'
import { maya, millYard } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import { readUploadedId } from '~/parts/feeds/icons/icon-choice'

test('a group needs a name of its own, and gets the colour and the picture that people chose', async () => {
  const locations = [{ ...millYard, parentId: undefined }]
  const { data } = await startInstance({
    channelGroups: [channelGroup({ name: 'Salt & Sail', channelIds: [] })],
    locations,
    as: maya,
  })
  drawWithTexts(<DialogHost />)
  const created = quickActionsService.createChannel('channelgroup')
  const name = await screen.findByRole('textbox', { name: 'Name' })
  await userEvent.type(name, 'salt & sail{Enter}')
  expect(await screen.findByText('There is a group with this name.')).toBeDefined()

  await userEvent.click(screen.getByRole('button', { name: 'Change picture' }))
  await userEvent.click(await screen.findByRole('radio', { name: 'Honey' }))
  await userEvent.click(screen.getByRole('radio', { name: 'Banner 3' }))
  await userEvent.click(screen.getByRole('button', { name: 'Apply' }))
  await userEvent.clear(name)
  await userEvent.type(name, 'Kilns')
  const create = screen.getByRole<HTMLButtonElement>('button', { name: 'Create' })
  await expect.poll(() => create.disabled).toBe(false)
  await userEvent.click(create)
  expect(await created).toMatchObject({ name: 'Kilns' })
  const stored = data.channelGroups.all().find((group) => group.name === 'Kilns')
  expect(stored).toMatchObject({
    backgroundColor: '#F3B72F',
    backgroundURL: 'console/images/raz-stock-banner-images/RAZ-Banner-3.png',
    networkId: millYard.id,
  })
})

test('a channel gives up its own picture for a sign, and for none', async () => {
  const lunch = channel({ name: 'Lunch', networkId: millYard.id, customThumbnailResourceId: '7' })
  const { data } = await startInstance({ channels: [lunch], as: maya })
  drawWithTexts(<DialogHost />)
  const seen = { ...lunch }
  for (const [name, address] of [
    ['charity', 'console/images/channel-icons/charity.svg'],
    ['No picture', ''],
  ] as const) {
    const resolve = { channel: seen }
    const saved = modalService.openCustom({ component: 'editChannelIconModal', size: 'ovui-workflow', resolve })
    await userEvent.click(await screen.findByRole('radio', { name }))
    await userEvent.click(screen.getByRole('button', { name: 'Apply' }))
    await saved
    const stored = { customThumbnailResourceId: '', thumbnailURL: address }
    expect(data.channels.get(lunch.id)).toMatchObject(stored)
    expect(seen).toMatchObject(stored)
  }
})

test.each([
  ['"4c1-2_sail.png"', '4c1-2'],
  ['"00000000-0000-0000-0000-000000000000_x.png"', undefined],
  ['', undefined],
])('the id of an uploaded picture, read from %s', (answer, id) => expect(readUploadedId(answer)).toBe(id))
