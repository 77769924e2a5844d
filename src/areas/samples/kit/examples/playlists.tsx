/*
 * Shows three parts of working with playlists: choosing how a screen is divided, a preview of such
 * a division and a popover on how an item plays. One hand-written template serves both the
 * selector and the preview. The item goes through the playlist mapper before the popover gets it.
 */
import { useState } from 'react'
import type { DeviceTemplate } from '~/data/playlists/device-template'
import { playlistMapper } from '~/data/playlists/playlist-mapper'
import { PlayoutPropertiesPopover } from '~/parts/playlists/playout-popover'
import { TemplatePreview } from '~/parts/playlists/template-preview'
import { RazTemplateSelector } from '~/parts/playlists/template-selector'
import type { KitExample } from '../kit-example'
import { State } from '../state'
import { fields } from './fields.css'

export const example: KitExample = { group: 'Pickers', title: 'Playlists', Example: Playlists }

/**
 * The zones are named once and placed by zoneId in the layout, so the ids must match in both
 * lists. The three rectangles fill the target without a gap: 1280 and 640 make the width of 1920,
 * and the 960 of the upper two and the 120 of the trams make the height of 1080.
 */
const pictureWithNotices: DeviceTemplate = {
  id: 'notices',
  name: 'Picture with notices',
  zones: [
    { zoneId: 'picture', name: 'Picture', type: 'content' },
    { zoneId: 'notices', name: 'Notices', type: 'playlist', isDefault: true },
    { zoneId: 'trams', name: 'Trams', type: 'ticker' },
  ],
  layouts: [
    {
      name: 'Landscape',
      targets: [
        {
          width: 1920,
          height: 1080,
          zones: [
            { zoneId: 'picture', xPosition: 0, yPosition: 0, width: 1280, height: 960 },
            { zoneId: 'notices', xPosition: 1280, yPosition: 0, width: 640, height: 960 },
            { zoneId: 'trams', xPosition: 0, yPosition: 960, width: 1920, height: 120 },
          ],
        },
      ],
    },
  ],
}

/**
 * The schedule runs from a Monday to a Friday, the two days that the dayparting names. The end is
 * written as 23:59:59 so that the last day is included. Duration and transition are given as
 * inherited values, apart from the item's own schedule and tag rule.
 */
const soup = playlistMapper.mapPlaylistItem({
  id: 'soup',
  name: 'Soup',
  type: 'image',
  playoutSchedule: {
    schedule: {
      startDate: '2024-01-08T00:00:00',
      endDate: '2024-01-12T23:59:59',
      daypartings: [{ days: ['monday', 'friday'], startTime: '11:30', endTime: '14:00' }],
    },
    playoutTagRule: { tagRules: [{ valueType: 'DeviceTag', operator: 'equal', values: ['Canteen'] }] },
  },
  inheritedPlayoutProperties: { duration: 12, transition: 'none' },
})

function Playlists() {
  // Undefined until a template is chosen. Meanwhile the selector has its current one, a copy
  // marked as deleted; the spread keeps that mark off the constant that the preview uses too.
  const [template, setTemplate] = useState<DeviceTemplate>()
  return (
    <div className={fields}>
      <State name="How a channel’s screen is divided">
        <RazTemplateSelector
          current={{ ...pictureWithNotices, isTemplateDeleted: true }}
          value={template}
          onChange={setTemplate}
        />
      </State>
      <State wide name="A screen with zones">
        <TemplatePreview template={pictureWithNotices} />
      </State>
      <State name="How something plays">
        <PlayoutPropertiesPopover item={soup} />
      </State>
    </div>
  )
}
