// @vitest-environment node
import { expect, test, vi } from 'vitest'
import type { MapItemStyle } from './map-item'
import { poiStyleHelper } from './poi-style-helper'

const { getFinalPoiStyleProperty, getReservableStatusColor } = poiStyleHelper

const theme = {
  status: { available: { color: 'green' }, unavailable: { color: 'red' }, checkin: { color: 'orange' } },
  room: {
    phonebooth: { display: { label: null }, status: { unavailable: { color: 'purple' } } },
    default: { display: { label: 'hide' }, photo: { contentid: 'a table' } },
  },
}

test.each<[string, string, MapItemStyle, string, unknown]>([
  ['its own style', 'Room', { showLabel: 'Show' }, 'display.label', true],
  ['its own style, also when that is 0', 'Room', { markerSize: 0 }, 'display.markersize', 0],
  ['its own colour by the other name', 'Room', { color: '', fillColor: 'blue' }, 'color', 'blue'],
  ['its kind in the theme', 'Room', {}, 'display.label', false],
  ['its kind in the theme, for words too', 'Room', {}, 'photo.contentid', 'a table'],
  ['the default of its type', 'Space', {}, 'display.label', true],
  ['the default when it should be found out', 'Room', { showLabel: 'Auto' }, 'display.label', true],
  ['the default of all', 'Room', {}, 'labelFont', 'Inter'],
  ['nothing', 'Room', {}, 'display.healthinfo', null],
])('a place takes %s', (_, type, style, property, value) => {
  expect(getFinalPoiStyleProperty({ type, subType: 'PhoneBooth', style }, property, theme)).toBe(value)
})

test.each([
  [{ type: 'Room', subType: 'MeetingRoom' }, 'PendingApproval', 'red'],
  [{ type: 'Room', subType: 'PhoneBooth' }, 'Unavailable', 'purple'],
  [{ type: 'Space' }, 'Checkin', 'orange'],
  [null, 'available', 'green'],
  [null, 'inactive', null],
])('the colour of %o, when it is %s, is %s', (place, status, color) => {
  expect(getReservableStatusColor(place, status, theme)).toBe(color)
})

test('a status that nobody knows has no colour', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue()
  expect(getReservableStatusColor(null, 'Haunted', theme)).toBeNull()
  expect(warn).toHaveBeenCalled()
})
