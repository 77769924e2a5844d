import { afterEach, expect, test, vi } from 'vitest'
import { startInstance } from '~/testing/instance'
import { jonas, ownAccount } from '~/testing/people'
import { reservationFiltersHelper } from './reservation-filters-helper'
import { browseReservationUIService } from './reservation-ui-service'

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
