// @vitest-environment node
import { expect, it } from 'vitest'
import { timeZoneService } from './time-zone-service'
import { timeZoneHelper } from './time-zone-helper'

it('finds the zone of any device by its offset, its own before others', () => {
  const zones = timeZoneService.retrieveAllTimeZones()
  const own = timeZoneHelper.getCurrentTimeZone().value
  expect(timeZoneService.retrieveTimeZoneByOffset(zones[0]?.gmt ?? '')?.id).toBe(own)
  expect(
    ['GMT+05:45', 'GMT+05:30', 'GMT-11:00', 'GMT+14:00'].map(timeZoneService.retrieveTimeZoneByOffset),
  ).not.toContain(null)
  expect(timeZoneService.retrieveTimeZoneByOffset('GMT+05')).toBeNull()
  expect(new Set(zones.map(({ id }) => id)).size).toBe(zones.length)
})
