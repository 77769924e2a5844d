/*
 * Feeds the mappers with sparse and odd records, such as empty ids, nulls in lists and escaped
 * names, and checks what becomes of them. No server or session is involved, as the mappers are
 * plain functions.
 */
import { expect, test } from 'vitest'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { calendarResourceMapper } from './calendar-resource-mapper'
import { mapMapper } from './map-mapper'

const floor = { id: 'F', name: 'Attic', buildingId: 'B' }
const place = { id: 'P', name: 'Birch &amp; co', type: 'Room', floorId: 'F' }

test('a floor without a plan has no addresses: with one, it would count as newly uploaded', () => {
  // The empty guid counts as no plan, so both addresses are empty texts.
  expect(mapMapper.mapFloor({ ...floor, floorPlanContentId: RAZEnums.Guid.Empty })).toMatchObject({
    floorPlanUrl: '',
    floorPlanThumbnailUrl: '',
  })
  const layer = { settingId: 'S', name: '', isDefault: true, contentId: RAZEnums.Guid.Empty, id: '' }
  // `toEqual` allows no further fields, so neither the empty `contentId` nor any address may
  // remain. The empty `id` becomes null, and the empty name of a default layer becomes "Default".
  expect(mapMapper.mapFloorLayer(layer)).toEqual({
    settingId: 'S',
    name: 'Default',
    isDefault: true,
    id: null,
    metadata: {},
    _dtoType: 'mapFloor',
  })
})

test('the last photo counts, and nobody’s choice makes room for the theme', () => {
  const mediaAssets = ['one', 'two'].map((contentId) => ({ key: 'roomPhoto', contentId }))
  // Only the exact word "Undefined" is dropped, and only from certain fields. The lower-case
  // "undefined", the `markerStyle` and the 0 have to survive.
  const style = { showLabel: 'Undefined', showMarker: 'undefined', markerStyle: 'Undefined', markerSize: 0 }
  // An empty `subType` falls back to the type, here "Room", and an empty calendar resource becomes
  // null.
  const poi = mapMapper.mapPOI({ ...place, subType: '', mediaAssets, style, calendarResource: {} })
  expect(poi).toMatchObject({
    name: 'Birch &amp; co',
    subType: 'Room',
    _photoContentId: 'two',
    calendarResource: null,
    facilities: [],
  })
  expect(poi.style).toEqual({ showMarker: 'undefined', markerStyle: 'Undefined', markerSize: 0 })
  expect(mapMapper.mapPOI(place)).toMatchObject({ style: null, mediaAssets: [] })
  // An empty name gives way to the e-mail address.
  expect(calendarResourceMapper.mapCalendarResource({ name: '', email: 'birch@x.example' }).name).toBe(
    'birch@x.example',
  )
})

test('a missing picture, or a name that nobody gave, costs nothing else', () => {
  // The text is parsed because the result is then `any`: the types wouldn't let these nulls
  // through.
  const sent = JSON.parse('{"id":"1","name":null,"mediaAssets":[null,{"key":"buildingPhoto","contentId":"2"}]}')
  expect(mapMapper.mapBuilding(sent)).toMatchObject({
    name: '',
    mediaAssets: [{ contentId: '2' }],
    _photoContentId: '2',
  })
  expect(mapMapper.mapPOI(sent)).toMatchObject({ name: '', mediaAssets: [{ contentId: '2' }] })
  expect(mapMapper.mapZone(sent).name).toBe('')
  // Null entries disappear from the lists, and the remaining zone keeps its place.
  expect(mapMapper.mapFloorLayer({ ...sent, zones: [null, sent], nodes: [null] })).toMatchObject({
    zones: [{ id: '1', name: '' }],
    nodes: [],
  })
})

test('a node is what its setting says, and keeps its own id', () => {
  const setting = { id: 'other', name: 'A &lt; B', type: 'Space', subType: '' }
  const node = mapMapper.mapLayerNode({ id: 'N', settingId: 'P', zoneName: 'R&amp;D', setting })
  // The setting's own id "other" must not replace "N". Names are unescaped here, and the empty
  // `subType` stays empty, both unlike in `mapPOI`.
  expect(node).toMatchObject({ id: 'N', name: 'A < B', subType: '', zoneName: 'R&D' })
  expect(node).not.toHaveProperty('calendarResource')
  expect(mapMapper.mapLayerNode({ id: 'N', settingId: 'P' })).toMatchObject({ metadata: {}, facilities: [] })

  const [item] = mapMapper.mapNodesToLayerSettings([{ ...node, zoneSettingId: 'Z' }])
  // On the way back the name is escaped again, "A < B" to "A &lt; B", while `zoneName` is sent as
  // it is.
  expect(item).toMatchObject({ id: 'N', zoneName: 'R&D', zoneSettingId: 'Z', setting: { name: 'A &lt; B' } })
  expect(item).not.toHaveProperty('_dtoType')
})

test.each([
  ['12', 12],
  [' 7', 7],
  ['3.9', 3],
  ['many', 0],
])('a layer’s count of %j is %j', (unmappedNodeCount, count) => {
  // Counts come as texts: "3.9" is cut to 3, not rounded, and "many" gives 0. The count of zones
  // isn't sent at all and becomes 0 too.
  const { metadata } = mapMapper.mapFloorLayer({ settingId: 'S', name: 'Services', metadata: { unmappedNodeCount } })
  expect(metadata).toEqual({ unmappedNodeCount: count, unmappedZoneCount: 0 })
})
