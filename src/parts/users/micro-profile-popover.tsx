import { UNSAFE_PortalProvider as PortalProvider } from 'react-aria/PortalProvider'
import { type ReactNode, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import * as styles from './micro-profile-popover.css'

export interface MicroProfilePopoverProps {
  show: boolean
  /** The person pressed Escape. */
  onClose?(): void
  /** In the middle of the element; otherwise its edge is in line with that of `horizontalAlign`. */
  isCentered?: boolean
  /** The side on which it opens, as long as there is room. */
  align?: 'bottom' | 'top'
  /** Meant for people who read from the left; it turns round for the others. */
  horizontalAlign?: 'left' | 'right'
  /** Pixels between the element and the card. */
  gap?: number
  children?: ReactNode
}

/**
 * Opens beside the element that it is drawn in, and stays while the pointer is on it, so that people can reach what it
 * offers. It lies inside that element: whoever watches the pointer there sees that it hasn't left the person. That is
 * why it isn't a `FloatingPanel`.
 */
export function MicroProfilePopover({ show, onClose, ...properties }: MicroProfilePopoverProps) {
  const [isPointerOnIt, setPointerOnIt] = useState(false)
  if (!show && !isPointerOnIt) return null

  const close = () => {
    setPointerOnIt(false)
    onClose?.()
  }
  return <OpenPopover {...properties} onPoint={setPointerOnIt} onClose={close} />
}

type Place = Required<Pick<MicroProfilePopoverProps, 'isCentered' | 'align' | 'horizontalAlign'>>

interface OpenPopoverProps extends Omit<MicroProfilePopoverProps, 'show'> {
  onPoint(isPointerOnIt: boolean): void
  onClose(): void
}

function OpenPopover({
  onPoint,
  onClose,
  isCentered = false,
  align = 'bottom',
  horizontalAlign = 'left',
  gap = 8,
  children,
}: OpenPopoverProps) {
  const popover = useRef<HTMLDivElement>(null)
  const place = useEffectEvent(() => {
    if (popover.current) moveBeside(anchorOf(popover.current), popover.current, { isCentered, align, horizontalAlign })
  })
  const closeOnEscape = useEffectEvent((event: KeyboardEvent) => {
    if (event.key !== 'Escape') return
    event.stopPropagation()
    onClose()
  })

  useLayoutEffect(() => {
    // Lifts it above everything on the page, whatever its element is covered or cut off by. Older browsers can't.
    popover.current?.togglePopover?.(true)
    place()

    const listening = new AbortController()
    const options = { capture: true, signal: listening.signal }
    window.addEventListener('scroll', place, options)
    window.addEventListener('resize', place, options)
    window.addEventListener('keydown', closeOnEscape, options)
    return () => listening.abort()
  }, [])

  return (
    <div
      ref={popover}
      popover="manual"
      className={styles.popover}
      style={{ '--gap': `${gap}px` }}
      onMouseEnter={() => onPoint(true)}
      onMouseLeave={() => onPoint(false)}
    >
      {/* What its buttons open lies in it too: above it, and the pointer hasn't left. */}
      <PortalProvider getContainer={() => popover.current}>
        <div className={styles.surface}>{children}</div>
      </PortalProvider>
    </div>
  )
}

/** The element around it. One that only holds a mounted screen takes no room, so then it is the next. */
function anchorOf({ parentElement: around }: Element): Element {
  if (!around) return document.body
  const { width, height } = around.getBoundingClientRect()
  return width && height ? around : anchorOf(around)
}

const distanceToEdge = 8

function moveBeside(anchor: Element, popover: HTMLElement, { isCentered, align, horizontalAlign }: Place): void {
  const { top, bottom, left, right } = anchor.getBoundingClientRect()
  const { width, height } = popover.getBoundingClientRect()
  const { clientWidth, clientHeight } = document.documentElement

  const fitsAbove = top - height >= 0
  const fitsBelow = bottom + height <= clientHeight
  const isAbove = align === 'top' ? fitsAbove || !fitsBelow : fitsAbove && !fitsBelow
  popover.style.top = `${isAbove ? top - height : bottom}px`

  const isFromRight = getComputedStyle(popover).direction === 'rtl'
  const inLine = (horizontalAlign === 'right') === isFromRight ? left : right - width
  const wanted = isCentered ? (left + right - width) / 2 : inLine
  popover.style.left = `${Math.max(distanceToEdge, Math.min(wanted, clientWidth - width - distanceToEdge))}px`
}
