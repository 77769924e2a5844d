import { zonesOf } from '~/data/playlists/channel-zones'
import type { FullZone } from '~/data/playlists/device-template'
import type { Playlist } from '~/data/playlists/playlist'

/** In the address, in place of a zone: the drawing of all of them. */
export const layoutId = 'layout'

/** The zone in the address. Nothing for the drawing, and for a zone that the channel doesn't have or that nobody fills. */
export const findZone = (playlist: Playlist, zoneId: string | undefined): FullZone | undefined =>
  zonesOf(playlist.deviceTemplate).find((zone) => zone.zoneId === zoneId)
