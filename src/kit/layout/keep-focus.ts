import { readPlace } from '~/platform/router/places'
import { getFocusableElements } from './focusable'

/** Where the keyboard was in a layer, which is the page or something above it: the element, and the boxes around it. */
interface Place {
  layer: Element
  path: string
  trail: { element: Element; neighbours: (Element | null)[] }[]
}

/** A control on a page, and which one of those alike it is. */
interface ControlOnPage {
  name: string
  index: number
}

/** Milliseconds. By then a closing dialog has found the button that opened it, and a list the row that goes on. */
const patience = 400

const dialogs = '[role=dialog], [role=alertdialog]'
const layers = `${dialogs}, [role=menu], [role=listbox]`
const controls = 'a[href], button:enabled, [tabindex]'
/** A phone would bring its keyboard. */
const fields = 'input, textarea, select, [contenteditable]'

/**
 * Keeps the keyboard near where it was when that goes away: a row that somebody deletes, a button that has done its
 * work. Back on a page, it goes on where it left that. Browsers leave it nowhere, and screen readers begin at the top of
 * the page. Only once nobody else has cared for it, and not after a tap.
 */
export function keepFocus(): () => void {
  const listening = new AbortController()
  let places: Place[] = []
  /** The control by which the keyboard has left each page, by where that is in the browser's history. */
  const waysOut = new Map<string, ControlOnPage | undefined>()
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
    const place = findPlace(element)
    if (place.layer.matches('main')) waysOut.set(namePage(), hasTapped ? undefined : describe(element))
    const level = places.findIndex(({ layer }) => layer === place.layer)
    places = [...(level < 0 ? places : places.slice(0, level)), place]
  }

  function forget(): void {
    places = []
    isLost = false
    hasTapped = true
  }

  function onKey(): void {
    // What led here was a tap, so there is nothing to go back to.
    if (hasTapped && isNowhere()) places = []
    hasTapped = false
  }

  function goOn(): void {
    timer = undefined
    if (!isNowhere()) return
    const place = places.findLast(isHere)
    if (!place) {
      // People have moved to another page. If they have been there before, it may take a while until it is as they left it.
      places = []
      return findAgain(waysOut.get(namePage()))?.focus({ preventScroll: true })
    }
    const [last] = place.trail
    // A button that works on something comes back.
    if (last?.element.isConnected && last.element.matches(':disabled')) return
    for (const next of findNext(place)) {
      next.focus()
      // One that isn't on show doesn't take it.
      if (!isNowhere()) return
    }
  }

  watcher.observe(document.body, { subtree: true, childList: true, attributeFilter: ['disabled'] })
  document.addEventListener('focusin', ({ target }) => target instanceof Element && remember(target), listening)
  document.addEventListener('pointerdown', forget, { capture: true, signal: listening.signal })
  document.addEventListener('keydown', onKey, { capture: true, signal: listening.signal })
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
const isHere = ({ layer, path }: Place) => layer.isConnected && (layer.matches(layers) || path === readPath())
const namePage = () => `${readPlace().step} ${readPath()}`

/** Pages are drawn anew when people come back. The address of a link, or the place of a row, says most surely which it was. */
const nameOf = (control: Element) =>
  control.getAttribute('href') ??
  control.getAttribute('data-item') ??
  control.getAttribute('aria-label') ??
  control.textContent
const findAlike = (name: string) =>
  [...document.querySelectorAll(`main :is(${controls})`)].filter(isControl).filter((one) => nameOf(one) === name)

function describe(control: Element): ControlOnPage | undefined {
  const name = nameOf(control)
  const index = findAlike(name).findIndex((one) => one === control)
  return index < 0 ? undefined : { name, index }
}

const findAgain = (control: ControlOnPage | undefined) => control && findAlike(control.name)[control.index]

function findPlace(element: Element): Place {
  const layer = element.closest(layers) ?? element.closest('main') ?? document.body
  const trail: Place['trail'] = []
  for (let box: Element | null = element; box && box !== layer; box = box.parentElement) {
    trail.push({ element: box, neighbours: [box.nextElementSibling, box.previousElementSibling] })
  }
  return { layer, path: readPath(), trail }
}

/** The element itself if it is back, or the controls around where it was, the nearest first. */
function findNext({ layer, trail }: Place): HTMLElement[] {
  const last = trail[0]?.element
  if (last instanceof HTMLElement && isUsable(last)) return [last]

  const around = trail
    .flatMap(({ element, neighbours }) => [element, ...neighbours])
    .filter((box) => box?.isConnected)
    .flatMap((box) => {
      const inside = box ? [box, ...getFocusableElements(box)].filter(isControl) : []
      // Beside "More" of one row stands that of the next.
      const alike = inside.find(({ className }) => className === last?.className)
      return alike ? [alike, ...inside] : inside
    })
  return layer.matches(layers) && layer instanceof HTMLElement ? [...around, layer] : around
}

const isControl = (element: Element): element is HTMLElement =>
  element instanceof HTMLElement && element.matches(controls) && !element.matches(fields)
