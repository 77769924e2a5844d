import { act, cleanup, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type Broadcast, broadcast } from '~instance/broadcasts/broadcast'
import { isRunning } from '~instance/broadcasts/running'
import { fromNow, madeDaysAgo } from '~instance/core/times'
import '~/kit/dialogs'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { harbourHouse, locations, maya, millYard, top } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../dialogs'
import '../routes'

registerRoutes(definedRoutes)
beforeEach(() => void vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(200))
afterEach(async () => {
  vi.useRealTimers()
  toasts.clear()
  await closeDialogs()
})

const waiting = (title: string, others: Partial<Broadcast> = {}) =>
  broadcast({ title }, { run: undefined, networkId: harbourHouse.id, ...others })

const start = (broadcasts: Broadcast[], others = {}) =>
  startInstance({ broadcasts, locations, as: { ...maya, homeNetworkId: top.id }, ...others })

async function open(parameters: Parameters<typeof routerService.navigate<'broadcasts.directory.list'>>[1] = {}) {
  await act(() => routerService.navigate('broadcasts.directory.list', parameters))
  drawScreens()
}
const press = async (name: string | RegExp, within_ = screen as Pick<typeof screen, 'findByRole'>) =>
  userEvent.click(await within_.findByRole('button', { name }))
const row = (name: string | RegExp) => screen.findByRole('row', { name })

test('among thousands, one is found by typing and started from its card; after a reload the list is as it was', async () => {
  const drill = waiting('Leave the kiln')
  const others = Array.from({ length: 5000 }, (_, index) => waiting(`Notice ${index}`))
  const { data } = await start([...others, drill])
  pretendDesk(false)
  await open({ type: 'Manual' })
  await userEvent.type(await screen.findByRole('searchbox'), 'kiln')
  const card = within(await row(/Leave the kiln/))
  await waitFor(() => expect(screen.getAllByRole('row')).toHaveLength(1))
  await press('Start', card)
  await press('Start', within(await screen.findByRole('dialog')))
  await card.findByText('Running')
  expect(isRunning(drill.id, data)).toBe(true)

  cleanup()
  expect(router.globals.params).toMatchObject({ type: 'Manual', search: 'kiln' })
  drawScreens()
  await press('Stop', within(await row(/Leave the kiln/)))
})

test('what ends by itself no longer says “Running”, and ticks stay', async () => {
  const { data } = await start([waiting('Lunch', { run: { activatedAt: fromNow({ minutes: -1 }) } }), waiting('Tea')])
  pretendDesk()
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  await open()
  await within(await row(/Lunch/)).findByText('Running')
  await userEvent.click(within(await row(/Tea/)).getByRole('checkbox'))
  data.broadcasts.change(data.broadcasts.all()[0]?.id ?? '', { run: undefined })
  act(() => void vi.advanceTimersByTime(15_000))
  await waitFor(() => expect(screen.queryByText('Running')).toBeNull())
  screen.getByRole('toolbar', { name: '1 selected' })
})

test('a list keeps to its own kind and place, whatever the address asks for', async () => {
  await start([
    waiting('By hand'),
    waiting('At Mill Yard', { networkId: millYard.id }),
    waiting('Planned', { type: 'Schedule' }),
  ])
  pretendDesk()
  await open({ type: 'manual', status: 'scheduled', location: harbourHouse.id })
  await row(/By hand/)
  expect(screen.queryByRole('row', { name: /Planned|Mill Yard/ })).toBeNull()
  await userEvent.click(await screen.findByRole('button', { name: /Scheduled|Status/ }))
  expect(screen.queryByRole('option', { name: 'Scheduled' })).toBeNull()
})

test('what was sent at once and is over stands below what waits for its start, and starts again only from its menu', async () => {
  const priority = 'Critical'
  await start([waiting('Storm', { type: 'Immediate', priority }), waiting('Leave the building', { priority })])
  pretendDesk()
  await open()
  within(await row(/Leave the building/)).getByRole('button', { name: 'Start' })
  const over = within(await row(/Storm/))
  expect(over.queryByRole('button', { name: 'Start' })).toBeNull()
  expect((await row(/Storm/)).compareDocumentPosition(await row(/Leave/))).toBe(Node.DOCUMENT_POSITION_PRECEDING)
  await userEvent.click(over.getByRole('button', { name: /More|Act/ }))
  await screen.findByRole('menuitem', { name: 'Start' })
})

test('history begins with the last thirty days, and goes back further', async () => {
  const run = (title: string, days: number) => ({
    ...madeDaysAgo(days),
    id: `run ${title}`,
    broadcast: waiting(title),
    run: { activatedAt: fromNow({ days: -days }) },
    deactivatedAt: fromNow({ days: -days, minutes: 5 }),
  })
  await start([], { broadcastRuns: [run('Gate open', 3), run('Storm', 50)] })
  pretendDesk()
  await open({ type: 'history' })
  await row(/Gate open/)
  expect(screen.queryByRole('row', { name: /Storm/ })).toBeNull()
  await press('Last 30 days')
  await press('Last 90 days')
  await row(/Storm/)
})
