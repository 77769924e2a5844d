import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { community } from '~instance/feeds/feed'
import { openDialogs } from '~/platform/dialogs'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import './dialogs'
import ShareboxScreen from './sharebox-screen'

test('the bar opens the composer for its place, and tells its page what became of it', async () => {
  const runners = community({ name: 'Runners', memberIds: [jonas.id] })
  await startInstance({ feeds: [runners], as: jonas })
  const [onCreate, onClose] = [vi.fn(), vi.fn()]
  drawWithTexts(
    <ShareboxScreen instance="places" feedId={runners.id} isPollEnabled={false} {...{ onCreate, onClose }} />,
  )
  await userEvent.click(await screen.findByRole('button', { name: 'What’s new?' }))
  const [dialog] = openDialogs
  expect(dialog?.props.resolve).toMatchObject({
    model: { instance: 'places', feedId: runners.id, isPollEnabled: false },
  })
  dialog?.props.close({ id: 'new' })
  await waitFor(() => expect(onClose).toHaveBeenCalled())
  expect(onCreate).toHaveBeenCalledWith({ id: 'new' })
})
