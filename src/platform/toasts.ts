import { observable, runInAction } from 'mobx'
import { t } from '~/platform/texts/texts'

/** One toast. The record stays live: a changed `message` shows in the open toast. */
export interface Toast {
  readonly id: number
  type: 'success' | 'error' | 'warning' | 'info'
  /** May hold a little markup (b, br, a); put names in through `escapeHtml`. */
  message: string
  title: string
  showClose: boolean
  /** A button in it. Pressing that closes the toast. */
  action?: ToastAction
  /** Seconds after which it closes by itself; without one, or with 0, it stays. */
  timeout?: number
  /** Of a failure: what was asked of the server, such as "PUT /api/v3/channels/7". */
  request?: string
  /** By `performance.now()`. */
  shownAt: number
  api: { close(): void }
}

export interface ToastAction {
  text: string
  run(): void
}

/** The toasts on show, oldest first. */
export const toasts = observable.array<Toast>([])

let lastId = 0
const defaultTimeout = 5

function show(
  type: Toast['type'],
  message: string,
  title = '',
  timeout?: number,
  details?: Pick<Toast, 'request' | 'action'>,
): Toast {
  const id = ++lastId
  return runInAction(() => {
    toasts.push({
      id,
      type,
      message,
      title,
      showClose: true,
      ...(timeout === undefined ? {} : { timeout }),
      ...details,
      shownAt: performance.now(),
      api: { close: () => close(id) },
    })
    return toasts.at(-1)!
  })
}

function close(id: number): void {
  const toast = toasts.find((one) => one.id === id)
  if (toast) runInAction(() => toasts.remove(toast))
}

/** The same again takes the place of the first, or they would pile up: somebody may put ten rows in order. */
const closeSame = (type: Toast['type'], message: string, title: string): void =>
  toasts.find((one) => one.type === type && one.message === message && one.title === title)?.api.close()

/** Tells the person how something went. Texts only: a failure record says nothing to them. */
export const notificationHelper = {
  showSuccess(text?: string, timeout?: number | null, title = ''): Toast {
    const message = text || t('COMMON.LABELS.CHANGES_SAVED', 'Your changes are saved.')
    closeSame('success', message, title)
    return show('success', message, title, timeout || defaultTimeout)
  },

  /** Stays until somebody closes it, leaves the page, or tries the same again. */
  showError(text?: string, title = ''): Toast {
    const message =
      text || t('COMMON.LABELS.CHANGES_NOT_SAVED', 'Your changes have not been saved.<br>Please try again.')
    closeSame('error', message, title)
    const request = performance.now() - failed.at < 1000 ? failed.request : undefined
    return show('error', message, title, undefined, { request })
  },

  showWarning: (message: string, timeout: number = defaultTimeout, title?: string, action?: ToastAction): Toast =>
    show('warning', message, title, timeout, { action }),

  showInfo: (message: string, timeout: number = defaultTimeout, title?: string, action?: ToastAction): Toast =>
    show('info', message, title, timeout, { action }),
}

let failed: { request?: string; at: number } = { at: -Infinity }

/** The request layer says what has failed: a message that comes right after that is about it. */
export const noteFailedRequest = (request: string | undefined): void =>
  void (failed = { request, at: performance.now() })

/** And what it sends: what people were told about the last try is over then. */
export const noteNextTry = (request: string | undefined): void =>
  toasts.filter((toast) => toast.request && toast.request === request).forEach(({ api }) => api.close())

/** For what can be tried again without a request, or with another one. Clear it at the next try, or it outlives a success. */
export function createFailureMessage() {
  let shown: Toast | undefined
  return {
    show(...texts: Parameters<typeof notificationHelper.showError>): void {
      shown = notificationHelper.showError(...texts)
    },
    clear: (): void => shown?.api.close(),
  }
}
