import { expect, test } from 'vitest'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { TemplateZone } from './device-template'
import { deviceTemplateHelper } from './device-template-helper'
import { templateMapper } from './template-mapper'

const { Content, Playlist } = RAZEnums.ZoneType
const picture: TemplateZone = { zoneId: 'picture', name: 'Picture', type: Content, settings: { maxItems: 1 } }
const notices: TemplateZone = { zoneId: 'notices', name: 'Notices', type: Playlist, isDefault: true }
const placed = (zoneId: string, width: number) => ({ zoneId, xPosition: 0, yPosition: 0, width, height: 1080 })
const target = (width: number) => ({ width, height: 1080, zones: [placed('picture', width - 600)] })
const layouts = [
  { name: 'Wide', targets: [target(2560), target(1920)] },
  { name: 'Tall', targets: [target(800)] },
]
const template = { id: '1', name: 'Two', zones: [picture, notices], layouts }

test('what isn’t there gives way to the first', () => {
  const { getLayout, getLayoutTarget } = deviceTemplateHelper
  expect([undefined, '', 'Round', 'Tall'].map((name) => getLayout(layouts, name)?.name)).toEqual([
    'Wide',
    'Wide',
    'Wide',
    'Tall',
  ])
  expect(getLayoutTarget(layouts[0])?.width).toBe(1920)
  expect(getLayoutTarget(layouts[0], { width: 640, height: 480 })?.width).toBe(2560)
  expect(getLayoutTarget(undefined)).toBeUndefined()
})

test('a template that somebody has written by hand is known by its zones', () => {
  const written = templateMapper.mapTemplate({
    id: '1',
    zones: [{ zoneId: 1, name: 'Picture', type: 'Content' }],
    layouts: [{ name: 'Wide', targets: [{ width: 1920, height: 1080, zones: [{ ...placed('', 600), zoneId: 1 }] }] }],
  })
  expect(deviceTemplateHelper.getFullZoneData(written, '1')).toMatchObject({ zoneId: '1', type: Content, width: 600 })
})

test('a zone is known with its place, if it has one', () => {
  const { getFullZoneData, getDefaultZone, getPlaylistZoneResolutionInfo: describe } = deviceTemplateHelper
  const full = getFullZoneData(template, 'picture')
  expect(full).toMatchObject({ name: 'Picture', width: 1960 })
  expect(describe(full)).toBe(
    'This zone supports a single media item and the recommended resolution is 1960px X 1080px.',
  )
  expect(getDefaultZone(template)).toEqual(notices)
  expect(getFullZoneData({ zones: [picture] }, 'picture')).toBeUndefined()
})

test.each([
  ['x'.repeat(20), false, 'x'.repeat(20)],
  ['x'.repeat(21), true, `${'x'.repeat(20)}... (Default)`],
])('names %s', (name, isDefault, label) => expect(deviceTemplateHelper.getZoneName({ name, isDefault })).toBe(label))
