import { useCallback, useEffect, useRef, useState } from 'react'
import type { MenuItem } from '~/data/workplace-services/workplace-service'
import { findScroller } from '~/kit/layout/find-scroller'

/** What of an order lies open, and whether more of the menu lies below what is in sight. */
export function useServiceCheckpointLayout() {
  const [showCheckout, setShowCheckout] = useState(false)
  const [showMenuItemModal, setShowMenuItemModal] = useState(false)
  const [menuToShow, setMenuToShow] = useState<MenuItem>()
  const [elementFixed, setElementFixed] = useState(false)
  const top = useRef<HTMLSpanElement>(null)

  const measure = useCallback(
    () => setElementFixed(top.current !== null && hasMoreBelow(findScroller(top.current))),
    [],
  )
  // The menu grows when it has loaded.
  useEffect(measure)
  useEffect(() => {
    document.addEventListener('scroll', measure, { capture: true, passive: true })
    return () => document.removeEventListener('scroll', measure, { capture: true })
  }, [measure])

  return {
    showCheckout,
    setShowCheckout,
    showMenuItemModal,
    setShowMenuItemModal,
    menuToShow,
    onMenuItemClick(menuItem: MenuItem): void {
      setMenuToShow(menuItem)
      setShowMenuItemModal(true)
    },
    /** Belongs to the beginning of what scrolls. */
    top,
    elementFixed,
  }
}

/** At least a row of the menu. */
const hasMoreBelow = (scroller: HTMLElement | Window): boolean =>
  scroller instanceof HTMLElement && scroller.scrollTop <= scroller.scrollHeight - scroller.clientHeight - 112
