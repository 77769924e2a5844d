import { cleanup, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { community } from '~instance/feeds/feed'
import { mention } from '~instance/mentions/stored-mention'
import { sectionMenu } from '~instance/navigation/section-menu'
import { post } from '~instance/posts/post'
import { sectionMenuHelper } from '~/data/navigation/section-menu-helper'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import { ovQueryClient } from '~/parts/screens/query-client'
import { registerRoutes } from '~/platform/router/router'
import type { RichTextContent } from '~/platform/texts/rich-text'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { putAllInSight } from '~/testing/sight'
import { drawWithTexts } from '~/testing/texts'
import { RichTextWithMentions } from './rich-text-with-mentions'

const runners = community({ name: 'Runners', memberIds: [maya.id] })
const desks = post({ title: 'Desks', postType: 'Page' })
const draft = post({ title: 'Draft', postType: 'Page', status: 'Draft', authorIds: [maya.id] })
const mentions = {
  Desks: mention('Desks', 'page', desks.id),
  Draft: mention('Draft', 'page', draft.id),
  Gone: mention('Gone', 'page', 'gone'),
  Runners: mention('Runners', 'feed', runners.id),
  Maya: mention('Maya', 'user', maya.id),
}
const types = { page: 'Page', feed: 'Feed', user: 'User' } as const

registerRoutes([
  { name: 'browse', url: '/browse' },
  { name: 'browse.page', url: '/page/{id}' },
  { name: 'browse.userprofile', url: '/userprofile/{id}' },
])

let data: Awaited<ReturnType<typeof startInstance>>['data']
beforeEach(async () => {
  putAllInSight()
  ;({ data } = await startInstance({
    feeds: [runners],
    posts: [desks, draft],
    people: [maya],
    mentions: Object.values(mentions),
    as: jonas,
  }))
})
afterEach(() => ovQueryClient.clear())

function show(name: keyof typeof mentions) {
  const { id, type, resourceId } = mentions[name]
  const resource = { id: resourceId, type: types[type as keyof typeof types], name }
  const content: RichTextContent = {
    blocks: [{ text: `@${name}`, entityRanges: [{ offset: 0, length: name.length + 1, key: 0 }] }],
    entityMap: { 0: { type: 'mention', data: { mention: { id, resource } } } },
  }
  drawWithTexts(<PlacedScreen Screen={RichTextWithMentions} properties={{ content }} />)
}

test('a mention leads to its page', async () => {
  show('Desks')
  expect((await screen.findByRole('link', { name: '@Desks' })).getAttribute('href')).toBe(`#!/browse/page/${desks.id}`)
})

test('a colleague’s name leads to their page only where the menu has people', async () => {
  show('Maya')
  await screen.findByRole('link', { name: '@Maya' })
  cleanup()

  sectionMenu(data).settings = [{ key: 'Home', name: 'Home' }]
  sectionMenuHelper.clearCache()
  show('Maya')
  await userEvent.click(await screen.findByRole('button', { name: '@Maya' }))
  await screen.findByRole('article', { name: 'Maya Okafor', hidden: true })
  expect(screen.queryByRole('link', { name: 'See profile', hidden: true })).toBeNull()
})

test.each([
  ['Gone', 'This content was deleted'],
  ['Draft', 'This content is not published'],
] as const)('"%s" is no link, and says why', async (name, reason) => {
  show(name)
  await userEvent.click(await screen.findByRole('button', { name: `@${name}` }))
  expect(await screen.findByText(reason)).toBeDefined()
  expect(screen.queryByRole('link')).toBeNull()
})

test('people join a community from inside the text, and go on in its menu', async () => {
  show('Runners')
  await userEvent.click(await screen.findByRole('button', { name: '@Runners' }))
  await userEvent.click(await screen.findByRole('button', { name: 'Join', hidden: true }))
  await vi.waitFor(() => expect(screen.getByRole('button', { name: 'Joined', hidden: true })).toBeDefined())
  expect(document.body.textContent).toContain('2 Members')

  // In the card, or the pointer would leave it on its way to the menu.
  await userEvent.click(screen.getByRole('button', { name: 'Joined', hidden: true }))
  const menu = await screen.findByRole('menu', { name: 'Runners', hidden: true })
  expect(screen.getByRole('article', { name: 'Runners', hidden: true }).closest('[popover]')?.contains(menu)).toBe(true)
})
