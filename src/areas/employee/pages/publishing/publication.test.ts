import { parseDateTime } from '@internationalized/date'
import { expect, test } from 'vitest'
import type { Page } from '~/data/pages/page'
import { createPublication, findPublicationProblem, startOfNextHour, writePublication } from './publication'

const page: Page = { id: 'kiln', tags: [], authors: [], topics: [], feeds: [], status: 'Published' }

test('publishing new words leaves the window and the featuring as they are, also if a colleague has changed them', () => {
  const planned = { ...page, schedule: { startAt: '2027-05-03T07:00:00Z', endAt: null } }
  expect(writePublication(createPublication(page), planned)).toEqual({ status: 'Published' })
  expect(writePublication({ ...createPublication(planned), choice: 'now' }, planned)).toMatchObject({ schedule: null })
})

test('a page opens by the clocks of the zone that was chosen', () => {
  const start = parseDateTime('2027-07-01T09:00')
  const tokyo = { ...createPublication(page), choice: 'planned' as const, timeZone: 'Asia/Tokyo', start }
  expect(writePublication(tokyo, page).schedule).toEqual({ startAt: '2027-07-01T00:00:00.000Z', endAt: null })
  expect(findPublicationProblem({ ...tokyo, end: start })).toBe('end')
  expect(findPublicationProblem({ ...tokyo, start: null })).toBe('start')
  const [earlier, later] = [parseDateTime('2020-01-01T09:00'), parseDateTime('2020-01-02T09:00')]
  expect(findPublicationProblem({ ...tokyo, start: earlier, end: later })).toBe('over')
})

test('the next whole hour may be tomorrow’s first', () => {
  expect(startOfNextHour(new Date(2027, 0, 31, 23, 40))).toEqual(new Date(2027, 1, 1))
})
