/*
 * Checks which places and zones pass the filters of a search, and which view a floor opens with.
 * Filters go through `toLookup` first, as the functions under test expect them.
 */
import { expect, test } from 'vitest'
import type { POI } from '~/data/maps/poi'
import { FpePoiLayerUtil } from '~/kit/floor-plan/geo-data-utils'
import { readDefaultView } from './default-view'
import { shouldDisplayPoi, shouldDisplayZones } from './display-tests'
import { toLookup } from './place-search'

/**
 * A meeting room that has a screen but no zone or capacity; `others` comes last and so replaces
 * any of these fields.
 */
const room = (others: Partial<POI> = {}): POI => ({
  _dtoType: 'mapPoi',
  id: 'alder',
  name: 'Alder',
  type: 'Room',
  subType: 'MeetingRoom',
  floorId: 'first',
  geoJSON: FpePoiLayerUtil.convertCoordsToGeoJson([1, 1]),
  facilities: [{ type: 'SCREEN', name: 'Screen' }],
  style: null,
  mediaAssets: [],
  calendarResource: null,
  ...others,
})

// Each row has a title, the filters, what differs in the room, and whether it is shown. A capacity
// of '2' is below 4 and hides the room, while 0 counts as unknown and doesn't.
test.each([
  ['without a search', {}, {}, true],
  ['a kind that is wanted', { types: 'space,room' }, {}, true],
  ['a kind that is not', { types: 'space' }, {}, false],
  ['a lift, whatever is wanted', { types: 'space' }, { type: 'POI' }, true],
  ['what it offers, in any case', { types: 'room', facilities: 'screen' }, {}, true],
  ['not all that is wanted', { types: 'room', facilities: 'screen,sink' }, {}, false],
  ['too small', { types: 'room', mincapacity: 4 }, { metadata: { capacity: '2' } }, false],
  ['of unknown size', { types: 'room', mincapacity: 4 }, { metadata: { capacity: 0 } }, true],
  ['in another zone', { types: 'room', zoneids: ['quiet'] }, { zoneId: 'loud' }, false],
])('%s', (_, filters, place, isShown) => {
  const search = toLookup(Object.entries(filters).map(([key, value]) => ({ key, value })))
  expect(shouldDisplayPoi(room(place), search)).toBe(isShown)
})

test('zones are there unless people look for one kind of place', () => {
  // An empty text gives no types, so zones are shown. One type hides them unless it is 'zone'
  // itself.
  const shown = ['', 'room', 'room,space', 'zone'].map((value) =>
    shouldDisplayZones(toLookup([{ key: 'types', value }])),
  )
  expect(shown).toEqual([true, false, true, true])
})

test('a floor opens where its administrator has chosen, and phones have a view of their own', () => {
  const metadata = { floorPlanDefaultPositionX: '0.1', floorPlanDefaultPositionY: 0.2, floorPlanDefaultZoom: '2' }
  const views = [true, false].map((matches) => {
    // Has to be in place before `readDefaultView`, which asks for the width on each call. False
    // stands for a narrow window.
    window.matchMedia = () => Object.assign(new EventTarget(), { matches }) as MediaQueryList
    return readDefaultView(metadata)
  })
  // The metadata has no values for phones, so the second view falls back to the middle and the
  // default zoom.
  expect(views).toEqual([
    { x: 0.1, y: 0.2, zoom: 2 },
    { x: 0, y: 0, zoom: 1 },
  ])
})
