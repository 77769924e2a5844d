import { act, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { runInAction } from 'mobx'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { modalService, openDialogs, registerDialogs } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { escapeHtml } from '~/platform/texts/markup'
import { notificationHelper, toasts } from '~/platform/toasts'
import { drawWithTexts } from '~/testing/texts'
import { ToastHost } from './toast-host'

beforeEach(() => {
  vi.useFakeTimers({ shouldAdvanceTime: true })
  drawWithTexts(
    <>
      <input aria-label="Note" />
      <ToastHost />
    </>,
  )
})

afterEach(() => {
  vi.useRealTimers()
  runInAction(() => toasts.clear())
})

const pass = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000))

test('a success goes by itself, unless somebody looks at it; a failure stays', async () => {
  const user = userEvent.setup({ advanceTimers: vi.advanceTimersByTime })
  act(() => {
    notificationHelper.showSuccess('Saved', 5)
    notificationHelper.showError('Not sent')
  })
  await user.hover(screen.getByText('Saved'))
  await pass(20)
  expect(screen.queryByText('Saved')).not.toBeNull()

  await user.unhover(screen.getByText('Saved'))
  await pass(6)
  expect(screen.queryByText('Saved')).toBeNull()
  expect(screen.queryByText('Not sent')).not.toBeNull()
})

test('what stays makes way for a dialog that opens later, not for one that was there', async () => {
  registerDialogs({ confirmationModal: async () => ({ default: () => null }) })
  const open = (title: string) =>
    act(() => void modalService.open({ component: 'confirmationModal', resolve: { title } }))
  const close = () => act(() => openDialogs.at(-1)?.props.close(true))
  open('Earlier')
  await pass(1)
  act(() => void notificationHelper.showError('Not sent'))
  expect(screen.queryByText('Not sent')).not.toBeNull()

  await pass(1)
  open('Later')
  expect(screen.queryByText('Not sent')).toBeNull()
  close()
  expect(screen.queryByText('Not sent')).not.toBeNull()
  close()
})

test('the same failure again doesn’t pile up', () => {
  act(() => {
    notificationHelper.showError('Not sent')
    notificationHelper.showError('Not found')
    notificationHelper.showError('Not sent')
  })
  expect(screen.getAllByText(/^Not/).map(({ textContent }) => textContent)).toEqual(['Not found', 'Not sent'])
})

test('F6 leads to a toast, and closing it gives the focus back', async () => {
  const user = userEvent.setup({ advanceTimers: vi.advanceTimersByTime })
  act(() => void notificationHelper.showError('Not sent'))
  const note = screen.getByLabelText('Note')
  await user.click(note)
  await user.keyboard('{F6}{Enter}')
  expect(screen.queryByText('Not sent')).toBeNull()
  expect(document.activeElement).toBe(note)
})

test('an open toast shows its changed message; a name in it reads as it was typed', () => {
  act(() => {
    const toast = notificationHelper.showInfo('Sending', 60)
    change(toast, { message: `Sent to ${escapeHtml('<i>Elif</i>')}` })
  })
  expect(screen.queryByText('Sent to <i>Elif</i>')).not.toBeNull()
})
