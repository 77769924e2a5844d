import type { Floor } from '~/data/maps/floor'
import type { MapLayer } from '~/data/maps/floor-layer'
import type { NamedLocation } from '~/data/maps/map-events'
import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Saves, and writes what was saved into the record. */
    mapEditNetworkModal: { resolve: { model: NamedLocation }; result: true }
    /** Answers the location that takes over what lies in these, or an empty text. */
    mapDeleteNetworkModal: {
      resolve: { model: { networks: NamedLocation | readonly NamedLocation[] } }
      result: string
    }
    mapEditFloorModal: { resolve: { model: Floor }; result: true }
    /** Adds or changes the theme of one kind of place, and answers what was saved. */
    mapEditThemeModal: { resolve: object; result: object }
    /** Asks whether a layer may go, with all that is drawn on it. */
    mapsLayerDeleteConfirmation: { resolve: { model: MapLayer }; result: MapLayer }
  }
}

registerDialogs({
  mapEditNetworkModal: () => import('./edit/edit-network'),
  mapDeleteNetworkModal: () => import('./edit/delete-network'),
  mapEditFloorModal: () => import('./edit/edit-floor'),
})
