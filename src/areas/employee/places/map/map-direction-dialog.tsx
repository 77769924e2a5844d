import { useRef, useState } from 'react'
import { mapApiService } from '~/data/maps/map-api-service'
import type { PickedPlace } from '~/data/reservations/dialogs/building-map'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { row } from '~/kit/styles/arranging.css'
import { ReservationFloorplanViewer } from '~/parts/floor-plan/floor-plan-viewer'
import type { ViewerApi } from '~/parts/floor-plan/viewer-api'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { MapHead, MapPage } from './map-page'

/** The way to a place, from the building's entrance or from wherever people say they are. */
export default function MapDirectionDialog({
  resolve: { resource },
  dismiss,
}: DialogProps<'reservationPlacesMapDirectionModal'>) {
  const viewer = useRef<ViewerApi>(undefined)
  const hasDestination = useRef(false)
  const [isOnNoPlan, setIsOnNoPlan] = useState(false)

  async function start(api: ViewerApi): Promise<void> {
    viewer.current = api
    const place = await findOnPlan(resource)
    if (!place) return setIsOnNoPlan(true)
    // What doesn't load is said on the plan, where people can try again.
    api.loadBuildingPathfinding(place.buildingId, place).catch(() => {})
  }

  /** Once the paths are there, perhaps at the second try. Afterwards people choose. */
  function chooseDestination(): void {
    if (!hasDestination.current) viewer.current?.setPathfinderInitialResource(resource)
    hasDestination.current = true
  }

  const head = (
    <MapHead
      title={t('EMPLOYEEAPP.RESERVATIONS.MAP.WAYFINDING', 'Find the way')}
      onClose={() => void dismiss('cancel')}
    />
  )
  return (
    <MapPage>
      {isOnNoPlan ? (
        <>
          <div className={row}>{head}</div>
          <EmptyState
            title={t('EMPLOYEEAPP.RESERVATIONS.MAP.ON_NO_PLAN', 'No plan shows {{place}}', { place: resource.name })}
            // The plan may only not have been reached.
            buttonText={t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
            onButtonClick={() => setIsOnNoPlan(false)}
          />
        </>
      ) : (
        <ReservationFloorplanViewer
          options={{ showPathfinder: true, showSearch: false, showZones: false }}
          onApiReady={(api) => void start(api)}
          onFloorSelect={chooseDestination}
          onItemSelect={(item) => viewer.current?.setPathfinderActiveResource(item)}
        >
          {head}
        </ReservationFloorplanViewer>
      )}
    </MapPage>
  )
}

/** With its layer, on which the paths are. Nothing when employees see it on none. */
async function findOnPlan({ id, floorId, networkId, sourceObject }: PickedPlace) {
  if (networkId && sourceObject?.layerId && sourceObject.layerSettingId) {
    const { layerId, layerSettingId } = sourceObject
    return { id, floorId, buildingId: networkId, sourceObject: { layerId, layerSettingId } }
  }
  const node = await mapApiService.getEmployeeAppVisiblePoi(id, undefined, floorId)
  const buildingId = networkId ?? node?.buildingId
  if (!node || !buildingId) return undefined
  const { layerId, layerSettingId, layer } = node
  return { id, floorId: floorId ?? layer?.floorId, buildingId, sourceObject: { layerId, layerSettingId } }
}
