import { type Ref, useEffect, useEffectEvent, useRef } from 'react'
import type { MenuItems } from './menu-entries'
import { loadMenu, useOpening } from './use-opening'

/** Where somebody has clicked, in pixels of the window. */
export interface WindowPoint {
  x: number
  y: number
}

interface Props {
  /** Without it, the menu is closed. */
  point: WindowPoint | undefined
  items: MenuItems
  onAction: (value: string) => void
  onClose: () => void
  /** Heads it on a phone. */
  title: string
}

/** What a right click offers on a spot that has no button of its own. */
export function PointMenu({ point, items, onAction, onClose, title }: Props) {
  const { Opened: Menu, open } = useOpening(loadMenu)
  const spot = useRef<HTMLSpanElement>(null)
  const isWanted = point !== undefined
  const openOrGiveUp = useEffectEvent(async () => (await open()) || onClose())
  useEffect(() => {
    if (isWanted) void openOrGiveUp()
  }, [isWanted])
  if (!point) return null
  return (
    <>
      <MenuSpot ref={spot} {...point} />
      {Menu && (
        <Menu
          isOpen
          onOpenChange={onClose}
          items={items}
          onAction={(value) => {
            onClose()
            onAction(value)
          }}
          title={title}
          triggerRef={spot}
        />
      )}
    </>
  )
}

/** Stands in for the button of a menu that opens under the pointer. */
export const MenuSpot = ({ ref, x, y }: WindowPoint & { ref: Ref<HTMLSpanElement> }) => (
  <span ref={ref} style={{ position: 'fixed', left: x, top: y }} />
)
