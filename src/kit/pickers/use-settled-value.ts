import { useState } from 'react'

/**
 * What people type into a field that others follow. It reaches the form when they leave the field or press Enter: the
 * "1" on the way to "18:30" isn't one o'clock yet, and would move the others.
 */
export function useSettledValue<T>(value: T, onChange: (value: T) => void, waits: boolean) {
  const [typed, setTyped] = useState<{ value: T }>()
  return {
    shown: typed ? typed.value : value,
    type: (newValue: T) => (waits ? setTyped({ value: newValue }) : onChange(newValue)),
    /** For what is complete at once, such as a choice from a list. */
    choose(newValue: T) {
      setTyped(undefined)
      onChange(newValue)
    },
    settle() {
      if (!typed) return
      setTyped(undefined)
      onChange(typed.value)
    },
  }
}
