import { type RefObject, useLayoutEffect, useState } from 'react'

/** As in the styles of the tabs. */
const sizes = { padding: 8, gap: 4, menuButton: 44, arrow: 24 }

/**
 * How many tabs stand in the strip; those after them are in the menu. While the chosen tab is one of these, the
 * menu's button carries its name and needs more room.
 */
export function countTabsThatFit(widths: readonly number[], room: number, chosen: number): number {
  const widthOfFirst = (count: number) =>
    widths.slice(0, count).reduce((sum, width) => sum + width + sizes.gap, sizes.padding)
  // Browsers round the parts and the whole differently.
  const fits = (width: number) => width <= room + 0.5

  const isLaidOut = room > 0
  if (!isLaidOut || fits(widthOfFirst(widths.length) - sizes.gap)) return widths.length
  for (let count = widths.length - 1; count > 1; count--) {
    const menuButton = chosen >= count ? (widths[chosen] ?? 0) + sizes.arrow : sizes.menuButton
    if (fits(widthOfFirst(count) + menuButton)) return count
  }
  return 1
}

/**
 * Measures whenever the room, a text or the number of tabs changes. Before the first time, a frame after the tabs
 * appear, nobody should see them.
 */
export function useVisibleTabs(strip: RefObject<HTMLElement | null>, tabCount: number, chosen: number) {
  const [sizes, setSizes] = useState<Sizes>()
  useLayoutEffect(() => {
    const element = strip.current
    if (!element?.parentElement || tabCount === 0) return
    const observer = new ResizeObserver(() => setSizes(measure(element)))
    for (const watched of [element.parentElement, ...tabsOf(element)]) observer.observe(watched)
    return () => observer.disconnect()
  }, [strip, tabCount])

  if (!sizes) return { isMeasured: false, visible: tabCount }
  const fitting = countTabsThatFit(sizes.widths, sizes.room, chosen)
  // A tab that has just been added isn't among the widths yet.
  return { isMeasured: true, visible: fitting === sizes.widths.length ? tabCount : fitting }
}

interface Sizes {
  /** That all tabs would have side by side, neither stretched nor squeezed. */
  widths: number[]
  room: number
}

/** All of them, those in the menu too. */
export const tabsOf = (strip: HTMLElement | null) => [...(strip?.querySelectorAll<HTMLElement>('[role=tab]') ?? [])]

function measure(strip: HTMLElement): Sizes {
  const tabs = tabsOf(strip)
  const inMenu = tabs.filter((tab) => tab.hidden)
  for (const tab of inMenu) tab.hidden = false
  Object.assign(strip.style, { width: 'max-content', maxWidth: 'none' })
  const widths = tabs.map(widthOf)
  Object.assign(strip.style, { width: '100%', maxWidth: '' })
  const room = widthOf(strip)
  strip.style.width = ''
  for (const tab of inMenu) tab.hidden = true
  return { widths, room }
}

const widthOf = (element: Element) => element.getBoundingClientRect().width
