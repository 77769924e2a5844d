import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { createPortal } from 'react-dom'
import * as styles from './covering-page.css'
import { usePageTitle } from './page-title'

interface Props {
  title: string
  className?: string
  children: ReactNode
}

/**
 * A screen that takes the whole window, such as an editor. The one that it was opened from stays below it as it was, out of
 * reach, and has the keyboard again afterwards. Dialogs open above it.
 */
export function CoveringPage({ title, className = '', children }: Props) {
  usePageTitle(title)
  const cover = useRef<HTMLElement>(null)
  useLayoutEffect(() => {
    const before = document.activeElement
    const below = [...document.querySelectorAll<HTMLElement>(pageParts)].filter(
      (element) => element !== cover.current && !element.inert,
    )
    below.forEach((element) => (element.inert = true))
    cover.current?.focus()
    return () => {
      below.forEach((element) => (element.inert = false))
      if (before instanceof HTMLElement && before.isConnected) before.focus()
    }
  }, [])
  return createPortal(
    <main ref={cover} aria-label={title} tabIndex={-1} className={`${styles.cover} ${className}`}>
      {children}
    </main>,
    document.body,
  )
}

/** Toasts and panes stay alive above it, also those among the parts of the page itself. */
const pageParts = ['body > :not(#console, script, style)', '#console > *']
  .map((part) => `${part}:not([data-react-aria-top-layer])`)
  .join()
