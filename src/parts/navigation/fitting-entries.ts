import { type RefObject, useLayoutEffect, useState } from 'react'

/** As wide as they would like to be, with the gap after each. */
interface Sizes {
  /** 0 before anything has been laid out. */
  room: number
  entries: number[]
  more: number
}

/** How many entries stand in the bar; those after them are under "more", which takes the place of one. */
export function countPrimaryEntries({ room, entries, more }: Sizes, most: number): number {
  const fits = (count: number, others = 0) =>
    room === 0 || entries.slice(0, count).reduce((sum, width) => sum + width, others) <= room
  const tooMany = entries.findIndex((_, index) => !fits(index + 1))
  let count = Math.min(most, tooMany === -1 ? entries.length : tooMany - 1)
  // In some languages "more" is a longer word than what it takes the place of.
  while (count < entries.length && count > 1 && !fits(count, more)) count--
  return Math.max(1, count)
}

/**
 * Measures whenever the room or a text changes, as it does with the language. All entries are drawn, those under "more"
 * out of sight, and the button for these comes last.
 */
export function usePrimaryCount(list: RefObject<HTMLElement | null>, ids: string[], most: number): number {
  const [sizes, setSizes] = useState<Sizes>({ room: 0, entries: [], more: 0 })
  const drawn = ids.join()
  useLayoutEffect(() => {
    const element = list.current
    if (!element || !drawn) return
    const update = () => setSizes(measure(element))
    update()
    const observer = new ResizeObserver(update)
    for (const watched of [element, ...element.children]) observer.observe(watched)
    return () => observer.disconnect()
  }, [list, drawn])
  return sizes.entries.length === ids.length ? countPrimaryEntries(sizes, most) : Math.min(ids.length, most)
}

function measure(list: HTMLElement): Sizes {
  const gap = Number.parseFloat(getComputedStyle(list).columnGap) || 0
  const widths = [...list.children].map((child) => child.getBoundingClientRect().width + gap)
  const more = widths.pop() ?? 0
  // Nothing follows the last one.
  return { room: list.getBoundingClientRect().width + gap, entries: widths, more }
}
