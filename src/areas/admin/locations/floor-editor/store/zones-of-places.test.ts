import { expect, test } from 'vitest'
import { box, point } from '~instance/maps/shapes'
import type { EditedPoi, EditedZone } from './edited-floor'
import { setPOIZones } from './zones-of-places'

const zone = (id: string, x: number, width: number): EditedZone => ({
  id,
  name: `Zone ${id}`,
  geoJSON: box(x, 0, width, 100),
})
const poi = (id: string, x: number, zoneId: string | null, more: Partial<EditedPoi> = {}): EditedPoi => ({
  id,
  name: id,
  type: 'Space',
  geoJSON: point(x, 50),
  zoneId,
  zoneName: zoneId ? `Zone ${zoneId}` : '',
  ...more,
})
const [large, small, other] = [zone('large', 0, 100), zone('small', 0, 50), zone('other', 100, 100)]
const manual = { assignment: { zone: 'Manual' } } as const
const stored = {
  zones: [large, small, other],
  pois: [
    poi('inside both', 10, 'small'),
    poi('inside one', 70, 'large'),
    // Whoever stored it had another rule.
    poi('outside', 150, 'large'),
    poi('by hand', 10, 'other', manual),
  ],
}

test.each<[string, { zones?: EditedZone[]; pois?: EditedPoi[] }, Record<string, string | null>]>([
  ['nothing changes', {}, {}],
  ['a zone has only a new name', { zones: [{ ...large, name: 'New' }, small, other] }, {}],
  ['a zone goes', { zones: [large, other] }, { 'inside both': 'large' }],
  ['the outer zone goes', { zones: [small, other] }, { 'inside one': null, outside: 'other' }],
  ['the zone of a choice by hand goes', { zones: [large, small] }, { outside: null }],
  ['a zone grows', { zones: [large, zone('small', 0, 80), other] }, { 'inside one': 'small' }],
  ['a new zone lies around a place', { zones: [zone('new', 60, 20), ...stored.zones] }, { 'inside one': 'new' }],
  ['a place moves', { pois: [poi('inside both', 150, 'small')] }, { 'inside both': 'other' }],
  ['a choice by hand is given up', { pois: [poi('by hand', 10, 'other')] }, { 'by hand': 'small' }],
  ['a place leaves the plan', { pois: [poi('inside one', 0, 'large', { geoJSON: null })] }, { 'inside one': null }],
])(
  'when %s, places belong to the smallest zone that holds their middle',
  (_, { zones = stored.zones, pois = [] }, moved) => {
    const now = stored.pois.map((one) => pois.find(({ id }) => id === one.id) ?? one)
    const zonesOf = (list: readonly EditedPoi[]) => Object.fromEntries(list.map(({ id, zoneId }) => [id, zoneId]))
    expect(zonesOf(setPOIZones(stored, { zones, pois: now }))).toEqual({ ...zonesOf(stored.pois), ...moved })
  },
)

test('a new name reaches the places of its zone, also those chosen by hand, and leaves all other records alone', () => {
  const zones = [large, small, { ...other, name: 'Library' }]
  const pois = setPOIZones(stored, { zones, pois: stored.pois })
  expect(pois.at(-1)?.zoneName).toBe('Library')
  expect(pois.slice(0, -1).every((one, index) => one === stored.pois[index])).toBe(true)
})
