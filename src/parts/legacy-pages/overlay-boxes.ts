import { layerLevel } from '~/kit/overlays/dialog-host.css'
import { dress } from './overlay-look'
import { boxClass, findTopBox, maskClass } from './overlay-windows'

export interface MaskOptions {
  zIndex?: number
  /** Begins the mask's id, and is one of its classes. */
  overlayId?: string
  /** Without the "#". */
  backgroundColor?: string
  opacity?: number
  /** Milliseconds in which an element of the page goes when it is closed. */
  fadeOutSpeed?: number
}

/** Where the keyboard was before each dialog. */
const openers = new WeakMap<HTMLElement, Element | null>()
const madeHere = new WeakSet<HTMLElement>()

export function createMask(
  page: Document,
  { zIndex = layerLevel, overlayId = maskClass, backgroundColor = '000000', opacity = 0.5 }: MaskOptions = {},
): HTMLElement {
  const below = page.querySelectorAll(`.${maskClass}`).length
  const mask = page.createElement('div')
  mask.id = `${overlayId}_${below + 1}`
  mask.classList.add(maskClass, overlayId)
  Object.assign(mask.style, {
    position: 'fixed',
    zIndex: String(zIndex + 2 * below - 1),
    background: `#${backgroundColor}`,
    opacity: String(opacity),
  })
  page.body.append(mask)
  return mask
}

/** Opens an element as a dialog over its page: one that was made for it, or one that the page has had all along. */
export function openBox(box: HTMLElement, options: MaskOptions = {}): void {
  const page = box.ownerDocument
  dress(page)
  openers.set(box, page.activeElement)
  if (!box.isConnected) {
    madeHere.add(box)
    page.body.append(box)
  }
  const mask = createMask(page, options)
  box.classList.add(boxClass)
  box.setAttribute('aria-modal', 'true')
  box.hidden = false
  box.style.zIndex = String(Number(mask.style.zIndex) + 1)
  reposition(box)
  keepInTopBoxes()
  clearInterval(timer)
  timer = setInterval(keepInTopBoxes, 800)
  ;(box.querySelector('iframe') ?? box.querySelector('button'))?.focus()
}

/** Into the middle of what people see of its page. */
export function reposition(box: HTMLElement): void {
  const view = box.ownerDocument.defaultView
  if (!view) return
  // A frame that is as high as its page doesn't scroll: the page around it does.
  const frameTop = view === window ? 0 : (view.frameElement?.getBoundingClientRect().top ?? 0)
  const top = Math.max(0, -frameTop)
  const bottom = Math.min(view.innerHeight, window.innerHeight - frameTop)
  box.style.left = `${Math.ceil(view.scrollX + view.innerWidth / 2)}px`
  box.style.top = `${Math.ceil(view.scrollY + (top + bottom) / 2)}px`
}

/** The element hears "beforeClose", and stays when a listener sets `cancel` on the event's detail; then "afterClose". */
export function closeTopBox(running: Window, { fadeOutSpeed = 200 }: MaskOptions = {}, onClosed = () => {}): void {
  const box = findTopBox(running)
  if (!box) return
  const detail = { cancel: false }
  box.dispatchEvent(new CustomEvent('beforeClose', { detail }))
  if (detail.cancel) return

  const finish = () => {
    box.hidden = true
    box.classList.remove(boxClass)
    box.dispatchEvent(new CustomEvent('afterClose'))
    if (madeHere.has(box)) box.remove()
    keepInTopBoxes()
    const opener = openers.get(box)
    if (opener && 'focus' in opener && typeof opener.focus === 'function') opener.focus()
    onClosed()
  }
  ;[...box.ownerDocument.querySelectorAll(`.${maskClass}`)].at(-1)?.remove()
  if (madeHere.has(box)) return finish()
  box.style.transition = `opacity ${fadeOutSpeed}ms`
  box.style.opacity = '0'
  setTimeout(() => {
    box.style.opacity = ''
    finish()
  }, fadeOutSpeed)
}

/** Everything that people can't reach now. */
const outOfReach = new Set<HTMLElement>()
let timer: ReturnType<typeof setInterval> | undefined

/** Keeps the keyboard and screen readers in the top dialog, also away from what appears behind it later. */
function keepInTopBoxes(): void {
  outOfReach.forEach((element) => (element.inert = false))
  outOfReach.clear()
  const top = findTopBox(window)
  if (!top) return clearInterval(timer)
  const others = document.querySelectorAll<HTMLElement>('body > :not(script, style, [data-react-aria-top-layer])')
  for (const element of others) {
    if (element === top || element.inert) continue
    element.inert = true
    outOfReach.add(element)
  }
}

export function closeAllBoxes(): void {
  document.querySelectorAll(`.${boxClass}, .${maskClass}`).forEach((element) => element.remove())
  keepInTopBoxes()
}
