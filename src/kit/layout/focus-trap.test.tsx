import { render, screen } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { FocusTrap } from './focus-trap'

test('Tab goes round, number fields and late arrivals included, and Escape is heard', async () => {
  const onEscape = vi.fn()
  const draw = (hasMore: boolean) => (
    <>
      <FocusTrap onEscape={onEscape}>
        <button type="button">First</button>
        <button type="button" disabled>
          Off
        </button>
        <input type="number" aria-label="Seats" />
        {hasMore && <input type="date" aria-label="Day" />}
      </FocusTrap>
      <button type="button">Outside</button>
    </>
  )
  const { rerender } = render(draw(false))
  const focused = () => document.activeElement?.getAttribute('aria-label') ?? document.activeElement?.textContent
  const user = userEvent.setup()

  screen.getByText('First').focus()
  await user.tab({ shift: true })
  expect(focused()).toBe('Seats')
  await user.tab()
  expect(focused()).toBe('First')

  rerender(draw(true))
  await user.tab({ shift: true })
  expect(focused()).toBe('Day')
  await user.keyboard('{Escape}')
  expect([onEscape.mock.calls.length, focused()]).toEqual([1, 'Day'])
})
