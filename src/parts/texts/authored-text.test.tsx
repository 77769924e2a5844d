import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { AuthoredText } from './authored-text'

test('a link to another place of the text leads there, and not out of the page', async () => {
  const { location } = window
  const before = location.href
  const scrollIntoView = vi.spyOn(Element.prototype, 'scrollIntoView')
  render(<AuthoredText html='<a href="#rates">Rates</a> <a href="#">Top</a> <h2 id="rates">What it costs</h2>' />)

  await userEvent.click(await screen.findByRole('link', { name: 'Rates' }))
  await userEvent.click(screen.getByRole('link', { name: 'Top' }))
  expect(scrollIntoView.mock.contexts).toEqual([screen.getByRole('heading')])
  expect(location.href).toBe(before)
})
