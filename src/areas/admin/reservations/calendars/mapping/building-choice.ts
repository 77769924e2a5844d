import type {
  ProviderBuilding,
  ProviderFloor,
  ProviderMapping,
} from '~/data/reservations/outside-calendars/reservation-provider'
import { isEmpty } from '~/platform/guids'

export type BuildingImport = 'newLocation' | 'existingLocation' | 'dontImport'
export type FloorImport = 'newFloor' | 'existingFloor' | 'noFloor' | 'dontImport'

/** Where a building of an outside calendar goes, and each of its floors. */
export interface BuildingChoice {
  importOption: BuildingImport
  /** The id of the building that it is here; for a new one, of the location in which it will lie. */
  selectedLocation?: string
  /** By their ids there. */
  floors: Readonly<Record<string, FloorTarget>>
}

export interface FloorTarget {
  importOption: FloorImport
  /** The id of the floor that it is here. */
  selectedFloor?: string
}

type Building = Pick<ProviderBuilding, 'id' | 'floors'>

/** What a building's mappings say. */
export function readMappings({ id, floors }: Building, mappings: readonly ProviderMapping[]): BuildingChoice {
  const find = (type: string, resourceId: string) =>
    mappings.find((one) => one.providerResourceType === type && one.providerResourceId === resourceId)
  const mapping = find('Building', id)
  const target = mapping?.targetType === 'Location' ? idOf(mapping) : undefined
  return {
    importOption: !target
      ? 'dontImport'
      : mapping?.targetOption === 'CreateNewTarget'
        ? 'newLocation'
        : 'existingLocation',
    selectedLocation: target,
    floors: Object.fromEntries(floors.map((floor) => [floor.id, readFloor(find('Floor', floor.id))])),
  }
}

function readFloor(mapping: ProviderMapping | undefined): FloorTarget {
  if (mapping?.targetType === 'Location') return { importOption: 'noFloor' }
  if (mapping?.targetOption === 'CreateNewTarget') return { importOption: 'newFloor' }
  const selectedFloor = mapping && idOf(mapping)
  return selectedFloor ? { importOption: 'existingFloor', selectedFloor } : { importOption: 'dontImport' }
}

/** Servers write the empty id where there is none. */
const idOf = ({ targetId }: ProviderMapping) => (isEmpty(targetId) ? undefined : targetId)

/** Somebody has chosen what becomes of the building. Its floors go along, as far as they have rooms. */
export function chooseImport({ floors }: Building, importOption: BuildingImport): BuildingChoice {
  const usual = importOption === 'newLocation' ? 'newFloor' : 'noFloor'
  const chooseFloor = ({ id, resourceCount }: ProviderFloor): [string, FloorTarget] => [
    id,
    { importOption: importOption === 'dontImport' || resourceCount === 0 ? 'dontImport' : usual },
  ]
  return { importOption, floors: Object.fromEntries(floors.map(chooseFloor)) }
}

/** Floors that were those of another building lie on none until somebody says so. */
export const chooseLocation = (choice: BuildingChoice, selectedLocation: string): BuildingChoice => ({
  ...choice,
  selectedLocation,
  floors: Object.fromEntries(
    Object.entries(choice.floors).map(([id, floor]) => [
      id,
      floor.importOption === 'existingFloor' ? { importOption: 'noFloor' } : floor,
    ]),
  ),
})

/** Without any floor, nothing of the building is left. */
export function chooseFloor(choice: BuildingChoice, floorId: string, floor: FloorTarget): BuildingChoice {
  const floors = { ...choice.floors, [floorId]: floor }
  const isLeft = Object.values(floors).some(({ importOption }) => importOption !== 'dontImport')
  return isLeft ? { ...choice, floors } : { importOption: 'dontImport', floors }
}

/** Whether somebody still has to say which location or floor it is. */
export const isUnfinished = (choice: BuildingChoice): boolean =>
  choice.importOption !== 'dontImport' &&
  (!choice.selectedLocation || Object.values(choice.floors).some(isFloorUnfinished))

export const isFloorUnfinished = ({ importOption, selectedFloor }: FloorTarget): boolean =>
  importOption === 'existingFloor' && !selectedFloor

/** The mappings of a building, its own first. There are none unless it is imported. */
export function writeMappings({ id, floors }: Building, choice: BuildingChoice): ProviderMapping[] {
  const { importOption, selectedLocation } = choice
  if (importOption === 'dontImport' || !selectedLocation) return []
  return [
    {
      providerResourceId: id,
      providerResourceType: 'Building',
      targetType: 'Location',
      targetId: selectedLocation,
      targetOption: importOption === 'newLocation' ? 'CreateNewTarget' : 'ImportToExistingTarget',
    },
    ...floors.flatMap((floor) => writeFloor(floor.id, selectedLocation, choice.floors[floor.id])),
  ]
}

function writeFloor(providerResourceId: string, locationId: string, choice?: FloorTarget): ProviderMapping[] {
  const floor = { providerResourceId, providerResourceType: 'Floor' } as const
  switch (choice?.importOption) {
    case 'noFloor':
      return [{ ...floor, targetType: 'Location', targetId: locationId, targetOption: 'ImportWithoutTarget' }]
    case 'newFloor':
      return [{ ...floor, targetType: 'Floor', targetOption: 'CreateNewTarget' }]
    case 'existingFloor':
      return choice.selectedFloor
        ? [{ ...floor, targetType: 'Floor', targetId: choice.selectedFloor, targetOption: 'ImportToExistingTarget' }]
        : [{ ...floor, targetType: 'Floor', targetOption: 'None' }]
    default:
      return []
  }
}

/** The mappings of one building and its floors. Two people may settle different ones at the same time. */
export interface MappedBuilding {
  id: string
  mappings: ProviderMapping[]
}

/** A floor that the calendar no longer has goes with the building before it. */
export function groupMappings(
  mappings: readonly ProviderMapping[],
  buildings: readonly Building[],
): Map<string, MappedBuilding> {
  const buildingOf = new Map(buildings.flatMap(({ id, floors }) => floors.map((floor) => [floor.id, id])))
  const groups = new Map<string, MappedBuilding>()
  let last = ''
  for (const mapping of mappings) {
    const { providerResourceId, providerResourceType } = mapping
    const id = providerResourceType === 'Building' ? providerResourceId : (buildingOf.get(providerResourceId) ?? last)
    const group = groups.get(id) ?? { id, mappings: [] }
    group.mappings.push(mapping)
    groups.set(id, group)
    last = id
  }
  return groups
}

/**
 * What somebody has settled about one building, as it can be saved now. What was to be new may have been made since they
 * began, and would be made again.
 */
export function renewMappings(
  mine: readonly ProviderMapping[],
  before: readonly ProviderMapping[],
  theirs: readonly ProviderMapping[],
): ProviderMapping[] {
  const findMade = (mapping: ProviderMapping) => {
    const isSame = ({ providerResourceId, providerResourceType }: ProviderMapping) =>
      providerResourceId === mapping.providerResourceId && providerResourceType === mapping.providerResourceType
    const made = theirs.find(isSame)
    const isMade = made?.targetOption === 'ImportToExistingTarget' && made.targetId !== before.find(isSame)?.targetId
    return mapping.targetOption === 'CreateNewTarget' && isMade ? made : undefined
  }
  const building = mine.find(({ providerResourceType }) => providerResourceType === 'Building')
  const madeBuilding = building && findMade(building)
  return mine.map((mapping) => {
    const liesInIt = madeBuilding && mapping.targetOption === 'ImportWithoutTarget'
    return findMade(mapping) ?? (liesInIt ? { ...mapping, targetId: madeBuilding.targetId } : mapping)
  })
}
