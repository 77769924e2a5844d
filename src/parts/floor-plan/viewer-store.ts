import { compareStructural, computed, observable } from 'mobx'
import { ZONE_ZOOM_SWITCH } from '~/kit/floor-plan/plan-view'
import { mapApiService } from '~/data/maps/map-api-service'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { createLastSeen } from '~/data/reservations/bookings/last-seen'
import type { Resource } from '~/data/reservations/places/resource'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import type { ReservableFilter } from '~/data/reservations/availability/reservable-search'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { change, deepCopy } from '~/platform/records'
import type { Criteria } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { floorLoader, readFloors } from './floor-loader'
import { generateLegend } from './legend'
import { createLoadSchedule } from './load-schedule'
import { type ReservablePlace, type SearchLookup, getReservableResource, toLookup } from './place-search'
import { type ViewerItem, drawFloor } from './plan-drawing'
import { initFilters } from './plan-time'
import { type ViewerFloor, buildFloorList, createViewerFloor, planOf } from './viewer-floor'
import type { ViewerHost } from './viewer-host'
import { createViewerView } from './viewer-view'
import { findWanted, isSameSearch } from './wanted-places'

/** Something that people should know, and can have tried again. */
interface Trouble {
  message: string
  tryAgain: () => void
}

/** The floor that somebody saw last, among those of its building, and how its places stood. */
const lastFloor = createLastSeen<{
  floors: readonly ViewerFloor[]
  floor: ViewerFloor
  places: ReadonlyMap<string, ReservablePlace>
}>()

export type ViewerStore = ReturnType<typeof createViewerStore>

/**
 * The floors of a building, what is drawn of the one on show, and how its places stand at a time. Of several loads at once
 * the newest counts, and each caller hears when its own has ended.
 */
export function createViewerStore() {
  const state = observable(
    {
      buildingId: '',
      floors: [] as readonly ViewerFloor[],
      selectedFloor: undefined as ViewerFloor | undefined,
      /** Only these can be chosen: the one that people filter by, or those that a walk leads over. */
      visibleFloorIds: undefined as readonly string[] | undefined,
      /** True until the places are drawn as people have asked for them. */
      isLoading: true,
      /** The building has been read, and has no floor that employees see. */
      hasNoFloors: false,

      /** Missing before the first answer, and when it failed. */
      places: undefined as ReadonlyMap<string, ReservablePlace> | undefined,
      search: new Map() as SearchLookup,
      /** Another one for each drawing. */
      items: [] as readonly ViewerItem[],
      /** Lies on top of everything. */
      walkingPath: undefined as ViewerItem | undefined,
      selectedIds: [] as readonly string[],
      zoneOnTop: true,

      filters: initFilters(),
      defaultFilters: undefined as WorkspaceFilters | undefined,
      /** The text of the search field. */
      keywords: '',
      trouble: undefined as Trouble | undefined,
      /** The floor's picture didn't load. Its places are there all the same. */
      pictureTrouble: undefined as Trouble | undefined,
    },
    undefined,
    { deep: false },
  )
  /** Whether the filters leave places out. */
  const isNarrowed = () => !isSameSearch(state.filters, state.defaultFilters)
  const findShownIds = () => findWanted(state.places?.values() ?? [], state.filters)
  const shown = {
    isNothingFound: computed(
      () => !state.isLoading && state.places !== undefined && isNarrowed() && findShownIds().length === 0,
    ),
    fpeItems: computed(() => (state.walkingPath ? [...state.items, state.walkingPath] : state.items)),
    legend: computed(() => generateLegend(state.items, state.selectedFloor && planOf(state.selectedFloor).theme), {
      equals: compareStructural,
    }),
  }

  let host: ViewerHost = { options: {} }
  let lastLoadFilters: readonly ReservableFilter[] | undefined
  let showAgain: (() => Promise<void>) | undefined
  /** Whether the next drawing brings into sight what the filters leave. */
  let framesFound = false
  let defaultFloorId: string | undefined
  /** The floors are those of the last visit: they are on show, but have to be read anew. */
  let isFromLastVisit = false
  /** What was begun last. Whatever else answers is late. */
  let newest = {}
  const schedule = createLoadSchedule()
  const view = createViewerView(state)

  function begin() {
    const mine = (newest = {})
    return () => newest === mine
  }

  const fail = (message: string, tryAgain: () => unknown) =>
    change(state, {
      isLoading: false,
      trouble: {
        message,
        tryAgain() {
          change(state, { trouble: undefined })
          // What fails again says so by itself.
          Promise.resolve(tryAgain()).catch(() => {})
        },
      },
    })

  /** Everything as it was before the first load. */
  function resetData(): void {
    begin()
    schedule.cancel()
    showAgain = undefined
    change(state, { buildingId: '', floors: [], selectedFloor: undefined, hasNoFloors: false, trouble: undefined })
    change(state, { places: undefined, items: [], walkingPath: undefined, selectedIds: [], visibleFloorIds: undefined })
  }

  /** Shows a building's places under these filters. `updateOnly` keeps what the filter panel resets to. */
  async function load(filters?: WorkspaceFilters | null, { updateOnly = false } = {}): Promise<void> {
    const { location } = filters ?? {}
    if (!filters || !location) throw new Error('No building to show')
    framesFound ||= !isSameSearch(filters, state.filters)
    change(state, { filters: deepCopy(filters) })
    if (!updateOnly || !state.defaultFilters) {
      const { isReservable, showAttendees } = filters
      const usual = reservationFiltersHelper.getDefaultWorkspaceFilters()
      change(state, { defaultFilters: { ...usual, location: { ...location }, isReservable, showAttendees } })
    }
    const isOtherFloor = filters.defaultFloorId && filters.defaultFloorId !== defaultFloorId
    if (isOtherFloor) {
      defaultFloorId = filters.defaultFloorId
      if (!updateOnly) change(state, { selectedFloor: undefined })
    }
    return loadReservableWorkspaces(reservationFiltersHelper.getReservablesCriteriaFilters(filters))
  }

  /** Calls that come close together make one load, with what the last one asked for. */
  function loadReservableWorkspaces(filters: readonly ReservableFilter[]): Promise<void> {
    lastLoadFilters = filters
    showAgain = () => showBuilding(filters)
    change(state, { isLoading: true })
    showLastFloor(filters)
    return schedule.run(showAgain)
  }

  async function showBuilding(filters: readonly ReservableFilter[]): Promise<void> {
    const isNewest = begin()
    const search = toLookup(filters)
    const buildingId = String(search.get('locationid') ?? '')
    const onlyFloorId = search.get('floorid')?.toString()
    if (buildingId !== state.buildingId || state.floors.length === 0 || isFromLastVisit) {
      if (state.buildingId && buildingId !== state.buildingId) resetFloors()
      try {
        const floors = await readFloors(buildingId)
        if (!isNewest()) return
        isFromLastVisit = false
        change(state, { buildingId, floors: buildFloorList(floors), hasNoFloors: false })
      } catch (failure) {
        if (isNewest()) {
          const message = t('EMPLOYEEAPP.RESERVATIONS.MAP.FLOORS_FAILED', 'The floors of this building didn’t load.')
          fail(message, () => showBuilding(filters))
        }
        throw failure
      }
    }
    change(state, { visibleFloorIds: onlyFloorId ? [onlyFloorId] : undefined })
    const floor = chooseFloor(onlyFloorId)
    if (!floor) return change(state, { isLoading: false, hasNoFloors: true, selectedFloor: undefined })
    // On the floor on show, nothing moves when people change the time.
    await selectFloor(floor, floor.id === state.selectedFloor?.id)
  }

  /** Only in a plan that has just been opened, and not for a certain place. */
  function showLastFloor(filters: readonly ReservableFilter[]): void {
    const last = lastFloor.find(filters)
    if (!last || state.floors.length > 0 || host.options.framedId) return
    // People may have left it on another layer than it begins with.
    if (last.floor.currentLayer?.id !== last.floor.firstLayerId) return
    const search = toLookup(filters)
    change(state, { floors: last.floors })
    if (chooseFloor(search.get('floorid')?.toString()) !== last.floor) return change(state, { floors: [] })
    isFromLastVisit = true
    change(state, { buildingId: String(search.get('locationid') ?? '') })
    onFloorPlanChanged(last.floor)
    change(state, { places: last.places, search })
    addFloorWorkplacesAndZones()
    host.onFloorSelect?.(last.floor)
  }

  function resetFloors(): void {
    change(state, { floors: [], selectedFloor: undefined, places: undefined, items: [], isLoading: true })
    change(state, { hasNoFloors: false, trouble: undefined, pictureTrouble: undefined })
  }

  /** The one on show stays, unless the filters ask for another. */
  function chooseFloor(onlyFloorId: string | undefined): ViewerFloor | undefined {
    const find = (wanted: string | undefined) => state.floors.find(({ id }) => id === wanted)
    if (onlyFloorId) return find(onlyFloorId)
    const own = userPreferenceHelper.getCurrentUser()?.homeLocation?.floorId
    const hasPlan = (floor: ViewerFloor) => Boolean(floor.floorPlanThumbnailUrl)
    return (
      find(state.selectedFloor?.id) ??
      find(defaultFloorId) ??
      find(own) ??
      state.floors.find(hasPlan) ??
      state.floors[0]
    )
  }

  /**
   * Draws a floor with its places as they stand under the last filters, or under others. While it is refreshed, everything
   * stays as it is until the new answer is there.
   */
  async function selectFloor(
    floor: ViewerFloor,
    isRefreshing = false,
    currentFilters: readonly ReservableFilter[] | undefined = lastLoadFilters,
  ): Promise<{ reservableResources: ReservablePlace[] }> {
    const isNewest = begin()
    if (!isRefreshing) onFloorPlanChanged(floor)
    const [map, search] = await Promise.allSettled([
      floorLoader.loadFloor(floor),
      currentFilters ? getReservableResource(currentFilters, floor.id) : [],
    ])
    const reservableResources = search.status === 'fulfilled' ? search.value : []
    if (!isNewest()) return { reservableResources }

    const places = new Map(reservableResources.map((place) => [place.id, place]))
    const isKnown = search.status === 'fulfilled' && currentFilters !== undefined
    // After a floor that was seen before, the newest record of it.
    change(state, { selectedFloor: floor, places: isKnown ? places : undefined, trouble: undefined })
    change(state, { search: toLookup(currentFilters ?? []) })
    addFloorWorkplacesAndZones()
    change(state, { isLoading: false })
    const again = () => selectFloor(floor, true, currentFilters)
    if (map.status === 'rejected') {
      fail(t('EMPLOYEEAPP.RESERVATIONS.MAP.MAP_FAILED', 'Some of this floor’s map didn’t load.'), again)
    } else if (search.status === 'rejected') {
      fail(t('EMPLOYEEAPP.RESERVATIONS.MAP.PLACES_FAILED', 'Error getting available workspaces'), again)
    }
    if (isKnown && map.status === 'fulfilled' && state.buildingId)
      lastFloor.keep({ floors: state.floors, floor, places }, currentFilters)
    updateZoneRendering()
    const { framedId } = host.options
    if (framedId && !isRefreshing) {
      view.selectResources([framedId])
      view.zoomInToResource(framedId)
    } else if (framesFound && isNarrowed()) view.zoomInToResource(findShownIds(), 0.5)
    framesFound = false
    host.onFloorSelect?.(floor)
    return { reservableResources }
  }

  function onFloorPlanChanged(floor: ViewerFloor): void {
    change(state, { selectedFloor: floor, places: undefined, items: [], selectedIds: [], walkingPath: undefined })
    change(state, { isLoading: true, zoneOnTop: true, trouble: undefined, pictureTrouble: undefined })
    framesFound = true
  }

  /** Draws the floor on show anew: only what has changed reaches the screen. */
  function addFloorWorkplacesAndZones(): void {
    const { selectedFloor: floor, places, search, zoneOnTop, filters, items } = state
    if (!floor) return
    const { showAttendees } = filters
    const { showZones = true } = host.options
    change(state, { items: drawFloor({ floor, places, search, showAttendees, showZones, zoneOnTop }, items) })
  }

  /** From nearby, zones make room for the places in them. */
  function updateZoneRendering(): void {
    const zoom = view.getFpeApi()?.poiLayerApi.getZoom()
    if (zoom === undefined || !view.hasZones() || state.zoneOnTop === zoom < ZONE_ZOOM_SWITCH) return
    change(state, { zoneOnTop: !state.zoneOnTop })
    addFloorWorkplacesAndZones()
  }

  /** Shows another layer of the floor. The places stand as they did. */
  async function selectLayerSetting(layerSettingId: string): Promise<void> {
    const { selectedFloor: floor, places } = state
    const currentLayer = floor?.layers.find(({ settingId }) => settingId === layerSettingId)
    if (!floor || !currentLayer) return
    const isNewest = begin()
    onFloorPlanChanged(floor)
    change(floor, { currentLayer })
    const hasFailed = await floorLoader.loadLayerData(floor.id, currentLayer).then(
      () => false,
      () => true,
    )
    if (!isNewest()) return
    framesFound = false
    change(state, { places, isLoading: false })
    addFloorWorkplacesAndZones()
    updateZoneRendering()
    if (hasFailed) {
      const message = t('EMPLOYEEAPP.RESERVATIONS.MAP.MAP_FAILED', 'Some of this floor’s map didn’t load.')
      fail(message, () => selectLayerSetting(layerSettingId))
    }
  }

  /** Shows one floor alone, on the layer of a place. */
  async function loadFloor(
    floorId: string,
    resource?: Pick<Resource, 'sourceObject'> | null,
    reservableCriteria?: readonly ReservableFilter[],
  ): Promise<void> {
    resetData()
    change(state, { isLoading: true })
    const isNewest = begin()
    const again = () => loadFloor(floorId, resource, reservableCriteria)
    const known = await mapApiService.getFloor(floorId).catch((failure: unknown) => {
      if (isNewest()) fail(t('EMPLOYEEAPP.RESERVATIONS.MAP.FLOOR_FAILED', 'Error getting floor'), again)
      throw failure
    })
    if (!isNewest()) return
    const floor = known && createViewerFloor(known, resource?.sourceObject?.layerId)
    if (!floor) {
      fail(t('EMPLOYEEAPP.RESERVATIONS.MAP.FLOOR_HIDDEN', 'Error loading floor.'), again)
      throw new Error('Employees do not see this floor')
    }
    change(state, { floors: [floor] })
    showAgain = async () => void (await selectFloor(floor, true, reservableCriteria))
    await selectFloor(floor, false, reservableCriteria)
  }

  /** Shows floors that the maps know, whether or not there is something to book. */
  function loadFloors(criteria?: Criteria): Promise<void> {
    resetData()
    change(state, { isLoading: true })
    return schedule.run(async () => {
      const isNewest = begin()
      const known = await mapApiService.getFloors(criteria).catch((failure: unknown) => {
        const message = t('EMPLOYEEAPP.RESERVATIONS.MAP.ALL_FLOORS_FAILED', 'Error getting floors')
        if (isNewest()) fail(message, () => loadFloors(criteria))
        throw failure
      })
      if (!isNewest()) return
      change(state, { floors: buildFloorList(known.items) })
      const floor = chooseFloor(undefined)
      if (floor) await selectFloor(floor)
      else change(state, { isLoading: false, hasNoFloors: true })
    })
  }

  /** After a booking: how the places stand now. The view stays. */
  function refresh(): void {
    // A failure shows on the plan.
    if (showAgain) schedule.run(showAgain).catch(() => {})
  }

  return {
    state,
    ...shown,
    ...view,
    configure: (next: ViewerHost) => (host = next),
    getHost: () => host,
    getLastLoadFilters: () => lastLoadFilters,
    fail,
    resetData,
    load,
    loadReservableWorkspaces,
    loadFloor,
    loadFloors,
    refresh,
    selectFloor,
    selectLayerSetting,
    addFloorWorkplacesAndZones,
    updateZoneRendering,
  }
}
