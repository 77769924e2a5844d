import type { CalendarDateTime } from '@internationalized/date'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { Recurrence } from '~/data/reservations/times/recurrence'
import {
  type RecurrenceChoices,
  type RecurrenceRule,
  followStart,
  readChoices,
  writeRecurrence,
} from './recurrence-choices'

export interface RecurrenceInput {
  /** A new record replaces what was chosen. None changes nothing: the switch stays where it is. */
  model?: Recurrence | null
  /** When the first time begins, by the clocks of `timeZone`. */
  startDate: CalendarDateTime
  /** Whose days are meant: the booking's zone. Without one the record's own, or else the device's. */
  timeZone?: string
  /** Gets each changed record, and null when nothing is repeated any more. */
  onChange: (recurrence: Recurrence | null) => void
}

/** The choices about a series, and the record that they make. `isAlways`: it can't be switched off. */
export function useRecurrence(input: RecurrenceInput, rule: RecurrenceRule, isAlways = false) {
  const { model, startDate, timeZone, onChange } = input
  const [isRecurring, setIsRecurring] = useState(Boolean(model) || isAlways)
  const [choices, setChoices] = useState(() => followStart(readChoices(model, timeZone), startDate))
  const record = isRecurring ? writeRecurrence(choices, startDate, rule, timeZone) : null
  const text = JSON.stringify(record)

  const given = { model: JSON.stringify(model ?? null), start: startDate }
  const [seen, setSeen] = useState(given)
  const hasMoved = given.start.compare(seen.start) !== 0
  if (given.model !== seen.model || hasMoved) {
    setSeen(given)
    // Our own record comes back from the form after each change.
    const isNew = model && given.model !== seen.model && given.model !== text
    if (isNew) setIsRecurring(true)
    if (isNew) setChoices(followStart(readChoices(model, timeZone), startDate))
    else if (hasMoved) setChoices(followStart(choices, startDate, seen.start))
  }

  // What the form opened with is known to it.
  const known = useRef(model ? text : 'null')
  const report = useEffectEvent((newText: string) => {
    if (newText === known.current) return
    known.current = newText
    onChange(record)
  })
  useEffect(() => report(text), [text])

  return {
    isRecurring,
    setIsRecurring,
    choices,
    choose: (changes: Partial<RecurrenceChoices>) => setChoices({ ...choices, ...changes }),
    record,
  }
}
