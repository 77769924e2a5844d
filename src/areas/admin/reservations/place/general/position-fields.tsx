import { MapPin } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { Resource } from '~/data/reservations/places/resource'
import { Button } from '~/kit/buttons/button'
import { FieldFrame } from '~/kit/fields/field-frame'
import { stack } from '~/kit/styles/arranging.css'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { modalService } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import type { PlaceEditor } from '../place-editor'

/** The floor or location that a place lies in, and where on the floor's plan. */
export const Position = observer(function Position({ editor }: { editor: PlaceEditor }) {
  const { place, saved, onMap, move, changeOnMap } = editor
  const { id, floorId, type, subType } = place
  const geoJSON = onMap.geoJSON ?? place.geoJSON ?? place.sourceObject?.geoJSON
  const keepsOldSpot = geoJSON && !onMap.geoJSON && floorId !== saved.floorId
  const viewLocationClick = async () => {
    if (!floorId) return
    const answer = await modalService.ask({
      component: 'reservationEditResourceFloorplan',
      size: 'reservation-edit-resource-floorplan',
      resolve: {
        model: { id: id || undefined, name: place.name, floorId, type, subType, geoJSON, layerId: onMap.layerId },
      },
    })
    if (answer) changeOnMap(answer)
  }
  return (
    <div className={stack}>
      <NetworkPickerInput
        label={t('RESERVATIONS.PLACE.LOCATION', 'Location')}
        labelRequired={!id}
        network={locationOf(place)}
        allowEmptyValue={!id}
        options={{
          includeFloors: true,
          excludeManagementPermission: true,
          networkAdminOnly: true,
          // Employees choose a building first, and would never come across a new place elsewhere.
          excludeTypes: id ? [] : [Default, Geo, Campus],
        }}
        hint={
          floorId ? undefined : t('RESERVATIONS.PLACE.NO_FLOOR', 'On a floor, it can have a photo and lie on the plan.')
        }
        onChange={({ network }) => void move(network ?? {})}
      />
      {floorId && (
        <FieldFrame
          isGroup
          hint={
            keepsOldSpot &&
            t(
              'RESERVATIONS.PLACE.OLD_SPOT',
              'It keeps the spot that it had on the other floor. See whether that is right.',
            )
          }
        >
          {(names) => (
            <div {...names}>
              <Button category="blind" size="small" icon={MapPin} onClick={() => void viewLocationClick()}>
                {geoJSON
                  ? t('RESERVATIONS.PLACE.ON_PLAN', 'Show on the floor plan')
                  : t('RESERVATIONS.PLACE.PUT_ON_PLAN', 'Put on the floor plan')}
              </Button>
            </div>
          )}
        </FieldFrame>
      )}
    </div>
  )
})

const { Campus, Default, Floor, Geo, Zone } = RAZEnums.NetworkType

/** As pickers know it. */
function locationOf({ networkId, networkName, floorId, floorName, zoneId, sourceObject }: Resource): ChosenNetwork {
  const building = { networkId, networkName }
  if (!floorId) return { ...building, id: networkId, name: networkName }
  const zoneName = (zoneId && sourceObject?.zoneName) || undefined
  const floor = { ...building, floorId, floorName }
  return zoneName
    ? { ...floor, id: zoneId, name: listFacts([zoneName, floorName]), type: Zone, zoneId, zoneName }
    : { ...floor, id: floorId, name: floorName, type: Floor }
}
