import { fireEvent, screen, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, it, test } from 'vitest'
import { drawWithTexts } from '~/testing/texts'
import { changeInPercent, countSteps } from './chart-data'
import { LineChart } from './line-chart'
import { RankedBars } from './ranked-bars'

test('arrow keys go from figure to figure, past what is unknown and not into what is still to come', async () => {
  const labels = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri']
  const visits = { label: 'Visits', data: [1200, null, 0, 7, null], isUnfinished: true }
  drawWithTexts(<LineChart name="Visitors" data={{ labels, datasets: [visits] }} />)

  const chart = screen.getByRole('slider', { name: 'Visitors' })
  await userEvent.tab()
  expect(document.activeElement).toBe(chart)
  const heard = [chart.getAttribute('aria-valuetext')]
  for (const key of ['{ArrowLeft}', '{ArrowLeft}', '{ArrowLeft}', '{End}']) {
    await userEvent.keyboard(key)
    heard.push(chart.getAttribute('aria-valuetext'))
  }
  expect(heard).toEqual(['Thu, 7 so far', 'Wed, 0', 'Mon, 1,200', 'Mon, 1,200', 'Thu, 7 so far'])

  const rows = within(screen.getByRole('table', { name: 'Visitors' })).getAllByRole('row')
  expect(rows.map((row) => row.textContent)).toEqual(['Mon1,200', 'TueUnknown', 'Wed0', 'Thu7'])
})

test('a figure says what it counts, where the chart’s name doesn’t', () => {
  const joined = { label: 'Users', data: [2], inWords: (count: string) => `${count} joined` }
  drawWithTexts(<LineChart name="Users" data={{ labels: ['Mon'], datasets: [joined] }} />)
  fireEvent.focus(screen.getByRole('slider', { name: 'Users' }))
  // As seen, and for screen readers.
  expect(screen.getAllByText('2 joined')).toHaveLength(2)
  expect(screen.getByRole('slider').getAttribute('aria-valuetext')).toBe('Mon, 2 joined')
})

test('a ranked list with links is one stop for Tab, and its arrows pass what has none', async () => {
  const data = { labels: ['Mill Yard', 'Gone', 'Porto'], datasets: [{ label: 'Bookings', data: [9, 4, 2] }] }
  const rowOf = (place: number) => (place === 1 ? {} : { onClick: () => {} })
  drawWithTexts(<RankedBars name="Buildings" data={data} rowOf={rowOf} />)

  await userEvent.tab()
  fireEvent.keyDown(document.activeElement ?? document.body, { code: 'ArrowDown' })
  expect(document.activeElement?.textContent).toBe('Porto2')
  await userEvent.tab()
  expect(document.activeElement).toBe(document.body)
})

it.each([
  [0, [0, 1]],
  [3, [0, 1, 2, 3]],
  [912, [0, 200, 400, 600, 800, 1000]],
])('has whole numbers beside a chart that goes up to %d', (highest, steps) =>
  expect(countSteps(highest)).toEqual(steps),
)

it.each([
  [3, 4, 33],
  [200, 100, -50],
  [10, 0, -100],
  [0, 5, 100],
  [0, 0, 0],
  [null, 5, null],
])('from %s to %s is a change of %s percent', (before, now, change) =>
  expect(changeInPercent(before, now)).toBe(change),
)
