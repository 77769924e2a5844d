import { mapService } from '~/data/maps/map-service'
import { routerService } from '~/platform/router/router'
import { type ListedPlace, isFloor } from './list/listed-place'

/** A floor opens in its editor, a location shows what lies in it. */
export function openListed(place: ListedPlace): void {
  if (isFloor(place)) void mapService.openFloorEditor(place.id)
  else showLocation(place.id)
}

/** What somebody looked for in one location says nothing about the next. */
export const showLocation = (networkid: string): void => void routerService.navigate('map.location', { networkid })
