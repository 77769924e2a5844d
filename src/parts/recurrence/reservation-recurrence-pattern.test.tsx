import { type CalendarDateTime, parseDateTime } from '@internationalized/date'
import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { afterEach, describe, expect, test } from 'vitest'
import type { Recurrence } from '~/data/reservations/times/recurrence'
import { setLanguage } from '~/platform/texts/texts'
import { drawWithTexts } from '~/testing/texts'
import { type RecurrenceRule, followStart, readChoices, variantsOf, writeRecurrence } from './recurrence-choices'
import { ReservationRecurrencePattern } from './reservation-recurrence-pattern'
import { writeVariant } from './variant-label'

afterEach(() => setLanguage('en'))

const tuesday = parseDateTime('2024-05-14T09:00')
const range = { type: 'Numbered', numberOfOccurrences: 6, timeZone: 'Europe/Amsterdam' } as const
const weekly = (...daysOfWeek: string[]): Recurrence => ({
  pattern: { type: 'Weekly', interval: 1, firstDayOfWeek: 'Monday', daysOfWeek },
  range,
})

/** A form that hands back each record it gets, as booking forms do. */
function renderEditor(first: Recurrence | null, rule?: RecurrenceRule) {
  const reported: (Recurrence | null)[] = []
  let move = (_start: CalendarDateTime) => {}
  function Form() {
    const [model, setModel] = useState(first)
    const [startDate, setStartDate] = useState(tuesday)
    move = setStartDate
    return (
      <>
        <ReservationRecurrencePattern
          model={model}
          event={first && { id: 'series', recurrence: first }}
          startDate={startDate}
          timeZone="Europe/Amsterdam"
          options={{ recurrenceRule: rule }}
          onChange={(recurrence) => {
            reported.push(recurrence)
            setModel(recurrence)
          }}
        />
        <button type="button" onClick={() => move(parseDateTime('2024-05-16T09:00'))}>
          Start on Thursday
        </button>
      </>
    )
  }
  drawWithTexts(<Form />)
  return reported
}

test('switching repetition on and off is reported at once', async () => {
  const reported = renderEditor(null, { maxDate: parseDateTime('2024-05-31T12:00') })
  const toggle = screen.getByRole('switch', { name: 'Repeat' })
  await userEvent.click(toggle)
  await userEvent.click(toggle)
  expect(reported).toEqual([
    {
      pattern: { type: 'Weekly', interval: 1, firstDayOfWeek: 'Monday', daysOfWeek: ['Tuesday'] },
      // The last moment of the last day that the rule allows, in Amsterdam.
      range: { type: 'EndDate', endDate: '2024-05-31T21:59:59.999Z', timeZone: 'Europe/Amsterdam' },
    },
    null,
  ])
})

test('another weekday than the first one can be chosen', async () => {
  const reported = renderEditor(null)
  await userEvent.click(screen.getByRole('switch', { name: 'Repeat' }))
  for (const name of ['Sunday', 'Monday', 'Tuesday', 'Sunday']) {
    await userEvent.click(screen.getByRole('button', { name }))
  }
  const days = reported.map((record) => record?.pattern?.daysOfWeek?.join(' '))
  expect(days).toEqual(['Tuesday', 'Tuesday Sunday', 'Monday Tuesday Sunday', 'Monday Sunday', 'Monday'])
})

describe('a series that is being changed', () => {
  test.each([
    { days: ['Tuesday'], after: ['Thursday'] },
    { days: ['Monday'], after: undefined },
    { days: ['Tuesday', 'Wednesday'], after: undefined },
  ])('on $days follows its start only if that was its one day', async ({ days, after }) => {
    const reported = renderEditor(weekly(...days))
    expect(screen.queryByRole('switch')).toBeNull()
    expect(reported).toEqual([])
    await userEvent.click(screen.getByRole('button', { name: 'Start on Thursday' }))
    expect(reported.at(-1)?.pattern?.daysOfWeek).toEqual(after)
  })

  test.each([
    { rule: { maxOccurrences: 50 }, most: 50 },
    { rule: { maxOccurrences: 5000 }, most: 2100 },
    { rule: undefined, most: 2100 },
  ])('has no more than $most times', async ({ rule, most }) => {
    const reported = renderEditor(weekly('Monday', 'Tuesday'), rule)
    const number = screen.getByRole('textbox', { name: /How many times/ })
    await userEvent.clear(number)
    await userEvent.type(number, '2500{Enter}')
    expect(reported.at(-1)?.range?.numberOfOccurrences).toBe(most)
  })
})

test('a month keeps the day that somebody else has chosen, and can have any', async () => {
  const last = { type: 'RelativeMonthly', interval: 1, daysOfWeek: ['Tuesday'], weekIndex: 5 } as const
  const kept = { time: '09:00:00', timeZone: 'Europe/Amsterdam' }
  const reported = renderEditor({ ...kept, pattern: { ...last, daysOfWeek: ['Tuesday'] }, range })
  await userEvent.click(screen.getByRole('button', { name: 'Start on Thursday' }))
  expect(reported).toEqual([])

  await userEvent.click(screen.getByRole('button', { name: /The last Tuesday/ }))
  await userEvent.click(screen.getByRole('option', { name: 'Custom day' }))
  const day = screen.getByRole('textbox', { name: 'Day of the month' })
  await userEvent.clear(day)
  await userEvent.type(day, '22{Enter}')
  expect(reported.at(-1)).toEqual({
    ...kept,
    pattern: { type: 'AbsoluteMonthly', interval: 1, dayOfMonth: 22 },
    range,
  })
  expect(screen.getByText('nd of the month')).toBeTruthy()
})

describe('months and years', () => {
  const choicesOf = (pattern: 'Monthly' | 'Yearly') => ({ ...readChoices(null), pattern })

  test.each([
    ['Monthly', '2024-05-14', ['Day 14', 'The second Tuesday']],
    ['Yearly', '2024-03-29', ['March 29', 'The last Friday of March']],
    ['Monthly', '2023-02-28', ['Day 28', 'The fourth Tuesday']],
  ] as const)('%s from %s', (pattern, day, labels) => {
    expect(variantsOf(choicesOf(pattern), parseDateTime(`${day}T09:00`)).map(writeVariant)).toEqual(labels)
  })

  test('are named in the reader’s language, and recorded in English', async () => {
    await setLanguage('de')
    const [, relative] = variantsOf(choicesOf('Yearly'), tuesday)
    expect(relative).toEqual({ type: 'RelativeYearly', interval: 1, daysOfWeek: ['Tuesday'], weekIndex: 2, month: 5 })
    expect(relative && writeVariant(relative)).toMatch(/Dienstag.*Mai/)
  })

  test('a way to repeat months means nothing to years', () => {
    const monthly = readChoices({ pattern: { type: 'RelativeMonthly', interval: 2 }, range })
    const yearly = followStart({ ...monthly, pattern: 'Yearly' }, tuesday)
    expect(writeRecurrence(yearly, tuesday, {}).pattern).toEqual({
      type: 'AbsoluteYearly',
      interval: 2,
      dayOfMonth: 14,
      month: 5,
    })
  })
})
