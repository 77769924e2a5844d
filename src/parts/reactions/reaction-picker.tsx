import { type KeyboardEvent, type RefObject, useLayoutEffect } from 'react'
import { findScroller } from '~/kit/layout/find-scroller'
import { t } from '~/platform/texts/texts'
import { ReactionIcon } from './reaction-icon'
import type { ReactionOption } from './reaction-options'
import * as styles from './reaction-picker.css'
import type { LayoutMode } from './reactions-button'

interface Props {
  options: readonly ReactionOption[]
  layoutMode: LayoutMode
  chosen: string
  /** The finger that has opened it still lies there. */
  isHeld: boolean
  /** Under the finger. */
  hovered: string | undefined
  isLeaving: boolean
  onReaction(reaction: string): void
  /** Escape. */
  onClose(): void
  ref: RefObject<HTMLUListElement | null>
}

/** The reactions in a row, above the button. Each is named while it is pointed at. */
export function ReactionPicker(props: Props) {
  const { options, layoutMode, chosen, isHeld, hovered, isLeaving, onReaction, onClose, ref } = props
  useLayoutEffect(() => {
    if (ref.current) moveIntoSight(ref.current)
  }, [ref])
  return (
    <ul
      ref={ref}
      className={`${styles.picker} ${styles.place[layoutMode]} ${isLeaving ? styles.leaving : ''}`}
      aria-label={t('COMMON.SOCIAL.REACTIONS', 'Reactions')}
      onKeyDown={(event) => {
        if (event.key === 'Escape') {
          // A dialog around the post stays.
          event.stopPropagation()
          onClose()
        } else moveFocus(event)
      }}
    >
      {options.map(({ reaction, title }, index) => (
        <li
          key={reaction}
          data-reaction={reaction}
          data-hovered={reaction === hovered || undefined}
          className={isHeld ? styles.optionForFinger : styles.option}
          style={{ animationDelay: `${100 + 50 * index}ms` }}
        >
          <button
            type="button"
            aria-label={title}
            aria-pressed={reaction === chosen}
            className={styles.button}
            onClick={() => onReaction(reaction)}
          >
            <ReactionIcon reaction={reaction} size={28} className={styles.icon} />
          </button>
          <span aria-hidden className={styles.label}>
            {title}
          </span>
        </li>
      ))}
    </ul>
  )
}

const distanceToEdge = 8

/** A narrow phone has less room beside the button, and a button at the upper edge has none above it. */
function moveIntoSight(picker: HTMLElement): void {
  const { left, right } = picker.getBoundingClientRect()
  const scroller = findScroller(picker)
  const page = { left: 0, right: document.documentElement.clientWidth, top: 0 }
  const around = scroller instanceof HTMLElement ? scroller.getBoundingClientRect() : page
  const tooFarLeft = Math.max(0, around.left + distanceToEdge - left)
  const tooFarRight = Math.max(0, right + distanceToEdge - around.right)
  const button = picker.parentElement?.getBoundingClientRect() ?? page
  // Where it will be: at the moment it is still rising.
  const isBelow = button.top + picker.offsetTop < around.top
  const wayDown = isBelow ? (picker.parentElement?.offsetHeight ?? 0) - picker.offsetTop + distanceToEdge : 0
  picker.style.transform = `translate(${tooFarLeft - tooFarRight}px, ${wayDown}px)`
}

/** It ends at both ends. The page around hears nothing of it, where arrows may lead to the next post. */
function moveFocus(event: KeyboardEvent<HTMLElement>): void {
  const [back, forward] = document.dir === 'rtl' ? ['ArrowRight', 'ArrowLeft'] : ['ArrowLeft', 'ArrowRight']
  if (event.key !== back && event.key !== forward) return
  event.stopPropagation()
  event.preventDefault()
  const buttons = [...event.currentTarget.querySelectorAll('button')]
  const place = buttons.findIndex((button) => button === event.target)
  buttons[place + (event.key === forward ? 1 : -1)]?.focus()
}
