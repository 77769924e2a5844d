import type { HTMLAttributes, MouseEvent, Ref } from 'react'
import { isOnControl } from '~/kit/layout/on-control'
import { box } from './field.css'

interface Props extends HTMLAttributes<HTMLDivElement> {
  disabled?: boolean
  isInvalid?: boolean
  ref?: Ref<HTMLDivElement>
}

/** The frame of a field that holds more than its <input>. Wherever people press it, they can type. */
export const FieldBox = ({ disabled, isInvalid, className = '', ...attributes }: Props) => (
  <div
    {...leadsToInput}
    {...attributes}
    className={`${box} ${className}`}
    data-disabled={disabled || undefined}
    data-invalid={isInvalid || undefined}
  />
)

/** The same for a frame that somebody else draws. */
export const leadsToInput = {
  onMouseDown(event: MouseEvent<HTMLElement>) {
    // The press would take the focus away from what is being typed.
    if (!isOnControl(event)) event.preventDefault()
  },
  onClick(event: MouseEvent<HTMLElement>) {
    if (isOnControl(event)) return
    const input = event.currentTarget.querySelector('input')
    input?.focus()
    // Some fields answer a click with suggestions.
    input?.click()
  },
}
