/**
 * Runs first in every page. The driver doesn't tell what goes wrong there, so the page keeps it, for the pages after it
 * too. iPhones that stay at iOS 16 lack what Safari has learnt since 16.4.
 */
export function watchPage(): void {
  const { localStorage: kept, console } = window
  const complain = (...words: unknown[]) =>
    kept.setItem('complaints', JSON.stringify([...JSON.parse(kept.getItem('complaints') ?? '[]'), words.join(' ')]))
  Object.assign(console, { error: complain, warn: complain })
  addEventListener('unhandledrejection', ({ reason }) => complain(reason))
  // Notices of the browser's own come without an error.
  addEventListener('error', ({ error }) => error && complain(error))

  if (!navigator.userAgent.includes('OS 16_4')) return
  const since: [owner: object, names: string][] = [
    [
      window,
      'CommandEvent Float16Array Highlight Iterator URLPattern ViewTransition cookieStore navigation trustedTypes',
    ],
    [URL, 'canParse parse'],
    [URLSearchParams.prototype, 'size'],
    [AbortSignal, 'any'],
    [Response, 'json'],
    ...[Blob, Request, Response].map(({ prototype }): [object, string] => [prototype, 'bytes']),
    [CSS, 'highlights'],
    [Selection.prototype, 'direction getComposedRanges'],
    [Document.prototype, 'caretPositionFromPoint startViewTransition'],
    [Element.prototype, 'checkVisibility getHTML setHTMLUnsafe'],
    [HTMLElement.prototype, 'hidePopover popover showPopover togglePopover'],
    [HTMLDialogElement.prototype, 'closedBy requestClose'],
    [Object, 'groupBy'],
    [Map, 'groupBy'],
    [Map.prototype, 'getOrInsert getOrInsertComputed'],
    [Set.prototype, 'difference intersection isDisjointFrom isSubsetOf isSupersetOf symmetricDifference union'],
    [
      Object.getPrototypeOf(Object.getPrototypeOf([].values())),
      'drop every filter find flatMap forEach map reduce some take toArray',
    ],
    [Promise, 'try withResolvers'],
    [RegExp, 'escape'],
    [Error, 'captureStackTrace isError'],
    [ArrayBuffer.prototype, 'detached transfer transferToFixedLength'],
    [Uint8Array, 'fromBase64 fromHex'],
    [Uint8Array.prototype, 'setFromBase64 setFromHex toBase64 toHex'],
    [Intl.Locale.prototype, 'getCalendars getHourCycles getTextInfo getTimeZones getWeekInfo'],
  ]
  for (const [owner, names] of since) names.split(' ').forEach((name) => Reflect.deleteProperty(owner, name))
}

/** Runs in the page: the words in sight that can't be read for a picture over them, or right behind them. */
export function findCoveredWords(): string[] {
  // An open dialog is all that people see of the page.
  const shown = [...document.querySelectorAll('[role=dialog]')].at(-1) ?? document.body
  const texts = document.createTreeWalker(shown, NodeFilter.SHOW_TEXT)
  const range = document.createRange()
  const isGround = (element: Element) => {
    const { backgroundColor, backgroundImage } = getComputedStyle(element)
    return backgroundImage !== 'none' || !/^(transparent|.*[,/] 0\))$/.test(backgroundColor)
  }
  const covered: string[] = []
  while (texts.nextNode()) {
    const { currentNode: text } = texts
    range.selectNodeContents(text)
    const isCovered = [...range.getClientRects()].some(({ x, y, width, height }) => {
      const pile = document.elementsFromPoint(x + width / 2, y + height / 2)
      // What only screen readers read isn't among them.
      if (!text.parentElement || !pile.includes(text.parentElement)) return false
      return pile.find((element) => element.matches('img, video') || isGround(element))?.matches('img, video')
    })
    if (isCovered) covered.push(text.textContent ?? '')
  }
  return covered
}
