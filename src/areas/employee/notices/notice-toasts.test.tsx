import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test } from 'vitest'
import { broadcast, everybodyInApp } from '~instance/broadcasts/broadcast'
import { endRun, startRun } from '~instance/broadcasts/running'
import { ToastHost } from '~/kit/feedback/toast-host'
import DialogHost from '~/kit/overlays/dialog-host'
import { announceReturn } from '~/platform/browser/coming-back'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import './dialogs'
import { followNotices } from './notice-toasts'

let stop = () => {}
afterEach(() => stop())

const titles = () => toasts.map(({ title }) => title)
const expectToasts = (...expected: string[]) => waitFor(() => expect(titles()).toEqual(expected))

test('what is urgent is said on every screen, until people have read it or it is over', async () => {
  const alarm = broadcast(
    { title: 'Leave the <building>', message: '<p>Take the <b>stairs</b>.</p>' },
    { run: undefined, priority: 'Critical' },
  )
  const gate = broadcast({ title: 'Mind the lorry' }, { userTargetConfiguration: everybodyInApp('Notification') })
  const { data } = await startInstance({
    as: jonas,
    broadcasts: [alarm, gate, broadcast({ title: 'Noodles until two' })],
  })
  drawWithTexts(
    <>
      <ToastHost />
      <DialogHost />
    </>,
  )
  stop = followNotices()
  await expectToasts('Mind the lorry')

  // A push message, or people who come back, make it look at once.
  startRun(alarm.id, data)
  announceReturn()
  await expectToasts('Mind the lorry', 'Leave the <building>')
  await screen.findByText('Take the stairs.')
  endRun(alarm.id, data)
  announceReturn()
  await expectToasts('Mind the lorry')

  await userEvent.click(screen.getByRole('button', { name: 'Read' }))
  await screen.findByRole('dialog', { name: 'Mind the lorry' })
  stop()
  // Whoever opens the app again has read it. Started again, the alarm is another one.
  stop = followNotices()
  startRun(alarm.id, data)
  announceReturn()
  await expectToasts('Leave the <building>')
})
