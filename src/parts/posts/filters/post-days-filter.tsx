import { useState } from 'react'
import { areDaysValid, daysOf, instantsOf } from '~/kit/pickers/day-instants'
import { DateRangeField } from '~/kit/pickers/range-fields'

interface Props {
  /** Moments: none, or when the first day begins and when the last one ends. */
  value: readonly string[]
  onChange(range: string[]): void
}

/** From one day to another. Only both together narrow the list. */
export function PostDaysFilter({ value, onChange }: Props) {
  const [startDate, endDate] = value
  const [chosen, setChosen] = useState({ range: value.join(), days: daysOf({ startDate, endDate }) })
  // Somebody has taken the filter away elsewhere.
  const days = chosen.range === value.join() ? chosen.days : daysOf({ startDate, endDate })
  return (
    <DateRangeField
      clearable
      reportsOnLeave
      value={days}
      onChange={(next) => {
        const range = areDaysValid(next)
          ? Object.values(instantsOf(next)).flatMap((day) => day?.toISOString() ?? [])
          : []
        setChosen({ range: range.join(), days: next })
        if (range.join() !== value.join()) onChange(range)
      }}
    />
  )
}
