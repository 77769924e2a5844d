import { DoorClosed, DoorOpen } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { PointMenu, type WindowPoint } from '~/kit/overlays/point-menu'
import { t } from '~/platform/texts/texts'
import type { FloorStore } from '../store/floor-store'

/** The place that somebody has tapped among the ways. */
export interface EntranceQuestion {
  poiId: string
  point: WindowPoint
}

interface Props {
  store: FloorStore
  question: EntranceQuestion | undefined
  onClose(): void
}

/** Makes a place the one where walks through the building begin. */
export const MapFloorBuildingEntrance = observer(function MapFloorBuildingEntrance({
  store,
  question,
  onClose,
}: Props) {
  const { pois, entrance } = store
  const poi = pois.find(({ id }) => id === question?.poiId)
  const isEntrance = entrance !== undefined && 'poiId' in entrance && entrance.poiId === poi?.id
  const entry: MenuEntry = isEntrance
    ? { value: 'drop', label: t('MAPS.EDITOR.NO_ENTRANCE', 'No longer the entrance'), icon: DoorClosed }
    : {
        value: 'take',
        label: t('MAPS.EDITOR.MAKE_ENTRANCE', 'Make this the entrance'),
        hint: describeEntrance(store),
        icon: DoorOpen,
      }
  return (
    <PointMenu
      point={poi && question?.point}
      title={poi?.name ?? ''}
      items={[entry]}
      onAction={() => store.changeEntrance(isEntrance ? undefined : poi?.id)}
      onClose={onClose}
    />
  )
})

/** A building has one entrance on each layer, perhaps on another floor. */
export function describeEntrance({ entrance, pois }: FloorStore): string | undefined {
  if (!entrance) return undefined
  if ('floorId' in entrance)
    return t('MAPS.EDITOR.ENTRANCE_ON', 'Now it is on {{floor}}.', { floor: entrance.floorName })
  const name = pois.find(({ id }) => id === entrance.poiId)?.name
  return name && t('MAPS.EDITOR.ENTRANCE_IS', 'Now it is {{name}}.', { name })
}
