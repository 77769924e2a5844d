import { act, cleanup, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, expect, test } from 'vitest'
import { content } from '~instance/library/content'
import { topic } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { libraryEvents } from '~/data/library/library-events'
import { ovQueryClient } from '~/parts/screens/query-client'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import './routes'

const list = content({ name: 'Packing list', type: 'Document', fileName: 'list.docx', libraryId: 'house' })
const card = content({ name: 'Chalk board', type: 'Card', templateType: 'orvanti.card.menu' })
const menu = post({ title: 'What we cook', postType: 'Content', contentId: card.id, authorIds: [maya.id] })
const news = post({ title: 'Two boxes each', postType: 'Content', contentId: list.id, authorIds: [maya.id] })

const craft = topic({ name: 'Craft', memberIds: [maya.id] })
const chapters = ['Fire', 'Dig', 'Secret', 'Shape'].map((title) =>
  post({ title, postType: 'Page', authorIds: [maya.id], feedIds: [craft.id] }),
)
const lineOf = (title: string) => ({ id: title, name: '', pageId: chapters.find((page) => page.title === title)?.id })
craft.sitemap = [
  { ...lineOf('Dig'), children: [] },
  {
    id: 'later',
    name: 'Later',
    children: [
      { ...lineOf('Secret'), isDisabled: true, children: [] },
      { ...lineOf('Shape'), children: [] },
      { ...lineOf('Fire'), children: [] },
    ],
  },
]

beforeAll(() => {
  const home = () => Promise.resolve({ default: () => <h1>Home</h1> })
  registerRoutes([
    { name: 'browse', url: '/browse', redirectTo: 'browse.home' },
    { name: 'browse.home', url: '/home', component: home },
    ...definedRoutes,
  ])
})
afterEach(() => {
  cleanup()
  ovQueryClient.clear()
})

async function open(page: StateReference) {
  const posts = [news, menu, ...chapters]
  const started = await startInstance({
    as: maya,
    people: [maya, jonas],
    contents: [list, card],
    feeds: [craft],
    posts,
  })
  await routerService.navigate('browse.home')
  await routerService.goTo(page)
  drawScreens()
  return started
}

test('a post opens by its id and counts once, and a content opens where there is no such post', async () => {
  const { data } = await open({ state: 'browse.content', params: { pid: news.id, cid: list.id } })
  await screen.findByRole('heading', { name: 'Two boxes each' })
  const countViews = () => data.analyticsEvents.all().filter(({ name }) => name === 'PostView').length
  await waitFor(() => expect(countViews()).toBe(1))
  cleanup()
  await open({ state: 'browse.content', params: { pid: 'gone', cid: list.id } })
  await screen.findByRole('heading', { name: 'Packing list', level: 1 })
  await screen.findByRole('button', { name: 'Open' })
})

test('a page ends with the one before and the one after it, as its topic has them', async () => {
  await open({ state: 'browse.page', params: { id: lineOf('Dig').pageId ?? '' } })
  const next = await screen.findByRole('link', { name: /Next.*Shape/ })
  expect(screen.queryByRole('link', { name: /^Previous/ })).toBeNull()
  await userEvent.click(next)
  await screen.findByRole('link', { name: /Previous.*Dig/ })
  await userEvent.keyboard('{ArrowRight}')
  await screen.findByRole('heading', { name: 'Fire', level: 1 })
  await screen.findByRole('link', { name: /Previous.*Shape/ })
  expect(screen.queryByRole('link', { name: /^Next/ })).toBeNull()
})

test('a card of the library runs in its post, as a page of another origin', async () => {
  await open({ state: 'browse.content', params: { pid: menu.id } })
  const frame = await screen.findByTitle<HTMLIFrameElement>('Card')
  expect(new URL(frame.src).origin).not.toBe(window.location.origin)
  expect((await fetch(frame.src)).status).toBe(200)
})

test('only the content on show closes its page when somebody deletes it', async () => {
  await open({ state: 'browse.content', params: { cid: list.id } })
  await screen.findByRole('heading', { name: 'Packing list', level: 1 })
  const remove = (id: string) =>
    act(async () =>
      libraryEvents.fireEvent({ type: ConsoleEventEnums.Library.ContentDelete, state: 'success', item: { id } }),
    )
  await remove('another')
  screen.getByRole('heading', { name: 'Packing list', level: 1 })
  await remove(list.id)
  await waitFor(() => expect(router.globals.current.name).toBe('browse.home'))
})
