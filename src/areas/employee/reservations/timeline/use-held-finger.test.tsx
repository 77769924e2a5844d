/*
 * Sends touches by hand and lets fake time pass, to tell a finger that is held from one that
 * scrolls.
 */
import { cleanup, createEvent, fireEvent, render, screen } from '@testing-library/react'
import { useRef } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useHeldFinger } from './use-held-finger'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  cleanup()
})

const openMenu = vi.fn((event: { preventDefault(): void }) => event.preventDefault())

function Calendar() {
  const box = useRef<HTMLDivElement>(null)
  useHeldFinger(box)
  return (
    <div ref={box}>
      <button onContextMenu={openMenu}>Firing</button>
    </div>
  )
}

test.each<[string, movedBy: number, menus: number]>([
  ['is held on a booking opens its menu, and presses nothing', 3, 1],
  ['scrolls opens nothing', 40, 0],
])('a finger that %s', (_name, movedBy, menus) => {
  // Both cases share the mock, so calls of the first would count in the second.
  openMenu.mockClear()
  render(<Calendar />)
  const card = screen.getByRole('button')
  const at = (clientY: number) => ({ touches: [{ target: card, clientX: 0, clientY }] })
  fireEvent.touchStart(card, at(0))
  fireEvent.touchMove(card, at(movedBy))
  vi.advanceTimersByTime(1000)
  // Created apart from firing it, so that it can be asked afterwards whether its default was
  // prevented.
  const end = createEvent.touchEnd(card)
  fireEvent(card, end)
  expect(openMenu).toHaveBeenCalledTimes(menus)
  // Preventing the end of a touch keeps the browser from adding a click.
  expect(end.defaultPrevented).toBe(menus > 0)
})
