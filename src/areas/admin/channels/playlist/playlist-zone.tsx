import { useCurrentStateAndParams } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { useOpenChannel } from '../editor/open-channel'
import { PlaylistItemsTable } from './items/playlist-items-table'
import { findZone } from './zones'

/** One zone with what it shows, or the drawing of all of them. */
export default observer(function PlaylistZone() {
  const { zoneid } = useCurrentStateAndParams().params
  const playlist = useOpenChannel().playlist.item
  const zone = playlist && findZone(playlist, zoneid)
  return <PlaylistItemsTable key={zoneid} zone={zone} />
})
