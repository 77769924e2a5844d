import { type DOMAttributes, useRef } from 'react'

/**
 * For several fields that belong together: <div {...useLeaving(check)}> hears when people go on to something else. A press
 * on a label or a box among them takes the focus away too, but only for a moment.
 */
export function useLeaving(onLeave: () => void): DOMAttributes<HTMLElement> {
  const isPressed = useRef(false)
  const press = (isDown: boolean) => () => void (isPressed.current = isDown)
  return {
    onPointerDown: press(true),
    onPointerUp: press(false),
    onPointerCancel: press(false),
    onBlur({ currentTarget, relatedTarget }) {
      if (!isPressed.current && !currentTarget.contains(relatedTarget)) onLeave()
    },
  }
}
