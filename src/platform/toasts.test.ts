import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { channelService } from '~/data/channels/channel-service'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { notificationHelper, toasts } from './toasts'

test('a failure is there until the same is tried again, whatever else people do meanwhile', async () => {
  const lunch = channel({ name: 'Lunch' })
  const { network } = await startInstance({ channels: [lunch], as: maya })
  network.troubles.push({ request: 'DELETE', effect: 'fails' })
  const remove = () => channelService.deleteChannel(lunch.id, lunch.type).catch(() => notificationHelper.showError())
  await remove()
  await channelService.getChannel(lunch.id)
  expect(toasts).toHaveLength(1)

  network.troubles.length = 0
  await remove()
  expect(toasts).toHaveLength(0)
})

test('of the same news several times, one is on show', () => {
  for (const message of [undefined, 'Ten rows are moved.', undefined]) notificationHelper.showSuccess(message)
  expect(toasts.map(({ message }) => message)).toEqual(['Ten rows are moved.', 'Your changes are saved.'])
})
