import type { FocusEvent, ReactNode } from 'react'

interface Props {
  min?: number
  max?: number
  /** Otherwise numbers are rounded down, and an empty field becomes 0. */
  allowDecimal?: boolean
  children: ReactNode
}

/**
 * Corrects the numbers in the fields inside it when people leave them:
 *
 *     <OvNumberValidator min={5} max={10}><Input … /></OvNumberValidator>
 *
 * A `NumberField` keeps its own bounds. This is for text fields that hold a number.
 */
export const OvNumberValidator = ({ children, ...bounds }: Props) => (
  <div style={{ display: 'contents' }} onBlurCapture={(event) => correct(event, bounds)}>
    {children}
  </div>
)

function correct({ target }: FocusEvent, bounds: Omit<Props, 'children'>): void {
  if (!(target instanceof HTMLInputElement)) return
  const corrected = correctNumber(target.value, bounds)
  if (corrected === target.value) return
  // React only hears of a change that it hasn't made itself.
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(target, corrected)
  target.dispatchEvent(new Event('input', { bubbles: true }))
  target.dispatchEvent(new Event('change', { bubbles: true }))
}

export function correctNumber(text: string, { min, max, allowDecimal = false }: Omit<Props, 'children'>): string {
  const typed = Number.parseFloat(text) || 0
  const number = allowDecimal ? typed : Math.floor(typed)
  if (min !== undefined && number < min) return String(min)
  if (max !== undefined && number > max) return String(max)
  return allowDecimal ? text : String(number)
}
