import { useCurrentStateAndParams } from '@uirouter/react'
import { Palette } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { mapService } from '~/data/maps/map-service'
import { Pressable } from '~/kit/buttons/pressable'
import { Icon } from '~/kit/icons/icon'
import type { NetworkNode } from '~/parts/locations/arrange-networks'
import { NetworkTreeView } from '~/parts/locations/network-tree'
import type { NetworkTreeStore } from '~/parts/locations/network-tree-store'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import * as styles from './map-network-tree.css'
import { showLocation } from './open-place'

interface Props {
  store: NetworkTreeStore
  /** Somebody has chosen something here. */
  onSelect?(): void
}

/** All locations, with what can be done with each, and the way to how plans look. */
export const MapNetworkTree = observer(function MapNetworkTree({ store, onSelect }: Props) {
  const isOnShow = useCurrentStateAndParams().state.name === 'map.theme'
  const looks = permissionHelper.isContentAdmin() ? routerService.getHref('map.theme') : null
  return (
    <nav aria-label={t('MAPS.LABELS.LOCATIONS', 'Locations')}>
      <NetworkTreeView
        store={store}
        onChange={({ network }) => {
          onSelect?.()
          if (network.id) showLocation(network.id)
        }}
        menuOf={(node) => (isLocation(node) ? mapService.getNetworkContextMenu(node) : null)}
        onMenuAction={(node, action) => {
          onSelect?.()
          void actOnLocation(action, node)
        }}
      />
      {looks && (
        <Pressable href={looks} className={styles.link} aria-current={isOnShow ? 'page' : undefined}>
          <Icon path={Palette} />
          {t('MAPS.LABELS.LOOKS', 'How plans look')}
        </Pressable>
      )}
    </nav>
  )
})

/** Entries above the tree have no type. */
const isLocation = ({ type }: NetworkNode) => type !== undefined

async function actOnLocation(action: string, node: NetworkNode): Promise<void> {
  const { Geo, Campus, Building, Default } = RAZEnums.NetworkType
  const types: Readonly<Record<string, string>> = { addGeo: Geo, addCampus: Campus, addBuilding: Building }
  if (action === 'edit') return mapService.editNetworkModal({ ...node })
  if (action === 'export') return mapService.exportNetwork(node.id)
  // The page says what the server has against it.
  if (action === 'delete') return void (await mapService.deleteNetworkModal(node).catch(() => {}))
  return mapService.createNetworkModal({ type: types[action] ?? Default, parentId: node.id })
}
