import { expect, test } from 'vitest'
import { FpePoiLayerUtil } from '~/kit/floor-plan/geo-data-utils'
import type { EditedPoi } from '../store/edited-floor'
import * as changes from './place-changes'
import { readSharedZone } from './shared-zone'

const desk = (others: Partial<EditedPoi> = {}): EditedPoi => ({
  id: 'one',
  name: 'Desk',
  type: 'Space',
  subType: 'Desk',
  geoJSON: FpePoiLayerUtil.convertCoordsToGeoJson([1, 1]),
  metadata: { capacity: '2', colour: 'red' },
  ...others,
})

test('the name follows the kind until somebody gives the place one of its own', () => {
  const names = ['DESK', 'Room', '', undefined, '2.14'].map(
    (name) => changes.changeSubType(desk({ name: name ?? '' }), 'Lounge').name,
  )
  expect(names).toEqual(['Lounge', 'Lounge', 'Lounge', 'Lounge', undefined])
})

test('another kind begins with its first sort, and people don’t sit in a lift', () => {
  expect(changes.changeType(desk(), 'Room')).toEqual({ type: 'Room', subType: 'Room', name: 'Room' })
  const poi = changes.changeType(desk({ name: '2.14', facilities: [{ type: 'SCREEN', name: 'Screen' }] }), 'POI')
  expect(poi).toEqual({ type: 'POI', subType: 'Elevator', facilities: [], metadata: { colour: 'red' } })
})

test('only a place that has just got its bookings here changes with its kind', () => {
  expect(changes.changeType(desk(), 'POI', true).isBookable).toBe(false)
  expect(changes.changeType(desk({ type: 'POI' }), 'Room', true).isBookable).toBe(true)
  expect('isBookable' in changes.changeType(desk(), 'POI')).toBe(false)
  expect(changes.changeBookingWay(desk({ type: 'POI' }), 'reservations').isBookable).toBe(false)
})

test('a place takes name and seats of the calendar’s room, and a typed text is its address', () => {
  const room = { id: 'slip', name: 'Slip room', capacity: 4 }
  expect(changes.linkToCalendar(desk(), room)).toEqual({
    calendarResource: room,
    name: 'Slip room',
    metadata: { capacity: 4, colour: 'red' },
  })
  expect(changes.linkToCalendar(desk(), { name: 'elder@tidetable.example' })).toEqual({
    calendarResource: { email: 'elder@tidetable.example' },
    name: 'elder@tidetable.example',
  })
})

test('a new photo comes without the old one’s content', () => {
  const mediaAssets = [
    { key: 'sketch', contentId: 'sketch' },
    { key: 'roomPhoto', contentId: 'old', type: 'Image' },
  ]
  const [sketch] = mediaAssets
  const place = desk({ mediaAssets })
  const photo = { key: 'roomPhoto', workspaceUrl: '/new.jpg', type: 'Image' }
  expect(changes.changePhoto(place, '/new.jpg')).toEqual({ mediaAssets: [sketch, photo] })
  expect(changes.changePhoto(place, null)).toEqual({ mediaAssets: [sketch] })
})

const auto = { assignment: { zone: 'Auto' as const }, zoneId: 'quiet' }
const manual = { assignment: { zone: 'Manual' as const }, zoneId: 'quiet' }
test.each([
  ['found by their place', [{ zoneId: 'quiet' }, auto, auto], 'Auto'],
  ['one by hand, one not', [manual, { zoneId: 'quiet' }], null],
  [
    'by hand to none',
    [
      { ...manual, zoneId: null },
      { ...manual, zoneId: null },
    ],
    'Manual',
  ],
  ['in two zones', [auto, { ...auto, zoneId: 'loud' }], null],
  ['the first in none yet', [{}, auto, auto], 'Auto'],
])('the zone of several places: %s', (_, places, assignment) => {
  expect(readSharedZone(places.map(desk)).assignment).toBe(assignment)
})
