import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { community, topic } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import '~/kit/dialogs'
import { pageApiService } from '~/data/pages/page-api-service'
import { pagesHelper } from '~/data/pages/pages-helper'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { jonas, locations, maya, top } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../routes'

// Both belong above the place where their editors work.
const craft = topic({ name: 'Craft', networkId: top.id })
const safety = topic({ name: 'Safety', networkId: top.id })
const page = (title: string, daysAgo: number, more: Partial<ReturnType<typeof post>> = {}) =>
  post({
    title,
    postType: 'Page',
    authorIds: [maya.id],
    feedIds: [craft.id],
    updatedAt: new Date(Date.now() - daysAgo * 86_400_000).toISOString(),
    ...more,
  })
const pages = [page('Glazes', 1), page('Handles', 2, { feedIds: [craft.id, safety.id] }), page('Kilns', 3)]
const draft = page('Walnut', 4, { status: 'Draft', feedIds: [] })

beforeAll(() => {
  registerRoutes([...definedRoutes, { name: 'channels' }, { name: 'channels.edit', url: '/{id}/edit' }])
  pretendDesk()
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(200)
})
afterEach(closeDialogs)

const start = (as = maya) => startInstance({ feeds: [craft, safety], posts: [...pages, draft], locations, as })
async function open(id: string) {
  await act(() => routerService.navigate('pages.directory.pages', { id }))
  drawScreens()
  return userEvent.setup()
}
const names = () =>
  screen
    .queryAllByRole('row')
    .map((row) => [...pages, draft].find(({ title }) => row.textContent?.includes(title))?.title)
    .filter(Boolean)
const expectPages = (...titles: string[]) => waitFor(() => expect(names()).toEqual(titles))
const rowOf = (title: string) => within(screen.getByRole('row', { name: new RegExp(title) }))

test('a page that has changed stays in its place, and leaves a view to which it no longer belongs', async () => {
  await start()
  await open('published')
  await expectPages('Glazes', 'Handles', 'Kilns')
  const change = async (changes: Parameters<typeof pageApiService.patchPage>[1]) => {
    const [, , { id } = draft] = pages
    await pageApiService.patchPage(id, changes)
    act(() => pagesHelper.fireEvent({ type: ConsoleEventEnums.Pages.PageUpdate, state: 'success', items: [{ id }] }))
  }
  await change({ caption: 'Hot' })
  await expectPages('Glazes', 'Handles', 'Kilns')
  await change({ status: 'Draft' })
  await expectPages('Glazes', 'Handles')

  await act(() => routerService.navigate('pages.directory.pages', { id: 'unpublished' }))
  await expectPages('Kilns', 'Walnut')
})

test('pages are taken out of a topic together, and stay where else they are', async () => {
  const { data } = await start()
  const user = await open(craft.id)
  await expectPages('Glazes', 'Handles', 'Kilns')
  screen.getByRole('heading', { name: /Craft/ })
  for (const title of ['Glazes', 'Handles']) await user.click(rowOf(title).getByRole('checkbox'))
  const bar = within(await screen.findByRole('toolbar', { name: '2 selected' }))
  expect(bar.queryByRole('button', { name: 'Delete' })).toBeNull()
  await user.click(bar.getByRole('button', { name: 'Remove' }))
  await user.click(within(await screen.findByRole('dialog')).getByRole('button', { name: 'Remove' }))
  await expectPages('Kilns')
  expect(screen.queryByRole('toolbar')).toBeNull()
  expect(data.posts.get(pages[1]?.id ?? '').feedIds).toEqual([safety.id])
})

test('pages are narrowed by their topics, and by no other feed', async () => {
  const { data } = await start()
  data.feeds.add(community({ name: 'Safety first', memberIds: [maya.id] }))
  const user = await open('all')
  await expectPages('Glazes', 'Handles', 'Kilns', 'Walnut')
  await user.click(screen.getByRole('button', { name: 'Published to' }))
  await user.type(await screen.findByRole('combobox', { name: 'Published to' }), 'safe')
  const offered = await screen.findAllByRole('option', { name: /^Safety/ })
  expect(offered).toHaveLength(1)
  await user.click(offered[0]!)
  await expectPages('Handles')
})

test('the name of a channel in which a page stands leads to the channel', async () => {
  const welcome = channel({ name: 'Welcome' })
  await startInstance({ channels: [welcome], posts: [page('Maps', 1, { feedIds: [welcome.id] })], locations, as: maya })
  const user = await open('all')
  await user.click(await screen.findByRole('button', { name: 'Welcome' }))
  await waitFor(() => expect(router.globals.current.name).toBe('channels.edit'))
  expect(router.globals.params.id).toBe(welcome.id)
})

test('an editor of one topic finds its pages, and nothing that the server refuses', async () => {
  await start({ ...jonas, rights: [`feeds.topic.${safety.id}.rw`] })
  const user = await open('all')
  await expectPages('Handles')
  await user.click(rowOf('Handles').getByRole('button', { name: /Handles/ }))
  const entries = (await screen.findAllByRole('menuitem')).map(({ textContent }) => textContent)
  expect(entries).toEqual(['Edit', 'Unpublish'])
})
