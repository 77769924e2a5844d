import { translateMapsPoi } from '~/data/maps/place-kinds'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { listFacts } from '~/platform/texts/phrases'
import { getPlacePhoto } from './place-photo'
import type { ServerResource } from './resource'

const { Low, Medium } = RAZEnums.ImageProfile

/** What a card says about a place besides its name. */
export interface PlaceCard {
  /** "Noord-Holland, Netherlands", or "Floor 2, Harbour House". */
  location: string
  /** Address of its photo. */
  thumbnail?: string
  /** A class name, for places in buildings. */
  icon?: string
}

type Building = Pick<ServerResource, 'name' | 'state' | 'country' | 'networkName' | 'sourceObject'>
type Workspace = Pick<ServerResource, 'type' | 'subType' | 'floorName' | 'networkName' | 'sourceObject'>

/** Both write into the record that they are given. */
export const placeCards = {
  processBuilding<Place extends Building>(item: Place): Place & PlaceCard {
    const region = listFacts([item.state, item.country])
    // Some servers name the building itself there.
    const holder = item.networkName === item.name ? '' : item.networkName
    return Object.assign(item, { location: region || (holder ?? '') }, photoOf(item, Medium))
  },

  processWorkspace<Place extends Workspace>(item: Place): Place & PlaceCard {
    const usual = item.type === ReservationEnums.ResourceType.Room ? 'icon-room' : 'icon-desk'
    return Object.assign(
      item,
      {
        location: listFacts([item.floorName, item.networkName]),
        icon: translateMapsPoi(item.subType, 'icon') ?? usual,
      },
      photoOf(item, Low),
    )
  },
}

/** Without a photo, a picture that the record has already stays. */
function photoOf(
  item: Pick<ServerResource, 'sourceObject'>,
  profile: Parameters<typeof getPlacePhoto>[1],
): Pick<PlaceCard, 'thumbnail'> {
  const thumbnail = getPlacePhoto(item, profile)
  return thumbnail ? { thumbnail } : {}
}
