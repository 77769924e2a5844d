import { computed } from 'mobx'
import type { FloorMenu } from './drawing-tools'
import { isRecordChanged } from './edited'
import type { EditedPoi, EditedZone } from './edited-floor'
import { findChangedItems, indexById } from './edited-list'
import { type FloorContent, isPoiChanged } from './floor-content'

/** What differs from what is stored, and whether it can be stored. */
export interface FloorChanges {
  /** How many things differ. */
  readonly changes: number
  readonly isDirty: boolean
  isMenuDirty(menu: FloorMenu): boolean
  isMenuInvalid(menu: FloorMenu): boolean
  /** What is wrong with the name of a place or a zone. */
  findNameFault(id: string): 'missing' | 'doubled' | undefined
}

export function createFloorChanges({ plan, pois, zones, ways, entrance, carry }: FloorContent): FloorChanges {
  const isDirty = computed(() => [plan, pois, zones, ways, entrance].some((one) => one.isDirty))
  /** Without those that only have another zone now. */
  const poiCount = computed(() => {
    const stored = indexById(pois.stored)
    const { changed, removed } = findChangedItems({ before: pois.stored, after: pois.now })
    return changed.filter((poi) => isPoiChanged(carry(stored.get(poi.id) ?? noPoi), poi)).length + removed.length
  })
  const zoneCount = computed(() => {
    const stored = indexById(zones.stored)
    const { changed, removed } = findChangedItems({ before: zones.stored, after: zones.now })
    return changed.filter((zone) => isRecordChanged(carry(stored.get(zone.id) ?? noZone), zone)).length + removed.length
  })
  const areWaysChanged = computed(
    () => ways.isDirty && isRecordChanged(carry({ geoJSON: ways.stored.path }), { geoJSON: ways.now.path }),
  )
  const doubledNames = computed(() => {
    const names = zones.now.map(({ name }) => name.toLowerCase())
    return new Set(names.filter((name, index) => names.indexOf(name) !== index))
  })
  const arePOIsValid = computed(() => !pois.now.some(isNameless))
  const isZoneValid = computed(() => !zones.now.some(isNameless) && doubledNames.get().size === 0)

  return {
    get changes() {
      const others = [plan.isDirty, areWaysChanged.get(), entrance.isDirty].filter(Boolean).length
      // Of a save that has failed in between, only the zones of places may be left.
      return poiCount.get() + zoneCount.get() + others || Number(isDirty.get())
    },
    get isDirty() {
      return isDirty.get()
    },
    isMenuDirty: (menu) =>
      (menu === 'resources' && poiCount.get() > 0) ||
      (menu === 'zone' && zoneCount.get() > 0) ||
      (menu === 'path' && (ways.isDirty || entrance.isDirty)) ||
      (menu === 'floorPlan' && plan.isDirty),
    isMenuInvalid: (menu) => (menu === 'resources' && !arePOIsValid.get()) || (menu === 'zone' && !isZoneValid.get()),
    findNameFault(id) {
      const zone = zones.now.find((one) => one.id === id)
      const item = zone ?? pois.now.find((one) => one.id === id)
      if (item && isNameless(item)) return 'missing'
      return zone && doubledNames.get().has(zone.name.toLowerCase()) ? 'doubled' : undefined
    },
  }
}

const isNameless = ({ name }: { name: string }) => name.trim() === ''

const noPoi: EditedPoi = { id: '', name: '', type: '' }
const noZone: EditedZone = { id: '', name: '' }
