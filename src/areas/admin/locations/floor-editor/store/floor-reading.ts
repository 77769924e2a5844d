import { observable, runInAction } from 'mobx'
import type { Floor } from '~/data/maps/floor'
import type { FloorLayer } from '~/data/maps/floor-layer'
import { mapApiService } from '~/data/maps/map-api-service'
import type { MapsEvent } from '~/data/maps/map-events'
import { mapService } from '~/data/maps/map-service'
import type { MapTheme } from '~/data/maps/map-theme'
import { bookingSwitches } from '~/data/reservations/settings/booking-switches'
import { floorplanHelper } from '~/parts/floor-plan/items/floorplan-helper'
import { isMultiLayerPlanEnabled } from '~/parts/floor-plan/viewer-floor'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { MapEnums } from '~/platform/enums/map-enums'
import { isGone } from '~/platform/requests/request-service'
import { notificationHelper } from '~/platform/toasts'
import type { Edited, EditedSource } from './edited'
import type { EditedPlan } from './edited-floor'
import { readPlan } from './edited-plan'
import type { FloorContent } from './floor-content'
import { findFloorSources, findLayerSources, type FloorSources } from './floor-sources'
import { describeFailure } from './floor-texts'

/** The floor with its layers, and how much of it is there. */
export interface FloorReading {
  readonly floorId: string
  /** The floor itself, by which it is exported and deleted. What it is drawn on is `plan`. */
  readonly floor: Floor | undefined
  /** All layers of the account; none where floors have a single plan. */
  readonly floorLayers: readonly FloorLayer[]
  /** The `settingId` of the layer on show. */
  readonly currentLayerId: string | undefined
  /** Of the layer on show, or of a floor with a single plan: for questions about what it is drawn on. */
  readonly planName: string
  /** Whether employees see the floor on no layer at all. */
  readonly isAllLayersDisabled: boolean
  /** Whether the organisation has ways on its floors. */
  readonly isPathfindingEnabled: boolean
  readonly theme: MapTheme | undefined

  /** While the floor, or another layer of it, is on its way. */
  readonly isLoading: boolean
  /** Others have deleted the floor, or the person may not see it. */
  readonly isGone: boolean
  /** What couldn't be read. Nothing can be saved until `load` has it. */
  readonly failures: readonly FloorPart[]
  /** Reads the floor, and later on what is missing of it. Never rejects. */
  load(): Promise<void>
  /** Takes over what happens to the floor elsewhere on the page. Answers how to stop. */
  follow(): () => void
}

export type FloorPart = 'floor' | 'pois' | 'zones' | 'path'

/** What only the store needs. */
interface FloorAccess {
  reading: FloorReading
  hasLayers: boolean
  /** Where everything on show is stored. Nothing while it isn't all there: what is missing isn't empty. */
  findSources(): FloorSources | undefined
  findLayer(): FloorLayer | undefined
  /** Also how the floor's other layers are now. */
  readFloor(): Promise<EditedPlan>
  openLayer(settingId: string): Promise<void>
  /** Reads once more what lies on the plan. */
  readAgain(): void
  rename(name: string): void
  /** The floor on which the building's entrance is, if it is another. */
  findEntranceFloor(): Floor | undefined
}

interface State {
  floor?: Floor
  floorLayers: readonly FloorLayer[]
  currentLayerId?: string
  theme?: MapTheme
  entranceFloor?: Floor
  missing: readonly FloorPart[]
  isGone: boolean
  isLoading: boolean
}

const allParts: readonly FloorPart[] = ['floor', 'pois', 'zones', 'path']
const contentParts = allParts.slice(1)

export function createFloorReading(floorId: string, content: FloorContent): FloorAccess {
  const hasLayers = isMultiLayerPlanEnabled()
  const isPathfindingEnabled = bookingSwitches.isWayfindingEnabled() && floorplanHelper.getVersion() === 2
  const state = observable<State>(
    {
      floor: undefined,
      floorLayers: [],
      currentLayerId: undefined,
      theme: undefined,
      entranceFloor: undefined,
      missing: allParts,
      isGone: false,
      isLoading: true,
    },
    {},
    { deep: false },
  )
  const set = (changes: Partial<State>) => runInAction(() => void Object.assign(state, changes))
  const isMissing = (...parts: FloorPart[]) => state.missing.some((part) => parts.includes(part))

  /** Of the layer on show. Whoever has waited for an answer looks whether it still is the same. */
  let sources: FloorSources | undefined
  let loading: Promise<void> | undefined

  const findLayer = () => state.floorLayers.find(({ settingId }) => settingId === state.currentLayerId)

  async function readFloor(): Promise<EditedPlan> {
    const [floor, layers] = await Promise.all([
      mapApiService.getFloor(floorId),
      hasLayers ? mapApiService.getFloorLayers(floorId) : undefined,
    ])
    const floorLayers = layers?.items ?? []
    const currentLayerId = state.currentLayerId ?? floorLayers[0]?.settingId
    const shown = hasLayers ? floorLayers.find(({ settingId }) => settingId === currentLayerId) : floor
    if (!floor || !shown) throw new Error('Floor Layers does not exists.')
    set({ floor, floorLayers, currentLayerId })
    return readPlan(shown)
  }

  async function readPart<Value>(
    part: FloorPart,
    edited: Edited<Value>,
    source: Pick<EditedSource<Value>, 'read'> | undefined,
  ): Promise<void> {
    if (!isMissing(part)) return
    const from = sources
    try {
      const read = await source?.read()
      if (from !== sources) return
      if (read) edited.takeOver(read)
      set({ missing: state.missing.filter((one) => one !== part) })
    } catch (failure) {
      if (from !== sources) return
      // The page itself says so.
      if (part === 'floor' && isGone(failure)) set({ isGone: true })
      else notificationHelper.showError(describeFailure(part, hasLayers))
    }
  }

  async function readMissing(): Promise<void> {
    set({ isLoading: true })
    await readPart('floor', content.plan, { read: readFloor })
    const { floor, currentLayerId } = state
    if (floor && !isMissing('floor')) {
      sources ??= currentLayerId
        ? findLayerSources(floor, currentLayerId, () => content.zones.now)
        : findFloorSources(floorId, () => state.floor)
      const from = sources
      const isUnsettled = isMissing('pois', 'zones')
      await Promise.all([
        mapService.getTheme(currentLayerId).then((theme) => from === sources && set({ theme })),
        readPart('pois', content.pois, from.pois),
        readPart('zones', content.zones, from.zones),
        readPart('path', content.ways, isPathfindingEnabled ? from.ways : undefined),
        isPathfindingEnabled && readEntrance(from),
      ])
      if (from !== sources) return
      if (isUnsettled) content.settleZones()
    }
    set({ isLoading: false })
  }

  /** Without an answer there is none. */
  async function readEntrance(from: FloorSources): Promise<void> {
    try {
      // Nothing of the floor lies on a layer without an id.
      const read = findLayer()?.id ? await from.entrance?.read() : undefined
      if (!read || from !== sources) return
      content.entrance.takeOver(read)
      const { floorId: elsewhere = floorId } = read.node ?? {}
      const entranceFloor = elsewhere === floorId ? null : await mapApiService.getFloor(elsewhere)
      if (from === sources) set({ entranceFloor: entranceFloor ?? undefined })
    } catch {}
  }

  function onMapEvent(event: MapsEvent): void {
    const { floor } = state
    if (!floor || event.type !== FloorUpdate || event.state !== 'success' || event.item.id !== floorId) return
    const { name = floor.name, floorNumber = floor.floorNumber, updatedAt = floor.updatedAt } = event.item
    set({ floor: { ...floor, name, floorNumber, updatedAt } })
  }

  function load(): Promise<void> {
    const current = (loading ??= readMissing().finally(() => {
      if (loading === current) loading = undefined
    }))
    return current
  }

  return {
    hasLayers,
    findSources: () => (state.missing.length === 0 ? sources : undefined),
    findLayer,
    readFloor,
    openLayer(settingId) {
      const layer = state.floorLayers.find((one) => one.settingId === settingId)
      if (!layer) return Promise.resolve()
      runInAction(() => {
        content.open(readPlan(layer))
        set({ currentLayerId: settingId, entranceFloor: undefined, missing: contentParts })
      })
      sources = undefined
      loading = undefined
      return load()
    },
    readAgain() {
      set({ missing: allParts.filter((part) => part !== 'floor' || isMissing('floor')) })
      void load()
    },
    rename(name) {
      if (state.floor) set({ floor: { ...state.floor, name } })
    },
    findEntranceFloor: () => state.entranceFloor,

    reading: {
      floorId,
      isPathfindingEnabled,
      get floor() {
        return state.floor
      },
      get floorLayers() {
        return state.floorLayers
      },
      get currentLayerId() {
        return state.currentLayerId
      },
      get planName() {
        return (hasLayers ? findLayer() : state.floor)?.name ?? ''
      },
      get isAllLayersDisabled() {
        return hasLayers && !state.floorLayers.some(({ status }) => status?.toLowerCase() === Active)
      },
      get theme() {
        return state.theme
      },
      get isLoading() {
        return state.isLoading
      },
      get isGone() {
        return state.isGone
      },
      get failures() {
        if (state.isLoading) return []
        // Without the floor nothing else has been asked for.
        return isMissing('floor') ? allParts.slice(0, 1) : state.missing
      },
      load,
      follow: () => mapService.subscribe(onMapEvent),
    },
  }
}

const { FloorUpdate } = ConsoleEventEnums.Maps
const { Active } = MapEnums.LayerSettings.Status
