/*
 * Checks that dashboards survive slow and failing answers, and that a query becomes the right
 * filters for a list of events. The first two tests draw the dialog's dashboard with widgets whose
 * loading functions the test itself controls. The last one calls the conversion directly, with a
 * fixed moment as now.
 */
import { act, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { createWidget } from '~/data/analytics/widget-builders'
import { drawWithTexts } from '~/testing/texts'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { DialogDashboard } from './analytics-dashboard'
import { toEventFilters } from './event-filters'

test('an older answer never shows among the figures of another period', async () => {
  // Collects the resolver of each request in the order of asking: index 0 belongs to the first
  // period, index 1 to the one before it. No request ends until the test calls its resolver.
  const answers: ((count: number) => void)[] = []
  const countLater = async () => {
    const current = await new Promise<number>((resolve) => answers.push(resolve))
    return { label: 'Bookings', current, previous: null }
  }
  drawWithTexts(<DialogDashboard onDateRangeChange={() => ({ summaries: [createWidget('trend', {}, countLater)] })} />)
  await userEvent.click(screen.getByRole('button', { name: 'Period before' }))
  // The newer request is answered first and the older one last. If both periods shared a widget,
  // 111 would now replace 222.
  await act(async () => answers[1]?.(222))
  await act(async () => answers[0]?.(111))
  expect(screen.getByText('222')).toBeTruthy()
  expect(screen.queryByText('111')).toBeNull()
})

test('a card that failed says so beside the others, and can be tried again', async () => {
  // Read at each call, so the same loading function fails at first and succeeds on the retry.
  let isDown = true
  const count = async () => {
    if (isDown) throw new Error('The line is down')
    return { mainFact: { label: 'Total Channels', value: '12' }, secondaryFacts: [] }
  }
  drawWithTexts(
    <DialogDashboard
      onDateRangeChange={() => ({
        widgets: [
          createWidget('facts-chart', { title: 'Channels' }, count),
          createWidget('line-chart', { title: 'Views', cta: { icon: '', text: 'No views' } }, async () => ({
            labels: [],
            datasets: [],
          })),
        ],
      })}
    />,
  )
  expect(await screen.findByRole('alert')).toBeTruthy()
  // The second card loaded well but has empty lists, so it shows its own text instead of a chart.
  expect(screen.getByText('No views')).toBeTruthy()

  isDown = false
  await userEvent.click(screen.getByRole('button', { name: 'Try again' }))
  expect(await screen.findByText('Total Channels')).toBeTruthy()
})

test('the list behind a card asks for the same events, and ends where it was opened', () => {
  const { ResourceType, BuildingId, FloorId } = AnalyticsEnum.FieldName
  // The moment taken as now lies between start and end. The query ends on 2026-06-01, which is
  // later than now, so the expected end is 2026-05-14.
  const [startDate, endDate, now] = ['2026-05-01', '2026-06-01', '2026-05-14'].map((day) => new Date(day)) as [
    Date,
    Date,
    Date,
  ]
  // Two equal filters on one field are joined, first to "Room" and then to "Room,Space". The
  // unequal one for floors gets an exclamation mark instead.
  const kinds = ['Room', 'Space'].map((value) => ({ fieldName: ResourceType, operator: 'Equal', value }))
  const house = { fieldName: BuildingId, operator: 'Equal', value: 'mill' }
  const floors = { fieldName: FloorId, operator: 'NotEqual', value: 'none' }
  const query = {
    accountId: '7',
    eventNames: ['ReservationCreate'],
    filterCriterion: [{ filters: kinds, operator: 'Or' as const }, { filters: [house, floors] }],
    dateRanges: [{ startDate, endDate }],
  }
  expect(toEventFilters(query, now)).toEqual({
    accountid: '7',
    eventnames: 'ReservationCreate',
    resourcetype: 'Room,Space',
    buildingid: 'mill',
    floorid: '!none',
    startdate: startDate,
    enddate: now,
  })
})
