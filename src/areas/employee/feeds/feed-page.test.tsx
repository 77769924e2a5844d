import { cleanup, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { newRecord } from '~instance/core/table'
import { fromNow } from '~instance/core/times'
import { community, topic } from '~instance/feeds/feed'
import { folder, library } from '~instance/library/content'
import { post } from '~instance/posts/post'
import { reportCategories } from '~instance/posts/post-responses'
import { postUsage } from '~/data/posts/post-usage'
import '~/kit/dialogs'
import '~/parts/posts/dialogs'
import { ovQueryClient } from '~/parts/screens/query-client'
import { __env } from '~/platform/environment'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { closeDialogs } from '~/testing/close-dialogs'
import { startInstance, whenAnswered } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard, ownAccount } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import { putAllInSight } from '~/testing/sight'
import '../posts/dialogs'
import '../posts/routes'
import './routes'

const lunch = channel({ name: 'Lunch' })
const runners = community({ name: 'Runners', memberIds: [maya.id] })
const council = community({ name: 'Council', memberIds: [maya.id], privacyType: 'Private' })
const craft = topic({ name: 'Craft', memberIds: [jonas.id] })
const inRunners = { feedIds: [runners.id], authorIds: [maya.id] }
const minutesAgo = (minutes: number) => ({ publishedAt: fromNow({ minutes: -minutes }) })
const rules = post({ title: 'Read this first', ...inRunners, ...minutesAgo(90) })
const forGood = { startAt: null, endAt: null, timeZone: 'Europe/London' }
const quay = post({ title: 'Round the quay', tags: ['Route'], ...inRunners, ...minutesAgo(60) })
const shoes = post({ title: 'Old shoes', ...inRunners, ...minutesAgo(30) })

beforeAll(() => {
  const home = () => Promise.resolve({ default: () => <h1>Home</h1> })
  registerRoutes([
    { name: 'browse', url: '/browse' },
    { name: 'browse.home', url: '/home', component: home },
    ...definedRoutes,
  ])
})
afterEach(async () => {
  await closeDialogs()
  cleanup()
  ovQueryClient.clear()
  await routerService.navigate('browse.home')
})

async function open(
  address: Parameters<typeof routerService.goTo>[0],
  { version = '8.1.0', ...records }: Partial<Parameters<typeof startInstance>[0]> & { version?: string } = {},
) {
  const { DocumentLibrary, EmployeeAppPinnedContent } = PlatformEnums.Features
  const features = { [EmployeeAppPinnedContent.name]: true, [DocumentLibrary.name]: true }
  const started = await startInstance({
    as: jonas,
    accounts: [{ ...ownAccount, features }],
    people: [maya, jonas],
    feeds: [runners, council, craft],
    channels: [lunch],
    posts: [rules, quay, shoes, post({ title: 'Soup today', feedIds: [lunch.id] })],
    pins: [{ ...newRecord(), feedId: runners.id, postId: rules.id, schedule: forGood }],
    ...records,
  })
  __env.platformVersion = version
  await featureService.refreshFeatures()
  await routerService.goTo(address)
  drawScreens()
  return started
}
const inFeed = { state: 'browse.community', params: { id: runners.id } } as const
const titles = () => screen.getAllByRole('article').map((card) => within(card).getByRole('heading').textContent)

test('a community shows what it is, its pinned post once, and then the newest', async () => {
  const { data } = await open(inFeed)
  await screen.findByRole('heading', { name: 'Runners', level: 1 })
  await waitFor(() => expect(titles()).toEqual(['Read this first', 'Old shoes', 'Round the quay']))
  await userEvent.click(screen.getByRole('button', { name: 'Join' }))
  await screen.findByRole('button', { name: 'Joined' })
  await waitFor(() => expect(data.feeds.get(runners.id)).toMatchObject({ memberIds: [maya.id, jonas.id] }))
})

test('its pinned post counts as seen once somebody has had it before them', async () => {
  putAllInSight()
  const record = vi.spyOn(postUsage, 'recordImpression')
  await open(inFeed)
  await waitFor(() => expect(record).toHaveBeenCalledWith(rules.id))
})

test('words and tags narrow the list, stand in the address, and go with one button', async () => {
  await open({ state: 'browse.community', params: { id: runners.id, tags: 'Route' } })
  await waitFor(() => expect(titles()).toEqual(['Round the quay']))
  await userEvent.click(screen.getByRole('button', { name: 'Route', pressed: true }))
  await waitFor(() => expect(titles()).toHaveLength(3))
  expect(routerService.getParameter('tags')).toBe('')

  await userEvent.type(screen.getByRole('searchbox'), 'zeppelin')
  await userEvent.click(await screen.findByRole('button', { name: 'Show all posts' }))
  await waitFor(() => expect(titles()).toHaveLength(3))
  expect(routerService.getParameter('keyword')).toBe('')
  await userEvent.click(screen.getByRole('button', { name: 'Search these posts', expanded: true }))
  expect(screen.queryByRole('searchbox')).toBeNull()
})

test('whoever is invited into a private community enters it from its page', async () => {
  const invitation = { ...newRecord(), communityId: council.id, personId: jonas.id }
  const { data } = await open(
    { state: 'browse.community', params: { id: council.id } },
    { communityInvitations: [invitation] },
  )
  await userEvent.click(await screen.findByRole('button', { name: 'Accept' }))
  await screen.findByRole('heading', { name: 'Council', level: 1 })
  expect(data.feeds.get(council.id).memberIds).toEqual([maya.id, jonas.id])
  await userEvent.click(screen.getByRole('button', { name: 'Joined' }))
  await userEvent.click(await screen.findByRole('menuitem', { name: 'Leave' }))
  await userEvent.click(within(await screen.findByRole('dialog')).getByRole('button', { name: 'Leave' }))
  await screen.findByRole('heading', { name: 'This is private' })
})

test.each([
  ['topic', topic],
  ['community', community],
] as const)(
  'whoever administers the channels of a place settles each %s there, and none elsewhere',
  async (kind, make) => {
    const [here, there] = [millYard, harbourHouse].map(({ id, name }) => make({ name, networkId: id }))
    const rights = [`network.${millYard.id}.channels.#`]
    await open(
      { state: `browse.${kind}`, params: { id: here!.id } },
      { as: { ...hannah, rights }, locations, feeds: [here!, there!] },
    )
    await screen.findByRole('button', { name: 'Settings' })
    await routerService.goTo({ state: `browse.${kind}`, params: { id: there!.id } })
    await screen.findByRole('heading', { name: there!.name, level: 1 })
    await whenAnswered()
    expect(screen.queryByRole('button', { name: 'Settings' })).toBeNull()
  },
)

test('a moderator settles what members have reported, and the count follows', async () => {
  const report = {
    ...newRecord(),
    postId: shoes.id,
    personId: maya.id,
    categoryId: reportCategories[0]?.id ?? '',
    remarks: 'They smell.',
    status: 'Pending' as const,
    resolution: 'Undefined' as const,
    history: [],
  }
  const { data } = await open(inFeed, { feeds: [{ ...runners, moderatorIds: [jonas.id] }], postReports: [report] })
  await userEvent.click(await screen.findByRole('tab', { name: 'Reported 1' }))
  const reports = await screen.findByRole('grid', { name: 'Reported posts' })
  await userEvent.click(await within(reports).findByText('Old shoes'))
  const dialog = await screen.findByRole('dialog')
  await userEvent.click(await within(dialog).findByRole('button', { name: 'Keep' }))
  await screen.findByRole('tab', { name: 'Reported' })
  await screen.findByText('No Pending Reported Posts')
  expect(data.postReports.get(report.id)).toMatchObject({ status: 'Closed', resolution: 'AllowPost' })
})

test('a post opens over the list, and leafs through what is listed there', async () => {
  await open(inFeed)
  await waitFor(() => expect(titles()).toHaveLength(3))
  await userEvent.click(screen.getByRole('link', { name: 'Old shoes' }))
  const viewer = await screen.findByRole('dialog')
  await within(viewer).findByRole('link', { name: /^Next/ })
  await userEvent.keyboard('{ArrowRight}')
  await within(viewer).findByRole('heading', { name: 'Round the quay' })
  await userEvent.click(await within(viewer).findByRole('link', { name: /^Previous/ }))
  await within(viewer).findByRole('heading', { name: 'Old shoes' })
  expect(within(viewer).queryByRole('link', { name: /^Previous/ })).toBeNull()
})

test('“Pictures” has posts with one and with several', async () => {
  const { data } = await open(inFeed)
  const types = ['Image', 'MediaCollection'] as const
  types.forEach((postType) => data.posts.add(post({ title: postType, postType, ...inRunners })))
  await userEvent.click(await screen.findByRole('tab', { name: 'Pictures' }))
  await waitFor(() => expect(titles().toSorted()).toEqual([...types]))
})

test('nobody begins a post on the page of a topic, which takes none', async () => {
  await open({ state: 'browse.topic', params: { id: craft.id } })
  await screen.findByRole('heading', { name: 'Craft', level: 1 })
  await screen.findByText('No posts yet')
  expect(screen.queryByRole('button', { name: 'What’s new?' })).toBeNull()
})

test('new posts wait until somebody wants to see them', async () => {
  const { data } = await open(inFeed)
  await waitFor(() => expect(titles()).toHaveLength(3))
  data.posts.add(post({ title: 'Just in', ...inRunners }))
  await ovQueryClient.invalidateQueries({ queryKey: ['newestPosts'] })
  const more = await screen.findByRole('button', { name: '1 new post' })
  expect(titles()).not.toContain('Just in')
  await userEvent.click(more)
  await waitFor(() => expect(titles()).toContain('Just in'))
})

test.each([
  ['private', { state: 'browse.community', params: { id: council.id } }, 'This is private'],
  ['missing', { state: 'browse.topic', params: { id: 'none' } }, 'It isn’t here anymore'],
  ['missing post', { state: 'browse.content', params: { pid: 'none' } }, 'It isn’t here anymore'],
] as const)('a link to something %s says so', async (_, address, title) => {
  await open(address)
  await screen.findByRole('heading', { name: title })
})

test.each([
  ['8.1.0', 'browse.channelpage'],
  // Nobody follows channels there.
  ['8.1.0-ac.50', 'browse.channel'],
])('on a server of version %s, a link to a channel opens %s', async (version, page) => {
  await open({ state: 'browse.channel', params: { chid: lunch.id } }, { version })
  expect(router.globals.current.name).toBe(page)
  await screen.findByRole('heading', { name: 'Lunch', level: 1 })
  await screen.findByRole('heading', { name: 'Soup today' })
})

test('the files of a community open for whoever joins, and stand in the address', async () => {
  const { data } = await open({ state: 'browse.community', params: { id: runners.id, path: 'files' } })
  const routes = library({ name: 'Routes', communityId: runners.id, membersMay: 'Read' })
  data.libraries.add(routes)
  const maps = data.folders.add(folder({ name: 'Maps', libraryId: routes.id }))
  await screen.findByText('The files are for members')
  await userEvent.click(screen.getByRole('button', { name: 'Join' }))
  await userEvent.click(await screen.findByRole('row', { name: 'Maps' }))
  await screen.findByRole('heading', { name: 'Maps' })
  expect(routerService.getParameter('path')).toBe(`files/${maps.id}`)
  expect(screen.queryByRole('button', { name: 'Add files' })).toBeNull()
  await userEvent.click(screen.getByRole('button', { name: 'Up to Routes' }))
  await screen.findByRole('heading', { name: 'Files' })
  await userEvent.click(screen.getByRole('tab', { name: 'Posts' }))
  await waitFor(() => expect(titles()).toHaveLength(3))
})

test('what stands beside the posts says when it didn’t load, and comes with another try', async () => {
  const { data, network } = await open({ state: 'browse.home' })
  data.feeds.change(runners.id, { widgets: [{ id: 'hint', type: 'Shortcuts', name: 'Before you run' }] })
  network.troubles.push({ request: `GET /api/v3/communityfeed/communities/${runners.id}/widgets`, effect: 'fails' })
  await routerService.goTo(inFeed)
  const again = await screen.findByRole('button', { name: 'Try again' })
  await screen.findByRole('heading', { name: 'Old shoes' })
  network.troubles.length = 0
  await userEvent.click(again)
  await screen.findByText('Before you run')
})

test('a post opens over the list, which stays as it was', async () => {
  await open(inFeed)
  await userEvent.click(await screen.findByRole('link', { name: 'Old shoes' }))
  const viewer = await screen.findByRole('dialog', { name: 'Runners' })
  await within(viewer).findByRole('heading', { name: 'Old shoes', level: 1 })
  await userEvent.keyboard('{Escape}')
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
  expect(titles()).toHaveLength(3)
})

test('whoever taps on a post right after typing a search gets that post', async () => {
  await open(inFeed)
  const shoesLink = await screen.findByRole('link', { name: 'Old shoes' })
  await userEvent.click(screen.getByRole('button', { name: 'Search these posts' }))
  await userEvent.type(screen.getByRole('searchbox'), 'quay')
  const { pointer } = userEvent.setup()
  await pointer({ keys: '[MouseLeft>]', target: shoesLink })
  await waitFor(() => expect(routerService.getParameter('keyword')).toBe('quay'))
  await pointer({ keys: '[/MouseLeft]', target: shoesLink })
  const viewer = await screen.findByRole('dialog', { name: 'Runners' })
  await within(viewer).findByRole('heading', { name: 'Old shoes', level: 1 })
})
