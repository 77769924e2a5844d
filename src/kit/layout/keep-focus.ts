import { readPlace } from '~/platform/router/places'
import { getFocusableElements } from './focusable'

/** Where the keyboard was in a layer, which is the page or something above it: the element, and the boxes around it. */
interface Place {
  layer: Element
  path: string
  step: number
  trail: { element: Element; neighbours: (Element | null)[] }[]
}

/** Milliseconds. By then a closing dialog has found the button that opened it, and a list the row that goes on. */
const patience = 400

const dialogs = '[role=dialog], [role=alertdialog]'
const layers = `${dialogs}, [role=menu], [role=listbox]`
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
  /** The last link on each page, by the page's place in the browser's history: which one of those that lead there. */
  const links = new Map<number, { href: string; index: number }>()
  let timer: ReturnType<typeof setTimeout> | undefined
  let isLost = false
  /** A tapped button takes the focus too, and only then. */
  let hasTapped = false

  const watcher = new MutationObserver(() => {
    if (hasTapped || !isNowhere()) return
    const last = places.at(-1)
    const element = last?.trail[0]?.element
    // Whoever only left it can come back to it.
    isLost ||= element !== undefined && !isUsable(element)
    if (!isLost) return
    // While a dialog stays open, react-aria leads to its first control with the next frame.
    if (last?.layer.isConnected && last.layer.matches(dialogs)) goOn()
    else timer ??= setTimeout(goOn, patience)
  })

  function remember(element: Element): void {
    isLost = false
    const href = readLink(element)
    if (href) links.set(readPlace().step, { href, index: findLinks(href).findIndex((link) => link === element) })
    const place = findPlace(element)
    const level = places.findIndex(({ layer }) => layer === place.layer)
    places = [...(level < 0 ? places : places.slice(0, level)), place]
  }

  function forget(): void {
    places = []
    isLost = false
    hasTapped = true
  }

  /** The link by which people have left this page, for when they come back to it. Lists draw theirs anew. */
  function findWayOut(): HTMLElement | undefined {
    const { step } = readPlace()
    const link = links.get(step)
    const last = places.at(-1)
    const hasMoved = last?.step !== step || readLink(last.trail[0]?.element) === link?.href
    return link && hasMoved ? findLinks(link.href)[link.index] : undefined
  }

  function goOn(): void {
    timer = undefined
    if (!isNowhere()) return
    const last = places.at(-1)
    // People have moved on. When they come back, the page may take a while, and nothing else there is what they left.
    if (last && !last.layer.matches(layers) && last.path !== readPath()) places = []
    const wayOut = findWayOut()
    if (wayOut) return wayOut.focus({ preventScroll: true })
    for (const place of places.toReversed()) {
      const [last] = place.trail
      // A button that works on something comes back.
      if (last?.element.isConnected && last.element.matches(':disabled')) return
      for (const next of findNext(place)) {
        next.focus()
        // One that isn't on show doesn't take it.
        if (!isNowhere()) return
      }
      if (place.layer.isConnected) return
    }
  }

  watcher.observe(document.body, { subtree: true, childList: true, attributeFilter: ['disabled'] })
  document.addEventListener('focusin', ({ target }) => target instanceof Element && remember(target), listening)
  document.addEventListener('pointerdown', forget, { capture: true, signal: listening.signal })
  document.addEventListener('keydown', () => (hasTapped = false), { capture: true, signal: listening.signal })
  if (document.activeElement && !isNowhere()) remember(document.activeElement)
  return () => {
    listening.abort()
    watcher.disconnect()
    clearTimeout(timer)
  }
}

const isNowhere = () => document.activeElement === null || document.activeElement === document.body
const isUsable = (element: Element) => element.isConnected && !element.matches(':disabled')
const readLink = (element: Element | undefined) => element?.getAttribute('href') ?? undefined
const findLinks = (href: string): HTMLElement[] =>
  [...document.querySelectorAll<HTMLElement>('main a')].filter((link) => readLink(link) === href)
const readPath = () => window.location.hash.replace(/\?.*/, '')

function findPlace(element: Element): Place {
  const layer = element.closest(layers) ?? element.closest('main') ?? document.body
  const trail: Place['trail'] = []
  for (let box: Element | null = element; box && box !== layer; box = box.parentElement) {
    trail.push({ element: box, neighbours: [box.nextElementSibling, box.previousElementSibling] })
  }
  return { layer, path: readPath(), step: readPlace().step, trail }
}

/** The element itself if it is back, or the controls around where it was, the nearest first. */
function findNext({ layer, path, trail }: Place): HTMLElement[] {
  const isAbove = layer.matches(layers)
  if (!layer.isConnected || (!isAbove && path !== readPath())) return []
  const last = trail[0]?.element
  if (last instanceof HTMLElement && isUsable(last)) return [last]

  const around = trail
    .flatMap(({ element, neighbours }) => [element, ...neighbours])
    .filter((box) => box?.isConnected)
    .flatMap((box) => {
      const controls = box ? [box, ...getFocusableElements(box)].filter(isControl) : []
      // Beside "More" of one row stands that of the next.
      const alike = controls.find(({ className }) => className === last?.className)
      return alike ? [alike, ...controls] : controls
    })
  return isAbove && layer instanceof HTMLElement ? [...around, layer] : around
}

const isControl = (element: Element): element is HTMLElement =>
  element instanceof HTMLElement && element.matches('a[href], button:enabled, [tabindex]') && !element.matches(fields)
