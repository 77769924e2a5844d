import { useCurrentStateAndParams } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { useOpenChannel } from '../editor/open-channel'
import { PlaylistItemsTable } from './items/playlist-items-table'
import { PlaylistLayoutOverview } from './layout-overview'
import { PlaylistZoneContent } from './zone-content'
import { findZone } from './zones'

/** One zone with what it shows, or the drawing of all of them. */
export default observer(function PlaylistZone() {
  const { zoneid } = useCurrentStateAndParams().params
  const playlist = useOpenChannel().playlist.item
  if (!playlist) return null
  const zone = findZone(playlist, zoneid)
  if (!zone) return <PlaylistLayoutOverview playlist={playlist} />
  const showsOne = zone.type === RAZEnums.ZoneType.Content && (zone.settings?.maxItems || 1) === 1
  return showsOne ? (
    <PlaylistZoneContent key={zoneid} playlist={playlist} zone={zone} />
  ) : (
    <PlaylistItemsTable key={zoneid} zone={zone} />
  )
})
