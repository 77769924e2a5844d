import { floorActions } from './floor-actions'
import { locationActions } from './location-actions'
import { getNetworkContextMenu } from './location-menu'
import { locationTree } from './location-tree'
import { mapEvents } from './map-events'
import { mapExports } from './map-exports'
import { mapThemes } from './map-themes'
import { getSubTypesList } from './place-kinds'

/** What screens with maps share: how plans look, where locations lie, and what people do with locations and floors. */
export const mapService = {
  ...mapEvents,
  ...mapThemes,
  ...locationTree,
  ...locationActions,
  ...floorActions,
  ...mapExports,
  getNetworkContextMenu,
  getSubTypesList,
}
