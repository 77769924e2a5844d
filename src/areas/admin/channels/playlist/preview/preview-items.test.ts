import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { content } from '~instance/library/content'
import { contentIn, deviceTemplate } from '~instance/playlists/playlist'
import type { PlayoutProperty } from '~/data/playlists/playout-property'
import { channelService } from '~/data/channels/channel-service'
import { playlistService } from '~/data/playlists/playlist-service'
import { startInstance } from '~/testing/instance'
import { maya, millYard } from '~/testing/people'
import { readPreviewItems } from './preview-items'

const day = (distance: number) => `${new Date(Date.now() + distance * 86_400_000).toISOString().slice(0, 10)}T00:00:00`
const schedule = (window: PlayoutProperty['schedule']): PlayoutProperty => ({ schedule: window })

test('the preview plays what displays play these days, each as long as it should', async () => {
  const halves = deviceTemplate({
    name: 'Halves',
    zones: [
      { zoneId: 'left', name: 'Left', type: 'playlist', isDefault: true },
      {
        zoneId: 'right',
        name: 'Right',
        type: 'playlist',
        settings: { defaultPlayoutProperties: { duration: 12 } },
      },
    ],
  })
  const mill = channel({ name: 'Mill', networkId: millYard.id, deviceTemplate: halves })
  const playouts: Record<string, PlayoutProperty> = {
    Over: schedule({ endDate: day(-1) }),
    Later: schedule({ startDate: day(30) }),
    'Ends in year 1': schedule({ startDate: day(-3), endDate: '0001-01-01T00:00:00' }),
    // Nobody could else look at the lunch menu in the morning.
    'At other hours': schedule({ daypartings: [{ startTime: '00:00', endTime: '00:01', days: ['monday'] }] }),
  }
  const pictures = Object.keys(playouts).map((name) => content({ name }))
  const film = content({ name: 'Film', type: 'Video', nativeDuration: 95_000 })
  const onTheRight = content({ name: 'On the right' })
  const off = content({ name: 'Switched off' })
  const offInMill = contentIn(mill, off)
  await startInstance({
    as: maya,
    channels: [mill],
    contents: [...pictures, film, onTheRight, off],
    playlistSources: [
      ...pictures.map((one) => contentIn(mill, one, { playoutProperties: playouts[one.name] })),
      contentIn(mill, film),
      contentIn(mill, onTheRight, { zoneId: 'right' }),
      offInMill,
    ],
  })
  await playlistService.updatePlaylistItems(mill.id, [{ id: offInMill.id, disabled: true }])

  const [shown, playlist] = await Promise.all([
    channelService.getChannel(mill.id),
    playlistService.getPlaylistChannel(mill.id),
  ])
  const items = await readPreviewItems(shown!, playlist!)
  expect(Object.fromEntries(items.map(({ name, playout }) => [name, playout.duration]))).toEqual({
    'Ends in year 1': 8,
    'At other hours': 8,
    Film: 95,
    'On the right': 12,
  })
})
