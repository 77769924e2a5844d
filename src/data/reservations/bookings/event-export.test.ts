/*
 * Exports one booking to a spreadsheet, catches the file before the browser saves it, and reads it
 * back to compare its single row.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { excelToJson } from '~/platform/files/imports'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
import { eventClient } from './event-client'
import { exportEvents } from './event-export'

// The day before.
beforeEach(() => void vi.useFakeTimers({ now: new Date('2027-05-31T12:00:00Z'), toFake: ['Date'] }))
// Only Date is faked, so real timers keep running during the test. The true clock has to return
// for whatever runs next.
afterEach(() => void vi.useRealTimers())

test('a spreadsheet of bookings has a row for each, with the time where the place is', async () => {
  const birch = place({ name: 'Birch', locationId: harbourHouse.id })
  // Kolkata is 5:30 ahead of UTC, so 03:30 becomes 09:00 in the sheet. Cells carry no time zone,
  // which is why the expected dates show that local time as UTC.
  const time = { startAt: '2027-06-01T03:30:00.000Z', endAt: '2027-06-01T04:30:00.000Z', timeZone: 'Asia/Kolkata' }
  const review = booking({ title: 'Review', resourceIds: [birch.id], attendeeIds: [jonas.id, maya.id], ...time })
  await startInstance({ locations, places: [birch], bookings: [review], people: [maya], as: jonas })
  let saved = new Blob()
  URL.createObjectURL = (blob: Blob) => {
    saved = blob
    return '#'
  }
  URL.revokeObjectURL = () => {}
  // Keeps the click on the download link from navigating away.
  document.addEventListener('click', (event) => event.preventDefault(), { once: true })

  await exportEvents((await eventClient.getMyEvents()).items)
  expect(await excelToJson(new File([saved], 'reservations.xlsx'))).toEqual([
    {
      Title: 'Review',
      Place: 'Birch',
      Building: 'Harbour House',
      Start: new Date('2027-06-01T09:00Z'),
      End: new Date('2027-06-01T10:00Z'),
      Status: 'Confirmed',
      Organizer: 'Jonas Lindqvist',
      Email: 'jonas.lindqvist@pellandry.example',
      People: 2,
    },
  ])
})
