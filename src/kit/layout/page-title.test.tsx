import { render } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { usePageTitle } from './page-title'

afterEach(() => void vi.useRealTimers())

const Page = ({ name }: { name: string }) => {
  usePageTitle(name)
  return null
}

test('screen readers hear which screen has opened, but no name that somebody is writing', async () => {
  vi.useFakeTimers()
  const { rerender } = render(<Page name="People" />)
  const hear = async (path: string, name: string) => {
    window.location.hash = path
    rerender(<Page name={name} />)
    await vi.advanceTimersByTimeAsync(600)
    const heard = document.querySelector('[aria-live]')?.textContent
    await vi.advanceTimersByTimeAsync(2000)
    return heard
  }
  expect(await hear('#!/people', 'People')).toBe('')
  expect(await hear('#!/people/priya', 'Priya')).toBe('Priya')
  expect(await hear('#!/people/priya', 'Priya R')).toBe('')
  expect(await hear('#!/people', 'People')).toBe('People')
})
