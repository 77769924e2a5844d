import { expect, test, vi } from 'vitest'
import { community, topic } from '~instance/feeds/feed'
import { topicCategory } from '~instance/feeds/topic-category'
import { post } from '~instance/posts/post'
import { pageApiService } from '~/data/pages/page-api-service'
import { contentFeedService } from '~/data/posts/content-feed-service'
import { PagesEnums } from '~/platform/enums/pages-enums'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya, millYard, top } from '~/testing/people'
import { communityApiService } from './community-api-service'
import { noCategory } from './topic'
import { topicApiService } from './topic-api-service'

const { User, UserLocation } = PagesEnums.TargetType
const target = (targetId: string, targetType: typeof User | typeof UserLocation) => ({ targetId, targetType })

test('two editors change the audience of a topic, and what they don’t know stays', async () => {
  const house = target(harbourHouse.id, UserLocation)
  const unknown = { targetId: '7', targetType: 'Robot' as typeof User, isReadOnly: true }
  const craft = topic({ name: 'Craft', privacyType: 'Private', publishingTargets: [house, unknown] })
  const { signInAs } = await startInstance({ feeds: [craft], people: [jonas], locations, as: maya })
  const before = (await topicApiService.getTopic(craft.id)).publishingTargets
  await topicApiService.changeAudience(craft.id, { before, after: [...before, target(millYard.id, UserLocation)] })
  const { publishingTargets } = await topicApiService.changeAudience(craft.id, {
    before,
    after: [unknown, target(jonas.id, User)],
  })
  expect(publishingTargets.map(({ targetId }) => targetId).toSorted()).toEqual(['7', millYard.id, jonas.id].toSorted())

  await signInAs(jonas)
  expect((await topicApiService.getTopics()).items).toMatchObject([{ name: 'Craft', permission: 'r' }])
  await expect(topicApiService.patchTopic(craft.id, { name: 'Mine' })).rejects.toMatchObject({ error: { status: 403 } })
  await signInAs(maya)
  expect(await topicApiService.getTopic(craft.id)).toMatchObject({ permission: 'rwd' })
  await topicApiService.removeMember(craft.id, jonas.id)
  await signInAs(jonas)
  await expect(topicApiService.getTopic(craft.id)).rejects.toMatchObject({ error: { status: 403 } })
})

test('whoever administers the channels of a place may change its topics, also one that is newer than their login', async () => {
  const rights = [`network.${millYard.id}.channels.#`]
  const { data } = await startInstance({ locations, as: { ...jonas, rights } })
  const topics = [millYard, harbourHouse].map(({ id, name }) => data.feeds.add(topic({ name, networkId: id })))
  const read = await Promise.all(topics.map(({ id }) => topicApiService.getTopic(id)))
  expect(read.map(({ permission }) => permission)).toEqual(['rwd', 'r'])
})

test('topics are found by place and category, and a category that is gone leaves them', async () => {
  const glazes = topicCategory({ name: 'Glazes' })
  const craft = topic({ name: 'Craft', networkId: millYard.id, categoryId: glazes.id })
  const page = post({ title: 'Blue', postType: 'Page', feedIds: [craft.id], authorIds: [maya.id] })
  await startInstance({ feeds: [craft], topicCategories: [glazes], posts: [page], locations, as: maya })
  const countIn = async (networkid: string) =>
    (
      await topicApiService.getTopics({
        filters: Object.entries({ networkid, includesubnetworktopics: true }).map(([key, value]) => ({ key, value })),
      })
    ).size
  expect(await Promise.all([top, millYard, harbourHouse].map(({ id }) => countIn(id)))).toEqual([1, 1, 0])
  expect((await topicApiService.getTopic(craft.id)).category?.name).toBe('Glazes')
  await topicApiService.patchTopic(craft.id, { categoryId: noCategory })
  expect((await topicApiService.getTopic(craft.id)).category).toBeUndefined()

  await topicApiService.deletePagesFromTopic(craft.id, [page.id])
  expect((await pageApiService.getPage(page.id)).topics).toEqual([])
  await topicApiService.deleteCategory(glazes.id)
  // Somebody else was faster.
  expect(await topicApiService.deleteCategory(glazes.id)).toBe(true)
  expect((await topicApiService.getCategories()).size).toBe(0)
})

test('a category that couldn’t be deleted isn’t taken for gone, however many there are', async () => {
  const topicCategories = Array.from({ length: 120 }, (_, index) => topicCategory({ name: `Glaze ${index}` }))
  const { data, network } = await startInstance({ topicCategories, as: maya })
  vi.spyOn(data.topicCategories, 'remove').mockReturnValue()
  network.troubles.push({
    request: 'DELETE /api/v3/topicfeed/categories',
    effect: 'is done, but its answer is lost',
  })
  await expect(topicApiService.deleteCategory(topicCategories.at(-1)?.id ?? '')).rejects.toBeTruthy()
})

test('whoever may begin a community runs it, also when the answer gets lost', async () => {
  const { data, network, signInAs } = await startInstance({ people: [jonas, maya], as: jonas })
  await expect(communityApiService.createCommunity({ name: 'Chess' })).rejects.toMatchObject({ error: { status: 403 } })
  data.settings.contentFeedConfiguration = { community: { createPermission: { minimumRole: 'None', users: [] } } }
  network.troubles.push({
    request: 'POST /api/v3/communityfeed/communities',
    effect: 'is done, but its answer is lost',
  })
  const { id } = await communityApiService.createCommunity({ name: 'Chess' })
  expect(data.feeds.all()).toMatchObject([{ id, name: 'Chess', memberIds: [jonas.id] }])

  network.troubles.length = 0
  await communityApiService.inviteUsers(id, [maya.id])
  await signInAs(maya)
  const invitation = await communityApiService.getMyInvitation(id)
  await communityApiService.acceptInvitation(invitation?.id ?? '')
  expect(await communityApiService.getMyInvitation(id)).toBeUndefined()
  expect((await communityApiService.getCommunityMembers(id, { limit: 5 })).items).toMatchObject([
    { userId: jonas.id, status: 'Joined' },
    { userId: maya.id, status: 'Joined' },
  ])
})

test('runners of a community find its posts in every state, and nobody else’s drafts are news', async () => {
  const runners = community({ name: 'Harbour runners', memberIds: [jonas.id] })
  const inRunners = { feedIds: [runners.id], authorIds: [maya.id] }
  const posts = [
    post({ title: 'Shoes', ...inRunners }),
    post({ title: 'Relay', ...inRunners, status: 'Draft' }),
    post({ title: 'Elsewhere', authorIds: [maya.id] }),
  ]
  await startInstance({ feeds: [runners], people: [maya], posts, as: jonas })
  const read = async (status?: string) => {
    const filters = status ? [{ key: 'status', value: status }] : []
    return (await contentFeedService.getPosts({ filters, sortBy: 'title' })).items.map(({ title }) => title)
  }
  expect(await read('Published,Draft,Scheduled,Expired')).toEqual(['Relay', 'Shoes'])
  expect(await read('Draft')).toEqual(['Relay'])
  expect(await read()).toEqual(['Elsewhere', 'Shoes'])
})
