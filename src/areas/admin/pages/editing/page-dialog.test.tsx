import { parseDateTime } from '@internationalized/date'
import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test, vi } from 'vitest'
import { topic } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import '~/kit/dialogs'
import { pageApiService } from '~/data/pages/page-api-service'
import { pagesHelper } from '~/data/pages/pages-helper'
import { registerRoutes, routerService } from '~/platform/router/router'
import { toInstant } from '~/platform/time/time-zone-helper'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { maya, zainab } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../dialogs'
import { changePage, findWindowProblem, readPageDraft } from './page-draft'

const craft = topic({ name: 'Craft' })
const safety = topic({ name: 'Safety' })
const window = { timeZone: 'UTC', startDate: '2027-05-03T07:00:00', endDate: '2029-05-03T07:00:00' }
const chisels = post({
  title: 'Sharpening a chisel',
  postType: 'Page',
  authorIds: [maya.id],
  feedIds: [craft.id],
  tags: ['Tools'],
  schedule: window,
})

pretendDesk()
// A phone leads to the dialog first.
vi.stubGlobal('innerWidth', 390)
const editor = () => Promise.resolve({ default: () => <h1>Editor</h1> })
registerRoutes([{ name: 'browsePageEdit', url: '/write/page/{id}?language&panel', component: editor }])
afterEach(closeDialogs)
const start = () => startInstance({ feeds: [craft, safety], posts: [chisels], as: maya })

async function open(model: Parameters<typeof pagesHelper.openCreateOrEditPage>[0]) {
  drawScreens()
  act(() => void pagesHelper.openCreateOrEditPage(model))
  return { user: userEvent.setup(), dialog: within(await screen.findByRole('dialog')) }
}

test('another name sends nothing but the name, so that cover, window and topics stay', async () => {
  await start()
  const save = vi.spyOn(pageApiService, 'patchPage')
  const { user, dialog } = await open({ id: chisels.id })
  const name = await dialog.findByRole('textbox', { name: /Name/ })
  expect(dialog.getByRole<HTMLButtonElement>('button', { name: 'Save' }).disabled).toBe(true)
  await user.clear(name)
  await user.type(name, 'Sharp chisels')
  await user.click(dialog.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(save).toHaveBeenCalledExactlyOnceWith(chisels.id, { name: 'Sharp chisels' }))
})

test('a new page is the person’s own, is in the topic in which it was begun, and leads on to its text', async () => {
  await start()
  const { user, dialog } = await open({ topic: { id: craft.id, name: 'Craft' } })
  const create = dialog.getByRole<HTMLButtonElement>('button', { name: 'Create page' })
  await user.type(dialog.getByRole('textbox', { name: /Name/ }), 'Glue')
  await user.click(create)
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
  const page = (await pageApiService.getPages()).items.find(({ name }) => name === 'Glue')
  expect(page).toMatchObject({
    publishStatus: 'NotPublished',
    topics: [{ topicId: craft.id }],
    authors: [{ userId: maya.id }],
  })
  await screen.findByText('Editor')
  expect(routerService.getParameter('id')).toBe(page?.id)
})

test('a planned page needs a start, and no end before it', () => {
  const at = (day: string, time = day && '09:00') => ({ day, time })
  const problemOf = (first: ReturnType<typeof at>, last: ReturnType<typeof at>) =>
    findWindowProblem({ choice: 'scheduled', start: first, end: last })
  expect(problemOf(at(''), at(''))).toBe('start')
  expect(problemOf(at('2027-03-02'), at(''))).toBeUndefined()
  expect(problemOf(at('2027-03-02'), at('2027-03-02'))).toBe('end')
  expect(problemOf(at('2027-03-02'), at('2027-03-03', ''))).toBe('end')
})

test('it opens by the clock of whoever plans it, and an old window goes when it is to be out at once', async () => {
  await start()
  const before = readPageDraft(await pageApiService.getPage(chisels.id))
  const day = { day: '2028-01-10', time: '09:00' }
  const planned = { ...before, publication: { ...before.publication, choice: 'scheduled' as const, start: day } }
  const { schedule } = await changePage(chisels.id, { before, after: planned })
  expect(schedule?.startAt).toBe(toInstant(parseDateTime('2028-01-10T09:00')).toISOString())

  const now = { ...planned, publication: { ...planned.publication, choice: 'now' as const } }
  expect((await changePage(chisels.id, { before: planned, after: now })).publishStatus).toBe('Published')
})

test('what a colleague has added meanwhile stays', async () => {
  await start()
  const before = readPageDraft(await pageApiService.getPage(chisels.id))
  await pageApiService.patchPage(chisels.id, { feedIds: [craft.id, safety.id], tags: ['Tools', 'Wood'] })
  const after = {
    ...before,
    tags: ['Steel'],
    feedIds: [...before.feedIds],
    authors: [{ id: zainab.id, name: 'Zainab' }],
  }
  const { tags, topics } = await changePage(chisels.id, { before, after })
  expect(tags.toSorted()).toEqual(['Steel', 'Wood'])
  expect(topics.map(({ topicName }) => topicName)).toEqual(['Craft', 'Safety'])
})
