import { observable } from 'mobx'
import { kioskHelper } from '~/platform/hosts/kiosk-helper'
import { receiveMessages } from '~/platform/hosts/window-messages'
import { change, isRecord } from '~/platform/records'
import { routerService } from '~/platform/router/router'

/** Milliseconds after which nobody waits for a badge any more. */
const patience = 20_000
/** A browser has its own dialog for printing, and nobody says how that ends. */
const timeForDialog = 6000

export type BadgePrinter = ReturnType<typeof createBadgePrinter>

/** Prints one guest's badge, as the tablet's program wants it: at once, when they ask for it, or not at all. */
export function createBadgePrinter(inviteid: string, visitorid: string) {
  const printer = observable({
    /** Nothing before the program has said what it wants. */
    mode: undefined as 'auto' | 'ask' | 'none' | undefined,
    isPrinting: false,
    isPrinted: false,
    /** The guest is in all the same. */
    hasFailed: false,
    /** Of the page that draws the badge. */
    frameAddress: undefined as string | undefined,
  })
  let isPrintBadgePhotoVisible: boolean | undefined
  let timer: ReturnType<typeof setTimeout>
  let stopListening = () => {}

  function processPrintBadge(setting = ''): void {
    const mode = (['auto', 'ask', 'none'] as const).find((one) => one === setting.toLowerCase())
    if (!mode) return
    change(printer, { mode })
    if (mode === 'auto' && !printer.isPrinted) printBadge()
  }

  function printBadge(): void {
    if (printer.isPrinting) return
    change(printer, { isPrinting: true, isPrinted: false, hasFailed: false })
    timer = setTimeout(() => donePrinting(!kioskHelper.isEnabled()), kioskHelper.isEnabled() ? patience : timeForDialog)
    openFrame()
  }

  /** The photo's setting may come later than the wish to print. */
  function openFrame(): void {
    if (!printer.isPrinting || printer.frameAddress || isPrintBadgePhotoVisible === undefined) return
    const page = routerService.getHref('print.visitorbadge', {
      inviteid,
      visitorid,
      showphoto: String(isPrintBadgePhotoVisible),
    })
    // The frame shares the login of this page, so its address holds no tokens.
    const start = kioskHelper.isEnabled() ? '?skipload=true' : ''
    change(printer, { frameAddress: `${window.location.pathname}${start}${page}` })
  }

  function donePrinting(isPrinted: boolean): void {
    clearTimeout(timer)
    change(printer, { isPrinting: false, isPrinted, hasFailed: !isPrinted, frameAddress: undefined })
  }

  const takePhotoSetting = (isVisible: boolean) => {
    isPrintBadgePhotoVisible = isVisible
    openFrame()
  }

  return {
    printer,
    printBadge,
    /** Answers how to stop. */
    start(findFrame: () => HTMLIFrameElement | null): () => void {
      stopListening = receiveMessages({
        from: (sender) => sender === findFrame()?.contentWindow,
        read: readBadge,
        handle(content) {
          kioskHelper.printBadge(content)
          donePrinting(true)
        },
      })
      kioskHelper.subscribeToPrintBadge(processPrintBadge)
      kioskHelper.subscribeToPrintBadgePhoto(takePhotoSetting)
      return () => {
        isPrintBadgePhotoVisible = undefined
        clearTimeout(timer)
        change(printer, { isPrinting: false, frameAddress: undefined })
        stopListening()
        kioskHelper.unsubscribePrintBadge(processPrintBadge)
        kioskHelper.unsubscribePrintBadgePhoto(takePhotoSetting)
      }
    },
  }
}

function readBadge(data: unknown): string | undefined {
  if (!isRecord(data) || String(data.message).toLowerCase() !== 'printbadge') return undefined
  return typeof data.content === 'string' && data.content ? data.content : undefined
}
