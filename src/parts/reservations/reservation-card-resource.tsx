import { translateMapsPoi } from '~/data/maps/place-kinds'
import type { Resource } from '~/data/reservations/places/resource'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { readableName } from '~/platform/texts/names'
import { listFacts } from '~/platform/texts/phrases'
import { PlacePicture } from './place-picture'
import * as styles from './reservation-card-resource.css'

interface Props {
  model: Pick<Resource, 'name' | 'type' | 'subType' | 'floorName' | 'networkName' | 'sourceObject'>
  options?: {
    /** "subtype" says below the name what it is, in place of where it is. */
    descField?: string
  }
}

/** A place in a row: its picture, its name, and where it is. */
export function ReservationCardResource({ model, options }: Props) {
  const { name, type, subType, floorName, networkName } = model
  const place = listFacts([floorName, networkName === name ? undefined : networkName])
  return (
    <span className={styles.card}>
      <PlacePicture
        place={model}
        size={48}
        // Kitchens, lifts and the like have no sign of their own.
        icon={type === ReservationEnums.ResourceType.Poi ? translateMapsPoi(subType, 'icon') : undefined}
      />
      <span className={styles.words}>
        <bdi className={styles.name}>{readableName(name)}</bdi>{' '}
        <bdi className={styles.note}>
          {options?.descField === 'subtype' ? (translateMapsPoi(subType) ?? subType) : place}
        </bdi>
      </span>
    </span>
  )
}
