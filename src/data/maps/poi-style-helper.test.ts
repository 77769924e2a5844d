import { afterEach, expect, test, vi } from 'vitest'
import type { MapItemStyle } from './map-item'
import { poiStyleHelper } from './poi-style-helper'

const { getFinalPoiStyleProperty, getReservableStatusColor, getEventStatusColor, getResourcePhoto } = poiStyleHelper

afterEach(() => poiStyleHelper.setVersion(2))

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

test.each([
  ['NotConfirmed', 'purple'],
  ['active', 'green'],
  ['PendingApproval', 'yellow'],
  ['Completed', null],
])('a booking that is %s is %s', (status, color) => {
  const place = { type: 'Room', subType: 'PhoneBooth' }
  const withApproval = { ...theme, status: { ...theme.status, pendingApproval: { color: 'yellow' } } }
  expect(getEventStatusColor(place, status, withApproval)).toBe(color)
})

test('a status that nobody knows has no colour', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue()
  expect(getReservableStatusColor(null, 'Haunted', theme)).toBeNull()
  expect(getEventStatusColor(null, 'Haunted', theme)).toBeNull()
  expect(warn).toHaveBeenCalledTimes(2)
})

test('the first way to draw plans has other defaults, and an unknown one changes nothing', () => {
  poiStyleHelper.setVersion(1)
  poiStyleHelper.setVersion(3)
  expect(getFinalPoiStyleProperty({ type: 'Zone' }, 'color', null)).toBe('#FFE9EC')
  expect(getFinalPoiStyleProperty({ type: 'Room' }, 'display.label', null)).toBeNull()
})

test.each([
  [
    'its building’s photo, which comes last',
    ['roomPhoto', 'buildingPhoto'],
    'mid=buildingPhoto&profileName=image-high',
  ],
  ['the photo that the theme has for its kind', [], 'mid=a%20table'],
])('a place shows %s', (_, keys, address) => {
  const mediaAssets = keys.map((key) => ({ key, contentId: key }))
  expect(getResourcePhoto({ type: 'Room', mediaAssets }, theme)).toContain(address)
})

test('a theme that wants no photo has an empty id for it', () => {
  const noPhoto = { photo: { contentid: '00000000-0000-0000-0000-000000000000' } }
  expect(getResourcePhoto({ type: 'Room' }, noPhoto)).toBeNull()
})
