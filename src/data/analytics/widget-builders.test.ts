import { parseDate } from '@internationalized/date'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { content } from '~instance/library/content'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { createTask } from '~/platform/requests/task'
import { getDateRange, type Grouping, type Period } from '~/platform/time/periods'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya, millYard } from '~/testing/people'
import { analyticsHelper, readGroupCount } from './analytics-helper'
import type { AnalyticsWidget } from './analytics-widget'
import {
  countEvents,
  countListedEvents,
  createRanking,
  createSeries,
  createShares,
  createTrend,
} from './widget-builders'

const now = new Date('2024-05-15T09:00:00')
beforeEach(() => void vi.useFakeTimers({ now, toFake: ['Date'] }))
afterEach(() => void vi.useRealTimers())

const { LibraryEvent, ReservationEvent } = AnalyticsEnum
const birch = place({ name: 'Birch', locationId: harbourHouse.id })
const desk = place({ name: 'Desk', type: 'Space', subType: 'Desk', locationId: millYard.id })

/** Bookings on every day at eight and at half past eleven, of which the last is still to come. */
const bookings = Array.from({ length: 500 }, (_, index) => {
  const at = new Date(2024, 4, 15 - Math.floor(index / 2), index % 2 ? 8 : 11, 30)
  const made = { createdAt: at.toISOString(), updatedAt: at.toISOString() }
  return booking({
    resourceIds: [index % 3 ? birch.id : desk.id],
    attendeeIds: [index % 5 ? jonas.id : maya.id],
    ...made,
  })
}).filter(({ createdAt }) => createdAt < now.toISOString())

const booked = (
  ...[fieldName, filterBy]: [fieldName?: 'ResourceType' | 'OrganizerId' | 'ResourceId', filterBy?: object]
) =>
  countEvents(
    analyticsHelper.createCriteria({}, [ReservationEvent.ReservationCreate], fieldName, [
      { filters: analyticsHelper.createFilters({ filterBy: { ...filterBy } }) ?? [] },
    ]),
  )

const ready = async <Widget extends AnalyticsWidget>(widget: Widget): Promise<Widget> => {
  await vi.waitFor(() => expect(widget.data ?? widget.hasFailed).toBeTruthy())
  return widget
}
const sum = (values: (number | null)[] = []) => values.reduce<number>((total, value) => total + (value ?? 0), 0)
const period = (first: string, last: string, grouping: Grouping = 'auto'): Period => ({
  firstDay: parseDate(first),
  lastDay: parseDate(last),
  grouping,
})
const title = 'Bookings'

test.each([
  ['2024-05-15', '2024-05-15'],
  ['2024-04-16', '2024-05-15'],
  ['2024-03-20', '2024-04-10'],
  ['2023-10-01', '2024-05-31'],
] as const)('from %s to %s all figures say the same, however they are grouped', async (first, last) => {
  await startInstance({ locations, people: [maya, jonas], places: [birch, desk], bookings, as: maya })
  const { fullRange } = getDateRange(period(first, last))
  const trend = await ready(createTrend({ fullRange, ask: booked(), label: String }))
  const shares = await ready(
    createShares({
      type: 'donut-chart',
      title,
      fullRange,
      ask: booked('ResourceType'),
      required: ['room', 'building'],
      most: 3,
      label: String,
    }),
  )
  const total = trend.data?.current ?? 0
  expect(total).toBe(
    bookings.filter(
      ({ createdAt }) =>
        createdAt >= (fullRange[0]?.startDate.toISOString() ?? '') &&
        createdAt < (fullRange[0]?.endDate.toISOString() ?? ''),
    ).length,
  )
  expect([sum(shares.data?.datasets[0]?.data), shares.data?.centerLabel]).toEqual([total, String(total)])
  for (const grouping of ['auto', 'day', 'week', 'month', 'quarter', 'year'] as const) {
    const { groupRange } = getDateRange(period(first, last, grouping))
    // oxlint-disable-next-line no-await-in-loop
    const series = await ready(createSeries({ type: 'bar-chart', title, groupRange, ask: booked() }))
    expect(sum(series.data?.datasets[0]?.data)).toBe(total)
  }
})

test('on a steady morning nothing has changed, and nothing is drawn for the afternoon', async () => {
  await startInstance({ locations, people: [maya, jonas], places: [birch, desk], bookings, as: maya })
  const { fullRange, groupRange } = getDateRange(period('2024-05-09', '2024-05-15'))
  const trend = await ready(createTrend({ fullRange, ask: booked(), label: (count) => `${count} bookings` }))
  expect(trend.data).toEqual({ label: '13 bookings', current: 13, previous: 13 })
  const people = await ready(
    createTrend({ fullRange, ask: booked('OrganizerId'), read: readGroupCount, label: String }),
  )
  expect(people.data?.current).toBe(2)

  const week = await ready(createSeries({ type: 'line-chart', title, groupRange, ask: booked() }))
  expect(week.data?.datasets).toMatchObject([{ data: [2, 2, 2, 2, 2, 2, 1], isUnfinished: true }])
  const today = getDateRange(period('2024-05-15', '2024-05-15')).groupRange
  const hours = await ready(createSeries({ type: 'line-chart', title, groupRange: today, ask: booked() }))
  expect(hours.data?.datasets[0]?.data.slice(7, 12)).toEqual([0, 1, 0, null, null])
})

test('ids that nobody knows are gone, and names that can’t be read are a failure', async () => {
  const { data, network } = await startInstance({
    locations,
    people: [maya, jonas],
    places: [birch, desk],
    bookings,
    as: maya,
  })
  const { fullRange } = getDateRange(period('2024-05-09', '2024-05-15'))
  const ranking = () =>
    createRanking({
      title,
      fullRange,
      ask: booked('ResourceId'),
      resource: 'reservation-resource',
      fallbackName: 'Unknown Workspace',
    })
  data.places.remove(desk.id)
  const bars = (await ready(ranking())).data
  expect(bars).toMatchObject([{ label: 'Birch', locationName: 'Harbour House' }, { label: 'Unknown Workspace' }])
  expect(bars?.map(({ value }) => value)).toEqual([9, 4])

  network.troubles = [{ request: 'GET /api/v3/reservation/resources', effect: 'fails' }]
  const failed = await ready(ranking())
  expect([failed.hasFailed, failed.data]).toEqual([true, undefined])
  network.troubles = []
  failed.reload()
  await vi.waitFor(() => expect(failed.data).toHaveLength(2))
  expect(failed.hasFailed).toBe(false)
})

test('a dashboard for one place counts only what is there', async () => {
  await startInstance({ locations, people: [maya, jonas], places: [birch, desk], bookings, as: maya })
  const { fullRange } = getDateRange(period('2024-05-09', '2024-05-15'))
  const count = async (filterBy: object) =>
    (await ready(createTrend({ fullRange, ask: booked(undefined, filterBy), label: String }))).data?.current
  expect(await count({ buildingId: harbourHouse.id })).toBe(9)
  expect(await count({ buildingid: millYard.id, resourceType: 'space' })).toBe(4)
  expect(await count({ resourceId: { operator: 'NotEqual', value: birch.id } })).toBe(4)
  expect(await count({ resourceId: undefined })).toBe(13)
})

test('what can’t be counted is unknown, not none, and what somebody deletes still counts', async () => {
  const harbour = content({ name: 'Harbour', libraryId: 'house', createdAt: new Date(2024, 4, 14, 12).toISOString() })
  const { data, network } = await startInstance({ contents: [harbour], as: maya })
  const { fullRange } = getDateRange(period('2024-05-14', '2024-05-15'))
  const ask = countListedEvents(LibraryEvent.ContentCreate)
  data.contents.remove(harbour.id)
  expect((await ready(createTrend({ fullRange, ask, label: String }))).data).toMatchObject({ current: 1, previous: 0 })

  const request = 'GET /api/v3/analytics/events'
  network.troubles = [{ request, effect: 'gets lost every third time', times: 1 }]
  expect((await ready(createTrend({ fullRange, ask, label: String }))).data).toMatchObject({
    current: null,
    previous: 0,
  })
  network.troubles = [{ request, effect: 'fails' }]
  expect((await ready(createTrend({ fullRange, ask, label: String }))).hasFailed).toBe(true)
})

test('whatever has no place of its own is one group, also what is called "other" itself', () => {
  const items = Object.entries({ Image: 4, PDF: 3, Other: 2, card: 2, CARD: 1, audio: 1, document: 1 })
  const { groups, total } = analyticsHelper.groupItems(
    items.map(([name, count]) => ({ name, count })),
    { required: ['image', 'video', 'card'], most: 4 },
  )
  expect(groups.map(({ name, count }) => `${name} ${count}`)).toEqual([
    'image 4',
    'video 0',
    'card 3',
    'pdf 3',
    'other 4',
  ])
  expect(total).toBe(14)
})

test('whoever leaves a card gives up what it has asked for, and has it asked again on coming back', () => {
  const cancel = vi.fn()
  const ask = vi.fn(() => createTask<never>(() => cancel))
  const { fullRange } = getDateRange(period('2024-05-01', '2024-05-14'))
  const card = createTrend({ fullRange, ask, label: () => title })
  const leave = card.attend()
  expect([ask.mock.calls.length, cancel.mock.calls.length]).toEqual([1, 0])
  leave()
  expect(cancel).toHaveBeenCalledOnce()
  card.attend()
  expect(ask).toHaveBeenCalledTimes(2)
})
