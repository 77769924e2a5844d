/*
 * Provides the device templates of the sample organisation, each with its zones and with layouts
 * that place those zones on a screen. A zone says what may play in it, and a layout refers to it
 * by zoneId, so the two ids have to match.
 */
import type { TemplateLayout, TemplateZone, ZonePlacement } from '~/data/playlists/device-template'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { deviceTemplate, type StoredTemplate } from './playlist'

const { Content, Playlist, Ticker } = RAZEnums.ZoneType

type Place = [zoneId: string, xPosition: number, yPosition: number, width: number, height: number]

/**
 * A higher zIndex belongs to a zone that comes later in its layout.
 */
const placed = ([zoneId, xPosition, yPosition, width, height]: Place, zIndex: number): ZonePlacement => ({
  zoneId,
  xPosition,
  yPosition,
  width,
  height,
  zIndex,
})

/**
 * map passes the index as the second argument, so the places get 0, 1, 2 and so on as zIndex.
 */
const landscape = (...places: Place[]): TemplateLayout => ({
  name: 'Landscape',
  targets: [{ width: 1920, height: 1080, isDefault: true, zones: places.map(placed) }],
})

/**
 * With a limit of 1, a newly added picture replaces the one before.
 */
const picture: TemplateZone = {
  zoneId: 'picture',
  name: 'Picture',
  type: Content,
  settings: { maxItems: 1, contentTypes: ['image', 'card'] },
}
/**
 * As the default zone it also takes sources that name no zone of the template.
 */
const notices: TemplateZone = {
  zoneId: 'notices',
  name: 'Notices',
  type: Playlist,
  isDefault: true,
  settings: { defaultPlayoutProperties: { duration: 12, transition: 'slideleft', aspectRatio: 'uniform' } },
}
/**
 * Two templates share this object, so a change to it shows in both.
 */
const trams: TemplateZone = { zoneId: 'trams', name: 'Trams', type: Ticker, settings: { contentTypes: ['html_text'] } }

/** A picture with notices beside it, a line of text below, and a clock that comes with the template. */
export const pictureWithNotices = deviceTemplate({
  name: 'Picture with notices',
  zones: [picture, notices, trams, { zoneId: 'clock', name: 'Clock', type: Content, locked: true }],
  layouts: [
    landscape(
      ['picture', 0, 0, 1280, 960],
      ['notices', 1280, 0, 640, 960],
      ['trams', 0, 960, 1600, 120],
      ['clock', 1600, 960, 320, 120],
    ),
  ],
})

/**
 * The zones fill their screens exactly: 960 and 960 make a width of 1920, 1760 and 160 a height of
 * 1920. The last template leaves a border of 160 at the sides and 90 above and below.
 */
export const deviceTemplates: StoredTemplate[] = [
  pictureWithNotices,
  deviceTemplate({
    name: 'Two halves',
    isSystem: true,
    zones: [
      { zoneId: 'left', name: 'Left', type: Playlist, isDefault: true },
      { zoneId: 'right', name: 'Right', type: Playlist },
    ],
    layouts: [landscape(['left', 0, 0, 960, 1080], ['right', 960, 0, 960, 1080])],
  }),
  deviceTemplate({
    name: 'Tall, with a ticker',
    zones: [{ zoneId: 'main', name: 'Main', type: Playlist, isDefault: true }, trams],
    layouts: [
      {
        name: 'Portrait',
        targets: [
          {
            width: 1080,
            height: 1920,
            isDefault: true,
            zones: [placed(['main', 0, 0, 1080, 1760], 0), placed(['trams', 0, 1760, 1080, 160], 1)],
          },
        ],
      },
    ],
  }),
  deviceTemplate({
    name: 'Trade fair 2025',
    isDisabled: true,
    zones: [{ zoneId: 'main', name: 'Main', type: Playlist, isDefault: true }],
    layouts: [landscape(['main', 160, 90, 1600, 900])],
  }),
]
