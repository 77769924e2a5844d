import { fireEvent, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { Plus } from 'lucide-react'
import { expect, test, vi } from 'vitest'
import { colors } from '~/kit/styles/tokens'
import { Button } from './button'
import { getButtonBackgroundColor, getButtonTextColor } from './button-colors'
import { IconButton } from './icon-button'
import { TextLink } from './text-link'

test('a loading button keeps its name and the focus, and lets nothing through', async () => {
  const user = userEvent.setup()
  const save = vi.fn<() => void>()
  const openCard = vi.fn<() => void>()
  const submit = vi.fn<(event: Event) => void>((event) => event.preventDefault())
  const draw = (loading: boolean) => (
    <form onSubmit={(event) => submit(event.nativeEvent)}>
      {/* oxlint-disable-next-line jsx-a11y/no-static-element-interactions, jsx-a11y/click-events-have-key-events */}
      <div onClick={openCard}>
        <Button type="submit" disabled={loading} loading={loading} onClick={save}>
          Save
        </Button>
        <Button href="#!/elsewhere" loading={loading} onClick={save}>
          Open
        </Button>
      </div>
    </form>
  )
  const { rerender } = render(draw(false))
  const button = screen.getByRole('button', { name: 'Save' })
  await user.click(button)
  expect([save, submit].map((call) => call.mock.calls.length)).toEqual([1, 1])

  rerender(draw(true))
  openCard.mockClear()
  await user.click(button)
  await user.keyboard(' {Enter}')
  expect(document.activeElement).toBe(button)
  // Browsers take the focus from those.
  expect(button.matches(':disabled')).toBe(false)
  expect(button.getAttribute('aria-busy')).toBe('true')

  const isFollowed = fireEvent.click(screen.getByRole('link', { name: 'Open' }))
  expect(isFollowed).toBe(false)
  expect([save, submit, openCard].map((call) => call.mock.calls.length)).toEqual([1, 1, 0])
})

test('an icon button says its name, shows a count above 0, and is a link where it has an address', () => {
  const { rerender } = render(<IconButton icon={Plus} iconA11yMessage="Add" counter={0} />)
  const button = screen.getByRole('button', { name: 'Add' })
  expect(button.getAttribute('type')).toBe('button')
  expect(button.textContent).toBe('')

  rerender(<IconButton icon={Plus} iconA11yMessage="Add" counter={3} href="#!/add" />)
  const link = screen.getByRole('link', { name: 'Add 3' })
  expect(link.getAttribute('href')).toBe('#!/add')
  expect(link.textContent).toBe('3')
})

test('a text link without an address is a button', async () => {
  const open = vi.fn<() => void>()
  render(<TextLink text="Harbour House" onClick={open} />)
  await userEvent.click(screen.getByRole('button', { name: 'Harbour House' }))
  expect(open).toHaveBeenCalledOnce()
})

test('colours of categories', () => {
  expect(getButtonBackgroundColor('primary')).toBe(colors.brand1)
  expect(getButtonBackgroundColor('secondary', 'disabled')).toBe('transparent')
  expect(getButtonBackgroundColor('blind', 'disabled')).toBe('')
  expect(getButtonTextColor('primary', 'hover')).toBe('')
  expect([getButtonBackgroundColor('unheard-of'), getButtonTextColor('unheard-of')]).toEqual(['', ''])
})
