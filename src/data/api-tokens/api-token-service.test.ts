/*
 * Follows API tokens and webhooks through their services, against an instance started anew for
 * each test. Its data is looked into directly to see what really happened there, and its network
 * can be told to lose an answer. Requests that stand for outside programs use plain `fetch`, so
 * they carry nothing but the headers given to them.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { post } from '~instance/posts/post'
import { webhookService } from '~/data/webhooks/webhook-service'
import { startInstance } from '~/testing/instance'
import { jonas, maya, zainab } from '~/testing/people'
import { apiTokenService } from './api-token-service'

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const quay = channel({ name: 'Quay' })
  instance = await startInstance({
    people: [maya, zainab, jonas],
    channels: [quay],
    posts: [post({ title: 'The tide is in', feedIds: [quay.id] })],
    as: maya,
  })
})

/** As a program does it, which has no login of its own. */
const readNews = (headers: Record<string, string>) =>
  fetch(`${window.location.origin}/api/v3/contentfeed/posts?limit=5`, { headers })

test('a program reads the news with its token or its key, until that is revoked', async () => {
  // The server makes the token although its answer never arrives. `createToken` still has to come
  // back with it, and the single token in the data shows that no second one was made.
  instance.network.troubles.push({
    request: 'POST /api/v3/authorization/apitokens',
    effect: 'is done, but its answer is lost',
  })
  const made = await apiTokenService.createToken({ name: 'Clock', description: null, userId: maya.id })
  expect(instance.data.apiTokens.all()).toHaveLength(1)
  const byToken = { token: made.refreshToken ?? '' }
  const byKey = { 'x-orvanti-api-key': made.apiKey ?? '' }
  // First with the token, then with the key. The key is refused until `isApiKeyEnabled` is set,
  // hence 200 and 401 at first; revoking ends both.
  const statuses = async () => [(await readNews(byToken)).status, (await readNews(byKey)).status]
  expect(await (await readNews(byToken)).json()).toMatchObject({ items: [{ title: 'The tide is in' }] })
  expect(await statuses()).toEqual([200, 401])
  await apiTokenService.updateToken(made.id, { isApiKeyEnabled: true })
  expect(await statuses()).toEqual([200, 200])
  await apiTokenService.revokeToken(made.id)
  expect(await statuses()).toEqual([401, 401])

  // Otherwise the refusals below could be mixed up with a lost answer.
  instance.network.troubles = []
  // Somebody of another account is answered like somebody who doesn't exist, with 404 instead of
  // 403.
  const stranger = { ...jonas, id: 'stranger', accountId: 'another account' }
  instance.data.people.add(stranger)
  await expect(
    apiTokenService.createToken({ name: 'Spy', description: null, userId: stranger.id }),
  ).rejects.toMatchObject({ error: { status: 404 } })
  // Zainab may list tokens but finds none, although Maya's revoked one is still there, and she
  // can't make one in Maya's name. Jonas may not even ask for the list.
  await instance.signInAs(zainab)
  expect((await apiTokenService.getTokens({ start: 0, limit: 9 })).items).toEqual([])
  await expect(apiTokenService.createToken({ name: 'Mine', description: null, userId: maya.id })).rejects.toMatchObject(
    { error: { status: 403 } },
  )
  await instance.signInAs(jonas)
  await expect(apiTokenService.getTokens()).rejects.toMatchObject({ error: { status: 403 } })
})

test('a webhook tells what happens from now on', async () => {
  const callbackUrl = 'https://kitchen.example/demo/outside-service/hook'
  const [type] = (await webhookService.getTypes()).items
  const { id } = await webhookService.createSubscription({
    name: 'Kettle',
    callbackUrl,
    webhookTypes: [{ id: type?.id ?? '' }],
  })
  // A few milliseconds ahead, so that the post is later than the subscription even if both are
  // made within the same one. The second post is dated further ahead for the same reason.
  const now = new Date(Date.now() + 5).toISOString()
  instance.data.posts.add(post({ title: 'Tea', createdAt: now, updatedAt: now }))
  expect(await webhookService.getSubscription(id)).toMatchObject({ totalRequestCount: 1, lastRequestStatus: '200' })
  expect(instance.data.webhookCalls.all()).toMatchObject([{ event: 'post.published' }])
  // Nothing answers at this address but a 404, which has to be counted as a failed request.
  await webhookService.updateSubscription(id, { callbackUrl: 'https://gone.example/' })
  instance.data.posts.add({ ...post({ title: 'Cake' }), createdAt: new Date(Date.now() + 10).toISOString() })
  expect(await webhookService.getSubscription(id)).toMatchObject({ failedRequestCount: 1, lastRequestStatus: '404' })
})

test('each service describes what it can do, to everybody', async () => {
  const answer = await fetch(`${window.location.origin}/api/v3/users/openapi`)
  expect(await answer.json()).toMatchObject({ paths: { '/api/v3/users/me': { get: { operationId: 'get_me' } } } })
})
