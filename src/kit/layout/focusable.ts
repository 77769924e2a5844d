import type { FocusEvent } from 'react'

const focusable = [
  'a[href]',
  'area[href]',
  'input:not([disabled])',
  'select:not([disabled])',
  'textarea:not([disabled])',
  'button:not([disabled])',
  'iframe',
  'object',
  'embed',
  '[tabindex="0"]',
  '[contenteditable]',
].join(',')

/** The elements inside a container that Tab can reach, in the order of the page. */
export const getFocusableElements = (container: ParentNode): HTMLElement[] => [
  ...container.querySelectorAll<HTMLElement>(focusable),
]

/**
 * For what scrolls in itself: <div ref={letKeyboardScroll}>. Text alone gives the keyboard nothing to hold on to, so
 * the element then takes the focus itself.
 */
export function letKeyboardScroll(element: HTMLElement | null) {
  if (!element) return
  const observer = new ResizeObserver(() => {
    const isTooLarge = element.scrollHeight > element.clientHeight || element.scrollWidth > element.clientWidth
    const isStop = isTooLarge && getFocusableElements(element).length === 0
    if (isStop) element.tabIndex = 0
    else element.removeAttribute('tabindex')
  })
  // What is in it may come later, and changes only its own size.
  for (const one of [element, ...element.children]) observer.observe(one)
  return () => observer.disconnect()
}

/**
 * For a page with rows that scroll sideways: <div onFocus={showFocused}>. Browsers are content with a part of what the
 * keyboard has come to.
 */
export function showFocused({ target }: FocusEvent<HTMLElement>): void {
  if (target.matches(':focus-visible')) target.scrollIntoView({ block: 'nearest', inline: 'nearest' })
}
