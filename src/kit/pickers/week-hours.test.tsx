/*
 * Drives the hours editor and the field for a length of time as people do, by clicks and keys, and
 * checks what reaches the form. Each Host keeps the value in state, as a form would, and copies it
 * to a variable outside on every render, so the test can read the latest one. Whether hours are
 * valid is checked directly, without drawing.
 */
import { screen, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { DurationField, type DurationUnit } from '~/kit/fields/duration-field'
import type { Dayparting } from '~/platform/time/dayparting'
import { drawWithTexts } from '~/testing/texts'
import { areHoursValid, WeekHours } from './week-hours'

test('hours are added, moved to other days, made whole days and taken away', async () => {
  let hours: Dayparting[] = []
  function Host() {
    const [value, setValue] = useState<Dayparting[]>([{ days: ['sunday'], startTime: '10:00:00', endTime: '12:00:00' }])
    hours = value
    return <WeekHours value={value} onChange={setValue} />
  }
  drawWithTexts(<Host />)
  // Intl may write a narrow no-break space before AM, which \s matches as well.
  screen.getByText(/Sunday 10:00\sAM – 12:00\sPM/)
  await userEvent.click(screen.getByRole('button', { name: 'Add other hours' }))
  // The new block is named after its days, Monday to Friday at first, so the name still begins
  // with Monday once Friday is gone.
  const weekdays = within(screen.getByRole('group', { name: /^Monday/ }))
  await userEvent.click(weekdays.getByRole('button', { name: 'Friday' }))
  await userEvent.click(weekdays.getByRole('switch', { name: 'All day' }))
  expect(hours[1]).toEqual({
    days: ['monday', 'tuesday', 'wednesday', 'thursday'],
    startTime: '00:00',
    endTime: '00:00',
  })

  // Of the two blocks, the first is Sunday's.
  await userEvent.click(screen.getAllByRole('button', { name: 'Remove these hours' })[0]!)
  expect(hours).toHaveLength(1)
})

// An end of 00:00 counts as 24:00, and two equal times as the whole day.
test.each([
  ['10:00', '12:00', true],
  ['10:00', '00:00', true],
  ['08:00:00', '08:00:00', true],
  ['12:00', '10:00', false],
])('from %s until %s is %s', (startTime, endTime, isValid) => {
  expect(areHoursValid([{ days: ['monday'], startTime, endTime }])).toBe(isValid)
})

test('a length of time is typed as people have it in mind, and never too short', async () => {
  let seconds: number | null = null
  function Host() {
    const [value, setValue] = useState<number | null>(null)
    seconds = value
    return <DurationField label="Plays for" value={value} onChange={setValue} min={5} placeholder="Default (30s)" />
  }
  drawWithTexts(<Host />)
  screen.getByText('Default (30s)')
  const part = (name: string) => screen.getByRole<HTMLInputElement>('textbox', { name })
  await userEvent.type(part('Seconds'), '90')
  expect(seconds).toBe(90)
  await userEvent.tab()
  // Only on leaving are 90 seconds split into 1 minute and 30 seconds.
  expect([part('Minutes').value, part('Seconds').value]).toEqual(['1', '30'])
  await userEvent.type(part('Minutes'), '{ArrowUp}')
  // One minute more: 2 × 60 + 30.
  expect(seconds).toBe(150)
  await userEvent.clear(part('Minutes'))
  await userEvent.clear(part('Seconds'))
  expect(seconds).toBeNull()
  await userEvent.type(part('Seconds'), '2')
  await userEvent.tab()
  expect(seconds).toBe(5)
})

test('a week reads as seven days where people type days', () => {
  const partsOf = (seconds: number, units?: DurationUnit[]) => {
    const { unmount } = drawWithTexts(<DurationField label="Opens" units={units} value={seconds} onChange={() => {}} />)
    const values = screen.getAllByRole<HTMLInputElement>('textbox').map(({ value }) => value)
    // Otherwise the next call would find these boxes too.
    unmount()
    return values.join(':')
  }
  expect(partsOf(7 * 86_400 + 90 * 60, ['days', 'hours', 'minutes'])).toBe('7:1:30')
  // Without units the first box counts hours, 7 × 24 = 168, and the two after it stay empty
  // instead of showing 0.
  expect(partsOf(7 * 86_400)).toBe('168::')
})
