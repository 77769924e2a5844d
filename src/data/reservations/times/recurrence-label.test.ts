import { afterEach, expect, test } from 'vitest'
import { setLanguage } from '~/platform/texts/texts'
import type { Recurrence } from './recurrence'
import { getRecurrenceLabel } from './recurrence-label'

afterEach(() => setLanguage('en'))

const weekdays = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday']

test.each<[NonNullable<Recurrence['pattern']>, string]>([
  [{ type: 'Daily', interval: 1 }, 'Every day'],
  [{ type: 'Daily', interval: 3 }, 'Every 3 days'],
  [{ type: 'Weekly', interval: 1, daysOfWeek: weekdays }, 'Every week on weekdays'],
  [
    { type: 'Weekly', interval: 2, daysOfWeek: [...weekdays, 'Saturday'] },
    'Every 2 weeks on Monday, Tuesday, Wednesday, Thursday, Friday, Saturday',
  ],
  [{ type: 'AbsoluteMonthly', interval: 1, dayOfMonth: 14 }, 'Every month on day 14'],
  [{ type: 'RelativeMonthly', interval: 2, weekIndex: 5, daysOfWeek: ['Friday'] }, 'Every 2 months on the last Friday'],
  [{ type: 'AbsoluteYearly', interval: 1, month: 3, dayOfMonth: 29 }, 'Every year on March 29'],
  [
    { type: 'RelativeYearly', interval: 1, month: 3, weekIndex: 'Second', daysOfWeek: ['Tuesday'] },
    'Every year on the Second Tuesday of March',
  ],
])('%o reads %s', (pattern, label) => expect(getRecurrenceLabel({ pattern, range: null })).toBe(label))

test('days are named in the language of the reader', async () => {
  await setLanguage('de')
  const pattern = { type: 'Weekly' as const, interval: 1, daysOfWeek: ['Monday'] }
  expect(getRecurrenceLabel({ pattern, range: null }, 'Repeats every')).toContain('Montag')
  expect(getRecurrenceLabel({ pattern: null, range: null })).toBe('')
})
