import { expect, test } from 'vitest'
import { channelGroups, channels } from '~instance/channels/pellandry'
import { locations } from '~instance/locations/pellandry'
import { hannah, jonas } from '~instance/people/pellandry'
import { posts } from '~instance/posts/pellandry'
import type { Criteria } from '~/platform/requests/criteria'
import { startInstance } from '~/testing/instance'
import { browseService } from './browse-service'

test('people find the channels and groups that reach them, through their groups and locations too', async () => {
  const { signInAs } = await startInstance({ people: [hannah, jonas], channels, channelGroups, locations, as: hannah })
  const criteria: Criteria = { limit: 10, filters: [{ key: 'name', value: 'First aid' }] }
  const found = await browseService.getChannels(criteria)
  expect(found.items.map(({ channel }) => channel?.caption)).toEqual(['Who can help, and where the boxes hang.'])
  expect(criteria.filters).toHaveLength(1)

  const [group] = (await browseService.getChannelGroups()).items
  expect(group?.channelGroup?.channels.map(({ name }) => name)).toEqual(['Lunch', 'Getting here'])
  const ofGroup = await browseService.getChannels({}, group?.channelId)
  expect(ofGroup.items.map(({ name }) => name)).toEqual(['Lunch'])

  await signInAs(jonas)
  expect((await browseService.getChannels()).items.map(({ name }) => name)).toEqual(['Lunch'])
  expect((await browseService.getChannelGroups()).size).toBe(0)
})

test('posts are found by their authors, and one by one', async () => {
  await startInstance({ people: [hannah], posts, as: hannah })
  const { items } = await browseService.getContents({ authorIds: hannah.id, limit: 1 })
  expect(items.map(({ title }) => title)).toEqual(['Summer starts on the roof'])
  expect(await browseService.getContent(items[0]?.id ?? '')).toEqual(items[0])
})
