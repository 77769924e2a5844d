import { expect, test } from 'vitest'
import type { DeviceTemplate } from '~/data/playlists/device-template'
import { contentEditorHelper as helper } from './content-editor-helper'

const template: DeviceTemplate = {
  id: 'mill',
  name: 'Mill',
  zones: [{ zoneId: 'side', name: 'Side', displayName: 'Beside the door', type: 'content' }],
  layouts: [
    {
      name: 'Usual',
      targets: [
        {
          width: 1920,
          height: 1080,
          isDefault: true,
          zones: [
            {
              zoneId: 'side',
              xPosition: 0,
              yPosition: 0,
              width: 640,
              height: 1080,
              backgroundColor: '#80FF0000',
              cssStyles: 'background-image: url(https://mill.example/wall.png); color: #ff00ff00',
            },
          ],
        },
      ],
    },
  ],
}

test('a channel’s zone stands first among the sizes, as its template draws it', () => {
  const [[key, zone] = []] = Object.entries(
    helper.getResolutionMenu({ channel: { zoneId: 'side', deviceTemplate: template } }),
  )
  expect([key, zone?.name, zone?.width]).toEqual(['side', 'Beside the door', 640])
  expect(zone?.styles?.backgroundColor).toBe(`rgba(255,0,0,${128 / 255})`)
  expect(zone?.styles?.backgroundImage).toContain('https://mill.example/wall.png')
  expect(zone?.styles?.color).toBe('rgb(0, 255, 0)')
})

test('what nobody has changed isn’t sent, and what was emptied is', () => {
  const changes = { article: { article: '' }, info: { expiryDate: null, folderId: '-1' } }
  expect(helper.convertContentModel(changes)).toEqual({ article: '', resetExpiryDate: true, folderId: null })
})
