import { observable, runInAction } from 'mobx'
import { networkService } from '~/data/locations/network-service'
import { mapApiService } from '~/data/maps/map-api-service'
import { providerClient } from '~/data/reservations/outside-calendars/provider-client'
import type {
  ProviderBuilding,
  ProviderMapping,
  ReservationProvider,
} from '~/data/reservations/outside-calendars/reservation-provider'
import type { FieldOption } from '~/kit/fields/field-option'
import { byItem, repeatChange } from '~/platform/changes'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isDeepEqual } from '~/platform/equality'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { forEachFew } from '~/platform/promises'
import { change } from '~/platform/records'
import { isNotFound } from '~/platform/requests/request-service'
import { serviceUtils } from '~/platform/requests/service-utils'
import { byName } from '~/platform/texts/order'
import { t } from '~/platform/texts/texts'
import {
  type BuildingChoice,
  groupMappings,
  isUnfinished,
  type MappedBuilding,
  readMappings,
  renewMappings,
  writeMappings,
} from './building-choice'

/** A location as far as the list of buildings needs it. */
interface Target {
  name: string
  type?: string
}
type Targets = ReadonlyMap<string, Target>

export interface OutsideBuilding extends ProviderBuilding {
  /** Its city and state. */
  location: string
  resourceCount: number
}

export type LocationMapping = ReturnType<typeof createLocationMapping>

/**
 * Which of an outside calendar's buildings and floors are which here. Whatever nobody has changed is saved as it was read:
 * also what can't be shown, or is in somebody else's care.
 */
export function createLocationMapping(provider: Pick<ReservationProvider, 'id' | 'mappings'>) {
  const list = observable(
    {
      /** By name. Undefined until they are here. */
      buildings: undefined as readonly OutsideBuilding[] | undefined,
      keywords: '',
      /** All locations that somebody reaches, by id. */
      tree: undefined as Targets | undefined,
      /** Somebody wants to go on, so what is missing is marked. */
      showsMissing: false,
      /** The building that people should see now. */
      wanted: undefined as string | undefined,

      get shown(): readonly OutsideBuilding[] {
        const words = this.keywords.trim().toLowerCase()
        const { buildings = [] } = this
        return words ? buildings.filter(({ name }) => name.toLowerCase().includes(words)) : buildings
      },
      get mappings(): ProviderMapping[] {
        return getChanged().length === 0 ? provider.mappings : writeGroups().flatMap(({ mappings }) => mappings)
      },
    },
    {},
    { deep: false },
  )
  let stored = new Map<string, MappedBuilding>()
  let initial = new Map<string, BuildingChoice>()
  const opened = observable.set<string>()
  /** Only of buildings about which somebody has changed something. */
  const changed = observable.map<string, BuildingChoice>([], { deep: false })
  /** Of locations that aren't in the tree: what they are, whether they are gone, or that nobody knows. */
  const others = observable.map<string, Target | 'reading' | 'gone' | 'unread'>([], { deep: false })
  /** Of the buildings here that somebody has opened, to choose from. */
  const floors = observable.map<string, readonly FieldOption[] | 'reading' | 'failed'>([], { deep: false })

  const findInitial = (building: OutsideBuilding) => initial.get(building.id) ?? readMappings(building, [])
  const findTarget = (id: string | undefined): Target | undefined => {
    const other = others.get(id ?? '')
    return list.tree?.get(id ?? '') ?? (typeof other === 'object' ? other : undefined)
  }
  const isGone = (building: OutsideBuilding) => others.get(findInitial(building).selectedLocation ?? '') === 'gone'
  /** With those whose location is gone: their rooms go, too. */
  const getChanged = () => (list.buildings ?? []).filter((one) => changed.has(one.id) || isGone(one))

  function writeGroups(): MappedBuilding[] {
    const groups = new Map(stored)
    for (const building of getChanged()) {
      const { id } = building
      const mappings = writeMappings(building, findChoice(building))
      if (mappings.length > 0) groups.set(id, { id, mappings })
      else groups.delete(id)
    }
    return [...groups.values()]
  }

  function findChoice(building: OutsideBuilding): BuildingChoice {
    const choice = changed.get(building.id) ?? findInitial(building)
    return !changed.has(building.id) && isGone(building) ? { ...choice, importOption: 'dontImport' } : choice
  }

  /** Targets that aren't in the tree are read one by one: only the server knows whether they are gone. */
  async function readOthers(): Promise<void> {
    if (!list.tree || !list.buildings) return
    const targets = list.buildings.map((building) => findInitial(building).selectedLocation ?? '')
    const unknown = [...new Set(targets)].filter(
      (id) => id && !list.tree?.has(id) && !others.has(id) && permissionHelper.isNetworkAdmin(id),
    )
    runInAction(() => unknown.forEach((id) => others.set(id, 'reading')))
    await forEachFew(unknown, async (id) => {
      const found = await networkService.getNetwork(id).then(
        (network) => network ?? ('unread' as const),
        (failure: unknown) => (isNotFound(failure) ? 'gone' : 'unread'),
      )
      runInAction(() => others.set(id, found))
    })
  }

  return {
    list,
    opened,
    findChoice,
    findTarget,
    isGone,
    isDirty: () => changed.size > 0,
    /** Whether any building comes, as far as people have said where to. */
    hasImports: () => (list.buildings ?? []).some((one) => findChoice(one).importOption !== 'dontImport'),
    /** Why it stays as it is. */
    findLock(building: OutsideBuilding): 'others' | 'reading' | 'unread' | undefined {
      const { selectedLocation } = findInitial(building)
      if (!selectedLocation) return undefined
      if (!permissionHelper.isNetworkAdmin(selectedLocation)) return 'others'
      const other = others.get(selectedLocation)
      return other === 'reading' || other === 'unread' ? other : undefined
    },

    async readBuildings(): Promise<readonly OutsideBuilding[]> {
      if (list.buildings) return list.buildings
      const { items } = await serviceUtils.getAllItemsPaged(providerClient.getProviderBuildings, provider.id, {
        limit: 700,
        sortBy: 'name',
      })
      const groups = groupMappings(provider.mappings, items)
      const known = new Set(items.map(({ id }) => id))
      const missing = [...groups.keys()].filter((id) => id && !known.has(id))
      const buildings = [...items, ...missing.map(describeMissing)].map(toRow).toSorted(byName)
      stored = groups
      initial = new Map(buildings.map((one) => [one.id, readMappings(one, groups.get(one.id)?.mappings ?? [])]))
      change(list, { buildings })
      void readOthers()
      return buildings
    },
    takeTree(tree: Targets): void {
      change(list, { tree })
      void readOthers()
    },
    readAgain(building: OutsideBuilding): void {
      runInAction(() => others.delete(findInitial(building).selectedLocation ?? ''))
      void readOthers()
    },
    findFloors: (locationId: string) => floors.get(locationId),
    /** Once for all that go to the same building. */
    async readFloors(locationId: string): Promise<void> {
      if (Array.isArray(floors.get(locationId)) || floors.get(locationId) === 'reading') return
      const set = (found: readonly FieldOption[] | 'reading' | 'failed') =>
        runInAction(() => void floors.set(locationId, found))
      set('reading')
      const filters = [{ key: 'buildingid', value: locationId }]
      await mapApiService.getFloors({ start: 0, limit: 200, sortBy: 'floornumber', filters }).then(
        ({ items }) => set(items.map(({ id, name }) => ({ value: id, label: name }))),
        () => set('failed'),
      )
    },

    search: (keywords: string) => change(list, { keywords }),
    toggle: (id: string) => runInAction(() => void (opened.delete(id) || opened.add(id))),
    choose(building: OutsideBuilding, choice: BuildingChoice): void {
      const isAsBefore = isDeepEqual(writeMappings(building, choice), writeMappings(building, findInitial(building)))
      runInAction(() => {
        // One that isn't finished writes as little as one that isn't imported.
        if (isAsBefore && !isUnfinished(choice)) changed.delete(building.id)
        else changed.set(building.id, choice)
      })
    },
    /** Whether all is said. Otherwise it leads to the first building where something is missing. */
    check(): boolean {
      const incomplete = list.buildings?.find(({ id }) => isUnfinished(changed.get(id) ?? complete))
      if (!incomplete) return true
      runInAction(() => opened.add(incomplete.id))
      change(list, { showsMissing: true, wanted: incomplete.id, keywords: '' })
      return false
    },
    hasShown: () => change(list, { wanted: undefined }),

    /** One's own changes to what others have made of it meanwhile. */
    repeatOn(current: ProviderMapping[]): ProviderMapping[] {
      const { buildings = [] } = list
      if (getChanged().length === 0) return current
      const theirs = groupMappings(current, buildings)
      const mine = writeGroups().map((group) => {
        const before = stored.get(group.id)
        if (group === before) return group
        return {
          ...group,
          mappings: renewMappings(group.mappings, before?.mappings ?? [], theirs.get(group.id)?.mappings ?? []),
        }
      })
      const joined = repeatChange(
        [...theirs.values()],
        { before: [...stored.values()], after: mine },
        byItem(({ id }) => id),
      )
      return joined.flatMap(({ mappings }) => mappings)
    },
  }
}

const complete: BuildingChoice = { importOption: 'dontImport', floors: {} }

const toRow = (building: ProviderBuilding): OutsideBuilding => ({
  ...building,
  location: [building.city, building.state].filter(Boolean).join(', '),
  resourceCount: building.floors.reduce((sum, { resourceCount = 0 }) => sum + resourceCount, 0),
})

/** Otherwise nobody could let go of its rooms. */
const describeMissing = (id: string): ProviderBuilding => ({
  id,
  name: t('RESERVATIONS.CALENDARS.MISSING_BUILDING', 'A building that is gone there'),
  floors: [],
})

/** Whether it is a building itself, whose floors others can be mapped to. */
export const isBuilding = (target: Target | undefined): boolean => target?.type === RAZEnums.NetworkType.Building
