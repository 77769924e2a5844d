/** Scrolls when the caret stands in the lowest fifth of what a phone's keyboard leaves of the page. */
export function scrollSelectionIntoView(block: ScrollLogicalPosition = 'center', behavior: ScrollBehavior = 'smooth') {
  const selection = window.getSelection()
  const node = selection?.focusNode
  const element = node instanceof Element ? node : node?.parentElement
  if (!selection?.rangeCount || !element) return
  const top = selection.getRangeAt(0).getBoundingClientRect?.().top || element.getBoundingClientRect().top
  const height = window.visualViewport?.height ?? Math.max(document.documentElement.clientHeight, window.innerHeight)
  if (top >= height * 0.8) setTimeout(() => element.scrollIntoView({ block, behavior }))
}
