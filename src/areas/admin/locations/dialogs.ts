import type { Floor } from '~/data/maps/floor'
import type { MapLayer } from '~/data/maps/floor-layer'
import type { NamedLocation } from '~/data/maps/map-events'
import type { PlaceKind } from '~/data/maps/place-kinds'
import type { ResourceKind, ResourceTheme } from '~/data/maps/theme-helper'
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
    /** Gives one of these kinds of places a theme, or changes what a level says about one. */
    mapEditThemeModal: {
      resolve: {
        addModel?: { type: ResourceKind; subTypes: PlaceKind[] }
        editModel?: ResourceTheme
        options: {
          /** What holds for all that isn't chosen. */
          defaultResource: ResourceTheme
          globalStatusColors: Partial<Record<string, string>>
          layerSettingId?: string
        }
      }
      result: true
    }
    /** Asks whether a layer may go, with all that is drawn on it. */
    mapsLayerDeleteConfirmation: { resolve: { model: MapLayer }; result: MapLayer }
  }
}

registerDialogs({
  mapEditNetworkModal: () => import('./edit/edit-network'),
  mapDeleteNetworkModal: () => import('./edit/delete-network'),
  mapEditFloorModal: () => import('./edit/edit-floor'),
  mapEditThemeModal: () => import('./theme/edit-theme-modal'),
  mapsLayerDeleteConfirmation: () => import('./theme/delete-layer-confirmation'),
})
