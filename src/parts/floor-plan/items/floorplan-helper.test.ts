import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import type { PlanShape } from '~/platform/plan-shape'
import { setLanguage } from '~/platform/texts/texts'
import { generateIconColorFromFill, generateStrokeColorFromFill } from './derived-colors'
import { floorplanHelper, type PlanRecord } from './floorplan-helper'

const { generateFpeItem, setItemStyle, setReservableStatusStyle, setZoneStyle } = floorplanHelper

beforeEach(() => floorplanHelper.setVersion(2))
afterEach(() => vi.unstubAllGlobals())

const outline: PlanShape = { type: 'Feature', geometry: { type: 'Polygon', coordinates: [] } }
const inMetres = { metadata: { scalePixels: '0.05' } }

test.each([
  ['a room, in metres', { type: 'Room' }, inMetres, '80.00'],
  ['a room, in feet', { type: 'Room' }, { metadata: { scalePixels: 0.05, scaleUnit: 'feet' } }, '262.47'],
  ['a desk with a size of its own', { type: 'Space', style: { markerSize: 1.5 } }, inMetres, '30.00'],
  ['the same where nobody has measured', { type: 'Space', style: { markerSize: 1.5 } }, { metadata: {} }, '1.50'],
  ['a floor measured as nothing', { type: 'Room' }, { metadata: { scalePixels: 'wide' } }, undefined],
])('%s', (_, item, floor, size) => {
  const scaled: Parameters<typeof setItemStyle>[0] = { ...item }
  setItemStyle(scaled, floor)
  expect(scaled.style?.markerSize?.toFixed(2)).toBe(size)
  expect(scaled.style?.bubbleSize).toBe(scaled.style?.markerSize)
})

test('a place drawn again keeps its size, and its record', () => {
  const place: PlanRecord = { id: 'a', type: 'Space', geoJSON: outline, style: { markerSize: 1.5 } }
  generateFpeItem(place, { floor: inMetres })
  expect(generateFpeItem(place, { floor: inMetres }).style?.markerSize).toBe(30)
  expect(place.style).toEqual({ markerSize: 1.5 })
})

test('phones have smaller letters in the first way to draw plans, and words are switches', () => {
  vi.stubGlobal('navigator', { userAgent: 'iPhone' })
  const item = { type: 'POI', style: { showLabel: 'Hide' } }
  setItemStyle(item, inMetres)
  expect(item.style).toMatchObject({ showLabel: 'Hide' })
  floorplanHelper.setVersion(1)
  setItemStyle(item, inMetres)
  expect(item.style).toMatchObject({ showLabel: false, fontSize: 12, iconSize: 10 })
})

test.each([
  ['#FF0000', 'rgb(255, 102, 102)', 'rgb(255, 255, 255)'],
  ['#FFE9EC', 'rgb(255, 131, 148)', 'rgb(0, 0, 0)'],
  ['rgba(79, 138, 240, 0.85)', 'rgb(79, 138, 240)', 'rgb(0, 0, 0)'],
  ['#808080', 'rgb(77, 77, 77)', 'rgb(0, 0, 0)'],
  ['#7F7F7F', 'rgb(178, 178, 178)', 'rgb(255, 255, 255)'],
  ['navy', 'rgb(0, 0, 230)', 'rgb(255, 255, 255)'],
])('%s has the outline %s and the icon %s', (fill, stroke, icon) => {
  expect(generateStrokeColorFromFill(fill)).toBe(stroke)
  expect(generateIconColorFromFill(fill)).toBe(icon)
})

test('a place says how it stands in words, in its colour and by a sign', () => {
  const theme = { status: { available: { color: 'green' }, unavailable: { color: 'red' } } }
  const draw = (status: string) => {
    const item = generateFpeItem({ id: 'a', type: 'Space', subType: 'Desk', geoJSON: outline }, { theme })
    setReservableStatusStyle(item, status, { theme })
    return item
  }
  expect(draw('Available')).toMatchObject({ status: 'Free', style: { stroke: 'green', icon: undefined } })
  const taken = draw('Unavailable')
  expect(taken).toMatchObject({ status: 'Taken', style: { color: 'red' } })
  expect(taken.style?.icon).toBeDefined()
})

test('a marker has the sign of its kind, unless the theme wants a circle', () => {
  const kitchen: PlanRecord = { id: 'a', type: 'POI', subType: 'Kitchen', geoJSON: outline }
  expect(generateFpeItem(kitchen, {}).style?.icon).toBe('icon-poi-kitchen')
  const theme = { poi: { kitchen: { display: { markerstyle: 'Circle' } } } }
  expect(generateFpeItem(kitchen, { theme }).style?.icon).toBe('icon-circle')
})

test('what sensors say stands below the name, where people may see it', async () => {
  const readings = { noise: [{ type: 'Noise', reading: 40.2 }], temperature: [{ type: 'Temperature', reading: 21.6 }] }
  const room: PlanRecord = { id: 'a', type: 'Room', geoJSON: outline, sensorReadings: readings }
  expect(generateFpeItem(room, {}).note).toBeUndefined()
  featureService.getFeatures()[PlatformEnums.Features.ReservationSurfaceSensorInformation.name] = true
  const item = generateFpeItem(room, {})
  setReservableStatusStyle(item, 'Available', {})
  expect(item).toMatchObject({ note: '22 °C • 40 dB', shortNote: 'Free' })
  // Beside Arabic units, numbers would change places.
  await setLanguage('ar')
  expect(generateFpeItem(room, {}).note).toContain('\u206840 dB\u2069')
  await setLanguage('en')
  const theme = { room: { default: { display: { healthinfo: 'Hide' } } } }
  expect(generateFpeItem(room, { theme }).note).toBeUndefined()
  featureService.clearFeatures()
})

test('a zone covers its places from afar, and is an outline from nearby', () => {
  const zone: PlanRecord = { id: 'quiet', type: 'Zone', name: 'Quiet', geoJSON: outline }
  const item = generateFpeItem(zone, { minimal: true })
  expect(item).toMatchObject({ clickable: false, blockOverlayRendering: false, style: { fill: null, dash: [2, 2] } })
  setZoneStyle(item, zone, {})
  expect(item).toMatchObject({ clickable: true, style: { fill: 'rgba(79, 138, 240, 0.85)', dash: null } })
})
