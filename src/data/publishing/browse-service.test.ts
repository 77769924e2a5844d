import { expect, test } from 'vitest'
import { channel, channelGroup, type Target } from '~instance/channels/channel'
import { fromNow } from '~instance/core/times'
import { post } from '~instance/posts/post'
import { userGroup } from '~instance/user-groups/user-group'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Criteria } from '~/platform/requests/criteria'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations } from '~/testing/people'
import { browseService } from './browse-service'

const { UserGroup, UserLocation } = RAZEnums.ResourceType
const houseTeam = userGroup({ name: 'House team' })
const team: Target = { targetId: houseTeam.id, targetType: UserGroup, name: 'House team' }
const house: Target = { targetId: harbourHouse.id, targetType: UserLocation, name: 'Harbour House' }

const lunch = channel({ name: 'Lunch', publishTo: [house, team] })
const firstAid = channel({ name: 'First aid', caption: 'Who can help, and where the boxes hang.', publishTo: [team] })
const gettingHere = channel({ name: 'Getting here', publishTo: [] })
const channels = [lunch, firstAid, gettingHere]
const channelGroups = [channelGroup({ name: 'House news', channelIds: [lunch.id, gettingHere.id], publishTo: [team] })]

test('people find the channels and groups that reach them, through their groups and locations too', async () => {
  const { signInAs } = await startInstance({
    people: [{ ...hannah, groupIds: [houseTeam.id] }, jonas],
    channels,
    channelGroups,
    locations,
    as: hannah,
  })
  const criteria: Criteria = { limit: 10, filters: [{ key: 'name', value: 'First aid' }] }
  const found = await browseService.getChannels(criteria)
  expect(found.items.map(({ channel }) => channel?.caption)).toEqual(['Who can help, and where the boxes hang.'])
  expect(criteria.filters).toHaveLength(1)

  const [group] = (await browseService.getChannelGroups()).items
  expect(group?.channelGroup?.channels.map(({ name }) => name)).toEqual(['Lunch', 'Getting here'])
  const ofGroup = await browseService.getChannels({}, group?.channelId)
  expect(ofGroup.items.map(({ name }) => name)).toEqual(['Lunch', 'Getting here'])

  await signInAs(jonas)
  expect((await browseService.getChannels()).items.map(({ name }) => name)).toEqual(['Lunch'])
  // It holds a channel that reaches him.
  expect((await browseService.getChannelGroups()).size).toBe(1)
})

test('posts are found by their authors, and one by one', async () => {
  const posts = [
    post({ title: 'Summer starts on the roof', authorIds: [hannah.id] }),
    post({ title: 'Keys', authorIds: [hannah.id], publishedAt: fromNow({ days: -1 }) }),
    post({ title: 'Six lanes', authorIds: [jonas.id] }),
  ]
  await startInstance({ posts, as: hannah })
  const { items } = await browseService.getContents({ authorIds: hannah.id, limit: 1 })
  expect(items.map(({ title }) => title)).toEqual(['Summer starts on the roof'])
  expect(await browseService.getContent(items[0]?.id ?? '')).toEqual(items[0])
})
