import { zonesOf } from '~/data/playlists/channel-zones'
import type { FullZone } from '~/data/playlists/device-template'
import type { Playlist } from '~/data/playlists/playlist'
import { routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'

/** In the address, in place of a zone: the drawing of all of them. */
export const layoutId = 'layout'

/** The zone in the address. Nothing for the drawing, and for a zone that the channel doesn't have or that nobody fills. */
export const findZone = (playlist: Playlist, zoneId: string | undefined): FullZone | undefined =>
  zonesOf(playlist.deviceTemplate).find((zone) => zone.zoneId === zoneId)

export const placeOf = (id: string, zoneid: string): StateReference => ({
  state: 'channels.edit.playlist.edit.zone',
  params: { id, zoneid },
})
/** A zone of a channel, or its drawing. */
export const getZoneHref = (channelId: string, zoneId: string) =>
  routerService.getHrefOf(placeOf(channelId, zoneId)) ?? undefined
export const showZone = (channelId: string, zoneId: string) => void routerService.goTo(placeOf(channelId, zoneId))

/** How many changes wait for a yes, in one zone or in the whole playlist. Older servers count only all of them. */
export const countRequests = ({ zonePendingApprovals, pendingApprovals = 0 }: Playlist, zone?: FullZone): number =>
  zone && zonePendingApprovals
    ? (zonePendingApprovals.find(({ zoneId }) => String(zoneId) === zone.zoneId)?.totalPendingApprovals ?? 0)
    : pendingApprovals
