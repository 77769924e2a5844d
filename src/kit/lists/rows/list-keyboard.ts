import type { KeyboardEvent } from 'react'
import { getFocusableElements } from '~/kit/layout/focusable'
import { keyNames } from '~/kit/layout/key-names'

interface Handlers {
  /** Space on a row. Where there is nothing to tick, it clicks the row. */
  tick?: (index: number) => void
  /** The first or last row is wanted, which may not be drawn. */
  focusIndex: (index: number) => void
  count: number
  /** Left and right lead through a row's controls, not to the next item. */
  hasWideRows: boolean
}

/**
 * Arrow keys move the focus from row to row, Space ticks a row and Enter clicks it. For the element around rows that carry
 * `data-item`.
 */
export function handleListKey(event: KeyboardEvent<HTMLElement>, handlers: Handlers): void {
  const target = event.target
  if (!(target instanceof HTMLElement) || event.defaultPrevented || event.altKey || event.ctrlKey || event.metaKey)
    return
  const row = target.closest<HTMLElement>('[data-item]')
  if (!row || isForText(target)) return
  const index = Number(row.dataset.item)
  const isOnRow = target === row

  const act = () => {
    switch (event.code) {
      case keyNames.up:
      case keyNames.down:
        return goTo(neighbourOf(row, event.currentTarget, event.code))
      case keyNames.left:
      case keyNames.right:
        return goTo(
          handlers.hasWideRows
            ? controlBeside(row, target, event.code)
            : neighbourOf(row, event.currentTarget, event.code),
        )
      case keyNames.home:
        return handlers.focusIndex(0)
      case keyNames.end:
        return handlers.focusIndex(handlers.count - 1)
      case keyNames.space:
        return isOnRow ? (handlers.tick ? handlers.tick(index) : row.click()) : false
      case keyNames.enter:
      case keyNames.numpadEnter:
        return isOnRow ? row.click() : false
      default:
        return false
    }
  }
  if (act() !== false) event.preventDefault()
}

/** By itself, the focus is content with a row that is partly in sight. */
function goTo(row: HTMLElement | undefined) {
  row?.focus({ preventScroll: true })
  row?.scrollIntoView({ block: 'nearest', inline: 'nearest' })
}

type Arrow = 'ArrowUp' | 'ArrowDown' | 'ArrowLeft' | 'ArrowRight'

/** The nearest row in a direction, as people see it: this holds for columns, masonry and right-to-left alike. */
function neighbourOf(row: HTMLElement, list: HTMLElement, arrow: Arrow): HTMLElement | undefined {
  const from = row.getBoundingClientRect()
  const isVertical = arrow === keyNames.up || arrow === keyNames.down
  const distanceTo = (other: DOMRect) => {
    const ahead = {
      ArrowUp: from.top - other.bottom,
      ArrowDown: other.top - from.bottom,
      ArrowLeft: from.left - other.right,
      ArrowRight: other.left - from.right,
    }[arrow]
    if (ahead < -1) return Infinity
    const aside = isVertical ? middleOf(other, 'x') - middleOf(from, 'x') : middleOf(other, 'y') - middleOf(from, 'y')
    return ahead + Math.abs(aside) * 2
  }
  const rows = [...list.querySelectorAll<HTMLElement>('[data-item]')]
  const distances = rows.map((other) => ({ other, distance: distanceTo(other.getBoundingClientRect()) }))
  const nearest = distances.toSorted((one, other) => one.distance - other.distance)[0]
  return nearest && nearest.distance < Infinity ? nearest.other : undefined
}

const middleOf = (box: DOMRect, axis: 'x' | 'y') => (axis === 'x' ? box.left + box.right : box.top + box.bottom) / 2

/** Before the first control comes the row itself. */
function controlBeside(row: HTMLElement, current: HTMLElement, arrow: Arrow): HTMLElement | undefined {
  const isForward = (arrow === keyNames.right) === (getComputedStyle(row).direction !== 'rtl')
  const stops = [row, ...getFocusableElements(row)]
  return stops[stops.indexOf(current) + (isForward ? 1 : -1)]
}

const isForText = (element: HTMLElement) =>
  element.isContentEditable ||
  element.matches('textarea, select') ||
  (element instanceof HTMLInputElement && !['checkbox', 'radio', 'button'].includes(element.type))
