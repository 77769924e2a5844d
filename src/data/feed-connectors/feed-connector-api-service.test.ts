import { beforeEach, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { signPayload } from '~instance/connectors/push'
import { newRecord } from '~instance/core/table'
import { contentFeedService } from '~/data/posts/content-feed-service'
import { startInstance } from '~/testing/instance'
import { jonas, maya, zainab } from '~/testing/people'
import type { ConnectorSourceMapping, ServerOutputRule } from './connector'
import { feedConnectorApiService } from './feed-connector-api-service'

const news = (title: string, ...tags: string[]) => ({ ...newRecord(), title, text: `${title}!`, tags })
const quay = channel({ name: 'Quay' })
const yard = channel({ name: 'Yard' })
const account = { ...newRecord(), name: 'SharePoint', applicationName: 'microsoft-sharepoint', ownerId: maya.id }

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  instance = await startInstance({
    people: [maya, zainab, jonas],
    channels: [quay, yard],
    passports: [account],
    searchSources: { providers: [], sites: [{ id: 'site', displayName: 'Site', lists: ['Boats'] }] },
    outsideNews: [news('Trams late', 'tram'), news('Ferry early', 'ferry')],
    as: maya,
  })
})

const triggerUrl = 'https://harbour.example/news.json'
const mapping: ConnectorSourceMapping = {
  defaultPostType: 'UserPost',
  configuration: { triggerUrl, frequencyInMinutes: 15 },
  mappings: [{ titleFields: ["$['title']"], tagsFields: ["$['tags'][*]"], externalIdFields: ["$['id']"] }],
}
const onlyTrams: ServerOutputRule = { rule: 'Include', property: 'tagsFields', operator: 'Contains', values: ['tram'] }
/** Presses a button at the pretended services. */
const press = (button: string, choice = {}) =>
  fetch(`${window.location.origin}/demo/outside-service/${button}`, {
    method: 'POST',
    body: new URLSearchParams(choice),
  })
const readNow = () => press('read')
const readPosts = async () =>
  (await contentFeedService.getPosts({ start: 0, limit: 20, filters: [{ key: 'feedIds', value: quay.id }] })).items.map(
    ({ title }) => title,
  )

test('a feed elsewhere becomes posts, without what a rule leaves out, until it is paused', async () => {
  const { payload, payloadType } = await feedConnectorApiService.verifyConnectorEndpoint(triggerUrl)
  const fields = await feedConnectorApiService.getConnectorFields(undefined, {
    connectorType: 'Poll',
    payload,
    payloadType,
  })
  expect(fields.items[0]?.fields.map(({ id }) => id)).toEqual(
    expect.arrayContaining(["$['title']", "$['tags'][*]", "$['author']['email']"]),
  )
  const { id } = await feedConnectorApiService.createConnector({
    connectorType: 'Poll',
    name: 'Trams',
    status: 'Pending',
    sourceMappings: [mapping],
  })
  await readNow()
  expect(await readPosts()).toEqual([])

  await feedConnectorApiService.patchConnector(id, {
    status: 'Active',
    outputs: [{ feedIds: [quay.id], filters: [onlyTrams] }],
  })
  await readNow()
  await readNow()
  expect(await readPosts()).toEqual(['Trams late'])
  expect((await feedConnectorApiService.getLogsByConnectorId(id, { start: 0, limit: 9 })).items).toMatchObject([
    { status: 'Success', feedPost: { title: 'Trams late' } },
  ])

  await feedConnectorApiService.patchConnector(id, { status: 'Paused' })
  instance.data.outsideNews.add(news('Trams early', 'tram'))
  await readNow()
  expect(await readPosts()).toEqual(['Trams late'])
  await feedConnectorApiService.deleteConnector(id)
  expect(await readPosts()).toEqual([])
})

test('what is pushed with the newest key becomes a post, and the key never comes back', async () => {
  const make = (authKey: string) =>
    feedConnectorApiService.createConnector({
      connectorType: 'Push',
      configuration: { authType: 'hash', authKey },
      sourceMappings: [{ ...mapping, configuration: { payloadType: 'JSON' } }],
    })
  // The server has made it, and is off the net when people look for it.
  const { network, data } = instance
  network.troubles.push({ request: 'POST /api/v3/feedconnector', effect: 'is done, but its answer is lost' })
  network.troubles.push({ request: 'GET /api/v3/feedconnector', effect: 'fails' })
  await expect(make('lost')).rejects.toBeDefined()
  network.troubles = []
  const made = await make('first')
  expect(data.connectors.all()).toMatchObject([{ configuration: { authKey: 'first' } }])
  const { configuration } = await feedConnectorApiService.patchConnector(made.id, {
    name: 'Bell',
    status: 'Active',
    configuration: { authKey: 'second' },
    outputs: [{ feedIds: [quay.id] }],
  })
  expect(JSON.stringify([made, configuration])).not.toMatch(/first|second/)
  const push = async (key: string) => {
    const body = '{"title": "It rings", "id": 7}'
    const headers = { 'Content-Type': 'application/json', 'x-orvanti-signature': signPayload(body, key) }
    return (await fetch(configuration?.triggerUrl ?? '', { method: 'POST', body, headers })).status
  }
  expect([await push('first'), await push(''), await push('second')]).toEqual([401, 401, 200])
  expect(await readPosts()).toEqual(['It rings'])
})

test('a withdrawn account cuts connectors off, and says so as a refusal that signs nobody out', async () => {
  const { id } = await feedConnectorApiService.createConnector({
    connectorType: 'SharePoint',
    name: 'Boats',
    status: 'Active',
    configuration: { passportId: account.id },
  })
  const query = { connectorType: 'SharePoint', passportId: account.id, limit: 20, page: '' } as const
  expect((await feedConnectorApiService.getConnectorSourceGroups(query)).items).toMatchObject([{ displayName: 'Site' }])
  await press('accounts', { withdraw: account.id })
  expect((await feedConnectorApiService.getConnector(id)).status).toBe('ConnectionLost')
  await expect(feedConnectorApiService.getConnectorSourceGroups(query)).rejects.toMatchObject({
    error: { status: 400, data: [{ code: 'FCS-C0020' }] },
  })
})

test('publishers use what they may, once in each channel, also when an answer gets lost', async () => {
  const permissions = [{ targetId: zainab.id, targetType: 'user', accessLevel: 'Read' }] as const
  const make = (name: string, more = {}) =>
    feedConnectorApiService.createConnector({ connectorType: 'Poll', name, status: 'Active', ...more })
  instance.network.troubles.push({
    request: 'POST /api/v3/feedconnector/connectors',
    effect: 'is done, but its answer is lost',
  })
  await make('For owners')
  const { id } = await make('For all', { permissions: [...permissions] })
  expect(instance.data.connectors.all()).toHaveLength(2)

  await instance.signInAs(zainab)
  await expect(feedConnectorApiService.getConnectors()).rejects.toMatchObject({ error: { status: 403 } })
  const { items } = await feedConnectorApiService.getFeedConnectors(quay.id, { start: 0, limit: 9 })
  expect(items.map(({ name }) => name)).toEqual(['For all'])
  await feedConnectorApiService.createFeedConnector(id, { feedId: quay.id, filters: [onlyTrams] })
  expect((await feedConnectorApiService.getFeedOutputs(quay.id, { start: 0, limit: 9 })).items).toMatchObject([
    { connectorId: id, filters: [onlyTrams] },
  ])
  instance.network.troubles = []
  await expect(feedConnectorApiService.createFeedConnector(id, { feedId: quay.id, filters: [] })).rejects.toMatchObject(
    { error: { data: [{ message: expect.stringContaining('exists') }] } },
  )
  await instance.signInAs(jonas)
  await expect(feedConnectorApiService.getFeedConnectors(quay.id)).rejects.toBeDefined()
})
