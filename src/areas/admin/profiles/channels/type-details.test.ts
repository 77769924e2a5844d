import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { content } from '~instance/library/content'
import { contentIn } from '~instance/playlists/playlist'
import type { DeviceTemplate } from '~/data/playlists/device-template'
import { channelService } from '~/data/channels/channel-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { startInstance } from '~/testing/instance'
import { harbourHouse, maya } from '~/testing/people'
import { readTypeDetails } from './type-details'

const soup = content({ name: 'Soup' })
const zone = { zoneId: 'side', name: 'Side', type: RAZEnums.ZoneType.Playlist }
const main = { ...zone, zoneId: 'main', isDefault: true }

test.each<[string, zones: DeviceTemplate['zones'] | undefined, expected: object]>([
  ['one that fills the screen', undefined, { hasZones: false, isMultizone: false, totalItems: 0, totalDuration: 0 }],
  ['several zones', [zone, main], { hasZones: true, isMultizone: true, totalItems: 1, totalDuration: 8 }],
  ['zones without a default one', [zone], { hasZones: true, isMultizone: true, totalItems: 0, totalDuration: 0 }],
])('a playlist with %s', async (_case, zones, expected) => {
  const deviceTemplate = zones && { id: 'layout', name: 'Layout', zones }
  const playlist = channel({ name: 'Menu', networkId: harbourHouse.id, deviceTemplate })
  const playlistSources = zones ? [contentIn(playlist, soup, { zoneId: 'main' })] : []
  await startInstance({ channels: [playlist], contents: [soup], playlistSources, as: maya })
  const record = await channelService.getChannel(playlist.id)
  expect(record && (await readTypeDetails(record))).toEqual({ playlist: { theme: 'Feed', ...expected } })
})
