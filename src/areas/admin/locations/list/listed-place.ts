import type { Network } from '~/data/locations/network'
import type { Floor } from '~/data/maps/floor'
import { DTOType } from '~/platform/enums/dto-type'

/** What the list shows: locations, or the floors of a building. */
export type ListedPlace = Network | Floor

export const isFloor = (place: { _dtoType?: string }): place is Floor => place._dtoType === DTOType.Map.Floor
