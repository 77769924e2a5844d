import { getFocusableElements } from './focusable'

/** Where the keyboard was in a layer, which is the page or something above it: the element, and the boxes around it. */
interface Place {
  layer: Element
  path: string
  trail: { element: Element; neighbours: (Element | null)[] }[]
}

/** Milliseconds. By then a closing dialog has found the button that opened it, and a list the row that goes on. */
const patience = 400

const layers = '[role=dialog], [role=alertdialog], [role=menu], [role=listbox]'
/** A phone would bring its keyboard. */
const fields = 'input, textarea, select, [contenteditable]'

/**
 * Keeps the keyboard near where it was when that goes away: a row that somebody deletes, a button that has done its
 * work. Browsers leave it nowhere, and screen readers begin at the top of the page. Only once nobody else has cared for
 * it, and not after a tap or a move to another screen.
 */
export function keepFocus(): () => void {
  const listening = new AbortController()
  let places: Place[] = []
  let timer: ReturnType<typeof setTimeout> | undefined
  let isLost = false

  const watcher = new MutationObserver(() => {
    if (!isNowhere()) return
    const element = places.at(-1)?.trail[0]?.element
    // Whoever only left it can come back to it.
    isLost ||= element !== undefined && !isUsable(element)
    if (isLost) timer ??= setTimeout(goOn, patience)
  })

  function remember(element: Element): void {
    isLost = false
    const place = findPlace(element)
    const level = places.findIndex(({ layer }) => layer === place.layer)
    places = [...(level < 0 ? places : places.slice(0, level)), place]
  }

  function forget(): void {
    places = []
    isLost = false
  }

  function goOn(): void {
    timer = undefined
    if (!isNowhere()) return
    for (const place of places.toReversed()) {
      const [last] = place.trail
      // A button that works on something comes back.
      if (last?.element.isConnected && last.element.matches(':disabled')) return
      const next = findNext(place)
      if (next) return next.focus()
      if (place.layer.isConnected) return
    }
  }

  watcher.observe(document.body, { subtree: true, childList: true, attributeFilter: ['disabled'] })
  document.addEventListener('focusin', ({ target }) => target instanceof Element && remember(target), listening)
  document.addEventListener('pointerdown', forget, { capture: true, signal: listening.signal })
  if (document.activeElement && !isNowhere()) remember(document.activeElement)
  return () => {
    listening.abort()
    watcher.disconnect()
    clearTimeout(timer)
  }
}

const isNowhere = () => document.activeElement === null || document.activeElement === document.body
const isUsable = (element: Element) => element.isConnected && !element.matches(':disabled')
const readPath = () => window.location.hash.replace(/\?.*/, '')

function findPlace(element: Element): Place {
  const layer = element.closest(layers) ?? element.closest('main') ?? document.body
  const trail: Place['trail'] = []
  for (let box: Element | null = element; box && box !== layer; box = box.parentElement) {
    trail.push({ element: box, neighbours: [box.nextElementSibling, box.previousElementSibling] })
  }
  return { layer, path: readPath(), trail }
}

/** The element itself if it is back, or the control that is nearest to where it was. */
function findNext({ layer, path, trail }: Place): HTMLElement | undefined {
  const isAbove = layer.matches(layers)
  if (!layer.isConnected || (!isAbove && path !== readPath())) return undefined
  const last = trail[0]?.element
  if (last instanceof HTMLElement && isUsable(last)) return last

  const look = last?.className
  const boxes = trail.flatMap(({ element, neighbours }) => [element, ...neighbours])
  for (const box of boxes) {
    if (!box?.isConnected) continue
    const controls = [box, ...getFocusableElements(box)].filter(isControl)
    const next = controls.find(({ className }) => className === look) ?? controls[0]
    if (next) return next
  }
  return isAbove && layer instanceof HTMLElement ? layer : undefined
}

const isControl = (element: Element): element is HTMLElement =>
  element instanceof HTMLElement && element.matches('a[href], button:enabled, [tabindex]') && !element.matches(fields)
