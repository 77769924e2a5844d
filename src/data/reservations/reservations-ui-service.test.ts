import { expect, test } from 'vitest'
import { reservationsUIService } from './reservations-ui-service'

test.each([
  ['2024-03-01T09:00', '2024-03-31T17:00', 'Month pass, March 2024'],
  ['2024-01-01T09:00', '2024-03-31T17:00', '3 Month pass, January to March 2024'],
  ['2023-11-01T09:00', '2024-02-29T17:00', '4 Month pass, November 2023 to February 2024'],
  ['2024-03-04T09:00', '2024-03-10T17:00', 'Week pass, March 4 to 10, 2024'],
  ['2024-03-04T09:00', '2024-03-17T17:00', '2 Week pass, March 4 to 17, 2024'],
  ['2024-03-04T17:00', '2024-03-08T09:00', '5 Day pass, March 4 to 8, 2024'],
  ['2024-03-28T09:00', '2024-04-03T17:00', 'Week pass, March 28 - April 3, 2024'],
  ['2024-12-30T09:00', '2025-01-01T17:00', '3 Day pass, December 30, 2024 - January 1, 2025'],
  ['2024-03-04T09:00', '2024-03-04T17:00', 'Day pass, March 4, 2024'],
])('a pass from %s to %s is a %s', (startAt, endAt, label) => {
  const { passLabel, dateLabel } = reservationsUIService.getBuildingPassDurationLabel(startAt, endAt)
  expect(`${passLabel}, ${dateLabel}`).toBe(label)
})
