import { act, cleanup, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { article } from '~instance/articles/article'
import { articlesOf } from '~instance/articles/articles'
import { streamOf } from '~instance/core/message-stream'
import { richText, says } from '~instance/core/rich-text'
import { topic } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { pageApiService } from '~/data/pages/page-api-service'
import { loadScreenBundle } from '~/parts/screens/load-screen'
import { ovQueryClient } from '~/parts/screens/query-client'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { jobsStreamingService } from '~/platform/streams/jobs-streaming-service'
import { messageStreamingService } from '~/platform/streams/message-streaming-service'
import { toasts } from '~/platform/toasts'
import { pretendDesk } from '~/testing/desk'
import { startInstance, whenAnswered } from '~/testing/instance'
import { hannah, jonas, maya } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../routes'
import '../screens'

const craft = topic({ name: 'Craft' })
const kiln = post({
  title: 'The kiln',
  postType: 'Page',
  authorIds: [maya.id, hannah.id],
  feedIds: [craft.id],
  content: richText(says('It is hot.')),
})
const diary = post({ title: 'A day at the wheel', postType: 'Story', authorIds: [maya.id] })
const translated = { postId: kiln.id, syncedAt: '2026-01-01T00:00:00.000Z' }
const articles = [
  article({ ...translated, languageKey: 'de', draft: { title: 'Der gute Ofen' }, syncSource: 'User' }),
  article({ ...translated, languageKey: 'pt', draft: { title: 'O forno' }, syncSource: 'ContentIntelligence' }),
]

beforeAll(() => {
  const home = () => Promise.resolve({ default: () => <h1>Home</h1> })
  registerRoutes([{ name: 'browse', url: '/browse', component: home }, ...definedRoutes])
})
beforeEach(() => {
  pretendDesk()
  localStorage.clear()
})
afterEach(() => {
  cleanup()
  ovQueryClient.clear()
  toasts.clear()
})

async function start(as = maya) {
  const instance = await startInstance({
    as,
    people: [maya, hannah, jonas],
    feeds: [craft],
    posts: [kiln, diary],
    articles,
  })
  vi.spyOn(jobsStreamingService, 'getStatus').mockReturnValue({ isStarted: true })
  streamOf(instance.data).listeners.add(({ message }) => messageStreamingService.dispatchMessage(message))
  await routerService.navigate('browse')
  drawScreens()
  return { ...instance, user: userEvent.setup() }
}
const title = () => screen.findByRole<HTMLTextAreaElement>('textbox', { name: 'Title' })
const press = async (user: ReturnType<typeof userEvent.setup>, name: string) =>
  user.click((await screen.findAllByRole('button', { name })).at(-1) ?? document.body)

test('a new page has its place from the beginning, and is read by others once it is published, not before', async () => {
  const { user, signInAs } = await start()
  await act(() => routerService.navigate('browsePageCreate', { feedIds: craft.id }))
  await user.type(await title(), 'Clean your brushes')
  expect(router.globals.current.name).toBe('browsePageEdit')
  const id = routerService.getParameter('id')
  await press(user, 'Publish')
  expect(screen.getByRole('region', { name: 'Publishing' }).textContent).toContain('Only those who work on it')
  await press(user, 'Publish')
  await waitFor(() => expect(toasts.map(({ message }) => message)).toContain('People can read it now.'))
  cleanup()
  await signInAs(jonas)
  expect((await pageApiService.getPublishedPage(id)).title).toBe('Clean your brushes')
})

test('publishing offers to translate again, leaves alone what a person has corrected, and gives back what goes', async () => {
  const { user, data } = await start()
  await act(() => routerService.navigate('browsePageEdit', { id: kiln.id }))
  await user.type(await title(), ' is warm')
  await press(user, 'Publish')
  await press(user, 'Publish')
  const question = within(await screen.findByRole('dialog'))
  const choice = (name: RegExp) => question.getByRole<HTMLInputElement>('checkbox', { name })
  expect([choice(/German/).checked, choice(/Portuguese/).checked]).toEqual([false, true])

  await user.click(choice(/German/))
  await press(user, 'Update')
  await waitFor(() => expect(articlesOf(kiln, data)[1]?.draft.title).toContain('is warm'))
  await act(() => routerService.changeParameters({ language: 'de' }))
  await press(user, 'Undo the translation')
  await waitFor(async () => expect((await title()).value).toBe('Der gute Ofen'))
})

test.each(['Title', 'In short'])('what the server doesn’t take in “%s” isn’t to be tried again', async (name) => {
  const { user } = await start()
  const { fetch } = globalThis
  globalThis.fetch = async (input, init) =>
    new Request(input, init).method === 'PATCH' ? new Response('', { status: 413 }) : fetch(input, init)
  await act(() => routerService.navigate('browsePageEdit', { id: kiln.id, panel: 'details' }))
  await user.type(await screen.findByRole('textbox', { name }), '!')
  await press(user, 'Publish')
  await press(user, 'Publish')
  await whenAnswered()
  expect(toasts.map(({ message }) => message)).toEqual([expect.stringMatching(/doesn’t take/)])

  globalThis.fetch = fetch
  await press(user, 'Publish')
  await waitFor(() => expect(toasts.map(({ message }) => message)).toContain('People can read it now.'))
})

test('somebody without the right sees no editor, and can’t save over anything', async () => {
  await start(jonas)
  await act(() => routerService.navigate('browsePageEdit', { id: kiln.id }))
  await screen.findByText('It is gone, or you may not change it.')
  expect(screen.queryByRole('textbox') ?? screen.queryByRole('button', { name: 'Try again' })).toBeNull()
})

test('a language that was hidden can be shown again', async () => {
  const { user, data } = await start()
  await act(() => routerService.navigate('browsePageEdit', { id: kiln.id, panel: 'languages' }))
  const settle = async (action: string) => {
    await user.click(await screen.findByRole('button', { name: 'More for German' }))
    await user.click(await screen.findByRole('menuitem', { name: action }))
  }
  const isHidden = () => articlesOf(kiln, data).find(({ languageKey }) => languageKey === 'de')?.isHidden
  await settle('Hide it from readers')
  await screen.findByText('Hidden')
  expect(isHidden()).toBe(true)
  await settle('Show it to readers')
  await waitFor(() => expect(isHidden()).toBe(false))
})

test('mounted by name, the editor keeps language and panel to itself', async () => {
  const { user } = await start()
  const element = document.body.appendChild(document.createElement('div'))
  await act(() => loadScreenBundle('pageEdit', element, { postId: kiln.id, language: 'de' }))
  expect((await title()).value).toBe('Der gute Ofen')
  await press(user, 'Publish')
  await screen.findByRole('region', { name: 'Publishing' })
  expect(router.globals.current.name).toBe('browse')

  await act(() => loadScreenBundle('pageEdit', element, { postId: diary.id, postType: 'story' }))
  await waitFor(async () => expect((await title()).value).toBe('A day at the wheel'))
  await act(async () => window.ovScreenUnmounts?.pageEdit?.(element))
  element.remove()
})
