import type { Floor } from '~/data/maps/floor'
import type { LocationNode } from '~/data/maps/location-tree'
import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Saves, and writes what was saved into the record. */
    mapEditNetworkModal: { resolve: { model: LocationNode }; result: true }
    /** Answers the location that takes over what lies in these, or an empty text. */
    mapDeleteNetworkModal: {
      resolve: { model: { networks: LocationNode | readonly LocationNode[] } }
      result: string
    }
    mapEditFloorModal: { resolve: { model: Floor }; result: unknown }
    mapFloorEditor: { resolve: { model: { floorId: string } }; result: unknown }
  }
}

/** They come later. */
registerDialogs({})
