import { render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { keepFocus } from './keep-focus'

let stop: () => void
beforeEach(() => {
  vi.useFakeTimers()
  stop = keepFocus()
})
afterEach(() => {
  stop()
  vi.useRealTimers()
})

const focused = () => document.activeElement?.getAttribute('aria-label') ?? document.activeElement?.tagName
const focus = (name: string) => screen.getByLabelText(name).focus()
const send = (name: string) => document.body.dispatchEvent(new Event(name, { bubbles: true }))
const settle = () => vi.advanceTimersByTimeAsync(1000)

const Page = ({ rows, question = false, isBusy = false }: { rows: string[]; question?: boolean; isBusy?: boolean }) => (
  <main>
    <button type="button" aria-label="New" />
    <ul>
      {rows.map((row) => (
        <li key={row}>
          <a href={`#${row.split(' ')[0]}`} aria-label={row} />
          <button type="button" className="more" aria-label={`More for ${row}`} disabled={isBusy} />
        </li>
      ))}
    </ul>
    {question && (
      <div role="dialog">
        <button type="button" aria-label="Delete" />
      </div>
    )}
  </main>
)

test('whoever deletes a row goes on from the next, also after a question, and from the page’s own when none is left', async () => {
  const { rerender } = render(<Page rows={['Ash', 'Birch', 'Cedar']} />)
  send('pointerdown')
  send('keydown')
  focus('More for Birch')
  rerender(<Page rows={['Ash', 'Birch', 'Cedar']} question />)
  focus('Delete')
  rerender(<Page rows={['Ash', 'Cedar']} />)
  await settle()
  expect(focused()).toBe('More for Cedar')

  rerender(<Page rows={['Ash']} />)
  await settle()
  expect(focused()).toBe('More for Ash')
  rerender(<Page rows={[]} />)
  await settle()
  expect(focused()).toBe('New')
})

test('in a dialog that stays open, the keyboard goes on at once, before it is led to the first control', async () => {
  const Drawer = ({ times }: { times: string[] }) => (
    <div role="dialog">
      <button type="button" aria-label="Close" />
      <div>
        {times.map((time) => (
          <button key={time} type="button" aria-label={time} />
        ))}
      </div>
    </div>
  )
  const { rerender } = render(<Drawer times={['9:00', '9:30', '10:00']} />)
  focus('9:30')
  rerender(<Drawer times={['9:00', '10:00']} />)
  await Promise.resolve()
  expect(focused()).toBe('10:00')
})

test('a button that is busy gets the keyboard back, and whoever leaves one, taps or moves on is left alone', async () => {
  const { rerender } = render(<Page rows={['Ash']} />)
  focus('More for Ash')
  // As browsers do with what is disabled.
  screen.getByLabelText('More for Ash').blur()
  rerender(<Page rows={['Ash']} isBusy />)
  await settle()
  expect(focused()).toBe('BODY')
  rerender(<Page rows={['Ash']} />)
  await settle()
  expect(focused()).toBe('More for Ash')

  screen.getByLabelText('More for Ash').blur()
  rerender(<Page rows={['Ash', 'Birch']} />)
  await settle()
  expect(focused()).toBe('BODY')

  // Browsers give the focus to a button that is tapped.
  send('pointerdown')
  focus('More for Birch')
  rerender(<Page rows={['Ash']} />)
  await settle()
  expect(focused()).toBe('BODY')

  send('keydown')
  focus('Ash')
  window.location.hash = '#!/elsewhere'
  rerender(<Page rows={[]} />)
  await settle()
  expect(focused()).toBe('BODY')
})

test.each([
  { by: 'keydown', leaves: 'Birch again', goesOnAt: 'Birch again' },
  { by: 'keydown', leaves: 'More for Birch', goesOnAt: 'More for Birch' },
  { by: 'pointerdown', leaves: 'Birch', goesOnAt: 'BODY' },
])(
  'whoever has left a list at $leaves by $by comes back to $goesOnAt, however late the list comes',
  async ({ by, leaves, goesOnAt }) => {
    const list = window.history.state
    window.history.replaceState(list, '', '#!/trees')
    const rows = ['Ash', 'Birch', 'Birch again']
    const { rerender } = render(<Page rows={rows} />)
    send(by)
    focus(leaves)
    window.history.pushState({ step: list.step + 1 }, '', '#!/birch')
    rerender(<Page rows={[]} />)
    await settle()
    send('keydown')
    window.history.replaceState(list, '', '#!/trees')
    rerender(<Page rows={[]} />)
    await settle()
    rerender(<Page rows={rows} />)
    await settle()
    expect(focused()).toBe(goesOnAt)
  },
)
