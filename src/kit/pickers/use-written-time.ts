import { Time } from '@internationalized/date'
import { type KeyboardEvent, useRef } from 'react'

/**
 * Lets people type a time as they write it, "2:15 pm" or "21:05", whichever clock the field has. By itself each part
 * of the field knows only its own digits: in "1:15" it would take the hour for 11.
 */
export function useWrittenTime(value: Time | null, report: (time: Time) => void) {
  const digits = useRef('')

  return ({ key, currentTarget: field, ctrlKey, metaKey, altKey }: KeyboardEvent<HTMLElement>) => {
    if (ctrlKey || metaKey || altKey) return
    const hasHalves = field.querySelector('[data-type=dayPeriod]') !== null
    const written = digits.current
    digits.current = /^\d$/.test(key) ? written + key : ''

    if (key === ':' || key === '.') {
      const hour = Number(written)
      const isOfWholeDay = written !== '' && (hour === 0 || hour > 12) && hour < 24
      if (hasHalves && isOfWholeDay) report(new Time(hour, value?.minute))
      startMinutes(field)
    }
    if (value && !hasHalves && /^[ap]$/i.test(key)) report(value.set({ hour: hourInHalf(value.hour, key) }))
  }
}

/** Coming from the hours makes the next digit the first one, also where the minutes have the focus already. */
function startMinutes(field: HTMLElement) {
  for (const part of ['hour', 'minute']) field.querySelector<HTMLElement>(`[data-type=${part}]`)?.focus()
}

function hourInHalf(hour: number, half: string): number {
  if (hour > 12) return hour
  return (hour % 12) + (half.toLowerCase() === 'p' ? 12 : 0)
}
