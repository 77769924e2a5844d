import { beforeEach, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { newRecord } from '~instance/core/table'
import { post } from '~instance/posts/post'
import { criteriaHelper } from '~/platform/requests/criteria'
import { startInstance } from '~/testing/instance'
import { jonas, maya, zainab } from '~/testing/people'
import { collabPostService } from './collab-post-service'
import { collabProviderService } from './collab-provider-service'
import { collabSubscriptionService } from './collab-subscription-service'

const [quay, yard] = [channel({ name: 'Quay' }), channel({ name: 'Yard' })]
const workspace = {
  ...newRecord(),
  type: 'slack',
  organizationId: 'potters',
  name: 'Potters',
  config: { permission: 'publisher' } as const,
}
const reply = { ...newRecord(), chatName: 'Tides', text: 'Follow', route: '/collab/subscribe' }

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  instance = await startInstance({
    people: [maya, zainab, jonas],
    channels: [quay, yard],
    posts: [post({ title: 'Old news', feedIds: [quay.id] })],
    chatAccounts: [workspace],
    botReplies: [reply],
    as: zainab,
  })
})

const add = (serviceUrl?: string) =>
  collabSubscriptionService.addChat({
    organizationId: 'potters',
    providerType: 'slack',
    providerId: workspace.id,
    targetId: 'tides',
    name: 'Tides',
    ...(serviceUrl && { config: { serviceUrl } }),
  })

test('a chat hears what is new in its channels, and goes on when one of them is deleted', async () => {
  instance.network.troubles.push({ request: 'POST /api/v3/collab/sub', effect: 'is done, but its answer is lost' })
  const { id, provider } = await add('https://hooks.slack.example/tides')
  expect([provider?.name, instance.data.followers.all().length]).toEqual(['Slack', 1])
  instance.network.troubles = []
  await collabSubscriptionService.addChannels(id, [quay.id, yard.id], false)
  const createdAt = new Date(Date.now() + 5).toISOString()
  instance.data.posts.add(post({ title: 'High tide', feedIds: [quay.id], publishedAt: createdAt }))
  instance.data.channels.remove(yard.id)

  const ofChat = criteriaHelper.createCriteria({ start: 0, limit: 9, filters: { subscriptionid: id } })
  await vi.waitFor(async () =>
    expect((await collabPostService.getPosts(ofChat)).items).toMatchObject([{ name: 'High tide', channelId: quay.id }]),
  )
  const chat = await collabSubscriptionService.getChat(id)
  expect(await collabSubscriptionService.getChatChannels(chat ?? {})).toMatchObject({
    size: 2,
    items: [{ name: 'Quay' }],
  })
  expect(await collabSubscriptionService.deleteReply(reply.id)).toBe(true)
  expect(await collabSubscriptionService.removeChat(id)).toBe(true)
  expect(await collabSubscriptionService.getChat(id)).toBeNull()
})

test('contents go to the chat tool only, and only those who may send them there', async () => {
  for (const url of ['https://slack.example.prizes.example/', 'http://hooks.slack.example/', 'https://slack.exampl']) {
    // One after the other.
    // oxlint-disable-next-line no-await-in-loop
    await expect(add(url)).rejects.toMatchObject({ error: { status: 400 } })
  }
  await expect(collabProviderService.removeProvider(workspace.id)).rejects.toMatchObject({ error: { status: 403 } })
  await instance.signInAs(jonas)
  await expect(add()).rejects.toMatchObject({ error: { status: 403 } })
  await expect(collabSubscriptionService.getChats()).rejects.toMatchObject({ error: { status: 403 } })
})

test('a workspace at Slack is connected at its own page', async () => {
  await instance.signInAs(maya)
  const { redirectUrl = '' } = await collabProviderService.setUpSlack()
  const answer = await fetch(redirectUrl, { method: 'POST', body: new URLSearchParams({ allow: 'true' }) })
  expect(answer.headers.get('Location')).toMatch(/#!\/collab\/home\/accounts\?type=slack&success=true$/)
  expect(await collabProviderService.getOrganizationProvider('boat-builders', 'slack')).toMatchObject({
    name: 'Boat builders',
    totalSubscriptions: 0,
  })
})
