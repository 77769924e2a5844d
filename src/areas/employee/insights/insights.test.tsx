import { cleanup, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { newRecord } from '~instance/core/table'
import { fromNow } from '~instance/core/times'
import { community, topic } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { insightsClient } from '~/data/insights/insights-client'
import '~/kit/dialogs'
import { ovQueryClient } from '~/parts/screens/query-client'
import * as downloads from '~/platform/files/download'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, maya as owner } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import './routes'

/** Here she owns nothing but her topic. */
const maya = { ...owner, rights: [] }
const runners = community({ name: 'Runners', memberIds: [hannah.id], privacyType: 'Private' })
const craft = topic({ name: 'Craft', memberIds: [maya.id], privacyType: 'Private' })
const quay = post({ title: 'Round the quay', authorIds: [jonas.id], feedIds: [runners.id] })
const bowls = post({ title: 'Bowls', authorIds: [maya.id], feedIds: [craft.id] })

const view = (postId: string, personId: string, readLevel: string) => ({
  ...newRecord(),
  createdAt: fromNow({ minutes: -5 }),
  name: 'PostView',
  personId,
  details: { metaData: { postId, readLevel, timeZone: 'UTC' } },
})

beforeAll(() => registerRoutes([{ name: 'browse', url: '/browse' }, ...definedRoutes]))
afterEach(() => {
  cleanup()
  ovQueryClient.clear()
  vi.restoreAllMocks()
})

async function open(as: typeof jonas, address: { postid: string } | { feedid: string }) {
  const started = await startInstance({
    as,
    people: [maya, jonas, hannah],
    feeds: [{ ...runners, memberIds: [hannah.id, jonas.id, maya.id, 'gone'] }, craft],
    posts: [quay, bowls],
    analyticsEvents: [view(quay.id, maya.id, 'Read'), view(quay.id, maya.id, ''), view(bowls.id, jonas.id, 'Read')],
  })
  await routerService.navigate('browse.insights', address)
  drawScreens()
  return started
}
const figure = (name: string) => screen.findByRole('button', { name: new RegExp(`^${name}\\s*[\\d–]`) })

test('authors see whom their post reached, and who is behind a figure', async () => {
  const { data } = await open(jonas, { postid: quay.id })
  // Three people belong to the community, and one of them came twice.
  expect((await figure('Reach')).textContent).toContain('33%')
  // Before it was written, nobody could read it.
  expect((await figure('Reach')).textContent).not.toContain('than before')
  expect(await screen.findByRole('rowheader', { name: 'Only glanced at' })).toBeTruthy()
  // One of them opened it twice.
  const table = within(await screen.findByRole('table', { name: 'Shown and opened' }))
  expect(table.getAllByRole('columnheader').map(({ textContent }) => textContent)).toContain('People')

  data.reactions.add({ ...newRecord(), contentId: quay.id, personId: hannah.id, reactionType: 'like' })
  await ovQueryClient.refetchQueries()
  await waitFor(async () => expect((await figure('Reach')).textContent).toContain('67%'))
  await userEvent.click(await figure('Reach'))
  const list = await screen.findByRole('grid', { name: 'Who, and when' })
  await within(list).findByText('Reaction (Like)')
  expect(within(list).getAllByText(maya.displayName)).toHaveLength(2)
  expect(router.globals.params.charttype).toBe('postReach')
})

test('where nobody was meant, readers are a number and no share', async () => {
  await open(maya, { postid: bowls.id })
  expect((await figure('Reach among followers')).textContent).not.toContain('%')
})

test('whoever neither wrote a post nor runs its feed is told so, and refused by the server', async () => {
  await open(maya, { postid: quay.id })
  await screen.findByText('You see figures of what you write or run')
  expect(screen.queryByText('Reach')).toBeNull()
  const criteria = { postIds: [quay.id], startDate: new Date(0), endDate: new Date() }
  const answer = insightsClient.countEvents({ eventNames: ['PostView'] }, criteria, [criteria])
  await expect(answer).rejects.toMatchObject({ error: { status: 403 } })
})

test('without a post there are no figures, and not those of everybody’s posts', async () => {
  await startInstance({ as: owner, people: [owner], posts: [quay], analyticsEvents: [view(quay.id, maya.id, 'Read')] })
  const span = { startDate: new Date(0), endDate: new Date() }
  const events = { eventNames: ['PostView'] }
  const countAll = async (postIds?: string[]) => {
    const [result] = await insightsClient.countEvents(events, { ...span, postIds }, [span])
    const { size } = await insightsClient.getEvents(events, { ...span, postIds }, { start: 0, limit: 10 })
    return [result?.totalValue, size]
  }
  expect([await countAll(), await countAll([])]).toEqual([
    [1, 1],
    [0, 0],
  ])
})

test('whoever runs a feed counts what happens there, and nothing else', async () => {
  await open(hannah, { feedid: runners.id })
  await screen.findByRole('table', { name: 'Kinds of new posts' })
  await userEvent.click(await screen.findByRole('button', { name: / - / }))
  await userEvent.click(await screen.findByRole('radio', { name: 'All time' }))
  await waitFor(() => expect(screen.queryByText(/Compared with/)).toBeNull())
  const span = { startDate: new Date(0), endDate: new Date() }
  const events = { eventNames: ['PostView'], groupBy: 'PostId' } as const
  const [all] = await insightsClient.countEvents(events, span, [span])
  expect(all?.items).toMatchObject([{ name: quay.id, count: 2 }])
  const ofOthers = insightsClient.countEvents(events, { ...span, feedIds: [craft.id] }, [span])
  await expect(ofOthers).rejects.toMatchObject({ error: { status: 403 } })
})

const readText = (file: Blob): Promise<string> =>
  new Promise((resolve) => {
    const reader = new FileReader()
    reader.addEventListener('load', () => resolve(String(reader.result)))
    reader.readAsText(file)
  })

test('an export has a row for each event, and one without any says so', async () => {
  const saved = vi.spyOn(downloads, 'downloadBlob').mockImplementation((_blob, name, _fail, done) => done?.(name))
  const { data } = await open(jonas, { postid: quay.id })
  for (let count = 0; count < 100; count++) data.analyticsEvents.add(view(quay.id, maya.id, 'Skimmed'))
  await userEvent.click(await figure('Reach'))
  const save = async (format: string) => {
    await userEvent.click(await screen.findByRole('button', { name: 'Export' }))
    await userEvent.click(await screen.findByRole('menuitem', { name: format }))
  }
  await save('JSON')
  await waitFor(() => expect(saved).toHaveBeenCalled())
  const rows = JSON.parse(await readText(saved.mock.calls[0]![0]))
  expect(rows).toHaveLength(102)
  expect(rows[0]).toMatchObject({ user: { id: maya.id, name: maya.displayName }, eventType: 'View (Skimmed)' })

  await routerService.changeParameters({ charttype: 'postLinkClicks' })
  await screen.findByRole('heading', { name: 'Followed links' })
  await save('CSV')
  await waitFor(() => expect(toasts.at(-1)?.message).toContain('nothing to export'))
  expect(saved).toHaveBeenCalledTimes(1)
})

test('a figure that didn’t load says so, and comes with another try', async () => {
  const { network } = await open(jonas, { postid: quay.id })
  await figure('Reach')
  network.troubles.push({ request: 'POST /api/v3/contentfeed/analytics', effect: 'fails' })
  await routerService.changeParameters({ startdate: '2024-01-01', enddate: '2024-01-31' })
  const [again] = await screen.findAllByRole('button', { name: 'Try again' })
  network.troubles.length = 0
  await userEvent.click(again!)
  await figure('Shown')
})
