import { idOf } from '../core/ids'
import type { Place } from '../places/place'
import type { MapLayer, Spot } from './layer'
import { isOnLayer } from './plans'

/** Where a place lies on plans. What nobody has drawn yet waits on the floor's own, without an outline. */
export const spotsOf = ({ id, spots = [] }: Pick<Place, 'id' | 'spots'>): Spot[] =>
  spots.length > 0 ? spots : [{ id: idOf(`spot of ${id}`) }]

/** The one on a layer or, without one, on the floor's own plan. */
export const spotOn = (layer: MapLayer | undefined, place: Pick<Place, 'id' | 'spots'>): Spot | undefined =>
  spotsOf(place).find((spot) => isOnLayer(layer, spot))
