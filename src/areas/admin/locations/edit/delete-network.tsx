import { useState } from 'react'
import { mapsLocationListHelper } from '~/data/locations/location-list'
import type { NamedLocation } from '~/data/maps/map-events'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { widerStack } from '~/kit/styles/arranging.css'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import type { DialogProps } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isEmpty } from '~/platform/guids'
import { sessionService } from '~/platform/session/session-service'
import { itemCount } from '~/platform/texts/item-count'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import * as styles from './delete-network.css'

const { Building, Campus, Default, Geo } = RAZEnums.NetworkType

/** Asks who takes over what lies in locations that are about to go. */
export default function DeleteNetworkModal({ resolve, close, dismiss }: DialogProps<'mapDeleteNetworkModal'>) {
  const { networks } = resolve.model
  const locations = 'id' in networks ? [networks] : networks
  const isWithBelow = locations.some(({ parentId }) => locations.some(({ id }) => id === parentId))
  const { result: hasFloors } = useLoaded(() => haveFloors(locations), undefined, locations.some(isBuilding))
  const [chosen, setChosen] = useState<ChosenNetwork | null>()
  // Floors can lie only in a building, and nobody knows which one.
  const receiver = chosen ?? (hasFloors ? null : { id: proposeReceiver(locations) })
  const [first] = locations
  return (
    <>
      <ModalHeader>
        {t('MAPS.DELETE.TITLE', 'Delete {{name}}?', {
          name: locations.length === 1 && first ? readableName(first.name) : itemCount(locations.length, 'location'),
        })}
      </ModalHeader>
      <ModalBody className={widerStack}>
        {isWithBelow && <p>{t('MAPS.DELETE.BELOW_GOES', 'What lies below a location is deleted with it.')}</p>}
        {locations.length > 1 && (
          <ul className={styles.names}>
            {locations.map(({ id, name }) => (
              <li key={id}>
                <bdi>{readableName(name)}</bdi>
              </li>
            ))}
          </ul>
        )}
        <NetworkPickerInput
          label={t('MAPS.DELETE.RECEIVER', 'Who takes over what belongs to it?')}
          hint={describeMove(hasFloors, isWithBelow)}
          network={receiver}
          allowEmptyValue={hasFloors}
          options={{
            excludeBranches: locations.map(({ id }) => id),
            networkAdminOnly: true,
            ...(hasFloors
              ? { excludeTypes: [Default, Geo, Campus] }
              : { disabledTooltip: t('MAPS.DELETE.EXCLUDED', 'This location goes too.') }),
          }}
          onChange={({ network }) => setChosen(network)}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" autoFocus onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button category="destructive" disabled={!receiver?.id} onClick={() => close(receiver?.id ?? '')}>
          {t('COMMON.ACTIONS.DELETE', 'Delete')}
        </Button>
      </ModalFooter>
    </>
  )
}

function describeMove(hasFloors = false, isWithBelow = false): string {
  if (hasFloors) {
    return t(
      'MAPS.DELETE.FLOORS_MOVE',
      'Floors with their rooms, displays, people and channels move there, so it has to be a building.',
    )
  }
  return isWithBelow
    ? t('MAPS.DELETE.ALL_MOVE', 'Their displays, people and channels move there.')
    : t('MAPS.DELETE.WHAT_MOVES', 'Its displays, people, channels and the locations below it move there.')
}

const isBuilding = ({ type }: NamedLocation) => type === Building

async function haveFloors(locations: readonly NamedLocation[]): Promise<boolean> {
  const counts = await Promise.all(locations.filter(isBuilding).map(mapsLocationListHelper.getTotalLocationCount))
  return counts.some((count) => count > 0)
}

/** The location above, unless it goes too. */
function proposeReceiver(locations: readonly NamedLocation[]): string {
  const above = locations.map(({ parentId }) => parentId)
  const staying = above.find((id) => !isEmpty(id) && !locations.some((location) => location.id === id))
  return staying ?? String(sessionService.getUserSession().currentNetworkId)
}
