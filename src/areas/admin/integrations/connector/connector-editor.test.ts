import { toJS } from 'mobx'
import { beforeEach, expect, test, vi } from 'vitest'
import { connector } from '~instance/connectors/connector'
import { channel } from '~instance/channels/channel'
import { newRecord } from '~instance/core/table'
import { feedConnectorApiService } from '~/data/feed-connectors/feed-connector-api-service'
import { change } from '~/platform/records'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { createConnectorEditor } from './connector-editor'
import { createLocalId, idOfSource, mapField, setFilters, setPostType, writeEndpoint } from './connector-session'

const { getConnector, patchFeedConnector } = feedConnectorApiService
const quay = channel({ name: 'The quay' })
const office = channel({ name: 'The office' })
const account = { ...newRecord(), name: 'SharePoint', applicationName: 'microsoft-sharepoint', ownerId: maya.id }
const siteOf = (list: string) => ({ sourceId: `site/${list}`, sourceDisplayName: list, groupId: 'site', type: 'list' })
const fields = { titleFields: ["$['Title']", "$['Name']"], postType: 'UserPost' as const }
const onlyGlazes = { rule: 'Include', property: 'Source', operator: 'Equals', values: ['site/Glazes'] } as const
const noDrafts = { rule: 'Exclude', property: 'titleFields', operator: 'Contains', values: ['draft'] } as const

/** With what an editor could lose: two expressions for a title, an author, several rules. */
const workshop = connector({
  connectorType: 'SharePoint',
  name: 'Workshop',
  configuration: { passportId: account.id },
  sourceMappings: ['Drawings', 'Glazes'].map((list) => ({
    ...newRecord(),
    defaultPostType: 'UserPost' as const,
    configuration: siteOf(list),
    mappings: [fields],
    postTypeMappings: [],
  })),
  outputs: [
    {
      id: 'into the quay',
      feedIds: [quay.id],
      defaultAuthorId: jonas.id,
      filters: [onlyGlazes, noDrafts].map((rule) => ({ ...rule, values: [...rule.values] })),
      templatesByType: [{ postType: 'UserPost', templateId: 'plain' }],
    },
  ],
})

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  instance = await startInstance({
    as: maya,
    people: [jonas],
    channels: [quay, office],
    passports: [account],
    searchSources: { providers: [], sites: [{ id: 'site', displayName: 'Site', lists: ['Boats'] }] },
    connectors: [workshop],
  })
})
const openWorkshop = async () => createConnectorEditor(await getConnector(workshop.id))
const stored = () => instance.data.connectors.get(workshop.id)

test('a new name changes nothing else, also while the service elsewhere can’t be reached', async () => {
  const { updatedAt: _, ...before } = stored()
  const editor = await openWorkshop()
  instance.network.troubles = [{ request: '/fields', effect: 'fails' }]
  const [source] = editor.state.session.sourceMappings
  await expect(editor.readFields(source!)).rejects.toBeDefined()
  editor.state.session.name = 'Workshop news'
  expect(editor.isDirty()).toBe(true)
  expect(await editor.save()).toBe(true)
  expect(stored()).toMatchObject({ ...before, name: 'Workshop news' })
})

test('another address, or a new key, leaves the other settings as they are', async () => {
  const source = { ...newRecord(), defaultPostType: 'UserPost' as const, mappings: [fields] }
  const configuration = { endpoint: 'https://old.example', payload: '[{ "Title": "Sloop" }]' }
  const { id } = instance.data.connectors.add(
    connector({ connectorType: 'Poll', name: 'Boats', configuration, sourceMappings: [source] }),
  )
  const editor = createConnectorEditor(await getConnector(id))
  writeEndpoint(editor.state.session, 'https://new.example')
  await vi.waitFor(async () => expect(await editor.save()).toBe(true))
  expect(instance.data.connectors.get(id).configuration).toEqual({ ...configuration, endpoint: 'https://new.example' })
})

test('the first save of a connector brings along its key, which no answer has again', async () => {
  const patch = vi.spyOn(feedConnectorApiService, 'patchConnector')
  const editor = createConnectorEditor()
  editor.selectType('Push')
  await editor.next()
  const { session, authKey } = editor.state
  session.name = 'Bell'
  editor.sample.handleCodeChange('[{ "Title": "Noon" }]')
  mapField(session.sourceMappings[0]!, 'titleFields', "$['Title']")
  await vi.waitFor(async () => expect(await editor.save()).toBe(true))
  expect(patch.mock.lastCall?.[1].configuration).toMatchObject({
    authKey,
    authType: 'hash',
    payload: expect.stringContaining('Noon'),
  })
})

test('what a publisher has done to the rules of their channel meanwhile stands, and so does one’s own', async () => {
  const editor = await openWorkshop()
  const noTests = { ...noDrafts, values: ['test'] }
  await patchFeedConnector(workshop.id, 'into the quay', {
    filters: [{ ...onlyGlazes, values: ['site/Glazes'] }, noTests],
  })
  const [drawings, glazes] = editor.state.session.sourceMappings
  mapField(drawings!, 'captionFields', "$['Text']")
  setFilters(drawings!, [{ property: "$['Title']", operator: 'IsNotEmpty', values: [] }])
  editor.state.session.outputs[0]!.defaultAuthorId = maya.id
  expect(await editor.save()).toBe(true)

  const [output] = stored().outputs
  expect(output).toMatchObject({ defaultAuthorId: maya.id, filters: [onlyGlazes, noTests] })
  expect(stored().sourceMappings).toMatchObject([
    {
      mappings: [{ ...fields, captionFields: ["$['Text']"] }],
      postTypeMappings: [{ filters: [{ operator: 'IsNotEmpty' }] }],
    },
    toJS(glazes),
  ])
})

test('what was added isn’t there twice when the answer gets lost, or when a publisher was faster', async () => {
  const editor = await openWorkshop()
  const { session } = editor.state
  change(session, {
    outputs: [
      ...session.outputs,
      { id: createLocalId(), feedIds: [office.id], filters: [{ ...noDrafts, values: ['a'] }] },
    ],
  })
  instance.network.troubles = [{ request: 'PATCH /api/v3/feedconnector', effect: 'is done, but its answer is lost' }]
  expect(await editor.save()).toBe(false)
  instance.network.troubles = []
  expect(await editor.save()).toBe(true)
  expect(stored().outputs).toMatchObject([
    { feedIds: [quay.id] },
    { feedIds: [office.id], filters: [{ values: ['a'] }] },
  ])
})

test('posts of another type take the card template along, and need what that type needs', async () => {
  const editor = await openWorkshop()
  const [drawings] = editor.state.session.sourceMappings
  setPostType(drawings!, 'Story')
  expect([editor.findGap('output'), await editor.save()]).toEqual(['properties', false])
  mapField(drawings!, 'articleFields', "$['Text']")
  expect(await editor.save()).toBe(true)
  expect(stored().outputs[0]?.templatesByType).toEqual(
    ['Story', 'UserPost'].map((postType) => ({ postType, templateId: 'plain' })),
  )

  const again = await openWorkshop()
  // As the output's card writes it, whatever the posts are.
  again.state.session.outputs[0]!.templatesByType = [{ postType: 'UserPost', templateId: 'large' }]
  expect(await again.save()).toBe(true)
  expect(stored().outputs[0]?.templatesByType).toEqual(
    ['Story', 'UserPost'].map((postType) => ({ postType, templateId: 'large' })),
  )
})

test('going back and forth, and a lost answer, leave one connector, which begins with its first save', async () => {
  const { data, network } = instance
  const editor = createConnectorEditor()
  editor.selectType('Poll')
  await editor.next()
  editor.goTo('type')
  editor.selectType('SharePoint')
  await editor.next()
  editor.state.session.name = 'Boats'
  editor.setPassport(account.id)
  editor.setSourceGroup({ id: 'site', displayName: 'Site' })
  editor.addSource({ id: 'site/Boats', displayName: 'Boats' })
  network.troubles = [
    { request: 'POST /api/v3/feedconnector/connectors', effect: 'is done, but its answer is lost' },
    { request: 'GET /api/v3/feedconnector/connectors', effect: 'fails' },
  ]
  await editor.next()
  network.troubles = []
  editor.state.session.name = 'Ships'
  await editor.next()
  expect(editor.isTabEnabled('type')).toBe(false)
  // The usual columns are filled in as soon as somebody knows which the list has.
  const [boats] = editor.state.session.sourceMappings
  await editor.readFields(boats!)
  expect(idOfSource(boats!)).toBe('site/Boats')
  expect(editor.findGap('output')).toBeUndefined()

  const made = () => data.connectors.all().filter(({ id }) => id !== workshop.id)
  expect(made()).toMatchObject([{ name: 'Ships', status: 'Pending' }])
  expect(await editor.save()).toBe(true)
  expect(made()).toMatchObject([
    { status: 'Active', sourceMappings: [{ mappings: [{ titleFields: ["$['Title']"] }] }] },
  ])
})

test('only the newest sample counts, and nobody goes on with a broken one', async () => {
  const editor = createConnectorEditor()
  editor.selectType('Poll')
  await editor.next()
  editor.state.session.name = 'News'
  editor.state.session.configuration.endpoint = 'https://harbour.example/news.json'
  const { sample } = editor
  const [source] = editor.state.session.sourceMappings
  sample.handleCodeChange('{"items": [{"old": 1}]}')
  const early = editor.readFields(source!)
  sample.handleCodeChange('{"items": [{"newest": "1 2"}]}')
  await early
  expect(editor.findGap('setup')).toBe('setup')
  await vi.waitFor(() => expect(editor.findGap('setup')).toBeUndefined())
  expect(editor.findFields(source!)?.map(({ label }) => label)).toEqual(['newest'])

  sample.handleCodeChange('{"items": [')
  expect([sample.state.problem, editor.findGap('setup')]).toEqual(['Please enter a valid JSON or XML.', 'setup'])
  // Laid out it would be too long.
  sample.handleCodeChange(`[\n${' '.repeat(10_000)}"${'x'.repeat(9996)}"]`)
  expect(sample.state.problem).toBeUndefined()
  sample.handleCodeChange(`"${'x'.repeat(9999)}"`)
  expect(sample.state.problem).toMatch(/10000 characters \(currently 10001/)
})
