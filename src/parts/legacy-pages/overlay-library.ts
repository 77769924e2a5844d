import { isAllowedAddress } from '~/platform/texts/addresses'
import { escapeHtml, markupCleaner } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { type MaskOptions, closeAllBoxes, closeTopBox, createMask, openBox, reposition } from './overlay-boxes'
import {
  type OverlayAnswer,
  type OverlayParam,
  boxClass,
  boxId,
  countMasks,
  findCurrentWindow,
  findPreviousWindow,
  findTopBox,
  findWindow,
  frameId,
  getCurrentOverlayId,
  getPreviousOverlayId,
  maskClass,
  openerAttribute,
} from './overlay-windows'

/** Lets older pages in frames of this one open dialogs above it. The answer closes them all and ends that. */
export function offerOverlays(): () => void {
  const library = createLibrary(window)
  Object.assign(window, library)
  return () => {
    closeAllBoxes()
    Object.keys(library).forEach((name) => Reflect.deleteProperty(window, name))
  }
}

/** Gives the functions to an older page that has come into a frame, unless it has brought its own. */
export function equipFrame({ contentWindow }: HTMLIFrameElement): void {
  try {
    if (contentWindow && !('MyOverlay' in contentWindow)) Object.assign(contentWindow, createLibrary(contentWindow))
  } catch {
    // A page of another site has no part in this.
  }
}

const usualSize = { width: 1024, height: 768 }
const leastSize = { width: 480, height: 320 }

/** The functions under the names by which older pages call them. `running` is the window that they are called in. */
function createLibrary(running: Window) {
  const label = (name: string, usual: string) => String(Reflect.get(running, name) || usual)

  /** The next dialog of this window. */
  function note(param: OverlayParam): string {
    const source = getCurrentOverlayId(running)
    running.PARAM = Object.assign(param, { source, target: 'root-window' })
    window.scrollTo(0, 0)
    return source
  }

  async function openMessage(
    id: 'MessageBox' | 'ConfirmBox',
    text: string,
    given: OverlayParam | null | undefined,
  ): Promise<void> {
    const param = given ?? {}
    const source = note(param)
    running.CALLBACK_NAME = param.callback || running.CALLBACK_NAME
    const page = running.document
    const clean = await markupCleaner.load().then(
      ({ cleanMarkup, cleanOlderPage }) => (running === window ? cleanMarkup : cleanOlderPage),
      () => escapeHtml,
    )
    const isQuestion = id === 'ConfirmBox'
    const title = isQuestion
      ? label('headerConfirmation', t('LEGACY_PAGES.LABELS.CONFIRM', 'Please confirm'))
      : label('headerMessageBox', t('LEGACY_PAGES.LABELS.MESSAGE', 'Message'))
    const header = create(page, 'h2', { class: 'msgHeader', id: `${id}_header` })
    header.innerHTML = clean(param.title ?? escapeHtml(title))
    header.classList.toggle('msgHeaderError', String(param.useHeaderError) === 'true')
    const message = create(page, 'div', { id: `${id}_label` })
    message.innerHTML = clean((param.targetDomId && page.getElementById(param.targetDomId)?.innerHTML) || text)

    const answer = (buttonId: string, words: string, result: boolean) => {
      const button = create(page, 'button', { type: 'button', id: buttonId }, words)
      button.addEventListener('click', () => library.ConfirmClick(button, result))
      return button
    }
    const buttons = isQuestion
      ? [
          answer('btn_Cancel', label('btnNo', t('COMMON.LABELS.NO', 'No')), false),
          answer('btn_OK', label('btnYes', t('COMMON.LABELS.YES', 'Yes')), true),
        ]
      : [answer('btn_OK', label('btnOk', t('COMMON.ACTIONS.OK', 'OK')), true)]
    const footer = create(page, 'footer')
    footer.append(...buttons)

    const names = { 'aria-labelledby': header.id, 'aria-describedby': message.id }
    const box = create(page, 'div', { id, role: 'alertdialog', [openerAttribute]: source, ...names })
    box.append(header, message, footer)
    openBox(box, param)
  }

  const library = {
    /** Pages hand over null where they have no options. */
    MyOverlay(url: string, given?: OverlayParam | null): void {
      if (!isAllowedAddress(url, 'frame')) return
      const param = given ?? {}
      const source = note(param)
      const opener = { [openerAttribute]: source }
      const box = create(document, 'div', { id: boxId(countMasks() + 1), role: 'dialog', ...opener })
      const close = create(
        document,
        'button',
        { type: 'button' },
        label('btnCancel', t('COMMON.ACTIONS.CLOSE', 'Close')),
      )
      close.addEventListener('click', () => closeTopBox(window))

      const src = new URL(url, running.document.baseURI).href
      const frame = create(document, 'iframe', { id: frameId, src, ...opener })
      frame.style.width = `${sizeOf(param.width, window.innerWidth) ?? usualSize.width}px`
      frame.style.height = `${sizeOf(param.height, window.innerHeight) ?? usualSize.height}px`
      frame.addEventListener('load', () => {
        equipFrame(frame)
        frame.title = frame.contentDocument?.title || t('LEGACY_PAGES.LABELS.DIALOG', 'Dialog')
        box.setAttribute('aria-label', frame.title)
      })
      box.append(close, frame)
      openBox(box, param)
    },

    /** Sizes are "max" or "min". */
    OpenMyOverlay(url: string, w?: string, h?: string, callback = ''): void {
      const width = w === 'max' ? window.innerWidth : leastSize.width
      const height = h === 'max' ? window.innerHeight : leastSize.height
      library.MyOverlay(url, { callback, width, height })
    },

    MyAlert: (txt: string, param?: OverlayParam | null): void => void openMessage('MessageBox', txt, param),
    MyConfirm: (txt: string, param?: OverlayParam | null): void => void openMessage('ConfirmBox', txt, param),

    /** Hands on what somebody has answered to a message or question, and closes it. */
    ConfirmClick(_button: unknown, res: unknown): void {
      const isOwn = running.PARAM?.target === 'current-window'
      handOver(isOwn ? running : findPreviousWindow(running), readAnswer(res))
      closeTopBox(running)
    },

    /** Hands a page's result to whoever opened the page, which stays open. */
    TriggerParentCallback(res: unknown): void {
      const opener = findPreviousWindow(running)
      opener.CALLBACK_NAME = opener.PARAM?.callback || opener.CALLBACK_NAME
      handOver(opener, res)
    },

    CloseWindow(callbackMethod?: string): void {
      if (running === window && !findTopBox(window)) return window.close()
      if (running !== window && callbackMethod) call(findPreviousWindow(running), callbackMethod)
      closeTopBox(running)
    },
    MyOverlayClose: (): void => closeTopBox(running),

    ParentRefreshList(data: unknown): void {
      const opener: Window | null = running.opener
      const lister = running === window ? opener : findPreviousWindow(running, running)
      if (lister?.refreshList) lister.refreshList(data)
      else opener?.refreshList?.(data)
    },

    MyOverlayMax(e: Element): void {
      const { innerWidth, innerHeight } = findCurrentWindow(running)
      console.log(`${innerWidth} x ${innerHeight}`)
      e.setAttribute('ori-width', String(innerWidth))
      e.setAttribute('ori-height', String(innerHeight))
    },

    /** Types are "yes", "no", "ok", "cancel", "confirmheader" and "alertheader". */
    SetControlText(txt: string, type: string): void {
      const name = labelNames[type.toLowerCase()]
      if (txt && name) Reflect.set(running, name, txt)
    },
    SetCustomMessage(...texts: string[]): void {
      Object.keys(labelNames).forEach((type, index) => library.SetControlText(texts[index] ?? '', type))
    },

    GetCurrentOverlayID: () => getCurrentOverlayId(running),
    GetPreviousOverlayID: () => getPreviousOverlayId(running),
    GetOverlayTriggerSourceNodeId: () => findTopBox(running)?.getAttribute(openerAttribute) ?? '',
    GetContentWindowNodeById: findWindow,
    GetCurrentNodeDOM: (e?: Window) => findCurrentWindow(running, e),
    GetPreviousNodeDOM: (e?: Window) => findPreviousWindow(running, e),
    GetCallerSourceNode: () => findPreviousWindow(running),
    GetSlickboxContentWindow(curNodeDOM: Window): Window {
      const inner = curNodeDOM.document.querySelector('iframe')?.contentWindow
      return inner?.document.querySelector(`.${boxClass}`) ? inner : curNodeDOM
    },

    /** Opens an element that the page has had all along. */
    slickBox(element: HTMLElement, param?: OverlayParam | null): void {
      element.setAttribute(openerAttribute, getCurrentOverlayId(running))
      openBox(element, param ?? {})
    },
    createOverlay: (options?: MaskOptions) => createMask(running.document, options),
    reposition,
    GetCurrentOverlay: () => lastOf(running, maskClass) ?? lastOf(window, maskClass),
    GetCurrentClone: () => findTopBox(running),
    closeCurrentOverlay: (options?: MaskOptions, callback?: () => void) => closeTopBox(running, options, callback),
  }
  return library
}

const labelNames: Readonly<Record<string, string>> = {
  yes: 'btnYes',
  no: 'btnNo',
  ok: 'btnOk',
  cancel: 'btnCancel',
  confirmheader: 'headerConfirmation',
  alertheader: 'headerMessageBox',
}

function create<Tag extends keyof HTMLElementTagNameMap>(
  page: Document,
  tag: Tag,
  attributes: Record<string, string> = {},
  text = '',
): HTMLElementTagNameMap[Tag] {
  const element = page.createElement(tag)
  Object.entries(attributes).forEach(([name, value]) => element.setAttribute(name, value))
  element.append(text)
  return element
}

/** Nothing for what isn't a size. */
const sizeOf = (size: unknown, most: number) => (Number(size) > 0 ? Math.min(Number(size), most) : undefined)

const lastOf = (view: Window, name: string) => [...view.document.querySelectorAll(`.${name}`)].at(-1)

/** "true" and "false" come from the markup of older pages. */
function readAnswer(res: unknown): unknown {
  const word = String(res).toLowerCase()
  return word === 'true' ? true : word === 'false' ? false : res
}

/** Calls what the opener has left for the answer, once. */
function handOver(receiver: Window, res: unknown): void {
  const { PARAM: param, CALLBACK_NAME: name } = receiver
  const answer: OverlayAnswer = { res, param }
  if (name) {
    receiver.CALLBACK_NAME = ''
    return call(receiver, name, answer)
  }
  const { CALLBACK_FUNCTION: callback } = receiver
  receiver.CALLBACK_FUNCTION = undefined
  attempt(() => callback?.(answer))
}

/** A name may lead through records: "page.list.refresh". It is looked up, never run as text. */
function call(receiver: Window, name: string, ...given: unknown[]): void {
  const path = name.split('.')
  const last = path.pop() ?? ''
  attempt(() => {
    const holder = path.reduce<object>((record, part) => Reflect.get(record, part), receiver)
    Reflect.apply(Reflect.get(holder, last), holder, given)
  })
}

function attempt(action: () => void): void {
  try {
    action()
  } catch (failure) {
    console.error('Error Triggering parent callback', failure)
  }
}
