import type { PickedPlace } from '~/data/reservations/dialogs/building-map'
import type { ReservablePlace } from '~/parts/floor-plan/place-search'
import { type ViewerFloor, planOf } from '~/parts/floor-plan/viewer-floor'
import type { PickedPlanItem } from '~/parts/floor-plan/viewer-host'

export const isReservablePlace = (item: ReservablePlace | PickedPlanItem): item is ReservablePlace =>
  '_dtoType' in item && item._dtoType === 'reservationReservableResource'

/** What somebody has tapped on a floor's plan, with all that the plan knows of it. */
export function describePick(item: ReservablePlace | PickedPlanItem, floor: ViewerFloor | undefined): PickedPlace {
  const record = floor && planOf(floor).pois.find(({ id }) => id === item.id)
  const { id: layerId, settingId: layerSettingId } = floor?.currentLayer ?? {}
  const onPlan = {
    mediaAssets: record?.mediaAssets,
    sourceObject: layerId ? { layerId, layerSettingId } : undefined,
  }
  if (isReservablePlace(item)) return { ...item, floorId: floor?.id ?? item.floorId, ...onPlan }
  const { id, name, type, subType, buildingId, buildingName } = item
  return {
    id,
    name,
    type,
    subType,
    floorId: floor?.id,
    floorName: floor?.name,
    facilities: record?.facilities,
    networkId: buildingId,
    networkName: buildingName,
    ...onPlan,
  }
}
