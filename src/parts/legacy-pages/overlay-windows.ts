/** How an older page wants its dialog, and where the answer goes. Also holds whatever it wants to find there again. */
export interface OverlayParam {
  /** The window that has opened the dialog; set for it. */
  source?: string
  /** "current-window" hands the answer of a message to the window in which it stands. */
  target?: string
  /** The name of the opener's function that gets the answer. */
  callback?: string
  /** Of a page, in pixels. */
  width?: number | string
  height?: number | string
  /** Of a message, as markup. */
  title?: string
  /** The element whose markup is the message. */
  targetDomId?: string
  useHeaderError?: boolean | string
  /** How the page behind the dialog is dimmed: see `MaskOptions`. */
  zIndex?: number
  overlayId?: string
  backgroundColor?: string
  opacity?: number
  fadeOutSpeed?: number
  [option: string]: unknown
}

export interface OverlayAnswer {
  res: unknown
  param: OverlayParam | undefined
}

/** What older pages and this one leave each other on their windows. */
declare global {
  interface Window {
    PARAM?: OverlayParam | undefined
    CALLBACK_NAME?: string | undefined
    CALLBACK_FUNCTION?: ((answer: OverlayAnswer) => void) | undefined
    refreshList?: (data: unknown) => void
  }
}

export const boxClass = 'OverlayBox'
export const maskClass = 'slickBoxOverlay'
export const frameId = 'OverlayIframe'
export const openerAttribute = 'parentoverlayboxid'
export const boxId = (number: number) => `${boxClass}_${number}`

/*
 * A window's id names the dialog that it stands in, or "root" for this page, and the frames from there to the window:
 * "OverlayBox_2.list". Older pages hand such ids around. This page is the outermost window; the last box lies on top.
 */

export const countMasks = (): number => document.querySelectorAll(`.${maskClass}`).length

/** A message stands in the page that shows it; pages in dialogs stand here. */
export function findTopBox(running: Window): HTMLElement | undefined {
  const boxesOf = (view: Window) => [...view.document.querySelectorAll<HTMLElement>(`.${boxClass}`)]
  return boxesOf(running).at(-1) ?? boxesOf(window).at(-1)
}

export function getCurrentOverlayId(running: Window): string {
  const frames: string[] = []
  for (let inner = running; inner !== window && inner !== inner.parent; inner = inner.parent) {
    const id = inner.frameElement?.id
    if (id && id !== frameId) frames.unshift(id)
  }
  const masks = countMasks()
  return `${masks > 0 ? boxId(masks) : 'root'}.${frames.join('.')}`
}

/** The window that has opened the top dialog. */
export function getPreviousOverlayId(running: Window): string {
  const box = findTopBox(running)
  if (!box) return ''
  const number = countMasks() - 1
  return box.getAttribute(openerAttribute) ?? (number > 0 ? boxId(number) : 'root')
}

/** Frames that aren't there are left out. */
export function findWindow(id: string): Window {
  const [boxName = '', ...frames] = id.split('.')
  const box = boxName ? document.getElementById(boxName) : document.querySelector(`.${boxClass}`)
  // A window without frames has an id that ends in a dot, and some pages have frames without an id.
  return frames
    .filter(Boolean)
    .reduce((view, name) => findFrame(view.document, name) ?? view, findFrame(box, frameId) ?? window)
}

const findFrame = (place: ParentNode | null, id: string): Window | null | undefined =>
  [...(place?.querySelectorAll('iframe') ?? [])].find((frame) => frame.id === id)?.contentWindow

export const findPreviousWindow = (running: Window, view?: Window): Window =>
  findWindow(view?.frameElement?.getAttribute(openerAttribute) ?? getPreviousOverlayId(running))

export const findCurrentWindow = (running: Window, view?: Window): Window =>
  findWindow(view?.frameElement?.id || getCurrentOverlayId(running))
