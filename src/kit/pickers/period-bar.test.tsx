import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { drawWithTexts } from '~/testing/texts'
import { CalendarDate } from '@internationalized/date'
import { getRecentPeriod } from '~/platform/time/periods'
import { PeriodBar } from './period-bar'

beforeAll(() => void vi.useFakeTimers({ now: new Date(2026, 4, 14, 9), toFake: ['Date'] }))
afterAll(() => void vi.useRealTimers())

test('people step back through periods but not into the future, and see what each is compared with', async () => {
  function Page() {
    const [period, setPeriod] = useState(() => getRecentPeriod(7))
    return <PeriodBar value={period} onChange={setPeriod} />
  }
  const { container } = drawWithTexts(<Page />)
  const words = () => container.textContent
  expect(words()).toBe('May 8 - 14Compared with May 1 - 7, until 9:00 AM. ')
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Period after' }).disabled).toBe(true)

  await userEvent.click(screen.getByRole('button', { name: 'Period before' }))
  expect(words()).toBe('May 1 - 7Compared with Apr 24 - 30. ')

  await userEvent.click(screen.getByRole('button', { name: 'May 1 - 7' }))
  await userEvent.click(screen.getByRole('radio', { name: 'Last year' }))
  await userEvent.click(screen.getByRole('button', { name: /Charts are grouped by/ }))
  // Days would be too many to tell apart.
  expect(screen.getAllByRole('option').map((option) => option.textContent)).toEqual([
    'Whatever fits',
    'Week',
    'Month',
    'Quarter',
  ])
})

test('all time begins with what there is to count, and is compared with nothing', async () => {
  function Page() {
    const [period, setPeriod] = useState(() => getRecentPeriod(7))
    return <PeriodBar value={period} onChange={setPeriod} beginning={new CalendarDate(2026, 2, 3)} />
  }
  const { container } = drawWithTexts(<Page />)
  expect(container.textContent).toContain('Compared with')
  await userEvent.click(screen.getByRole('button', { name: 'May 8 - 14' }))
  await userEvent.click(screen.getByRole('radio', { name: 'All time' }))
  expect(container.textContent?.trim()).toBe('Feb 3 - May 14')
})
