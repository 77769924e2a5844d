import { computed, observable } from 'mobx'
import { mapApiService } from '~/data/maps/map-api-service'
import type { FloorPlanItem } from '~/kit/floor-plan/floor-plan-item'
import { change } from '~/platform/records'
import { latest } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import { type Leg, type WalkableFloor, type WalkablePlace, createBuildingMap } from './building-map'

/** What the plan says of the building, to be watched, and does with the ways that are found. */
export interface PathfindingHost<Floor extends WalkableFloor> {
  /** With all their layers and paths. */
  readonly floors: readonly Floor[]
  /** The one on show. */
  readonly floor?: Pick<Floor, 'id'>
  /** The layer to walk on, which is the same on every floor. */
  readonly layerSettingId?: string
  readonly buildingId?: string
  /** The line to draw, and the places at its ends. Without them, no line stays. */
  onSearch: (walkingPath: WalkingPath | null, resourceIds?: readonly string[]) => void
  /** Settles when that floor is on show. */
  onFloorChange: (floor: Floor) => Promise<unknown>
  /** The floors that the way leads over; null for all. */
  onVisibleFloorChange: (floorIds: readonly string[] | null) => void
}

export interface WalkingPath extends FloorPlanItem {
  floorId: string
  name: string
}

/** One end of the way. */
export type End = 'from' | 'to'

export type Pathfinding = ReturnType<typeof createPathfinding>

/** Two places that people choose, and the way between them: on one floor, or in two legs with a lift or stairs between. */
export function createPathfinding<Floor extends WalkableFloor>(host: PathfindingHost<Floor>) {
  const state = observable(
    {
      from: null as WalkablePlace | null,
      to: null as WalkablePlace | null,
      avoidStairs: false,
      /** Takes the next place that somebody picks on the plan. */
      activeInput: null as End | null,
      legs: [] as readonly Leg[],
      currentLeg: 0,
      /** Why there is no way to show. */
      noDirectionMessage: '',
    },
    undefined,
    { deep: false },
  )
  // Kept also while nobody watches it: it has the paths of whole floors.
  const map = computed(() => createBuildingMap(host.floors, host.layerSettingId), { keepAlive: true })
  let entranceNodeId: string | undefined
  /** Somebody has opened the plan for a place, and not said where they are. */
  let startsAtEntrance = false
  /** The floor is being changed here, so that this way can be shown. */
  let isChangingFloor = false
  let newest = {}

  const findEntrance = latest(mapApiService.getBuildingEntryByLayer)

  /** After the building or the layer has changed. */
  function readEntrance(): void {
    const { buildingId, layerSettingId } = host
    entranceNodeId = undefined
    findEntrance.cancel()
    if (!buildingId || !layerSettingId) return
    findEntrance(buildingId, layerSettingId).then(
      (entry) => {
        entranceNodeId = entry?.buildingEntranceNodeId
        if (startsAtEntrance) startAtEntrance()
      },
      // Then people say where they are.
      () => {},
    )
  }

  function startAtEntrance(): void {
    const entrance = map.get().findNode(entranceNodeId)
    if (!entrance || state.from || entrance.id === state.to?.id) return
    startsAtEntrance = false
    change(state, { from: entrance })
    void updateWalkingPath()
  }

  /** Opens the plan for a place: the way there begins at the entrance, as soon as it is known. */
  function setInitialResource(resource: { id: string }): void {
    const to = map.get().find(resource.id)
    if (!to) return
    change(state, { to, from: null })
    startsAtEntrance = true
    startAtEntrance()
  }

  /** Null takes the end away. */
  function choose(end: End, place: { id: string } | null): void {
    const found = place && map.get().find(place.id)
    if (place && !found) return
    startsAtEntrance = false
    const chosen = found ?? null
    if (end === 'from') change(state, { from: chosen, activeInput: null })
    else change(state, { to: chosen, activeInput: null })
    void updateWalkingPath()
  }

  async function updateWalkingPath(): Promise<void> {
    // Another layer may not have them.
    const find = (place: WalkablePlace | null) => map.get().find(place?.id) ?? null
    const [from, to, avoidStairs] = [find(state.from), find(state.to), state.avoidStairs]
    newest = {}
    change(state, { from, to, legs: [], currentLeg: 0, noDirectionMessage: '' })
    const legs = from && to && from.id !== to.id ? map.get().findWalk(from, to, { avoidStairs }) : []
    host.onVisibleFloorChange(legs.length > 1 ? legs.map(({ floorId }) => floorId) : null)
    if (legs.length === 0) host.onSearch(null)
    if (!from || !to) return
    const isOnlyByStairs = avoidStairs && legs.length === 0 && map.get().findWalk(from, to).length > 0
    change(state, { legs, noDirectionMessage: legs.length > 0 ? '' : explain(from, to, isOnlyByStairs) })
    await showLeg(0)
  }

  /** Also brings its floor on show. */
  async function showLeg(index: number): Promise<void> {
    const leg = state.legs[index]
    if (!leg) return
    const mine = newest
    change(state, { currentLeg: index })
    const next = host.floors.find(({ id }) => id === leg.floorId)
    if (next && host.floor?.id !== next.id) {
      isChangingFloor = true
      // What has failed shows on the plan.
      await host.onFloorChange(next).catch(() => {})
      isChangingFloor = false
    }
    const isStillWanted = mine === newest && state.currentLeg === index
    if (isStillWanted && host.floor?.id === leg.floorId) draw(leg)
  }

  const draw = (leg: Leg) => host.onSearch(toWalkingPath(leg), [leg.from.id, leg.to.id])

  return {
    state,
    map,
    choose,
    showLeg,
    readEntrance,
    setInitialResource,
    updateWalkingPath,

    updateActiveResourceInput: (activeInput: End | null): void => change(state, { activeInput }),

    /** Takes a place from the plan, if somebody is about to choose one. */
    setActive(resource: { id: string }): void {
      if (state.activeInput) choose(state.activeInput, resource)
    },

    avoidStairs(avoidStairs: boolean): void {
      change(state, { avoidStairs })
      void updateWalkingPath()
    },

    resetPathfindingResources(): void {
      startsAtEntrance = false
      change(state, { from: null, to: null, activeInput: null })
      void updateWalkingPath()
    },

    /** Draws a way on one floor again, once that floor is back on show. */
    recalculatePathfinding(): void {
      const { from, to } = state
      const floorId = host.floor?.id
      if (from && to && from.floorId === floorId && to.floorId === floorId) void updateWalkingPath()
      else host.onSearch(null)
    },

    /** Of two legs, draws the one on the floor that somebody has just chosen. */
    resetFloorNavigation(): void {
      const { legs } = state
      if (legs.length < 2) return
      const floorId = host.floor?.id
      const index = Math.max(
        0,
        legs.findIndex((leg) => leg.floorId === floorId),
      )
      change(state, { currentLeg: index })
      const leg = legs[index]
      if (leg) draw(leg)
    },

    isMultiFloorSearch: (): boolean => isChangingFloor || state.legs.length > 1,
  }
}

function explain(from: WalkablePlace, to: WalkablePlace, isOnlyByStairs: boolean): string {
  if (from.id === to.id) {
    return t(
      'EMPLOYEEAPP.RESERVATIONS.LABELS.RESOURCE_PATH_COULD_NOT_CALCULATE',
      'You are there already. Choose two different places.',
    )
  }
  const names = { from: from.name ?? '', to: to.name ?? '' }
  return isOnlyByStairs
    ? t(
        'EMPLOYEEAPP.RESERVATIONS.LABELS.RESOURCE_IS_NOT_REACHABLE_WITHOUT_STAIRS',
        'The plan shows no way from {{from}} to {{to}} without stairs.',
        names,
      )
    : t(
        'EMPLOYEEAPP.RESERVATIONS.LABELS.RESOURCE_IS_NOT_REACHABLE',
        'The plan shows no way from {{from}} to {{to}}.',
        names,
      )
}

const toWalkingPath = ({ floorId, coordinates }: Leg): WalkingPath => ({
  id: 'walkingPath',
  type: 'Line',
  name: '',
  floorId,
  geoJSON: { type: 'Feature', geometry: { type: 'LineString', coordinates }, properties: {} },
  style: { showMarker: false, showLabel: false },
})
