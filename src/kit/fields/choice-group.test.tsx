import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { Choice, ChoiceGroup } from './choice-group'

function Form({ value: first, orientation }: { value?: string; orientation?: 'vertical' | 'horizontal' }) {
  const [value, setValue] = useState(first)
  return (
    <>
      <input aria-label="Name" autoFocus />
      <ChoiceGroup value={value} onValueChange={setValue} orientation={orientation}>
        <Choice id="list">List</Choice>
        <Choice id="plan" disabled>
          Plan
        </Choice>
        <Choice id="tiles">Tiles</Choice>
      </ChoiceGroup>
    </>
  )
}

const chosen = () => screen.queryByRole('radio', { checked: true })?.textContent

test.each([
  { keys: '{ArrowDown}', from: 'list', to: 'Tiles' },
  { keys: '{ArrowUp}', from: 'tiles', to: 'List' },
  { keys: '{ArrowDown}', from: 'tiles', to: 'Tiles' },
  { keys: '{ArrowRight}', from: 'list', to: 'List' },
  { keys: '{ArrowRight}', from: 'list', to: 'Tiles', orientation: 'horizontal' as const },
  { keys: '{ArrowLeft}', from: 'list', to: 'Tiles', orientation: 'horizontal' as const, dir: 'rtl' },
  { keys: '{ArrowUp}', from: undefined, to: undefined },
  { keys: '{ArrowDown}', from: undefined, to: 'List' },
])(
  '$keys in a group ($orientation, $dir) leads from $from to $to',
  async ({ keys, from, to, orientation, dir = '' }) => {
    const user = userEvent.setup()
    document.dir = dir
    render(<Form value={from} orientation={orientation} />)
    await user.tab()
    await user.keyboard(keys)

    expect(chosen()).toBe(to)
    expect(document.activeElement?.textContent).toBe(to ?? 'List')
  },
)

test('a chosen item leaves the focus where it is when it is drawn', () => {
  render(<Form value="tiles" />)
  expect(document.activeElement).toBe(screen.getByRole('textbox', { name: 'Name' }))
})
