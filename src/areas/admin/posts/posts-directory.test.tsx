import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { post } from '~instance/posts/post'
import '~/kit/dialogs'
import '~/parts/posts/dialogs'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { jonas, locations, maya, top } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import { getSyncInfo } from './post-columns'
import './routes'

const welcome = channel({ name: 'Welcome' })
const days = (count: number) => new Date(Date.now() - count * 86_400_000).toISOString()
const story = (title: string, age: number, details = {}) =>
  post({ title, feedIds: [welcome.id], createdAt: days(age), updatedAt: days(age), ...details })
const posts = [
  story('Picnic', 1, { postType: 'Event', tags: ['Outside'], authorIds: [jonas.id] }),
  story('Open day', 2, { tags: ['Event'], authorIds: [maya.id] }),
  story('Kiln', 3, { postType: 'Page', tags: ['Event'], authorIds: [jonas.id] }),
  story('Clay', 4, { postType: 'Page', tags: ['Outside'], authorIds: [maya.id] }),
]

beforeAll(() => {
  registerRoutes(definedRoutes)
  pretendDesk()
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(200)
})
afterEach(async () => {
  toasts.clear()
  await closeDialogs()
})

async function open(parameters: Parameters<typeof routerService.navigate<'posts.directory.view'>>[1]) {
  const instance = await startInstance({
    posts,
    channels: [welcome],
    people: [jonas],
    locations,
    as: { ...maya, homeNetworkId: top.id },
  })
  await act(() => routerService.navigate('posts.directory.view', parameters))
  drawScreens()
  return { user: userEvent.setup(), ...instance }
}
const expectPosts = (...titles: string[]) =>
  waitFor(() =>
    expect(
      screen
        .queryAllByRole('row')
        .flatMap((row) => posts.find(({ title }) => row.textContent?.includes(title))?.title ?? []),
    ).toEqual(titles),
  )

test('a tag and a kind of the same name are two filters, and both are in the address', async () => {
  const { user } = await open({ view: 'all', tags: 'Event', postTypes: 'Page,Event' })
  await expectPosts('Kiln')
  // In the form, and among all that narrows the list.
  await user.click(screen.getAllByLabelText('Remove Event').at(-1)!)
  await expectPosts('Picnic', 'Kiln', 'Clay')
  await user.click(screen.getByLabelText('Events'))
  await expectPosts('Kiln', 'Clay')
  expect(router.globals.params.postTypes).toBe('Page')

  // Reports have states of their own; everything else goes along.
  await user.click(screen.getByLabelText('Published', { selector: 'input' }))
  await screen.findByLabelText('Remove Published')
  const leadsTo = (name: string) => screen.getByText(name).closest('a')?.getAttribute('href')
  expect(leadsTo('Reporting')).toBe('#!/posts/reporting?postTypes=Page')
  expect(leadsTo('Featured')).toBe('#!/posts/featured?postTypes=Page&status=Published')
})

test('a post that somebody changes stays at its place, and leaves a list to which it no longer belongs', async () => {
  const { user } = await open({ view: 'all', status: 'Published' })
  const choose = async (title: string, action: string) => {
    const row = screen.getAllByRole('row').find(({ textContent }) => textContent?.includes(title))
    await user.click(within(row!).getByRole('button', { name: /menu|more/i }))
    await user.click(await screen.findByRole('menuitem', { name: action }))
  }
  await expectPosts('Picnic', 'Open day', 'Kiln', 'Clay')
  await choose('Clay', 'Feature')
  await user.click(await screen.findByRole('button', { name: 'Feature' }))
  await waitFor(() => expect(toasts.at(-1)?.message).toMatch(/featured/))
  await expectPosts('Picnic', 'Open day', 'Kiln', 'Clay')
  await choose('Kiln', 'Unpublish')
  await user.click(await screen.findByRole('button', { name: 'Unpublish' }))
  await waitFor(() => expect(screen.queryByText('Kiln')).toBeNull())
})

test.each([
  [{ status: 'Active' }, 'Syncing from Intranet'],
  [{ status: 'Paused' }, 'Updates have stopped syncing from Intranet'],
  [{ syncStatus: 'Overridden', syncStatusUpdatedBy: 'Hannah' }, 'Hannah overrode the connector updates'],
  [{ syncStatus: 'Overridden', syncStatusUpdatedByUserId: 'j' }, 'Jonas overrode the connector updates'],
  [{ syncStatus: 'Overridden' }, 'Maya overrode the connector updates'],
] as const)('says of a post from a connector with %o: %s', (origin, text) => {
  const postOrigin = { name: 'Intranet', editingRule: 'Editable', ...origin } as const
  const authors = [{ userId: 'j', displayName: 'Jonas' }]
  expect(getSyncInfo({ postOrigin, authors, updatedBy: 'Maya' })?.text).toBe(text)
})
