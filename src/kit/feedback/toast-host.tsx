import { observer } from 'mobx-react-lite'
import { type FocusEvent, useCallback, useEffect, useRef, useState } from 'react'
import { usePageLength } from '~/kit/layout/page-mark'
import { useSize } from '~/kit/layout/use-size'
import { useTranslations } from '~/kit/translations'
import { openDialogs } from '~/platform/dialogs'
import { type Toast, toasts } from '~/platform/toasts'
import * as styles from './toast-host.css'
import { ToastMessage } from './toast-message'

/**
 * Draws the toasts of `notificationHelper`, once a page. F6 leads to them, also out of an open dialog; closing one
 * gives the focus back.
 */
export const ToastHost = observer(function ToastHost() {
  const { translate } = useTranslations()
  const host = useRef<HTMLDivElement>(null)
  const cameFrom = useRef<Element>(null)
  const [isHovered, setIsHovered] = useState(false)
  const [hasFocus, setHasFocus] = useState(false)
  const shown = toasts.filter(isOnShow)
  const { ref: measure, size } = useSize()
  const keepHost = useCallback(
    (element: HTMLDivElement | null) => {
      host.current = element
      return measure(element)
    },
    [measure],
  )
  // Dialogs end below what stays, or it would cover their titles, tabs and buttons. What goes by itself moves nothing.
  usePageLength('--toasts-height', shown.some(isLasting) ? size.height : 0)

  useEffect(() => {
    const goToToasts = (event: KeyboardEvent) => {
      if (event.key === 'F6') host.current?.querySelector('button')?.focus()
    }
    document.addEventListener('keydown', goToToasts)
    return () => document.removeEventListener('keydown', goToToasts)
  }, [])

  const rememberFocus = (event: FocusEvent) => {
    setHasFocus(true)
    if (!host.current?.contains(event.relatedTarget)) cameFrom.current = event.relatedTarget
  }
  const close = (toast: Toast) => {
    toast.api.close()
    setIsHovered(false)
    setHasFocus(false)
    if (cameFrom.current instanceof HTMLElement) cameFrom.current.focus()
  }

  return (
    <div
      ref={keepHost}
      className={styles.host}
      role="region"
      aria-label={translate('Messages')}
      aria-live="polite"
      // An open dialog makes everything else dead.
      data-react-aria-top-layer
      onPointerEnter={() => setIsHovered(true)}
      onPointerLeave={() => setIsHovered(false)}
      onFocus={rememberFocus}
      onBlur={() => setHasFocus(false)}
    >
      {shown.map((toast) => (
        <TimedToast key={toast.id} toast={toast} isPaused={isHovered || hasFocus} onClose={() => close(toast)} />
      ))}
    </div>
  )
})

const isLasting = ({ timeout }: Toast) => !timeout

/**
 * What stays would lie over the tabs and buttons of a dialog that people open after they have seen it, so it waits until
 * that closes.
 */
function isOnShow(toast: Toast): boolean {
  const age = performance.now() - toast.shownAt
  return !isLasting(toast) || openDialogs.every(({ openedAt }) => Date.now() - openedAt >= age)
}

interface TimedToastProps {
  toast: Toast
  isPaused: boolean
  onClose(): void
}

/** Its time starts anew when the message changes, and after somebody has looked at it. */
const TimedToast = observer(function TimedToast({ toast, isPaused, onClose }: TimedToastProps) {
  const { api, type, title, message, timeout, showClose, action } = toast
  useEffect(() => {
    if (isPaused || !timeout) return
    const timer = setTimeout(api.close, timeout * 1000)
    return () => clearTimeout(timer)
  }, [api, message, timeout, isPaused])

  const act = action && {
    text: action.text,
    run() {
      onClose()
      action.run()
    },
  }
  return (
    <div className={styles.place}>
      <ToastMessage toast={{ type, title, message, action: act }} onDelete={showClose ? onClose : undefined} />
    </div>
  )
})
