import type { FullZone } from '~/data/playlists/device-template'
import { playlistService } from '~/data/playlists/playlist-service'
import { ItemTable } from '~/kit/lists/table/item-table'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { useOpenChannel } from '../../editor/open-channel'

interface Props {
  /** Nothing for a channel that has only one list. */
  zone?: FullZone
}

/** What a zone plays, or a whole channel, in its order. */
export function PlaylistItemsTable({ zone }: Props) {
  const { id } = useOpenChannel()
  return (
    <ItemTable
      aria-label={t('PLAYLISTS.LABELS.ITEMS', 'Contents')}
      columns={[{ name: 'name' }]}
      paging={{ itemsPerPage: 30 }}
      retrieveItemsAsync={(criteria) =>
        playlistService.getPlaylistItems(id, true, criteriaHelper.withFilters(criteria, { zoneIds: zone?.zoneId }))
      }
    />
  )
}
