import { buildingClient } from './building-client'
import { floorClient } from './floor-client'
import { layerClient } from './layer-client'
import { placeClient } from './place-client'
import { themeClient } from './theme-client'

/** The organisation's buildings with their floors, and what their plans show. */
export const mapApiService = { ...buildingClient, ...floorClient, ...placeClient, ...layerClient, ...themeClient }
