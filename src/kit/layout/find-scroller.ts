/** What scrolls when this element moves out of sight. */
export function findScroller(element: HTMLElement): HTMLElement | Window {
  const { parentElement } = element
  if (!parentElement || parentElement === document.body) return window
  const { overflowY } = getComputedStyle(parentElement)
  return overflowY === 'auto' || overflowY === 'scroll' ? parentElement : findScroller(parentElement)
}
