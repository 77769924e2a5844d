import { Download, FolderInput, SquarePen, Trash2 } from 'lucide-react'
import { mayGo } from '~/data/maps/location-menu'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { t } from '~/platform/texts/texts'
import { isFloor, type ListedPlace } from './listed-place'

/** What can be done with one place, or with several of a kind. */
export function getLocationContextMenu(places: ListedPlace | readonly ListedPlace[]): MenuEntry[] {
  const edit = { label: t('COMMON.ACTIONS.EDIT', 'Edit'), icon: SquarePen }
  const save = { label: t('COMMON.ACTIONS.EXPORT', 'Export'), icon: Download }
  const remove = { label: t('COMMON.ACTIONS.DELETE', 'Delete'), icon: Trash2, isNegative: true }
  if ('id' in places) {
    if (isFloor(places))
      return [
        { ...edit, value: 'editFloor', label: t('MAPS.ACTIONS.QUICK_EDIT', 'Quick Edit') },
        { ...save, value: 'exportFloor' },
        { ...remove, value: 'deleteFloor' },
      ]
    return [
      { ...edit, value: 'editLocation' },
      { ...save, value: 'exportLocation' },
      ...(mayGo(places) ? [{ ...remove, value: 'deleteLocation' }] : []),
    ]
  }
  const [first] = places
  if (!first) return []
  if (isFloor(first))
    return [
      { ...save, value: 'exportFloors' },
      { ...remove, value: 'deleteFloors' },
    ]
  const move = { label: t('MAPS.ACTIONS.MOVE', 'Move Location'), icon: FolderInput }
  const mayAllGo = places.every((place) => isFloor(place) || mayGo(place))
  return [
    ...(mayAllGo ? [{ ...move, value: 'moveLocations' }] : []),
    { ...save, value: 'exportLocations' },
    ...(mayAllGo ? [{ ...remove, value: 'deleteLocations' }] : []),
  ]
}
