import { CalendarDateTime } from '@internationalized/date'
import { afterEach, expect, test, vi } from 'vitest'
import { startInstance } from '~/testing/instance'
import { jonas, ownAccount } from '~/testing/people'
import { browseReservationUIService } from '../browse-reservation-ui-service'
import { reservationFiltersHelper } from './reservation-filters-helper'
import type { WorkspaceFilters } from './workspace-filters'

afterEach(() => void vi.useRealTimers())

test.each([
  ['09:00:00', '09:00'],
  ['09:00:01', '09:30'],
  ['10:31:00', '11:00'],
  ['23:50:00', '00:00'],
])('at %s, people look for places from %s on', (now, expected) => {
  vi.useFakeTimers({ now: new Date(`2026-05-14T${now}`) })
  const { startDate } = reservationFiltersHelper.getDefaultWorkspaceFilters()
  expect(startDate.toString().slice(11, 16)).toBe(expected)
})

test.each([
  [{ defaultWorkspaceReservationDuration: 1440 }, 'allday'],
  [{ defaultWorkspaceReservationDuration: 1439 }, 1439],
  [{ defaultWorkspaceReservationDuration: 1440, reservationDurationType: 'OfficeHours' }, 'officehours'],
])('a place is booked for as long as the account says: %o', async (settings, expected) => {
  await startInstance({ accounts: [{ ...ownAccount, reservations: settings }], as: jonas })
  await browseReservationUIService.refreshReservationConfiguration()
  expect(reservationFiltersHelper.getDefaultWorkspaceFilters().duration).toBe(expected)
})

const wish = (): WorkspaceFilters => ({
  ...reservationFiltersHelper.getDefaultWorkspaceFilters(),
  startDate: new CalendarDateTime(2026, 3, 28, 22),
  timeZone: 'Europe/London',
})

test.each([
  // Clocks go forward that night: four hours on the clock are three to live through.
  [{ duration: 240 }, { startAt: '2026-03-28T22:00', endAt: '2026-03-29T01:00' }],
  [{ duration: 'allday' }, { startAt: '2026-03-28T00:00', endAt: '2026-03-28T23:59', isAllDayEvent: true }],
  [{ duration: 'officehours' }, { startAt: '2026-03-28T22:00', isOfficeHourEvent: true }],
  [{ duration: 30, endDate: new CalendarDateTime(2026, 3, 28, 23) }, { endAt: '2026-03-28T23:00' }],
])('a search is for the time that people see on the clocks there: %o', (time, expected) => {
  const body = reservationFiltersHelper.getReservablesCriteriaFiltersPost({ ...wish(), ...time })
  const sent: typeof body = JSON.parse(JSON.stringify(body))
  const times = { startAt: sent.startAt?.slice(0, 16), endAt: sent.endAt?.slice(0, 16) }
  expect({ ...sent, ...times }).toMatchObject(expected)
  expect('endAt' in body).toBe(time.duration !== 'officehours')
})

test('a search says only what was chosen, and whose days a series means', () => {
  const recurrence = { pattern: null, range: { type: 'Numbered' as const, timeZone: 'Asia/Kolkata' } }
  const chosen = { type: 'room', zone: 'all', zones: ['a', 'b'], minTemperature: 0, facilities: ['Screen'], recurrence }
  const body = reservationFiltersHelper.getReservablesCriteriaFiltersPost({ ...wish(), ...chosen })
  expect(body).toMatchObject({
    types: ['room'],
    zoneIds: ['a', 'b'],
    facilities: ['Screen'],
    recurrence: { range: { recurrenceTimeZone: 'Asia/Kolkata' } },
  })
  expect(Object.keys(body).filter((name) => /status|light|temperature|subTypes|floor/i.test(name))).toEqual([])
})

test('building and time don’t count as filters, and the address has what differs', () => {
  const { getFilterCount, getFilterDifference, getImportantFilters, updateFilterQueryString } = reservationFiltersHelper
  const defaults = wish()
  const filters: WorkspaceFilters = {
    ...defaults,
    location: { id: 'h' },
    duration: 90,
    type: 'room',
    facilities: ['Screen', 'Sink'],
  }
  expect(getFilterCount(getImportantFilters(filters), getImportantFilters(defaults))).toBe(2)
  updateFilterQueryString({ ...getFilterDifference(filters, defaults), startDate: filters.startDate, zones: [] })
  expect(window.location.hash).toMatch(
    /\?buildingid=h&zones=&start=2026-03-2\dT[\d%A]+\.000Z&duration=90&type=room&facilities=Screen%2CSink$/,
  )
})
