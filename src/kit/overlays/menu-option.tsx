import { Check } from 'lucide-react'
import { type HTMLAttributes, useEffect, useRef } from 'react'
import * as entryStyles from '~/kit/fields/list-entry.css'
import { Icon, type IconShape } from '~/kit/icons/icon'
import * as styles from './menu.css'

interface Props extends HTMLAttributes<HTMLDivElement> {
  isSelected?: boolean
  /** The keyboard is on it. */
  isFocused?: boolean
  /** Lights up under the pointer. */
  isHoverable?: boolean
  isDisabled?: boolean
  leftIcon?: IconShape
}

/** An entry of a list that `useDropdown` leads through. */
export function MenuOption({
  isSelected = false,
  isFocused = false,
  isHoverable = true,
  isDisabled = false,
  leftIcon,
  onClick,
  children,
  ...attributes
}: Props) {
  const element = useRef<HTMLDivElement>(null)
  const mustShow = isFocused && !isHoverable
  useEffect(() => {
    if (mustShow && element.current) bringToMiddle(element.current)
  }, [mustShow])

  return (
    <div
      role="option"
      {...attributes}
      ref={element}
      aria-selected={isSelected}
      aria-disabled={isDisabled || undefined}
      data-active={isFocused || undefined}
      className={`${entryStyles.entry} ${isHoverable ? styles.hoverable : ''}`}
      onClick={isDisabled ? undefined : onClick}
    >
      {leftIcon && <Icon path={leftIcon} className={entryStyles.icon} />}
      <span className={entryStyles.words}>{children}</span>
      {isSelected && <Icon path={Check} className={entryStyles.tick} />}
    </div>
  )
}

/** `scrollIntoView` would move the page too, and a list closes when its page moves. */
function bringToMiddle(option: HTMLElement) {
  let list = option.parentElement
  while (list && list.scrollHeight <= list.clientHeight) list = list.parentElement
  if (!list || list === document.documentElement) return
  list.scrollTop += middleOf(option) - middleOf(list)
}

const middleOf = (element: HTMLElement) => {
  const { top, bottom } = element.getBoundingClientRect()
  return (top + bottom) / 2
}
