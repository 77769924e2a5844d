// @vitest-environment node
import { CalendarDateTime } from '@internationalized/date'
import { describe, expect, it } from 'vitest'
import { readWallClock, timeZoneHelper, toInstant, toWallClock } from './time-zone-helper'
import { windowsZones } from './windows-zones'
import { haveSameClocks } from './zones'

const summer = '2025-07-01T12:00:00Z'
const winter = '2025-01-01T12:00:00Z'

describe('time zones', () => {
  it.each([
    ['Europe/Berlin', 'Europe/Berlin'],
    ['W. Europe Standard Time', 'Europe/Berlin'],
    ['UTC-11', 'Etc/GMT+11'],
    ['Asia/Calcutta', 'Asia/Kolkata'],
    ['Europe/Kiev', 'Europe/Kyiv'],
    ['FLE Standard Time', 'Europe/Kyiv'],
    ['Etc/UTC', 'UTC'],
    ['Middle-earth/Shire', undefined],
    ['', undefined],
  ])('finds %s as %s', (name, value) => {
    expect(timeZoneHelper.getTimeZone(name)?.value).toBe(value)
  })

  it('knows the zone behind every Windows name', () => {
    const unknown = Object.keys(windowsZones).filter((name) => !timeZoneHelper.getTimeZone(name))
    expect(unknown).toEqual([])
  })

  it.each([
    ['Europe/Berlin', summer, 2, '(GMT +2:00) Berlin'],
    ['Europe/Berlin', winter, 1, '(GMT +1:00) Berlin'],
    ['America/St_Johns', winter, -3.5, '(GMT -3:30) St Johns'],
    ['Asia/Kathmandu', winter, 5.75, '(GMT +5:45) Kathmandu'],
    ['Europe/London', winter, 0, '(GMT) London'],
    ['Dateline Standard Time', winter, -12, '(GMT -12:00) UTC-12'],
  ])('writes %s at %s with the offset of that date', (name, date, offset, label) => {
    const zone = timeZoneHelper.getTimeZone(name)!
    expect(timeZoneHelper.getTimeZoneOffset(name, date)).toBe(offset)
    expect(timeZoneHelper.getTimeZoneGmtOffsetLabel(date, zone)).toBe(label)
  })

  it('shifts nothing for a zone that nobody knows', () => {
    const own = timeZoneHelper.getCurrentTimeZone().timezone
    expect(timeZoneHelper.getTimeZoneOffset('Middle-earth/Shire', summer)).toBe(
      timeZoneHelper.getTimeZoneOffset(own, summer),
    )
  })

  it.each([
    ['Europe/Amsterdam', 'Europe/Berlin', true],
    ['Africa/Accra', 'UTC', true],
    ['Europe/London', 'UTC', false],
    ['Africa/Lagos', 'Europe/Berlin', false],
  ])('finds out whether clocks in %s and %s agree all year: %s', (one, other, isSame) =>
    expect(haveSameClocks(one, other)).toBe(isSame),
  )

  it('lists the zones as they are found one by one, the device’s own among them', () => {
    const zones = timeZoneHelper.getStandardTimeZones()
    expect(zones.map(({ value }) => value)).toContain(timeZoneHelper.getCurrentTimeZone().value)
    for (const value of ['UTC', 'Asia/Kolkata', 'America/St_Johns', 'Europe/Berlin']) {
      expect(zones.filter((zone) => zone.value === value)).toEqual([timeZoneHelper.getTimeZone(value)])
    }
  })

  it.each([
    ['2025-07-01T12:00:00Z', true],
    ['2025-07-01T12:00:00.000+05:30', true],
    ['2025-07-01T12:00:00', false],
    ['2025-07-01', false],
    [new Date(summer), true],
    [undefined, false],
  ])('%s can be moved to another zone: %s', (date, expected) => {
    expect(timeZoneHelper.hasTimeZone(date)).toBe(expected)
  })
})

describe('wall clock and instants', () => {
  it.each([
    ['an ordinary day', [2025, 7, 1, 9, 0], '2025-07-01T13:00:00.000Z'],
    ['the other half of the year', [2025, 1, 1, 9, 0], '2025-01-01T14:00:00.000Z'],
    ['a time that summer time skips', [2025, 3, 9, 2, 30], '2025-03-09T07:30:00.000Z'],
    ['a time that comes twice', [2025, 11, 2, 1, 30], '2025-11-02T05:30:00.000Z'],
  ] as const)('takes the offset of %s', (_, [year, month, day, hour, minute], instant) => {
    const picked = new CalendarDateTime(year, month, day, hour, minute)
    expect(toInstant(picked, 'Eastern Standard Time').toISOString()).toBe(instant)
  })

  it('shows an instant as the clocks of the zone do', () => {
    expect(toWallClock(summer, 'Asia/Kolkata').toString()).toBe('2025-07-01T17:30:00')
    expect(toInstant(toWallClock(summer)).toISOString()).toBe(new Date(summer).toISOString())
  })

  it.each(['2025-07-01T09:00:00', '2025-07-01T09:00:00Z', '2025-07-01T09:00:00+02:00'])(
    'reads the stored time %s as nine o’clock, wherever that is',
    (text) => expect(readWallClock(text).toString()).toBe('2025-07-01T09:00:00'),
  )
})
