/*
 * Draws a home page with notices above a composer and follows the notices while broadcasts start
 * and end. Each round changes the data of the test instance, has `activeBroadcasts` read it again
 * and compares the headings. The rounds build on each other, so their order matters: what one
 * leaves on the page is where the next begins.
 */
import { render, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { broadcast, everybodyInApp } from '~instance/broadcasts/broadcast'
import { endRun, startRun } from '~instance/broadcasts/running'
import { activeBroadcasts } from '~/data/broadcasts/active-broadcasts'
import type { HomepageWidget } from '~/data/theme/homepage'
import { homepageHelper } from '~/data/theme/homepage-helper'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { buildColumns } from '../columns'
import { BrowseHomeLayoutMultiColumn } from '../home-layout'

const titles = () => screen.queryAllByRole('heading', { level: 3 }).map(({ textContent }) => textContent)
/**
 * Compares the whole list with its order, and tries again until it fits, since the page changes
 * some time after the data.
 */
const expectNotices = (...expected: string[]) => waitFor(() => expect(titles()).toEqual(expected))

test('notices come and go while people read, and push nothing away', async () => {
  // Has no run at first, so it is missing from the first list until `startRun` below.
  const waiting = { run: undefined }
  const [lift, noodles, storm] = [
    broadcast({ title: 'The lift rests' }, { priority: 'Critical' }),
    broadcast({ title: 'Noodles until two' }, { userTargetConfiguration: everybodyInApp('Banner') }),
    broadcast({ title: 'Windows shut' }, waiting),
  ]
  const gas = broadcast({ title: 'When it smells' }, { userTargetConfiguration: everybodyInApp('Pinned') })
  // The pinned one is handed in first but expected last, so the order can't simply be that of the
  // data.
  const { data } = await startInstance({ as: jonas, broadcasts: [gas, lift, noodles, storm] })
  const place = (type: 'BroadcastNotifications' | 'QuickShare') =>
    ({ type, columnIndex: 0, config: { data: {}, display: { placement: {} } } }) as HomepageWidget
  const layout = { columns: [{ isPrimary: true }], widgets: [place('BroadcastNotifications'), place('QuickShare')] }
  const homepage = { ...homepageHelper.getDefaultHomepageConfig(), layout }
  render(<BrowseHomeLayoutMultiColumn columns={buildColumns({ layout })} homepage={homepage} />)
  const late = () => screen.findByRole('button', { name: 'New: Notifications' })
  await userEvent.click(await late())
  await expectNotices('The lift rests', 'Noodles until two', 'When it smells')

  startRun(storm.id, data)
  endRun(noodles.id, data)
  await activeBroadcasts.read()
  // The one that ended is gone without a click, while the one that started stays out until
  // somebody presses the button.
  await expectNotices('The lift rests', 'When it smells')
  await userEvent.click(await late())
  await expectNotices('The lift rests', 'Windows shut', 'When it smells')

  // Once all are over, the next one still has its place.
  for (const { id } of [lift, storm, gas]) endRun(id, data)
  await activeBroadcasts.read()
  await expectNotices()
  startRun(noodles.id, data)
  await activeBroadcasts.read()
  const button = await late()
  // With no notice left, the button must still sit inside the element that marks unseen ones.
  expect(button.closest('[data-unseen]')).not.toBeNull()
  await userEvent.click(button)
  await expectNotices('Noodles until two')
})
